/*
 * Plays whole battles of five monsters against a wall and checks how they end: victory, defeat, an
 * automatic relive, or the question whether to relive. Every test gives the private Run a monster
 * HP, a wall HP, a change of the start parameters and a body; Run loads the table rows and then
 * starts the battle in OwnThread. The two HP values decide the outcome, weak monsters for a win
 * and a weak wall for a loss.
 */
namespace Holm.Battle.Tests;

public sealed class FightTests
{
    [Fact]
    public void The_gun_kills_the_wave() =>
        Run(
            30,
            1000,
            _ => { },
            battle =>
            {
                battle.RunToEnd();
                Assert.True(battle.Battle.IsBattleWin);
                var result = battle.Battle.GetCurrSnap();
                Assert.Empty(result.m_listMonsterData);
                Assert.Equal(5, result.m_listPlayerData[0].m_battleKillMonsterNumData.NormalNum);
                // Five monsters with 30 HP make 150.
                Assert.Equal(150, (long)result.m_listPlayerData[0].m_weaponDamageDatas[0].Damage);
            }
        );

    [Theory]
    [InlineData(LevelLogicType.NormalLevelType, 0)]
    [InlineData(LevelLogicType.TrialType, 1)] // no relives there
    public void Monsters_tear_the_wall_down(LevelLogicType mode, int relives) =>
        Run(
            10000,
            50,
            param => param.m_levelLogicType = (int)mode,
            battle =>
            {
                battle.RunToEnd();
                Assert.False(battle.Battle.IsBattleWin);
                Assert.Equal(0, battle.Player.m_hp);
            },
            relives
        );

    [Fact]
    public void An_automatic_relive_raises_player_actor_and_wall() =>
        Run(
            10000,
            50,
            param => param.m_battlePlayerCreateParam[0].autoReliveNum = 1,
            battle =>
            {
                // The loop stops in the frame that spends the relive. It has no limit of its own,
                // so a relive that is not spent would keep it turning.
                while (battle.Player.AutoReliveNum > 0)
                    battle.Run();
                var wall = battle.Context.actorMgr.GetWallEntity()!;
                Assert.InRange(wall.ActorData.Hp, 30, 50); // others may have hit since
                // Wall, player and the player's actor keep their HP separately, so the relive has
                // to leave the same number in three places.
                Assert.Equal((wall.ActorData.Hp, wall.ActorData.Hp), (battle.Player.m_hp, battle.Player.PlayerEntity!.ActorData.Hp));
                Assert.False(wall.IsDied);
                var revived = battle.Frame;
                Assert.True(battle.RunToEnd() > revived + 25, "the second life ended with the first");
            }
        );

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 1, 50)] // the stage is lost, and can be played again with full HP
    public void A_dead_player_is_asked_for_a_relive(byte answer, int relives, int hp) =>
        Run(
            10000,
            50,
            _ => { },
            battle =>
            {
                while (!battle.Player.IsDied())
                    battle.Run();
                // At 30 frames a second this is ten seconds without an answer, during which the
                // battle must stay open.
                battle.Run(300);
                Assert.False(battle.Context.IsBattleFinish);
                battle.Input.SendRelivePlayerCmd(battle.Player, answer);
                battle.Run();
                var result = battle.Battle.GetCurrSnap();
                Assert.True(battle.Battle.HasBattleProcessFinish);
                // Either answer ends the battle as lost. With 0 the HP stays at 0, with 1 the
                // single relive is counted and the snapshot carries the full 50 HP.
                Assert.Equal(
                    (0, relives, hp),
                    (result.IsWin, result.m_listPlayerData[0].m_totalReliveNum, result.m_listPlayerData[0].m_hp)
                );
            },
            relives: 1
        );

    private static void Run(int hp, int wallHp, Action<StartLevelParam> change, Action<TestBattle> test, int relives = 0) =>
        OwnThread.Run(
            new TestDriver()
                .Add(Rows.Level(chapter: row => row.MaxReliveCount = relives))
                .AddWeapons()
                .Add(
                    Rows.Model(),
                    Rows.Monster(change: row => (row.Hp, row.AITaskID, row.Skills[0]) = (hp, Rows.Attack, 2u)),
                    Rows.Wave(5)
                ),
            () =>
                test(
                    new TestBattle(change: param =>
                    {
                        // The wall gets its HP from the player's MaxHp. The test's own change runs
                        // afterwards and can still replace it.
                        param.m_battlePlayerCreateParam[0].m_baseAttrData.MaxHp = wallHp;
                        change(param);
                    })
                )
        );
}
