namespace Holm.Game;

/// <summary>
/// The steps that measure what is seen of a battle: how soon something happens, where, and whether the numbers can be read. Figures go to figures.txt;
/// a missed bar fails the tour at its end.
/// </summary>
internal sealed class Onlooker(Tour tour)
{
    private const float Pace = 1 / 30f;

    // Seconds after FIGHT, and the share of monsters that are hit below the bars at the top.
    private const double SightLimit = 1,
        HitLimit = 3,
        LeastBelow = 0.9;

    // A number can't be read when so much of it lies on another for so many seconds.
    private const float MostCovered = 1 / 3f,
        LongestCovered = 0.2f;

    private const int LeastMinutes = 5,
        MostMinutes = 10;

    // What a person takes before each fight to pack the bag, and in it to choose skills; the plain player does that at once.
    private const int SecondsToThink = 15;

    // Of a monster, in the battle's measure: so much of it must have come out from under the bars.
    private const float Seen = 0.3f;

    private readonly List<double> m_sights = [],
        m_hits = [];
    private readonly Dictionary<uint, (float Place, bool IsHit)> m_monsters = [];
    private readonly Dictionary<(DamageTips, DamageTips), float> m_covered = [];
    private bool m_isOn,
        m_isFight;
    private int m_below,
        m_hit,
        m_unreadable,
        m_stages;
    private double m_time,
        m_fightTime;

    private static DamageTipsMgr Numbers => DamageTipsMgr.Instance;

    private static bool IsFightOn =>
        BattleSys.Instance is { IsRunningBattle: true } battle && battle.IsInBattle() && battle.LogicVisual.IsFightStage();

    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("measure", ["fights"]) => Tour.Do(() => m_isOn = true),
            ("expect-good-fights", [var name]) => Tour.Join(Tour.WaitWhile(WhyNoReport), Tour.Do(() => Report(name))),
            _ => null,
        };

    /// <summary>The end of a frame.</summary>
    public void Update()
    {
        if (!m_isOn || !BattleSys.Instance.IsRunningBattle)
            return;
        // The battle runs at most one frame in each of the engine's.
        tour.pace = Pace;
        var isFight = IsFightOn;
        if (isFight && !m_isFight)
            Begin();
        m_isFight = isFight;
        if (!isFight || Time.timeScale <= 0)
            return;
        m_time += Time.unscaledDeltaTime;
        m_fightTime += Time.unscaledDeltaTime;
        WatchMonsters();
        WatchNumbers();
    }

    private string? WhyNoReport() =>
        IsFightOn ? "the fight still goes on"
        : m_sights.Count == 0 ? "no fight was watched"
        : null;

    private void Begin()
    {
        m_fightTime = 0;
        m_stages = BattleSys.Instance.DataMgr.ChapterCfg?.StageCount ?? 0;
        m_monsters.Clear();
        m_covered.Clear();
        m_sights.Add(double.NaN);
        m_hits.Add(double.NaN);
    }

    private void WatchMonsters()
    {
        var here = new HashSet<uint>();
        foreach (var actor in ActorManager.Instance.GetAllActor().Values.OfType<GameMonsterActor>())
        {
            var entity = actor.BindEntity;
            if (entity == null || entity.IsDied)
                continue;
            here.Add(actor.ActorID);
            var place = actor.Position.z;
            if (place < FieldView.Top - Seen && double.IsNaN(m_sights[^1]))
                m_sights[^1] = m_fightTime;
            var wasHit = m_monsters.GetValueOrDefault(actor.ActorID).IsHit;
            var isHit =
                wasHit || entity.ActorData.Hp < entity.ActorData.MaxHp || entity.ActorData.HpCount < entity.ActorData.AttrData.HpCount;
            m_monsters[actor.ActorID] = (place, isHit);
            if (isHit && !wasHit)
                CountHit(place);
        }
        foreach (var (id, (place, isHit)) in m_monsters.Where(one => !here.Contains(one.Key)).ToList())
        {
            if (!isHit)
                CountHit(place);
            m_monsters.Remove(id);
        }
    }

    private void CountHit(float place)
    {
        if (double.IsNaN(m_hits[^1]))
            m_hits[^1] = m_fightTime;
        m_hit++;
        if (place < FieldView.Top)
            m_below++;
    }

    private void WatchNumbers()
    {
        var shown = Numbers.Shown;
        var still = new HashSet<(DamageTips, DamageTips)>();
        for (var i = 0; i < shown.Count; i++)
        for (var j = i + 1; j < shown.Count; j++)
        {
            var pair = (shown[i], shown[j]);
            if (CoveredPart(shown[i].Area, shown[j].Area) <= MostCovered)
                continue;
            still.Add(pair);
            var before = m_covered.GetValueOrDefault(pair);
            m_covered[pair] = before + Time.unscaledDeltaTime;
            if (before <= LongestCovered && m_covered[pair] > LongestCovered)
                m_unreadable++;
        }
        foreach (var pair in m_covered.Keys.Where(pair => !still.Contains(pair)).ToList())
            m_covered.Remove(pair);
    }

    /// <summary>Of the smaller one.</summary>
    private static float CoveredPart(Rect one, Rect other)
    {
        var both = one.Intersect(other);
        var smaller = Math.Min(one.width * one.height, other.width * other.height);
        return smaller <= 0 ? 0 : both.width * both.height / smaller;
    }

    private void Report(string name)
    {
        var (sight, hit) = (m_sights.Max(), m_hits.Max());
        var (below, minutes) = ((double)m_below / m_hit, (m_time / m_sights.Count + SecondsToThink) * m_stages / 60);
        Say($"the first monster is in sight after {sight:0.00} s at most ({SightLimit})", sight > SightLimit || double.IsNaN(sight));
        Say($"the first is hit after {hit:0.00} s at most ({HitLimit})", hit > HitLimit || double.IsNaN(hit));
        Say($"{below:0 %} of {m_hit} monsters are hit below the bars ({LeastBelow:0 %})", !(below >= LeastBelow));
        Say($"{m_unreadable} numbers lie on others (0)", m_unreadable > 0);
        Say(
            $"{m_stages} fights of {m_time / m_sights.Count:0} s, with {SecondsToThink} s to think for each, take {minutes:0.0} minutes ({LeastMinutes} to {MostMinutes})",
            minutes is < LeastMinutes or > MostMinutes
        );
        m_sights.Clear();
        m_hits.Clear();
        m_below = 0;
        m_hit = 0;
        m_unreadable = 0;
        m_time = 0;

        void Say(string figure, bool isMissed) => tour.AddFigure($"{name}: {figure}", isMissed);
    }
}
