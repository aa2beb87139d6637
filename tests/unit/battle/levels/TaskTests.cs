/*
 * Checks when battle tasks count as done and that their reward is paid. Run sets up a level with
 * one task and moves the battle into the fight. Tasks_are_done then plays a small script, where
 * spaces part the seconds and commas part events within one second; Do turns each word into a call
 * on the player or the wall. Quick kills depend on a monster's age and have tests of their own.
 */
namespace Holm.Battle.Tests;

public sealed class TaskTests
{
    /// <summary>
    /// These numbers go into the task row as TaskType and so select the rule under test.
    /// </summary>
    private const int Kill = 1,
        QuickKill = 2,
        NoInjury = 3,
        LowHp = 4,
        ManyHits = 5,
        Merge = 7,
        Refresh = 8;

    /// <summary>What happens in each second, and after which second the task is done.</summary>
    [Theory]
    [InlineData(Kill, new uint[] { 3, 5 }, "2 2 2 2 2", 5)] // the first sums count fewer seconds
    [InlineData(Kill, new uint[] { 3, 5 }, "6", 1)]
    [InlineData(NoInjury, new uint[] { 2, 0 }, "fin fin", 2)]
    [InlineData(NoInjury, new uint[] { 1, 0 }, "shield fin", 0)]
    [InlineData(NoInjury, new uint[] { 1, 1 }, "shield fin", 2)]
    [InlineData(NoInjury, new uint[] { 1, 1 }, "hp=900 fin", 0)]
    [InlineData(LowHp, new uint[] { 5000, 2 }, "hp=400 hp=600 hp=400 wait", 4)]
    [InlineData(ManyHits, new uint[] { 2, 3 }, "hit hit wait hit hit", 0)]
    [InlineData(ManyHits, new uint[] { 2, 3 }, "wait hit hit,hit", 3)]
    [InlineData(Merge, new uint[] { 3, 2, 0 }, "merge=2 merge=3 merge=4", 3)]
    [InlineData(Merge, new uint[] { 3, 2, 1 }, "merge=3 merge=4 merge=3", 3)]
    [InlineData(Refresh, new uint[] { 2, 0 }, "auto hand", 2)]
    [InlineData(Refresh, new uint[] { 2, 1 }, "auto hand auto hand", 4)]
    public void Tasks_are_done(int type, uint[] param, string script, int done) =>
        Run(
            (uint)type,
            param,
            battle =>
            {
                // Exists because Run opens battle tasks for the player; the library has one task,
                // so index 0 is the one under test.
                var task = battle.Player.m_battleTaskDataMgr!.m_battleTaskList[0];
                var finished = 0;
                var second = 0;
                foreach (var step in script.Split(' '))
                {
                    // Events come before the 30 frames of their second. "wait hit hit,hit" has
                    // three hits within seconds 2 and 3 and is done at 3, while "hit hit wait hit
                    // hit" has at most two in any two seconds.
                    foreach (var what in step.Split(','))
                        Do(battle, what);
                    battle.Run(30);
                    second++;
                    // Keeps the first second in which the task is done; 0 means that it was not
                    // done at all.
                    if (task.IsFin == 1 && finished == 0)
                        finished = second;
                }
                Assert.Equal(done, finished);
                // The reward row pays 100 gold, and an unfinished task pays nothing.
                Assert.Equal(done == 0 ? 0 : 100, battle.Player.Gold);
            }
        );

    [Theory]
    [InlineData(2, 1)]
    [InlineData(1, 0)]
    public void A_quick_kill_counts_from_the_monsters_birth(uint seconds, byte isDone) =>
        Run(
            QuickKill,
            [0, seconds],
            battle =>
            {
                // With the two frames from Run this is frame 61, just after the monster appeared.
                battle.Run(59);
                var monster = battle.Context.actorMgr.m_listActor.Find(actor => actor is MonsterEntity)!;
                // The monster dies at an age of about one and a half seconds: in time for a limit
                // of two, too late for one. Counted from the battle's start it would be 106
                // frames, more than three seconds, and both cases would fail.
                battle.Run(45);
                ActorEntityEventHelper.SendStateEvent(monster, ActorStateEvent.Actor_Die);
                Assert.Equal(isDone, battle.Player.m_battleTaskDataMgr!.m_battleTaskList[0].IsFin);
            }
        );

