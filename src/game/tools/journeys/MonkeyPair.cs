namespace Holm.Game;

/// <summary>
/// What two monkeys do together: now and then the first one starts a battle for two, whatever the second is at, and each may break the link to it. Their
/// battles are held against each other by <see cref="RelayHashes"/>.
/// </summary>
internal sealed class MonkeyPair
{
    private const int Chapter = 2001;

    // Of the first one's moves at home, or of each one's moves anywhere.
    private const double Starts = 0.04,
        TryOuts = 0.02,
        Breaks = 0.01;

    // In moves.
    private const int LongestBreak = 60;

    private readonly Tour m_tour;
    private int m_awayFor,
        m_starts;

    public MonkeyPair(Tour tour)
    {
        m_tour = tour;
        RelayLine.Set(RelayLine.State.Lossy);
    }

    /// <summary>Null when the monkey does as it likes.</summary>
    public IEnumerable<object?>? NextMove(Random random, bool isAtPeace)
    {
        if (m_awayFor > 0 && --m_awayFor == 0)
            Mend();
        var draw = random.NextDouble();
        if (draw < Breaks && m_awayFor == 0)
        {
            RelayLine.Set(RelayLine.State.Down);
            m_awayFor = 1 + random.Next(LongestBreak);
        }
        else if (isAtPeace && draw > 1 - TryOuts)
            return Tour.Do(TryWeapon);
        else if (isAtPeace && !m_tour.isSecond && draw > 1 - TryOuts - Starts)
            return Start();
        return null;
    }

    /// <summary>The link is back.</summary>
    public void Mend()
    {
        m_awayFor = 0;
        RelayLine.Set(RelayLine.State.Lossy);
    }

    public void End()
    {
        if (!m_tour.isSecond)
            m_tour.AddFigure($"{m_starts} battles for two were asked for");
    }

    // The other one may be in a battle of his own, or away: then it is refused.
    private IEnumerable<object?> Start()
    {
        m_starts++;
        DLogger.Warning("monkey: starts a battle for two");
        Net.Ask<CSGMRes>(
            new CSGMReq { input = $"team {Chapter}" },
            static _ => BattleNetMgr.Instance.StartChapterReq(Chapter, (int)LevelDifficultType.DifficultNormal)
        );
        return Tour.Wait(1);
    }

    private static void TryWeapon()
    {
        if (BagWeaponDataMgr.Current?.GetAcitveBagWeaponList() is not [var weapon, ..])
            return;
        DLogger.Warning("monkey: tries a weapon");
        BattleSys.Instance.StartSampleLevel(weapon.WeaponCfg.SampleID);
        BattleSys.Instance.SetSampleLevelOverJumpParam(SampleLevelOverJumeType.BagWeaponDetailMain, weapon.WeaponID);
    }
}
