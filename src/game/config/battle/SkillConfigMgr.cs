namespace Holm.Game;

using Holm.Battle;

/// <summary>The rows of one sub-skill, by rising number of stacks.</summary>
public sealed class SubSkillAttrData
{
    public List<SubSkillAttrConfig> m_listAttr { get; } = [];

    public void AddAttrItem(SubSkillAttrConfig row)
    {
        if (m_listAttr is [.., var last] && last.StackNum >= row.StackNum)
            DLogger.EditorFatal("invalid sub skill attr config, 重复SubSkillId[{0}] 叠加次数[{1}]", row.SkillID, row.StackNum);
        else
            m_listAttr.Add(row);
    }
}

/// <summary>The skill tables as the screen needs them: costs, icons, and which effect a weapon's costume puts in place of another.</summary>
public sealed class SkillConfigMgr : Singleton<SkillConfigMgr>
{
    private const uint BySkill = 1,
        ByWeaponFashion = 2;

    private readonly ResDictionary<uint, SkillBaseConfg> m_dictSkillBaseConfig = new(row => row.SkillID);
    private readonly ResDictionary<uint, SubSkillConfg> m_dictSubSkillConfig = new(row => row.SkillID);
    private readonly Dictionary<uint, SubSkillAttrData> m_dictSubAttrData = [];
    private readonly ResDictionaryList<uint, BuildLibraryConfig> m_dictBuildLibraryCfg = new(row => row.LibraryID);
    private readonly ResDictionaryList<uint, BuildConfig> m_dictBuildGroupCfg = new(row => row.GroupID);
    private readonly ResDictionary<uint, BuildConfig> m_dictBuildCfg = new(row => row.BuildID);
    private readonly ResDictionaryList<uint, SkillEffectGroupConfig> m_dicSkillEffectGroup = new(row => row.EffectGroupID);

    public SkillConfigMgr()
    {
        if (ResBinUtil.ReadResBin<SubSkillAttrConfig>() is not { } rows)
        {
            DLogger.EditorFatal("subskill attr config failed");
            return;
        }
        foreach (var row in rows)
        {
            m_dictSubAttrData.TryAdd(row.SkillID, new SubSkillAttrData());
            m_dictSubAttrData[row.SkillID].AddAttrItem(row);
        }
    }

    public SkillBaseConfg? GetSkillBaseConfig(uint skillID)
    {
        var row = m_dictSkillBaseConfig.Get(skillID);
        if (row == null)
            DLogger.Error("get config {0} fail id {1}!", typeof(SkillBaseConfg).FullName, skillID);
        return row;
    }

    public List<SkillBaseConfg> GetSkillBaseConfigs() => m_dictSkillBaseConfig.RawList;

    public int GetSkillDispIdBySkillId(uint skillId) => (int)(GetSkillBaseConfig(skillId)?.SkillDispID ?? 0);

    /// <summary>The first skill that plays the timeline; without one, the skill of the timeline's own number.</summary>
    public uint GetSkillIdByDispIdForEditor(int skillDispId) =>
        m_dictSkillBaseConfig.RawList.Find(row => row.SkillDispID == skillDispId)?.SkillID ?? (uint)skillDispId;

    public List<BuildLibraryConfig>? GetBuildLibraryCfgList(uint buildLibraryID) => m_dictBuildLibraryCfg.Find(buildLibraryID);

    public List<BuildConfig>? GetBuildGroupCfgList(uint buildGroupID) => m_dictBuildGroupCfg.Find(buildGroupID);

    /// <summary>0 is no build, which many rows name.</summary>
    public BuildConfig? GetBuildConfig(uint buildID) => buildID == 0 ? null : m_dictBuildCfg.Get(buildID);

    public List<BuildConfig> GetBuildConfigs() => m_dictBuildCfg.RawList;

    public List<SkillEffectGroupConfig> PreloadEffectGroupConfigs() => m_dicSkillEffectGroup.RawList;

    public List<SkillEffectGroupConfig>? GetEffectGroupConfigs(uint groupID) => m_dicSkillEffectGroup.Find(groupID);

    public string FindGroupPath(SkillEffectInfo effect, uint skillID, ActorEntity? caster) =>
        (effect.m_useEffectGroupID ? FindInGroup(effect.m_effectGroupID, skillID, caster, out _) : null) ?? effect.m_templatePath;

    public string FindGroupPath(SkillBulletEffect effect, uint skillID, ActorEntity? caster) =>
        (effect.m_useEffectGroupID ? FindInGroup(effect.m_effectGroupID, skillID, caster, out _) : null) ?? effect.m_templatePath;

    /// <summary>A group may say whether the effect keeps its own direction; an effect without one may look different when it flies to the left.</summary>
    public string FindGroupPath(SkillBulletEffect effect, uint skillID, ActorEntity? caster, ref bool keepSelfForward, float x)
    {
        if (!effect.m_useEffectGroupID)
            return effect is { m_replaceByEnemyID: true, m_replaceTemplatePath: not "" } && x < 0
                ? effect.m_replaceTemplatePath
                : effect.m_templatePath;

        var path = FindInGroup(effect.m_effectGroupID, skillID, caster, out var chosen);
        if (chosen != null)
            keepSelfForward = chosen.KeepEffectSelfFoward == 1;
        return path ?? effect.m_templatePath;
    }

    /// <summary>The path of the first row for the skill or for a costume that the player has, else of the one for no costume. Null without the group.</summary>
    private string? FindInGroup(int groupId, uint skillID, ActorEntity? caster, out SkillEffectGroupConfig? chosen)
    {
        chosen = null;
        if (GetEffectGroupConfigs((uint)groupId) is not { } rows)
            return null;

        var fallback = "";
        foreach (var row in rows)
        {
            var (kind, param) = (row.EffectGroupParamType, row.EffectGroupParam);
            if (kind == ByWeaponFashion && param == 0)
                fallback = row.EffectPath[0];
            else if (kind == BySkill && param == skillID || kind == ByWeaponFashion && (int)param > 0 && HasFashion(caster, param))
                return (chosen = row).EffectPath[0];
        }
        return fallback;
    }

    private static bool HasFashion(ActorEntity? caster, uint fashionId) =>
        caster != null && caster.CreateData.m_playerCreateParam is { } param && param.CheckHaveWeaponFashion((int)fashionId);
}
