/*
 * Registers handlers for a range of messages and hands nearly all of them to the managers that own
 * the data. Init runs once through three groups, welfare, draw pools and account, and adds two
 * handlers of its own. At logout it asks three of those managers to forget what came this way. It
 * holds no state itself.
 */
namespace Holm.Game;

/// <summary>Hears what the protocol has and no server sends, and keeps it as it comes.</summary>
public sealed class UnsentMessages : DataCenterModule<UnsentMessages>
{
    /// <summary>
    /// Looked up at each use, but a method group passed to Net.On fixes its target at registration.
    /// The managers must therefore exist when Init runs, and later pushes go to that same object.
    /// </summary>
    private static WelfareDataMgr Welfare => WelfareDataMgr.Instance;
    private static UpPoolDataMgr UpPool => UpPoolDataMgr.Instance;

    public override void Init()
    {
        ListenToWelfare();
        ListenToUpPool();
        ListenToAccount();
        Net.On<CSNotifyChallengeActTime>(static push => ChallengeDataMgr.Instance.UpdatePlayerChallengeTimeData(push));
        // Shows the rewards of an accepted reply and keeps nothing of it.
        Net.On<CSXianJieActAwardFinTaskRes>(static reply =>
        {
            if (!Net.IsRefused(reply.Result))
                BootyHelper.ShowRewards(reply.BootyAwardList);
        });
    }

    /// <summary>
    /// NewServerRevelryDataMgr is fed from here too but isn't named, because it clears its own
    /// dictionaries in its own OnRoleLogout.
    /// </summary>
    public override void OnRoleLogout()
    {
        Welfare.ForgetUnsent();
        UpPool.ForgetUnsent();
        ChallengeDataMgr.Instance.ForgetUnsent();
    }

    private static void ListenToWelfare()
    {
        Net.On<CSNotifyActResourceCfg>(Welfare.NotifyActResourceCfg);
        Net.On<CSNotifyLuckyWeekCardCfg>(Welfare.UpdateLuckyWeekCardCfg);
        Net.On<CSNotifyLuckyWeekCardData>(Welfare.UpdateLuckyWeekCardData);
        // This message and the next are bound to the same method name, so the type argument is
        // what selects the signature.
        Net.On<CSNotifyNoviceRewardActCfg>(Welfare.NotifyNoviceRewardActData);
        Net.On<CSNotifyNoviceRewardActData>(Welfare.NotifyNoviceRewardActData);
        Net.On<CSNotifyDailyKJActConfig>(Welfare.NotifyDailyTeHuiActCfg);
        Net.On<CSNotifyDailyKJActData>(Welfare.NotifyDailyTeHuiActData);
        Net.On<CSNotifySecondWeekActCfg>(NewServerRevelryDataMgr.Instance.UpdateCfg);
        Net.On<CSNotifySecondWeekActData>(NewServerRevelryDataMgr.Instance.UpdateData);
        Net.On<CSStoreCommentGuideConfigNotify>(Welfare.UpdateStoreCommentCfg);
        Net.On<CSStoreCommentGuideDataNotify>(Welfare.UpdateStoreCommentData);
        Net.On<CSGetCumuConsumeConfRes>(Welfare.UpdateConsumeGiftCfg);
        Net.On<CSGetCumuConsumeDataRes>(Welfare.UpdateConsumeGiftData);
        Net.On<CSNotifyQRVInviteCfg>(Welfare.SetWechatInviteCfg);
        Net.On<CSNotifyQRVInviteData>(Welfare.SetWechatInviteData);
        Net.On<CSNotifyZhaoCaiActData>(Welfare.HandleZhaoCaiData);
        Net.On<CSNotifyZhaoCaiActRecords>(Welfare.HandleZhaoCaiActRecord);
        Net.On<CSNotifyZhaoCaiActCfg>(Welfare.HandZhaoCaiActCfg);
        // These two are registered by command alone, with neither a message type nor a handler.
        Net.OnUnread(UnreadCmd.HeroRecruitActCfg);
        Net.OnUnread(UnreadCmd.HeroRecruitActData);
    }

    private static void ListenToUpPool()
    {
        Net.On<CSNotifyGodGiftConfig>(UpPool.UpdateGodGiftCfg);
        Net.On<CSNotifyGodGiftData>(UpPool.UpdateGodGiftData);
        Net.On<CSNotifyTaskStandardConfig>(UpPool.UpdateTaskStandardCfg);
        Net.On<CSNotifyTaskStandardData>(UpPool.UpdateTaskStandardData);
        Net.On<CSNotifyCommGodGiftConfig>(UpPool.UpdateCommGodGiftCfg);
        Net.On<CSNotifyCommGodGiftData>(UpPool.UpdateCommGodGiftData);
    }

    private static void ListenToAccount()
    {
        Net.On<CSNotifyCreateRole>(HandleCreateRoleDataToReport);
        Net.On<CSNotifyClientEventTracking>(HandleNotifyEventTracking);
        // The player is looked up when the push arrives, not at registration. While there is none,
        // the push is dropped.
        Net.On<CSNotifyKvAttrData>(static push => PlayerData.Current?.UpdateShowAttrData(push.KvAttrData));

        // Only their errors are of interest.
        Net.On<CSNotifyFaBaoData>(static _ => { });
        Net.On<CSNotifyFaBaoBattleData>(static _ => { });
    }

    /// <summary>
    /// Draws on three parts of the push: the name from the role's base data, the time from the push
    /// itself and the ID from UinInfo. Both nested parts must be present, as they are read without
    /// a null check.
    /// </summary>
    private static void HandleCreateRoleDataToReport(CSNotifyCreateRole push) =>
        LoginShareData.ReportNewRole(push.RoleData.BaseData.RoleName, push.CreateTime, push.UinInfo.RoleID);

    /// <summary>
    /// Tracked events share one fixed CustomDataType and differ only in CustomDataValue, which
    /// carries the server's event name.
    /// </summary>
    private static void HandleNotifyEventTracking(CSNotifyClientEventTracking push) =>
        PlatformReport.Send(PlatformReport.Custom, ("CustomDataType", "OtherCustomEvents"), ("CustomDataValue", push.EventName));
}
