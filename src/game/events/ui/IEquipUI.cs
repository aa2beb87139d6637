namespace Holm.Game;

/// <summary>Equipment and gems.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IEquipUI
{
    [Unraised]
    void ShowChooseEquip();
    void OnEquipLevelUpResult(uint equipGID, bool isSuccess);

    [Unheard]
    void UnLockGameMainUIBtn(GameMainButton btnType);

    [Unraised]
    void UpdateEquipRedNode();

    [Unraised]
    void OnItemComboundSuccess();

    [Unheard]
    void CloseEquipProTipUI();
    void OnEquipReforgeSuccess();

    [Unraised]
    void OnEquipSmeltSuccess();

    [Unraised]
    void OnEquipInlaySuccess();

    [Unraised]
    void OnEquipRemoveSuccess();
    void OnEquipDecomposeSuccess();
    void ShowXiLianUI(uint itemGid);
    void CloseXiLianUI();

    [Unraised]
    void ShowWakeUpUI();

    [Unraised]
    void UpStarResult();

    [Unraised]
    void SetDecomposeEffectFlag();

    [Unraised]
    void RefreshEquipTips();

    [Unraised]
    void OnUpdateBagItemData();

    [Unraised]
    void ToShopUI();

    [Unraised]
    void ShowNoStoneTips();

    [Unraised]
    void OnSelectMatCntChange();

    [Unraised]
    void OnEquipStrengthenResetInfo();

    [Unraised]
    void OnMatCntChangeSuccess();

    [Unraised]
    void EquipDisassembleSuccess();
    void NotifyEquipGemInlayData();
    void GemInlay();
    void GemCompose(CSGemComposeRes resBody);
    void GemRoll(CSGemRollRes resBody);

    [Unheard]
    void GemRemove();

    /// <summary>Another set of inlaid gems is in use.</summary>
    void ChangeUsingPage(uint page);

    [Unheard]
    void GemLock();

    /// <summary>The player begins or ends to choose what takes the place of an inlaid gem.</summary>
    void GemChangeMask(bool showMask);
    void ShowGemTips(ItemInfo? info, bool show);

    [Unraised]
    void RefreshEquipRed();
    void ShowEquipDevelopUI(EquipDevelopmentType page);
    void ShowEquipDisassembleUI();

    /// <summary>Explains the weapon skin or the pet of another player; the goods are those that bring such a pet.</summary>
    void ShowWornSkinTips(FashionInfo skin, PlayerDataBase owner);
    void ShowOwnedPetTips(GoodsConfig goods, PetData pet);
}
