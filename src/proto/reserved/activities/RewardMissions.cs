/*
 * Carries the missions that heroes are sent on. One notification describes the missions and
 * another holds the player's state; their entries meet by MissionID. Three requests start a
 * mission, finish it for its booty, and ask for other missions. The answers to starting and
 * refreshing hold only a result, so the changed state has to reach the player by another message.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Missions that heroes are sent on.</summary>
[Message(12830)]
public sealed partial class CSRewardMissionNotify
{
    /// <summary>
    /// Decides how a missing mission is read: only when this is 1 does absence from MissionList
    /// mean that the player doesn't have it.
    /// </summary>
    public byte FullList; // 1: the list is complete
    public int MissionCnt;

    [Counted(nameof(MissionCnt), 64)]
    public CSRewardMissionEntry[] MissionList;
    public uint LatestFreeRefreshTime;
    public byte IsCanFreeRefresh;
    public uint PaidRefreshTimes;
    public uint RefreshCnt;
}

/// <summary>A mission and the heroes on it.</summary>
[Record]
public sealed partial class CSRewardMissionEntry
{
    public uint MissionID;
    public uint StartTime;
    /// <summary>
    /// HeroIDList and HeroNoList have separate counts, so read each list by its own.
    /// </summary>
    public int HeroIDCount;

    [Counted(nameof(HeroIDCount), 4)]
    public uint[] HeroIDList;
    public uint HeroNoCount;

    [Counted(nameof(HeroNoCount), 4)]
    public uint[] HeroNoList;
    public byte RewardReceived;
}

/// <summary>Sends heroes on a mission.</summary>
[Message(12831)]
public sealed partial class CSStartRewardMissionReq
{
    public uint MissionID;
    /// <summary>
    /// Has the same limit of 4 as the hero lists in CSRewardMissionEntry, so a team that fits here
    /// fits there too.
    /// </summary>
    public int HeroNOCount;

    [Counted(nameof(HeroNOCount), 4)]
    public uint[] HeroNOList;
}

[Message(12832)]
public sealed partial class CSStartRewardMissionRes
{
    public ProtoResult Result;
}

/// <summary>Ends a mission, for its reward.</summary>
[Message(12833)]
public sealed partial class CSFinishRewardMissionReq
{
    public uint MissionID;
    public byte IsOneKey;
}

[Message(12834)]
public sealed partial class CSFinishRewardMissionRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Asks for other missions.</summary>
[Message(12835)]
public sealed partial class CSRefreshRewardMissionReq
{
    public byte ReservedField;
}

[Message(12836)]
public sealed partial class CSRefreshRewardMissionRes
{
    public ProtoResult Result;
}

/// <summary>The missions there are, and what other ones cost.</summary>
[Message(12837)]
public sealed partial class CSRewardMissionConfigNotify
{
    public uint MissionConfigCnt;

    [Counted(nameof(MissionConfigCnt), 20)]
    public CSRewardMissionConfigEntry[] MissionConfigList;
    public uint RefreshTimesMax;
    public uint MissionNumMax;
    public uint RefreshMissionNum;
    public uint FreeRefreshTime;
    public uint MissionRefreshPriceRate;
    public uint MissionRefreshMoneyType;
}

/// <summary>A mission and the heroes that it needs.</summary>
[Record]
public sealed partial class CSRewardMissionConfigEntry
{
    public uint MissionID;

    [MaxBytes(128)]
    public string MissionName;

    [MaxBytes(128)]
    public string RewardIcon;
    public uint RequiredTime;
    public byte MissionQuality;
    public uint RefreshWeight;
    public ushort HeroQualityMin;
    public ushort HeroStarMin;
    public ushort RequiredHeroNum;

    /// <summary>
    /// Has four slots and no count beside it, unlike the counted lists, so no field tells how many
    /// of them are in use.
    /// </summary>
    [Fixed(4)]
    public int[] HeroAttrIDList;

    [MaxBytes(256)]
    public string MissionDesc;

    [Fixed(5)]
    public uint[] BootyIdList;
    public CSBootyAwardList BootyPreview;
    public uint RoleLevelMin;
}
