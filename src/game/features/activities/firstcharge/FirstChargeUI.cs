/*
 * Shows the first-purchase gifts, one tier at a time, with tabs to change between them. Init fills
 * the tabs and picks a tier through CheckDanWei; SetDanWei then marks its tab and has
 * FirstChargeItem draw it. Later pushes and purchases arrive at OnRefreshUI, which updates the
 * tier in place, or moves to another or closes once it is finished. The tabs and the item keep
 * just the tier's number and ask FirstChargeDataMgr for its data each time.
 */
namespace Holm.Game;

/// <summary>The gifts for a first purchase, each a tab until all its days are claimed.</summary>
[Template("FirstChargeUI")]
public sealed partial class FirstChargeUI : UIWindow
{
    private TabRow<FirstChargeTab> m_tabs = null!;
    private List<uint> m_tiers = [];
    private FirstChargeItem m_chargeItem = null!;
    private uint m_danwei = 1;

    private static FirstChargeDataMgr Gifts => FirstChargeDataMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(uint danwei)
    {
        // A copy, so that positions in m_tiers go on matching the tabs when the manager's own list
        // changes.
        m_tiers = [.. Gifts.GetDanWeiList()];
        m_tabs.Fill(m_tiers, static (tab, tier) => tab.Init(tier));
        RefreshActivate();
        ShowOrClose(danwei);
    }

    /// <summary>That tier, or the first that isn't finished; 0 when all are.</summary>
    public uint CheckDanWei(uint danwei)
    {
        // Brings the number into the range from 1 to ChargeMaxCount: with three tiers, 0 becomes 1
        // and 5 becomes 3. With a count of 0 the result is 0, which ShowOrClose takes as a reason
        // to close.
        var tier = Math.Min(Math.Max(danwei, 1), (uint)Gifts.ChargeMaxCount);
        return IsFinished(tier) ? Gifts.GetDanWeiList().FirstOrDefault(other => !IsFinished(other)) : tier;
    }

    public void SetDanWei(uint danwei)
    {
        m_danwei = danwei;
        m_tabs.Mark(m_tiers.IndexOf(danwei));
        m_chargeItem.RefreshItem(danwei);
    }

    protected override void BindMemberProperty()
    {
        m_tabs = new(this, m_tfTabNode, index => OnClickTab(m_tabs[index]), m_itemTab) { Waits = true };
        m_chargeItem = CreateWidget<FirstChargeItem>(m_itemFirstCharge)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IWelfareUI_Event.RefreshFirstCharge, OnRefreshUI);
        AddUIEvent(IShopLogicEvent_Event.OnChargeDataChange, OnRefreshUI);
    }

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundShouChong);

    protected override void OnDestroy() => GameEvent.Get<IWelfareUI>().OnFirstChargeUIClose();

    /// <summary>
    /// A tier the manager doesn't know counts as unfinished, but one that lacks its description or
    /// state counts as finished, through IsGetAll.
    /// </summary>
    private static bool IsFinished(uint tier) => Gifts.GetChargeData(tier) is { IsGetAll: true };

    /// <summary>
    /// Gives the tabs two tests by index: whether something can be claimed, and whether the tier is
    /// open with days left.
    /// </summary>
    private void RefreshActivate() =>
        m_tabs.Refresh(i => m_tabs[i].Data is { IsCanGet: true }, i => m_tabs[i].Data is { IsGetAll: false, IsOpen: true });

    private void ShowOrClose(uint danwei)
    {
        if (CheckDanWei(danwei) is not 0 and var tier)
            SetDanWei(tier);
        else
            Close();
    }

    private void OnRefreshUI()
    {
        RefreshActivate();
        // A tier that has just been finished gives way to the first unfinished one. Otherwise
        // RefreshData is enough, and the prize and its model aren't built again.
        if (IsFinished(m_danwei))
            ShowOrClose(m_danwei);
        else
            m_chargeItem.RefreshData();
    }

    private void OnClickTab(FirstChargeTab tab)
    {
        if (tab.Data is { IsOpen: true })
            SetDanWei(tab.DanWei);
        else
            UIManager.ShowTipMsg(Texts.Events.OpensLater);
    }

    private void OnClickCloseBtn() => Close();
}

public sealed class FirstChargeTab : SwitchTabItem
{
    public uint DanWei { get; private set; }
    public FirstChargeData? Data => FirstChargeDataMgr.Instance.GetChargeData(DanWei);

    public void Init(uint danwei)
    {
        // Must be set before Data is read, as Data looks the tier up by it.
        DanWei = danwei;
        sceneObject.name = $"tier{danwei}";
        if (Data?.Cfg is { } cfg)
        {
            SetTabIcon(cfg.TabIcon);
            SetTabIconPos(new Vector2(cfg.TabIconX, cfg.TabIconY), new Vector2(cfg.TabIconX, cfg.TabIconY));
            UpdateTabName(cfg.TabName);
        }
    }
}

/// <summary>One tier: its prize on a stage, its three days, and the one thing to do now.</summary>
[Template("FirstChargeUI/m_itemFirstCharge")]
public sealed partial class FirstChargeItem : UIWindowWidget
{
    private const byte ShowsPicture = 1;
    private const int MostDays = 3;

