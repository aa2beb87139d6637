/*
 * Gives a profiler some arrays, lists, calls and linked timers to measure. OnUpdate runs the four
 * tests one after another, each with m_testCount rounds; they share no other state and leave no
 * result. The small classes at the end are what the tests allocate and call. With a count of zero
 * or less the loops do no rounds.
 */
namespace Holm.Game;

/// <summary>Four small loops for a profiler to look at, run in each frame once the system is added to the game's.</summary>
public sealed class PerformBenchSys : BaseLogicSys<PerformBenchSys>
{
    public delegate void TestFunDef(ExternClssCall call);

    public int m_testCount { get; set; } = 1000;

    public override void OnUpdate()
    {
        TestArrayLoop(m_testCount);
        TestListLoop(m_testCount);
        TestExternCall(m_testCount);
        TestArrayAndLink(m_testCount);
    }

    public static void TestArrayLoop(int count)
    {
        // A negative length would throw, so it is raised to 0.
        var actors = new GameActor[Math.Max(count, 0)];
        for (var i = 0; i < count; i++) { }
        GC.KeepAlive(actors);
    }

    public static void TestListLoop(int count)
    {
        var actors = new List<TestActor>();
        for (var i = 0; i < count; i++)
            actors.Add(new TestActor());
        // Handing the element over gives the read a use, so that it isn't optimized away.
        for (var i = 0; i < count; i++)
            GC.KeepAlive(actors[i]);
    }

    public static void TestExternCall(int count)
    {
        // The variable has the base type and the object the derived one, so TestVir ends in the
        // override.
        ExternClssCall child = new ChildExternClssCall();
        GC.KeepAlive(new ExternClssCall());
        for (var i = 0; i < count; i++)
            child.TestVir();

        // Created once before the loop, so that the rounds measure calls and not the delegate's
        // allocation.
        TestFunDef call = StateClassCall.Test;
        for (var i = 0; i < count; i++)
            call(child);
    }

    public static void TestArrayAndLink(int count)
    {
        var list = new GameTimerList();
        for (var i = 0; i < count; i++)
            list.AddTail(new GameTimer("bench", default, static () => { }));
        // Follows the links until one is null, and so relies on a list that isn't closed to a
        // ring.
        for (var node = list.m_head; node != null; node = node.m_next) { }
    }

    // The cost of a bare call, to compare the others with.
    public void TestFuncCall(int count) { }

    public void TestLoop(int count) { }

    public void MyFunction() { }
}

public class ExternClssCall
{
    public void Test() { }

    public virtual void TestVir() { }
}

public sealed class ChildExternClssCall : ExternClssCall
{
    public override void TestVir() { }
}

public sealed class TestActor;

public static class StateClassCall
{
    public static void Test(ExternClssCall call) { }
}
