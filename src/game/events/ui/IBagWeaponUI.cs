namespace Holm.Game;

/// <summary>Bag weapons and super weapons outside the battle.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IBagWeaponUI
{
    /// <summary>After each change to the player's weapons or to their plan.</summary>
    void UpdateBagWeaponData();
    void ShowFightPlanUI();
    void ShowDetailUI(BagWeaponData data);
    void ShowBuildTip(BuildConfig cfg, int lv);
    void ShowActiveUI(int bagWeaponID);
    void OnCloseActiveUI();
    void UpdateSuperWeaponData();
    void OnSuperWeaponStarUp();
    void ShowSuperWeaponActiveUI(uint superWeaponId);
    void ElementRecastSuccess(uint elmentId);
    void ShowElementBagOverviewUI(ItemInfo element);
    void ShowElementMergeUI(List<ItemInfo> elements);
    void ShowBattleItemTip(Holm.Battle.BattleBagItemData piece);
}
