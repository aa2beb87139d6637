using Holm.Core;
using ResDef;
using BattleTables = Holm.Battle.Tables;

namespace Holm.Content.Balance;

/// <summary>The compiled tables, as far as the balance depends on them.</summary>
public sealed class GameTables(string target)
{
    private const int Normal = (int)ChapterType.CHAPTER_TYPE_NORMAL, Hard = (int)ChapterType.CHAPTER_TYPE_DIFFICULTY;

    public readonly string Target = target;

    public readonly List<ChapterConfig> Chapters = CompiledTable.Read<ChapterConfig>(target).FindAll(c => c.ChapterType is Normal or Hard);
    public readonly ILookup<int, LevelBaseConfig> Levels = Group(target, (LevelBaseConfig l) => l.ChapterID);
    public readonly ILookup<uint, LevelWaveConfig> Waves = Group(target, (LevelWaveConfig w) => w.LevelID);
    public readonly ILookup<uint, MonsterPoolConfig> Pools = Group(target, (MonsterPoolConfig p) => p.MonsterPoolID);
    public readonly Dictionary<uint, MonsterCfg> Monsters = Index(target, (MonsterCfg m) => m.MonsterID);
    public readonly Dictionary<uint, BattleTables.AITaskConfig> Tasks = CompiledTable.ReadBattle<BattleTables.AITaskConfig>(target).ToDictionary(t => t.ID);
    public readonly Dictionary<uint, BattleTables.BornPointPoolConfig> BornPoints =
        CompiledTable.ReadBattle<BattleTables.BornPointPoolConfig>(target).ToDictionary(b => b.BornPointPoolID);

    public readonly List<BagWeaponConfig> Weapons = CompiledTable.Read<BagWeaponConfig>(target);
    public readonly ILookup<int, BagWeaponUpLevelConfig> WeaponLevels = Group(target, (BagWeaponUpLevelConfig l) => l.WeaponID);
    public readonly ILookup<int, BagWeaponStarConfig> WeaponStars = Group(target, (BagWeaponStarConfig s) => s.WeaponID);
    public readonly ILookup<int, BattleTables.BagWeaponMergeConfig> WeaponMerges =
        CompiledTable.ReadBattle<BattleTables.BagWeaponMergeConfig>(target).ToLookup(m => m.WeaponID);

    public readonly List<WeaponBagSlotConfig> Slots = CompiledTable.Read<WeaponBagSlotConfig>(target);
    public readonly List<GunSkillConfig> GunLevels = CompiledTable.Read<GunSkillConfig>(target);
    public readonly Dictionary<uint, SkillBaseConfg> Skills = Index(target, (SkillBaseConfg s) => s.SkillID);
    public readonly Dictionary<uint, FashionConfig> Costumes = Index(target, (FashionConfig f) => f.FashionID);
    public readonly Dictionary<int, AttrDataConfig> Attributes = Index(target, (AttrDataConfig a) => a.AttrID);
    public readonly ILookup<uint, CommAttrLibConfig> Libraries = Group(target, (CommAttrLibConfig l) => l.ID);
    public readonly Dictionary<int, BattleBagItemConfig> Pieces = Index(target, (BattleBagItemConfig p) => p.ItemID);
    public readonly Dictionary<(int, int), BattleBagItemMergeCfg> Merges = Index(target, (BattleBagItemMergeCfg m) => (m.ItemID, m.mergeLv));
    public readonly ILookup<uint, BootyConfig> Rewards = Group(target, (BootyConfig b) => b.BootyID);

    private readonly Dictionary<int, FuncParamConfig> m_params = Index(target, (FuncParamConfig p) => p.FuncID);

    public int Param(FuncIdDef id) => m_params.TryGetValue((int)id, out var row) ? (int)row.FuncVal : 0;

    /// <summary>What these changes add to an attribute.</summary>
    public static double Sum(IEnumerable<ResAttrImpactData> changes, ActorAttrDataType type) =>
        changes.Where(c => c.DataType == (short)type).Sum(c => (double)c.Value);

    private static Dictionary<K, T> Index<K, T>(string target, Func<T, K> key) where K : notnull where T : ProtoBaseStruct, new() =>
        CompiledTable.Read<T>(target).ToDictionary(key);

    private static ILookup<K, T> Group<K, T>(string target, Func<T, K> key) where T : ProtoBaseStruct, new() =>
        CompiledTable.Read<T>(target).ToLookup(key);
}
