namespace Holm.Game;

using Holm.Battle;

/// <summary>The skill tables as the screen needs them: costs, icons, and which effect a weapon's costume puts in place of another.</summary>
public sealed class SkillConfigMgr : Singleton<SkillConfigMgr>
{
    private const uint BySkill = 1,
        ByWeaponFashion = 2;

    private readonly ResDictionary<uint, SkillBaseConfg> m_dictSkill = new(row => row.SkillID);
    private readonly ResDictionary<uint, BuildConfig> m_dictBuild = new(row => row.BuildID);
    private readonly ResDictionaryList<uint, SkillEffectGroupConfig> m_dictEffectGroup = new(row => row.EffectGroupID);

    public SkillBaseConfg? GetSkillBaseConfig(uint skillID) => m_dictSkill.Get(skillID);

    public int GetSkillDispIdBySkillId(uint skillId) => (int)(m_dictSkill.Find(skillId)?.SkillDispID ?? 0);

    public BuildConfig? GetBuildConfig(uint buildID) => m_dictBuild.Find(buildID);

    public void PreloadEffectGroupConfigs() => _ = m_dictEffectGroup.Data;

    public string FindGroupPath(SkillEffectInfo effect, uint skillID, ActorEntity? caster) =>
        effect.m_useEffectGroupID && FindGroup(effect.m_effectGroupID, skillID, caster, out var path) is not null
            ? path
            : effect.m_templatePath;

    public string FindGroupPath(SkillBulletEffect effect, uint skillID, ActorEntity? caster) =>
        effect.m_useEffectGroupID && FindGroup(effect.m_effectGroupID, skillID, caster, out var path) is not null
            ? path
            : effect.m_templatePath;

    /// <summary>A group may say whether the effect keeps its own direction; an effect without one may look different when it flies to the left.</summary>
    public string FindGroupPath(SkillBulletEffect effect, uint skillID, ActorEntity? caster, ref bool keepSelfForward, float x)
    {
        if (effect.m_useEffectGroupID && FindGroup(effect.m_effectGroupID, skillID, caster, out var path) is { } found)
        {
            keepSelfForward = found.KeepEffectSelfFoward == 1;
            return path;
        }
        return !effect.m_useEffectGroupID && effect is { m_replaceByEnemyID: true, m_replaceTemplatePath: not "" } && x < 0
            ? effect.m_replaceTemplatePath
            : effect.m_templatePath;
    }

    /// <summary>The first row for the skill or for a costume that the player has, else the one for no costume.</summary>
    private SkillEffectGroupConfig? FindGroup(int groupId, uint skillID, ActorEntity? caster, out string path)
    {
        path = "";
        if (m_dictEffectGroup.Find((uint)groupId) is not { } rows)
            return null;
        SkillEffectGroupConfig? fallback = null;
        foreach (var row in rows)
        {
            if (row.EffectGroupParamType == ByWeaponFashion && row.EffectGroupParam == 0)
                fallback = row;
            else if (row.EffectGroupParamType == BySkill ? row.EffectGroupParam == skillID : HasFashion(caster, row.EffectGroupParam))
            {
                path = row.EffectPath[0];
                return row;
            }
        }
        path = fallback?.EffectPath[0] ?? "";
        return fallback ?? rows[0];
    }

    private static bool HasFashion(ActorEntity? caster, uint fashionId) =>
        caster != null && caster.CreateData.m_playerCreateParam is { } param && param.CheckHaveWeaponFashion((int)fashionId);
}
