/*
 * Checks how a step turns the driver's time into battle frames, at 30 a second. Run starts a small
 * level with the given step, or with a new BattleStep, and destroys the battle after the test; in
 * between, the test moves the time and calls UpdateStep. The last test starts levels that must
 * fail and looks at what remains.
 */
namespace Holm.Battle.Tests;

public class StepTests
{
    // So long after the program's start a coarse clock would lose frames.
    private readonly TestDriver m_driver = new TestDriver { Time = 1_000_000 }
        .Add(Rows.Level())
        .Add(Rows.Model(), Rows.Monster(), Rows.Wave(1));

    /// <summary>
    /// Ten seconds are 300 frames. At 20 updates a second there can only be 200, because an update
    /// runs one frame at most and the rest is not caught up with.
    /// </summary>
    [Theory]
    [InlineData(20, 200)]
    [InlineData(30, 300)]
    [InlineData(60, 300)]
    [InlineData(144, 300)]
    public void A_local_battle_keeps_its_pace_and_runs_one_frame_an_update(int hertz, int expected) =>
        Run(step =>
        {
            for (var update = 0; update < 10 * hertz; update++)
            {
                var frame = step.CurrFrameId;
                m_driver.Time += 1.0 / hertz;
                step.UpdateStep();
                Assert.InRange(step.CurrFrameId - frame, 0u, 1u);
            }
            // One frame either way is left for rounding at the start and the end.
            Assert.InRange((int)step.CurrFrameId, expected - 1, expected + 1);
        });

    [Fact]
    public void After_a_pause_no_frame_is_made_up() =>
        Run(step =>
        {
            // The first update runs frame 1, from which the numbers below count on.
            step.UpdateStep();
            // 0.3 seconds would be nine frames, but only one runs and the others are dropped: 0.01
            // seconds later it is still 2. With 0.07 seconds, a little more than two frames, the
            // second does follow in the next update.
            Assert.Equal([2u, 2u, 3u], new[] { 0.3, 0.01, 0.03 }.Select(UpdateAfter));

            // A short delay is made up.
            Assert.Equal([4u, 5u, 5u], new[] { 0.07, 0.001, 0.001 }.Select(UpdateAfter));

            m_driver.Time += 5;
            // Forgets the five seconds. An update right after it runs nothing, and the next frame
            // comes only when its own time has passed.
            step.RecoverFrameTime();
            Assert.Equal([5u, 6u], new[] { 0.0, 0.04 }.Select(UpdateAfter));

            uint UpdateAfter(double seconds)
            {
                m_driver.Time += seconds;
                step.UpdateStep();
                return step.CurrFrameId;
            }
        });

    [Fact]
    public void A_replay_runs_ten_frames_an_update_and_none_beyond_its_record()
    {
        var step = new BattleVisitStep();
        // The step has to know its record before Run starts the battle with it.
        step.BindSource(new InputCmdDataSet { TotalRunFrameCount = 25 });
        Run(
            _ =>
                Assert.Equal(
                    [10u, 20u, 25u, 25u],
                    Enumerable
                        .Range(0, 4)
                        .Select(_ =>
                        {
                            // Ten seconds would be 300 frames, so what holds an update back here
                            // is the limit of ten and then the end of the record, not the clock.
                            m_driver.Time += 10;
                            step.UpdateStep();
                            return step.CurrFrameId;
                        })
                ),
            step
        );
    }

    [Theory]
    [InlineData(0)]
    [InlineData(98)]
    [InlineData((int)LevelLogicType.SkillEditorType)]
    public void A_battle_that_cannot_start_leaves_nothing(int logicType) =>
        OwnThread.Run(
            m_driver,
            () =>
            {
                // Goes up with each level visual made and down with each one removed, so zero at
                // the end means that none is left behind.
                var visuals = 0;
                var context = BattleCoreMgr.CreateContext(30, 1);
                context.visualFactory.RegVisualFactory(
                    EntityTypeDefine.BattleLevelLogic,
                    (_, _) => new SilentVisual(visuals++),
                    (_, _) => visuals--
                );
                var battle = BattleCoreMgr.CreateBattle(context)!;
                var step = new BattleStep();

                var param = new StartLevelParam
                {
                    m_levelLogicType = logicType,
                    m_levelID = 1,
                    m_mapID = 1,
                };
                Assert.False(battle.StartLevel(param, new BattleRuntimeInput(), step));

                // The step was handed to a start that failed, and must not run a frame for it.
                step.UpdateStep();
                Assert.Equal((0u, 0), (step.CurrFrameId, visuals));
                BattleCoreMgr.DestroyBattle(battle);
            }
        );

    /// <summary>
    /// The battle is already running when the test gets the step. A step passed in is used as it
    /// is, which lets the replay test bring its own kind.
    /// </summary>
    private void Run(Action<BattleStep> test, BattleStep? step = null) =>
        OwnThread.Run(
            m_driver,
            () =>
            {
                step ??= new BattleStep();
                var param = new StartLevelParam
                {
                    m_levelLogicType = (int)LevelLogicType.TestType,
                    m_levelID = 1,
                    m_mapID = 1,
                };
                var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(30, 1))!;
                Assert.True(battle.StartLevel(param, new BattleRuntimeInput(), step));
                test(step);
                BattleCoreMgr.DestroyBattle(battle);
            }
        );

    private sealed class SilentVisual(int number) : IEntityVisual
    {
        public int Number { get; } = number;

        public void OnEntityEvent(EntityVisualEvent eventId) { }
    }
}
