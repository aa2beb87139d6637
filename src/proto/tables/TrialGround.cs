using Holm.Core;

namespace ResDef;

/// <summary>One random chapter pair.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class TrialRandChapterConfig
{
    public int ID;

    [References(typeof(ChapterConfig))]
    public int NormalChapterID;

    [References(typeof(ChapterConfig))]
    public int RankChapterID;
    public int Weight;
}

/// <summary>One random battle effect.</summary>
[Record, TableKey(nameof(EffectID))]
public sealed partial class TrialRandEffectConfig
{
    public int LibID;

    [InBattle]
    public int EffectID; // Unique over all libraries
    public int Weight;

    [InBattle]
    public int Type;

    [InBattle, References(typeof(BuffConfig))]
    public int BuffID;

    [MaxBytes(128)]
    public string NameId; // The name itself

    [MaxBytes(256)]
    public string Desc;

    [MaxBytes(64)]
    public string BuffIcon;
}

/// <summary>One box of the normal score track.</summary>
[Record, TableKey(nameof(Score))]
public sealed partial class TrialBoxConfig
{
    public int Score;

    [References(typeof(BootyConfig))]
    public int BootyID;
}

/// <summary>One trial parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class TrialFuncConfig
{
    public int FuncID; // 1 ranked fights before the ranked box, 4 its reward; score for a kill: 3 ordinary, 5 elite, 6 boss
    public int FuncParam;
}

/// <summary>One starting layout of the bag grid.</summary>
[Record, TableKey(nameof(GridID))]
public sealed partial class TrialInitGridConfig
{
    [InBattle]
    public int GridID;
    public int Weight;

    [InBattle, MaxBytes(128)]
    public string InitUnlockGridIdxs; // Cells open at the start: "0|1|2"

    [InBattle]
    public uint MagicType; // Kind of the magic cells

    [InBattle, References(typeof(BuildConfig))]
    public int BuildID;

    [InBattle, MaxBytes(128)]
    public string EffectGridIdxs; // Magic cells, written alike
}
