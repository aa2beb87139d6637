/*
 * Hosts the shelf, store and skill pages behind one row of tabs. OnCreate binds each page under
 * the number of its ManHuaPageType, and Init then switches to the page asked for. The same number
 * serves for the tab, its icon and its red dot, while m_manHuaTabTypes records which pages may be
 * switched to.
 */
namespace Holm.Game;

public enum ManHuaPageType
{
    NONE,
    BOOK_SHELF,
    BOOK_STORE,
    BOOK_SKILL,
}

/// <summary>A page that can be told where to open.</summary>
public class ManHuaPageBase : ChildPageBase
{
    /// <summary>
    /// Does nothing by default, so a page that has no inner places to open can ignore the index.
    /// </summary>
    public virtual void Init(int index) { }
}

/// <summary>Comics: the own shelf, the store, and their skills.</summary>
[Template("ManHuaMainUI")]
public sealed partial class ManHuaMainUI : UIWindow
{
    private readonly List<ManHuaPageType> m_manHuaTabTypes = [];
    private SwitchPageMgr m_switchPageMgr = null!;

    public override bool IsFullScreen => true;

    private static ManHuaDataMgr Comics => ManHuaDataMgr.Instance;

    /// <summary>In place of an empty shelf the store opens.</summary>
    public void Init(ManHuaPageType type, int childPage)
    {
        if (type == ManHuaPageType.BOOK_SHELF && Comics.ManHuaIds.Count == 0)
            type = ManHuaPageType.BOOK_STORE;
        // A type without a tab, such as NONE, leaves the window on the page it had.
        if (CheckIsOpen(type))
        {
            m_switchPageMgr.SwichPage((int)type);
            // A negative childPage means no particular place. The page is fetched after the
            // switch, and one that isn't a ManHuaPageBase is meant to be passed over.
            if (childPage >= 0)
                m_switchPageMgr.GetChildPageById<ManHuaPageBase>((int)type)?.Init(childPage);
        }
    }

    public bool CheckIsOpen(ManHuaPageType type) => m_manHuaTabTypes.Contains(type);

    protected override void RegisterEvent() => AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());

    protected override void OnCreate()
    {
        CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency);
        // Must exist before the first CreateTab, which binds pages to it.
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        CreateTab<ManHuaBookShelfPage>(ManHuaPageType.BOOK_SHELF, Texts.Comics.TabMine, "features/comics", Comics.CheckBookShelf);
        CreateTab<ManHuaBookStorePage>(ManHuaPageType.BOOK_STORE, Texts.Comics.TabAll, "features/shop", Comics.CheckBookStore);
        CreateTab<ManHuaBookSkillPage>(ManHuaPageType.BOOK_SKILL, Texts.Comics.TabSkills, "items/bright-idea", Comics.CheckBookSkill);
    }

    private void CreateTab<T>(ManHuaPageType type, TextDefine caption, string icon, Func<bool> isRed)
        where T : ChildPageBase, new()
    {
        m_manHuaTabTypes.Add(type);
        m_switchPageMgr.BindChildPage<T>((int)type, caption);
        // No tab is switched to while they are being built; Init picks the page afterwards.
        m_switchPageMgr.CreateSingleTab<BarTab>((int)type, switchTo: false);
        m_switchPageMgr.SetTabIcon((int)type, icon);
        m_switchPageMgr.SetTabRedNode((int)type, isRed);
    }

    private void OnClickCloseBtn() => Close();
}
