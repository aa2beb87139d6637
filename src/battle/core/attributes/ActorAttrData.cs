/*
 * Stores an actor's attributes as fixed-point numbers in one block, indexed by ActorAttrDataType.
 * Named properties and the indexer reach the slots directly; modifiers come in through CalImpact,
 * which filters by type and rounds whole-number attributes. The block is a value inside the
 * object, so Set copies a layer without sharing anything with its source. Pooled objects are
 * cleared in InitFromPool and not in Destroy. An attribute added to the enum may need changes to
 * Count, IsAttribute and IsWhole here.
 */
using System.Runtime.CompilerServices;

namespace Holm.Battle;

/// <summary>One actor's attributes, or a layer of them. Whole-number attributes stay whole, rounded down after every change.</summary>
public sealed class ActorAttrData : FMemPoolObject
{
    /// <summary>
    /// One slot for each number from 0 to MaxMana, used or not, so MaxMana has to be the highest
    /// attribute; one numbered above it would have no slot.
    /// </summary>
    private const int Count = (int)ActorAttrDataType.MaxMana + 1;

    private Values m_values;

    /// <summary>HP bars. They have no attribute number: modifiers don't reach them.</summary>
    public int HpCount;

    /// <summary>
    /// Each attribute read as an int through a property here is also listed in IsWhole, so
    /// CalImpact leaves no fraction for AsInt to drop.
    /// </summary>
    public int MaxHp
    {
        get => this[ActorAttrDataType.MaxHp].AsInt;
        set => this[ActorAttrDataType.MaxHp] = value;
    }
    public FP DamageAllowance
    {
        get => this[ActorAttrDataType.DamageAllowance];
        set => this[ActorAttrDataType.DamageAllowance] = value;
    }
    public FP Atk
    {
        get => this[ActorAttrDataType.Atk];
        set => this[ActorAttrDataType.Atk] = value;
    }
    public FP CritRatio
    {
        get => this[ActorAttrDataType.CritRatio];
        set => this[ActorAttrDataType.CritRatio] = value;
    }
    public FP CritMulti
    {
        get => this[ActorAttrDataType.CritMulti];
        set => this[ActorAttrDataType.CritMulti] = value;
    }
    public FP DodgeRatio
    {
        get => this[ActorAttrDataType.DodgeRatio];
        set => this[ActorAttrDataType.DodgeRatio] = value;
    }
    public FP HitRatio => this[ActorAttrDataType.HitRatio];
    public FP SkillCD
    {
        get => this[ActorAttrDataType.SkillCD];
        set => this[ActorAttrDataType.SkillCD] = value;
    }
    public FP SkillRange => this[ActorAttrDataType.SkillRange];
    public FP SkillDuration => this[ActorAttrDataType.SkillDuration];
    public FP CasterDamageRatio => this[ActorAttrDataType.CasterDamageRatio];
    public FP CompoundDamageRatio
    {
        get => this[ActorAttrDataType.CompoundDamageRatio];
        set => this[ActorAttrDataType.CompoundDamageRatio] = value;
    }
    public FP TargetDamageRatio => this[ActorAttrDataType.TargetDamageRatio];
    public FP CasterFireDamageRatio
    {
        get => this[ActorAttrDataType.CasterFireDamageRatio];
        set => this[ActorAttrDataType.CasterFireDamageRatio] = value;
    }
    public FP CasterBoomDamageRatio
    {
        get => this[ActorAttrDataType.CasterBoomDamageRatio];
        set => this[ActorAttrDataType.CasterBoomDamageRatio] = value;
    }
    public FP IceAtk
    {
        get => this[ActorAttrDataType.IceAtk];
        set => this[ActorAttrDataType.IceAtk] = value;
    }
    public FP FireAtk
    {
        get => this[ActorAttrDataType.FireAtk];
        set => this[ActorAttrDataType.FireAtk] = value;
    }
    public FP InitWeaponAtk => this[ActorAttrDataType.InitWeaponAtk];
    public FP TargetFireDamageRatio
    {
        get => this[ActorAttrDataType.TargetFireDamageRatio];
        set => this[ActorAttrDataType.TargetFireDamageRatio] = value;
    }
    public FP TargetBoomDamageRatio
    {
        get => this[ActorAttrDataType.TargetBoomDamageRatio];
        set => this[ActorAttrDataType.TargetBoomDamageRatio] = value;
    }
    public FP CasterStunStateDurationRatio
    {
        get => this[ActorAttrDataType.CasterStunStateDurationRatio];
        set => this[ActorAttrDataType.CasterStunStateDurationRatio] = value;
    }
    public FP TargetBurnStateDurationRatio
    {
        get => this[ActorAttrDataType.TargetBurnStateDurationRatio];
        set => this[ActorAttrDataType.TargetBurnStateDurationRatio] = value;
    }
    public FP MoveSpeed
    {
        get => this[ActorAttrDataType.MoveSpeed];
        set => this[ActorAttrDataType.MoveSpeed] = value;
    }
    public int AddGold
    {
        get => this[ActorAttrDataType.AddGold].AsInt;
        set => this[ActorAttrDataType.AddGold] = value;
    }
    public FP AddGoldRatio
    {
        get => this[ActorAttrDataType.AddGoldRatio];
        set => this[ActorAttrDataType.AddGoldRatio] = value;
    }
    public FP AtkSpeed => this[ActorAttrDataType.AtkSpeed];
    public FP BagWeaponAddHPRatio => this[ActorAttrDataType.BagWeaponAddHPRatio];
    public FP GunDamageAddRatio => this[ActorAttrDataType.GunDamageAddRatio];
    public FP GunCritRatio => this[ActorAttrDataType.GunCritRatio];
    public FP GunCritMulti => this[ActorAttrDataType.GunCritMulti];
    public FP ToDeBuffDamageRatio => this[ActorAttrDataType.ToDeBuffDamageRatio];
    public FP ToMonsterDamageRatio => this[ActorAttrDataType.ToMonsterDamageRatio];
    public FP ToEliteDamageRatio => this[ActorAttrDataType.ToEliteDamageRatio];
    public FP ToBossDamageRatio => this[ActorAttrDataType.ToBossDamageRatio];
    public FP SkillCountDamageRatio => this[ActorAttrDataType.SkillCountDamageRatio];
    public FP SecondKillRatio => this[ActorAttrDataType.SecondKillRatio];
    public FP DamageIncreasesByXItemPackRatio => this[ActorAttrDataType.DamageIncreasesByXItemPackRatio];
    public FP IgnoreBulletDamage
    {
        get => this[ActorAttrDataType.IgnoreBulletDamage];
        set => this[ActorAttrDataType.IgnoreBulletDamage] = value;
    }
    public FP OutsideDamageRatio
    {
        get => this[ActorAttrDataType.OutSideDamageRatio];
        set => this[ActorAttrDataType.OutSideDamageRatio] = value;
    }
    public FP RecoverHpRatio => this[ActorAttrDataType.RecoverHpRatio];
    public int RecoverHp => this[ActorAttrDataType.RecoverHp].AsInt;
    public FP RecoverShiledRatio => this[ActorAttrDataType.RecoverShiledRatio];
    public int RecoverShiled => this[ActorAttrDataType.RecoverShiled].AsInt;
    public int WeaponLvUpFixedValue => this[ActorAttrDataType.WeaponLvUpFixedValue].AsInt;
    public FP MergeLvRatio => this[ActorAttrDataType.MergeLvRatio];
    public int BagWeaponHP => this[ActorAttrDataType.BagWeaponHP].AsInt;
    public FP ArmorHPRatio => this[ActorAttrDataType.ArmorHPRatio];
    public FP WeaponFinalDamageRatio => this[ActorAttrDataType.WeaponFinalDamageRatio];
    /// <summary>
    /// Not listed in IsWhole, so a modifier can leave a fraction here, unlike in MaxHp.
    /// </summary>
    public FP MaxMana
    {
        get => this[ActorAttrDataType.MaxMana];
        set => this[ActorAttrDataType.MaxMana] = value;
    }

