using Holm.Core;

namespace ResDef;

/// <summary>One random chapter pair.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class TrialRandChapterConfig
{
    public int ID; // id the server sends as the trial's current chapter pair
    [References(typeof(ChapterConfig))] public int NormalChapterID;
    [References(typeof(ChapterConfig))] public int RankChapterID; // chapter of the ranked trial
    public int Weight;
}

/// <summary>One random battle effect.</summary>
[Record, TableKey(nameof(EffectID))]
public sealed partial class TrialRandEffectConfig
{
    public int LibID; // effect library
    public int EffectID; // effect id (the id the server and the battle use)
    public int Weight;
    public int Type;
    [References(typeof(BuffConfig))] public int BuffID;
    [MaxBytes(128)] public string NameId; // display name (the text itself, not a text id)
    [MaxBytes(256)] public string Desc; // description shown in the effect's tip
    [MaxBytes(64)] public string BuffIcon;
}

/// <summary>One box of the normal score track.</summary>
[Record, TableKey(nameof(Score))]
public sealed partial class TrialBoxConfig
{
    public int Score; // normal-trial score that opens the box; a box is claimed once the claimed score reaches it
    [References(typeof(BootyConfig))] public int BootyID; // reward (booty) id
}

/// <summary>One trial parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class TrialFuncConfig
{
    public int FuncID; // parameter id (table above)
    public int FuncParam;
}

/// <summary>One starting layout of the bag grid.</summary>
[Record, TableKey(nameof(GridID))]
public sealed partial class TrialInitGridConfig
{
    public int GridID; // id the server sends as the trial's starting layout
    public int Weight;
    // indices of the grid cells unlocked at the start, decimal numbers separated by vertical bars (character 124)
    [MaxBytes(128)] public string InitUnlockGridIdxs;
    public uint MagicType; // kind of the magic cells of this layout
    [References(typeof(BuildConfig))] public int BuildID;
    [MaxBytes(128)] public string EffectGridIdxs; // indices of the magic cells, separated the same way; may be empty
}
