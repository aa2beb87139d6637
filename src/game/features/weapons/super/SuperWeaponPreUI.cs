/*
 * Shows how far the player is towards activating a super weapon: one row for each weapon of the
 * recipe, and below them the item or currency that it costs. Init keeps the data and runs again
 * with it on each UpdateSuperWeaponData event, so the window follows the player's progress while
 * it is open. The rows and the cost share Progress for their wording.
 */
namespace Holm.Game;

/// <summary>What a super weapon waits for before it can be activated.</summary>
[Template("SuperWeaponPreUI")]
public sealed partial class SuperWeaponPreUI : UIWindow
{
    private SuperWeaponPicture m_picture = null!;
    private List<SuperWeaponPreUIItem>? m_superWeaponPreUIItems;
    private SuperWeaponData? m_data;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(SuperWeaponData? data)
    {
        // Kept before the checks, so that a later event can fill the window if the player's data
        // was not there the first time.
        m_data = data;
        if (data == null || PlayerData.Current is not { } player)
            return;
        m_textTitle.text = data.Config.Name;
        m_picture.Init(data.Config);
        this.Fill(
            ref m_superWeaponPreUIItems,
            data.Recipe,
            m_tfBuyPower,
            (row, part) => row.Init(part, player.BagWeaponDataMgr.GetBagWeaponData(part.ID)),
            m_itemWeapon
        );

        var cost = data.MainActivationCost;
        // The cost is an item when CostItemID is set and a currency otherwise, and the amount held
        // must be counted in the same kind.
        var held =
            data.Config.CostItemID != 0
                ? player.GetItemCountByItemId(cost.ItemId)
                : player.GetMoney((CurrencyType)data.Config.CostCurrencyType);
        UICommonCfg.SetSprite(m_imgIcon, cost.Icon);
        m_textCostName.text = G.R(Texts.Weapons.Needs, cost.ItemName);
        m_textProcess.text = Progress(held, cost.Num);
    }

    /// <summary>
    /// Having exactly what is needed counts as enough: 5 of 5 takes the first text, 4 of 5 the
    /// second.
    /// </summary>
    internal static string Progress(long have, long need) =>
        G.R(have >= need ? Texts.Weapons.RecipeEnough : Texts.Weapons.RecipeLacking, have, need);

    protected override void BindMemberProperty() => m_picture = CreateWidget<SuperWeaponPicture>(m_itemPicture)!;

    // It follows every change of weapons, items and money.
    protected override void RegisterEvent() => AddUIEvent(IBagWeaponUI_Event.UpdateSuperWeaponData, () => Init(m_data));

    private void OnClickCloseBtn() => Close();
}

/// <summary>A weapon of the recipe on its way to the level that is asked of it.</summary>
[Template("SuperWeaponPreUI/m_itemWeapon")]
public sealed partial class SuperWeaponPreUIItem : UIWindowWidget
{
    private RewardItem m_rewardItem = null!;
    private BagWeaponData? m_data;

    public void Init(SuperWeaponMergeItem curCfg, BagWeaponData? bagWeaponData)
    {
        // Null is stored too, so that the go button does nothing for a weapon without data; the
        // row's look is then left untouched.
        m_data = bagWeaponData;
        if (m_data == null)
            return;
        m_go.name = $"weapon-{curCfg.ID}";
        m_rewardItem.InitItem((uint)m_data.WeaponCfg.ChipItemID, 0, BootyItemType.BOOTY_ITEM_TYPE_GOODS);
        m_textTitle.text = G.R(Texts.Weapons.NameAndLevel, m_data.WeaponCfg.Name, curCfg.CultivateLevel);
        // A weapon that is not active shows as not owned, whatever level its data holds.
        m_textProcess.text = m_data.IsActive
            ? SuperWeaponPreUI.Progress(m_data.WeaponLevel, curCfg.CultivateLevel)
            : G.R(Texts.Weapons.NotOwned);
        // Both conditions count: an inactive weapon is not reached even if its level would do. The
        // mark and the go button exclude each other.
        var isReached = m_data.IsActive && m_data.WeaponLevel >= curCfg.CultivateLevel;
        m_goReached.SetActive(isReached);
        m_btnGo.sceneObject.SetActive(!isReached);
    }

    protected override void BindMemberProperty() => m_rewardItem = CreateWidget<RewardItem>(m_itemIcon)!;

    private void OnClickGoBtn()
    {
        if (m_data != null)
            GameEvent.Get<IBagWeaponUI>().ShowDetailUI(m_data);
    }
}
