namespace Holm.Battle;

/// <summary>Computes what a hit does.</summary>
public sealed class SkillDamageHelper(BattleContext context)
{
    public BattleContext Context => context;

    public FP GetCalFinalSkillAttrByType(ActorEntity sourceActor, ActorAttrDataType type, uint skillID, uint subSkillID) =>
        ActorAttrHelper.GetFinalAttr(sourceActor, type, skillID, subSkillID);

    /// <summary>One damage of a skill on one target: only addRatio scales it.</summary>
    public void CalWeaponDamage(HitInfo hitInfo, DamageInfo info, FP ratio, FP addRatio, SkillAttrDamageData damageAttr) => throw new NotImplementedException();

    /// <summary>One tick of a buff's damage.</summary>
    public void CalcBuffDamage(HitInfo hitInfo, DamageInfo info, SkillAttrDamageData damageAttr) => throw new NotImplementedException();
    public void AddBuff(ActorEntity? target, ActorEntity? caster, int buffID, uint skillId, uint subSkillId, int stackCount, int casterBuffFuncId) =>
        throw new NotImplementedException();

    /// <summary>A plain attack: the caster's attack, in full.</summary>
    public void Hit(ActorEntity caster, ActorEntity target, SkillImpactSource source)
    {
        // Taken anew for every hit, since one may lead to another; the listeners don't keep it.
        var hit = FDataPool<PlainHit>.Instance.Alloc();
        hit.Damage.Reset();
        hit.Damage.damage = Math.Max(ActorAttrHelper.GetFinalAttr(caster, ActorAttrDataType.Atk, source.m_skillId, source.m_subSkillld).AsLong, 1);
        ActorEntityEventHelper.SendSkillImpacted(target, caster, hit.Damage, hit.Impact, source);
        FDataPool<PlainHit>.Instance.Free(hit);
    }

    private sealed class PlainHit
    {
        public readonly DamageInfo Damage = new();
        public readonly SkillImpactData Impact = new();
    }
}
