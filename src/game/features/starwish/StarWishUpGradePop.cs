/*
 * Shows one wish type at its current grade beside the next, and sends the request that raises it.
 * InitData stores the type and draws; changes of the wish data or the bag draw again through the
 * same Refresh. Each drawing leaves the current row and the result of the level check in fields,
 * and the upgrade button decides by these. A click changes nothing here by itself: the new grade
 * appears with the next StarWishDataChange.
 */
namespace Holm.Game;

/// <summary>What a wish gives at its grade and at the next, and the price.</summary>
[Template("StarWishUpGradePop")]
public sealed partial class StarWishUpGradePop : UIWindow
{
    private List<StarWishAttrItem>? m_attrItems;
    private StarWishCostItem m_cost = null!;
    private StarWishOptionUpConfig? m_curConfig;
    private uint m_type;
    private bool m_isGetLevel;

    private static StarWishDataMgr Star => StarWishDataMgr.Instance;
    private static StarWishConfigMgr Tables => StarWishConfigMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void InitData(uint type)
    {
        m_type = type;
        Refresh();
    }

    protected override void BindMemberProperty() => m_cost = CreateWidget<StarWishCostItem>(m_itemCost)!;

    protected override void RegisterEvent()
    {
        var refresh = Once(Refresh);
        AddUIEvent(IStarWishUI_Event.StarWishDataChange, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
        AddUIEvent(IStarWishUI_Event.OnStarWishUpGradeScusse, Shine);
        AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());
    }

    private void Refresh()
    {
        // Without a row for this grade the texts stay as they were, and the null field also keeps
        // the upgrade button from sending.
        m_curConfig = Tables.GetStarWishUpGradeConfig(m_type, Star.GetUpGradeByType(m_type));
        if (m_curConfig is not { } now)
            return;
        var next = Tables.GetNextStarWishUpGradeConfig(m_type, now.JieJi);
        var look = StarWishItem.LookOf(m_type);
        UICommonCfg.SetSprite(m_imgIcon, look.Icon);
        m_textTitle.text = G.R(look.Name);
        m_textDesc.text = G.R(look.About);
        m_textGrade.text = G.R(Texts.StarWish.Grade, now.JieJi);
        ShowAttrs(now, next);

        // At the last grade next is null and the comparison gives false, so the button sends
        // nothing then. With NeedLevel 10, a star of level 10 passes and one of level 9 doesn't.
        m_isGetLevel = Star.Level >= next?.NeedLevel;
        m_goNext.SetActive(next != null);
        m_goUpgrade.SetActive(next != null);
        m_goMax.SetActive(next == null);
        m_textNeed.SetActive(next != null && !m_isGetLevel);
        if (next == null)
            return;

        m_textNextGrade.text = G.R(Texts.StarWish.Grade, next.JieJi);
        // The price of a step stands in the row of the grade it starts from: going from 3 to 4
        // costs what row 3 says. The click checks the same row.
        m_cost.InitData(now.CostItemID, now.CostItemCnt);
        ShowDot(m_goRed, () => Star.CheckSingleGradeRed(m_type, 0));
        UICommonCfg.SetBtnGrayFormat(m_btnUpgrade.sceneObject, !m_isGetLevel, CommonButtonColor.ORANGE);
        if (Tables.GetStarWishUpLevelConfig((int)next.NeedLevel) is { } needed)
            m_textNeed.text = G.R(Texts.StarWish.NeedsStage, needed.Stage, needed.LevelName);
    }

    private void ShowAttrs(StarWishOptionUpConfig now, StarWishOptionUpConfig? next)
    {
        // Lines and array entries share one index, so an entry with an empty name hides its line
        // instead of being dropped. Names come from the current row alone; the next row's rates
        // must keep the same order.
        AdjustIconNum(ref m_attrItems, now.AttrDesc.Length, m_tfAttrs, m_itemAttr);
        foreach (var (i, line) in m_attrItems.Index())
        {
            line.Show(!string.IsNullOrEmpty(now.AttrDesc[i]));
            if (next == null)
                line.SetMaxState(now.AttrDesc[i], now.AttrRate[i]);
            else
                line.SetUpState(now.AttrDesc[i], now.AttrRate[i], next.AttrRate[i]);
        }
    }

    private void Shine()
    {
        DestroyEffect();
        CreateUIEffect(CommonEffectID.StarWishUpGrade, m_tfEffect);
    }

    private void OnClickUpgradeBtn()
    {
        // The level is asked first, so the check of the items runs only for a star that is far
        // enough.
        if (m_isGetLevel && m_curConfig is { } row && ActorHelper.CheckItemEnoughByQuickBuy(row.CostItemID, row.CostItemCnt))
            StarWishNetMgr.Instance.SendStarWishUpgradeReq(row.OptionType);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>Something that a wish gives.</summary>
public sealed class StarWishAttrItem : AttrStepLine
{
    public void SetUpState(string name, string curDecs, string nextDecs) => Write(name, curDecs, nextDecs);

    public void SetMaxState(string name, string decs) => Write(name, decs);
}
