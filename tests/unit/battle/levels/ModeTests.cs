/*
 * Checks the rules that single game modes add to a battle: time limits, boss bars, defence plans,
 * tower floors and teams that share a wall. Every test names a mode and a body for the private
 * Run, which lays down one set of table rows for the modes, lets the optional hooks alter the
 * level row, the wave row and the start parameters, and then creates the battle. Frame numbers
 * matter throughout: a second has 30 frames, and the first wave comes about 60 frames after the
 * start.
 */
namespace Holm.Battle.Tests;

public sealed class ModeTests
{
    /// <summary>
    /// Differs from the monster that the wave row asks for, so its presence proves a replacement.
    /// </summary>
    private const uint OtherMonster = 2;

    [Theory]
    [InlineData(LevelLogicType.LeagueBoss, 5, false)] // five seconds from the first wave on
    [InlineData(LevelLogicType.WorldBossType, 5, true)]
    [InlineData(LevelLogicType.VirtualFightType, 3, false)] // five seconds from the battle's start on, two of them before the waves
    public void Time_runs_out(LevelLogicType mode, int fightSeconds, bool isWin) =>
        Run(
            mode,
            battle =>
            {
                // The 60 frames before the first wave plus 30 for each second: five seconds give
                // 210 to 212 frames, three give 150 to 152. The two spare frames allow for the
                // steps that end a battle.
                Assert.InRange(battle.RunToEnd(), 60u + 30u * (uint)fightSeconds, 62u + 30u * (uint)fightSeconds);
                Assert.Equal(isWin, battle.Battle.IsBattleWin);
                // Zero after seconds of fighting: in spite of its name the value is not the time
                // that was used.
                Assert.Equal(0u, battle.Battle.GetCurrSnap().OnlyBattleUseTime);
            }
        );

    [Fact]
    public void A_dead_boss_wins_with_all_its_bars() =>
        Run(
            LevelLogicType.LeagueBoss,
            battle =>
            {
                // Ten frames past the start of the first wave, so that the boss is on the field
                // and can be found.
                battle.Run(70);
                var boss = battle.Context.actorMgr.m_listActor.First(actor => actor.IsBoss());
                boss.ActorData.HpCount = 3;
                // The boss has five bars by its table row; with three left, two count as beaten.
                Assert.Equal(2, battle.Context.logic.GetLeagueBossSchedule());
                // The death event replaces a real fight, and it comes while three bars are left.
                // The result must nevertheless report five bars, not the two beaten so far.
                ActorEntityEventHelper.SendStateEvent(boss, ActorStateEvent.Actor_Die);
                battle.RunToEnd();
                Assert.True(battle.Battle.IsBattleWin);
                Assert.Equal(5, battle.Battle.GetCurrSnap().m_listPlayerData[0].m_leagueBossHpBarNum);
            }
        );

    [Fact]
    public void An_empty_bag_loses_against_the_world_boss() =>
        Run(
            LevelLogicType.WorldBossType,
            battle =>
            {
                // NoEnterMergeBag = 0 puts the bag stage before the fight, and nothing fills the
                // bag here. Two seconds are 60 frames, so after 31 of them 29 are left, which is
                // less than a second.
                Assert.InRange(battle.RunToEnd(), 30u, 31u); // less than one second of two is left
                Assert.False(battle.Battle.IsBattleWin);
            },
            level => level.NoEnterMergeBag = 0
        );

    [Fact]
    public void A_gold_match_in_overtime_has_no_time_left() =>
        Run(
            LevelLogicType.GoldMatchType,
            battle =>
            {
                battle.Run(61);
                // One frame into the first wave the fight time is that wave's EndParam of 3. The 2
                // seconds of the second wave row are not added.
                Assert.Equal(3, battle.Context.logic.GetBattleFightTime().AsInt);
                battle.RunToEnd();
                Assert.Equal((true, 0u), (battle.Battle.IsBattleWin, battle.Battle.GetCurrSnap().OnlyBattleUseTime));
            },
            wave: wave => (wave.WaveEndType, wave.EndParam) = (2, 3),
            rows: Rows.Wave(1, wave => (wave.WaveTriggerType, wave.WaveEndType, wave.EndParam) = (2, 2, 2))
        );

