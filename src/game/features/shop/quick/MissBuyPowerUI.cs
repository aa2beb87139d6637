/*
 * Lets the player choose how many saved stamina purchases to make and sends one request for that
 * number. Init fills the texts and starts the count at 1. The typed number, the step buttons and
 * the max button end in UpdateUseNum, which keeps the count in range and redraws the field and the
 * price.
 */
namespace Holm.Game;

/// <summary>Buys several of the purchases of stamina that were saved for later.</summary>
[Template("MissBuyPowerUI")]
public sealed partial class MissBuyPowerUI : UIWindow
{
    private const float SecondsUntilRepeat = 1;

    private int m_maxNum;
    private int m_selectNum;

    private static BuJiZhanDataMgr Station => BuJiZhanDataMgr.Instance;
    private uint Cost => (uint)(m_selectNum * Station.BuyMoneyCnt);

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(int maxBuyCnt)
    {
        m_maxNum = maxBuyCnt;
        m_textName.text = G.R(Texts.Hub.StaminaAmount, Params.Int(FuncIdDef.BuyStmaNum));
        m_textLeftNum.text = G.R(Texts.Shop.Left, maxBuyCnt);
        m_textBuyTipsDesc.text = G.R(Texts.Shop.SavedRules, Station.MaxSaveCnt);
        UpdateUseNum(1);
    }

    protected override void BindMemberProperty()
    {
        foreach (var button in (ZavButton[])[m_btnAdd, m_btnSub])
        {
            button.m_enableCombo = true;
            button.startPoint = SecondsUntilRepeat;
        }
        m_inputBuyNum.onValueChanged.AddListener(typed =>
        {
            // Text that isn't a number, such as an emptied field, is ignored, so the last count
            // stays in force while the player types.
            if (int.TryParse(typed, out var count))
                UpdateUseNum(count);
        });
    }

    private void UpdateUseNum(int count)
    {
        // With 5 saved, 12 becomes 5 and 0 becomes 1. The lower bound is applied last, so the
        // count is 1 even when m_maxNum is 0.
        m_selectNum = Math.Max(Math.Min(count, m_maxNum), 1);
        // A setter that notified would raise onValueChanged and lead back into this method.
        m_inputBuyNum.SetTextWithoutNotify($"{m_selectNum}");
        m_btnBuy.SetCost((CurrencyType)Station.BuyMoneyType, Cost);
    }

    private void Step(ZavButton button, int count, TextDefine atLimit)
    {
        // A step past the limit keeps the count: at 5 of 5, a 6 fails here and brings the tip
        // instead.
        if (count >= 1 && count <= m_maxNum)
        {
            UpdateUseNum(count);
            return;
        }
        button.BreakClick();
        UIManager.ShowTipMsg(atLimit);
    }

    private void OnClickAddBtn() => Step(m_btnAdd, m_selectNum + 1, Texts.Shop.ThatIsAllSaved);

    private void OnClickSubBtn() => Step(m_btnSub, m_selectNum - 1, Texts.Shop.OneIsLeast);

    private void OnClickMaxBtn() => UpdateUseNum(m_maxNum);

    private void OnClickBuyBtn()
    {
        if (ActorHelper.CheckCurrencyEnough((CurrencyType)Station.BuyMoneyType, Cost))
            BuJiZhanNetMgr.Instance.SendBuySavedStmaReq(m_selectNum);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
