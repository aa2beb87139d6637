/*
 * Times the same calls to ten listeners through a plain C# event and through GameEvent, and prints
 * how the two compare. Run subscribes every listener to both, then lets Measure time InvokePlain
 * and Raise in turn for seven rounds. GameEvent.Init runs before the first listener is added.
 */
using System.Diagnostics;
using Holm.Game;

namespace Holm.Bench;

/// <summary>A million raised events with ten listeners, beside the same with a plain C# event.</summary>
internal static class EventBench
{
    private const int Sends = 1_000_000,
        Listeners = 10,
        Rounds = 7;

    private static event Action<uint, uint>? Plain;
    /// <summary>
    /// The listeners add to a static sum so that their work has a visible result. Each call adds 1,
    /// as newVal is oldVal + 1, which makes 140,000,000 over a whole run and stays within a uint.
    /// </summary>
    private static uint s_sum;

    public static void Run()
    {
        GameEvent.Init();
        for (var i = 0; i < Listeners; i++)
        {
            var listener = new Listener();
            Plain += listener.OnGold;
            GameEvent.AddListener<uint, uint>(IActorLogicEvent_Event.OnMainPlayerGoldChange, listener.OnGold);
        }

        // The rounds take turns, so that both meet the same disturbances; the best of each counts.
        var (plain, raised, allocated) = (double.MaxValue, double.MaxValue, 0L);
        for (var round = 0; round < Rounds; round++)
        {
            plain = Math.Min(plain, Measure(InvokePlain));
            var before = GC.GetAllocatedBytesForCurrentThread();
            raised = Math.Min(raised, Measure(Raise));
            // Overwritten each round, so the printed figure is the last round's and leaves out
            // what only the first calls allocate.
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Console.WriteLine(
            $"{Sends:N0} events to {Listeners} listeners: plain {plain:0} ms, raised {raised:0} ms, ratio {raised / plain:0.00}, {allocated} bytes allocated"
        );
    }

    private static double Measure(Action action)
    {
        var watch = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(watch).TotalMilliseconds;
    }

    private static void InvokePlain()
    {
        for (uint i = 0; i < Sends; i++)
            Plain!(i, i + 1);
    }

    private static void Raise()
    {
        for (uint i = 0; i < Sends; i++)
            GameEvent.Get<IActorLogicEvent>().OnMainPlayerGoldChange(i, i + 1);
    }

    private sealed class Listener
    {
        public void OnGold(uint oldVal, uint newVal) => s_sum += newVal - oldVal;
    }
}
