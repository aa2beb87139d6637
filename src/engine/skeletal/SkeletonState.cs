namespace Holm.Engine;

/// <summary>A clip that plays on a track, or waits there for its turn. From the frame after it has left, the object stands for another.</summary>
public sealed class TrackEntry
{
    public SkeletonClip clip { get; internal set; } = null!;
    public bool loop { get; internal set; }

    /// <summary>Seconds after the start of the clip before it; 0 for when that one ends.</summary>
    public float delay { get; internal set; }

    /// <summary>Seconds played so far.</summary>
    public float time { get; internal set; }
    public bool isComplete => !loop && time >= clip.duration;

    internal TrackEntry? Next { get; set; }
    internal TrackEntry? NextFree { get; set; }
}

/// <summary>
/// Which clips a character plays. Each track holds one at a time and a queue behind it; where two tracks move the same thing, the
/// higher one wins. A change begins from the pose of that moment, which fades within the mix time.
/// </summary>
public sealed class SkeletonState
{
    // A clip with the one that waits behind it, twice while they change, and two on a second track.
    private const int UsualEntries = 6;

    private readonly Skeleton m_skeleton;
    private readonly List<TrackEntry?> m_tracks = new(2);
    private readonly BonePose[] m_before;
    private float m_mixed;
    private float m_saved;
    private long m_pose = -1;

    // A crowd changes its clips all the time, so entries are used again: chains of those that are free, and of those that will be.
    private TrackEntry? m_free,
        m_left;

    public SkeletonState(Skeleton skeleton)
    {
        m_skeleton = skeleton;
        m_before = new BonePose[skeleton.Pose.Length];
        mix = m_mixed = skeleton.data.mix;
        for (var i = 0; i < UsualEntries; i++)
            m_free = new TrackEntry { NextFree = m_free };
    }

    public SkeletonData data => m_skeleton.data;
    public float timeScale { get; set; } = 1;

    /// <summary>Seconds in which one clip passes into the next.</summary>
    public float mix { get; set; }

    /// <summary>A clip has passed one of its events.</summary>
    public event Action<TrackEntry, string>? Event;

    /// <summary>A clip has come to its end; a looping one each time.</summary>
    public event Action<TrackEntry>? Completed;

    public TrackEntry? GetCurrent(int track) => track < m_tracks.Count ? m_tracks[track] : null;

    /// <summary>Plays a clip now, in place of everything on the track.</summary>
    public TrackEntry SetAnimation(int track, string name, bool loop)
    {
        var entry = NewEntry(track, name, loop, 0);
        Start(track, entry);
        return entry;
    }

    /// <summary>Plays a clip after those on the track: when the last one ends, or the given seconds after its start. On an empty track it starts now.</summary>
    public TrackEntry AddAnimation(int track, string name, bool loop, float delay)
    {
        var entry = NewEntry(track, name, loop, delay);
        if (m_tracks[track] is not { } last)
        {
            Start(track, entry);
            return entry;
        }
        while (last.Next is { } next)
            last = next;
        last.Next = entry;
        return entry;
    }

    /// <summary>Plays nothing any more; the character stays as it is.</summary>
    public void ClearTracks()
    {
        m_tracks.Clear();
        m_mixed = mix;
    }

    /// <summary>Lets time pass and brings the character into the pose of that moment.</summary>
    public void Update(float seconds)
    {
        while (m_left is { } left)
        {
            m_left = left.NextFree;
            left.NextFree = m_free;
            m_free = left;
        }

        seconds *= timeScale;
        m_mixed += seconds;
        for (var i = 0; i < m_tracks.Count; i++)
            if (m_tracks[i] is { } entry)
                Advance(i, entry, seconds);
        Apply();
    }

    /// <summary>A frame has passed; its time is saved up until a new pose is due.</summary>
    internal void Pass(float seconds)
    {
        m_saved += seconds;
        if (Application.skeletonFrameRate is > 0 and var rate)
        {
            var pose = (long)(Time.unscaledTime * rate);
            if (pose == m_pose)
                return;
            m_pose = pose;
        }
        (seconds, m_saved) = (m_saved, 0);
        Update(seconds);
    }

    private TrackEntry NewEntry(int track, string name, bool loop, float delay)
    {
        var clip = data.FindClip(name) ?? throw new ArgumentException($"skeleton '{data.name}' has no clip '{name}'");
        while (m_tracks.Count <= track)
            m_tracks.Add(null);
        var entry = m_free ?? new TrackEntry();
        m_free = entry.NextFree;
        entry.clip = clip;
        entry.loop = loop;
        entry.delay = delay;
        entry.time = 0;
        entry.Next = null;
        return entry;
    }

    private void Start(int track, TrackEntry entry)
    {
        if (m_tracks.Exists(static playing => playing is not null))
        {
            m_skeleton.Pose.CopyTo(m_before, 0);
            m_mixed = 0;
        }
        for (var old = m_tracks[track]; old != null && old != entry; old = old.Next)
        {
            old.NextFree = m_left;
            m_left = old;
        }
        m_tracks[track] = entry;
    }

    private void Advance(int track, TrackEntry entry, float seconds)
    {
        var before = entry.time;
        entry.time += seconds;
        Report(entry, before);
        // A listener may have put something else on the track.
        if (entry.Next is not { } next || !ReferenceEquals(GetCurrent(track), entry))
            return;
        var start = next.delay > 0 ? next.delay : EndAfter(entry, before);
        if (entry.time < start)
            return;
        Start(track, next);
        Advance(track, next, entry.time - start);
    }

    /// <summary>Calls out the events between two times, in every round that they touch.</summary>
    private void Report(TrackEntry entry, float before)
    {
        var (clip, length) = (entry.clip, entry.clip.duration);
        foreach (var marked in clip.Events)
        {
            var rounds = entry.loop ? MathF.Floor(before / length) : 0;
            for (var at = rounds * length + marked.at; at < entry.time; at += length)
            {
                if (at >= before)
                    Event?.Invoke(entry, marked.name);
                if (!entry.loop)
                    break;
            }
        }
        for (var end = EndAfter(entry, before); end > before && end <= entry.time; end += length)
        {
            Completed?.Invoke(entry);
            if (!entry.loop)
                break;
        }
    }

    private static float EndAfter(TrackEntry entry, float time) =>
        entry.loop ? (MathF.Floor(time / entry.clip.duration) + 1) * entry.clip.duration : entry.clip.duration;

    private void Apply()
    {
        if (!m_tracks.Exists(static playing => playing is not null))
            return;
        m_skeleton.Rest();
        foreach (var entry in m_tracks)
            entry?.clip.Apply(m_skeleton, entry.loop ? entry.time % entry.clip.duration : Math.Min(entry.time, entry.clip.duration));
        if (m_mixed < mix)
            for (var i = 0; i < m_before.Length; i++)
                m_skeleton.Pose[i] = BonePose.Lerp(m_before[i], m_skeleton.Pose[i], m_mixed / mix);
        m_skeleton.PlaceBones();
    }
}
