/*
 * Shows today's building progress with its reward boxes, the kinds of building a member can pay
 * for, and the log of who built. The boxes and building cards are made from the config when the
 * window is created, and later events only refresh them. The figures come from JiaZuDataMgr.
 * Building or claiming a box sends a request and changes nothing on screen by itself; the redraw
 * follows when the new data raises an event. The two Init methods must run before the first
 * OnUpdateJiaZuData, which takes their lists as filled.
 */
namespace Holm.Game;

/// <summary>The building site: what a member can build today, and the boxes that all of them earn together.</summary>
[Template("JiaZuBuildUI")]
public sealed partial class JiaZuBuildUI : UIWindow
{
    private UIRecycleListWidget<JiaZuBuildMsgItem> m_messages = null!;
    private JiaZuBuildBoxTips m_boxTips = null!;
    private List<JiaZuBuildRewardBoxItem>? m_boxRewardItems;
    private List<JiaZuBuildItem>? m_jiaZuBuildItems;

    private static JiaZuDataMgr Data => JiaZuDataMgr.Instance;

    protected override void BindMemberProperty()
    {
        m_messages = CreateWidget<UIRecycleListWidget<JiaZuBuildMsgItem>>(m_scrollList.sceneObject)!;
        // Starts with no rows; RefreshMsg sets the count. Rows read the shared log by index when
        // drawn.
        m_messages.Init(0, m_itemMsg, static (row, i) => row.Init(Data.BuildLogList[i]));
        CreateWidgetByType<CurrencyDisplayBlock>(m_rectCurrencyParent)!
            .SetShowType(CurrencyType.CURRENCY_GOLD, CurrencyType.CURRENCY_DIAMOND, CurrencyType.CURRENCY_LEAGUE_GONGXIAN);
        // One tip for all the boxes. OnClickBox fills it with the box that was clicked.
        m_boxTips = CreateWidgetByType<JiaZuBuildBoxTips>(m_transform, false)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuData, OnUpdateJiaZuData);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuBaseData, OnUpdateJiaZuData);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuPlayerData, OnUpdateJiaZuData);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuLogData, RefreshMsg);

        // Boxes give bricks, which the bag has only after the guild has spoken.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshBuildItem);
    }

    protected override void OnCreate()
    {
        m_textPointsName.text = G.R(Texts.Guild.Today);
        InitBox();
        InitBuildItem();
        OnUpdateJiaZuData();
        RefreshMsg();
    }

    private void InitBox()
    {
        var boxes = Data.GetBuildProgressCfg();
        AdjustIconNum(ref m_boxRewardItems, boxes.Count, m_tfChests, m_itemBox);
        foreach (var (i, box) in m_boxRewardItems.Index())
        {
            // Spreads the boxes evenly along the bar, whatever points they ask for: four boxes
            // stand at 0.25, 0.5, 0.75 and 1. The 1f keeps the division from being cut to whole
            // numbers.
            box.SetCfg(boxes[i], (i + 1f) / boxes.Count);
            // Hands over the box, not its state, so that the state is judged at the click.
            box.BindClickEvent(_ => OnClickBox(box));
        }
    }

    private void InitBuildItem()
    {
        var rows = JiaZuCfgMgr.Instance.GetJiaZuBuildConfigList();
        AdjustIconNum(ref m_jiaZuBuildItems, rows.Count, m_tfBuildNode, m_itemBuild);
        for (var i = 0; i < rows.Count; i++)
            m_jiaZuBuildItems[i].SetCfg(rows[i], i);
    }

    private void OnUpdateJiaZuData()
    {
        RefreshInfo();
        RefreshBoxInfo();
        RefreshBuildItem();
    }

    private void RefreshBuildItem() => m_jiaZuBuildItems!.ForEach(static card => card.RefreshData());

    private void RefreshInfo()
    {
        m_textJiaZuName.text = Data.JiaZuName;
        m_textJiaZuLv.text = G.R(TextDefine.ID_LABEL_JIAZU_LV, Data.JiaZuLevel);
        m_sliderProgressExp.ShowExp();
        var art = JiaZuCfgMgr.Instance.GetJiaZuBuildBgCfg(Data.JiaZuLevel);
        // A level without art, or with an empty name for it, keeps the picture that is there.
        if (art is { TopBackgroundRes: not "" })
            UICommonCfg.SetSprite(m_imgBg, art.TopBackgroundRes);
        if (art is { MiddleBackgroundRes: not "" })
            UICommonCfg.SetSprite(m_imgBottomBG, art.MiddleBackgroundRes);
    }

    private void RefreshBoxInfo()
    {
        m_textPoints.text = $"{Data.DailyBuildProgress}";
        m_boxRewardItems!.ForEach(static box => box.RefreshData());
        // The bar is measured in boxes, not in points, to match their even spacing. With four
        // boxes, two passed fill it to 0.5, which is where the second box stands.
        var passed = GuildLooks.BoxesPassed(Data.DailyBuildProgress, m_boxRewardItems.Select(static box => (float)box.Cfg.DailyProgress));
        // The divisor is at least 1, so an empty table does not divide by zero.
        m_progressPoints.value = passed / Math.Max(1, m_boxRewardItems.Count);
    }

    private void RefreshMsg()
    {
        // Newest first, sorted in the shared list itself. It must come before the count is set,
        // because the rows fetch their entry by index.
        Data.BuildLogList.Sort(static (a, b) => b.BuildTime.CompareTo(a.BuildTime));
        m_goNotRecard.SetActive(Data.BuildLogList.Count == 0);
        m_messages.SetItemCount(Data.BuildLogList.Count);
    }

    private void OnClickBox(JiaZuBuildRewardBoxItem box)
    {
        // A box that can be claimed is claimed at once, named to the server by the points it asks
        // for. In any other state the click explains the box instead.
        if (box.BoxState == ClaimState.Claim)
            JiaZuNetMgr.Instance.SendJiaZuBuildRewardReq(box.Cfg.DailyProgress);
        else
            m_boxTips.RefreshTips(box.Cfg, box);
    }

    private void OnClickCloseBtn() => Close();
}

