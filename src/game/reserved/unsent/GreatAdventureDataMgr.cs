/*
 * Holds the state of a board adventure as the network sends it: board, shop, tasks, gifts and
 * round rewards. GreatAdventureNetMgr.Init binds the messages: data goes to GreatAdventureDataMgr,
 * which stores it first and then tells the UI to refresh, while configs go as copies to
 * GreatAdventureConfigMgr. Newly opened shop floors are also put into the client's save data, so
 * that they still count as unseen later.
 */
namespace Holm.Game;

/// <summary>The adventure on a board, with its shop of floors, its tasks, packs and rounds. No window shows it.</summary>
public sealed class GreatAdventureDataMgr : BaseLogicSys<GreatAdventureDataMgr>
{
    /// <summary>
    /// Values of a task message's TaskType, which choose the dictionary that the tasks go to.
    /// </summary>
    private const byte DailyTasks = 1,
        EventTasks = 2;

    public CSJiangHuChessboardData? m_JiangHuChessboardData { get; private set; }
    public OrderedDictionary<uint, CSJHExchangeShopCommodityEntry> m_shopItemData { get; } = [];
    public OrderedDictionary<uint, CSJHExchangeShopFloosEntry> m_shopUnlockTierData { get; } = [];

    /// <summary>Floors of the shop that have opened and weren't looked at; the saved record's own list.</summary>
    public List<int> m_shopUnlockTierIsRed { get; private set; } = [];
    /// <summary>
    /// The top floor of the last shop message that had any open; the next one is compared with it
    /// to find new floors.
    /// </summary>
    public uint lastUnlockTier { get; private set; }
    public OrderedDictionary<uint, CSJiangHuTaskEntry> m_allDayTaskData { get; } = [];
    public OrderedDictionary<uint, CSJiangHuTaskEntry> m_allActTaskData { get; } = [];
    public OrderedDictionary<uint, CSJHActivityGiftEntry> m_actGiftData { get; } = [];
    public OrderedDictionary<uint, CSEachAwardEntry> m_allRoundData { get; } = [];

    private static IGreatAdventureUI Tell => GameEvent.Get<IGreatAdventureUI>();
    private static GreatAdventureRedSaveData Saved => ClientSaveData.Instance.GetSaveData<GreatAdventureRedSaveData>();

    public void UpadateGreatAdventureData(CSJiangHuChessboardData push)
    {
        m_JiangHuChessboardData = ProtoUtil.Clone(push);
        Tell.GreatAdventureRefreshRed();
    }

    public void UpadateGreatAdventureShopData(CSJiangHuExchangeShopData push)
    {
        // Must come before the loop, so that new floors are added to the saved ones and not to an
        // older list.
        m_shopUnlockTierIsRed = Saved.LastChooseIndexs;
        m_shopItemData.Keep(push.CommodityData, push.CommodityCnt, goods => (uint)goods.ExchangeID);
        if (push.CurUnlockFloos > 0)
        {
            // Relies on the floors being sent in ascending order: the last of the CurUnlockFloos
            // entries is taken as the top.
            var top = push.UnlockFloosData[push.CurUnlockFloos - 1].Floos;
            // Marks each floor above the last known one as unseen, but only when bIsAll is 0; a
            // full message just moves lastUnlockTier. With lastUnlockTier 2 and a top of 5, floors
            // 3, 4 and 5 are added; with a top of 2, none.
            for (var floor = (int)lastUnlockTier + 1; push.bIsAll == 0 && floor <= top; floor++)
                m_shopUnlockTierIsRed.Add(floor);
            lastUnlockTier = (uint)top;
            m_shopUnlockTierData.Keep(push.UnlockFloosData, push.CurUnlockFloos, floor => (uint)floor.Floos);
        }
        SaveData();
        Tell.RefreshShopShow();
        Tell.GreatAdventureRefreshRed();
    }

