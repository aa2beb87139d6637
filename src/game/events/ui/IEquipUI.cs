namespace Holm.Game;

/// <summary>Equipment and gems.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IEquipUI
{
    delegate void ShowChooseEquip();
    void OnEquipLevelUpResult(uint equipGID, bool isSuccess);

    [Unheard]
    void UnLockGameMainUIBtn(GameMainButton btnType);
    delegate void UpdateEquipRedNode();
    delegate void OnItemComboundSuccess();

    [Unheard]
    void CloseEquipProTipUI();
    void OnEquipReforgeSuccess();
    delegate void OnEquipSmeltSuccess();
    delegate void OnEquipInlaySuccess();
    delegate void OnEquipRemoveSuccess();
    void OnEquipDecomposeSuccess();
    void ShowXiLianUI(uint itemGid);
    void CloseXiLianUI();
    delegate void ShowWakeUpUI();
    delegate void UpStarResult();
    delegate void SetDecomposeEffectFlag();
    delegate void RefreshEquipTips();
    delegate void OnUpdateBagItemData();
    delegate void ToShopUI();
    delegate void ShowNoStoneTips();
    delegate void OnSelectMatCntChange();
    delegate void OnEquipStrengthenResetInfo();
    delegate void OnMatCntChangeSuccess();
    delegate void EquipDisassembleSuccess();
    void NotifyEquipGemInlayData();
    void GemInlay();
    void GemCompose(CSGemComposeRes resBody);
    void GemRoll(CSGemRollRes resBody);

    [Unheard]
    void GemRemove();
    void ChangeUsingPage(uint page);

    [Unheard]
    void GemLock();
    void GemChangeMask(bool showMask);
    void ShowGemTips(ItemInfo? info, bool show);
    void RefreshEquipRed();
    void ShowEquipDevelopUI(EquipDevelopmentType page);
    void ShowEquipDisassembleUI();

    /// <summary>Explains the weapon skin or the pet of another player; the goods are those that bring such a pet.</summary>
    void ShowWornSkinTips(FashionInfo skin, PlayerDataBase owner);
    void ShowOwnedPetTips(GoodsConfig goods, PetData pet);
}
