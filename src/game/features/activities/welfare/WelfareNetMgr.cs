/*
 * Connects the welfare activities with the server in both directions. Init registers a handler for
 * each push, and the handlers pass the message to the data manager of its activity, which stores
 * it and tells the windows. The request methods use Net.Ask with a callback that only shows the
 * rewards from the reply; it changes no stored state, so counts and states change when a data push
 * arrives. The requests for the cumulative charge are the exception: they are sent without a
 * callback, and their replies come in through the same listeners as pushes.
 */
namespace Holm.Game;

/// <summary>Hands the pushes of the welfare activities to those who keep them, and sends their requests.</summary>
public sealed class WelfareNetMgr : DataCenterModule<WelfareNetMgr>
{
    /// <summary>
    /// Where a handler is given as Data.Method, this is read once at registration, so the handler
    /// stays bound to the instance that exists then.
    /// </summary>
    private static WelfareDataMgr Data => WelfareDataMgr.Instance;

    /// <summary>
    /// Registers every handler in one go. A new push needs a line in one of these four methods, or
    /// it reaches nobody.
    /// </summary>
    public override void Init()
    {
        ListenToSignIns();
        ListenToGifts();
        ListenToCharges();
        ListenToEvents();
    }

    /// <summary>
    /// The callback is static, so it captures nothing and works from the reply alone.
    /// </summary>
    public void SendFirstChargeGiftAwardReq(uint dangWei) =>
        Net.Ask<CSFirstKJGiftAwardRes>(
            new CSFirstKJGiftAwardReq { DangWei = dangWei },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>
    /// The day is unsigned in the stored state but signed in the request, hence the cast.
    /// </summary>
    public void SendFestivalSignActSignReq(uint day) =>
        Net.Ask<CSFestivalSignActSignRes>(
            new CSFestivalSignActSignReq { SignDay = (int)day },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>Signs a day of the login cycle, in time or late.</summary>
    public void SignInDailyReq(int signDay) =>
        Net.Ask<CSCycleLoginSignRes>(
            new CSCycleLoginSignReq { Days = signDay },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>
    /// A task is named by two numbers, its ID and its sub-ID; ReqDrawnCarnivalTaskCntAward asks
    /// instead for the reward for a number of finished tasks.
    /// </summary>
    public void ReqDrawnCarnivalTaskAward(uint taskID, uint taskSubID) =>
        Net.Ask<CSDrawnCarnivalTaskAwardRes>(
            new CSDrawnCarnivalTaskAwardReq { TaskID = taskID, TaskSubID = taskSubID },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    public void ReqDrawnCarnivalTaskCntAward(int taskCnt) =>
        Net.Ask<CSDrawnCarnivalTaskCntAwardRes>(
            new CSDrawnCarnivalTaskCntAwardReq { TaskCnt = taskCnt },
            static reply => BootyHelper.ShowRewards(reply.BootyList)
        );

    /// <summary>
    /// Serves every activity whose offers come as CSNotifyLevelLimitGiftCfg, the up-pool sale
    /// included, so the activity type must go along with the tier.
    /// </summary>
    public void SendLevelLimitGiftBuyReq(ActivityType activityType, uint dangwei, int giftType) =>
        Net.Ask<CSLevelLimitGiftBuyRes>(
            new CSLevelLimitGiftBuyReq
            {
                ActivityType = (uint)activityType,
                DangWei = dangwei,
                GiftType = (uint)giftType,
            },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>
    /// The answer, CSGetCumuKJConfRes, is picked up in ListenToCharges, so Init must have run
    /// before this is sent.
    /// </summary>
    public void SendGetCumuChargeConfReq() => Net.Send(new CSGetCumuKJConfReq());

    /// <summary>
    /// Answered by CSGetCumuKJDataRes, also handled in ListenToCharges.
    /// </summary>
    public void SendGetCumuChargeDataReq() => Net.Send(new CSGetCumuKJDataReq());

    public void SendGetCumuChargeAwardReq(int money) =>
        Net.Ask<CSGetCumuKJAwardRes>(
            new CSGetCumuKJAwardReq { CumuMoney = money },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>
    /// Sends 0 in place of a tier's sum, which asks for all the rewards at once; a caller after a
    /// single tier must therefore not pass 0.
    /// </summary>
    public void GetAllCumuChargeAwardReq() => SendGetCumuChargeAwardReq(0);

    /// <summary>
    /// The tier travels in the field called Diamond, and the flag as a byte of 1 or 0.
    /// </summary>
    public void LianXuAwardReq(bool isDaily, int day, int dangwei) =>
        Net.Ask<CSGetLianXuKJAwardRes>(
            new CSGetLianXuKJAwardReq
            {
                IsDaily = (byte)(isDaily ? 1 : 0),
                Day = day,
                Diamond = dangwei,
            },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>
    /// Buys from the wheel's shelf. The new purchase count isn't taken from this reply but from
    /// CSNotifyActGiftData.
    /// </summary>
    public void SendBuyWheelGiftRes(ActivityType actType, int dangWei) =>
        Net.Ask<CSBuyActGiftRes>(
            new CSBuyActGiftReq { ActivityType = (int)actType, DangWei = dangWei },
            static reply => BootyHelper.ShowRewards(reply.Booty)
        );

    private static void ListenToSignIns()
    {
        Net.On<CSNotifyFestivalSignActCfg>(Data.UpdtaFestivalSignActCfg);
        Net.On<CSNotifyFestivalSignActData>(Data.UpdtaFestivalSignActData);
        // The type argument chooses the overload of UpdateSevenDayLoginActCfg; with
        // CSNotifyLoginActCfg the same name would lead to the new players' week.
        Net.On<CSNotifyCycleLoginActCfg>(Data.UpdateSevenDayLoginActCfg);
        Net.On<CSNotifyCycleLoginActData>(Data.UpdateSevenDayLoginActData);
    }

    private static void ListenToGifts()
    {
        // Cloned here, before it is handed over; the handlers in WelfareDataMgr that keep a whole
        // message make the clone themselves.
        Net.On<CSNotifyTargetGiftData>(static push => TargetGiftDataMgr.Instance.UpdateTargetGiftData(ProtoUtil.Clone(push)));
        Net.On<CSNotifyDailyBuyActData>(Data.UpdateDailyBuyData);
        Net.On<CSNotifyLevelLimitGiftCfg>(Data.UpdataLevelLimitGiftRes);
        Net.On<CSNotifyLevelLimitGiftData>(Data.HandLevelLimitGiftData);
        Net.On<CSNotifyCustomBagConfig>(OptionalGiftDataMgr.Instance.UpdateOptionalCfg);
        // This reply carries a result code. A refused one is dropped, so the data held so far
        // stays as it is.
        Net.On<CSCustomBagDataRes>(static reply =>
        {
            if (!Net.IsRefused(reply.Result))
                OptionalGiftDataMgr.Instance.UpdateOptionalData(reply);
        });
        // The reward arrives as a push of its own, not as a reply to a request, and is shown only
        // if the result isn't a refusal.
        Net.On<CSNotifyCustomBagBuySuccAward>(static push =>
        {
            if (!Net.IsRefused(push.Result))
                BootyHelper.ShowRewards(push.BootyAwardList);
        });
        Net.On<CSNotifyActGiftCfg>(Data.UpdateWheelActGiftConfig);
        Net.On<CSNotifyActGiftData>(Data.UpdateWheelActGiftData);
    }

    /// <summary>
    /// The first two are replies to SendGetCumuChargeConfReq and SendGetCumuChargeDataReq; the
    /// others come unasked.
    /// </summary>
    private static void ListenToCharges()
    {
        Net.On<CSGetCumuKJConfRes>(Data.UpdataCumuChargeActEntry);
        Net.On<CSGetCumuKJDataRes>(Data.UpdataCumuChargeActData);
        Net.On<CSNotifyLianXuKJActCfg>(Data.UpdateLianXuChargeCfg);
        Net.On<CSNotifyLianXuKJActData>(Data.UpdateLianXuChargeData);
        Net.On<CSNotifyLianXuKJAwardData>(Data.UpdateLianXuChargeAwardData);
        Net.On<CSNotifyMoneyBoxConfig>(Data.UpdateCaiYuanGunGunCfg);
        Net.On<CSNotifyMoneyBoxData>(Data.UpdateCaiYuanGunGunData);
    }

    /// <summary>
    /// These activities keep their state in managers of their own, so WelfareDataMgr takes no part
    /// in them.
    /// </summary>
    private static void ListenToEvents()
    {
        Net.On<CSNotifyFirstKJActCfg>(FirstChargeDataMgr.Instance.UpdataFirstChargeCfg);
        Net.On<CSNotifyFirstKJActData>(FirstChargeDataMgr.Instance.UpdataFirstChargeData);
        Net.On<CSNotifyCarnivalTaskData>(SevenDayHappyDataMgr.Instance.UpdateTaskData);
        Net.On<CSNotifyCarnivalTaskCfg>(SevenDayHappyDataMgr.Instance.UpdateTaskCfg);
        Net.On<CSNotifyCarnivalSubTaskCfg>(SevenDayHappyDataMgr.Instance.UpdateSubTaskCfg);
        Net.On<CSNotifyCarnivalTaskCntAwardCfg>(SevenDayHappyDataMgr.Instance.UpdateTaskAwardCfg);
    }
}
