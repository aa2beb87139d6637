/*
 * Draws from the pet box, one at a time or ten, and shows the latest entry of the award history.
 * OnCreate asks for the history, caches the box's config and has Refresh write the costs. A button
 * goes through Draw, which checks the cost item, to OnClickDraw, which checks the rest and sends
 * the request. OnUpdate asks for the history again when the timer runs out.
 */
namespace Holm.Game;

/// <summary>Biscuits are laid at the gate here: draws from the shop's pet box.</summary>
[Template("PetCatchPage")]
public sealed partial class PetCatchPage : ChildPageBase
{
    private const int Ten = 10;
    private const float ReqLogTime = 20;
    private const SvrAwardHistoryType History = SvrAwardHistoryType.SVR_AWARD_HISTORY_TYPE_PET_BOX;

    /// <summary>
    /// Null when the shop has no config for the pet box; then Refresh and the draws do nothing with
    /// it.
    /// </summary>
    private BuyBoxConfig? m_cfgCache;

    // Seconds since the history was last asked for or came.
    private float m_curTime;

    /// <summary>Then name tags turn into gold, and no biscuits are offered for diamonds.</summary>
    private static bool AreAllGrown => PetDataMgr.Instance.GetAllPetDataList().TrueForAll(static pet => pet.MissingTags <= 0);

    /// <summary>
    /// The checks run in order and the first that fails gives the only message: room in the bag,
    /// then level, then keys. Room is needed for each draw, so ten draws ask for ten places.
    /// </summary>
    public void OnClickDraw(bool isTen)
    {
        if (PlayerData.Current is not { } player)
            return;
        var draws = isTen ? Ten : 1;
        var firstLevel = Params.Int(FuncIdDef.OpenBoxSystemLevel);
        if (player.EquipData.CheckBagIsFull((uint)draws))
            UIManager.ShowTipMsg(Texts.Pets.PackIsFull);
        else if (player.Level < firstLevel)
            UIManager.ShowTipMsg(Texts.Shop.OpensAtLevel, firstLevel);
        else if (m_cfgCache is { } box && ShopDataMgr.Instance.HaveBoxKey(box.BoxID, draws))
            ShopNetMgr.Instance.BuyBoxReq(box.BoxID, (byte)(isTen ? 1 : 0));
        else if (m_cfgCache != null)
            UIManager.ShowTipMsg(Texts.Pets.NeedsBiscuits);
    }

    protected override void RegisterEvent()
    {
        // Not at the change of the bag: the count to the sure pet is taken in after that.
        AddUIEvent(ICommUI_Event.OnRoleDataUpdate, Refresh);
        AddUIEvent<CSNotifySvrAwardHistoryData>(IWelfareUI_Event.OnXianJunbaoKuActRecordChange, ShowHistory);
    }

    protected override void OnCreate()
    {
        AskForHistory();
        m_cfgCache = ShopDataMgr.Instance.GetBuyBoxConfig(BuyBoxType.BOX_TYPE_PET);
        // Both the box and its cost item must be known, or title, key name and icon stay as the
        // template has them.
        if (m_cfgCache is { } box && ItemConfigMgr.Instance.GetGoodsConfig(box.CostItemID) is { } key)
        {
            m_textTitle.text = box.Name;
            m_textKeyName.text = G.R(Texts.Pets.KeyName, key.NameText);
            UICommonCfg.SetSprite(m_imgKey, key.IconName_Man);
        }
        Refresh();
    }

    protected override void OnUpdate()
    {
        m_curTime += Time.deltaTime;
        // After 20 seconds without asking or hearing, it asks again; AskForHistory sets the timer
        // back, so this doesn't fire every frame.
        if (m_curTime >= ReqLogTime)
            AskForHistory();
    }

    private void Refresh()
    {
        if (m_cfgCache is not { } box)
            return;
        // The box's text takes the number of draws left to the sure pet, and 10 while the server's
        // data for the box is missing.
        m_textTip.text = AreAllGrown
            ? G.R(Texts.Pets.DrawsPayGold)
            : G.R(box.Desc, ShopDataMgr.Instance.GetBoxSrvData(box.BoxType)?.BaodiLeftTime ?? Ten);
        m_textKeyCount.text = $"{Owned.Count((uint)box.CostItemID)}";
        m_btnOne.SetItemCost((uint)box.CostItemID, (uint)box.CostItemCount);
        // If one draw costs 2 items, this button shows 20.
        m_btnTen.SetItemCost((uint)box.CostItemID, (uint)box.CostItemCount * Ten);
    }

    private void AskForHistory()
    {
        m_curTime = 0;
        WinnersNetMgr.Ask(History);
    }

    private void ShowHistory(CSNotifySvrAwardHistoryData? data)
    {
        m_curTime = 0;
        // The event also carries histories of other types, which aren't shown here. Missing data
        // ends here too.
        if (data?.Type != (int)History)
            return;
        m_goHistory.SetActive(data.AwardHistoryCnt > 0);
        // Only the first AwardHistoryCnt entries are valid, and the last of them is shown. The
        // parameters of its message are cut to their own count in the same way.
        if (data.AwardHistoryList.Take(data.AwardHistoryCnt).LastOrDefault() is { } latest)
            m_textHistory.text = G.R(latest.Msg, [.. latest.FormatMsg.Params.Take(latest.FormatMsg.ParamCnt)]);
    }

    private void Draw(int draws)
    {
        // The quick-buy check is skipped once all pets are grown, so nothing is offered for sale.
        // OnClickDraw still checks the keys and then only shows a tip if they are short.
        if (
            m_cfgCache is { } box
            && (AreAllGrown || ActorHelper.CheckItemEnoughByQuickBuy((uint)box.CostItemID, (uint)(box.CostItemCount * draws)))
        )
            OnClickDraw(draws == Ten);
    }

    private void OnClickOneBtn() => Draw(1);

    private void OnClickTenBtn() => Draw(Ten);

    private void OnClickChancesBtn() =>
        UISys.Mgr.ShowWindowAsync<ShopBoxGaiLuiUI>(static window => window.Refresh([BuyBoxType.BOX_TYPE_PET], 0));
}
