/*
 * Shows the guild's events as cards, one for each row of the activity table. RefreshActivity
 * throws the old cards away and builds new ones, and the row's FuncID decides the class of the
 * card. Init draws what the cards have in common and then calls the virtual Refresh, where a card
 * with a changing state adds its own. The base versions of Refresh and the button methods do
 * nothing, so a card without overrides just shows its text.
 */
namespace Holm.Game;

/// <summary>The guild's events, a card each.</summary>
[Template("JiaZuActivityUI")]
public sealed partial class JiaZuActivityUI : UIWindow
{
    private readonly List<JiaZuActivityItemBase> m_actItemList = [];

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void RefreshActivity()
    {
        // The cards are destroyed before the list is cleared, since the list holds the references
        // needed to do it.
        m_actItemList.ForEach(static card => card.Destroy());
        m_actItemList.Clear();
        foreach (var row in JiaZuCfgMgr.Instance.GetActivityConfigs())
        {
            // The boss is the one event with a class of its own; other rows get the plain card and
            // type 0. A new event that reacts to its buttons needs a branch here.
            if (row.FuncID == (uint)FuncType.FUNC_TYPE_LEAGUE_BOSS)
                Add<JiaZuActivityBossItem>(FuncType.FUNC_TYPE_LEAGUE_BOSS, row);
            else
                Add<JiaZuActivityNullItem>(0, row);
        }
    }

    protected override void OnCreate() => RefreshActivity();

    private void Add<T>(FuncType type, LeagueActivityConfig row)
        where T : JiaZuActivityItemBase, new()
    {
        var card = CreateWidgetByTemplate<T>(m_itemActivity, m_tfActivityNode)!;
        card.Init(type, row);
        m_actItemList.Add(card);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>An event's card. A row that names no event only keeps a place.</summary>
[Template("JiaZuActivityUI/m_itemActivity")]
public partial class JiaZuActivityItemBase : UIEventItem<JiaZuActivityItemBase>
{
    public FuncType FType { get; private set; }

    public void Init(FuncType funcType, LeagueActivityConfig cfg)
    {
        // Set before Refresh is called below, because the boss card reads it there.
        FType = funcType;
        // Both ids must be 0. Such a row shows the empty side of the card and leaves early, so
        // Refresh is not called for it.
        var isEmpty = cfg is { ActivityID: 0, FuncID: 0 };
        m_goAct.SetActive(!isEmpty);
        m_goNoAct.SetActive(isEmpty);
        if (isEmpty)
            return;

        UICommonCfg.SetSprite(m_imgBg, cfg.BackgroundImage);
        // Without a system row or a tip in it, the text already on the card stays.
        m_textNoOpen.text = JiaZuCfgMgr.Instance.GetSystemCfg((int)funcType)?.OpenTip ?? m_textNoOpen.text;
        m_textTitle.text = cfg.ActivityName;
        m_textTitle.color = UICommonCfg.ParseColor(cfg.NameColor);
        m_textTitle.outlineColor = UICommonCfg.ParseColor(cfg.NameOutlineColor);
        m_textActTime.text = cfg.TimeDesc;
        Refresh();
    }

    protected virtual void Refresh() { }

    protected virtual void OnClickRuleBtn() { }

    protected virtual void OnClickGoBtn() { }

    /// <summary>Veils the card until the guild has the level for it.</summary>
    protected void UpdateUnLock()
    {
        // Swaps the same two nodes that Init set, so it has to run after Init has chosen them. The
        // boss card does so from Refresh.
        var isOpen = JiaZuDataMgr.Instance.CheckFuncOpenByLevel(FType);
        m_goNoAct.SetActive(!isOpen);
        m_goAct.SetActive(isOpen);
    }
}

public sealed class JiaZuActivityNullItem : JiaZuActivityItemBase;

public sealed class JiaZuActivityBossItem : JiaZuActivityItemBase
{
    /// <summary>
    /// The card can change while the window is open: the feature may open, the boss data may
    /// arrive, or an event may start or end. Each of these redraws it.
    /// </summary>
    protected override void RegisterEvent()
    {
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => Refresh());
        AddUIEvent(IJiaZuBossUI_Event.UpdateJiaZuBossData, Refresh);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, Refresh);
    }

    protected override void Refresh()
    {
        // Two separate gates. This one hides the whole card while the feature is closed to the
        // player; the next leaves it visible but veiled until the guild's level is enough.
        Show(FuncOpenMgr.Instance.CheckFuncOpen(FType));
        UpdateUnLock();
        ShowDot(m_goRedPoint, JiaZuBossDataMgr.Instance.CheckEntryRed);
    }

    protected override void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Guild.BossDays));

    protected override void OnClickGoBtn() => GameEvent.Get<IJiaZuBossUI>().ShowJiaZuBossMainUI();
}
