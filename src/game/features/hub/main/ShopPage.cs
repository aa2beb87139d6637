/*
 * Stacks the shop's groups in one scrolling content and can scroll to any of them when
 * JumpMainShop names it. It also keeps the tab's red dot: HasUnseenGift compares the last target
 * gift with the ID in the account's save data, and OnVisible stores that ID.
 */
namespace Holm.Game;

/// <summary>The shop tab: the shop's groups, one below the other.</summary>
[Template("ShopPage")]
public sealed partial class ShopPage : ChildPageBase
{
    private readonly Dictionary<ShopSubPageType, ShopGroupCommonUI> m_dictShowGroupUi = [];

    private static CommAccountSaveData Save => ClientSaveData.Instance.GetSaveData<CommAccountSaveData>();

    /// <summary>
    /// Takes the last entry of the list as the newest; null when there is none, which counts as
    /// nothing unseen.
    /// </summary>
    private static int? NewestGift =>
        (int?)TargetGiftDataMgr.Instance.GetTargetGiftEntryListByType(TargetGiftDataMgr.ShopGiftType).LastOrDefault()?.GiftID;

    public static bool HasUnseenGift() => NewestGift is { } gift && gift > Save.ChaperGiftIID;

    protected override void BindMemberProperty()
    {
        Add<ShopGroupTargetGiftUI>(ShopSubPageType.LevelGift);
        Add<ShopGroupBoxUI>(ShopSubPageType.Box);
        Add<ShopGroupDiamondUI>(ShopSubPageType.DiamondShop);
        Add<ShopGroupGoldUI>(ShopSubPageType.GoldShop);
        Add<ShopGroupGoodsUI>(ShopSubPageType.GoodsShop);
    }

    protected override void RegisterEvent() => AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, OnJumpMainShop);

    protected override void OnCreate()
    {
        foreach (var group in m_dictShowGroupUi.Values)
            group.UpdateUI();
    }

    protected override void OnVisible()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundShangCheng);
        if (!HasUnseenGift())
            return;
        // With gift 12 and a saved 9 the dot is on; storing 12 makes HasUnseenGift false, so the
        // dots are then marked for another look.
        Save.ChaperGiftIID = NewestGift!.Value;
        Save.SaveSoon();
        RedDots.MarkAllDue();
    }

    private void Add<T>(ShopSubPageType type)
        where T : ShopGroupCommonUI, new() => m_dictShowGroupUi[type] = CreateWidgetByType<T>(m_rectContent)!;

    private void OnJumpMainShop(ShopSubPageType pageType, int groupType)
    {
        // The positions read below are right only after a pending layout is done.
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_rectContent);
        if (!m_dictShowGroupUi.TryGetValue(pageType, out var group))
            return;
        var top = -(group.transform.localPosition.y + group.transform.rect.yMax);
        // Content of 2000 in a viewport of 800 can scroll by 1200, so a group whose top is at 1500
        // stops there. Shorter content gives 0, which also keeps Clamp from throwing on a negative
        // maximum.
        var most = Math.Max(0, m_rectContent.rect.height - m_scrollView.viewport.rect.height);
        m_rectContent.anchoredPosition = new Vector2(m_rectContent.anchoredPosition.x, Math.Clamp(top, 0, most));
    }
}
