/*
 * Holds one list of entries, where a Type other than 0 marks a currency and 0 an item; entries are
 * made when first asked for and found again later. Game events wired in RegisterEvent make the
 * matching entries read the player's data anew. A gain of gold or diamonds also passes through
 * OnChange, which lets one bar play a CurrencyFlight and count up. The static s_live, filled in
 * OnCreate and emptied in OnDestroy, decides which bar that is. Taps come back from the entries
 * through ClickCB and ClickItemCB.
 */
namespace Holm.Game;

/// <summary>
/// The bar of currencies at the top of a screen. It keeps itself up to date, lets gains fly to their counters, and leads to where
/// more can be had.
/// </summary>
[Template("CurrencyDisplayBlock")]
public sealed partial class CurrencyDisplayBlock : UIWindowWidget
{
    private const uint GoldInTheShop = 134;

    // Gains are seen in the newest bar alone, unless it lies on a page that is hidden.
    private static readonly List<CurrencyDisplayBlock> s_live = [];

    private readonly List<CurrencyDisplayBlockItem> m_items = [];
    /// <summary>
    /// Looked up at the moment of the click, so a currency can be blocked before it has an entry.
    /// </summary>
    private readonly HashSet<CurrencyType> m_blockClick = [];

    /// <summary>Shows these currencies, in this order.</summary>
    public void SetShowType(params ReadOnlySpan<CurrencyType> types)
    {
        // Entries of items are passed over here and keep their state, as currencies do in
        // SetShowItemType, so one bar can show both.
        foreach (var item in m_items)
            if (item.Type != 0)
                item.Show(types.Contains(item.Type));
        // Each entry moves to the end in turn, which gives the order asked for even where entries
        // exist: with stamina, gold on show, asking for gold, stamina moves gold last and then
        // stamina behind it. A 0 is skipped, as it marks items.
        foreach (var type in types)
            if (type != 0)
                Bring(m_items.Find(item => item.Type == type) ?? Add(item => item.InitUI(type)));
    }

    /// <summary>Shows the currencies whose bits are set.</summary>
    public void SetShowType(int mask) => SetShowType([.. Enum.GetValues<CurrencyType>().Where(type => (mask & 1 << (int)type) != 0)]);

    /// <summary>Shows these items after the currencies.</summary>
    public void SetShowItemType(params ReadOnlySpan<uint> itemList)
    {
        foreach (var item in m_items)
            if (item.Type == 0)
                item.Show(itemList.Contains(item.ItemID));
        // These land behind the currencies because they are moved last; a later SetShowType moves
        // its currencies behind them again.
        foreach (var id in itemList)
            if (id != 0)
                Bring(m_items.Find(item => item.Type == 0 && item.ItemID == id) ?? Add(item => item.InitUI(id)));
    }

    /// <summary>Makes a currency deaf to clicks, or listen again.</summary>
    public void BlockClickCB(CurrencyType type, bool block)
    {
        if (block)
            m_blockClick.Add(type);
        else
            m_blockClick.Remove(type);
    }

    public void SetCurDisplayBlockActive(bool isActive) => Show(isActive);