    /// <summary>
    /// Takes the number as it is: one outside the block throws, and one that IsAttribute refuses
    /// still has a slot if it is within range. Nothing is rounded on writing.
    /// </summary>
    public FP this[ActorAttrDataType type]
    {
        get => m_values[(int)type];
        set => m_values[(int)type] = value;
    }

    /// <summary>
    /// The cast to uint turns a negative number into a very large one, so a single comparison
    /// catches both ends; the answer is then zero where the indexer would throw.
    /// </summary>
    public FP GetAttr(ActorAttrDataType dataType) => (uint)dataType < Count ? m_values[(int)dataType] : FP.Zero;

    public void CalImpact(in ActorAttrImpactData impact)
    {
        var type = impact.m_dataType;
        if (!IsAttribute(type))
            return;
        // CalAddVal takes the current value and its result replaces it; nothing is added here.
        var value = impact.CalAddVal(this[type]);
        // Each rounding feeds the next change: if a modifier makes 10 into 11.5, 11 is stored and
        // the next one starts from 11. The order of modifiers can therefore matter.
        this[type] = IsWhole(type) ? FP.Floor(value) : value;
    }

    public void Set(ActorAttrData src)
    {
        // Copies all slots, since an inline array is a struct; later changes to either object
        // don't reach the other. HpCount lies outside the block and needs its own line.
        m_values = src.m_values;
        HpCount = src.HpCount;
    }

