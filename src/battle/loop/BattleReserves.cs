namespace Holm.Battle;

/// <summary>Fills the pools for a host that shows the battle, before its first frame. The outcome is the same without.</summary>
public static class BattleReserves
{
    /// <summary>About the most monsters on the field, and the most of them that strike at once.</summary>
    public const int Crowd = 256,
        Striking = 96;

    public static void Make(BattleContext context, IEnumerable<uint> monsterSkills)
    {
        context.timerMgr.Reserve(Crowd);
        FDataPool<SkillRepeatPlayData>.Instance.Reserve(Crowd);
        FMemPool<ActorAttrData>.Instance.Reserve(Striking);
        FMemPool<BattleCmdSelectRandomSkill>.Instance.Reserve(1);
        FMemPool<SkillCDCtrl>.Instance.Reserve(Crowd);
        FMemPool<ShootPointTargetData>.Instance.Reserve(Crowd);
        FMemPool<ShootPointBullet>.Instance.Reserve(Striking, area => area.InitEntity(context));
        foreach (var skill in monsterSkills)
            if (
                SkillConfigMgr.Instance.GetSkillBaseConfig(skill) is { SkillDispID: not 0 } config
                && SkillDispConfigMgr.Instance.GetSkillDispData((int)config.SkillDispID) is { } timeline
            )
                SkillPlayPool.Instance.Reserve(timeline, (SkillType)config.SkillType, Striking);
    }
}