    [Fact]
    public void A_relive_is_no_quick_kill() =>
        Run(
            QuickKill,
            [0, 9],
            battle =>
            {
                battle.Run(70);
                // The limit of nine seconds is far from over, so lateness cannot be the reason why
                // the task stays open after the relive.
                battle.Player.m_hp = 0;
                battle.Context.logic.RelivePlayer(battle.Player, 1);
                Assert.Equal((1, 0), (battle.Player.ReliveNum, battle.Player.m_battleTaskDataMgr!.m_battleTaskList[0].IsFin));
            }
        );

    private static void Do(TestBattle battle, string what)
    {
        var player = battle.Player;
        // The number after "=", or 0 for words without one.
        var value = what.Contains('=') ? int.Parse(what[(what.IndexOf('=') + 1)..]) : 0;
        switch (what.Split('=')[0])
        {
            case "fin":
                player.FeedTask(BattleTaskType.BATTLE_TASK_TYPE_NO_INJURED, 0);
                break;
            // The second call lowers the shield from 10 to 5, a loss that breaks the task if its
            // second parameter is 0 and is forgiven if it is 1.
            case "shield":
                player.OnSetShield(10);
                player.OnSetShield(5);
                break;
            // 400 and 600 lie on either side of the LowHp limit. The second at 600 breaks the row,
            // so seconds 3 and 4 make up the two that are needed.
            case "hp":
                player.OnSetHp(value);
                break;
            // The damage is empty, as the task counts hits and not their strength.
            case "hit":
                var wall = battle.Context.actorMgr.m_wallEntity!;
                ActorEntityEventHelper.SendSkillImpacted(
                    wall,
                    player.PlayerEntity!,
                    new DamageInfo(),
                    new SkillImpactData(),
                    new SkillImpactSource()
                );
                break;
            // With 0 as third parameter any value from 3 up counts, so 3 and 4 finish the task;
            // with 1 the 4 is passed over.
            case "merge":
                player.FeedTask(BattleTaskType.BATTLE_TASK_TYPE_FIRST_MERGE_X_ITEM, (uint)value);
                break;
            case "auto":
                player.FeedTask(BattleTaskType.BATTLE_TASK_TYPE_REFRESH_X_TIMES, 1);
                break;
            // Fed as 0 where "auto" feeds 1; a second parameter of 1 lets just the refreshes by
            // hand count.
            case "hand":
                player.FeedTask(BattleTaskType.BATTLE_TASK_TYPE_REFRESH_X_TIMES, 0);
                break;
            case "wait":
                break;
            // A bare number adds that many kills. A misspelt word fails in int.Parse instead of
            // passing unnoticed.
            default:
                player.BattleKillMonsterNumData.NormalNum += int.Parse(what);
                break;
        }
    }

    /// <summary>
    /// The parameters are filled up with zeros to four, so param may hold four values at most; a
    /// longer one throws. One relive is allowed for the test that needs it.
    /// </summary>
    private static void Run(uint type, uint[] param, Action<TestBattle> test) =>
        OwnThread.Run(
            new TestDriver()
                .Add(Rows.Level(chapter: row => (row.BattleTaskLibId, row.MaxReliveCount) = (1, 1)))
                .Add(
                    Rows.Model(),
                    Rows.Monster(),
                    Rows.Wave(1),
                    new BattleTaskLibConfig { TaskLibId = 1, TaskId = 1 },
                    new BattleTaskConfig
                    {
                        TaskId = 1,
                        TaskType = type,
                        TaskParamList = [.. param, .. new uint[4 - param.Length]],
                        TaskBootyType = 1,
                        TaskBootyParamList = [100, 0],
                    }
                ),
            () =>
            {
                var battle = new TestBattle(change: start => start.m_battlePlayerCreateParam[0].IsOpenBattleTask = 1);
                battle.Run(2); // into the fight
                test(battle);
            }
        );
}
