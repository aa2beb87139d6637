using Holm.Core;

namespace Holm.Proto;

/// <summary>Names a chapter by its id and difficulty.</summary>
[Record]
public sealed partial class ChapterInfo
{
    public int ChapterID;
    public int Difficult; // LevelDifficultType
}

/// <summary>The chapters a role can enter, one line for each kind and difficulty.</summary>
[Record]
public sealed partial class CSLevelData
{
    public int UnlockCount;

    [Counted(nameof(UnlockCount), 40)]
    public CSUnLockChapterInfo[] UnlockList;
}

/// <summary>How far a role has come in one kind of chapter.</summary>
[Record]
public sealed partial class CSUnLockChapterInfo
{
    public int ChapterType; // ChapterType
    public int ChapterID;
    public int Difficult; // LevelDifficultType
    public int MaxStage;
}

/// <summary>Every chapter ever played, with the best stage.</summary>
[Record]
public sealed partial class CSBattleRecordData
{
    public int ChapterDataCount;

    [Counted(nameof(ChapterDataCount), 600)]
    public CSChapterDataEntry[] ChapterDataList;
}

/// <summary>The best result in one chapter.</summary>
[Record]
public sealed partial class CSChapterDataEntry
{
    public ChapterInfo Chapter;
    public int MaxStage;
    public uint FirstPassTime; // 0 while it isn't passed
}

/// <summary>The best chapter of each kind and difficulty.</summary>
[Record]
public sealed partial class CSBattleSimpleRecordData
{
    public int SimpleChapterDataCount;

    [Counted(nameof(SimpleChapterDataCount), 50)]
    public CSSimpleChapterDataEntry[] SimpleChapterDataList;
}

/// <summary>As <see cref="CSUnLockChapterInfo"/>, but with the difficulty in front of the chapter.</summary>
[Record]
public sealed partial class CSSimpleChapterDataEntry
{
    public int ChapterType; // ChapterType
    public int Difficult; // LevelDifficultType
    public int ChapterID;
    public int MaxStage;
}
