using System.Runtime.CompilerServices;

namespace Holm.Battle;

/// <summary>One actor's attributes, or a layer of them. Whole-number attributes stay whole, rounded down after every change.</summary>
public sealed class ActorAttrData : FMemPoolObject
{
    private const int Count = (int)ActorAttrDataType.MaxMana + 1;

    private Values m_values;

    /// <summary>HP bars. They have no attribute number: modifiers don't reach them.</summary>
    public int HpCount;

    public int MaxHp
    {
        get => m_values[1].AsInt;
        set => m_values[1] = value;
    }
    public FP StackShield
    {
        get => m_values[2];
        set => m_values[2] = value;
    }
    public FP DamageAllowance
    {
        get => m_values[3];
        set => m_values[3] = value;
    }
    public FP Atk
    {
        get => m_values[4];
        set => m_values[4] = value;
    }
    public FP CritRatio
    {
        get => m_values[5];
        set => m_values[5] = value;
    }
    public FP CritMulti
    {
        get => m_values[6];
        set => m_values[6] = value;
    }
    public FP DodgeRatio
    {
        get => m_values[7];
        set => m_values[7] = value;
    }
    public FP HitRatio
    {
        get => m_values[8];
        set => m_values[8] = value;
    }
    public int InitSkillCount
    {
        get => m_values[9].AsInt;
        set => m_values[9] = value;
    }
    public int InitShopCount
    {
        get => m_values[10].AsInt;
        set => m_values[10] = value;
    }
    public FP SkillCD
    {
        get => m_values[11];
        set => m_values[11] = value;
    }
    public FP SkillRange
    {
        get => m_values[12];
        set => m_values[12] = value;
    }
    public int SkillHitCount
    {
        get => m_values[13].AsInt;
        set => m_values[13] = value;
    }
    public FP SkillHitInterval
    {
        get => m_values[14];
        set => m_values[14] = value;
    }
    public FP SkillDuration
    {
        get => m_values[15];
        set => m_values[15] = value;
    }
    public int ShootTimes
    {
        get => m_values[16].AsInt;
        set => m_values[16] = value;
    }
    public int ShootCount
    {
        get => m_values[17].AsInt;
        set => m_values[17] = value;
    }
    public int BulletThroughResistance
    {
        get => m_values[18].AsInt;
        set => m_values[18] = value;
    }
    public FP BulletFlySpeed
    {
        get => m_values[19];
        set => m_values[19] = value;
    }
    public int ChainCount
    {
        get => m_values[20].AsInt;
        set => m_values[20] = value;
    }
    public FP ShootRange
    {
        get => m_values[21];
        set => m_values[21] = value;
    }
    public FP CasterPushRatio
    {
        get => m_values[22];
        set => m_values[22] = value;
    }
    public FP TargetPushRatio
    {
        get => m_values[23];
        set => m_values[23] = value;
    }
    public FP CasterPullRatio
    {
        get => m_values[24];
        set => m_values[24] = value;
    }
    public FP TargetPullRatio
    {
        get => m_values[25];
        set => m_values[25] = value;
    }
    public FP CasterDamage
    {
        get => m_values[26];
        set => m_values[26] = value;
    }
    public FP CasterDamageRatio
    {
        get => m_values[27];
        set => m_values[27] = value;
    }
    public FP CompoundDamageRatio
    {
        get => m_values[28];
        set => m_values[28] = value;
    }
    public FP TargetDamageRatio
    {
        get => m_values[29];
        set => m_values[29] = value;
    }
    public FP CasterPhysicalDamageRatio
    {
        get => m_values[30];
        set => m_values[30] = value;
    }
    public FP CasterIceDamageRatio
    {
        get => m_values[31];
        set => m_values[31] = value;
    }
    public FP CasterFireDamageRatio
    {
        get => m_values[32];
        set => m_values[32] = value;
    }
    public FP CasterPoisonDamageRatio
    {
        get => m_values[33];
        set => m_values[33] = value;
    }
    public FP CasterThunderDamageRatio
    {
        get => m_values[34];
        set => m_values[34] = value;
    }
    public FP CasterBulletDamageRatio
    {
        get => m_values[35];
        set => m_values[35] = value;
    }
    public FP CasterBoomDamageRatio
    {
        get => m_values[36];
        set => m_values[36] = value;
    }
    public FP CasterGroundDamageRatio
    {
        get => m_values[37];
        set => m_values[37] = value;
    }
    public FP PhysicalAtk
    {
        get => m_values[38];
        set => m_values[38] = value;
    }
    public FP IceAtk
    {
        get => m_values[39];
        set => m_values[39] = value;
    }
    public FP FireAtk
    {
        get => m_values[40];
        set => m_values[40] = value;
    }
    public FP PoisonAtk
    {
        get => m_values[41];
        set => m_values[41] = value;
    }
    public FP ThunderAtk
    {
        get => m_values[42];
        set => m_values[42] = value;
    }
    public FP InitWeaponAtk
    {
        get => m_values[43];
        set => m_values[43] = value;
    }
    public FP TargetPhysicalDamageRatio
    {
        get => m_values[44];
        set => m_values[44] = value;
    }
    public FP TargetIceDamageRatio
    {
        get => m_values[45];
        set => m_values[45] = value;
    }
    public FP TargetFireDamageRatio
    {
        get => m_values[46];
        set => m_values[46] = value;
    }
    public FP TargetPoisonDamageRatio
    {
        get => m_values[47];
        set => m_values[47] = value;
    }
    public FP TargetThunderDamageRatio
    {
        get => m_values[48];
        set => m_values[48] = value;
    }
    public FP TargetBulletDamageRatio
    {
        get => m_values[49];
        set => m_values[49] = value;
    }
    public FP TargetBoomDamageRatio
    {
        get => m_values[50];
        set => m_values[50] = value;
    }
    public FP TargetGroundDamageRatio
    {
        get => m_values[51];
        set => m_values[51] = value;
    }
    public FP CasterBleedStateDurationRatio
    {
        get => m_values[52];
        set => m_values[52] = value;
    }
    public FP CasterBurnStateDurationRatio
    {
        get => m_values[53];
        set => m_values[53] = value;
    }
    public FP CasterFrostbiteStateDurationRatio
    {
        get => m_values[54];
        set => m_values[54] = value;
    }
    public FP CasterPoisoningStateDurationRatio
    {
        get => m_values[55];
        set => m_values[55] = value;
    }
    public FP CasterParalysisStateDurationRatio
    {
        get => m_values[56];
        set => m_values[56] = value;
    }
    public FP CasterStunStateDurationRatio
    {
        get => m_values[57];
        set => m_values[57] = value;
    }
    public FP CasterFrozenStateDurationRatio
    {
        get => m_values[58];
        set => m_values[58] = value;
    }
    public FP TargetBleedStateDurationRatio
    {
        get => m_values[59];
        set => m_values[59] = value;
    }
    public FP TargetBurnStateDurationRatio
    {
        get => m_values[60];
        set => m_values[60] = value;
    }
    public FP TargetFrostbiteStateDurationRatio
    {
        get => m_values[61];
        set => m_values[61] = value;
    }
    public FP TargetPoisoningStateDurationRatio
    {
        get => m_values[62];
        set => m_values[62] = value;
    }
    public FP TargetParalysisStateDurationRatio
    {
        get => m_values[63];
        set => m_values[63] = value;
    }
    public FP TargetStunStateDurationRatio
    {
        get => m_values[64];
        set => m_values[64] = value;
    }
    public FP TargetFrozenStateDurationRatio
    {
        get => m_values[65];
        set => m_values[65] = value;
    }
    public int BulletThrough
    {
        get => m_values[66].AsInt;
        set => m_values[66] = value;
    }
    public FP MoveSpeed
    {
        get => m_values[67];
        set => m_values[67] = value;
    }
    public int ReflectEnemyCount
    {
        get => m_values[68].AsInt;
        set => m_values[68] = value;
    }
    public int AddGold
    {
        get => m_values[69].AsInt;
        set => m_values[69] = value;
    }
    public FP AddGoldRatio
    {
        get => m_values[70];
        set => m_values[70] = value;
    }
    public FP AtkSpeed
    {
        get => m_values[71];
        set => m_values[71] = value;
    }
    public int WaveAddGold
    {
        get => m_values[72].AsInt;
        set => m_values[72] = value;
    }
    public FP WaveAddGoldRatio
    {
        get => m_values[73];
        set => m_values[73] = value;
    }
    public int LightChainSpreadCount
    {
        get => m_values[74].AsInt;
        set => m_values[74] = value;
    }
    public FP BagWeaponAddHPRatio
    {
        get => m_values[75];
        set => m_values[75] = value;
    }
    public FP GunDamageAddRatio
    {
        get => m_values[76];
        set => m_values[76] = value;
    }
    public FP GunCritRatio
    {
        get => m_values[77];
        set => m_values[77] = value;
    }
    public FP GunCritMulti
    {
        get => m_values[78];
        set => m_values[78] = value;
    }
    public FP ExtendedDebuffDuration
    {
        get => m_values[79];
        set => m_values[79] = value;
    }
    public FP ToDeBuffDamageRatio
    {
        get => m_values[80];
        set => m_values[80] = value;
    }
    public FP ToMonsterDamageRatio
    {
        get => m_values[81];
        set => m_values[81] = value;
    }
    public FP ToEliteDamageRatio
    {
        get => m_values[82];
        set => m_values[82] = value;
    }
    public FP ToBossDamageRatio
    {
        get => m_values[83];
        set => m_values[83] = value;
    }
    public FP SkillCountDamageRatio
    {
        get => m_values[84];
        set => m_values[84] = value;
    }
    public int StartFightRandomSkillRatio
    {
        get => m_values[85].AsInt;
        set => m_values[85] = value;
    }
    public FP WaveAddHpRatio
    {
        get => m_values[86];
        set => m_values[86] = value;
    }
    public FP SecondKillRatio
    {
        get => m_values[87];
        set => m_values[87] = value;
    }
    public FP GainExpRatio
    {
        get => m_values[88];
        set => m_values[88] = value;
    }
    public FP PerkillGetGoldRatio
    {
        get => m_values[89];
        set => m_values[89] = value;
    }
    public int PerkillGetGoldNum
    {
        get => m_values[90].AsInt;
        set => m_values[90] = value;
    }
    public FP BagRefreshReqGoldRatio
    {
        get => m_values[91];
        set => m_values[91] = value;
    }
    public FP DamageIncreasesByXItemPackRatio
    {
        get => m_values[92];
        set => m_values[92] = value;
    }
    public FP IntervalTargetLeastDamageRatio
    {
        get => m_values[93];
        set => m_values[93] = value;
    }
    public FP CasterExtendedDebuffDuration
    {
        get => m_values[95];
        set => m_values[95] = value;
    }
    public FP ChangeBulletDir
    {
        get => m_values[100];
        set => m_values[100] = value;
    }
    public int RuleEventShootTimes
    {
        get => m_values[101].AsInt;
        set => m_values[101] = value;
    }
    public FP IgnorePhysicalDamage
    {
        get => m_values[102];
        set => m_values[102] = value;
    }
    public FP IgnoreIceDamage
    {
        get => m_values[103];
        set => m_values[103] = value;
    }
    public FP IgnoreFireDamage
    {
        get => m_values[104];
        set => m_values[104] = value;
    }
    public FP IgnorePoisonDamage
    {
        get => m_values[105];
        set => m_values[105] = value;
    }
    public FP IgnoreThunderDamage
    {
        get => m_values[106];
        set => m_values[106] = value;
    }
    public FP IgnoreBulletDamage
    {
        get => m_values[107];
        set => m_values[107] = value;
    }
    public FP IgnoreBoomDamage
    {
        get => m_values[108];
        set => m_values[108] = value;
    }
    public FP IgnoreGroundDamage
    {
        get => m_values[109];
        set => m_values[109] = value;
    }
    public FP CasterReduceMoveSpeedDurationRatio
    {
        get => m_values[110];
        set => m_values[110] = value;
    }
    public FP TargetReduceMoveSpeedDurationRatio
    {
        get => m_values[111];
        set => m_values[111] = value;
    }
    public FP OutsideDamageRatio
    {
        get => m_values[112];
        set => m_values[112] = value;
    }
    public FP RecoverHpRatio
    {
        get => m_values[113];
        set => m_values[113] = value;
    }
    public int RecoverHp
    {
        get => m_values[114].AsInt;
        set => m_values[114] = value;
    }
    public FP RecoverShiledRatio
    {
        get => m_values[115];
        set => m_values[115] = value;
    }
    public int RecoverShiled
    {
        get => m_values[116].AsInt;
        set => m_values[116] = value;
    }
    public int WeaponLvUpFixedValue
    {
        get => m_values[117].AsInt;
        set => m_values[117] = value;
    }
    public FP MergeLvRatio
    {
        get => m_values[118];
        set => m_values[118] = value;
    }
    public FP AtkSpeedRatio
    {
        get => m_values[119];
        set => m_values[119] = value;
    }
    public int BagWeaponHP
    {
        get => m_values[120].AsInt;
        set => m_values[120] = value;
    }
    public FP HitSceneDamageRatio
    {
        get => m_values[121];
        set => m_values[121] = value;
    }
    public FP BulletFlyBack
    {
        get => m_values[122];
        set => m_values[122] = value;
    }
    public FP BulletFlyStopDurRadio
    {
        get => m_values[123];
        set => m_values[123] = value;
    }
    public FP ArmorHPRatio
    {
        get => m_values[124];
        set => m_values[124] = value;
    }
    public FP WeaponFinalDamageRatio
    {
        get => m_values[125];
        set => m_values[125] = value;
    }
    public FP MaxMana
    {
        get => m_values[126];
        set => m_values[126] = value;
    }

