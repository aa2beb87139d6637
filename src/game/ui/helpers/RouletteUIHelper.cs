using System.Collections;

namespace Holm.Game;

/// <summary>
/// Lets a light run around a ring of cells: some laps fast, then slower and slower, until it stops on the cell that was drawn. The screen
/// says how a cell looks that the light is on.
/// </summary>
public sealed class RouletteUIHelper(int maxCount, int startPos, int targetPos)
{
    private const int FlatLoops = 3,
        SlowLoops = 1,
        LastBlinks = 4;
    private const float FlatWait = 0.01f,
        FirstSlowWait = 0.015f,
        WaitGrowth = 0.01f,
        LongestWait = 0.12f;

    private GameRoutine? m_loopRoutine;

    /// <summary>The light leaves a cell, and comes to the next one for so many seconds.</summary>
    public Action<int>? OnMoveBefore { get; init; }
    public Action<int, float>? OnMoveAfter { get; init; }

    /// <summary>Called several times on the last cell, with a count from 1, before the end.</summary>
    public Action<int, int>? OnCompletedBefore { get; init; }
    public Action<int>? OnCompleted { get; init; }

    /// <summary>Starts at a random cell when the start is -1; false without cells or without a target.</summary>
    public bool Start()
    {
        if (maxCount <= 0 || targetPos < 0)
            return false;
        Destroy();
        var start = startPos == -1 ? DEngineUtil.RandomRangeInt(0, maxCount) : GetRightPos(startPos);
        m_loopRoutine = RoutineMgr.Instance.StartGlobalRoutine(nameof(RouletteUIHelper), Spin(start, GetRightPos(targetPos)));
        return true;
    }

    /// <summary>Ends it silently.</summary>
    public void Destroy() => RoutineMgr.Instance.StopRoutine(m_loopRoutine);

    private int GetRightPos(int pos) => pos >= 0 && pos < maxCount ? pos : 0;

    private IEnumerator Spin(int start, int target)
    {
        var (at, laps, wait) = (start, 0, FlatWait);
        OnMoveAfter?.Invoke(at, wait);
        do
        {
            yield return new WaitForSeconds(wait);
            if (laps >= FlatLoops)
                wait = wait == FlatWait ? FirstSlowWait : Math.Min(wait + WaitGrowth, LongestWait);
            OnMoveBefore?.Invoke(at);
            at = (at + 1) % maxCount;
            OnMoveAfter?.Invoke(at, wait);
            if (at == start)
                laps++;
        } while (at != target || laps < FlatLoops + SlowLoops);

        for (var count = 1; count <= LastBlinks && OnCompletedBefore != null; count++)
        {
            yield return new WaitForSeconds(wait);
            OnCompletedBefore(target, count);
        }
        OnCompleted?.Invoke(target);
    }
}
