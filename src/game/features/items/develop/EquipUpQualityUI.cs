/*
 * Compares the chosen piece at its present quality with the next step, and sends the requests to
 * climb or to roll its extra attributes again. Both actions take their cost and their minimum
 * player level from the same reforge row. The page changes nothing itself; gear and currency
 * events redraw it. If a paid roll still awaits an answer, the button opens the comparison and
 * doesn't ask for another roll.
 */
namespace Holm.Game;

/// <summary>The page on which the chosen piece climbs in quality, and its extra attributes are rolled anew.</summary>
[Template("EquipUpQualityUI")]
public sealed partial class EquipUpQualityUI : ChildPageBase
{
    private SuitBadge m_suit = null!;
    private List<EquipAttrItem>? m_baseDataList;
    private List<EquipAttrItem>? m_addDataList;
    private List<EquipUpQaTipsItem>? m_equipUpQaTipsList;

    private ItemInfo? Piece => (ShareData1 as EquipUIComInfo)?.CurShowItemInfo;

    public override void OnPageShowed(int oldShowType, int newShowType)
    {
        EquipData.Own?.DismissUpQualityHint();
        RefreshCurrentChildPage();
    }

    public override void RefreshCurrentChildPage()
    {
        if (!m_visible || Piece is not { ConfigData.EquipCfg: { } row, GetEquipPrefixParamConfig: { } now } piece)
            return;
        // The reforge row names the quality and prefix of the next step, and those find its
        // parameters. Null at the top, or if the step has no parameter row.
        var next = piece.GetNextEquipReforgeConfig is { } step
            ? ItemConfigMgr.Instance.GetEquipPrefixParamCfg(step.Quality, step.Prefix)
            : null;
        ShowPrefix(m_textCurQa, now);
        // ShowPrefix needs a row, so at the top the label gets the present one, and m_goNextQa is
        // hidden.
        ShowPrefix(m_textNextQa, next ?? now);
        m_goNextQa.SetActive(next != null);

        // The base values are the same on both sides and only the ratio differs: a base of 100
        // with a LevelParam of 0.2 now and 0.5 next shows 120 and 150. In the last ratio the sum
        // binds before ??, so it is 1 without a next step.
        var own = EquipSteps.Compare(
            row.ImpactData,
            1 + now.LevelParam,
            next == null ? null : row.ImpactData,
            1 + next?.LevelParam ?? 1,
            false
        );
        ShowRows(ref m_baseDataList, own, m_tfBaseAttrRoot);
        // ConvertAll keeps one line per extra attribute, in order; an entry with AttrID 0 becomes
        // a null line.
        ShowRows(ref m_addDataList, piece.ExtraAttrs.ConvertAll(extra => StepOf(extra, now, next)), m_tfAddAttrRoot);
        UpdateUpQaTips(now);
        RefreshBtnInfo(piece, next != null);
        m_suit.UpdateAttrShow();
    }

    /// <summary>
    /// Shared with EquipUpQaTipsItem, so a step's name has the same colour rule in both places.
    /// </summary>
    internal static void ShowPrefix(Text label, EquipPrefixParamConfig prefix)
    {
        label.text = prefix.PrefixNameTextId;
        UICommonCfg.SetTextQualityColor(label, (ColorQuality)prefix.Quality, isSetOutLine: true);
    }

    protected override void BindMemberProperty() => m_suit = CreateWidget<SuitBadge>(m_itemSuit)!;