    public void UpadateGreatAdventureTaskData(CSJiangHuTaskData push)
    {
        // An empty message changes nothing, not even with bIsAll 1, since this returns before the
        // clearing.
        if (push.TaskCnt <= 0)
            return;
        // An unknown type gives null: nothing is stored, though the UI is still told to refresh.
        var tasks = push.TaskType switch
        {
            DailyTasks => m_allDayTaskData,
            EventTasks => m_allActTaskData,
            _ => null,
        };
        // A full list empties the dictionary first, so that tasks it no longer names disappear; a
        // partial one is put on top of what is there.
        if (push.bIsAll == 1)
            tasks?.Clear();
        tasks?.Keep(push.TaskData, push.TaskCnt, task => task.TaskID);
        Tell.GreatAdventureRefreshRed();
        Tell.RefreshTaskShow();
    }

    public void UpadateGreatAdventureGiftData(CSJiangHuActivityGiftData push)
    {
        // No gifts means neither a change nor a refresh.
        if (push.GiftCnt == 0)
            return;
        m_actGiftData.Keep(push.GiftData, push.GiftCnt, gift => (uint)gift.GiftID);
        Tell.RefreshGiftShow();
        Tell.GreatAdventureRefreshRed();
    }

    public void UpadateGreatAdventureRoundAwardData(CSNotifyEachAwardData push)
    {
        m_allRoundData.Keep(push.EachAwardData, push.EachAwardCnt, round => round.Each);
        Tell.RefreshRoundAwardShow();
        Tell.GreatAdventureRefreshRed();
    }

    /// <summary>
    /// Call this after changing m_shopUnlockTierIsRed from outside, because changing the list alone
    /// doesn't ask for a save.
    /// </summary>
    public void SaveData()
    {
        Saved.LastChooseIndexs = m_shopUnlockTierIsRed;
        Saved.SaveSoon();
    }

    public override void OnRoleLogout()
    {
        m_JiangHuChessboardData = null;
        m_shopItemData.Clear();
        m_shopUnlockTierData.Clear();
        m_shopUnlockTierIsRed.Clear();
        m_allDayTaskData.Clear();
        m_allActTaskData.Clear();
        m_actGiftData.Clear();
        m_allRoundData.Clear();
    }
}

public sealed class GreatAdventureNetMgr : DataCenterModule<GreatAdventureNetMgr>
{
    private static GreatAdventureConfigMgr Config => GreatAdventureConfigMgr.Instance;

    public override void Init()
    {
        var data = GreatAdventureDataMgr.Instance;
        Net.On<CSJiangHuChessboardData>(data.UpadateGreatAdventureData);
        Net.On<CSJiangHuExchangeShopData>(data.UpadateGreatAdventureShopData);
        Net.On<CSJiangHuTaskData>(data.UpadateGreatAdventureTaskData);
        Net.On<CSJiangHuActivityGiftData>(data.UpadateGreatAdventureGiftData);
        Net.On<CSNotifyEachAwardData>(data.UpadateGreatAdventureRoundAwardData);
        // Only shows the rewards of a purchase that wasn't refused; the stored gifts change
        // through CSJiangHuActivityGiftData.
        Net.On<CSUseCurrencyBuyGiftRes>(static reply =>
        {
            if (!Net.IsRefused(reply.Result))
                BootyHelper.ShowRewards(reply.BootyList);
        });

        // The config manager gets a clone, an object apart from the message; the same goes for the
        // configs below.
        Net.On<CSSendJHExchangeShopCfg>(static push => Config.UpdateSendJHExchangeShopCfg(ProtoUtil.Clone(push)));
        Net.On<CSSendJHEachBootyCfg>(static push => Config.UpdateSendJHEachBootyCfg(ProtoUtil.Clone(push)));
        Net.On<CSSendJHExchangeShopUnlockCfg>(static push => Config.UpdateSendJHExchangeShopUnlockCfg(ProtoUtil.Clone(push)));
        Net.On<CSSendJHActivityGiftCfg>(static push => Config.UpdateSendJHActivityGiftCfg(ProtoUtil.Clone(push)));
        Net.On<CSSendJiangHuAdventureParamCfg>(static push => Config.UpdateSendJHParamCfg(ProtoUtil.Clone(push)));
        // The one config here that raises an event: the tasks are shown again, once the new config
        // is in place.
        Net.On<CSSendJHActivityTaskCfg>(static push =>
        {
            Config.UpdateSendJHActivityTaskCfg(ProtoUtil.Clone(push));
            GameEvent.Get<IGreatAdventureUI>().RefreshTaskShow();
        });
    }
}
