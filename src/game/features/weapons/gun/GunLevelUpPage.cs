/*
 * Draws the gun's levels as cells along a horizontal path, with the details and cost of the chosen
 * one. The choice travels as the OnClickItem event, raised by a tapped cell or by RefreshData: the
 * page stores the row and redraws the details, while each cell sets its own selection mark. A gun
 * update rebuilds the cells and chooses again; bag and currency changes redraw only the details.
 * The button just sends a request, and the new level shows when the update event comes.
 */
namespace Holm.Game;

/// <summary>The gun's levels as a path. It opens on the next one to learn, and any other can be looked at.</summary>
[Template("GunLevelUpPage")]
public sealed partial class GunLevelUpPage : ChildPageBase
{
    /// <summary>How much of the path stays in view before the chosen level.</summary>
    private const float Lead = 200;

    private BagWeaponDetailUpgradeCostItem m_currencyCostItem = null!,
        m_goodsCostItem = null!;
    private List<GunSkillItem>? m_cells;
    private List<GunAttrUIAttrItem>? m_attrItemList;
    /// <summary>
    /// Null until a level is first chosen; the redraw returns early on null, so bag and currency
    /// events may come before that.
    /// </summary>
    private GunSkillConfig? m_curGunSkillCfg;

    private static GunDataMgr Gun => GunDataMgr.Instance;

    // Else what was celebrated before, and each modification since, would be again.
    public override void OnPageShowed(int oldShowType, int newShowType) => m_cells?.ForEach(static cell => cell.DestroyEffect());

    protected override void BindMemberProperty()
    {
        m_currencyCostItem = CreateWidget<BagWeaponDetailUpgradeCostItem>(m_itemCostCurrency)!;
        m_goodsCostItem = CreateWidget<BagWeaponDetailUpgradeCostItem>(m_itemCostItem)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IGunUI_Event.UpdateGunData, OnGunChanged);
        AddUIEvent<int>(IGunUI_Event.OnClickItem, HandleOnClickItem);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, UpdateGunSkillDesc);
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => UpdateGunSkillDesc());
    }

    protected override void OnCreate() => RefreshData();

    private void OnGunChanged()
    {
        // Must come first: it redraws the cells for the new level, and the effect then plays on
        // one of them. No cell matches if the current level has no row, and nothing plays.
        RefreshData();
        m_cells!.Find(static cell => cell.Level == Gun.CurGunSkillLevel)?.PlayUpgrade();
    }

    private void RefreshData()
    {
        var rows = GunConfigMgr.Instance.GetGunSkillConfigLst();
        this.Fill(ref m_cells, rows, m_tfGunSkills, static (cell, row) => cell.UpdateSkillItem(row), m_itemGunSkill);
        // Without a next level the last row is chosen; with no rows at all there is nothing to
        // choose or scroll to.
        if ((Gun.NextSkillCfg ?? rows.LastOrDefault()) is not { } chosen)
            return;
        // Raised as an event rather than called directly because the cells need it too, for their
        // selection marks. The cells must be filled by now.
        GameEvent.Get<IGunUI>().OnClickItem(chosen.Level);

        // Before the row has its length, any place in it is the first.
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_tfGunSkills);
        // Counts each cell as wide as the template, so a cell's place is its index times this
        // step.
        var step = ((RectTransform)m_itemGunSkill.transform).sizeDelta.x;
        // With 20 cells of 150 in a view of 900, the path can move by 2100. A path shorter than
        // the view gives 0 and stays put.
        var farthest = Math.Max(0, rows.Count * step - ((RectTransform)m_tfGunSkills.parent!).rect.width);
        // With those numbers, index 5 gives 750 - 200 = 550, so the path moves to -550. Index 0 is
        // held at 0 and index 19 at 2100, so neither end leaves a gap.
        m_tfGunSkills.anchoredPosition = new Vector2(-Math.Clamp(rows.IndexOf(chosen) * step - Lead, 0, farthest), 0);
    }

    private void HandleOnClickItem(int gunSkillLevel)
    {
        // An unknown level keeps the former choice.
        m_curGunSkillCfg = GunConfigMgr.Instance.GetGunSkillConfig(gunSkillLevel) ?? m_curGunSkillCfg;
        UpdateGunSkillDesc();
    }

    private void UpdateGunSkillDesc()
    {
        if (m_curGunSkillCfg is not { } row)
            return;
        m_textSkillName.text = G.R(Texts.Weapons.GunStep, row.Level, row.SkillName);
        GunSkillItem.Draw(row, m_imgStepFrame, m_imgStep);
        m_textBuildDesc.text = row.SkillDes;
        // A level with a build shows its description, the others show their attribute bonuses,
        // never both.
        m_textBuildDesc.SetActive(row.IsBuild == 1);
        m_tfGunSkillAttr.sceneObject.SetActive(row.IsBuild != 1);
        this.Fill(ref m_attrItemList, GunAttrUI.Sum([row]), m_tfGunSkillAttr, static (cell, bonus) => cell.InitAttrItem(bonus));

        // Three states follow from these two flags: learned hides the button, next enables it and
        // shows the cost, and a later level shows it disabled with a tip.
        var isLearned = Gun.CurGunSkillLevel >= row.Level;
        var isNext = row == Gun.NextSkillCfg;
        m_goNewText.SetActive(!isLearned && row.IsBuild == 1);
        m_goHasBeenLvUp.SetActive(isLearned);
        m_btnOrangeL.sceneObject.SetActive(!isLearned);
        m_btnOrangeL.interactable = isNext;
        m_textUnLockTips.SetActive(!isLearned && !isNext);
        ShowDot(m_goRedPoint, () => isNext && Gun.CheckGunSkillLvUpRedPoint());
        m_goCostNode.SetActive(isNext);
        m_currencyCostItem.Show(row.CostCurrencyID != 0);
        m_goodsCostItem.Show(row.CostItemID != 0);
        // An ID of 0 means that the level has no cost of this kind; its widget is hidden and the
        // lookup skipped.
        if (row.CostCurrencyID != 0)
            m_currencyCostItem.UpdateCost(
                BootyHelper.GetCurrencyBaseShowData((CurrencyType)row.CostCurrencyID, (int)row.CostCurrencyNum),
                Owned.Count((CurrencyType)row.CostCurrencyID)
            );
        if (row.CostItemID != 0)
            m_goodsCostItem.UpdateCost(BootyHelper.GetBaseShowData(row.CostItemID, (int)row.CostItemCnt), Owned.Count(row.CostItemID));
    }

    private void OnClickOrangeLBtn()
    {
        // The order matters: the quick-buy check runs last, so it is not reached for a level that
        // isn't next.
        if (
            m_curGunSkillCfg is { } row
            && row == Gun.NextSkillCfg
            && ActorHelper.CheckItemEnoughByQuickBuy(row.CostItemID, row.CostItemCnt)
        )
            GunNetMgr.Instance.GunSkillUpLevelReq();
    }
}

