namespace Holm.Game;

/// <summary>
/// The steps that measure what is heard. It goes to heard.wav among the tour's pictures, with music and effects alone beside it, and its figures to
/// figures.txt; a missed bar fails the tour at its end.
/// </summary>
internal sealed class Listener(Tour tour)
{
    private const float Pace = 1 / 60f;

    // Decibels.
    private const float LeastOverMusic = 2,
        MostOverMusic = 4,
        MostApart = 6,
        MostLost = 8;
    private const double RoughestSeam = 1.5;

    // An event has its sound when that begins no further than this many seconds from it, and is no softer than this in LUFS.
    private const float Nearness = 0.1f,
        Audible = -45;

    private static readonly string[] s_fights = ["fight", "boss"];

    private readonly List<Event> m_events = [];
    private Recording? m_heard;

    private Recording Heard => m_heard ?? throw new TourException("measure sound first");

    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("measure", ["sound"]) => Tour.Do(Begin),
            ("expect-good-mix", []) => Tour.Do(ReportMix),
            ("expect-even-sounds", []) => PlayAll(),
            _ => null,
        };

    /// <summary>The end of a frame.</summary>
    public void Update()
    {
        // Sounds begin with a frame, so frames must be as short as a player's.
        if (m_heard != null)
            tour.pace = Pace;
    }

    private void Begin()
    {
        m_heard = Recording.Begin(Path.Combine(tour.shotsFolder, "heard.wav"));
        AudioSys.GameMgr.Asked = (sound, isInWorld) =>
            m_events.Add(
                new Event(sound.m_audioResId, sound.m_listList.ConvertAll(static variant => variant.SoundName), isInWorld, Heard.frames)
            );
    }

    private void ReportMix()
    {
        var tunes = Heard.sounds.Where(static sound => sound.isMusic).ToList();
        var isFight = FindFights(tunes);
        var (music, effects) = (Heard.music.GetAverage(step => isFight[step]), Heard.effects.GetAverage(step => isFight[step]));
        Say(
            $"effects {effects:0.0}, music {music:0.0} LUFS in {isFight.Count(static isOne => isOne) / LoudnessMeter.Steps} s of fights: "
                + $"{effects - music:0.0} dB apart ({LeastOverMusic} to {MostOverMusic})",
            isMissed: effects - music is < LeastOverMusic or > MostOverMusic
        );
        Say($"cut off: {Heard.clipped} frames (0)", isMissed: Heard.clipped > 0);
        if (tunes.MaxBy(static tune => tune.seams) is { } worst)
            Say(
                $"where its blocks meet {worst.name} is {worst.seams:0.0} times as rough as elsewhere ({RoughestSeam})",
                isMissed: worst.seams > RoughestSeam
            );
        Say($"tunes: {string.Join(", ", tunes.CountBy(static tune => tune.name).Select(static tune => $"{tune.Key} {tune.Value}"))}");
        var heard = Heard.sounds.Where(static sound => sound.meter.loudest > Audible).ToLookup(static sound => sound.name);
        // The last ones are yet to begin.
        var past = m_events.Where(one => one.Frame < Heard.frames - Nearness * Recording.Rate);
        foreach (var events in past.GroupBy(static one => (one.Id, one.Names[0])).OrderBy(static group => group.Key))
        {
            var silent = events.Where(one => !one.Names.Exists(name => heard[name].Any(one.IsHeardAs))).ToList();
            var first = silent.Count > 0 ? $", not at {silent[0].Frame / (double)Recording.Rate:0.00} s" : "";
            Say($"{events.Key}: {events.Count() - silent.Count} of {events.Count()}{first}", isMissed: silent.Count > 0);
        }
    }

    /// <summary>For each step of the loudness, whether a fight's music played.</summary>
    private bool[] FindFights(List<Recording.Sound> tunes)
    {
        var isFight = new bool[Heard.music.steps];
        foreach (var (tune, end) in tunes.Zip(tunes.Skip(1).Select(static next => next.begin).Append(Heard.frames)))
            if (Array.Exists(s_fights, tune.name.Contains))
                isFight.AsSpan(StepOf(tune.begin)..Math.Min(isFight.Length, StepOf(end))).Fill(true);
        return isFight;

        static int StepOf(long frame) => (int)(frame * LoudnessMeter.Steps / Recording.Rate);
    }

    /// <summary>Has every effect of the table heard, one after the other.</summary>
    private IEnumerable<object?> PlayAll()
    {
        var families = new SortedDictionary<string, List<Recording.Sound>>();
        foreach (var row in ResBinUtil.ReadResBin<SoundBaseConfig>()!.DistinctBy(static row => (row.SoundName, row.Volume)))
        {
            if (row.PlayerMode != (byte)SoundPlayMode.SOUND_PLAY_ONCE)
                continue;
            var before = Heard.sounds.Count;
            var find = () => Heard.sounds.Skip(before).FirstOrDefault(sound => sound.name == row.SoundName && sound.isOver);
            AudioSys.GameMgr.PlayUISoundEffect(row.SoundID);
            foreach (var frame in Tour.WaitWhile(() => find() == null ? $"{row.SoundName} isn't heard" : null))
                yield return frame;
            var family = Path.GetDirectoryName(row.SoundName)!;
            if (!families.TryGetValue(family, out var members))
                families.Add(family, members = []);
            members.Add(find()!);
        }
        foreach (var (family, members) in families)
        {
            var middle = members.Select(static sound => sound.meter.loudest).Order().ElementAt(members.Count / 2);
            Say($"{family}: {middle:0.0} LUFS, and no more than {MostApart} dB away; on small speakers no more than {MostLost} dB softer");
            foreach (var sound in members.OrderBy(static sound => sound.meter.loudest))
            {
                var (loud, small) = (sound.meter.loudest, sound.smallMeter.loudest);
                Say($"  {sound.name} {loud:0.0}, {small:0.0}", isMissed: Math.Abs(loud - middle) > MostApart || loud - small > MostLost);
            }
        }
    }

    private void Say(string line, bool isMissed = false) => tour.AddFigure(line, isMissed);

    /// <summary>Something happened at this frame that should be heard as one of these sounds.</summary>
    private sealed record Event(int Id, List<string> Names, bool IsInWorld, long Frame)
    {
        /// <summary>In the world a salvo is one sound that goes on; a button's click has its own each time.</summary>
        public bool IsHeardAs(Recording.Sound sound)
        {
            var near = (long)(Nearness * Recording.Rate);
            var last = IsInWorld ? sound.end : sound.begin;
            return Frame >= sound.begin - near && Frame <= last + near;
        }
    }
}
