namespace Holm.Game;

/// <summary>What something costs, in another colour when the player hasn't got that much. A click explains what it is paid with.</summary>
[Template("CostItem")]
public sealed partial class CostItem : UIEventItem<CostItem>
{
    /// <summary>White on a button or a dark panel, and the colour of a shortage.</summary>
    public const string EnoughColor = "#FFFFFF",
        ShortColor = "#FF8A7A";

    // What is paid with; its count is what the player has.
    private BootyBaseShowData? m_shown;

    public void RefreshData(CurrencyType moneyType, uint needNum, bool isShowOwnCnt = false) =>
        RefreshData(moneyType, needNum, EnoughColor, ShortColor, isShowOwnCnt);

    public void RefreshData(CurrencyType moneyType, uint needNum, string enoughColo, string nEnoughColor, bool isShowOwnCnt = false)
    {
        SetCostCfg(moneyType);
        Refresh(needNum, enoughColo, nEnoughColor, isShowOwnCnt);
    }

    public void RefreshItemData(uint itemId, uint needNum, bool isShowOwnCnt = false) =>
        RefreshItemData(itemId, needNum, EnoughColor, ShortColor, isShowOwnCnt);

    public void RefreshItemData(uint itemId, uint needNum, string enoughColo, string nEnoughColor, bool isShowOwnCnt = false)
    {
        if (ItemConfigDataMgr.Instance.GetItemConfig(itemId) == null)
            return;
        m_shown = Owned(itemId);
        Refresh(needNum, enoughColo, nEnoughColor, isShowOwnCnt);
    }

    /// <summary>An item, in the colour of the text however many the player has.</summary>
    public void RefreshData(uint ItemId, uint needNum, bool setNativeSize, bool isShowHave)
    {
        m_shown = Owned(ItemId);
        UICommonCfg.SetSprite(m_imgCosticon, m_shown.Icon, setNativeSize);
        var owned = m_shown.Num < needNum ? $"{m_shown.Num}" : Amounts.Short((ulong)m_shown.Num);
        m_textNum.text = isShowHave ? $"{owned}/{Amounts.Short(needNum)}" : Amounts.Short(needNum);
    }

    public void SetCostCfg(CurrencyType moneyType)
    {
        var owned = (int)Math.Min(PlayerData.Current?.GetMoney(moneyType) ?? 0, int.MaxValue);
        if (BootyHelper.GetCurrencyBaseShowData(moneyType, owned) is { ItemId: not 0 } currency)
            m_shown = currency;
    }

    public void SetTextColor(string hex) => m_textNum.color = UICommonCfg.ParseColor(hex);

    protected override void OnCreate()
    {
        // On a button a tap belongs to the button.
        m_imgCosticon.raycastTarget = m_transform.GetComponentInParent<Button>() == null;
        BindClickEvent(_ => BootyHelper.CommonClickFunc(m_shown));
    }

    private static BootyBaseShowData Owned(uint itemId) =>
        BootyHelper.GetBaseShowData(itemId, (int)(PlayerData.Current?.GetItemCount(itemId) ?? 0));

    private static string Tinted(string color, string text) => UICommonCfg.GetColorDesc(color.TrimStart('#'), text);

    private void Refresh(uint needNum, string enoughColo, string nEnoughColor, bool isShowOwnCnt)
    {
        if (m_shown == null)
            return;
        UICommonCfg.SetSprite(m_imgCosticon, m_shown.Icon);
        var color = m_shown.Num >= needNum ? enoughColo : nEnoughColor;
        m_textNum.text = isShowOwnCnt
            ? Tinted(color, Amounts.Short((ulong)m_shown.Num)) + Tinted(enoughColo, "/" + Amounts.Short(needNum))
            : Tinted(color, Amounts.Short(needNum));
    }
}
