using Holm.Core;

namespace ResDef;

/// <summary>A task for a new player. They come one at a time, in the order of their ids.</summary>
[Record, ServerTable, TableKey(nameof(TaskID))]
public sealed partial class BeginnerTaskConfig
{
    public int TaskID;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(256)]
    public string Desc;
    public ResBehaviorRule Rule;
    public int Target; // How often it must be done

    [References(typeof(GetGoodsWayConfig))]
    public int WayId; // Where Go leads

    [References(typeof(BootyConfig))]
    public int BootyID;
}

/// <summary>A notice that the login shows for some days.</summary>
[Record, ServerTable]
public sealed partial class NoticeConfig
{
    public int FirstDay; // Of the server, from 1
    public int Days;
    public byte IsForNewcomers; // Shown only until somebody has a role

    [MaxBytes(64)]
    public string Title;

    [MaxBytes(2048)]
    public string Text;
}
