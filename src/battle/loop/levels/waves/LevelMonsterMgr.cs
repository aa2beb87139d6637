/*
 * Creates the level's waves in time, updates them and frees them once they have ended. Init reads
 * the wave table, StartSpawn sets the clock, and from then on OnUpdate creates and runs waves
 * until CheckAllWaveEnd turns true. The actor callbacks keep the monster list and hand out kill
 * rewards. After DestroyAll, both Init and StartSpawn are needed to begin again.
 */
namespace Holm.Battle;

/// <summary>The level's waves and its living monsters.</summary>
public sealed class LevelMonsterMgr(BattleLevelLogic logic)
{
    private readonly List<ActorEntity> m_monsters = [];
    private readonly List<LevelWaveConfig> m_levelWaveConfigs = [];

    // Created and not yet freed.
    private readonly List<LevelWave> m_levelWaveList = [];
    /// <summary>
    /// Index of the next row to create, not of a running wave.
    /// </summary>
    private int m_curStartIndex;
    /// <summary>
    /// Sum of the frame times since StartSpawn; creation and the waves' own triggers are both
    /// measured by it.
    /// </summary>
    private FP m_runTime;
    private FP m_startSpawnTime;
    private bool m_startSpawn;
    private bool m_isFnish;

    public void Init(uint levelID)
    {
        if (LevelCfgMgr.Instance.GetLevelWaves(levelID) is not { } rows)
        {
            BLogger.Info("get level {0} monster wave fail", levelID);
            return;
        }
        var isVirtualFight = LevelCfgMgr.Instance.GetLevelBaseCfg(levelID) is { LogicType: (byte)BattleLevelLogicType.VirtualFightType };
        // In a virtual fight the logic picks the waves by WaveID; elsewhere each row is taken.
        foreach (var row in rows)
            if (!isVirtualFight || logic.VirtualFightActiveWave(row.WaveID))
                m_levelWaveConfigs.Add(row);
    }

    /// <summary>Begins with that wave, counted from 1. A level without waves never begins.</summary>
    public void StartSpawn(int startWave)
    {
        if (m_levelWaveConfigs.Count == 0)
            return;
        m_runTime = FP.Zero;
        m_curStartIndex = startWave - 1;
        m_startSpawnTime = logic.m_context.time;
        m_startSpawn = true;
    }

    /// <summary>The battle time at which the waves began.</summary>
    public FP GetStartSpawnTime() => m_startSpawnTime;

    /// <summary>Creates at most one wave a frame, in the order of the table.</summary>
    public void OnUpdate()
    {
        if (!m_startSpawn)
            return;
        m_runTime += logic.m_context.deltaTime;
        // Only the next row is looked at, so a row for 5 behind one for 20 waits until 20. Two
        // rows for 5 are created in successive frames.
        if (!AreAllCreated && m_runTime >= m_levelWaveConfigs[m_curStartIndex].TriggerTime)
            CreateWave(m_levelWaveConfigs[m_curStartIndex++]);
        for (var i = 0; i < m_levelWaveList.Count; )
        {
            var wave = m_levelWaveList[i];
            // A wave that ends in the OnUpdate below is removed a frame later.
            if (wave.End)
            {
                // Checked before the removal, so a count of 1 means that this wave is the last. If
                // two end together, the second one sets the flag.
                if (m_levelWaveList.Count == 1 && AreAllCreated)
                    m_isFnish = true;
                FMemPool<LevelWave>.Instance.Free(wave);
                m_levelWaveList.RemoveAt(i);
                // The index stays, because the next wave has moved into this place.
                continue;
            }
            wave.OnUpdate(m_runTime);
            i++;
        }
    }

    /// <summary>
    /// Asks about the waves, not about the monsters in m_monsters.
    /// </summary>
    public bool CheckAllWaveEnd() => m_isFnish && AreAllCreated;

    /// <summary>Whether no wave that starts by time is still going on, or still to start.</summary>
    public bool CheckCanTriggerTypeOthersEnd()
    {
        // Waves of the other trigger type are passed over: the asking wave is in this list itself
        // and would otherwise wait for its own end.
        foreach (var wave in m_levelWaveList)
            if (!wave.End && wave.CurWaveCfg.WaveTriggerType == (byte)LevelWaveTriggerType.TYPE_TRIGGER_TIME)
                return false;
        return true;
    }

