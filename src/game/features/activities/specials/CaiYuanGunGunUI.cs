namespace Holm.Game;

/// <summary>The piggy bank: it fills with diamonds while the player wins, and is sold once it is full.</summary>
[Template("CaiYuanGunGunUI")]
public sealed partial class CaiYuanGunGunUI : UIWindow
{
    /// <summary>So much of the bar shows even of an empty box, since the diamond lies on its start.</summary>
    private const float EmptyBar = 0.128f;

    private static WelfareDataMgr Welfare => WelfareDataMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent() => AddUIEvent(IWelfareUI_Event.OnUpdateCaiYuanGunGunData, Refresh);

    protected override void OnCreate() => Refresh();

    private void Refresh()
    {
        if (Welfare.HasGetCurCaiYuanGunGunAward())
        {
            Close();
            return;
        }
        if (Welfare.GetCurCaiYuanGunGunCfg() is not { } size)
            return;
        var isFull = Welfare.IsMaxCaiYuanGunGunProcess();
        m_textHeadline.text = size.Title;
        m_progress.Set(Welfare.GetCurCaiYuanGunGunProcess(), size.MaxDiamond);
        m_progress.normalizedValue = EmptyBar + (1 - EmptyBar) * Welfare.GetCurCaiYuanGunGunProcess() / Math.Max(size.MaxDiamond, 1);
        m_goHasMax.SetActive(isFull);
        m_btnBuy.SetGoods(size.GoodsID);
        if (!isFull)
            UICommonCfg.SetSprite(m_btnBuy.targetImage, UICommonCfg.GetCommonButtonLargeIconName(CommonButtonColor.GREY));
    }

    private void OnClickBuyBtn()
    {
        if (!Welfare.IsMaxCaiYuanGunGunProcess())
            UIManager.ShowTipMsg(Texts.Shop.PiggyIsFilling);
        else
            Offers.Buy(Welfare.GetCurCaiYuanGunGunCfg()!.GoodsID);
    }

    private void OnClickCloseBtn() => Close();
}
