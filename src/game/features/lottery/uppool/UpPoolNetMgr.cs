/*
 * Connects the server's pushes with the stores and sends the claims for login and star gifts. Init
 * subscribes once for each kind of message, and most go straight to UpPoolDataMgr. Login pushes
 * are sorted first: the seven-day event goes to WelfareDataMgr, the types in IsKeptHere go to
 * UpPoolDataMgr, and others are dropped.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Game;

/// <summary>Speaks for the event around the featured weapon, and for all events that give something for logging in.</summary>
public sealed class UpPoolNetMgr : DataCenterModule<UpPoolNetMgr>
{
    private static UpPoolDataMgr Data => UpPoolDataMgr.Instance;

    public override void Init()
    {
        // These handlers are bound to the UpPoolDataMgr instance that exists now, so that instance
        // has to stay in use.
        Net.On<CSNotifyBuQiLianXuKJActCfg>(Data.UpdateBuQiLianChongCfg);
        Net.On<CSNotifyBuQiLianXuKJActData>(Data.UpdateBuQiLianChongActData);
        Net.On<CSNotifyBQLianXuKJAwardData>(Data.UpdateBuQiLianChongAwardData);
        Net.On<CSNotifyLianXuKJParamCfg>(Data.UpdateBuQiLianChongParamCfg);
        Net.On<CSNotifyLoginActCfg>(NotifyLoginActCfg);
        Net.On<CSNotifyLoginActData>(NotifyLoginActData);
        Net.On<CSNotifyWeaponUpLevActCfg>(Data.UpdateHeroUpStarActCfg);
        Net.On<CSNotifyWeaponUpLevActData>(Data.UpdateHeroUpStarActData);
    }

    /// <summary>
    /// Claims a single day. The reply only shows the rewards; the stored state of the day changes
    /// with the next data push.
    /// </summary>
    public void LoginActSignReq(uint activityType, int loginDay) =>
        Net.Ask<CSLoginActSignRes>(
            new CSLoginActSignReq { ActivityType = activityType, LoginDay = loginDay },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>
    /// Names no day, so the server decides what the claim covers.
    /// </summary>
    public void OneKeyLoginActSignReq(uint activityType) =>
        Net.Ask<CSOneKeyLoginActSignRes>(
            new CSOneKeyLoginActSignReq { ActivityType = activityType },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>The weapon centre hears every such reply, and shows its rewards or its refusal.</summary>
    public static void SendHeroUpStarActRecvReq(uint activityType, uint activityId, uint starLv)
    {
        var request = new CSWeaponUpLevActRecvAwardReq
        {
            ActivityType = activityType,
            ActivityID = activityId,
            StarLevel = starLv,
        };
        // The handler is empty on purpose, since showing the rewards here too would show them
        // twice.
        GameClient.Instance.SendCSMsg(
            ProtoUtil.BuildCSMsg(request),
            CommandOf<CSWeaponUpLevActRecvAwardRes>.Id,
            static (_, _) => { },
            true
        );
    }

    private static void NotifyLoginActCfg(CSNotifyLoginActCfg push)
    {
        if (push.ActivityType == (uint)ACTIVITY_TYPE_SEVEN_LOGIN)
            WelfareDataMgr.Instance.UpdateSevenDayLoginActCfg(push);
        else if (IsKeptHere(push.ActivityType))
            Data.UpdateLoginActCfg(push);
    }

    /// <summary>
    /// Must sort the types just as NotifyLoginActCfg does, or an activity's progress would land in
    /// a different store from its configuration.
    /// </summary>
    private static void NotifyLoginActData(CSNotifyLoginActData push)
    {
        if (push.ActivityType == (uint)ACTIVITY_TYPE_SEVEN_LOGIN)
            WelfareDataMgr.Instance.UpdateSevenDayLoginActData(push);
        else if (IsKeptHere(push.ActivityType))
            Data.UpdateLoginActData(push);
    }

    /// <summary>
    /// A new login event has to be added here, or both its pushes are ignored.
    /// </summary>
    private static bool IsKeptHere(uint type) =>
        (ActivityType)type is ACTIVITY_TYPE_LOGIN_BOOTY or ACTIVITY_TYPE_TASK_STANDARD_LOGIN or ACTIVITY_TYPE_WISHING_WELL_LOGIN;
}
