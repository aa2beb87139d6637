using Holm.Core;

namespace ResDef;

/// <summary>A box on the bar of a guild's day of building. A member can open five at most.</summary>
[Record, ServerTable, TableKey(nameof(Progress))]
public sealed partial class GuildBuildBoxConfig
{
    public int Progress;

    [References(typeof(BootyConfig))]
    public int BootyID;

    [MaxBytes(128)]
    public string BoxIcon;
}

/// <summary>How the price of a guild's pack falls. All cuts together bring it to its floor.</summary>
[Record, ServerTable, TableKey(nameof(DiscountLibID))]
public sealed partial class GuildBargainConfig
{
    public int DiscountLibID;
    public int CutCnt;
    public float Spread; // How far a cut may lie from an even share: 0.5 is half of it
    public uint NewcomerWait; // Seconds
}

/// <summary>A guild of made-up players. The first rows get the strongest of them.</summary>
[Record, ServerTable]
public sealed partial class MadeUpGuildConfig
{
    [MaxBytes(64)]
    public string Name;

    [MaxBytes(256)]
    public string Declaration;
    public int Level;
    public int MemberCnt;
    public int Flag;
    public int Totem;
    public int MinLevel;
    public uint MinFight;
    public byte Approves;
}
