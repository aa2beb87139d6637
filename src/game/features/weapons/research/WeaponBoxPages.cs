/*
 * Sells draws from two boxes, the top one and the featured one. WeaponBoxPage holds the whole
 * course: a button calls Draw, which checks bag and level, Pay settles on tickets or money, and
 * the page's own Send asks the server. The answer comes back as an event to ShowGetRewardUI, whose
 * window can start the course again. The pages supply the box, the tag for the diamond question
 * and the request, and fill their own texts. WeaponUpShow is the panel both use for the favoured
 * weapon.
 */
namespace Holm.Game;

/// <summary>A room of the research centre that sells draws from a box, one or ten at a time.</summary>
public abstract class WeaponBoxPage : ChildPageBase
{
    protected const int One = 1,
        Ten = 10;

    /// <summary>Null while there is none.</summary>
    protected abstract BuyBoxConfig? Box { get; }

    /// <summary>Under which the question about diamonds can be turned off.</summary>
    protected abstract string SkipTag { get; }

    public override void OnPageShowed(int oldShowType, int newShowType) => RefreshUI();

    /// <summary>The price is the tickets; where they don't suffice and money may stand in for them, that.</summary>
    internal static void ShowPrice(CostButton button, BuyBoxConfig box, int draws)
    {
        // Tickets and money are not mixed. Where a draw costs 2 tickets and the player has 15, one
        // draw shows 2 tickets, but ten would need 20, so the full money price for ten appears.
        // Pay decides by HasTickets and NeedsChips too, so a change to the choice here has to be
        // made there as well.
        button.SetCaption(G.R(Texts.Weapons.Draw, draws));
        if (HasTickets(box, draws) || box.CostMoneyType == 0 || !WeaponCenterDataMgr.NeedsChips)
            button.SetItemCost((uint)box.CostItemID, (uint)(box.CostItemCount * draws));
        else
            button.SetCost((CurrencyType)box.CostMoneyType, (uint)(box.CostMoneyCount * draws));
    }

    /// <summary>What a draw brings: gold once no weapon needs chips.</summary>
    protected static string WordsOf(BuyBoxConfig box) => WeaponCenterDataMgr.NeedsChips ? box.Desc : G.R(Texts.Weapons.DrawsPayGold);

    protected abstract void RefreshUI();

    protected abstract void Send(BuyBoxConfig box, byte isTen);

    protected override void RegisterEvent()
    {
        // One wrapped delegate serves the three events, since a single purchase can touch the box,
        // the bag and the diamonds.
        var refresh = Once(RefreshUI);
        AddUIEvent(IShopLogicEvent_Event.OnBuyBoxSrvDataChange, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => refresh());
    }

    /// <summary>
    /// Does nothing without a player or a box. Otherwise the first obstacle is told, a full bag
    /// before a low level, and nothing is paid.
    /// </summary>
    protected void Draw(int draws)
    {
        var opensAt = Params.Int(FuncIdDef.OpenBoxSystemLevel);
        if (PlayerData.Current is not { } player || Box is not { } box)
            return;
        // The closure holds the box found at the press. If the diamond question is answered later,
        // the request still goes to the box whose price was asked. Send gets 1 for ten draws and 0
        // for one.
        if (player.EquipData.CheckBagIsFull((uint)draws))
            UIManager.ShowTipMsg(Texts.Items.PackIsFull);
        else if (player.Level < opensAt)
            UIManager.ShowTipMsg(Texts.Shop.OpensAtLevel, opensAt);
        else
            Pay(box, draws, () => Send(box, (byte)(draws == Ten ? 1 : 0)));
    }

