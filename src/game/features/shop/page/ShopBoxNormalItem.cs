/*
 * Draws one chest's card and sends its draw requests. UpdateUi stores the config and the video
 * type that the rest reads; until a config arrives, the prices stay untouched and no draw is sent.
 * Changes to the bag or the diamonds redo only the two prices, and changes to the videos redo only
 * the video button and its countdown. A click on a draw passes the checks for pack room and level,
 * and then goes by keys or by currency to one shared request.
 */
namespace Holm.Game;

/// <summary>A chest: opened once or ten times, with keys while they last and else for its price, or once for a video.</summary>
[Template("ShopGroupBoxUI/m_itemNormal")]
public sealed partial class ShopBoxNormalItem : UIWindowWidget
{
    private const int Ten = 10;

    private BuyBoxConfig? m_cfgCache;
    private AdType m_adType;

    private bool IsHigh => m_cfgCache?.BoxType == (byte)BuyBoxType.BOX_TYPE_HYS;

    public void UpdateUi(BuyBoxConfig? box, AdType adType)
    {
        Show(box != null);
        if (box == null)
            return;
        // Noted before the cache is overwritten, so that a later call with a config does not
        // create the effect again.
        var isFirst = m_cfgCache == null;
        m_cfgCache = box;
        m_adType = adType;
        // IsHigh reads m_cfgCache, so this must follow the assignment: with the cache still null,
        // a HYS chest would get the normal effect.
        if (isFirst)
            CreateUIEffect(IsHigh ? CommonEffectID.Effect_Shop_Box_Hight : CommonEffectID.Effect_Shop_Box_Normal, m_tfBoxEffRoot);

        m_textTitle.text = box.Name;
        // Without server data for this chest the text counts from 10.
        m_textRewardDes.text = G.R(box.Desc, ShopDataMgr.Instance.GetBoxSrvData(box.BoxType)?.BaodiLeftTime ?? Ten);
        UpdateBtn();
        RefreshAD();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, UpdateBtn);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => UpdateBtn());
        AddUIEvent(IADLogic_Event.OnADDataChange, RefreshAD);
    }

    protected override void OnCreate()
    {
        foreach (var root in (Transform[])[m_tfStarEffRoot1, m_tfStarEffRoot2, m_tfStarEffRoot3])
            CreateUIEffect(CommonEffectID.Effect_Shop_Box_Star, root);
    }

    private void UpdateBtn()
    {
        ShowCost(m_btnDrawOne, 1);
        ShowCost(m_btnDrawTen, Ten);
    }

    private void ShowCost(CostButton button, int draws)
    {
        if (m_cfgCache is not { } box)
            return;
        // Keys are asked for the whole batch, so a price never mixes keys and currency. Both
        // prices scale with the draws: at 30 a draw, ten show 300.
        if (ShopDataMgr.Instance.HaveBoxKey(box.BoxID, draws))
            button.SetItemCost((uint)box.CostItemID, (uint)(box.CostItemCount * draws));
        else
            button.SetCost((CurrencyType)box.CostMoneyType, (uint)(box.CostMoneyCount * draws));
    }

    private void RefreshAD()
    {
        var videos = AdDataMgr.Instance;
        var isWaiting = videos.CanShowAd(m_adType) && !videos.IsHasWatchNum(m_adType);
        m_btnAD.sceneObject.SetActive(videos.IsCanWatchAD(m_adType));
        m_btnAD.SetAdvert();
        m_goFreeTime.SetActive(isWaiting);
        // The end is the server's present time plus the wait: 1000 and 90 give 1090. The callback
        // hides the label then, without waiting for OnADDataChange.
        if (isWaiting)
            m_textTime.RunWith(
                Texts.Shop.FreeIn,
                TimeUtil.GetServerSeconds() + videos.GetAdTimer(m_adType),
                () => m_goFreeTime.SetActive(false)
            );
    }

    private void OnClickDrawOneBtn() => OnClickDraw(1);

    private void OnClickDrawTenBtn() => OnClickDraw(Ten);

    private void OnClickADBtn()
    {
        if (HasRoomFor(1))
            AdDataMgr.Instance.ShowAd(m_adType);
    }

    /// <summary>
    /// The last argument is a place in this list, 0 for GOLD and 1 for HYS, so the order of the two
    /// matters.
    /// </summary>
    private void OnClickRuleBtn() =>
        UISys.Mgr.ShowWindowAsync<ShopBoxGaiLuiUI>(window =>
            window.Refresh([BuyBoxType.BOX_TYPE_GOLD, BuyBoxType.BOX_TYPE_HYS], IsHigh ? 1 : 0)
        );

    private void OnClickDraw(int draws)
    {
        if (!HasRoomFor(draws) || m_cfgCache is not { } box)
            return;
        var firstLevel = Params.Int(FuncIdDef.OpenBoxSystemLevel);
        if (PlayerData.Current?.Level < firstLevel)
            UIManager.ShowTipMsg(Texts.Shop.OpensAtLevel, firstLevel);
        else if (ShopDataMgr.Instance.HaveBoxKey(box.BoxID, draws))
            Draw();
        else
            ShopGroupCommonUI.Spend((CurrencyType)box.CostMoneyType, box.CostMoneyCount * draws, Draw);

        // The request carries a flag and not a count: 1 for ten draws, 0 for anything else.
        void Draw() => ShopNetMgr.Instance.BuyBoxReq(box.BoxID, (byte)(draws == Ten ? 1 : 0));
    }

    private static bool HasRoomFor(int pieces)
    {
        var isFull = PlayerData.Current?.EquipData.CheckBagIsFull((uint)pieces) ?? false;
        if (isFull)
            UIManager.ShowTipMsg(Texts.Items.PackIsFull);
        return !isFull;
    }
}
