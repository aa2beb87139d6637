/*
 * Shows a super weapon, either by its id or config alone or through a stack of blueprints from the
 * bag. All entry points end in Fill, which keeps the stack and the weapon id for the use button.
 * That button either uses the whole stack, or sends the player to another window when the weapon's
 * conditions for activation aren't met.
 */
namespace Holm.Game;

/// <summary>Explains a super weapon or its blueprint: what it is merged from, and which skills its stars open.</summary>
[Template("SuperWeaponTipsUI")]
public sealed partial class SuperWeaponTipsUI : TipsWindow
{
    private WeaponTipsHead m_head = null!;
    private SuperWeaponRecipe m_recipe = null!;
    private BuildPopup m_skillInfo = null!;
    private List<SuperWeaponUISkillItem>? m_skillList;
    private ItemInfo? m_itemInfo;
    private uint m_weaponId;

    public void Init(uint superWeaponID) => Fill(superWeaponID, null);

    public void InitUI(SuperWeaponBaseConfig data) => Fill(data.SuperWeaponID, null);

    /// <summary>For blueprints in the bag, which can be used.</summary>
    public void InitUI(ItemInfo data, GoodsConfig cfg) => Fill((uint)cfg.Func.ArrFuncParam[0], data);

    protected override void BindMemberProperty()
    {
        m_head = CreateWidget<WeaponTipsHead>(m_itemHead)!;
        m_recipe = CreateWidget<SuperWeaponRecipe>(m_itemRecipe)!;
        m_skillInfo = CreateWidget<BuildPopup>(m_itemSkillInfo)!;
    }

    // What the blueprints bring would open below the tips.
    protected override void RegisterEvent() => AddUIEvent(IShopUI_Event.UseItemSuccessRes, Close);

    private void Fill(uint superWeaponId, ItemInfo? stack)
    {
        // Checked before the fields are set, so an unknown id changes neither the stack nor the
        // weapon id.
        if (BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfig(superWeaponId) is not { } weapon)
            return;
        (m_itemInfo, m_weaponId) = (stack, superWeaponId);
        m_textTitle.text = weapon.Name;
        m_head.Init(weapon.WeaponResearchIcon, (ColorQuality)weapon.Quality, weapon.BoxShape, (uint)weapon.MagicType, weapon.Title);
        m_head.Adorn(weapon.BigWeaponRotate, (uint)weapon.EffectIDs[0], (uint)weapon.EffectIDs[1]);
        m_textNum.text = G.R(TextDefine.ID_LABEL_SHOP_NUM, stack?.ItemNum);
        m_goOwned.SetActive(stack != null);
        m_recipe.Init(weapon);
        // A skill popup left from an earlier fill would belong to another weapon.
        m_skillInfo.Show(false);

        var unlocks = BagWeaponConfigMgr.Instance.GetSuperWeaponSkillUnlockCfgs(superWeaponId) ?? [];
        m_goSkills.SetActive(unlocks.Count > 0);
        AdjustIconNum(ref m_skillList, unlocks.Count, m_rectSkillItemRoot);
        foreach (var (cell, unlock) in m_skillList.Zip(unlocks))
        {
            cell.InitInfo(unlock, unlock.UnlockStar > 0);
            // The skill is read from the cell at the tap, not when the list is built.
            cell.BindClickEvent(_ => m_skillInfo.ShowAt(cell.BuildConfig, cell.transform));
        }
    }

    private void OnClickUseBtn()
    {
        if (!FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_SUPER_WEAPON, true))
            return;
        // The stack is used if the weapon has no data yet, is active already, or meets its
        // conditions. Only an inactive weapon that fails them goes on to the window below.
        if (SuperWeaponDataMgr.Instance.GetSuperWeaponData(m_weaponId) is not { IsActive: false } asleep || asleep.CheckMeetActivePre())
        {
            // The tips stay open here; the event for a successful use closes them.
            ItemHelper.Use(m_itemInfo!, m_itemInfo!.ItemNum);
            return;
        }
        Close();
        UISys.Mgr.ShowWindowAsync<SuperWeaponPreUI>(window => window.Init(asleep));
    }

    private void OnClickCloseBtn() => Close();
}