    protected void ShowGetRewardUI(CSBootyAwardList awardList)
    {
        // The list is read in a callback when the window opens, which can be after the event has
        // ended, so the window gets a copy of its own. The box is remembered to compare with when
        // the player wants to go on.
        var (awards, box) = (ProtoUtil.Clone(awardList), Box);
        // A single draw may bring the last chips of a weapon, and gold for the rest.
        var draws = awards.AwardItemCnt < Ten ? One : Ten;
        UISys.Mgr.ShowNoTweenWindow<WeapnDevelopGetRewardUI>(window => window.InitData(awards, box, draws, Again));

        // By now another weapon may be the featured one.
        void Again()
        {
            // Box is looked up anew at the press. If there was none before and is none now, the
            // ids are equal as null, and Draw returns without a word.
            if (Box?.BoxID == box?.BoxID)
                Draw(draws);
            else
                UIManager.ShowTipMsg(Texts.Events.Over);
        }
    }

    /// <summary>
    /// Compares with the price of all draws together: nine tickets don't pay for ten draws at one
    /// ticket each.
    /// </summary>
    private static bool HasTickets(BuyBoxConfig box, int draws) =>
        ActorHelper.GetItemCountByItemId((uint)box.CostItemID) >= box.CostItemCount * draws;

    /// <summary>
    /// Calls send at most once, directly or from the question.
    /// </summary>
    private void Pay(BuyBoxConfig box, int draws, Action send)
    {
        var (currency, price) = ((CurrencyType)box.CostMoneyType, (uint)(box.CostMoneyCount * draws));
        // Tickets go first, and they are accepted even when no weapon needs chips. Money is
        // refused then, because it would buy only gold. Of the currencies only diamonds are asked
        // about, and when the money doesn't suffice nothing is sent.
        if (HasTickets(box, draws))
            send();
        else if (!WeaponCenterDataMgr.NeedsChips)
            UIManager.ShowTipMsg(Texts.Weapons.DrawsPayGold);
        else if (ActorHelper.CheckCurrencyEnough(currency, price))
        {
            if (currency == CurrencyType.CURRENCY_DIAMOND)
                ResearchQuestions.SpendDiamonds(price, SkipTag, send);
            else
                send();
        }
    }
}

/// <summary>The weapon that a box gives more often than others, and for how long.</summary>
[Template("WeaponUpShow")]
public sealed partial class WeaponUpShow : UIWindowWidget
{
    /// <summary>
    /// Kept for both buttons, which show the chip of this weapon.
    /// </summary>
    private int m_weaponId;

    /// <summary>Hides itself when there is no such weapon.</summary>
    public void RefreshUpInfo(int weaponId, string picture, long endTime)
    {
        m_weaponId = weaponId;
        Show(weaponId > 0);
        if (weaponId < 1 || BagWeaponConfigMgr.Instance.GetBagWeaponConfig(weaponId) is not { } weapon)
            return;
        UICommonCfg.SetSprite(m_imgShow, picture);
        UICommonCfg.SetSprite(m_imgAttr, UICommonCfg.GetMagicTypeIcon(weapon.MagicType));
        m_textUpName.text = weapon.Name;
        m_textQuailty.text = UICommonCfg.GetQualityName((ColorQuality)weapon.Quality);
        m_textQuailty.color = WeaponLooks.StageColor(weapon.Quality);
        // When endTime comes the countdown gives way to words. The panel itself stays until its
        // page refreshes it.
        m_textUpTime.RunTo(endTime, () => m_textUpTime.Stop(G.R(Texts.Weapons.BoxOver)));
    }

    private void OnClickImgShowBtn() => WeaponLooks.ShowChipTip(m_weaponId);

    private void OnClickUpTipsBtn() => WeaponLooks.ShowChipTip(m_weaponId);
}

/// <summary>Top research: better chips, for lab coats or diamonds.</summary>
[Template("WeaponTopDevelopPage")]
public sealed partial class WeaponTopDevelopPage : WeaponBoxPage
{
    /// <summary>
    /// Box, server state and wishes are all looked up by this type, so they speak of the same box.
    /// </summary>
    private const BuyBoxType Kind = BuyBoxType.BOX_TYPE_BAG_WEAPON;

    private WeaponUpShow m_up = null!;

    protected override BuyBoxConfig? Box => ShopDataMgr.Instance.GetBuyBoxConfig(Kind);
    protected override string SkipTag => "WeaponTopDevelopPage";

