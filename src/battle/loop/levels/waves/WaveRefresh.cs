/*
 * Creates one wave's monsters and follows which of them are alive. Start subscribes to the actor
 * manager's events and loads the pool, OnUpdate then creates monsters until the wave's number is
 * reached, and Finish reads the two counts. SpawnMonster counts births, while the event handlers
 * add and remove the living. Start has to come first, because Context reads the logic it stores,
 * and Destroy ends the subscriptions that Start made.
 */
namespace Holm.Battle;

public enum LevelWaveEndType
{
    AllDied = 1,
    Time = 2,
}

/// <summary>Creates a wave's monsters and knows when the wave is over.</summary>
public sealed class WaveRefresh : FMemPoolObject
{
    /// <summary>
    /// Limits tries, not births: 50 monsters take at least three updates, with 20, 20 and 10.
    /// </summary>
    private const int MostInOneFrame = 20;

    // Actors by number: living monsters that carry the wave's number, whoever made them.
    private readonly List<uint> m_monster = [];
    private readonly Action<ActorEntity> m_onActorCreate;
    private readonly Action<ActorEntity> m_onActorDie;
    private BattleLevelLogic m_ownLogic = null!;
    private LevelWaveConfig m_curWaveBaseConfig = null!;
    private LevelBronHelp m_bornHelp = null!;
    private List<MonsterPoolConfig> m_listMonsterPool = [];
    private FP m_startTime;
    private int m_monsterNumMax;
    private int m_bronMonsterNum;
    /// <summary>
    /// Counts turns and is wrapped only when used: with 3 rows, turns 0 to 3 take rows 0, 1, 2 and
    /// 0.
    /// </summary>
    private int m_curMonsterIndex;

    public WaveRefresh() => (m_onActorCreate, m_onActorDie) = (OnActorCreate, OnActorDie);

    private BattleContext Context => m_ownLogic.m_context;

    public void Start(BattleLevelLogic logic, LevelWaveConfig cfg)
    {
        m_ownLogic = logic;
        m_curWaveBaseConfig = cfg;
        m_startTime = Context.time;
        m_bornHelp = new LevelBronHelp(Context);
        // Both subscriptions come before the pool is looked up, so Destroy finds the same pair to
        // remove even when Start returns early.
        Context.actorMgr.OnActorDieAction += m_onActorDie;
        Context.actorMgr.OnActorCreate += m_onActorCreate;
        if (LevelCfgMgr.Instance.GetWaveMonsterList(cfg.MonsterPoolID) is not { } pool)
        {
            BLogger.Fatal("找不到波次怪物库,not find monsterPoolID ：{0} ", cfg.MonsterPoolID);
            return;
        }
        m_listMonsterPool = pool;
        m_monsterNumMax = cfg.MonsterNum;
        m_bornHelp.Init(cfg.BornPointPoolID, m_monsterNumMax);
    }

    /// <summary>
    /// An empty list alone doesn't end an AllDied wave: with 20 of 30 born and all of them dead, 10
    /// are still to come. After Stop the two numbers are equal, so only the living hold it up. A
    /// Time wave ends even while monsters live.
    /// </summary>
    public bool Finish() =>
        (LevelWaveEndType)m_curWaveBaseConfig.WaveEndType switch
        {
            LevelWaveEndType.AllDied => m_bronMonsterNum >= m_monsterNumMax && m_monster.Count == 0,
            LevelWaveEndType.Time => Context.time - m_startTime >= m_curWaveBaseConfig.EndParam,
            _ => false,
        };

    /// <summary>What couldn't be born is made up for in the next frames.</summary>
    public void OnUpdate()
    {
        // The number of tries is fixed before the loop, so failures can't prolong it. With 45
        // wanted and 40 born there are 5 tries; if 2 fail, the next update makes 2 more.
        for (var left = Math.Min(MostInOneFrame, m_monsterNumMax - m_bronMonsterNum); left > 0; left--)
            SpawnMonster();
    }

    /// <summary>No more monsters come.</summary>
    public void Stop() => m_monsterNumMax = m_bronMonsterNum;

    public void InitFromPool()
    {
        m_monster.Clear();
        // A new list instead of Clear, which would empty the very list that Start got from
        // LevelCfgMgr.
        m_listMonsterPool = [];
        m_monsterNumMax = 0;
        m_bronMonsterNum = 0;
        m_curMonsterIndex = 0;
    }

    public void Destroy()
    {
        Context.actorMgr.OnActorDieAction -= m_onActorDie;
        Context.actorMgr.OnActorCreate -= m_onActorCreate;
    }

    /// <summary>The pool's rows take turns; a row without a monster uses up its turn.</summary>
    private void SpawnMonster()
    {
        var wall = Context.actorMgr.GetWallEntity();
        if (m_listMonsterPool.Count == 0 || wall == null)
            return;
        var row = m_listMonsterPool[m_curMonsterIndex++ % m_listMonsterPool.Count];
        var monsterId = row.MonsterID;
        // This may replace the id, so the config check has to come after it.
        if (m_ownLogic.LogicType == BattleLevelLogicType.VirtualFightType)
            m_ownLogic.GetVirtualFightMonsterID(ref monsterId);
        if (MonsterConfigMgr.Instance.GetMonsterCfg(monsterId) == null)
            return;

        var position = TSVector.zero;
        m_bornHelp.GetBronVector(wall, ref position);
        var data = ActorEntityCreateData.CreateMonsterCreateData(
            CreateParam(row, monsterId, wall),
            ActorEntitySide.SideDef,
            wall.OwnPlayer
        );
        data.SetBornPos(position, TSVector.back);
        var monster = Context.actorMgr.CreateActorEntity(data);
        if (monster == null)
            return;
        // All monsters belong to the wall's player, but they have what any of his team has chosen for them.
        foreach (var player in Context.playerMgr.m_listBattlePlayer)
            if (player.m_side == monster.OwnPlayer?.m_side)
                foreach (var buffId in player.m_GPSkillTempData.m_listMonsterBuffId)
                    monster.BuffMgr.AddBuff(buffId, monster, BuffSource.None, 0);
        // Counted only once the actor exists, so a try that returned earlier leaves its place
        // open.
        m_bronMonsterNum++;
        monster.Target = wall;
    }

    private MonsterCreateParam CreateParam(MonsterPoolConfig row, uint monsterId, ActorEntity wall)
    {
        var param = FMemPool<MonsterCreateParam>.Instance.Alloc();
        param.m_monsterID = monsterId;
        param.m_waveID = m_curWaveBaseConfig.WaveID;
        param.m_exp = row.DropExp;
        param.m_ownerActorID = wall.ActorID;
        if (row.DropItemPoolID == 0)
            return param;
        param.m_dropItemGroupID = row.DropItemPoolID;
        param.m_dropItemCount = row.DropItemNum;
        param.m_dropItemRatio = row.DropItemProb;
        return param;
    }

    private void OnActorCreate(ActorEntity actor)
    {
        // Without monster parameters the comparison is with null and fails, so such an actor isn't
        // counted.
        if (actor is MonsterEntity && actor.CreateData.m_monsterParam?.m_waveID == m_curWaveBaseConfig.WaveID)
            m_monster.Add(actor.ActorID);
    }

    private void OnActorDie(ActorEntity actor) => m_monster.Remove(actor.ActorID);
}
