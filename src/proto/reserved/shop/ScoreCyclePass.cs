using Holm.Core;

namespace Holm.Proto;

/// <summary>A battle pass in rounds: its levels.</summary>
[Message(10470)]
public sealed partial class CSNotifySCZhanLingConfig
{
    public uint ActivityType; // ActivityType
    public int ActivityID;
    public int ZhanLingCnt;

    [Counted(nameof(ZhanLingCnt), 30)]
    public CSSCZhanLingCfgEntry[] ZhanLingList;
    public CSBootyAwardList CumuBootyList;
}

/// <summary>A level with its free and its paid reward.</summary>
[Record]
public sealed partial class CSSCZhanLingCfgEntry
{
    public uint ZhanLingLevel;

    [MaxBytes(512)]
    public string TextDesc;

    [Fixed(3)]
    public int[] DestParam;
    public CSBootyAwardList FreeBootyList;
    public CSBootyAwardList ExtraBootyList;
    public byte IsRecommend;
}

/// <summary>How the round's paid line is sold.</summary>
[Message(10471)]
public sealed partial class CSNotifySCZhanLingActParamCfg
{
    public int ActivityID;
    public uint ActivityType; // ActivityType
    public int ShopID;
    public CSBootyAwardList PPPBootyList;
    public uint RebateRatio;

    [MaxBytes(128)]
    public string ZhanLingPic;
}

/// <summary>The length of its rounds, and the purchase of score.</summary>
[Message(10472)]
public sealed partial class CSNotifySCZhanLingParamConfig
{
    public uint ActivityType; // ActivityType
    public byte IsOpenRound;
    public int BuyScoreOpenDay;
    public uint OneRoundDay;
    public byte IsOpenBuyScore;
    public int BuyScoreCurrencyType;
    public int BuyScoreConverRatio;
    public int MailID;
    public int SysOpenID;
    public int ChapterType;
    public int Difficult;
}

/// <summary>The player's pass in the current round.</summary>
[Message(10473)]
public sealed partial class CSNotifyScoreCycleZhanLingData
{
    public uint ActivityType; // ActivityType
    public uint ActivityID;
    public uint FirstRoundStartTime;
    public uint CurrRound;
    public uint CurrRoundBuyTime;
    public uint CurrRoundEndTime;
    public uint ZhanLingLevel;
    public uint DestParamCnt;

    [Counted(nameof(DestParamCnt), 3)]
    public int[] DestParam;
    public uint ZhanLingAwardCnt;

    [Counted(nameof(ZhanLingAwardCnt), 30)]
    public CSSCZhanLingAwardEntry[] ZhanLingAwardList;
}

/// <summary>When a level's rewards were taken.</summary>
[Record]
public sealed partial class CSSCZhanLingAwardEntry
{
    public uint ZhanLingLevel;
    public uint FreeAwardTime;
    public uint PPPAwardTime;
}

/// <summary>Takes one of a level's rewards.</summary>
[Message(10474)]
public sealed partial class CSScoreCycleZhanLingAwardReq
{
    public uint ActivityType;
    public byte IsFree; // 0: the paid one
    public int ZhanLingLevel;
}

[Message(10475)]
public sealed partial class CSScoreCycleZhanLingAwardRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes all rewards that are due.</summary>
[Message(10476)]
public sealed partial class CSOneKeySCZhanLingAwardReq
{
    public uint ActivityType;
}

[Message(10477)]
public sealed partial class CSOneKeySCZhanLingAwardRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Buys levels up to this one.</summary>
[Message(10478)]
public sealed partial class CSSCZhanLingForceUpLvReq
{
    public uint ActivityType;
    public uint Level;
}

[Message(10479)]
public sealed partial class CSSCZhanLingForceUpLvRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public uint Level;
}
