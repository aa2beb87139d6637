using Holm.Core;

namespace Holm.Proto;

[Record]
public sealed partial class ChapterInfo
{
    public int ChapterID;
    public int Difficult;
}

[Record]
public sealed partial class CSLevelData
{
    public int UnlockCount;
    [Counted(nameof(UnlockCount), 40)] public CSUnLockChapterInfo[] UnlockList;
}

[Record]
public sealed partial class CSUnLockChapterInfo
{
    public int ChapterType;
    public int ChapterID;
    public int Difficult;
    public int MaxStage;
}

[Record]
public sealed partial class CSBattleRecordData
{
    public int ChapterDataCount;
    [Counted(nameof(ChapterDataCount), 600)] public CSChapterDataEntry[] ChapterDataList;
}

[Record]
public sealed partial class CSChapterDataEntry
{
    public ChapterInfo Chapter;
    public int MaxStage;
    public uint FirstPassTime;
}

[Record]
public sealed partial class CSBattleSimpleRecordData
{
    public int SimpleChapterDataCount;
    [Counted(nameof(SimpleChapterDataCount), 50)] public CSSimpleChapterDataEntry[] SimpleChapterDataList;
}

[Record]
public sealed partial class CSSimpleChapterDataEntry
{
    public int ChapterType;
    public int Difficult;
    public int ChapterID;
    public int MaxStage;
}
