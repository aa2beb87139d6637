/*
 * Checks filled tables against limits and ties between tables that no single field can show. Run
 * calls the checks in turn; they scan or join typed rows through Rows and send what they find to
 * Complain, which adds it to the shared Problems with the row's file and line. No check changes a
 * row or uses another's result, so their order only sets the order of messages. Each table asked
 * for must be in the list, with each row's Client filled.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Holm.Content.Build;
using ResDef;

namespace Holm.Content.Tables;

/// <summary>What the game needs of its tables beyond keys and references. Each rule here is one that would stop or spoil a battle.</summary>
public sealed class GameRules(IReadOnlyList<Table> tables, Problems problems)
{
    // The battle's messages carry no more than this.
    private const int MaxBagCells = 50,
        MaxMonsterKinds = 20,
        MaxDamageSources = 20;

    // How far the game looks for the first values of a buff that repeats itself.
    private const int MaxStacks = 100;

    // What tasks call the elements that a chapter's page shows as signs.
    private static readonly Dictionary<string, string[]> s_elementWords = new()
    {
        ["elements/physical"] = ["plain steel", "物理"],
        ["elements/ice"] = ["ice", "冰系"],
        ["elements/fire"] = ["fire", "火系"],
        ["elements/poison"] = ["poison", "毒系"],
        ["elements/thunder"] = ["thunder", "雷系"],
    };

    /// <summary>
    /// Keyed by the record's name, which must equal the class name that Rows asks for. Two tables
    /// of one name throw here, a missing one at its first use.
    /// </summary>
    private readonly Dictionary<string, Table> m_tables = tables.ToDictionary(t => t.Record.Name);

    public void Run()
    {
        CheckBuffs();
        CheckBagWeapons();
        CheckChaptersOfWeapons();
        foreach (var (row, shape) in Rows<BattleBagItemGraphDataCfg>())
            CheckShape(row, nameof(shape.Data), shape.Data);
        foreach (var (row, area) in Rows<BattleBagGridAreaCfg>())
            CheckShape(row, nameof(area.GraphData), area.GraphData);
        foreach (var (row, chapter) in Rows<ChapterConfig>())
            CheckBag(row, chapter);
        foreach (var (row, grid) in Rows<TrialInitGridConfig>())
            CheckCells(row, grid.InitUnlockGridIdxs, MaxBagCells);
        foreach (var (row, wave) in Rows<LevelWaveConfig>())
            CheckWave(row, wave);
        CheckMonsterKinds();
        CheckDamageSources();
        CheckAdvice();
    }

    private IEnumerable<(Row Row, T Record)> Rows<T>() => m_tables[typeof(T).Name].Rows.Select(row => (row, (T)row.Client!));

    /// <summary>
    /// The text must begin with the field's name, since it goes straight behind the row's path.
    /// </summary>
    private void Complain(Row row, string text) => problems.Add(row.File, row.Line, row.Path + text);

    private void CheckBuffs()
    {
        var stacks = Rows<BuffAttrConfig>().ToLookup(a => a.Record.BuffID, a => a.Record.StackNum);
        foreach (var (row, buff) in Rows<BuffConfig>())
        {
            var repeats =
                buff.ReplaceType
                is (byte)BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR
                    or (byte)BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME;
            // A buff whose only row has StackNum 3 passes if it repeats, as 3 lies within 1 to
            // 100, and is reported otherwise. A buff without rows gets an empty sequence from the
            // lookup and is reported too.
            if (stacks[buff.BuffID].Any(s => repeats ? s is >= 1 and <= MaxStacks : s == 1))
                continue;
            Complain(row, $"BuffID: buff {buff.BuffID} has no row in BuffAttrConfig{(repeats ? "" : " for StackNum 1")}");
        }
    }

    /// <summary>The battle takes the id of a weapon for that of its bag piece and back.</summary>
    private void CheckBagWeapons()
    {
        var pieces = Rows<BattleBagItemConfig>().ToLookup(i => i.Record.ItemID, i => i.Record);
        // DistinctBy keeps the first shape of an id, because ToDictionary throws on a second. The
        // leading width isn't counted: 3111010 is three wide and has four cells.
        var cells = Rows<BattleBagItemGraphDataCfg>()
            .DistinctBy(shape => shape.Record.GraphDataID)
            .ToDictionary(shape => shape.Record.GraphDataID, shape => shape.Record.Data.Skip(1).Count(cell => cell != '0'));
        foreach (var (row, weapon) in Rows<BagWeaponConfig>())
        {
            if (weapon.LinkBagItemId != weapon.WeaponID)
                Complain(row, $"LinkBagItemId: is {weapon.LinkBagItemId}, must be the weapon's own id {weapon.WeaponID}");
            // Without a piece there is nothing to compare, so the weapon gets no message from here
            // on.
            if (pieces[weapon.WeaponID].FirstOrDefault() is not { } piece)
                continue;
            if (piece.LinkID != weapon.WeaponID || piece.ItemType != (byte)BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP)
                Complain(row, $"WeaponID: the item {piece.ItemID} in BattleBagItemConfig must be of type 1 with LinkID {weapon.WeaponID}");
            if (cells.TryGetValue(piece.GraphDataID, out var count) && count != weapon.GridCnt)
                Complain(row, $"GridCnt: is {weapon.GridCnt}, but the shape {piece.GraphDataID} has {count} cells");
        }
    }

    /// <summary>A shape is its width, then a digit for each cell, row after row; 0 is an empty one.</summary>
    private void CheckShape(Row row, string field, string shape)
    {
        // Must come first: the remainder below needs a leading digit other than 0, or it would
        // divide by zero. A lone width such as 3 gets past this and is reported as having no
        // cells. 311101 leaves 5 cells for rows of 3, so its last row isn't complete.
        if (!shape.All(char.IsAsciiDigit) || shape is "" or ['0', ..])
            Complain(row, $"{field}: \"{shape}\" isn't a shape: its width, then a digit for each cell");
        else if (shape.Skip(1).All(c => c == '0'))
            Complain(row, $"{field}: the shape \"{shape}\" has no cells");
        else if ((shape.Length - 1) % (shape[0] - '0') != 0)
            Complain(row, $"{field}: the last row of the shape \"{shape}\" isn't complete");
    }

    private void CheckBag(Row row, ChapterConfig chapter)
    {
        // A bag of 6 by 9 has 54 cells, over the limit, so it gets that one message and its list
        // isn't read. Otherwise this product bounds the indices.
        var cells = chapter.MaxBattleBagGridX * chapter.MaxBattleBagGridY;
        if (cells > MaxBagCells)
            Complain(row, $"MaxBattleBagGridX: the bag has {cells} cells, a battle can carry {MaxBagCells}");
        else
            CheckCells(row, chapter.InitUnlockGridIdxs, cells);
    }

    private void CheckCells(Row row, string list, int cells)
    {
        var seen = new HashSet<int>();
        foreach (var index in list.Split('|'))
        {
            // NumberStyles.None takes digits only, so a sign or space is refused and cell can't be
            // negative. An empty list splits into one empty entry and is reported as well. Cells
            // count from 0, so 19 is the last of 20.
            if (!int.TryParse(index, NumberStyles.None, CultureInfo.InvariantCulture, out var cell))
                Complain(row, $"InitUnlockGridIdxs: \"{list}\" isn't a list of cells such as 0|1|2");
            else if (cell >= cells)
                Complain(row, $"InitUnlockGridIdxs: cell {cell} lies outside of the bag's {cells} cells");
            else if (!seen.Add(cell))
                Complain(row, $"InitUnlockGridIdxs: cell {cell} stands twice");
        }
    }

    private void CheckWave(Row row, LevelWaveConfig wave)
    {
        if (wave.WaveTriggerType is not (1 or 2))
            Complain(
                row,
                $"WaveTriggerType: {wave.WaveTriggerType} is neither 1 (after TriggerParam seconds) nor 2 (after all other waves)"
            );
        if (wave.WaveEndType is not (1 or 2))
            Complain(row, $"WaveEndType: {wave.WaveEndType} is neither 1 (all monsters dead) nor 2 (after EndParam seconds)");
        // Only type 1 waits for monsters to die; a wave that ends by time may have none.
        if (wave.WaveEndType == 1 && wave.MonsterNum == 0)
            Complain(row, "MonsterNum: a wave that ends with its monsters needs some");
    }

    private void CheckMonsterKinds()
    {
        var pools = Rows<MonsterPoolConfig>().ToLookup(p => p.Record.MonsterPoolID, p => p.Record.MonsterID);
        var waves = Rows<LevelWaveConfig>().ToLookup(w => w.Record.LevelID, w => w.Record.MonsterPoolID);
        var levels = Rows<LevelBaseConfig>().ToLookup(l => l.Record.ChapterID, l => l.Record.LevelID);
        foreach (var (row, chapter) in Rows<ChapterConfig>())
        {
            // Goes from the chapter to its levels, their waves' pools and the pools' monsters; an
            // id without rows adds nothing. Distinct counts a shared monster once, so pools with
            // 1, 2 and 2, 3 give 3 kinds.
            var kinds = levels[chapter.ChapterID].SelectMany(l => waves[l]).SelectMany(w => pools[w]).Distinct().Count();
            if (kinds > MaxMonsterKinds)
                Complain(
                    row,
                    $"ChapterID: chapter {chapter.ChapterID} has {kinds} kinds of monsters, a battle can carry {MaxMonsterKinds}"
                );
        }
    }

    private void CheckChaptersOfWeapons()
    {
        var chapters = Rows<ChapterConfig>().Select(static chapter => (long)chapter.Record.ChapterID).ToHashSet();
        // UnlockParam is compared with chapters for this UnlockType only.
        foreach (var (row, weapon) in Rows<BagWeaponConfig>())
            if (weapon.UnlockType == (int)BagWeaponUnlockType.Chapter && !chapters.Contains(weapon.UnlockParam))
                Complain(row, $"UnlockParam: there is no {weapon.UnlockParam} in {nameof(ChapterConfig)}");
    }

    /// <summary>A battle counts the damage of the gun, of each weapon in the loadout and of each super weapon by itself.</summary>
    private void CheckDamageSources()
    {
        var slots = Rows<WeaponBagSlotConfig>().Count();
        // Skips the super weapons that still fit and reports the rest. With 4 slots, 20 - 1 - 4 =
        // 15 fit and the 16th is the first reported. Beyond 19 slots the count is negative, Skip
        // passes over none and all are reported.
        foreach (var (row, _) in Rows<SuperWeaponBaseConfig>().Skip(MaxDamageSources - 1 - slots))
            Complain(
                row,
                $"SuperWeaponID: a battle can carry the damage of {MaxDamageSources} weapons, which the gun, {slots} slots and the super weapons above use up"
            );
    }

    /// <summary>A task that tells what a chapter's monsters fear names all that the chapter's page shows.</summary>
    private void CheckAdvice()
    {
        var helps = Rows<ChapterConfig>()
            .ToLookup(static chapter => chapter.Record.ChapterID, static chapter => chapter.Record.ElementTitle);
        foreach (var (row, task) in Rows<BeginnerTaskConfig>())
        {
            // A task whose Desc names no element isn't taken for advice.
            if (!s_elementWords.Values.Any(words => Names(task.Desc, words)))
                continue;
            // A param that is no ChapterID yields nothing, and a sign outside the word table is
            // passed over. Null is replaced because TryGetValue throws on a null key.
            foreach (var element in task.Rule.Param.SelectMany(param => helps[param]).SelectMany(static signs => signs))
                if (s_elementWords.TryGetValue(element ?? "", out var words) && !Names(task.Desc, words))
                    Complain(row, $"Desc: the chapter's page also shows {element}; call it {string.Join(" or ", words)}");
        }
    }

    /// <summary>
    /// An ASCII word must stand alone, so that ice isn't found in price. Chinese characters count
    /// as word characters, so \b would find no boundary between them, and those words are searched
    /// as plain substrings.
    /// </summary>
    private static bool Names(string text, string[] words) =>
        words.Any(word => Regex.IsMatch(text, char.IsAscii(word[0]) ? $@"\b{word}\b" : word, RegexOptions.IgnoreCase));
}