    protected override void RegisterEvent()
    {
        // Refreshing stamina also reads its maximum and restarts its recovery clock, so events
        // that leave the amount alone matter too.
        AddUIEvent<int, int>(IActorLogicEvent_Event.OnMainPlayerPowerChange, (_, _) => Refresh(CurrencyType.CURRENCY_STMA));
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerLastAddStmaTimeChange, () => Refresh(CurrencyType.CURRENCY_STMA));
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerLevelChange, () => Refresh(CurrencyType.CURRENCY_STMA));
        AddUIEvent(IVIPUI_Event.UpdateInfo, () => Refresh(CurrencyType.CURRENCY_STMA));
        AddUIEvent(ImonthlyCard_Event.OnPrivilegeDataChange, () => Refresh(CurrencyType.CURRENCY_STMA));
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerGoldChange, (was, now) => OnChange(CurrencyType.CURRENCY_GOLD, was, now));
        AddUIEvent<uint, uint>(
            IActorLogicEvent_Event.OnMainPlayerDiamondChange,
            (was, now) => OnChange(CurrencyType.CURRENCY_DIAMOND, was, now)
        );
        AddUIEvent<CurrencyType, uint>(IActorLogicEvent_Event.OnPlayerOtherCurrencyChange, OnOtherChange);
        // The event doesn't say which item changed, so the entries of Type 0 are all read again.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, () => Refresh(0));
        AddUIEvent<CurrencyType, CurrencyType, CurrencyType>(ICommUI_Event.SetMainPageDisplayBlock, (a, b, c) => SetShowType(a, b, c));
        AddUIEvent<bool>(ICommUI_Event.SetIsMainPageDisplayBlockActive, SetCurDisplayBlockActive);
    }

    protected override void OnCreate()
    {
        // Appending keeps the newest bar last, which FindLast in OnChange relies on.
        s_live.Add(this);
        SetShowType(CurrencyType.CURRENCY_STMA, CurrencyType.CURRENCY_GOLD, CurrencyType.CURRENCY_DIAMOND);
    }

    protected override void OnDestroy() => s_live.Remove(this);

    private CurrencyDisplayBlockItem Add(Action<CurrencyDisplayBlockItem> init)
    {
        var item = CreateWidgetByType<CurrencyDisplayBlockItem>(m_rectTrfLayout)!;
        // This must come first: it sets Type, which chooses the callback below. The entry reads
        // its callback only when tapped, so setting it afterwards is in time.
        init(item);
        if (item.Type == 0)
            item.SetItemCallBack(ClickItemCB);
        else
            item.SetCallBack(ClickCB);
        m_items.Add(item);
        return item;
    }

    private static void Bring(CurrencyDisplayBlockItem item)
    {
        item.Show(true);
        item.transform.SetAsLastSibling();
    }

    private void Refresh(CurrencyType type)
    {
        foreach (var item in m_items)
            if (item.Type == type)
                item.Refresh();
    }

    // Gold and diamonds have events of their own, and may be counting up.
    private void OnOtherChange(CurrencyType type, uint amount)
    {
        // A refresh cancels a running count, so it would cut short the one that OnChange started.
        if (type is not (CurrencyType.CURRENCY_GOLD or CurrencyType.CURRENCY_DIAMOND))
            Refresh(type);
    }

    private void OnChange(CurrencyType type, uint was, uint now)
    {
        // All bars show the new amount at once; the one chosen below is then put back to the old
        // amount by CountUp and climbs from there. Going from 100 to 150, it flies 50 and counts
        // from 100 once the first icon lands. Asking for now > was also keeps the unsigned
        // difference from wrapping.
        Refresh(type);
        if (
            now > was
            && s_live.FindLast(static bar => bar.m_go.activeInHierarchy) == this
            && m_items.Find(item => item.Type == type) is { sceneObject.activeInHierarchy: true } item
        )
            item.CountUp(was, CurrencyFlight.Play(this, m_tfEffectParent, item, type, now - was));
    }

    private void ClickCB(CurrencyType type)
    {
        if (m_blockClick.Contains(type))
            return;
        if (type == CurrencyType.CURRENCY_DIAMOND)
            GameEvent.Get<IShopUI>().ShowQuickBuyUI();
        else if (type == CurrencyType.CURRENCY_STMA)
            GameEvent.Get<IShopUI>().ShowBuyPowerUI();
        else if (type != CurrencyType.CURRENCY_GOLD)
            CurrencyDisplayBlockItem.OnClickMoney(type);
        else
            UIJumpMgr.Instance.JumpUI(GoldInTheShop);
    }

    private static void ClickItemCB(uint itemId) =>
        BootyHelper.CommonClickFunc(BootyHelper.GetBaseShowData(itemId, (int)(PlayerData.Current?.GetItemCount(itemId) ?? 0)));
}
