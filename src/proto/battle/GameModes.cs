using Holm.Core;

namespace Holm.Proto;

[Message(6600)]
public sealed partial class CSNotifyGamePlayCfg
{
    public uint CfgCnt;
    [Counted(nameof(CfgCnt), 10)] public CSGamePlayCfgEntry[] CfgList;
}

[Record]
public sealed partial class CSGamePlayCfgEntry
{
    public int SystemID;
    public int InitChapterID;
    public int DailyFreeChallengeCnt;
    public uint DailyBuyChallengeCnt;
    public uint PriceID;
}

[Message(6601)]
public sealed partial class CSGamePlayBuyChallengeReq
{
    public int ChapterType;
    public byte SaoDang;
}

[Message(6602)]
public sealed partial class CSGamePlayBuyChallengeRes
{
    public ProtoResult Result;
    public byte SaoDang;
    public int ChapterType;
}

[Message(6603)]
public sealed partial class CSGamePlayCheckReq
{
    [MaxBytes(1024)] public string ChapterNo;
    [MaxBytes(1024)] public string LevelNo;
}

[Message(6604)]
public sealed partial class CSGamePlayCheckRes
{
    public ProtoResult Result;
    [MaxBytes(8192)] public string ChapterInfo;
    [MaxBytes(64)] public string LevelInfo;
}

[Message(6605)]
public sealed partial class CSGamePlaySaoDangReq
{
    public int ChapterType;
}

[Message(6606)]
public sealed partial class CSGamePlaySaoDangRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(6610)]
public sealed partial class CSNotifyTrialData
{
    public short ChallengeCnt;
    public short BuyChallengeCnt;
    public short ChallengeRankCnt;
    public int NormalScore;
    public byte CanRank;
    public int RankScore;
    public int RecvNormalBoxScore;
    public byte RecvRankBox;
    public int ID;
    public int EffectSlotCnt;
    [Counted(nameof(EffectSlotCnt), 4)] public CSTrialEffectSlotEntry[] EffectSlotList;
    public int InitUnlockGridId;
}

[Record]
public sealed partial class CSTrialEffectSlotEntry
{
    public short SlotID;
    public int EffectID;
}

[Message(6611)]
public sealed partial class CSRecvTrialBoxReq
{
    public byte Normal;
}

[Message(6612)]
public sealed partial class CSRecvTrialBoxRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(6615)]
public sealed partial class CSNotifyDifficultyLevelData
{
    public short DailyHelpAwardCnt;
}

[Message(6620)]
public sealed partial class CSNotifyTowerData
{
    public short ChallengeCnt;
    public short BuyChallengeCnt;
    public short AdChallengeCnt;
}

[Message(6625)]
public sealed partial class CSNotifyXiaKeRoadConfig
{
    public int XiaKeRoadValueCfgCnt;
    [Counted(nameof(XiaKeRoadValueCfgCnt), 80)] public CSXiaKeRoadValueConfigEntry[] XiaKeRoadValueCfgList;
    public uint DailyValueMax;
    public uint XiaKeDiffFightVal;
    public uint Stage;
}

[Record]
public sealed partial class CSXiaKeRoadValueConfigEntry
{
    public uint ChapterID;
    public int PassValue;
    public int ValueMax;
}

[Message(6626)]
public sealed partial class CSNotifyXiaKeRoadData
{
    public byte IsXiaKe;
    public uint XiaKeValue;
    public uint DailyXiaKeValue;
    public uint XiaKeValueCnt;
    [Counted(nameof(XiaKeValueCnt), 50)] public CSXiaKeValueDataEntry[] XiaKeValueList;
}

[Record]
public sealed partial class CSXiaKeValueDataEntry
{
    public uint ChapterID;
    public uint XiaKeValue;
}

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

[Message(6635)]
public sealed partial class CSNotifyStarChallengeData
{
    public int LibID;
    public short ChapterCnt;
    [Counted(nameof(ChapterCnt), 6)] public CSStarChallengeChapterEntry[] ChapterList;
    public short RecvProgressAwardCnt;
    [Counted(nameof(RecvProgressAwardCnt), 5)] public int[] RecvProgressAwardList;
}

[Record]
public sealed partial class CSStarChallengeChapterEntry
{
    public int ChapterID;
    public short Star;
}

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