    [Fact]
    public void A_defence_plan_chooses_waves_and_monsters() =>
        Run(
            LevelLogicType.VirtualFightType,
            battle =>
            {
                battle.Run(65);
                // The slot picks wave 1 with its one monster, and unit 7 of the plan swaps monster
                // 1 for the other. Wave 2 would show up here as five monsters, a missing swap as
                // the wrong ID.
                Assert.Equal(
                    [OtherMonster],
                    battle.Context.actorMgr.m_listActor.OfType<MonsterEntity>().Select(monster => monster.Cfg.MonsterID)
                );
            },
            rows: Rows.Wave(5, wave => wave.WaveID = 2)
        );

    [Theory]
    [InlineData(3, 7, 70)] // the floors from 1 to 3
    [InlineData(2, 1, 0)] // started below this one
    public void A_tower_run_catches_up_where_it_starts(int startStage, int level, int gold) =>
        Run(
            LevelLogicType.Tower,
            battle =>
            {
                battle.Run(5);
                // Sent in both cases, as the run that starts at floor 3 would otherwise stay in
                // its bag stage and not reach the fight.
                battle.Input.SendEndBagStageCmd(battle.Player); // only a run's first floor has a bag stage
                battle.Run(65);
                // The level is the PreLevel of floor 3. The gold is the MoneyCnt of floor 3 less
                // that of floor 1, which Run sets as m_oldStage: 100 - 30 = 70. A run started at
                // floor 2 is already under way on floor 3 and keeps level 1 and no gold.
                Assert.Equal((level, gold), (battle.Player.Level, battle.Player.Gold));
            },
            row => row.Stage = 3,
            param => param.m_startStage = startStage,
            rows:
            [
                new BattleLvUpConfig { LvNum = 7, NeedExp = 10 },
                new TowerConfig { LevelNO = 1, MoneyCnt = 30 },
                new TowerConfig
                {
                    LevelNO = 3,
                    PreLevel = 7,
                    MoneyCnt = 100,
                },
            ]
        );

    [Theory]
    [InlineData(1, 1, 1, true)]
    [InlineData(1, 2, 1, true)]
    [InlineData(2, 1, 1, true)] // the mate got ready and left
    [InlineData(1, 0, 1, false)]
    [InlineData(1, 1, 3, true)]
    public void A_team_fights_when_all_are_ready_and_waits_after_a_won_stage(byte first, byte second, int stage, bool isFight) =>
        Run(
            LevelLogicType.TeamworkType,
            battle =>
            {
                battle.Run(10);
                battle.Input.SendTeamPlayerStageCmd(battle.Player, first);
                // The second player exists because the start hook adds one. Both answers arrive
                // before the next frame, which then decides about the fight; 1 and 2 count as
                // ready, 0 does not.
                battle.Input.SendTeamPlayerStageCmd(battle.Context.playerMgr.m_listBattlePlayer[1], second);
                battle.Run();
                Assert.Equal(isFight, battle.Context.logic.IsFightStage());
                // The frame counts below hold for a fight that has begun; a team still in its bag
                // stage has nothing more to check.
                if (!isFight)
                    return;
                // As in a normal battle ten frames later, and a second more before the last stage.
                Assert.Equal(stage == 3 ? 163u : 193u, battle.RunToEnd());
                Assert.True(battle.Battle.IsBattleWin);
                // TeamPlayerPosX = 2 from the chapter row, once to the left and once to the right
                // of the middle.
                Assert.Equal([-2, 2], battle.Context.playerMgr.m_listBattlePlayer.Select(player => player.PlayerEntity!.Position.x.AsInt));
            },
            row => (row.NoEnterMergeBag, row.Stage) = (0, stage),
            param =>
            {
                param.MultiPlayerBattle = true;
                param.CaptainRoleID = 101;
                param.AddPlayerCreateParam(
                    new BattlePlayerCreateParam
                    {
                        roleId = 102,
                        hp = 1000,
                        m_baseAttrData = new ActorAttrData { MaxHp = 1000 },
                    }
                );
            },
            wave => (wave.WaveEndType, wave.EndParam) = (2, 3)
        );

