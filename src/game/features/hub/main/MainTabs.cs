/*
 * Describes each main tab as data, so that a tab is added by one line in the table. MainTab.Of
 * ties a page type to its button, and the page is bound when BindPage is called with a
 * SwitchPageMgr. The red dot conditions are functions, to be asked again whenever the dots are
 * worked out.
 */
namespace Holm.Game;

/// <summary>A tab of the main screen: the function that opens it, its page, and when it has a red dot.</summary>
internal sealed record MainTab(GameMainButton Id, FuncType Func, Action<SwitchPageMgr> BindPage, Func<bool> IsRed)
{
    /// <summary>
    /// The button's number is also the index of the page, so the two can't drift apart.
    /// </summary>
    public static MainTab Of<TPage>(GameMainButton id, FuncType func, Func<bool> isRed)
        where TPage : ChildPageBase, new() => new(id, func, pages => pages.BindChildPage<TPage>((int)id), isRed);
}

/// <summary>The tabs of the main screen, from left to right.</summary>
internal static class MainTabs
{
    public static readonly MainTab[] All =
    [
        MainTab.Of<ShopPage>(GameMainButton.BtnShop, FuncType.FUNC_TYPE_SHOP, ShopPage.HasUnseenGift),
        MainTab.Of<EquipPage>(GameMainButton.BtnEquip, FuncType.FUNC_TYPE_ROLE, EquipPage.HasRed),
        MainTab.Of<MainLevelPage>(GameMainButton.BtnFight, FuncType.FUNC_TYPE_FIGHT, static () => false),
        MainTab.Of<BagWeaponPage>(GameMainButton.BtnWeapon, FuncType.FUNC_TYPE_BAGWEAPON, IsWeaponRed),
        MainTab.Of<ChallengePage>(GameMainButton.BtnGamePlay, FuncType.FUNC_TYPE_GAME, ChallengeDataMgr.HasRed),
        MainTab.Of<JiaZuPage>(GameMainButton.BtnJiaZu, FuncType.FUNC_TYPE_LEAGUE, static () => JiaZuDataMgr.Instance.CheckTabRed()),
    ];

    /// <summary>
    /// Without a role the answer is false, and the checks after it may use player freely. They stop
    /// at the first that is true.
    /// </summary>
    private static bool IsWeaponRed() =>
        PlayerData.Current is { } player
        && (
            player.BagWeaponDataMgr.CheckHasSlotNoWeapon()
            || player.BagWeaponDataMgr.CheckBagWeaponRedPoint()
            || SuperWeaponDataMgr.Instance.HasCanStarUp()
            || player.FashionData.CheckSkillRedPoint(FashionType.BagFashionType)
            || player.EquipData.HaveOneKeyElementRed()
            || player.EquipData.HaveAddOrReplyRed()
        );
}
