/*
 * Shows the chosen piece's level, cap, cost and attribute gains, and asks the server for one level
 * or for a raise of everything worn. Nothing is changed locally: the events for gear, bag and
 * currency bring the new state and redraw the page. RaiseAll is static and needs only a piece, not
 * an open page. EquipSteps.Compare makes the rows of values before and after, for this page and
 * for the quality page.
 */
namespace Holm.Game;

/// <summary>The page on which the chosen piece gains levels.</summary>
[Template("EquipLvUpUI")]
public sealed partial class EquipLvUpUI : ChildPageBase
{
    private StepCostItem m_costMoneyItem = null!;
    private StepCostItem m_costGoodsItem = null!;
    private List<EquipAttrItem>? m_proList;

    /// <summary>
    /// Looked up at each read, and null for an empty slot, so methods take it once into a local and
    /// work on that.
    /// </summary>
    private ItemInfo? Piece => (ShareData1 as EquipUIComInfo)?.CurShowItemInfo;

    /// <summary>Raises whatever is worn, as far as the money goes. The request has to name some piece.</summary>
    public static void RaiseAll(ItemInfo piece)
    {
        var gear = EquipData.Own;
        // If nothing can rise, the rest only finds out what to tell the player. Of the pieces
        // below their cap the lowest is examined: with levels 12, 9 and a capped 30 it is the 9.
        // CanPay is then called for its message, and its result is dropped.
        if (gear?.CheckCanLv() == true)
            EquipNetMgr.Instance.RequestLevelUp(piece.ItemGID, true);
        else if (gear?.GetEquippedData().FindAll(static worn => !worn.IsMaxEquipLv).MinBy(static worn => worn.Level) is not { } lowest)
            UIManager.ShowTipMsg(Texts.Items.NothingToLevelUp);
        else if (lowest.GetEquipUpLevelConfig is { } cost)
            CanPay(cost);
    }

    public override void OnPageShowed(int oldShowType, int newShowType) => RefreshCurrentChildPage();

    public override void RefreshCurrentChildPage()
    {
        // A hidden page isn't redrawn; OnPageShowed catches up when it appears.
        if (!m_visible || Piece is not { GetEquipUpLevelConfig: { } row } piece)
            return;
        // Null at the cap, which swaps the cost for the top-level note and leaves the rows without
        // a next value.
        var next = piece.IsMaxEquipLv ? null : piece.GetNextEquipLevelCfg;
        m_goCost.SetActive(next != null);
        m_goMaxLv.SetActive(next == null);
        m_btnLvUp.IsPromising = next != null;
        m_btnLvUpTen.IsPromising = EquipData.Own?.CheckCanLv() == true;
        m_textMaxLv.text = G.R(piece.GetNextEquipReforgeConfig == null ? Texts.Items.Perfect : Texts.Items.TopLevel);
        m_costMoneyItem.InitData((CurrencyType)row.MoneyType, (uint)row.MoneyNum);
        m_costGoodsItem.InitData((uint)row.ItemID, (uint)row.ItemNum);

        // Without a cap row the piece's own level serves, so level 7 shows as 7 of 7 and a full
        // bar. Math.Max below keeps a cap of 0 from dividing by zero.
        var cap = piece.GetEquipMaxUpLevelConfig?.MaxLevel ?? piece.Level;
        m_textCurLv.text = G.R(Texts.Items.LevelNow, piece.Level);
        m_textNextLv.text = G.R(Texts.Items.LevelNow, piece.Level + 1);
        m_goNextLv.SetActive(next != null);
        m_progressLevel.Set(piece.Level / (float)Math.Max(1, cap), G.R(Texts.Items.LevelOfCap, piece.Level, cap));

        var lines = EquipSteps.Compare(row.ImpactData, 1, next?.ImpactData, 1, isShowAdd: true);
        this.Fill(ref m_proList, lines, m_tfBaseAttrRoot, (item, line) => item.RefreshAttr(line));
    }

    protected override void BindMemberProperty()
    {
        m_costMoneyItem = CreateWidget<StepCostItem>(m_itemCostMoney)!;
        m_costGoodsItem = CreateWidget<StepCostItem>(m_itemCostGoods)!;
    }

    protected override void RegisterEvent()
    {
        // The three events share one wrapped refresh, since a gained level also spends money and
        // goods and can raise several of them.
        var refresh = Once(RefreshCurrentChildPage);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerEquipChange, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => refresh());
    }

    private void OnClickLvUpBtn() => ClickLevelUp(false);

    private void OnClickLvUpTenBtn() => ClickLevelUp(true);

    private void ClickLevelUp(bool isTen)
    {
        if (Piece is not { GetEquipUpLevelConfig: { } cost } piece)
            return;
        // The cap is tested before the cost, so a player at the top isn't told that he lacks
        // money.
        if (isTen)
            RaiseAll(piece);
        else if (piece.IsMaxEquipLv)
            UIManager.ShowTipMsg(piece.GetNextEquipReforgeConfig == null ? Texts.Items.AtTheTop : Texts.Items.UpgradeFirst);
        else if (CanPay(cost))
            EquipNetMgr.Instance.RequestLevelUp(piece.ItemGID, false);
    }

    /// <summary>Tells the player what he lacks. Gold is sold to him only when nothing else is missing.</summary>
    private static bool CanPay(EquipUpLevelConfig cost) =>
        ActorHelper.CheckItemEnough((uint)cost.ItemID, (uint)cost.ItemNum)
        && ActorHelper.CheckCurrencyEnough((CurrencyType)cost.MoneyType, (uint)cost.MoneyNum);
}

/// <summary>
/// Entries of the same attribute and add type are summed before the ratio applies: 10 and 5 at a
/// ratio of 1.2 make one row of 18. Entries with DataType 0 are dropped. Without a next step the
/// second value is null, while a next step that lacks the attribute gives 0. An attribute found
/// only in the next step gets no row.
/// </summary>
internal static class EquipSteps
{
    /// <summary>A row for each attribute as it is, with what the next step makes of it.</summary>
    public static List<EquipProTipItemParam?> Compare(
        ResAttrImpactData[] now,
        float ratio,
        ResAttrImpactData[]? next,
        float nextRatio,
        bool isShowAdd
    ) =>
        [
            .. now.Where(static attr => attr.DataType != 0)
                .GroupBy(static attr => (attr.DataType, attr.AddType))
                .Select(same =>
                    EquipProTipItemParam.OfStep(
                        same.Key.DataType,
                        same.Sum(static attr => attr.Value) * ratio,
                        next?.Where(attr => (attr.DataType, attr.AddType) == same.Key).Sum(static attr => attr.Value) * nextRatio,
                        isShowAdd
                    )
                ),
        ];
}