    protected override void RegisterEvent()
    {
        var refresh = Once(RefreshCurrentChildPage);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerEquipChange, refresh);
        AddUIEvent<CurrencyType, uint>(IActorLogicEvent_Event.OnPlayerOtherCurrencyChange, (_, _) => refresh());
    }

    /// <summary>
    /// The rolled value itself stays, and quality scales it: 40 with an AttachAttrParam of 0.5 now
    /// and 1 next shows 60 and 80. At the top next is null, and so is the second value.
    /// </summary>
    private static EquipProTipItemParam? StepOf(CSExtraAttrEntry extra, EquipPrefixParamConfig now, EquipPrefixParamConfig? next) =>
        extra.AttrID == 0
            ? null
            : EquipProTipItemParam.OfStep(
                extra.AttrID,
                extra.AttrValue * (1 + now.AttachAttrParam),
                extra.AttrValue * (1 + next?.AttachAttrParam),
                isShowAdd: false,
                isRatio: extra.AddType != (byte)ActorAttrAddType.ABSOLUTE_VAL
            );

    /// <summary>
    /// Tells the player himself when it fails, so callers just return. Missing player data fails
    /// too, because a comparison with null is false.
    /// </summary>
    private static bool CheckLevel(EquipReforgeConfig row)
    {
        if (PlayerData.Current?.Level >= row.MinPlayerLv)
            return true;
        UIManager.ShowTipMsg(Texts.Items.OpensAtLevel, row.MinPlayerLv);
        return false;
    }

    private void ShowRows(ref List<EquipAttrItem>? rows, List<EquipProTipItemParam?> lines, Transform parent)
    {
        this.Fill(ref rows, lines, parent, (row, line) => row.RefreshAttr(line));
    }

    // The steps still to come that open another extra attribute.
    private void UpdateUpQaTips(EquipPrefixParamConfig now)
    {
        var steps = ItemConfigMgr
            .Instance.GetEquipPrefixCfgByAttrCnt()
            .FindAll(step => now.Quality < step.Quality || now.Prefix < step.Prefix);
        this.Fill(ref m_equipUpQaTipsList, steps, m_tfUnLockTipRoot, (item, step) => item.Init(step), m_itemUnlockTip);
    }

    private void RefreshBtnInfo(ItemInfo piece, bool canRise)
    {
        // Null is possible here, and then both buttons get a cost of 0. The click handlers look
        // for the row again and do nothing without it.
        var costs = piece.GetEquipReforgeConfig;
        m_btnUpQa.sceneObject.SetActive(canRise);
        m_btnFresh.sceneObject.SetActive(piece.ExtraAttrs.Count > 0);
        m_btnUpQa.SetCost((CurrencyType)(costs?.MoneyType ?? 0), (uint)(costs?.MoneyNum ?? 0));
        m_btnFresh.SetCost((CurrencyType)(costs?.XiLianMoneyType ?? 0), (uint)(costs?.XiLianMoneyNum ?? 0));
    }

    private void OnClickUpQaBtn()
    {
        if (Piece is not { GetEquipReforgeConfig: { } cost } piece || !CheckLevel(cost))
            return;
        // Tested before the money, so that a piece at the top brings up the right message.
        if (piece.GetNextEquipReforgeConfig == null)
            UIManager.ShowTipMsg(Texts.Items.AtTheTop);
        else if (ActorHelper.CheckCurrencyEnough((CurrencyType)cost.MoneyType, (uint)cost.MoneyNum))
            EquipNetMgr.Instance.EquipReforgeReq(piece.ItemGID);
    }

    private void OnClickFreshBtn()
    {
        if (Piece is not { GetEquipReforgeConfig: { } cost } piece || !CheckLevel(cost))
            return;
        if (piece.ExtraAttrs.Count == 0)
            UIManager.ShowTipMsg(Texts.Items.NoExtraStats);
        // Paid already, and the connection was lost before it was seen.
        else if (piece.ExtraXiLianAttrData != null)
            GameEvent.Get<IEquipUI>().ShowXiLianUI(piece.ItemGID);
        else if (ActorHelper.CheckCurrencyEnough((CurrencyType)cost.XiLianMoneyType, (uint)cost.XiLianMoneyNum))
            EquipNetMgr.Instance.EquipXiLianReq(piece.ItemGID);
    }
}

/// <summary>A step at which another extra attribute opens.</summary>
[Template("EquipUpQualityUI/m_itemUnlockTip")]
public sealed partial class EquipUpQaTipsItem : UIWindowWidget
{
    /// <summary>
    /// Used for the steps that UpdateUpQaTips picks, one row for each.
    /// </summary>
    public void Init(EquipPrefixParamConfig step)
    {
        EquipUpQualityUI.ShowPrefix(m_textQa, step);
        m_textAttrNum.text = G.R(Texts.Items.OpensExtra, step.ExtraAttrNum);
    }
}
