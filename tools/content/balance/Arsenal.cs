using ResDef;

namespace Holm.Content.Balance;

/// <summary>The weapons that a player takes to a chapter, and what they and the gun do in a second: an average over their targets.</summary>
public sealed class Arsenal
{
    // A skill chosen in battle is worth so much of the first damage.
    private const double SkillWorth = 0.15;

    private readonly GameTables m_tables;
    private readonly Dictionary<int, double> m_damage = [];
    private readonly double m_gun;

    public Arsenal(GameTables tables, ChapterConfig chapter, ExpectedPlayer player)
    {
        m_tables = tables;
        var slots = tables.Slots.Count(s => s.UnlockType == 0 || s.UnlockParam <= player.Level);
        Weapons = [.. tables.Weapons.Where(w => w.UnlockType == 0 || (w.UnlockType == 1 && w.UnlockParam < chapter.ChapterID))
            .OrderByDescending(w => Damage(w, player) / w.GridCnt).Take(slots)];
        foreach (var weapon in Weapons) m_damage[weapon.WeaponID] = player.Attack * Damage(weapon, player);
        var levels = tables.GunLevels.Where(l => l.Level <= player.Level).SelectMany(l => l.ImpactData).ToList();
        var gun = tables.Skills[tables.Costumes[(uint)tables.Param(FuncIdDef.DefaultGunFashionID)].RelationSkillID];
        m_gun = (player.Attack + GameTables.Sum(levels, ActorAttrDataType.InitWeaponAtk)) * Damage(gun);
    }

    /// <summary>The best ones that are to be had by now.</summary>
    public List<BagWeaponConfig> Weapons { get; }

    public double Damage(BagState bag) => (m_gun * (1 + bag.Pieces.Sum(GunBonus)) + bag.Pieces.Sum(Damage)) * (1 + SkillWorth * bag.Skills);

    private double Damage(BagWeaponConfig weapon, ExpectedPlayer player)
    {
        var level = m_tables.WeaponLevels[weapon.WeaponID].Last(l => l.Level <= Math.Max(player.WeaponLevel, 1));
        var stars = m_tables.WeaponStars[weapon.WeaponID].Where(s => s.Star <= player.Stars && s.GroupID == 0).SelectMany(s => s.ImpactData).ToList();
        return Damage(m_tables.Skills[(uint)weapon.SkillID]) * (1 + GameTables.Sum(level.WeaponImpactData, ActorAttrDataType.CompoundDamageRatio))
            * (1 + GameTables.Sum(stars, ActorAttrDataType.WeaponFinalDamageRatio)) / (1 + GameTables.Sum(stars, ActorAttrDataType.SkillCD));
    }

    /// <summary>Multiples of the attack that a skill deals in a second.</summary>
    private static double Damage(SkillBaseConfg skill) => skill.AttrDamageData.Sum(d => d.Param1 * d.Param3) / skill.SkillCD;

    private double Damage((int Item, int Level) piece) =>
        m_damage.GetValueOrDefault(piece.Item) * (1 + m_tables.WeaponMerges[piece.Item].Where(m => m.mergeLv == piece.Level)
            .SelectMany(m => m.WeaponImpactData).Where(c => c.DataType == (short)ActorAttrDataType.MergeLvRatio).Sum(c => c.Value.AsFloat));

    private double GunBonus((int Item, int Level) piece)
    {
        if (m_tables.Pieces[piece.Item].ItemType != (byte)BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET) return 0;
        return GameTables.Sum(m_tables.Libraries[m_tables.Merges[piece].BuildID].SelectMany(l => l.AttrData), ActorAttrDataType.GunDamageAddRatio);
    }
}
