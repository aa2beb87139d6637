namespace Holm.Battle;

/// <summary>Applies the hits that an actor receives: shield first, then HP, bar by bar. Nobody is pushed back yet.</summary>
public sealed class SkillEntityImpactCmpt : ActorEntityCmpt
{
    public override void Awake() =>
        AddEventListener<ActorEntity, DamageInfo, SkillImpactData, SkillImpactSource>(ActorEntityEventType.SkillImpacted, OnSkillImpact);

    public void InitMonster(MonsterCfg monsterCfg) { }

    private void OnSkillImpact(ActorEntity caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        // A wall stands for its player.
        var receiver = m_actor is WallEntity wall ? wall.MainPlayerEntity : m_actor;
        if (ActorEntityHelper.IsDied(receiver) || Context.IsBattleFinish) return;
        ApplyDamage(receiver.ActorData, damage);
        if (damage.damage > 0) caster.RecordDamage(source.m_skillId, damage.damage);
        // Whoever got up again at once isn't dead.
        if (receiver.ActorData.Hp > 0) return;

        receiver.SetSkillerInfo(caster.ActorID, 0, source);
        ActorEntityEventHelper.SendStateEvent(receiver, ActorStateEvent.Actor_Die);
        if (m_actor is MonsterEntity monster) caster.OwnPlayer?.RecordKillMonster(monster);
        caster.Event.SendEvent(ActorEntityEventType.KillEntity, m_actor, source.m_skillId, impactData.m_shootId);
        Context.actorMgr.OnActorKill(caster, m_actor);
    }

    private static void ApplyDamage(ActorData data, DamageInfo damage)
    {
        if (damage.damage > 0 && data.Shield > 0)
        {
            var blocked = Math.Min(damage.damage, data.Shield);
            damage.damage -= blocked;
            data.Shield -= (int)blocked;
        }
        var hp = (int)Math.Min(data.Hp - damage.damage, data.MaxHp);
        // What a bar lacks comes out of the next ones.
        while (hp <= 0 && data.HpCount > 1 && data.MaxHp > 0)
        {
            data.HpCount--;
            hp += data.MaxHp;
        }
        data.Hp = Math.Max(hp, 0);
        // Asked again, since who listens may have revived the player.
        if (data.Hp == 0) data.HpCount = 0;
    }
}
