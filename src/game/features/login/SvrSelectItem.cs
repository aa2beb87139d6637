/*
 * Draws one world's row and one area's tab for the server window. That window fills and marks the
 * rows, and reads AreaIdx back from a tab to find its worlds.
 */
namespace Holm.Game;

[Template("SvrSelectItem")]
public sealed partial class SvrSelectItem : UIEventItem<SvrSelectItem>
{
    private static readonly string[] s_islands =
    [
        "chapter-harbour",
        "chapter-1-meadow",
        "chapter-3-frost",
        "chapter-2-canyon",
        "chapter-mill",
    ];

    public void UpdateUI(WorldInfo world)
    {
        // The picture follows from the id alone, so a world keeps it in every list: world 7 gives
        // 7 % 5 = 2, the third name. The cast keeps the index from going negative.
        UICommonCfg.SetSprite(m_imgIsland, s_islands[(uint)world.world_id % s_islands.Length]);
        m_textSvrName.text = world.name;
        UICommonCfg.SetSprite(m_imgSvrState, world.StateIconName);
        var role = DataCenterSys.Instance.DirMgr.GetAccoundSvrLoginInfo(world.world_id);
        m_textHeroLv.text =
            role == null ? G.R(Texts.Login.NoRoleHere) : TextConfigMgr.Instance.GetText(Texts.Login.Level, role.m_playerLevel);
    }

    public void SetState(bool selected)
    {
        m_goSelectNode.SetActive(selected);
        m_goNoSelectNode.SetActive(!selected);
    }
}

[Template("SvrSelectTab")]
public sealed partial class SvrSelectTab : SwitchTabItem
{
    /// <summary>
    /// Stays -1 until UpdateUI gives the tab its area.
    /// </summary>
    public int AreaIdx { get; private set; } = -1;

    public void UpdateUI(int area, int beginIdx, int endIdx)
    {
        AreaIdx = area;
        m_textName.text = TextConfigMgr.Instance.GetText(TextDefine.ID_LABEL_SELECT_SVR_GROUP, beginIdx, endIdx);
    }
}