public sealed class JiaZuBuildRewardBoxItem : GuildBox
{
    /// <summary>
    /// Place along the bar, from above 0 up to 1, as worked out in InitBox.
    /// </summary>
    private float m_at;

    public CSLeagueBuildProgressCfgEntry Cfg { get; private set; } = null!;

    /// <summary>
    /// Worked out at each reading from two facts: whether the player has taken this box, and
    /// whether today's progress has reached it. Exactly the asked points are enough.
    /// </summary>
    public ClaimState BoxState =>
        ClaimButton.StateOf(
            JiaZuDataMgr.Instance.CheckBuildProgressHasGet((int)Cfg.DailyProgress),
            JiaZuDataMgr.Instance.DailyBuildProgress >= Cfg.DailyProgress
        );

    public void SetCfg(CSLeagueBuildProgressCfgEntry cfg, float at) => (Cfg, m_at) = (cfg, at);

    /// <summary>
    /// Needs SetCfg first, since Cfg is null until then.
    /// </summary>
    public void RefreshData() => Draw(m_at, Cfg.BoxIcon, Cfg.DailyProgress, BoxState == ClaimState.Claim, BoxState == ClaimState.Done);
}

/// <summary>A kind of building: what it costs and brings.</summary>
[Template("JiaZuBuildUI/m_itemBuild")]
public sealed partial class JiaZuBuildItem : UIEventItem<JiaZuBuildItem>
{
    private const uint CostsMoney = 1,
        CostsGoods = 2;

    /// <summary>
    /// Looks go by the card's place in the list, not by its BuildID, so reordering the config rows
    /// moves the pictures to other buildings.
    /// </summary>
    private static readonly (string Picture, string Stage)[] s_looks =
    [
        ("guild-work-brick", "stage-2-green"),
        ("guild-work-paint", "stage-3-blue"),
        ("guild-work-tower", "stage-4-purple"),
    ];

    public LeagueBuildConfig Cfg { get; private set; } = null!;

    /// <summary>
    /// Builds left today: a limit of 3 with 1 done leaves 2. Anything below 1 counts as none.
    /// </summary>
    private long Left => Cfg.DailyFrequencyLimit - JiaZuDataMgr.Instance.GetBuildCnt(Cfg.BuildID);

    /// <summary>
    /// Meant to run once for a card: AddGain creates a new cell at each call, so a second run would
    /// show the gains twice.
    /// </summary>
    public void SetCfg(LeagueBuildConfig cfg, int index)
    {
        Cfg = cfg;
        // Rows beyond the table of looks keep the pictures of the template.
        if (index < s_looks.Length)
        {
            UICommonCfg.SetSprite(m_imgTuBiao, s_looks[index].Picture);
            UICommonCfg.SetSprite(m_imgBg, s_looks[index].Stage);
        }
        m_textTitle.text = cfg.BuildName;
        m_textDes.text = G.R(TextDefine.ID_LABEL_JIAZU_JISI, cfg.GetBuildProgress);
        AddGain(LeagueParamType.LEAGUE_BUILD_EXP_ITEMID, cfg.GetLeagueExp);
        AddGain(LeagueParamType.LEAGUE_BUILD_GONGXIAN_ITEMID, cfg.GetLeagueCtb);
    }

    public void RefreshData()
    {
        m_textCnt.text = G.R(TextDefine.ID_LABEL_JIAZU_SHENGYUCISHU, Left);
        // These two tests are opposites, so exactly one of the buttons shows.
        m_btnBuild.sceneObject.SetActive(Left > 0);
        m_btnNoBuild.sceneObject.SetActive(Left < 1);
        // Any cost type other than goods is drawn as money.
        if (Cfg.CostType == CostsGoods)
            m_btnBuild.SetItemCost(Cfg.CostItemID, (uint)Cfg.CostItemCnt);
        else
            m_btnBuild.SetCost((CurrencyType)Cfg.CostCurrency, Cfg.CostCurrencyCnt);
    }

    private void AddGain(LeagueParamType item, int count)
    {
        var cell = CreateWidgetByType<RewardItem>(m_tfAwardContent)!;
        // The parameter holds the id of the item that stands for this gain. It is read as a float
        // and cast back to a whole number.
        cell.InitItem((uint)JiaZuCfgMgr.Instance.GetFloatParam(item), count, BootyItemType.BOOTY_ITEM_TYPE_GOODS);
        cell.SetNumStr($"{count}");
    }

    private void OnClickBuildBtn()
    {
        // Tested again at the click and not left to the hidden button alone.
        if (Left < 1)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_BUILD_CNT_FULL);
        else if (
            Cfg.CostType == CostsGoods
            || Cfg.CostType == CostsMoney && ActorHelper.CheckCurrencyEnough((CurrencyType)Cfg.CostCurrency, Cfg.CostCurrencyCnt, true)
        )
            JiaZuNetMgr.Instance.SendJiaZuBuildReq(Cfg.BuildID);
    }
}

[Template("JiaZuBuildUI/m_itemMsg")]
public sealed partial class JiaZuBuildMsgItem : UILoopItemWidget
{
    public void Init(LeagueBuildLogEntry entry) =>
        m_textMsg.text = G.R(TextDefine.ID_LABEL_JIAZU_BUILD_ADD_EXP, entry.RoleName, entry.DailyAddGangExp);
}
