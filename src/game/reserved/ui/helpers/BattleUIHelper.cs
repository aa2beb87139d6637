namespace Holm.Game;

public static partial class BattleUIHelper
{
    /// <summary>The skills that are about to be learned, for the result.</summary>
    public static List<SkillItemCfg> GetResultRandomSkillDatas(ulong roleId, List<uint>? willLearnBuildList) =>
        [
            .. (willLearnBuildList ?? [])
                .Where(static id => SkillConfigMgr.Instance.GetBuildConfig(id) != null)
                .Select(static id => new SkillItemCfg((int)id, 0, 0)),
        ];
}
