/*
 * Lets the player pick a super weapon, see which materials are there and merge it. Init sets the
 * chosen ID, RefreshList sorts and fills the cards and may choose an ID itself, and RefreshDetail
 * then shows that ID, so the list must come first. A click on a card repeats only the detail.
 * Cards and detail both ask SuperWeaponItem's static methods, so they judge materials and
 * mergeability alike.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>The player's super weapons, and what the bag still lacks to merge them.</summary>
[Template("SuperWeaponMergeUI")]
public sealed partial class SuperWeaponMergeUI : UIWindow
{
    private List<SuperWeaponItem>? m_superWeaponItemList;
    private List<NormalWeaponItem>? m_normalWeaponItemList;
    private UIEffectGo? m_effFront,
        m_effBack;
    /// <summary>
    /// The ID that the cards and the detail share. 0 means that none is chosen yet.
    /// </summary>
    private uint m_currSuperWeaponID;
    /// <summary>
    /// The answer from the last RefreshDetail, which the merge button relies on.
    /// </summary>
    private bool m_canMerge;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    /// <summary>With 0 it chooses the most promising one.</summary>
    public void Init(uint superWeaponID)
    {
        m_currSuperWeaponID = superWeaponID;
        RefreshUI();
    }

    public void RefreshUI()
    {
        RefreshList();
        RefreshDetail();
    }

    /// <summary>
    /// Weapons that can be active in battle come first, and among them those that can be merged
    /// now. The sort is stable, so equals keep the simulation's order. If A can only be merged, B
    /// can only be active and C can do both, the order is C, B, A. Without a player or entries, the
    /// cards and the chosen ID stay as they are.
    /// </summary>
    private void RefreshList()
    {
        if (BattleCoreSys.Instance.GetCurBattlePlayer()?.m_mergeBagMgr is not { m_battleSuperWeaponEntryList.Count: > 0 } bag)
            return;
        // The list itself is the simulation's, and keeps its order.
        var entries = bag
            .m_battleSuperWeaponEntryList.OrderByDescending(static entry =>
                SuperWeaponDataMgr.Instance.CheckCanActiveBattle(entry.SuperWeaponId)
            )
            .ThenByDescending(entry => bag.CheckSuperWeaonMerge(entry.SuperWeaponId))
            .ToList();
        if (m_currSuperWeaponID == 0)
            m_currSuperWeaponID = entries[0].SuperWeaponId;
        AdjustIconNum(ref m_superWeaponItemList, entries.Count, m_tfSuperWeaponContent);
        foreach (var (card, entry) in m_superWeaponItemList.Zip(entries))
        {
            // Comes before SetSelect, which compares the ID with the entry stored here.
            card.RefreshUI(entry);
            card.SetSelect(m_currSuperWeaponID);
            // The ID travels with the click and is unboxed in OnClick, so it must be passed as
            // exactly a uint.
            card.BindClickEvent(OnClick, entry.SuperWeaponId);
        }
    }

    private void RefreshDetail()
    {
        // For an unknown ID the former detail stays, m_canMerge included.
        if (BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfig(m_currSuperWeaponID) is not { } weapon)
            return;
        m_textName.text = weapon.Name;
        UICommonCfg.SetSprite(m_imgType, weapon.BoxShape);
        UICommonCfg.SetSprite(m_imgSuperWeapon, weapon.WeaponResearchIcon);
        m_tfSuperWeaponNode.localEulerAngles = new Vector3(0, 0, weapon.BigWeaponRotate);
        m_canMerge = SuperWeaponItem.CanMerge(m_currSuperWeaponID);
        m_btnMerge.sceneObject.SetActive(m_canMerge);
        m_goMergeNote.SetActive(!m_canMerge);

        // The old effects go before the fields are overwritten, as these are what the window holds
        // to destroy them by.
        DestroyUIEffect(m_effFront);
        DestroyUIEffect(m_effBack);
        // Effects come in a pair: the first ID is in front, the second behind, and further ones
        // are ignored. With fewer than two, neither is made.
        if (weapon.EffectIDs is [var front, var back, ..])
        {
            m_effFront = CreateUIEffect((uint)front, m_tfEffFront);
            m_effBack = CreateUIEffect((uint)back, m_tfEffBack);
        }

        var materials = SuperWeaponItem.FindMaterials(m_currSuperWeaponID);
        AdjustIconNum(ref m_normalWeaponItemList, materials.Count, m_tfBagWeaponContent);
        foreach (var (row, (material, isThere)) in m_normalWeaponItemList.Zip(materials))
            row.RefreshUI(material, isThere);
    }

    private void OnClick(SuperWeaponItem card)
    {
        // A click on the chosen card does nothing, which spares remaking the effects.
        if ((uint)card.EventParam1! == m_currSuperWeaponID)
            return;
        m_currSuperWeaponID = (uint)card.EventParam1;
        // All cards are told, so that the one chosen before loses its mark.
        m_superWeaponItemList!.ForEach(other => other.SetSelect(m_currSuperWeaponID));
        RefreshDetail();
    }

    private void OnClickMergeBtn()
    {
        if (!m_canMerge)
        {
            UIManager.ShowTipMsg(Texts.Battle.CantBeSuperYet);
            return;
        }
        BattleCoreSys.Instance.SuperWeaponMerge(m_currSuperWeaponID);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A super weapon's card, with how many of its materials are there.</summary>
[Template("SuperWeaponItem")]
public sealed partial class SuperWeaponItem : UIEventItem<SuperWeaponItem>
{
    internal const string FoundColor = "FBD439",
        MissingColor = "FFFFFF";

    private BattleSuperWeaponEntry? m_entry;

    public void RefreshUI(BattleSuperWeaponEntry entry)
    {
        m_entry = entry;
        var id = entry.SuperWeaponId;
        if (BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfig(id) is { } weapon)
        {
            UICommonCfg.SetSprite(m_imgType, weapon.BoxShape);
            UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName((ColorQuality)weapon.Quality));
        }
        UICommonCfg.SetSprite(m_imgIcon, BagWeaponConfigMgr.Instance.GetItemMergeCfg((int)id, 1)?.UIIcon);
        m_goCanMerge.SetActive(CanMerge(id));
        // This mark is shown when the check fails, so it is seen on weapons that cannot be active
        // in battle.
        m_goActive.SetActive(!SuperWeaponDataMgr.Instance.CheckCanActiveBattle(id));

        var materials = FindMaterials(id);
        var found = materials.Count(static material => material.isThere);
        m_textProgress.text = G.R(Texts.Battle.MaterialsFound, found, materials.Count);
        // Two of three materials still give the missing colour; only a full set changes it.
        UICommonCfg.SetTextColor(m_textProgress, found < materials.Count ? MissingColor : FoundColor);
    }

    public void SetSelect(uint superWeaponID) => m_goSelect.SetActive(m_entry?.SuperWeaponId == superWeaponID);

    /// <summary>
    /// Without a player the result is null, which compares as false.
    /// </summary>
    internal static bool CanMerge(uint id) => BattleCoreSys.Instance.GetCurBattlePlayer()?.m_mergeBagMgr.CheckSuperWeaonMerge(id) == true;

    /// <summary>Each material, and whether a piece or a pet's weapon is there that would be taken for it. None counts twice.</summary>
    internal static List<(ResDef.SuperWeaponMergeItem material, bool isThere)> FindMaterials(uint id)
    {
        var player = BattleCoreSys.Instance.GetCurBattlePlayer();
        // What earlier materials have taken. Both lists are handed to the searches, so that a
        // piece or a pet's weapon is not found again.
        var (pieces, petWeapons) = (new List<BattleBagItemData>(), new List<uint>());
        // Goes through the recipe in order, and each step sees what the former ones took. If it
        // asks for the same piece twice and the bag has one, the first is there, and the second
        // depends on a pet's weapon.
        return SuperWeaponData.RecipeOf(id).ConvertAll(material => (material, IsThere(material)));

        bool IsThere(ResDef.SuperWeaponMergeItem material)
        {
            // The bag is asked first; a pet's weapon is looked for only when no piece fits.
            if (player?.m_mergeBagMgr.GetLowestLevelBagItemData((uint)material.ID, (uint)material.Level, pieces) is { } piece)
            {
                pieces.Add(piece);
                return true;
            }
            var weapon = player?.m_petMergeBagMgr.GetPetMergeSuperWeaponUid(material.ID, material.Level, petWeapons) ?? 0;
            petWeapons.Add(weapon);
            // A uid of 0 means that nothing was found, and it also stands for a missing player.
            return weapon != 0;
        }
    }
}

/// <summary>A material of a super weapon, and whether it is there.</summary>
[Template("NormalWeaponItem")]
public sealed partial class NormalWeaponItem : UIWindowWidget
{
    /// <summary>
    /// isThere is handed in because a material cannot judge it alone: another one of the same
    /// recipe may already have taken the piece.
    /// </summary>
    public void RefreshUI(ResDef.SuperWeaponMergeItem mergeItem, bool isThere)
    {
        m_textLv.text = G.R(Texts.Battle.WeaponLevel, mergeItem.Level);
        UICommonCfg.SetSprite(m_imgIcon, BagWeaponConfigMgr.Instance.GetItemMergeCfg(mergeItem.ID, mergeItem.Level)?.UIIcon);
        UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName(BagItemLooks.GetQuality(mergeItem.ID)));
        m_textGotTip.text = G.R(isThere ? Texts.BattleWindows.Got : Texts.BattleWindows.NotGot);
        UICommonCfg.SetTextColor(m_textGotTip, isThere ? SuperWeaponItem.FoundColor : SuperWeaponItem.MissingColor);
    }
}
