/*
 * Carries a pass whose levels each have a free and an extra reward list, as messages 10470 to
 * 10479. Three messages bring the configuration and one the player's progress; the rest are
 * request and reply pairs that claim one level, claim without naming a level, or raise the level.
 * ActivityType stands in all ten messages, so it can match a reply or progress to its
 * configuration.
 */
using Holm.Core;

namespace Holm.Proto;

[Message(10470)]
public sealed partial class CSNotifySCZhanLingConfig
{
    public uint ActivityType;
    public int ActivityID;
    public int ZhanLingCnt;
    /// <summary>
    /// Holds at most 30 levels, the same bound as ZhanLingAwardList, so every configured level has
    /// room for an award entry.
    /// </summary>
    [Counted(nameof(ZhanLingCnt), 30)] public CSSCZhanLingCfgEntry[] ZhanLingList;
    public CSBootyAwardList CumuBootyList;
}

[Record]
public sealed partial class CSSCZhanLingCfgEntry
{
    public uint ZhanLingLevel;
    [MaxBytes(512)] public string TextDesc;
    /// <summary>
    /// Has three numbers and no count, while the player's DestParam brings a count and may be
    /// shorter.
    /// </summary>
    [Fixed(3)] public int[] DestParam;
    public CSBootyAwardList FreeBootyList;
    public CSBootyAwardList ExtraBootyList;
    public byte IsRecommend;
}

[Message(10471)]
public sealed partial class CSNotifySCZhanLingActParamCfg
{
    public int ActivityID;
    public uint ActivityType;
    public int ShopID;
    public CSBootyAwardList PPPBootyList;
    public uint RebateRatio;
    [MaxBytes(128)] public string ZhanLingPic;
}

[Message(10472)]
public sealed partial class CSNotifySCZhanLingParamConfig
{
    public uint ActivityType;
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

[Message(10473)]
public sealed partial class CSNotifyScoreCycleZhanLingData
{
    public uint ActivityType;
    /// <summary>
    /// Unsigned here but int in the configuration messages, so assigning one to the other needs a
    /// cast.
    /// </summary>
    public uint ActivityID;
    public uint FirstRoundStartTime;
    public uint CurrRound;
    public uint CurrRoundBuyTime;
    public uint CurrRoundEndTime;
    public uint ZhanLingLevel;
    public uint DestParamCnt;
    [Counted(nameof(DestParamCnt), 3)] public int[] DestParam;
    public uint ZhanLingAwardCnt;
    [Counted(nameof(ZhanLingAwardCnt), 30)] public CSSCZhanLingAwardEntry[] ZhanLingAwardList;
}

[Record]
public sealed partial class CSSCZhanLingAwardEntry
{
    public uint ZhanLingLevel;
    public uint FreeAwardTime;
    public uint PPPAwardTime;
}

[Message(10474)]
public sealed partial class CSScoreCycleZhanLingAwardReq
{
    public uint ActivityType;
    public byte IsFree;
    /// <summary>
    /// Signed here, while the configuration and award entries hold the level as uint.
    /// </summary>
    public int ZhanLingLevel;
}

[Message(10475)]
public sealed partial class CSScoreCycleZhanLingAwardRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10476)]
public sealed partial class CSOneKeySCZhanLingAwardReq
{
    /// <summary>
    /// Names no level, so the reply has a single reward list for the whole claim.
    /// </summary>
    public uint ActivityType;
}

[Message(10477)]
public sealed partial class CSOneKeySCZhanLingAwardRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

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
