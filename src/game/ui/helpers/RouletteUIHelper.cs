using System.Collections;

namespace Holm.Game;

public static class RouletteUIHelperFactory
{
    /// <summary>A wheel of so many cells; a start of -1 is a random one. The callbacks are those of the helper, and none need be given.</summary>
    public static RouletteUIHelper Create(
        int maxCount,
        int startPos,
        int targetPos,
        bool autoDestroy = false,
        Action<int>? onMoveBefore = null,
        Action<int, float>? onMoveAfter = null,
        Action<int, int>? onCompletedBefore = null,
        Action<int>? onCompleted = null
    ) =>
        new(maxCount, startPos, targetPos)
        {
            m_autoDestroy = autoDestroy,
            m_onMoveBefore = onMoveBefore,
            m_onMoveAfter = onMoveAfter,
            m_onCompletedBefore = onCompletedBefore,
            m_onCompleted = onCompleted,
        };
}

/// <summary>
/// Lets a light run around a ring of cells: some laps fast, then slower and slower, until it stops on the cell that was drawn. The screen
/// says how a cell looks that the light is on, and destroys the helper when it closes.
/// </summary>
public sealed partial class RouletteUIHelper(int maxCount, int startPos, int targetPos)
{
    private const int m_maxWhileLoop = 2000;

    private int m_startPos = startPos,
        m_targetPos = targetPos;
    private GameRoutine? m_loopRoutine;
    private bool m_isDestroy;

    /// <summary>Laps at full speed, and those in which it slows down before it may stop.</summary>
    public int m_flatLoop { get; set; } = 3;
    public int m_upSlopeLoop { get; set; } = 1;

    /// <summary>Seconds on a cell: at full speed; what each slower step adds; what the first of them takes off again; at the most.</summary>
    public float m_flatDuration { get; set; } = 0.01f;
    public float m_upSlopeBaseValue { get; set; } = 0.01f;
    public float m_upSlopAddValue { get; set; } = 0.005f;
    public float m_maxDuration { get; set; } = 0.12f;
    public float m_timeScale { get; set; } = 1;

    /// <summary>The light leaves a cell, and comes to the next one for so many seconds.</summary>
    public Action<int>? m_onMoveBefore { get; set; }
    public Action<int, float>? m_onMoveAfter { get; set; }

    /// <summary>Called several times on the last cell, with a count from 1, before the end.</summary>
    public Action<int, int>? m_onCompletedBefore { get; set; }
    public int m_callOnCompletedBeforeCount { get; set; } = 4;
    public Action<int>? m_onCompleted { get; set; }

    /// <summary>It can't be started again after its spin.</summary>
    public bool m_autoDestroy { get; set; }
    public bool m_isLooping { get; private set; }
    public int m_curPos { get; private set; }

    public bool CheckCanStart() => !m_isDestroy && maxCount > 0 && m_targetPos >= 0;

    /// <summary>What is no cell counts as the first.</summary>
    public int GetRightPos(int pos) => pos >= 0 && pos < maxCount ? pos : 0;

    /// <summary>A spin that is under way ends silently.</summary>
    public bool Start()
    {
        if (!CheckCanStart())
            return false;
        RoutineMgr.Instance.StopRoutine(m_loopRoutine);
        m_curPos = m_startPos == -1 ? DEngineUtil.RandomRangeInt(0, maxCount) : GetRightPos(m_startPos);
        m_isLooping = true;
        m_loopRoutine = RoutineMgr.Instance.StartGlobalRoutine(nameof(RouletteUIHelper), Spin(m_curPos, GetRightPos(m_targetPos)));
        return true;
    }

    /// <summary>Ends it for good, and nobody is called any more.</summary>
    public void Destroy()
    {
        (m_isDestroy, m_isLooping) = (true, false);
        (m_onMoveBefore, m_onMoveAfter) = (null, null);
        (m_onCompletedBefore, m_onCompleted) = (null, null);
        RoutineMgr.Instance.StopRoutine(m_loopRoutine);
    }

    private IEnumerator Spin(int start, int target)
    {
        var (laps, slowSteps, wait) = (0, 0, WaitAfter(0));
        m_onMoveAfter?.Invoke(m_curPos, wait);
        for (var step = 0; m_curPos != target || laps < m_flatLoop + m_upSlopeLoop || slowSteps == 0; step++)
        {
            if (step == m_maxWhileLoop)
                break;
            yield return new WaitForSeconds(wait);
            if (laps >= m_flatLoop)
                wait = WaitAfter(++slowSteps);
            m_onMoveBefore?.Invoke(m_curPos);
            m_curPos = (m_curPos + 1) % maxCount;
            m_onMoveAfter?.Invoke(m_curPos, wait);
            if (m_curPos == start)
                laps++;
        }

        for (var count = 0; count <= m_callOnCompletedBeforeCount && m_onCompletedBefore != null; count++)
        {
            if (count > 0)
                m_onCompletedBefore(m_curPos, count);
            yield return new WaitForSeconds(wait);
        }
        // Before the callback, which may start the next spin.
        (m_isLooping, m_loopRoutine) = (false, null);
        m_onCompleted?.Invoke(m_curPos);
        if (m_autoDestroy)
            Destroy();
    }

    private float WaitAfter(int slowSteps) =>
        Math.Min(slowSteps == 0 ? m_flatDuration : m_upSlopeBaseValue * (slowSteps + 1) - m_upSlopAddValue, m_maxDuration) * m_timeScale;
}
