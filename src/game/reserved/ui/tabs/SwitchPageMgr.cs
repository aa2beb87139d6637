/*
 * Makes tab items from a template object and finds child pages by class name.
 */
namespace Holm.Game;

public partial class SwitchPageMgr
{
    /// <summary>The same after an object only, and always with the switch.</summary>
    public void CreatTabByTemplate<T>(int initChildID, SceneObject? tabTemp, bool setSizeDelta = true)
        where T : SwitchTabItem, new()
    {
        // Without a template no item is made and the page isn't switched either.
        if (tabTemp == null)
        {
            DLogger.EditorFatal("the template of the tabs is missing: {0}", typeof(T).Name);
            return;
        }
        foreach (var tab in m_tabs)
            CreateItem<T>(tab, tabTemp, setSizeDelta);
        // Comes last, so that every tab has its item before the switch.
        SwichPage(initChildID);
    }

    /// <summary>
    /// Compares the class's short name, without its namespace; null if no page matches.
    /// </summary>
    public ChildPageBase? GetChildPageByName(string pageName) =>
        m_childPageDic.Values.FirstOrDefault(page => page.GetType().Name == pageName);
}