    protected override void OnCreate()
    {
        // Hidden until RefreshUI knows whether there is a favoured weapon.
        m_up = CreateWidget<WeaponUpShow>(m_itemUp, visible: false)!;
        WeaponCenterUI.ShowTickets(this);
        // Showing the page calls only RefreshUI, which leaves the wishes out. They are filled here
        // and then on UpdateWishSelectData.
        RefreshWishWeapon();
    }

    protected override void RegisterEvent()
    {
        // The base listens for tickets, diamonds and box data. Without this call the prices would
        // grow stale.
        base.RegisterEvent();
        AddUIEvent(IWeaponCenterUI_Event.ChangeUpBoxData, RefreshUI);
        AddUIEvent(IShopLogicEvent_Event.UpdateWishSelectData, RefreshWishWeapon);
        AddUIEvent<CSBootyAwardList>(IWeaponCenterUI_Event.OnTopDevelopSucssce, ShowGetRewardUI);
    }

    protected override void RefreshUI()
    {
        // Needs the configured box, its server state and the data on the favoured weapon. If one
        // is missing, the page stays as it is until an event or the next showing tries again.
        if (
            Box is not { } box
            || ShopDataMgr.Instance.GetBoxSrvData((byte)Kind) is not { } state
            || WeaponCenterDataMgr.Instance.BoxData is not { } top
        )
            return;
        // The opposite of the test in RefreshUpInfo, so either the ordinary picture or the weapon
        // is shown.
        m_goNormal.SetActive(top.UpWeaponID < 1);
        m_up.RefreshUpInfo(top.UpWeaponID, top.ShowIcon, top.EndTime);
        m_textAttempts.text = G.R(Texts.Weapons.DrawsUntilTop, state.BaodiLeftTime);
        m_textDesc.text = WordsOf(box);
        ShowPrice(m_btnDevelopOne, box, One);
        ShowPrice(m_btnDevelopTen, box, Ten);
    }

    protected override void Send(BuyBoxConfig box, byte isTen) => ShopNetMgr.Instance.BuyBoxByBoxTypeReq((int)box.BoxType, isTen);

    /// <summary>Wishes are counted, but their button isn't offered to players.</summary>
    private void RefreshWishWeapon()
    {
        // The count needed must be above 0, since the progress is divided by it.
        if (ShopDataMgr.Instance.GetWishSelectEntry(Kind) is not { SelectNeedWishCnt: > 0 } wish)
            return;
        // With 3 wishes of 10 the bar stands at 0.3 and reads 3/10. Once the day's total reaches
        // its maximum only the words change; the bar still follows TodayWishCnt.
        var words =
            wish.TodayTotalWishCnt < wish.TodayWishMaxCnt
                ? $"{wish.TodayWishCnt}/{wish.SelectNeedWishCnt}"
                : G.R(Texts.Weapons.DoneForToday);
        m_progressWish.Set((float)wish.TodayWishCnt / wish.SelectNeedWishCnt, words);
        // The condition fetches the entry again instead of holding wish, so that it judges the
        // state at the time it is asked.
        ShowDot(
            m_goWishRedNode,
            static () =>
                ShopDataMgr.Instance.GetWishSelectEntry(Kind) is { SelectNeedWishCnt: > 0 } now && now.TodayWishCnt >= now.SelectNeedWishCnt
        );
    }

    private void OnClickDevelopOneBtn() => Draw(One);

    private void OnClickDevelopTenBtn() => Draw(Ten);

    private void OnClickWishWeaponBtn() => UISys.Mgr.ShowWindowAsync<WeaponTopWishSelectUI>();

    private void OnClickTitleRuleBtn() => WeaponDevelpRuleUI.Show(WeaponCenterPageType.TopDevelopType);
}

/// <summary>Featured research: while its event runs, one weapon comes far more often.</summary>
[Template("WeaponUpPoolDevelopPage")]
public sealed partial class WeaponUpPoolDevelopPage : WeaponBoxPage
{
    /// <summary>The way that leads to this page.</summary>
    internal const int WayHere = 117;