    public FP GetAttr(ActorAttrDataType dataType) => (uint)dataType < Count ? m_values[(int)dataType] : FP.Zero;

    public void CalImpact(in ActorAttrImpactData impact)
    {
        var type = (int)impact.m_dataType;
        if (!IsAttribute(type))
            return;
        var value = impact.CalAddVal(m_values[type]);
        m_values[type] = IsWhole(type) ? FP.Floor(value) : value;
    }

    public void Set(ActorAttrData src)
    {
        m_values = src.m_values;
        HpCount = src.HpCount;
    }

    public void ClearAttr()
    {
        m_values = default;
        HpCount = 0;
    }

    public void InitFromPool() => ClearAttr();

    public void Destroy() { }

    private static bool IsAttribute(int type) => type is > 0 and <= 93 or 95 or >= 100 and < Count;

    private static bool IsWhole(int type) =>
        type is 1 or 9 or 10 or 13 or 16 or 17 or 18 or 20 or 66 or 68 or 69 or 72 or 74 or 85 or 90 or 101 or 114 or 116 or 117 or 120;

    [InlineArray(Count)]
    private struct Values
    {
        private FP _first;

        // Such a struct has neither by itself.
        public override readonly bool Equals(object? other) => other is Values values && ((ReadOnlySpan<FP>)this).SequenceEqual(values);

        public override readonly int GetHashCode() => _first.GetHashCode();
    }
}
