/*
 * Offers a new set of research weapons for an advert or for currency. Both ways pass through
 * ResearchQuestions.CheckDiscardQuality before anything is started. The paid way then sends the
 * request and closes the window, while the free way closes it when the advert is reported as
 * watched. Events keep the price and the number of adverts left up to date meanwhile.
 */
namespace Holm.Game;

/// <summary>Lays out new weapons before their time, for a video or for a price that rises through the day.</summary>
[Template("WeaponFluashTipUI")]
public sealed partial class WeaponFluashTipUI : UIWindow
{
    private const AdType Video = AdType.AD_TYPE_WEAPON_RESEARCH_FLUSH;

    /// <summary>
    /// The price of the next refresh: after two refreshes today it looks up step 3. Null when no
    /// price id is set or no row fits.
    /// </summary>
    private static LadderPriceConfig? Price =>
        WeaponCenterDataMgr.Param(ResearchParam.RefreshPriceId) is { } id
            ? LadderPriceCfgMgr.Instance.GetLadderPriceCfg((int)id, WeaponCenterDataMgr.Instance.TodayRefreshCnt + 1)
            : null;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        Lasts = WeaponCenterDataMgr.Instance.WhileTableStands();
        RefreshAD();
        RefreshPrice();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IADLogic_Event.OnADDataChange, RefreshAD);
        AddUIEvent(IADLogic_Event.AdCfgChg, RefreshAD);
        AddUIEvent<AdType>(IADLogic_Event.AdWatchNotify, OnWatched);
        AddUIEvent(IWeaponCenterUI_Event.UpdateBagWeaponResearchData, RefreshPrice);
    }

    private void RefreshPrice()
    {
        if (Price is { } price)
            m_btnCost.SetCost((CurrencyType)price.CurrencyType, (uint)price.CurrencyNum);
    }

    private void RefreshAD()
    {
        var left = AdDataMgr.Instance.GetADRemainCnt(Video);
        m_btnFree.sceneObject.SetActive(left > 0);
        m_btnFree.SetAdvert(G.R(TextDefine.ID_LABEL_HOME_TILI_BUY_TIP, left));
    }

    private void OnWatched(AdType type)
    {
        // The notice carries the type of the advert watched, and one for another feature must not
        // close this window.
        if (type == Video)
            Close();
    }

    private void Buy()
    {
        WeaponCenterNetMgr.Instance.BagWeaponResearchRefreshReq();
        Close();
    }

    private void OnClickFreeBtn() => ResearchQuestions.CheckDiscardQuality(static () => AdDataMgr.Instance.ShowAd(Video));

    private void OnClickCostBtn()
    {
        // Money is checked before the question, so a player who can't pay is not asked about
        // discarding the weapons.
        if (Price is { } price && ActorHelper.CheckCurrencyEnough((CurrencyType)price.CurrencyType, (uint)price.CurrencyNum))
            ResearchQuestions.CheckDiscardQuality(Buy);
    }

    private void OnClickCloseBtn() => Close();
}