    [Fact]
    public void Whoever_mends_the_wall_after_a_wave_mends_it_for_both() =>
        Run(
            LevelLogicType.TeamworkType,
            battle =>
            {
                battle.Run(70);
                // The damage is done to the first player's actor alone, yet both players must end
                // with the same HP.
                battle.Player.PlayerEntity!.ActorData.Hp = 500;
                battle.RunToEnd();
                // Both players bring a ratio of FP.EN1, a tenth. The 200 HP gained on top of 500
                // are thus two shares of 100; a tenth of the 900 HP given to the second player
                // would be 90.
                Assert.Equal([700, 700], battle.Context.playerMgr.m_listBattlePlayer.Select(static player => player.m_hp));
            },
            start: param =>
            {
                param.AddPlayerCreateParam(
                    new BattlePlayerCreateParam
                    {
                        roleId = 102,
                        hp = 900,
                        m_baseAttrData = new ActorAttrData { MaxHp = 900 },
                    }
                );
                // Runs after the second player was added, since the loop reaches just those who
                // are in the list by then.
                foreach (var player in param.m_battlePlayerCreateParam)
                    player.GlobalAttrList.Add(
                        new AttrData
                        {
                            DataType = (int)ActorAttrDataType.WaveAddHpRatio,
                            AddType = 1,
                            Value = FP.EN1,
                        }
                    );
            },
            wave: static wave => (wave.WaveEndType, wave.EndParam) = (2, 3)
        );

    [Fact]
    public void Whoever_heals_the_wall_of_a_team_heals_it_for_both() =>
        Run(
            LevelLogicType.TeamworkType,
            battle =>
            {
                battle.Run(70);
                var players = battle.Context.playerMgr.m_listBattlePlayer;
                // The wound goes to the second player and the heal below to the first. Without a
                // shared wall, the first would not end at 550.
                players[1].PlayerEntity!.ActorData.Hp = 500;
                var hit = new HitInfo { sourceActor = players[0].PlayerEntity, targetActor = players[0].PlayerEntity };
                var heal = new SkillAttrDamageData { AttrType = 4, Param2 = 50 };
                // Calls the damage calculation directly, with the first player as source and
                // target, so no weapon or monster can disturb the sum: 500 + 50 = 550.
                battle.Context.damageHelper.CalWeaponDamage(hit, new DamageInfo(), 1, 1, heal);
                Assert.Equal([550, 550], players.Select(static player => player.m_hp));
            },
            start: static param =>
                param.AddPlayerCreateParam(
                    new BattlePlayerCreateParam
                    {
                        roleId = 102,
                        hp = 5000,
                        m_baseAttrData = new ActorAttrData { MaxHp = 5000 },
                    }
                )
        );

    /// <summary>One boss with five bars that does no harm, and five seconds for every mode that counts them.</summary>
    private static void Run(
        LevelLogicType mode,
        Action<TestBattle> test,
        Action<LevelBaseConfig>? level = null,
        Action<StartLevelParam>? start = null,
        Action<LevelWaveConfig>? wave = null,
        params BProtoBaseStruct[] rows
    ) =>
        OwnThread.Run(
            new TestDriver()
                .Add(
                    Rows.Level(
                        row =>
                        {
                            // The mode is set here in the level row and again in the start
                            // parameters, and the two have to agree. The test's hook comes second
                            // and may overwrite what is set here.
                            row.LogicType = (byte)mode;
                            level?.Invoke(row);
                        },
                        chapter => chapter.TeamPlayerPosX = 2
                    )
                )
                .Add(
                    Rows.Model(),
                    Rows.Monster(change: row => (row.Type, row.HpCount) = (3, 5)),
                    Rows.Monster(OtherMonster),
                    Rows.Wave(1, wave),
                    new LeagueBossFuncParamConfig { FuncID = 7, Value = 5 },
                    new WorldBossParamConfig { FuncID = 3, FuncParam = 2 },
                    new WorldBossParamConfig { FuncID = 4, FuncParam = 5 },
                    new VirtualFightParamConfig { FuncID = 18, FuncParam = 5 },
                    new VirtualFightSlotConfig
                    {
                        SlotID = 1,
                        ActiveMonsterWave = 1,
                        ReplaceMonsterID = 1,
                    },
                    new VirtualFightDefUnitConfig { UnitID = 7, MonsterID = OtherMonster },
                    Rows.Param(FuncIdDef.TeamUpWaitTime, 1),
                    Rows.Param(FuncIdDef.TeamBagMergeReadyTime, 60)
                )
                .Add(rows),
            () =>
                test(
                    new TestBattle(change: param =>
                    {
                        param.m_levelLogicType = (int)mode;
                        // The floor whose MoneyCnt is taken off when a tower run catches up.
                        param.TowerData.m_oldStage = 1;
                        // The MonsterID of a slot is the UnitID of a defence unit: 7 leads to the
                        // unit row above, and that row names the monster.
                        param.VirtualFightData = new VirtualFightData
                        {
                            virtualFightSlotDatas = [new VirtualFightSlotData { SlotID = 1, MonsterID = 7 }],
                        };
                        // Comes last so that a test can replace any of the values above.
                        start?.Invoke(param);
                    })
                )
        );
}