    private WeaponUpShow m_up = null!;

    /// <summary>
    /// Follows the running event: without an activity entry there is no box, and Draw and RefreshUI
    /// do nothing.
    /// </summary>
    protected override BuyBoxConfig? Box => Run is { } run ? WeaponCenterDataMgr.Instance.GetCurUpPoolCfg(run) : null;
    /// <summary>
    /// Differs from the tag of top research, so turning the question off in one room leaves it on
    /// in the other.
    /// </summary>
    protected override string SkipTag => "WeaponUpDevelopPage";

    private static CSActivityOpenEntry? Run => ActivityDataMgr.Instance.GetActivityEntry(ActivityType.ACTIVITY_TYPE_UP_POOL_ENTRY);

    protected override void OnCreate()
    {
        m_up = CreateWidget<WeaponUpShow>(m_itemUp, visible: false)!;
        var bar = CreateWidgetByType<CurrencyDisplayBlock>(m_transform)!;
        bar.SetShowType(0);
        // The ticket of the bar is chosen here only, and RefreshUI doesn't touch it.
        if (Box is { } box)
            bar.SetShowItemType((uint)box.CostItemID);
    }

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent(IWeaponCenterUI_Event.ChangeNewUpBoxData, RefreshUI);
        AddUIEvent<CSBootyAwardList>(IWeaponCenterUI_Event.OnUpDevelopSucssce, ShowGetRewardUI);
    }

    protected override void RefreshUI()
    {
        if (Run is not { } run || Box is not { } box || ShopDataMgr.Instance.GetBoxSrvData((byte)box.BoxType) is not { } state)
            return;
        var entrance = ActivityDataMgr.Instance.GetActivityCfgEntry((uint)run.ActivityID);
        // The button to the event appears only if the activity has a configured entrance.
        m_btnActivity.sceneObject.SetActive(entrance != null);
        if (entrance != null)
        {
            UICommonCfg.SetSprite(m_imgActivity, entrance.EntranceIcon);
            m_textActivityName.text = entrance.EntranceName;
        }
        m_textTitle.text = box.Name;
        m_textDesc.text = WordsOf(box);
        m_textAttempts.text = G.R(Texts.Weapons.DrawsUntilFeatured, state.BaodiLeftTime);
        // Weapon and picture come from the pool, but the end comes from the activity entry, which
        // decides how long Box exists.
        m_up.RefreshUpInfo((int)box.UpWeaponID, box.PoolIcon, run.EndTime);
        ShowPrice(m_btnDevelopOne, box, One);
        ShowPrice(m_btnDevelopTen, box, Ten);
    }

    /// <summary>
    /// Names the box by its id, where top research names it by type.
    /// </summary>
    protected override void Send(BuyBoxConfig box, byte isTen) => ShopNetMgr.Instance.BuyBoxReq(box.BoxID, isTen);

    private void OnClickDevelopOneBtn() => Draw(One);

    private void OnClickDevelopTenBtn() => Draw(Ten);

    private void OnClickTitleRuleBtn() => WeaponDevelpRuleUI.Show(WeaponCenterPageType.UppoolDevelopType);

    private void OnClickActivityBtn()
    {
        if (
            FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_UP_POOL_ACT_ENTRANCE, true)
            && ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_UP_POOL_ENTRY)
        )
            GameEvent.Get<IWelfareUI>().ShowMainUpPoolUI(UpPoolPageType.LoginWelfare);
    }

    private void OnClickSampleBtn()
    {
        if (Box is not { } box || BagWeaponConfigMgr.Instance.GetBagWeaponConfig((int)box.UpWeaponID) is not { } weapon)
            return;
        // Stored before the level starts. It is the number by which this page can be jumped to.
        BattleSys.Instance.SampleLevelJumpID = WayHere;
        BattleSys.Instance.StartSampleLevel(weapon.SampleID);
    }
}
