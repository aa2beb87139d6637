/*
 * Shows an owned comic with its present level against the next one, and sends the request to raise
 * it. Init draws everything from the ManHuaBookData of the comic and is run again whenever comics,
 * bag or gold change. The upgrade button changes nothing here: the new level arrives as a push to
 * ManHuaDataMgr, whose event leads back to Init. The attribute lines at the end of the code are
 * reused from one drawing to the next.
 */
namespace Holm.Game;

/// <summary>An owned comic: its level beside the next, and the price.</summary>
[Template("ManHuaShuUpgradeTips")]
public sealed partial class ManHuaShuUpgradeTips : UIWindow
{
    private List<ManHuaShuUpgradeTipsAttrItem>? m_attrItems;
    private ManHuaStage m_stage = null!;
    private ManHuaSkillRow m_skill = null!;
    private StepCostItem m_goodsCost = null!,
        m_moneyCost = null!;
    private int m_manHuaId,
        m_sampleID;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(int manHuaId)
    {
        // Kept even if the comic isn't found, since the refresh and the buttons work with this id.
        m_manHuaId = manHuaId;
        if (ManHuaDataMgr.Instance.GetManHuaDataEntry(manHuaId) is not { } book)
            return;
        var (now, next) = (book.UpCfg, book.NextUpCfg);
        m_stage.Init(book.Cfg, book.Level, next != null);
        ShowBonuses(now, next);

        // Kept for the sample button, which is hidden when it is 0.
        m_sampleID = book.Cfg?.SampleID ?? 0;
        m_btnSample.sceneObject.SetActive(m_sampleID != 0);
        m_goSkill.SetActive(book.SkillCfg != null);
        m_skill.Init(book.SkillCfg);
        // Shown when the next level brings another SkillID than the present one, which includes a
        // first skill.
        m_goSkillUp.SetActive(next != null && next.SkillID != now?.SkillID);

        m_goMax.SetActive(next == null);
        m_goUpgrade.SetActive(next != null);
        // At the highest level there is no price to fill in, and its part of the window has just
        // been hidden.
        if (next == null || now == null)
            return;
        m_goodsCost.InitData((uint)now.UpItemID, (uint)now.UpItemCnt);
        m_moneyCost.InitData((CurrencyType)now.UpMoneyType, (uint)now.UpMoneyCnt);
        // Covers goods and money only, not the player level that the red dot of the shelf also
        // asks for.
        var isEnough = ManHuaDataMgr.Instance.CanPayLevel(manHuaId);
        m_btnUpgrade.sceneObject.SetActive(isEnough);
        m_btnShort.sceneObject.SetActive(!isEnough);
    }

    protected override void BindMemberProperty()
    {
        m_stage = CreateWidget<ManHuaStage>(m_itemStage)!;
        m_skill = CreateWidget<ManHuaSkillRow>(m_itemSkill)!;
        m_goodsCost = CreateWidget<StepCostItem>(m_itemGoods)!;
        m_moneyCost = CreateWidget<StepCostItem>(m_itemMoney)!;
    }

    protected override void RegisterEvent()
    {
        // One handler serves all three events, and it reads m_manHuaId when it runs, so it follows
        // the comic last given to Init.
        var refresh = Once(() => Init(m_manHuaId));
        AddUIEvent(IManHuaUI_Event.UpdateNotifyManHuaData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerGoldChange, (_, _) => refresh());
        AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());
    }

    private void ShowBonuses(ManhuaUpConfig? now, ManhuaUpConfig? next)
    {
        // The lines follow the next level, or the present one at the maximum. If attribute A goes
        // from 5 to 8 and B first comes with 2, they read 5 to 8 and 0 to 2.
        var (own, shown) = (ManHuaBookData.BonusesOf(now), ManHuaBookData.BonusesOf(next ?? now));
        AdjustIconNum(ref m_attrItems, shown.Count, m_tfAttrs, m_itemAttr);
        foreach (var (line, bonus) in m_attrItems.Zip(shown))
            if (next == null)
                line.SetMaxValue(bonus);
            else
                line.SetUpgradeValue(own.Find(had => had.DataType == bonus.DataType), bonus);
    }

    private void OnClickUpgradeBtn() => ManHuaNetMgr.Instance.SendUpManHuaReq(m_manHuaId);

    private void OnClickShortBtn() => UIManager.ShowTipMsg(Texts.Comics.NeedsMore);

    private void OnClickSampleBtn()
    {
        BattleSys.Instance.SampleLevelJumpID = Ways.Comics;
        BattleSys.Instance.StartSampleLevel(m_sampleID);
        BattleSys.Instance.SetSampleLevelOverJumpParam(SampleLevelOverJumeType.ManHua, m_manHuaId);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A bonus of a comic before and after its next level.</summary>
public sealed class ManHuaShuUpgradeTipsAttrItem : AttrStepLine
{
    /// <param name="now">Null for one that comes with the next level.</param>
    public void SetUpgradeValue(ResAttrImpactData? now, ResAttrImpactData next) => Write(next.DataType, now?.Value ?? 0, next.Value);

    /// <summary>
    /// Used at the maximum level, where there is one value and nothing to compare it with.
    /// </summary>
    public void SetMaxValue(ResAttrImpactData? data)
    {
        if (data == null)
            WriteUnknown();
        else
            Write(data.DataType, data.Value);
    }
}
