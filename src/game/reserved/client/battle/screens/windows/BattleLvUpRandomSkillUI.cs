/*
 * Gives the build config the item currently holds, null if none is set.
 */
namespace Holm.Game;

public sealed partial class BattleLvUpRandomSkillUIItem
{
    public ResDef.BuildConfig? GetCurItemCfg() => m_curBuildCfg;
}
