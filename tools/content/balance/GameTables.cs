using Holm.Battle.Tables;
using ResDef;
using BattleBagItemMergeCfg = ResDef.BattleBagItemMergeCfg;
using BattleBagItemRandomLibCfg = ResDef.BattleBagItemRandomLibCfg;
using ChapterConfig = ResDef.ChapterConfig;

namespace Holm.Content.Balance;

/// <summary>The compiled tables, as far as the balance depends on them.</summary>
public sealed class GameTables(string target)
{
    public readonly string Target = target;

    public readonly List<ChapterConfig> Chapters =
        [.. CompiledTable.Read<ChapterConfig>(target).Where(c => c.ChapterType is (int)ChapterType.CHAPTER_TYPE_NORMAL or (int)ChapterType.CHAPTER_TYPE_DIFFICULTY)];

    public readonly ILookup<int, ResDef.LevelBaseConfig> Levels = CompiledTable.Read<ResDef.LevelBaseConfig>(target).ToLookup(l => l.ChapterID);
    public readonly ILookup<uint, ResDef.LevelWaveConfig> Waves = CompiledTable.Read<ResDef.LevelWaveConfig>(target).ToLookup(w => w.LevelID);
    public readonly ILookup<uint, ResDef.MonsterPoolConfig> Pools = CompiledTable.Read<ResDef.MonsterPoolConfig>(target).ToLookup(p => p.MonsterPoolID);
    public readonly Dictionary<uint, ResDef.MonsterCfg> Monsters = CompiledTable.Read<ResDef.MonsterCfg>(target).ToDictionary(m => m.MonsterID);
    public readonly Dictionary<uint, AITaskConfig> Tasks = CompiledTable.ReadBattle<AITaskConfig>(target).ToDictionary(t => t.ID);
    public readonly Dictionary<uint, BornPointPoolConfig> BornPoints = CompiledTable.ReadBattle<BornPointPoolConfig>(target).ToDictionary(b => b.BornPointPoolID);

    public readonly List<ResDef.BagWeaponConfig> Weapons = CompiledTable.Read<ResDef.BagWeaponConfig>(target);
    public readonly ILookup<int, ResDef.BagWeaponUpLevelConfig> WeaponLevels = CompiledTable.Read<ResDef.BagWeaponUpLevelConfig>(target).ToLookup(l => l.WeaponID);
    public readonly ILookup<int, ResDef.BagWeaponStarConfig> WeaponStars = CompiledTable.Read<ResDef.BagWeaponStarConfig>(target).ToLookup(l => l.WeaponID);
    public readonly ILookup<int, BagWeaponMergeConfig> WeaponMerges = CompiledTable.ReadBattle<BagWeaponMergeConfig>(target).ToLookup(l => l.WeaponID);
    public readonly List<WeaponBagSlotConfig> Slots = CompiledTable.Read<WeaponBagSlotConfig>(target);
    public readonly List<ResDef.GunSkillConfig> GunLevels = CompiledTable.Read<ResDef.GunSkillConfig>(target);
    public readonly Dictionary<uint, ResDef.SkillBaseConfg> Skills = CompiledTable.Read<ResDef.SkillBaseConfg>(target).ToDictionary(s => s.SkillID);
    public readonly Dictionary<uint, ResDef.FashionConfig> Costumes = CompiledTable.Read<ResDef.FashionConfig>(target).ToDictionary(f => f.FashionID);
    public readonly Dictionary<int, float> Attributes = CompiledTable.Read<ResDef.AttrDataConfig>(target).ToDictionary(a => a.AttrID, a => a.FightValWeight);
    public readonly ILookup<uint, ResDef.CommAttrLibConfig> Libraries = CompiledTable.Read<ResDef.CommAttrLibConfig>(target).ToLookup(l => l.ID);

    public readonly Dictionary<int, ResDef.BattleBagItemConfig> Pieces = CompiledTable.Read<ResDef.BattleBagItemConfig>(target).ToDictionary(p => p.ItemID);
    public readonly Dictionary<(int, int), BattleBagItemMergeCfg> Merges = CompiledTable.Read<BattleBagItemMergeCfg>(target).ToDictionary(m => (m.ItemID, m.mergeLv));

    public readonly ILookup<uint, ResDef.BootyConfig> Rewards = CompiledTable.Read<ResDef.BootyConfig>(target).ToLookup(b => b.BootyID);

    private readonly Dictionary<int, float> m_params = CompiledTable.Read<ResDef.FuncParamConfig>(target).ToDictionary(p => p.FuncID, p => p.FuncVal);

    public int Param(FuncIdDef id) => (int)m_params.GetValueOrDefault((int)id);

    /// <summary>What these changes add to an attribute.</summary>
    public static double Sum(IEnumerable<ResDef.ResAttrImpactData> changes, ActorAttrDataType type) => changes.Where(c => c.DataType == (short)type).Sum(c => (double)c.Value);
}
