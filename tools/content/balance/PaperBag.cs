/*
 * Estimates damage a second for each stage of a chapter as the mean of 40 simulated games. The
 * constructor fixes the weapons, their damage and the gun's; Play then goes through the stages,
 * turning coins into draws. Draw picks a group and an item from it, and Take merges the item into
 * the bag or enlarges the bag. The bag, the waits, the cell count and the random source are shared
 * by these methods and start afresh in each game.
 */
using ResDef;

namespace Holm.Content.Balance;

/// <summary>
/// Plays the bag of a chapter on paper, as a sensible player would: draws, merges and packs, without looking at shapes. The damage a second that
/// comes out is an average; what counts are its steps from stage to stage and from chapter to chapter.
/// </summary>
public sealed class PaperBag
{
    // Shapes leave gaps; a skill chosen in battle is worth so much of the first damage.
    private const double Packed = 0.9, SkillWorth = 0.15;
    private const int Games = 40, MaxMerge = 4;

    private readonly GameTables m_tables;
    private readonly ChapterConfig m_chapter;
    /// <summary>
    /// Holds the chosen weapons alone, so its keys also tell Draw which weapons may turn up.
    /// </summary>
    private readonly Dictionary<int, double> m_damage = [];
    private readonly double m_gun;
    private readonly Dictionary<(int Piece, int Level), int> m_bag = [];
    /// <summary>
    /// For each draw group, the calls of Draw since it last came up.
    /// </summary>
    private readonly Dictionary<int, int> m_waits = [];
    private Random m_random = new(0);
    private int m_cells;

    public PaperBag(GameTables tables, ChapterConfig chapter, ExpectedPlayer player)
    {
        m_tables = tables;
        m_chapter = chapter;
        Weapons = Loadout(player);
        foreach (var weapon in Weapons) m_damage[weapon.WeaponID] = player.Attack * WeaponDamage(weapon, player);
        // The bonuses of all gun levels up to the player's add up, not just those of the last one.
        var levels = tables.GunLevels.Where(l => l.Level <= player.Level).SelectMany(l => l.ImpactData).ToList();
        var gun = tables.Skills[tables.Costumes[(uint)tables.Param(FuncIdDef.DefaultGunFashionID)].RelationSkillID];
        m_gun = (player.Attack + GameTables.Sum(levels, ActorAttrDataType.InitWeaponAtk)) * Damage(gun);
    }

    /// <summary>The weapons that the player takes along: the best ones that are to be had by now.</summary>
    public List<BagWeaponConfig> Weapons { get; }

    /// <summary>Damage a second in each stage.</summary>
    public double[] Play(IReadOnlyList<PaperFight> stages)
    {
        var damage = new double[stages.Count];
        for (var game = 0; game < Games; game++)
        {
            // Seeded with the game's number, so the same input gives the same result.
            m_random = new Random(game);
            m_bag.Clear();
            m_waits.Clear();
            m_cells = m_chapter.InitUnlockGridIdxs.Split('|').Length;
            var (gold, experience, free) = (0.0, 0.0, 1);
            for (var i = 0; i < stages.Count; i++)
            {
                var level = stages[i].Level;
                gold += level.BeginAddGoldCnt + m_bag.Sum(p => p.Value * Income(p.Key));
                Draw((int)level.OtherGetBagItemLibID, level.OtherGetBagItemCnt);
                // One draw is free in every stage, one more in the first, and the rest are bought.
                // With 70 gold at a price of 30, the first stage has 1 + 1 + 2 = 4 draws, and 10
                // gold stays for the next.
                for (var draws = 1 + free + (int)gold / m_chapter.RefreshRequiredGoldNum; draws > 0; draws--) Draw(level.BagItemLibId, m_tables.Param(FuncIdDef.BattleRandomBagWeaponCnt));
                gold %= m_chapter.RefreshRequiredGoldNum;
                free = 0;
                // Taken before the stage's own coins and experience are added, since those help
                // from the next stage on.
                damage[i] += (m_bag.Sum(p => p.Value * PieceDamage(p.Key)) + Gun()) * (1 + SkillWorth * Skills(experience)) / Games;
                gold += stages[i].Coins;
                experience += stages[i].Experience;
            }
        }
        return damage;
    }

    private List<BagWeaponConfig> Loadout(ExpectedPlayer player)
    {
        var slots = m_tables.Slots.Count(s => s.UnlockType == 0 || s.UnlockParam <= player.Level);
        // Sorted by damage per cell, as space is what runs short: 90 on three cells goes before
        // 100 on four.
        return [.. m_tables.Weapons.Where(w => w.UnlockType == 0 || (w.UnlockType == 1 && w.UnlockParam < m_chapter.ChapterID)).OrderByDescending(w => WeaponDamage(w, player) / w.GridCnt).Take(slots)];
    }

    private double WeaponDamage(BagWeaponConfig weapon, ExpectedPlayer player)
    {
        // Last relies on the rows standing in rising order of level. A weapon level of 12.5 takes
        // the row of level 12, and anything below 1 counts as 1.
        var level = m_tables.WeaponLevels[weapon.WeaponID].Last(l => l.Level <= Math.Max(player.WeaponLevel, 1));
        var stars = m_tables.WeaponStars[weapon.WeaponID].Where(s => s.Star <= player.Stars && s.GroupID == 0).SelectMany(s => s.ImpactData).ToList();
        // The cooldown change divides, as a shorter wait means more shots: -0.2 makes 1 / 0.8 =
        // 1.25 times the damage.
        return Damage(m_tables.Skills[(uint)weapon.SkillID]) * (1 + GameTables.Sum(level.WeaponImpactData, ActorAttrDataType.CompoundDamageRatio))
            * (1 + GameTables.Sum(stars, ActorAttrDataType.WeaponFinalDamageRatio)) / (1 + GameTables.Sum(stars, ActorAttrDataType.SkillCD));
    }