    public void OnActorCreate(ActorEntity actor)
    {
        if (ActorEntityHelper.IsMonsterActor(actor))
            m_monsters.Add(actor);
    }

    public void OnActorDie(ActorEntity actor) => m_monsters.Remove(actor);

    /// <summary>Every player whose enemy the monster was gains by its death.</summary>
    public void OnActorKill(ActorEntity killer, ActorEntity victim)
    {
        if (victim == null || victim is not MonsterEntity monster)
            return;
        // Gold can go only to the killer's player; drops and experience go to each hostile player
        // below.
        AddKillGold(killer);
        foreach (var player in logic.m_context.playerMgr.m_listBattlePlayer)
        {
            if (!ActorEntityHelper.IsEnemySide(player.m_side, monster.ActorEntitySide))
                continue;
            player.m_dropItemMgr.OnActorDie(monster);
            player.AddExp(monster.Exp);
        }
    }

    /// <summary>Ends all waves and lets the monsters die without a reward.</summary>
    public void DestroyAll()
    {
        // Stops OnUpdate and keeps CheckAllWaveEnd false, although an emptied table counts as all
        // created.
        m_isFnish = m_startSpawn = false;
        foreach (var wave in m_levelWaveList)
            FMemPool<LevelWave>.Instance.Free(wave);
        m_levelWaveList.Clear();
        m_levelWaveConfigs.Clear();

        // Whoever dies leaves the list.
        var monsters = m_monsters.ToArray();
        m_monsters.Clear();
        logic.IsClearingField = true;
        foreach (var monster in monsters)
            Destroy(monster);
        logic.IsClearingField = false;
    }

    private bool AreAllCreated => m_curStartIndex >= m_levelWaveConfigs.Count;

    private void CreateWave(LevelWaveConfig cfg)
    {
        var wave = FMemPool<LevelWave>.Instance.Alloc();
        wave.Init(logic, this, cfg);
        m_levelWaveList.Add(wave);
        // The announcement goes out on creation, even if the wave still waits for its trigger.
        var warning = (LevelWaveWarning)cfg.WaveWarning;
        if (warning == LevelWaveWarning.Boss)
            logic.SendVisualEvent(EntityVisualEvent.LEVEL_BOSS_COME, canMerged: true);
        if (warning == LevelWaveWarning.Elite)
            logic.SendVisualEvent(EntityVisualEvent.LEVEL_ELITE_MONSTER_COME, canMerged: true);
    }

    /// <summary>Every kill draws, also for a killer who can't gain anything.</summary>
    private void AddKillGold(ActorEntity killer)
    {
        var attributes = killer != null ? killer.SkillAttr : null;
        var ratio = attributes?.GetImpactSkillAttr(ActorAttrDataType.PerkillGetGoldRatio, 0, 0) ?? FP.Zero;
        var amount = attributes?.GetImpactSkillAttr(ActorAttrDataType.PerkillGetGoldNum, 0, 0) ?? FP.Zero;
        // The draw comes from the battle's shared random source, so skipping it would shift later
        // draws. Without a killer the ratio is zero and no draw from 0 upwards lies below it, so
        // killer is not null inside.
        if (logic.m_context.random.Next(FP.Zero, FP.One) < ratio)
            killer!.OwnPlayer?.AddGold(amount.AsInt, true);
    }

    private static void Destroy(ActorEntity monster)
    {
        if (ActorEntityHelper.IsDied(monster))
            return;
        if (monster.CreateData.m_monsterParam is { } param)
        {
            // These stay alive, though DestroyAll has already taken them off the list.
            if (param.m_destructibleId != 0)
                return;
            monster.ActorData.Hp = 0;
            monster.ActorData.HpCount = 0;
            // Cleared before the death event, so that its listeners find nothing to drop.
            param.m_dropItemGroupID = param.m_dropItemCount = 0;
            param.m_dropItemRatio = FP.Zero;
        }
        ActorEntityEventHelper.SendStateEvent(monster, ActorStateEvent.Actor_Die);
    }
}
