/*
 * Checks how waves start, fill up, announce bosses and end. The tests hand their table rows to
 * Run, which adds a level, a model and a monster and starts the battle inside OwnThread; the
 * teamwork test builds its own driver because it needs a second player. Battles advance only
 * through battle.Run, and results are read from the actor list or from the events in Heard. At the
 * default rate the first wave's monsters appear at frame 61, so running 65 frames is enough to
 * have them on the field.
 */
using static Holm.Battle.EntityVisualEvent;

namespace Holm.Battle.Tests;

public sealed class WaveTests
{
    [Fact]
    public void Waves_start_by_time_or_after_the_others() =>
        Run(
            battle =>
            {
                // Indexed by wave number, so slot 0 stays 0 here. A value of 0 also means "not
                // seen yet", which works because a frame has already run before anything is
                // stored.
                var firstFrames = new uint[5];
                while (!battle.Battle.HasBattleProcessFinish)
                {
                    battle.Run();
                    foreach (var actor in battle.Context.actorMgr.m_listActor)
                        if (actor.CreateData.m_monsterParam is { } param && firstFrames[param.m_waveID] == 0)
                            firstFrames[param.m_waveID] = battle.Frame;
                }
                // Wave 2 starts long after the last wave was created. Wave 3 waits for both waves that start by time, and wave 4 doesn't wait for wave 3.
                Assert.Equal([0u, 61u, 210u, 240u, 240u], firstFrames);
                // Wave 2 comes at 2 + 5 seconds, frame 210. It lasts one second, and at frame 240
                // both waves that wait can start.
                Assert.True(battle.Battle.IsBattleWin);
            },
            Timed(1, 1),
            Timed(2, 1, wave => wave.TriggerParam = 5),
            Timed(3, 3, wave => wave.WaveTriggerType = 2),
            Timed(4, 1, wave => wave.WaveTriggerType = 2)
        );

    [Fact]
    public void Monsters_take_turns_and_unknown_ones_are_skipped() =>
        Run(
            battle =>
            {
                battle.Run(65);
                // Monster 99 has no row of its own, so its pool entry takes no turn: seven
                // monsters alternate between 1 and 2.
                Assert.Equal(
                    [1u, 2u, 1u, 2u, 1u, 2u, 1u],
                    battle.Context.actorMgr.m_listActor.OfType<MonsterEntity>().Select(monster => monster.Cfg.MonsterID)
                );
            },
            Rows.Wave(7),
            Rows.Monster(2),
            new MonsterPoolConfig { MonsterPoolID = 1, MonsterID = 99 },
            new MonsterPoolConfig { MonsterPoolID = 1, MonsterID = 2 }
        );

    [Fact]
    public void A_wave_waits_for_every_monster_that_carries_its_number() =>
        Run(
            battle =>
            {
                battle.Run(65);
                // An extra monster that the wave did not create but that carries wave number 1, so
                // the wave now has two to lose.
                var param = FMemPool<MonsterCreateParam>.Instance.Alloc();
                (param.m_monsterID, param.m_waveID) = (1, 1);
                battle.Context.actorMgr.CreateActorEntity(
                    ActorEntityCreateData.CreateMonsterCreateData(param, ActorEntitySide.SideDef, null)
                );
                // The number of monsters still alive after this kill. The battle must go on at 1
                // and finish at 0.
                foreach (var left in new[] { 1, 0 })
                {
                    // Skipping the dead keeps the second round from picking the monster killed in
                    // the first.
                    var monster = battle.Context.actorMgr.m_listActor.First(actor => actor is MonsterEntity && !actor.IsDied);
                    ActorEntityEventHelper.SendStateEvent(monster, ActorStateEvent.Actor_Die);
                    battle.Run(5);
                    Assert.Equal(left == 0, battle.Battle.HasBattleProcessFinish);
                }
            },
            Rows.Wave(1)
        );

    [Fact]
    public void A_wave_announces_its_own_boss() =>
        Run(
            battle =>
            {
                battle.Run(70);
                // WaveWarning 2 gives the elite event and 1 the boss event. Wave 1 sets no warning
                // and adds nothing, so two events come in wave order.
                Assert.Equal(
                    [LEVEL_ELITE_MONSTER_COME, LEVEL_BOSS_COME],
                    battle.Heard.Where(id => id is LEVEL_ELITE_MONSTER_COME or LEVEL_BOSS_COME)
                );
            },
            Timed(1, 1),
            Timed(2, 1, wave => wave.WaveWarning = 2),
            Timed(3, 1, wave => wave.WaveWarning = 1)
        );

    [Fact]
    public void A_teams_monsters_have_the_buffs_that_either_player_has_chosen() =>
        OwnThread.Run(
            new TestDriver().Add(Rows.Level()).Add(Rows.Model(), Rows.Monster(), Rows.Wave(1)).Add([.. Buffs.Row(1), .. Buffs.Row(2)]),
            () =>
            {
                var battle = new TestBattle(change: param =>
                {
                    param.m_levelLogicType = (int)LevelLogicType.TeamworkType;
                    param.AddPlayerCreateParam(
                        new BattlePlayerCreateParam
                        {
                            roleId = 102,
                            m_baseAttrData = new ActorAttrData { MaxHp = 80 },
                        }
                    );
                });
                var players = battle.Context.playerMgr.m_listBattlePlayer;
                // Each player gets a different buff, 1 or 2. This has to happen before the
                // monsters are created, since the test looks at what they have after birth.
                for (var i = 0; i < 2; i++)
                    players[i].m_GPSkillTempData.m_listMonsterBuffId.Add(i + 1);
                battle.Run(65);
                var monster = battle.Context.actorMgr.m_listActor.First(actor => actor is MonsterEntity);
                Assert.Equal((true, true), (monster.Has(1), monster.Has(2)));
            }
        );

    /// <summary>
    /// A wave of one monster that ends after the given number of seconds, whether or not the
    /// monster lives.
    /// </summary>
    private static LevelWaveConfig Timed(ushort id, int seconds, Action<LevelWaveConfig>? change = null) =>
        Rows.Wave(
            1,
            wave =>
            {
                wave.WaveID = id;
                wave.WaveEndType = 2;
                wave.EndParam = (ushort)seconds;
                // Runs last, so a test can override the values set above.
                change?.Invoke(wave);
            }
        );

    /// <summary>
    /// The battle is created inside the callback, so it is built and used on the thread that
    /// OwnThread provides.
    /// </summary>
    private static void Run(Action<TestBattle> test, params BProtoBaseStruct[] rows) =>
        OwnThread.Run(new TestDriver().Add(Rows.Level()).Add(Rows.Model(), Rows.Monster()).Add(rows), () => test(new TestBattle()));
}
