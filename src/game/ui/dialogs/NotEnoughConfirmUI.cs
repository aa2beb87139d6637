/*
 * Shows a question with one confirming button, which bears either a text or a price. Init fills
 * the window and keeps the parameter; confirming runs one callback of it, and every other way out
 * handled here, back key included, goes through Cancel and runs the other.
 */
namespace Holm.Game;

/// <summary>Says what is missing and offers a way to get it.</summary>
[Template("NotEnoughConfirmUI")]
public sealed partial class NotEnoughConfirmUI : QuestionWindow
{
    private NotEnoughConfirmParam m_param = new();

    protected override Button? MarkedButton => m_btnComfirm;

    public override void OnBackKey() => Cancel();

    public void Init(NotEnoughConfirmParam param)
    {
        BeginQuestion(param);
        m_param = param;
        // A text id other than 0 wins over the plain string; the content follows the same rule.
        m_textTitle.text = param.m_titleId != 0 ? G.R(param.m_titleId) : param.m_title ?? "";
        m_textContent.text = param.m_contenId != 0 ? G.R(param.m_contenId) : param.m_content ?? "";
        if (param.m_bgSize != Vector2.zero)
            m_rectBg.sizeDelta = param.m_bgSize;

        // Without BtnText the button shows the price: a cost of 50 reads "×50" beside the
        // currency's icon.
        var isCost = string.IsNullOrEmpty(param.BtnText);
        m_textConfirm.text = param.BtnText ?? "";
        m_textConfirm.SetActive(!isCost);
        m_textCost.text = isCost ? $"×{param.m_cost}" : "";
        m_textCost.SetActive(isCost);
        m_imgCost.sceneObject.SetActive(isCost);
        if (isCost)
            UICommonCfg.SetSprite(m_imgCost, UICommonCfg.GetCurrencyIconName(param.m_currencyType));
        param.CreateExtraAction?.Invoke(this, m_tfExtra);
    }

    private void OnClickCloseBtn() => Cancel();

    private void OnClickBGCloseBtn() => Cancel();

    private void OnClickMaskBtn() => Cancel();

    private void OnClickComfirmBtn()
    {
        var param = m_param;
        if (param.CloseWhenClickConfirm)
            Close();
        // Comes after Close, so a question that the callback shows isn't the one closed above.
        param.m_confirmCallback?.Invoke();
    }

    private void Cancel()
    {
        var param = m_param;
        Close();
        param.m_cancelCallback?.Invoke();
    }
}
