namespace Holm.Game;

/// <summary>What something costs, in another colour when the player hasn't got that much. A click explains what it is paid with.</summary>
[Template("CostItem")]
public sealed partial class CostItem : UIEventItem<CostItem>
{
    /// <summary>White on a button or a dark panel, and the colour of a shortage.</summary>
    public const string EnoughColor = "#FFFFFF",
        ShortColor = "#FF8A7A";

    private BootyBaseShowData? m_shown;

    public void RefreshData(
        CurrencyType moneyType,
        uint needNum,
        bool isShowOwnCnt = false,
        string enoughColo = EnoughColor,
        string nEnoughColor = ShortColor
    ) =>
        Refresh(
            BootyHelper.GetCurrencyBaseShowData(moneyType, (int)(DRole.Current?.GetMoney(moneyType) ?? 0)),
            needNum,
            isShowOwnCnt,
            enoughColo,
            nEnoughColor
        );

    public void RefreshItemData(
        uint itemId,
        uint needNum,
        bool isShowOwnCnt = false,
        string enoughColo = EnoughColor,
        string nEnoughColor = ShortColor
    ) =>
        Refresh(
            BootyHelper.GetBaseShowData(itemId, (int)(DRole.Current?.GetItemCount(itemId) ?? 0)),
            needNum,
            isShowOwnCnt,
            enoughColo,
            nEnoughColor
        );

    protected override void OnCreate() => BindClickEvent(_ => BootyHelper.CommonClickFunc(m_shown));

    private void Refresh(BootyBaseShowData owned, uint needNum, bool isShowOwnCnt, string enoughColo, string nEnoughColor)
    {
        m_shown = owned;
        UICommonCfg.SetSprite(m_imgCosticon, owned.Icon);
        var color = owned.Num >= needNum ? enoughColo : nEnoughColor;
        m_textNum.text = isShowOwnCnt
            ? $"<color={color}>{Short((ulong)owned.Num)}</color><color={enoughColo}>/{Short(needNum)}</color>"
            : $"<color={color}>{Short(needNum)}</color>";
    }

    private static string Short(ulong number) => TextConfigMgr.Instance.Numdispose(number, "{0:0.00}", false);
}
