/*
 * Checks how GameApp admits and runs its systems, using TestSys objects whose behaviour is
 * supplied as delegates. The tests cover joining during an update, failing at the start, and the
 * memory cost of a frame.
 */
namespace Holm.Game.Tests.App;

public sealed class GameAppTests
{
    [Fact]
    public void A_system_that_joins_in_an_update_takes_part_from_the_next_one_on()
    {
        var app = new GameApp();
        var (updates, joined) = (0, false);
        var late = new TestSys { Updating = () => updates++ };
        // The short circuit on joined stops further adding once AddLogicSys has returned true.
        app.AddLogicSys(new TestSys { Updating = () => joined = joined || app.AddLogicSys(late) });
        app.Update();
        Assert.Equal(0, updates);
        app.Update();
        Assert.Equal(1, updates);
    }

    [Fact]
    public void A_system_that_fails_to_start_stays_out_and_holds_up_no_other()
    {
        using var log = new LogCatcher();
        var app = new GameApp();
        app.AddLogicSys([
            static () => throw new InvalidDataException(),
            static () => new TestSys { Init = static () => throw new InvalidDataException() },
            static () => new TestSys { Init = static () => false },
            static () => new TestSys(),
        ]);
        // Of four candidates only the last starts; the two that throw are logged, while the one
        // returning false leaves no exception.
        Assert.Single(app.TakeFrameTimes());
        Assert.Equal(2, log.Exceptions.Count);
    }

    [Fact]
    public void Idle_systems_allocate_nothing()
    {
        var app = new GameApp();
        for (var i = 0; i < 48; i++)
            app.AddLogicSys(new TestSys());
        // A first frame outside the measurement absorbs one-time allocations.
        Frame(app);
        Assert.Equal(0, Memory.LeastAllocated(() => Frame(app)));
    }

    private static void Frame(GameApp app)
    {
        app.FixedUpdate();
        app.Update();
        app.LateUpdate();
    }
}
