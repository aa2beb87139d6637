/*
 * Lets the player choose a number of levels with a slider and shows the price and the merged
 * rewards for it. InitUI stores the parameters and sets the slider; from then on its change event
 * leads through OnSlide to Refresh. Buying only calls the callback of the opener, and the window
 * closes when the event of a successful purchase arrives.
 */
namespace Holm.Game;

/// <summary>Sells several levels of a track at once, and shows what they bring.</summary>
[Template("CommonBuyLvUI")]
public sealed partial class CommonBuyLvUI : UIWindow
{
    private CommonBuyLvUIParam m_param = new();
    private List<RewardItem>? m_items;

    /// <summary>How many levels are bought.</summary>
    private int buyLv => (int)m_sliderBuyLv.value;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void InitUI(CommonBuyLvUIParam param)
    {
        m_param = param;
        // From level 10 with a maximum of 15 the slider goes up to 5. At least 1 is kept so that
        // the slider has a range.
        m_sliderBuyLv.maxValue = Math.Max(1, param.m_maxLv - param.m_initLv);
        m_sliderBuyLv.value = 1;
        Refresh();
    }

    /// <summary>
    /// The first entry must be the price of the level after m_initLv. With prices 10, 20 and 30,
    /// two levels cost 30.
    /// </summary>
    public int GetUpToLvNeedCurrencyCnt() => m_param.m_costNumList.Take(buyLv).Sum();

    public List<BootyBaseShowData> GetUpToLvGetAwardList() =>
        BootyHelper.Merge(m_param.m_awardItemList.Take(buyLv).SelectMany(BootyHelper.GetBaseShowDataList));

    protected override void BindMemberProperty()
    {
        m_sliderBuyLv.wholeNumbers = true;
        m_sliderBuyLv.onValueChanged.AddListener(OnSlide);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<ActivityType, uint>(IZhanLingUI_Event.OnBuySCZhanLingLevelSuccess, (_, _) => Close());
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, OnCurrencyChange);
    }

    // It begins at no level, so that a single one fills it; but one is always bought.
    private void OnSlide(float levels)
    {
        // Setting the value raises the change event again, and that second call does the refresh.
        if (levels < 1)
            m_sliderBuyLv.value = 1;
        else
            Refresh();
    }

    private void OnCurrencyChange(CurrencyType type, uint oldValue, uint newValue)
    {
        // A new balance affects neither level nor rewards, so only the price is written again.
        if (type == m_param.costType)
            RefreshPrice();
    }

    private void RefreshPrice() => m_btnBuy.SetCost(m_param.costType, (uint)GetUpToLvNeedCurrencyCnt());

    private void Refresh()
    {
        m_textLevel.text = G.R(Texts.Common.UpToLevel, m_param.m_initLv + (uint)buyLv);
        RefreshPrice();
        var awards = GetUpToLvGetAwardList();
        this.Fill(ref m_items, awards, m_tfItemNode, (cell, row) => cell.InitItem(row));
    }

    private void OnClickAddBtn() => m_sliderBuyLv.value++;

    private void OnClickReductionBtn() => m_sliderBuyLv.value--;

    private void OnClickCloseBtn() => Close();

    private void OnClickBuyBtn()
    {
        // The callback gets the level to reach, not the number bought: 3 levels from 10 give 13.
        if (ActorHelper.CheckCurrencyEnough(m_param.costType, (uint)GetUpToLvNeedCurrencyCnt()))
            m_param.m_confirmCB?.Invoke(m_param.m_initLv + (uint)buyLv);
    }
}
