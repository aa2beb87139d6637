using Holm.Core;

namespace Holm.Proto;

/// <summary>Daily attempts of the game modes.</summary>
[Message(6600)]
public sealed partial class CSNotifyGamePlayCfg
{
    public uint CfgCnt;

    [Counted(nameof(CfgCnt), 10)]
    public CSGamePlayCfgEntry[] CfgList;
}

/// <summary>The attempts of one mode.</summary>
[Record]
public sealed partial class CSGamePlayCfgEntry
{
    public int SystemID; // FuncType of the mode
    public int InitChapterID;
    public int DailyFreeChallengeCnt;
    public uint DailyBuyChallengeCnt;
    public uint PriceID; // price of an attempt more
}

/// <summary>Buys an attempt.</summary>
[Message(6601)]
public sealed partial class CSGamePlayBuyChallengeReq
{
    public int ChapterType; // LevelLogicType
    public byte SaoDang; // 1: to sweep at once
}

/// <summary>The attempt bought; the fields stand the other way round here.</summary>
[Message(6602)]
public sealed partial class CSGamePlayBuyChallengeRes
{
    public ProtoResult Result;
    public byte SaoDang;
    public int ChapterType;
}

/// <summary>Sweeps a mode.</summary>
[Message(6605)]
public sealed partial class CSGamePlaySaoDangReq
{
    public int ChapterType; // LevelLogicType
}

[Message(6606)]
public sealed partial class CSGamePlaySaoDangRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Trial ground: attempts, scores, boxes, and the effects of the day.</summary>
[Message(6610)]
public sealed partial class CSNotifyTrialData
{
    public short ChallengeCnt;
    public short BuyChallengeCnt;
    public short ChallengeRankCnt; // ranked attempts used
    public int NormalScore;
    public byte CanRank; // ranked attempts allowed
    public int RankScore;
    public int RecvNormalBoxScore; // boxes up to this score are taken
    public byte RecvRankBox;
    public int ID; // row of the day's random chapter
    public int EffectSlotCnt;

    [Counted(nameof(EffectSlotCnt), 4)]
    public CSTrialEffectSlotEntry[] EffectSlotList;
    public int InitUnlockGridId; // row of the cells open from the start
}

/// <summary>An effect in its slot.</summary>
[Record]
public sealed partial class CSTrialEffectSlotEntry
{
    public short SlotID;
    public int EffectID;
}

/// <summary>Opens a box.</summary>
[Message(6611)]
public sealed partial class CSRecvTrialBoxReq
{
    public byte Normal; // 0: the ranked box
}

[Message(6612)]
public sealed partial class CSRecvTrialBoxRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Rewards taken today for helping others.</summary>
[Message(6615)]
public sealed partial class CSNotifyDifficultyLevelData
{
    public short DailyHelpAwardCnt;
}

/// <summary>Tower: attempts used, bought, and won by adverts.</summary>
[Message(6620)]
public sealed partial class CSNotifyTowerData
{
    public short ChallengeCnt;
    public short BuyChallengeCnt;
    public short AdChallengeCnt;
}

/// <summary>The xiake value that chapters give, and the most of a day.</summary>
[Message(6625)]
public sealed partial class CSNotifyXiaKeRoadConfig
{
    public int XiaKeRoadValueCfgCnt;

    [Counted(nameof(XiaKeRoadValueCfgCnt), 80)]
    public CSXiaKeRoadValueConfigEntry[] XiaKeRoadValueCfgList;
    public uint DailyValueMax;
    public uint XiaKeDiffFightVal;
    public uint Stage;
}

/// <summary>What one chapter gives.</summary>
[Record]
public sealed partial class CSXiaKeRoadValueConfigEntry
{
    public uint ChapterID;
    public int PassValue; // for passing it
    public int ValueMax; // in all
}

/// <summary>The xiake value earned.</summary>
[Message(6626)]
public sealed partial class CSNotifyXiaKeRoadData
{
    public byte IsXiaKe; // 1: the player takes part
    public uint XiaKeValue;
    public uint DailyXiaKeValue;
    public uint XiaKeValueCnt;

    [Counted(nameof(XiaKeValueCnt), 50)]
    public CSXiaKeValueDataEntry[] XiaKeValueList;
}

/// <summary>The value earned in one chapter.</summary>
[Record]
public sealed partial class CSXiaKeValueDataEntry
{
    public uint ChapterID;
    public uint XiaKeValue;
}

/// <summary>Takes part, or not.</summary>
[Message(6627)]
public sealed partial class CSSetXiaKeStateReq
{
    public byte IsXiaKe;
}

[Message(6628)]
public sealed partial class CSSetXiaKeStateRes
{
    public ProtoResult Result;
}

/// <summary>World boss: attempts, and the damage of the day.</summary>
[Message(6630)]
public sealed partial class CSNotifyWorldBossData
{
    public short ChallengeCnt;
    public short ItemAddChallengeCnt;
    public short AdChallengeCnt;
    public short BuyChallengeCnt;
    public ulong DailyTotalDamage;
    public ulong DailyMaxDamage;
    public int ChapterID;
    public int LibID;
}

/// <summary>Star challenge: the chapters of the day, and the rewards taken.</summary>
[Message(6635)]
public sealed partial class CSNotifyStarChallengeData
{
    public int LibID;
    public short ChapterCnt;

    [Counted(nameof(ChapterCnt), 6)]
    public CSStarChallengeChapterEntry[] ChapterList;
    public short RecvProgressAwardCnt;

    [Counted(nameof(RecvProgressAwardCnt), 5)]
    public int[] RecvProgressAwardList;
}

/// <summary>The stars won in a chapter.</summary>
[Record]
public sealed partial class CSStarChallengeChapterEntry
{
    public int ChapterID;
    public short Star;
}

/// <summary>Takes the rewards that are due.</summary>
[Message(6636)]
public sealed partial class CSRecvStarChallengeAwardReq
{
    public byte Reserve;
}

[Message(6637)]
public sealed partial class CSRecvStarChallengeAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
