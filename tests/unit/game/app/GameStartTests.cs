/*
 * Boots the game through its registered main scene on a UIStage, then loads another scene and
 * checks that timers, input and the frame count carry on. Results are collected in counters and
 * compared at the end, after the timer and callback are removed.
 */
using Holm.Game.Tests.UI;

namespace Holm.Game.Tests.App;

public sealed class GameStartTests
{
    [Fact]
    public void The_main_scene_brings_the_systems_to_life_and_another_scene_leaves_them_running()
    {
        using var stage = new UIStage();
        var engine = stage.Engine;
        var (ticks, backs) = (0, 0);
        Action onBack = () => backs++;
        SDKCallback.BackBtnClickAction += onBack;
        GameMain.RegisterScene();
        Scenes.Load(GameMain.SceneName);
        engine.Step(frames: 3);

        GameTimer? timer = null;
        GameTimerMgr.Instance.CreateLoopFrameTimer(ref timer, "test", () => ticks++);
        engine.input.Add(new InputEvent(InputKind.KeyDown, KeyCode.Escape));
        engine.Step();
        Scenes.Register("elsewhere", static () => { });
        Scenes.Load("elsewhere");
        engine.Step(frames: 2);

        GameTimerMgr.Instance.DestroyTimer(timer);
        SDKCallback.BackBtnClickAction -= onBack;
        Assert.Empty(stage.Exceptions);
        // The loop timer sees one step before the scene change and two after it, hence 3; the
        // single Escape press gives 1.
        Assert.Equal((3, 1), (ticks, backs));
        Assert.Equal(Time.frameCount, GameTime.frameCount);
        Assert.True(LogicAppHost.HasInstance);
    }
}
