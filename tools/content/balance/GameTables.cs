/*
 * Loads the tables that stand in its fields once, on construction, and others on request through
 * All. Both ways end in the private Read, which finds a file by the name of its row type and
 * unpacks the rows in file order. The lookups give an empty group for an unknown key, whereas the
 * dictionary throws for one.
 */
using Holm.Core;
using ResDef;

namespace Holm.Content.Balance;

/// <summary>The compiled tables, as far as the balance depends on them.</summary>
public sealed class GameTables(string target)
{
    private const int Normal = (int)ChapterType.CHAPTER_TYPE_NORMAL,
        Hard = (int)ChapterType.CHAPTER_TYPE_DIFFICULTY;

    // A file begins with five numbers, of which the fourth is the count of its rows.
    private const int HeadSize = 20,
        CountAt = 12;

    public readonly string Target = target;

    public readonly List<ChapterConfig> Chapters = Read<ChapterConfig>(target).FindAll(c => c.ChapterType is Normal or Hard);
    /// <summary>
    /// The test is the key set of the table in ModeForecast, so a mode added there shows up here
    /// too.
    /// </summary>
    public readonly List<ChapterConfig> ModeChapters = Read<ChapterConfig>(target).FindAll(ModeForecast.IsMode);
    public readonly List<FuncOpenConfig> Functions = Read<FuncOpenConfig>(target);
    public readonly ILookup<int, LevelBaseConfig> Levels = Read<LevelBaseConfig>(target).ToLookup(l => l.ChapterID);
    public readonly ILookup<uint, BootyConfig> Rewards = Read<BootyConfig>(target).ToLookup(b => b.BootyID);

    public readonly List<BattleParamConfig> BattleLimits = Read<BattleParamConfig>(target).FindAll(l => l.ChapterType == 0);

    public readonly List<BagWeaponConfig> Weapons = Read<BagWeaponConfig>(target);
    public readonly ILookup<int, BagWeaponUpLevelConfig> WeaponLevels = Read<BagWeaponUpLevelConfig>(target).ToLookup(l => l.WeaponID);
    public readonly ILookup<int, BagWeaponStarConfig> WeaponStars = Read<BagWeaponStarConfig>(target).ToLookup(s => s.WeaponID);
    public readonly List<WeaponBagSlotConfig> Slots = Read<WeaponBagSlotConfig>(target);
    public readonly List<GunSkillConfig> GunLevels = Read<GunSkillConfig>(target);
    public readonly Dictionary<int, AttrDataConfig> Attributes = Read<AttrDataConfig>(target).ToDictionary(a => a.AttrID);

    /// <summary>
    /// Nothing is kept: each call reads the file again and returns a new list.
    /// </summary>
    public List<T> All<T>()
        where T : ProtoBaseStruct, new() => Read<T>(Target);

    private static List<T> Read<T>(string target)
        where T : ProtoBaseStruct, new()
    {
        // A missing file throws here, unlike in CompiledTable, so the tables must be compiled
        // before this class is constructed.
        var bytes = File.ReadAllBytes(Path.Combine(target, "ResBin", typeof(T).Name + ".bytes"));
        var (reader, stack, rows) = (new PbReadBuf(bytes, bytes.Length) { language = Multilingual.English }, new PbStack(), new List<T>());
        reader.readInt32(out var count, CountAt);
        reader.position = HeadSize;
        for (; count > 0; count--)
        {
            // The row is put in the list first and filled in place.
            rows.Add(new T());
            rows[^1].unpack(reader, 0, stack);
        }
        return rows;
    }
}
