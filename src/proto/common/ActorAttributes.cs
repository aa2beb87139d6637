/*
 * Carries a role's combat and economy attributes in three shapes: a full set of int and float
 * fields, a sparse list of id and value pairs, and a full set for a battle that uses 64-bit
 * integers in place of floats. CSRoleData holds the first two as separate optional parts, each
 * under its own flag, so one can arrive without the other. The two full sets declare the same 113
 * names in the same order, 19 of them int in both and the other 94 float in one and long in the
 * other. An attribute added to one set therefore needs its twin at the same place in the other to
 * keep them parallel.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>All attributes of the logged-in role as the server adds them up. Each is the ActorAttrDataType of its name.</summary>
[Record]
public sealed partial class CSActorAttrData
{
    public int MaxHp;
    /// <summary>
    /// A float holds 24 significant bits, so whole numbers are exact only up to 16,777,216; beyond
    /// that, neighbouring values merge. The battle record's long has no such step at this size.
    /// </summary>
    public float MaxMana;
    public float StackShield;
    public float DamageAllowance;
    public float Atk;
    public float CritRatio;
    public float CritMulti;
    public float DodgeRatio;
    public float HitRatio;
    public int InitSkillCount;
    public int InitShopCount;
    public float SkillCD;
    public float SkillRange;
    public int SkillHitCount;
    public float SkillHitInterval;
    public float SkillDuration;
    public int ShootTimes;
    public int ShootCount;
    public int BulletThroughResistance;
    public float BulletFlySpeed;
    public int ChainCount;
    public float ShootRange;
    public float CasterPushRatio;
    public float TargetPushRatio;
    public float CasterPullRatio;
    public float TargetPullRatio;
    public float CasterDamage;
    public float CasterDamageRatio;
    public float CompoundDamageRatio;
    public float TargetDamageRatio;
    /// <summary>
    /// Eight kinds in the order physical, fire, ice, poison, thunder, bullet, boom, ground; the
    /// Target run further down repeats it exactly.
    /// </summary>
    public float CasterPhysicalDamageRatio;
    public float CasterFireDamageRatio;
    public float CasterIceDamageRatio;
    public float CasterPoisonDamageRatio;
    public float CasterThunderDamageRatio;
    public float CasterBulletDamageRatio;
    public float CasterBoomDamageRatio;
    public float CasterGroundDamageRatio;
    /// <summary>
    /// Only the five elements have an attack value of their own; bullet, boom and ground appear in
    /// the ratio and ignore runs but not here.
    /// </summary>
    public float PhysicalAtk;
    public float FireAtk;
    public float IceAtk;
    public float PoisonAtk;
    public float ThunderAtk;
    public float InitWeaponAtk;
    public float TargetPhysicalDamageRatio;
    public float TargetFireDamageRatio;
    public float TargetIceDamageRatio;
    public float TargetPoisonDamageRatio;
    public float TargetThunderDamageRatio;
    public float TargetBulletDamageRatio;
    public float TargetBoomDamageRatio;
    public float TargetGroundDamageRatio;
    /// <summary>
    /// Seven states in the order bleed, burn, frostbite, poisoning, paralysis, stun, frozen,
    /// followed by the same seven for the target.
    /// </summary>
    public float CasterBleedStateDurationRatio;
    public float CasterBurnStateDurationRatio;
    public float CasterFrostbiteStateDurationRatio;
    public float CasterPoisoningStateDurationRatio;
    public float CasterParalysisStateDurationRatio;
    public float CasterStunStateDurationRatio;
    public float CasterFrozenStateDurationRatio;
    public float TargetBleedStateDurationRatio;
    public float TargetBurnStateDurationRatio;
    public float TargetFrostbiteStateDurationRatio;
    public float TargetPoisoningStateDurationRatio;
    public float TargetParalysisStateDurationRatio;
    public float TargetStunStateDurationRatio;
    public float TargetFrozenStateDurationRatio;
    public int BulletThrough;
    public float MoveSpeed;
    public int ReflectEnemyCount;
    public int AddGold;
    public float AddGoldRatio;
    public float AtkSpeed;
    public int WaveAddGold;
    public float WaveAddGoldRatio;
    public int LightChainSpreadCount;
    public float BagWeaponAddHPRatio;
    public float GunDamageAddRatio;
    public float GunCritRatio;
    public float GunCritMulti;
    public float ExtendedDebuffDuration;
    public float ToDeBuffDamageRatio;
    public float ToMonsterDamageRatio;
    public float ToEliteDamageRatio;
    public float ToBossDamageRatio;
    public float SkillCountDamageRatio;
    /// <summary>
    /// An int despite its name, here and in the battle record, so it belongs with the
    /// whole-numbered attributes.
    /// </summary>
    public int StartFightRandomSkillRatio;
    public float WaveAddHpRatio;
    public float SecondKillRatio;
    public float GainExpRatio;
    public float PerkillGetGoldRatio;
    public int PerkillGetGoldNum;
    public float BagRefreshReqGoldRatio;
    public float DamageIncreasesByXItemPackRatio;
    public float IntervalTargetLeastDamageRatio;
    /// <summary>
    /// Separate from ExtendedDebuffDuration above; setting one leaves the other as it was.
    /// </summary>
    public float CasterExtendedDebuffDuration;
    public float ChangeBulletDir;
    public int RuleEventShootTimes;
    /// <summary>
    /// Ice stands before fire in this run, unlike in the damage ratio runs, so an offset from the
    /// physical entry can't be shared between them.
    /// </summary>
    public float IgnorePhysicalDamage;
    public float IgnoreIceDamage;
    public float IgnoreFireDamage;
    public float IgnorePoisonDamage;
    public float IgnoreThunderDamage;
    public float IgnoreBulletDamage;
    public float IgnoreBoomDamage;
    public float IgnoreGroundDamage;
    public float CasterReduceMoveSpeedDurationRatio;
    public float TargetReduceMoveSpeedDurationRatio;
    public float OutSideDamageRatio;
    public float RecoverHpRatio;
    public int RecoverHp;
    public float RecoverShiledRatio;
    public int RecoverShiled;
    public int WeaponLvUpFixedValue;
}

/// <summary>Attributes by their id, for those that changed or came later.</summary>
[Record]
public sealed partial class CSActorAttrKvData
{
    /// <summary>
    /// Must equal the number of used entries in AttrItem. The byte could say 255, but the list
    /// allows only 64.
    /// </summary>
    public byte AttrItemNum;

    /// <summary>
    /// Enough for all 19 int attributes of the full set at once.
    /// </summary>
    [Counted(nameof(AttrItemNum), 64)]
    public CSActorAttrKvItem[] AttrItem;
    /// <summary>
    /// Counts the fractional list alone; the two lists have independent lengths, and either may be
    /// 0.
    /// </summary>
    public byte AttrFloatItemNum;

    /// <summary>
    /// The full set has 94 float attributes, so one record can't restate them all: 64 fit and 30
    /// would be left over.
    /// </summary>
    [Counted(nameof(AttrFloatItemNum), 64)]
    public CSActorAttrKvFloatItem[] AttrFloatItem;
}

/// <summary>A whole-numbered attribute.</summary>
[Record]
public sealed partial class CSActorAttrKvItem
{
    /// <summary>
    /// The id alone says which attribute is meant; position in the list says nothing, unlike in the
    /// full sets.
    /// </summary>
    public ushort AttrID; // ActorAttrDataType
    /// <summary>
    /// No type tag travels with it: being in AttrItem is what makes it an int.
    /// </summary>
    public int Value;
}

/// <summary>An attribute with a fraction.</summary>
[Record]
public sealed partial class CSActorAttrKvFloatItem
{
    public ushort AttrID; // ActorAttrDataType
    /// <summary>
    /// A plain float, not the scaled integer of the battle record, so it must not be divided by
    /// 2^32.
    /// </summary>
    public float Value;
}

/// <summary>A player's attributes for one battle. The 64-bit ones are raw fixed-point numbers with 32 fraction bits.</summary>
[Record]
public sealed partial class CSActorBattleAttrData
{
    /// <summary>
    /// A plain count like every int here; only the long fields are scaled.
    /// </summary>
    public int MaxHp;
    /// <summary>
    /// Divide by 2^32 (4294967296) to get the real value: raw 6442450944 is 1.5, and raw 1 is the
    /// smallest step. The whole part ranges from -2^31 to just under 2^31.
    /// </summary>
    public long MaxMana;
    public long StackShield;
    public long DamageAllowance;
    /// <summary>
    /// Adding two raw values works directly, but multiplying them doubles the fraction bits to 64.
    /// The product needs a 128-bit intermediate and a shift right by 32: 2.0 times 0.5 is 2^33
    /// times 2^31 = 2^64, already too big for a long, and shifted it gives 2^32, which is 1.0.
    /// </summary>
    public long Atk;
    public long CritRatio;
    public long CritMulti;
    public long DodgeRatio;
    public long HitRatio;
    public int InitSkillCount;
    public int InitShopCount;
    public long SkillCD;
    public long SkillRange;
    public int SkillHitCount;
    public long SkillHitInterval;
    public long SkillDuration;
    public int ShootTimes;
    public int ShootCount;
    public int BulletThroughResistance;
    public long BulletFlySpeed;
    public int ChainCount;
    public long ShootRange;
    public long CasterPushRatio;
    public long TargetPushRatio;
    public long CasterPullRatio;
    public long TargetPullRatio;
    public long CasterDamage;
    public long CasterDamageRatio;
    public long CompoundDamageRatio;
    public long TargetDamageRatio;
    public long CasterPhysicalDamageRatio;
    public long CasterFireDamageRatio;
    public long CasterIceDamageRatio;
    public long CasterPoisonDamageRatio;
    public long CasterThunderDamageRatio;
    public long CasterBulletDamageRatio;
    public long CasterBoomDamageRatio;
    public long CasterGroundDamageRatio;
    public long PhysicalAtk;
    public long FireAtk;
    public long IceAtk;
    public long PoisonAtk;
    public long ThunderAtk;
    public long InitWeaponAtk;
    public long TargetPhysicalDamageRatio;
    public long TargetFireDamageRatio;
    public long TargetIceDamageRatio;
    public long TargetPoisonDamageRatio;
    public long TargetThunderDamageRatio;
    public long TargetBulletDamageRatio;
    public long TargetBoomDamageRatio;
    public long TargetGroundDamageRatio;
    public long CasterBleedStateDurationRatio;
    public long CasterBurnStateDurationRatio;
    public long CasterFrostbiteStateDurationRatio;
    public long CasterPoisoningStateDurationRatio;
    public long CasterParalysisStateDurationRatio;
    public long CasterStunStateDurationRatio;
    public long CasterFrozenStateDurationRatio;
    public long TargetBleedStateDurationRatio;
    public long TargetBurnStateDurationRatio;
    public long TargetFrostbiteStateDurationRatio;
    public long TargetPoisoningStateDurationRatio;
    public long TargetParalysisStateDurationRatio;
    public long TargetStunStateDurationRatio;
    public long TargetFrozenStateDurationRatio;
    public int BulletThrough;
    public long MoveSpeed;
    public int ReflectEnemyCount;
    public int AddGold;
    public long AddGoldRatio;
    public long AtkSpeed;
    public int WaveAddGold;
    public long WaveAddGoldRatio;
    public int LightChainSpreadCount;
    public long BagWeaponAddHPRatio;
    public long GunDamageAddRatio;
    public long GunCritRatio;
    public long GunCritMulti;
    public long ExtendedDebuffDuration;
    public long ToDeBuffDamageRatio;
    public long ToMonsterDamageRatio;
    public long ToEliteDamageRatio;
    public long ToBossDamageRatio;
    public long SkillCountDamageRatio;
    /// <summary>
    /// Not scaled although its name ends like the scaled ratios around it; dividing it by 2^32
    /// would turn any ordinary value into almost 0.
    /// </summary>
    public int StartFightRandomSkillRatio;
    public long WaveAddHpRatio;
    public long SecondKillRatio;
    public long GainExpRatio;
    public long PerkillGetGoldRatio;
    public int PerkillGetGoldNum;
    public long BagRefreshReqGoldRatio;
    public long DamageIncreasesByXItemPackRatio;
    public long IntervalTargetLeastDamageRatio;
    public long CasterExtendedDebuffDuration;
    public long ChangeBulletDir;
    public int RuleEventShootTimes;
    /// <summary>
    /// Keeps the ice before fire order of the float set, so copying field by field in declaration
    /// order stays correct.
    /// </summary>
    public long IgnorePhysicalDamage;
    public long IgnoreIceDamage;
    public long IgnoreFireDamage;
    public long IgnorePoisonDamage;
    public long IgnoreThunderDamage;
    public long IgnoreBulletDamage;
    public long IgnoreBoomDamage;
    public long IgnoreGroundDamage;
    public long CasterReduceMoveSpeedDurationRatio;
    public long TargetReduceMoveSpeedDurationRatio;
    public long OutSideDamageRatio;
    public long RecoverHpRatio;
    public int RecoverHp;
    /// <summary>
    /// Scaled, while RecoverShiled right after it is a plain int; the same split holds for the
    /// RecoverHp pair above.
    /// </summary>
    public long RecoverShiledRatio;
    public int RecoverShiled;
    public int WeaponLvUpFixedValue;
}
