/*
 * Checks when routines go on and what ends them. Steps makes a routine that notes its name before
 * each wait and the name with "!" at its end, so m_done shows how far each one got and in which
 * order. Host starts routines, either directly from a test or from within its Update.
 */
using System.Collections;

namespace Holm.Engine.Tests;

public sealed class RoutineTests : EngineTest
{
    private sealed class Host : Behaviour
    {
        public IEnumerator? steps;

        /// <summary>
        /// Starts the routine in the middle of a frame, and only once, as the field is emptied
        /// after.
        /// </summary>
        protected internal override void Update()
        {
            if (steps is { } begin)
                StartRoutine(begin);
            steps = null;
        }
    }

    private readonly Host m_host = new SceneObject("host").AddComponent<Host>();
    private readonly List<string> m_done = [];

    private IEnumerator Steps(string name, params object?[] waits)
    {
        foreach (var wait in waits)
        {
            m_done.Add(name);
            yield return wait;
        }
        m_done.Add(name + "!");
    }

    [Fact]
    public void The_first_step_runs_at_once_and_then_one_a_frame()
    {
        m_host.steps = Steps("a", null, null);
        // The first step runs within Update, and the routine isn't moved on a second time in the
        // same frame.
        Engine.Step();
        Assert.Equal(["a"], m_done);
        Engine.Step();
        Assert.Equal(["a", "a"], m_done);
        Engine.Step(frames: 2);
        Assert.Equal(["a", "a", "a!"], m_done);
    }

    [Fact]
    public void Waits_end_by_play_time_real_time_condition_or_other_steps()
    {
        var ready = false;
        Time.timeScale = 0.5f;
        m_host.StartRoutine(Steps("play", new WaitForSeconds(1)));
        m_host.StartRoutine(Steps("real", new WaitForRealSeconds(1)));
        m_host.StartRoutine(Steps("ready", new WaitUntil(() => ready)));
        // Arguments are evaluated first, so "other" is already running when "outer" starts and its
        // 2 s count from now. "inner" is only handed over and begins when "outer" yields it.
        m_host.StartRoutine(
            Steps("outer", Steps("inner", new WaitForRealSeconds(1)), m_host.StartRoutine(Steps("other", new WaitForRealSeconds(2))))
        );
        m_done.Clear();
        Engine.Step(0.75f);
        Assert.Empty(m_done);
        // Now 1.5 s of real time but only 0.75 s of play time have gone by. When "inner" ends,
        // "outer" goes on to its next wait in the same frame.
        Engine.Step(0.75f);
        Assert.Equal(["real!", "inner!", "outer"], m_done);
        ready = true;
        // Real time is 2.25 s and play time 1.125 s, so all that is left ends here.
        Engine.Step(0.75f);
        Assert.Equal(["real!", "inner!", "outer", "play!", "ready!", "other!", "outer!"], m_done);
    }

    [Fact]
    public void Routines_end_by_hand_with_their_host_or_by_what_they_throw()
    {
        var byHand = m_host.StartRoutine(Steps("a", null, null));
        var thrown = m_host.StartRoutine(Throw());
        var other = new SceneObject("other").AddComponent<Host>();
        var withHost = other.StartRoutine(Steps("b", null, null));
        var pooled = new SceneObject("pooled").AddComponent<Host>();
        var withSwitch = pooled.StartRoutine(Steps("c", null, null));
        m_host.StopRoutine(byHand);
        EngineObject.Destroy(other.sceneObject);
        // Switching off ends the routine for good; switching on again doesn't resume it.
        pooled.sceneObject.SetActive(false);
        pooled.sceneObject.SetActive(true);
        m_done.Clear();
        Engine.Step(frames: 3);
        Assert.Empty(m_done);
        // A routine counts as done however it ended, so nobody waits for a stopped one forever.
        Assert.True(byHand.isDone && withHost.isDone && withSwitch.isDone && thrown.isDone);
        Assert.Contains("Host on 'host'", Assert.Single(Errors).text);
        Errors.Clear();

        static IEnumerator Throw()
        {
            // Gets past StartRoutine first, so that the exception comes while the engine steps the
            // routine.
            yield return null;
            throw new InvalidOperationException();
        }
    }
}