    public void ClearAttr()
    {
        m_values = default;
        HpCount = 0;
    }

    /// <summary>
    /// Destroy leaves the old numbers in place, so a reused object depends on this call to start
    /// from zero.
    /// </summary>
    public void InitFromPool() => ClearAttr();

    public void Destroy() { }

    /// <summary>
    /// Reads as two ranges and a single value, since "and" binds tighter than "or". Other numbers
    /// up to MaxMana have slots, but modifiers don't reach them.
    /// </summary>
    private static bool IsAttribute(ActorAttrDataType type) =>
        type
            is > ActorAttrDataType.None
                and <= ActorAttrDataType.IntervalTargetLeastDamageRatio
                or ActorAttrDataType.CasterExtendedDebuffDuration
                or >= ActorAttrDataType.ChangeBulletDir
                and <= ActorAttrDataType.MaxMana;

    /// <summary>
    /// The list decides, not the name: StartFightRandomSkillRatio is rounded as well, so a modifier
    /// that brings it to 0.5 stores 0. A new count has to be added here, or it keeps fractions.
    /// </summary>
    private static bool IsWhole(ActorAttrDataType type) =>
        type
            is ActorAttrDataType.MaxHp
                or ActorAttrDataType.InitSkillCount
                or ActorAttrDataType.InitShopCount
                or ActorAttrDataType.SkillHitCount
                or ActorAttrDataType.ShootTimes
                or ActorAttrDataType.ShootCount
                or ActorAttrDataType.BulletThroughResistance
                or ActorAttrDataType.ChainCount
                or ActorAttrDataType.BulletThrough
                or ActorAttrDataType.ReflectEnemyCount
                or ActorAttrDataType.AddGold
                or ActorAttrDataType.WaveAddGold
                or ActorAttrDataType.LightChainSpreadCount
                or ActorAttrDataType.StartFightRandomSkillRatio
                or ActorAttrDataType.PerkillGetGoldNum
                or ActorAttrDataType.RuleEventShootTimes
                or ActorAttrDataType.RecoverHp
                or ActorAttrDataType.RecoverShiled
                or ActorAttrDataType.WeaponLvUpFixedValue
                or ActorAttrDataType.BagWeaponHP;

    /// <summary>
    /// The runtime repeats the single field Count times, which puts the numbers in the owning
    /// object with no array to allocate.
    /// </summary>
    [InlineArray(Count)]
    private struct Values
    {
        private FP _first;

        // Such a struct has neither by itself.
        public override readonly bool Equals(object? other) => other is Values values && ((ReadOnlySpan<FP>)this).SequenceEqual(values);

        /// <summary>
        /// Equal blocks have an equal first slot, so this agrees with Equals; blocks that differ
        /// only further on share a hash.
        /// </summary>
        public override readonly int GetHashCode() => _first.GetHashCode();
    }
}