/// <summary>A level on the path: the plain ones zigzag, those with a name stand large in the middle.</summary>
[Template("GunLevelUpPage/m_itemGunSkill")]
public sealed partial class GunSkillItem : UIEventItem<GunSkillItem>
{
    private const float Zigzag = 62,
        NamedScale = 1.3f;

    /// <summary>
    /// Kept from the last UpdateSkillItem so that PlayUpgrade can pick the matching effect.
    /// </summary>
    private bool m_isBuild;

    public int Level { get; private set; }

    public static void Draw(GunSkillConfig cfg, Image frame, Image icon)
    {
        WeaponLooks.SetFrame(frame, (int)(cfg.IsBuild == 1 ? ColorQuality.COLOR_CHEN : ColorQuality.COLOR_LAN));
        UICommonCfg.SetSprite(icon, cfg.IconName);
    }

    public void UpdateSkillItem(GunSkillConfig cfg)
    {
        Level = cfg.Level;
        m_isBuild = cfg.IsBuild == 1;
        m_go.name = $"level-{Level}";
        m_textLevel.text = $"{Level}";
        // Level 4 sits at 62, level 3 at -62, and a level with a build at 0 whatever its number.
        m_tfStep.anchoredPosition = new Vector2(
            0,
            m_isBuild ? 0
                : Level % 2 == 0 ? Zigzag
                : -Zigzag
        );
        m_tfStep.localScale = Vector3.one * (m_isBuild ? NamedScale : 1);
        // The stem is as long as the step is off the middle and sits half-way there: for level 4,
        // length 62 at height 31. A level with a build has none.
        m_tfStem.sizeDelta = m_tfStem.sizeDelta with { y = m_isBuild ? 0 : Zigzag };
        m_tfStem.anchoredPosition = m_tfStep.anchoredPosition / 2;

        var isLearned = GunDataMgr.Instance.CurGunSkillLevel >= Level;
        Draw(cfg, m_imgFrame, m_imgAttr);
        m_goRoadLit.SetActive(isLearned);
        UISpriteHelper.Instance.SetGray(m_imgFrame.sceneObject, !isLearned);
        m_goLearned.SetActive(isLearned);
    }

    public void PlayUpgrade()
    {
        // Removes the effect of an earlier upgrade, so that they don't pile up on a cell that is
        // used again.
        DestroyEffect();
        CreateUIEffect(m_isBuild ? CommonEffectID.Effect_QX_ShengJi_Icon_B : CommonEffectID.Effect_QX_ShengJi_Icon_S, m_tfStep);
    }

    protected override void RegisterEvent()
    {
        BindClickEvent(_ => GameEvent.Get<IGunUI>().OnClickItem(Level));
        // Each cell hears each choice, which is how the one chosen before loses its mark.
        AddUIEvent<int>(IGunUI_Event.OnClickItem, level => m_goSelect.SetActive(level == Level));
    }
}
