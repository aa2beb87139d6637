/*
 * Joins two pushes about the super-value packs, their configuration and the player's purchases,
 * into one object for each pack, keyed by DangWei. The configuration creates these objects and the
 * purchase data only updates existing ones, so the configuration has to arrive first. The purchase
 * push then raises the event that redraws the window. The red dot depends on a free pack being
 * left and on the saved time of the last closing. Logout empties the packs.
 */
namespace Holm.Game;

/// <summary>One of the super-value packs. Those that are left sort first.</summary>
public sealed class ChaoZhiLiBaoGiftInfo(CSSuperLimitGiftCfgEntry config) : IComparable<ChaoZhiLiBaoGiftInfo>
{
    /// <summary>
    /// Null until a purchase push names this pack, which then counts as not bought yet.
    /// </summary>
    private CSSuperLimitGiftEntry? m_GiftBuyEntry;

    public CSSuperLimitGiftCfgEntry m_baseConfig { get; set; } = config;
    public CSBootyAwardList m_booties => m_baseConfig.BootyAwardList;

    /// <summary>Whether it can still be bought.</summary>
    public bool IsBuy => m_GiftBuyEntry == null || CanBuyCnt > 0;
    /// <summary>
    /// The purchases are capped before subtracting, because the numbers are unsigned: with a limit
    /// of 3 and 5 bought the result is 0 and not a huge number.
    /// </summary>
    public uint CanBuyCnt => m_baseConfig.MaxBuyCnt - Math.Min(m_GiftBuyEntry?.BuyCnt ?? 0, m_baseConfig.MaxBuyCnt);

    public void Update(CSSuperLimitGiftEntry entry) => m_GiftBuyEntry = ProtoUtil.Clone(entry);

    /// <summary>
    /// False sorts before true, so the negated flag puts packs that can be bought in front, and
    /// DangWei orders each half. With pack 1 sold out, packs 1, 2, 3 come out as 2, 3, 1.
    /// </summary>
    public int CompareTo(ChaoZhiLiBaoGiftInfo? other) =>
        other == null ? 1 : (!IsBuy, m_baseConfig.DangWei).CompareTo((!other.IsBuy, other.m_baseConfig.DangWei));
}

/// <summary>The super-value packs of the running event.</summary>
public sealed class ChaoZhiLiBaoDataMgr : BaseLogicSys<ChaoZhiLiBaoDataMgr>
{
    /// <summary>
    /// Seconds from midnight: 12 × 3600.
    /// </summary>
    private const uint Noon = 43200;

    private readonly OrderedDictionary<uint, ChaoZhiLiBaoGiftInfo> m_ChaoZhiLiBaoGiftInfodic = [];

    public bool IsRed => CheckNewDayClickBtn() || isHaveFree();

    private static ChaoZhiLiBaoSaveData Save => ClientSaveData.Instance.GetSaveData<ChaoZhiLiBaoSaveData>();

    public override void OnRoleLogout() => m_ChaoZhiLiBaoGiftInfodic.Clear();

    public void UpdateChaoZhiLiBaoCfgData(CSNotifySuperLimitGiftCfg cfg)
    {
        // A known pack keeps its object and with it the recorded purchases; only its configuration
        // is exchanged. Packs that a later push leaves out stay until logout.
        foreach (var offer in ProtoUtil.CloneAll(cfg.GiftDataList, cfg.GiftCnt))
            if (!m_ChaoZhiLiBaoGiftInfodic.TryAdd(offer.DangWei, new(offer)))
                m_ChaoZhiLiBaoGiftInfodic[offer.DangWei].m_baseConfig = offer;
    }

    public void UpdateGiftInfoData(CSNotifySuperLimitGiftData data)
    {
        // A purchase for a pack without configuration is dropped.
        foreach (var purchase in data.SuperLimitGiftList.Take(data.GiftCnt))
            m_ChaoZhiLiBaoGiftInfodic.GetValueOrDefault(purchase.DangWei)?.Update(purchase);
        GameEvent.Get<IChaoZhiLiBaoUI>().UpdataChaoZhiLiBaoInfo();
    }

    /// <summary>
    /// A new list, so the caller can sort it without disturbing the stored order.
    /// </summary>
    public List<ChaoZhiLiBaoGiftInfo> GetChaoZhiLiBaoGiftInfos() => [.. m_ChaoZhiLiBaoGiftInfodic.Values];

    /// <summary>
    /// A price of 0 isn't enough: the pack must also be of the kind paid in currency, and have
    /// purchases left.
    /// </summary>
    public bool isHaveFree() =>
        m_ChaoZhiLiBaoGiftInfodic.Values.Any(info =>
            info is { m_baseConfig: { CurrencyCnt: 0, BuyType: (uint)GiftBuyType.Currency }, CanBuyCnt: > 0 }
        );

    /// <summary>Whether a noon has passed since the window was last closed.</summary>
    public bool CheckNewDayClickBtn() =>
        Save.LastClickTime == 0
        || TimeUtil.CalcPassTimes((uint)TimeUtil.UTCToSvrLocalSec(Save.LastClickTime), (uint)TimeUtil.GetSvrLocalSec(), Noon) != 0;

    public void SaveOnClickBtnTime()
    {
        // Kept in plain server seconds and converted only when compared. The red dots are checked
        // again because this time decides one of them.
        Save.LastClickTime = TimeUtil.GetServerSeconds();
        Save.SaveSoon();
        RedDots.MarkAllDue();
    }
}

public sealed class ChaoZhiLiBaoNetMgr : DataCenterModule<ChaoZhiLiBaoNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifySuperLimitGiftCfg>(ChaoZhiLiBaoDataMgr.Instance.UpdateChaoZhiLiBaoCfgData);
        Net.On<CSNotifySuperLimitGiftData>(ChaoZhiLiBaoDataMgr.Instance.UpdateGiftInfoData);
    }

    public void SuperLimitGiftBuyReq(uint dangWei) =>
        Net.Ask<CSSuperLimitGiftBuyRes>(
            new CSSuperLimitGiftBuyReq { DangWei = dangWei },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );
}