    private List<FirstChargeDayRow>? m_days = [];
    private UIActorWidget? m_actorModel;
    private uint m_danwei;
    /// <summary>
    /// Set once the first day's claim has been sent for the tier on show, and lowered by
    /// RefreshItem.
    /// </summary>
    private bool m_isReqClickGet;

    private FirstChargeData? Tier => FirstChargeDataMgr.Instance.GetChargeData(m_danwei);

    public void RefreshItem(uint danwei)
    {
        // Tier reads m_danwei, so the number is stored before the description is asked for.
        m_danwei = danwei;
        m_isReqClickGet = false;
        if (Tier?.Cfg is not { } cfg)
            return;

        m_textHeadline.text = cfg.Title;
        m_textWords.text = cfg.ShowText;
        m_textName.text = cfg.MinTitle;
        m_goName.SetActive(cfg.MinTitle != "");
        UICommonCfg.SetSprite(m_goName.GetComponent<Image>(), cfg.MinTitleBg);
        UICommonCfg.SetSprite(m_imgBanner, cfg.ShowPicBg);
        ShowPrize(cfg);

        // Shows at most three days: a gift of five days still gets three rows. BootyList needs an
        // entry for each row.
        AdjustIconNum(ref m_days, Math.Min(cfg.TotalAwardDays, MostDays), m_tfDays, m_itemDay);
        for (var i = 0; i < m_days.Count; i++)
            m_days[i].Init(i + 1, cfg.BootyList[i]);
        RefreshData();
    }

    public void RefreshData()
    {
        // Needs both the description and the state; until both are there the buttons and rows stay
        // as they are.
        if (Tier is not { Cfg: { } cfg, Data: { } data } tier)
            return;
        // The first day is claimed without a click. The flag is raised before sending, so that
        // further refreshes arriving before AwardDays changes don't send the claim again.
        if (tier.IsCanGet && data.AwardDays == 0 && !m_isReqClickGet)
        {
            m_isReqClickGet = true;
            OnClickGetBtn();
        }

        // Just one of the three buttons shows: buy while the tier isn't activated, claim when a
        // day is ready, and otherwise the finished one, whose text tells whether to come back
        // tomorrow or that all is claimed.
        m_btnCharge.sceneObject.SetActive(!tier.IsActivate);
        m_btnCharge.SetGoods((uint)cfg.GoodsID);
        m_btnGet.sceneObject.SetActive(tier is { IsActivate: true, IsCanGet: true });
        m_btnGetComplete.sceneObject.SetActive(tier is { IsActivate: true, IsCanGet: false });
        m_textGetComplete.text = G.R(tier.IsGetAll ? Texts.Events.AllClaimed : Texts.Events.Tomorrow);
        // With one day claimed and another ready, row 0 is taken, row 1 is due and row 2 is
        // neither.
        for (var i = 0; i < m_days!.Count; i++)
            m_days[i].SetState(isTaken: i < data.AwardDays, isDue: tier.IsCanGet && i == data.AwardDays);
    }

    protected override void OnCreate()
    {
        CreateUIEffect(CommonEffectID.Effect_shouchong_02, m_tfPrizeEffect);
        CreateUIEffect(CommonEffectID.Effect_shouchong_title, m_tfTitleEffect);
    }

    private void ShowPrize(CSFirstKJActCfgEntry cfg)
    {
        // The last tier's model goes first; otherwise it would stay on the stage beside the new
        // one, or behind a picture.
        m_actorModel?.Destroy();
        m_actorModel = null;
        m_imgModel.sceneObject.SetActive(cfg.ShowType == ShowsPicture);
        if (cfg.ShowType == ShowsPicture)
        {
            UICommonCfg.SetSprite(m_imgModel, cfg.ShowPic);
            m_imgModel.rectTransform.anchoredPosition = new Vector2(cfg.ShowPicX, cfg.ShowPicY);
            return;
        }
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfModel);
        // Without a current player the model is looked up for ROLE_BODY_NONE.
        var body = PlayerData.Current?.BodyType ?? RoleBodyType.ROLE_BODY_NONE;
        m_actorModel?.UpdateModel(UIActorModelType.None, ModelConfigMgr.Instance.GetModelFor(body, (uint)cfg.ShowModule));
    }

    private void OnClickChargeBtn() => Offers.Buy((uint)(Tier?.Cfg?.GoodsID ?? 0));

    private void OnClickGetBtn() => WelfareNetMgr.Instance.SendFirstChargeGiftAwardReq(m_danwei);
}

[Template("FirstChargeUI/m_itemFirstCharge/m_itemDay")]
public sealed partial class FirstChargeDayRow : UIWindowWidget
{
    private List<OrderSingleItem>? m_cells = [];

    public void Init(int day, CSBootyAwardList awards)
    {
        m_textDay.text = G.R(Texts.Events.Day, day);
        // Takes the first AwardItemCnt items, as the array may be longer than what is in use.
        this.Fill(
            ref m_cells,
            awards.AwardItem[..awards.AwardItemCnt],
            m_tfRewards,
            static (cell, award) => cell.InitData(award),
            m_itemReward
        );
    }

    public void SetState(bool isTaken, bool isDue)
    {
        // Cells are told whether they are taken, but not that they are due: that look belongs to
        // the whole row, which DayLooks paints.
        m_cells!.ForEach(cell => cell.SetGetState(false, isTaken));
        DayLooks.Paint(m_go, isTaken, isDue);
    }
}
