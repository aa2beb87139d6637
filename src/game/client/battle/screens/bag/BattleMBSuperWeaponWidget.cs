/*
 * Offers a row of buttons, one for each entry that the player's merge bag reports as ready to
 * become a super weapon. RefreshUI rebuilds the row on creation and whenever the bag or the pet
 * bag changes. A click asks the bag once more before the merge is sent to the battle core.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A button for each super weapon whose materials are all at hand.</summary>
[Template("BattleMBSuperWeaponWidget")]
public sealed partial class BattleMBSuperWeaponWidget : UIWindowWidget
{
    private List<BattleMBSuperWeaponUIItem> m_itemList = [];

    /// <summary>
    /// Looked up at each use, since the player's bag is replaced from stage to stage. Null without
    /// a player, which leaves the row empty.
    /// </summary>
    private static BattleMergeBagMgr? Bag => BattleCoreSys.Instance.GetCurBattlePlayer()?.m_mergeBagMgr;

    public void RefreshUI()
    {
        var ready = Bag?.GetBattleSuperWeaponEntryMergeList() ?? [];
        AdjustIconNum(ref m_itemList!, ready.Count, m_rectGrid, m_itemSuperWeapon);
        foreach (var (item, entry) in m_itemList.Zip(ready))
        {
            item.Refresh(entry);
            // The handler captures this entry's id, so it is bound again at each refresh: the
            // button at this place may now stand for another weapon.
            item.BindClickEvent(_ => OnClick(entry.SuperWeaponId));
        }
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IBattleLogicEvent_Event.OnBagItemChg, RefreshUI);
        AddUIEvent(IBattleLogicEvent_Event.OnPetBagOperate, RefreshUI);
    }

    protected override void OnCreate() => RefreshUI();

    private static void OnClick(uint superWeaponId)
    {
        // The materials may have gone since the last refresh, so readiness is checked again.
        // Without a bag, null == true is false and the tip appears.
        if (Bag?.CheckSuperWeaonMerge(superWeaponId) == true)
            BattleCoreSys.Instance.SuperWeaponMerge(superWeaponId);
        else
            UIManager.ShowTipMsg(Texts.Battle.CantBeSuperYet);
    }
}

/// <summary>One of them.</summary>
[Template("BattleMBSuperWeaponWidget/m_itemSuperWeapon")]
public sealed partial class BattleMBSuperWeaponUIItem : UIEventItem<BattleMBSuperWeaponUIItem>
{
    public void Refresh(BattleSuperWeaponEntry entry)
    {
        var tables = BagWeaponConfigMgr.Instance;
        // The icon is that of the linked bag item at level 1. If either table has no row, the
        // image keeps the sprite it had.
        if (
            tables.GetSuperWeaponBaseConfig(entry.SuperWeaponId) is { } weapon
            && tables.GetItemMergeCfg(weapon.LinkBagItemId, 1) is { } piece
        )
            UICommonCfg.SetSprite(m_imgWeaponIcon, piece.UIIcon);
    }

    protected override void OnCreate() => CreateUIEffect(CommonEffectID.BattleSuperWeaponMergeBtn, m_tfEffectNode);
}
