/*
 * Carries the list of challenges and the player's state in two of them, the climbing tower and the
 * elite challenge. The elite challenge also has two requests: one claims the reward for a number
 * of stars, the other sends up to four experts into a chapter. Each list has its own count in the
 * field before it, and readers should go by that count.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>The challenges and when they are open.</summary>
[Message(5600)]
public sealed partial class CSNotifyChallengeActivityCfg
{
    public int CfgCount;

    [Counted(nameof(CfgCount), 16)]
    public CSChallengeActivityEntry[] CfgList;
}

/// <summary>One challenge.</summary>
[Record]
public sealed partial class CSChallengeActivityEntry
{
    public int ChallengeID;
    public int GroupID;
    public int SysOpenID;
    public int ActivityType;
    public byte SortingID;

    [MaxBytes(128)]
    public string ChallengeName;
    public int ChapterType;
    public byte IsOpen;

    [MaxBytes(128)]
    public string Bg;

    [MaxBytes(128)]
    public string ActTitlePic;
    public int StartTime;
    public int EndTime;
    public int FreeChallengeNum;
    public int BuyMaxNum;
    public int CostID;

    [MaxBytes(256)]
    public string OpenDesc;
}

/// <summary>The climbing tower.</summary>
[Message(5604)]
public sealed partial class CSNotifyClimbTowerData
{
    public int BattleCount;
    public int SaoDangCount;
    /// <summary>
    /// Counts UnlockList alone; ChapterDataList has its own count, and the two may differ though
    /// both stop at 2.
    /// </summary>
    public int UnlockCount;

    [Counted(nameof(UnlockCount), 2)]
    public CSUnLockChapterInfo[] UnlockList;
    public int ChapterDataCount;

    [Counted(nameof(ChapterDataCount), 2)]
    public CSChapterDataEntry[] ChapterDataList;
}

/// <summary>The elite challenge.</summary>
[Message(5606)]
public sealed partial class CSNotifyEliteChallengeData
{
    public int BuyBattleNum;
    public int BattleCount;
    public int GmAddBattleCnt;
    /// <summary>
    /// One number covers all claims because it works as a high mark: at 30, the rewards for 30
    /// stars and fewer are taken, and those above 30 are not.
    /// </summary>
    public int RecvProgressStar; // rewards up to this many stars are taken
    public int ChallengeStarCnt;

    [Counted(nameof(ChallengeStarCnt), 256)]
    public CSEliteChallengeStarEntry[] ChallengeStarList;
}

/// <summary>Stars won in a chapter.</summary>
[Record]
public sealed partial class CSEliteChallengeStarEntry
{
    /// <summary>
    /// Ties the stars to their chapter, so look an entry up by this ID and not by its place in the
    /// list.
    /// </summary>
    public int ChapterID;
    public uint Star;
    public uint MaxStage;
}

/// <summary>Takes the reward for this many stars.</summary>
[Message(5607)]
public sealed partial class CSAwardECCumuStarReq
{
    public int CumuStar;
}

[Message(5608)]
public sealed partial class CSAwardECCumuStarRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Sends experts into a chapter.</summary>
[Message(5609)]
public sealed partial class CSDeployExperTeamReq
{
    public int ChapterID;
    public short HeroCnt;

    [Counted(nameof(HeroCnt), 4)]
    public CSExperHeroEntry[] HeroList;
}

/// <summary>An expert.</summary>
[Record]
public sealed partial class CSExperHeroEntry
{
    public int HeroNo;
    public byte Exper;
}

[Message(5610)]
public sealed partial class CSDeployExperTeamRes
{
    public ProtoResult Result;
    /// <summary>
    /// Returns a team in the request's layout but without the ChapterID, so the caller must
    /// remember which chapter it was for.
    /// </summary>
    public short HeroCnt;

    [Counted(nameof(HeroCnt), 4)]
    public CSExperHeroEntry[] HeroList;
}
