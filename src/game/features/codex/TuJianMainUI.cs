/*
 * Opens the codex window and its two tips when the matching events are raised, and runs the window
 * with its tabs for monsters and weapons. TuJianMainUI builds the pages and tabs in OnCreate; Init
 * then picks the tab and passes the wanted child page on to it. The tab numbers are the values of
 * TuJianType, so the same number names a tab, a page and a kind of entry. CodexLook holds the
 * texts, colours and the claim of a reward that both kinds share.
 */
namespace Holm.Game;

/// <summary>Opens the codex and its tips for whoever asks.</summary>
public sealed class TuJianUIController : IUiController
{
    /// <summary>
    /// Each window opens asynchronously, and its Init runs in the callback, once there is a window
    /// to fill.
    /// </summary>
    public void RegUIMessage()
    {
        GameEvent.AddListener<int, int>(
            ITuJianUI_Event.ShowTuJianUI,
            static (tab, page) => UISys.Mgr.ShowFullWindowAsync<TuJianMainUI>(window => window.Init(tab, page))
        );
        GameEvent.AddListener<int, bool>(
            ITuJianUI_Event.ShowMonsterTuJianTipsUI,
            static (id, isBlack) => UISys.Mgr.ShowWindowAsync<TuJianTipsUI>(window => window.Init(id, isBlack))
        );
        GameEvent.AddListener<int, bool>(
            ITuJianUI_Event.ShowEquipTuJianTipsUI,
            static (id, isBlack) => UISys.Mgr.ShowWindowAsync<TuJianEquipTipsUI>(window => window.Init(id, isBlack))
        );
    }
}

/// <summary>A page of the codex, which can be told where to open.</summary>
public class TuJianPageBase : ChildPageBase
{
    /// <summary>
    /// Does nothing by default, so a page without inner tabs needn't override it.
    /// </summary>
    public virtual void Init(int index) { }
}

/// <summary>The codex: monsters and weapons.</summary>
[Template("TuJianMainUI")]
public sealed partial class TuJianMainUI : UIWindow
{
    /// <summary>
    /// Constants, because the pattern in Init accepts nothing else.
    /// </summary>
    private const int Monsters = (int)TuJianType.TUJIAN_TYPE_MONSTER,
        Weapons = (int)TuJianType.TUJIAN_TYPE_BAG_WEAPON;

    private SwitchPageMgr m_switchPageMgr = null!;

    public override bool IsFullScreen => true;

    public void Init(int type, int childPage)
    {
        // Any other number is ignored, and the window stays as it is.
        if (type is Monsters or Weapons)
        {
            m_switchPageMgr.SwichPage(type);
            // A negative childPage means no wish: the page opens in its own way.
            if (childPage >= 0)
                m_switchPageMgr.GetChildPageById<TuJianPageBase>(type)?.Init(childPage);
        }
    }

    protected override void OnCreate()
    {
        // Order matters: the manager must exist before pages are bound, the pages before the tabs
        // are created, and the tabs before they get icons and red dots.
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        m_switchPageMgr.BindChildPage<TuJianMonsterPage>(Monsters, Texts.Codex.TabMonsters);
        m_switchPageMgr.BindChildPage<TuJianWeaponPage>(Weapons, Texts.Codex.TabWeapons);
        // needSwitch is false because Init chooses the page; switching here as well would open
        // monsters first even when weapons were asked for.
        m_switchPageMgr.CreatTab<BarTab>(Monsters, needSwitch: false);
        m_switchPageMgr.SetTabIcon(Monsters, "monsters/goblin");
        m_switchPageMgr.SetTabIcon(Weapons, "weapons/crossbow");
        // The check itself is handed over, not its present result, so the dot can be worked out
        // again later.
        m_switchPageMgr.SetTabRedNode(Monsters, TuJianDataMgr.Instance.CheckMonsterRedPoint);
        m_switchPageMgr.SetTabRedNode(Weapons, TuJianDataMgr.Instance.CheckEquipRedPoint);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundTuJianOpen);
    }

    protected override void OnDestroy() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundTuJianClose);

    private void OnClickCloseBtn() => Close();
}

/// <summary>What the pages of monsters and of weapons say and show alike.</summary>
internal static class CodexLook
{
    public const string Unknown = "? ? ?";

    /// <summary>What isn't collected yet is a silhouette.</summary>
    public static Color Tint(bool isBlack) => isBlack ? Color.Parse("#1B1F45") : Color.white;

    /// <summary>
    /// Fills the amount and the currency's name into the text that stands in for the description of
    /// something not collected.
    /// </summary>
    public static string Hint(int currency, int count) =>
        G.R(Texts.Codex.FirstMeeting, count, UICommonCfg.GetCurrencyName((CurrencyType)currency));

    public static string IconOf(int currency) => BootyHelper.GetCurrencyBaseShowData((CurrencyType)currency).Icon;

    /// <summary>
    /// With 3 of 12 the bar stands at 0.25 and reads 3/12. The cast makes it a division of floats,
    /// as whole numbers would give 0. With none to collect it shows 0 and -/-, which avoids
    /// dividing by zero.
    /// </summary>
    public static void SetCollected(this ProgressBar bar, int collected, int all) =>
        bar.Set(all == 0 ? 0 : collected / (float)all, all == 0 ? "-/-" : $"{collected}/{all}");

    /// <summary>The cells make no sound of their own, as a tip brings one.</summary>
    public static void Claim(int id, TuJianType type)
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundClick_1);
        // Only sends the request; the entry changes when the server's next data comes in.
        TuJianNetMgr.Instance.SendRecvTuJianAward(id, (int)type);
    }
}