    /// <summary>Multiples of the attack that a skill deals in a second.</summary>
    private static double Damage(SkillBaseConfg skill) => skill.AttrDamageData.Sum(d => d.Param1 * d.Param3) / skill.SkillCD;

    /// <summary>
    /// A piece that isn't one of the chosen weapons has a damage of 0 here; batteries count through
    /// Gun and coin makers through Income.
    /// </summary>
    private double PieceDamage((int Piece, int Level) piece) =>
        m_damage.GetValueOrDefault(piece.Piece) * (1 + m_tables.WeaponMerges[piece.Piece].Where(m => m.mergeLv == piece.Level).SelectMany(m => m.WeaponImpactData)
            .Where(c => c.DataType == (short)ActorAttrDataType.MergeLvRatio).Sum(c => c.Value.AsFloat));

    private double Gun()
    {
        var batteries = m_bag.Where(p => p.Value > 0 && m_tables.Pieces[p.Key.Piece].ItemType == (byte)BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET);
        // Batteries add to each other before they multiply: two with 0.1 each make 1.2 times the
        // gun.
        return m_gun * (1 + batteries.Sum(p => p.Value * GameTables.Sum(m_tables.Libraries[m_tables.Merges[p.Key].BuildID].SelectMany(l => l.AttrData), ActorAttrDataType.GunDamageAddRatio)));
    }

    private double Income((int, int) piece) => m_tables.Merges[piece] is { FuncType: 1 } merge ? merge.FuncParam[0] : 0;

    private int Skills(double experience)
    {
        var skills = 0;
        foreach (var level in m_tables.BattleLevels[m_chapter.LvUpLibId].OrderBy(l => l.LvNum))
        {
            // NeedExp is the cost of one level, not a running total: 250 experience against costs
            // of 100 each gives two skills.
            if ((experience -= level.NeedExp) < 0) break;
            skills++;
        }
        return skills;
    }

    private void Draw(int library, int count)
    {
        // A copy, so that a group removed below is gone for this call only.
        var groups = m_tables.DrawGroups[library].ToList();
        // Waits grow once per call, not per item. As a pick resets the wait to 0, a group with
        // NeedRollCnt 1 comes at most once in a call.
        foreach (var group in groups) m_waits[group.GroupID] = m_waits.GetValueOrDefault(group.GroupID) + 1;
        for (; count > 0 && groups.Count > 0; count--)
        {
            var open = groups.Where(g => m_waits[g.GroupID] >= g.NeedRollCnt).ToList();
            // A group that is due by its guarantee goes before the weighted choice. At least one
            // group must be open, or Pick throws.
            var group = open.Find(g => g.CerTainAppearCnt > 0 && m_waits[g.GroupID] >= g.CerTainAppearCnt) ?? Pick(open, g => g.BaseWeight);
            m_waits[group.GroupID] = 0;
            if (group.RandomLimit > 0) groups.Remove(group);
            // If no item fits, the draw is lost, though the group's wait has already been reset.
            var items = m_tables.DrawItems[group.GroupID].Where(i => (i.NotNeedPick == 1 || m_damage.ContainsKey(i.ItemID)) && m_cells >= i.AddBagMin).ToList();
            if (items.Count > 0) Take(Pick(items, i => i.Weight));
        }
    }

    private void Take(BattleBagItemRandomLibCfg item)
    {
        if (m_tables.Pieces[item.ItemID].ItemType == (byte)BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG)
        {
            m_cells = Math.Min(m_cells + m_tables.Cells(item.ItemID), m_chapter.MaxBattleBagGridX * m_chapter.MaxBattleBagGridY);
            return;
        }
        var piece = (item.ItemID, item.mergeLv);
        // Two equal pieces become one of the next level, and that may set off another merge: with
        // levels 1 and 2 in the bag, a new level 1 ends as a single level 3. Below MaxMerge the
        // bag therefore holds at most one of a kind and level.
        while (m_bag.GetValueOrDefault(piece) == 1 && piece.mergeLv < MaxMerge)
        {
            m_bag.Remove(piece);
            piece.mergeLv++;
        }
        m_bag[piece] = m_bag.GetValueOrDefault(piece) + 1;
        // Throws out pieces of the lowest level until the rest fits; this can hit the piece just
        // taken. Of 20 cells, 18 count as usable.
        while (m_bag.Sum(p => p.Value * m_tables.Cells(p.Key.Piece)) > m_cells * Packed)
        {
            var worst = m_bag.Keys.MinBy(p => p.Level);
            if (--m_bag[worst] == 0) m_bag.Remove(worst);
        }
    }

    private T Pick<T>(List<T> from, Func<T, uint> weight)
    {
        // The roll lies from 0 to just below the total: with weights 10 and 30, 0 to 9 takes the
        // first and 10 to 39 the second. A weight of 0 is never picked.
        var roll = m_random.NextInt64(from.Sum(i => weight(i)));
        return from.First(i => (roll -= weight(i)) < 0);
    }
}
