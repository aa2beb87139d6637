/*
 * Hosts the celebration's pages in one window with a tab for each part. OnCreate binds the pages
 * and tabs to SwitchPageMgr under the number of their XFCFTabType, and Init then picks the tab to
 * show, or closes the window if that part isn't open. The countdown and the rules text both follow
 * NowTab, which asks SwitchPageMgr for the current page.
 */
namespace Holm.Game;

public abstract class XFCFPageBase : ChildPageBase
{
    protected static XFCFDataMgr Party => XFCFDataMgr.Instance;

    /// <summary>Turns to a page within the page, where it has any.</summary>
    public virtual void Init(int index) { }
}

/// <summary>The celebration: a tab for each part that is open, with its time and its rules.</summary>
[Template("XFCFMainUI")]
public sealed partial class XFCFMainUI : UIWindow, IEventWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;

    public ActivityType? Event => ActivityType.ACTIVITY_TYPE_XIANJIE_ACT;

    private static XFCFDataMgr Party => XFCFDataMgr.Instance;
    private XFCFTabType NowTab => (XFCFTabType)m_switchPageMgr.GetCurShowType();

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(XFCFTabType type, int childPage)
    {
        if (!Party.IsOpen(type))
        {
            Close();
            return;
        }
        m_switchPageMgr.SwichPage((int)type);
        // A negative childPage leaves the page as it is; pages that don't override Init ignore the
        // index.
        if (childPage >= 0)
            m_switchPageMgr.GetChildPageById<XFCFPageBase>((int)type)?.Init(childPage);
    }

    protected override void OnCreate()
    {
        m_switchPageMgr = new SwitchPageMgr(m_tfTabNode, m_tfPageNode, this);
        // EndTimeOf is asked again at each switch, so the countdown belongs to the tab now shown.
        m_switchPageMgr.AddSwitchAction((_, _) => m_textLeftTime.CountTo(Party.EndTimeOf(NowTab)));
        AddTab<XFCFSevenSignPage>(XFCFTabType.Sign, Texts.Events.TabSignIn, Party.CheckSevenSignRedPoint);
        AddTab<XFCFTaskLiftPage>(XFCFTabType.Task, Texts.Events.TabTasks, Party.CheckTaskRedPoint);
        AddTab<XFCFRacingPage>(XFCFTabType.Game, Texts.Events.TabRace, Party.CheckShotArrowRedPoint);
        AddTab<XFCFGiftPage>(XFCFTabType.Gift, Texts.Events.TabPacks, Party.CheckGiftRedPoint);
    }

    private void AddTab<T>(XFCFTabType tab, TextDefine name, Func<bool> isRed)
        where T : XFCFPageBase, new()
    {
        // The page is bound and its tab made before GetTabById looks the tab up; the result is
        // used without a null check, so this order matters.
        m_switchPageMgr.BindChildPage<T>((int)tab, name);
        m_switchPageMgr.CreateSingleTab<FootTab>((int)tab, null, false);
        m_switchPageMgr.GetTabById((int)tab)!.Show(Party.IsOpen(tab));
        m_switchPageMgr.SetTabRedNode((int)tab, isRed);
    }

    private void OnClickRuleBtn()
    {
        // The last arm takes any tab but the three named, which here leaves the packs.
        var (title, rules) = NowTab switch
        {
            XFCFTabType.Sign => (Texts.Events.DailyGift, Texts.Events.SignInWords),
            XFCFTabType.Task => (Texts.Events.PartyTasks, Texts.Events.PartyTasksWords),
            XFCFTabType.Game => (Texts.Events.ArcheryRace, Texts.Events.ArcheryWords),
            _ => (Texts.Events.PartyPacks, Texts.Events.PartyPacksWords),
        };
        GameEvent.Get<ICommUI>().ShowCommRuleUITakeTitle(G.R(title), G.R(rules));
    }

    private void OnClickCloseBtn() => Close();
}
