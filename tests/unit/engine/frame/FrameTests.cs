/*
 * Checks the frame loop through a Watch that notes its callbacks as text. Most tests drive the
 * engine by Engine.Step with seconds they choose; one lets Engine.Run go by the real clock until
 * Application.Quit ends it. They then compare the notes, the values in Time, the number of
 * listeners or the memory that frames take.
 */
using System.Collections;

namespace Holm.Engine.Tests;

public sealed class FrameTests : EngineTest
{
    private sealed class Watch : Behaviour
    {
        public readonly List<string> seen = [];
        public Action? onUpdate;

        protected internal override void FixedUpdate() => seen.Add($"fixed {Time.deltaTime}");

        protected internal override void Update() => onUpdate?.Invoke();

        protected internal override void OnApplicationFocus(bool focus) => seen.Add($"focus {focus}");

        protected internal override void OnApplicationPause(bool pause) => seen.Add($"pause {pause}");

        protected internal override void OnApplicationQuit() => seen.Add("quit");
    }

    /// <summary>
    /// Field initialisers run before the base constructor, so this object is there before the
    /// constructor body of EngineTest runs.
    /// </summary>
    private readonly Watch m_watch = new SceneObject("watch").AddComponent<Watch>();

    [Fact]
    public void Fixed_steps_follow_the_scaled_time()
    {
        (Time.fixedDeltaTime, Time.timeScale) = (0.25f, 0.5f);
        // At half speed the two frames last 0.625 and 0.125 play seconds, 0.75 in all, which makes
        // three steps of 0.25. The second is shorter than a step, so what the first left over has
        // to carry on.
        Engine.Step(1.25f);
        Engine.Step(0.25f);
        Assert.Equal(["fixed 0.25", "fixed 0.25", "fixed 0.25"], m_watch.seen);
        Assert.Equal((0.75f, 1.5f, 0.125f, 2), (Time.time, Time.unscaledTime, Time.deltaTime, Time.frameCount));
    }

    [Fact]
    public void After_a_stall_the_game_goes_on_where_it_was()
    {
        var frames = new List<(float play, float real)>();
        m_watch.onUpdate = () =>
        {
            frames.Add((Time.deltaTime, Time.unscaledDeltaTime));
            // The sleep counts towards the second frame: its real delta shows the whole 0.25 s,
            // its play delta is cut to 0.1 at most.
            if (frames.Count == 1)
                Thread.Sleep(250);
            if (frames.Count == 3)
                Application.Quit(7);
        };
        Assert.Equal(7, Engine.Run());
        Assert.InRange(frames[1].play, 0.09f, 0.1f);
        Assert.InRange(frames[1].real, 0.25f, 10);
        Assert.InRange(frames[2].play, 0, 0.1f);
    }

    [Fact]
    public void Behaviours_hear_of_focus_pause_and_the_end()
    {
        var window = (SilentWindow)Engine.window;
        window.isFocused = false;
        Engine.Step(0);
        window.isMinimized = true;
        // Two frames but one note: a change is told once, not for as long as it lasts.
        Engine.Step(0, 2);
        Engine.Dispose();
        Assert.Equal(["focus False", "pause True", "quit"], m_watch.seen);
    }

    [Fact]
    public void Being_switched_on_again_and_again_leaves_no_traces()
    {
        // The tuple assigns from left to right, so each round switches off and then on. A listener
        // left behind by each would bring the count to about 1000.
        for (var i = 0; i < 1000; i++)
            (m_watch.enabled, m_watch.enabled) = (false, true);
        Assert.InRange(Callbacks.Focus.count, 1, 8);
    }

    private sealed class Mover : Behaviour
    {
        protected internal override void OnEnable() => StartRoutine(Turn());

        protected internal override void Update() => transform.localPosition += Vector3.right;

        private IEnumerator Turn()
        {
            while (true)
            {
                transform.localEulerAngles = new Vector3(0, 0, Time.time);
                yield return null;
            }
        }
    }

    [Fact]
    public void A_busy_frame_allocates_nothing()
    {
        // Watch builds a string in each fixed step, which would be counted as allocation.
        EngineObject.Destroy(m_watch);
        var crowd = new SceneObject("crowd").transform;
        for (var i = 0; i < 1000; i++)
            _ = new SceneObject("idle", crowd);
        for (var i = 0; i < 100; i++)
        {
            var mover = new SceneObject("mover", crowd).AddComponent<Mover>().sceneObject;
            Tween.Scale(mover, Vector3.zero, 1).SetPingPong().SetEase(Ease.InOutSine);
        }
        // Starting up may allocate, so these frames go by before the measured ones.
        Engine.Step(frames: 50);
        Assert.Equal(0, Memory.LeastAllocated(() => Engine.Step(frames: 50)));
    }
}
