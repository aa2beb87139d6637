namespace Holm.Game;

/// <summary>
/// A line that breaks for 2 to 15 s at random moments, and likes to do so while a wave begins: all of it, or only the link of a battle for two.
/// In between that loses a fifth.
/// </summary>
internal sealed class Storm(Random random, Action<bool> setAway)
{
    private const float ShortestBreak = 2,
        LongestBreak = 15,
        LongestCalm = 90;

    // Of the moments at which a wave begins.
    private const double BadBeginnings = 0.3;

    private bool m_isAway,
        m_isOver,
        m_wasBetweenWaves;
    private float m_next = Time.unscaledTime + LongestCalm * (float)random.NextDouble();

    public int Breaks { get; private set; }

    private static bool IsBetweenWaves =>
        BattleSys.Instance.CurBattleState
            is ClientBattleState.Loading
                or ClientBattleState.WaitFinStage
                or ClientBattleState.WaitGoNext
                or ClientBattleState.EndBattle;

    /// <summary>Once in each frame.</summary>
    public void Update()
    {
        var isBeginning = IsBetweenWaves && !m_wasBetweenWaves;
        m_wasBetweenWaves = IsBetweenWaves;
        if (isBeginning && !m_isAway && random.NextDouble() < BadBeginnings)
            m_next = Time.unscaledTime + (float)random.NextDouble();
        if (Time.unscaledTime >= m_next && !m_isOver)
            Turn();
        // Whoever reads that the connection is lost presses the button for another try.
        if (!m_isAway && UISys.Mgr.GetWindow<Tip_NetDisconn>() is { IsCreated: true } news)
            TourNodes.Find($"{news.name}/m_btnReconnect", out _)?.GetComponent<Button>()?.Press();
    }

    /// <summary>The sky clears. The game may still have to be told to connect.</summary>
    public void End()
    {
        m_isOver = true;
        if (m_isAway)
            Turn();
    }

    private void Turn()
    {
        m_isAway = !m_isAway;
        Breaks += m_isAway ? 1 : 0;
        var (least, most) = m_isAway ? (ShortestBreak, LongestBreak) : (0, LongestCalm);
        m_next = Time.unscaledTime + least + (most - least) * (float)random.NextDouble();
        DLogger.Warning("storm: the line is {0}", m_isAway ? "away" : "back");
        RelayLine.Set(m_isAway ? RelayLine.State.Down : RelayLine.State.Lossy);
        setAway(m_isAway);
    }
}
