/*
 * Gives the background rows as m_jiaZuBuildBgConfigList holds them, without filtering or sorting.
 */
namespace Holm.Game;

public sealed partial class JiaZuCfgMgr
{
    public List<LeagueBuildBackGroundResConfig> GetJiaZuBuildBgResConfigList() => m_jiaZuBuildBgConfigList.Data;
}
