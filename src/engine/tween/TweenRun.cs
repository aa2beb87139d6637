/*
 * Runs the changes over time behind the Tween handles. Start takes a run from s_free or makes one,
 * gives it a new id and puts it last in s_running, where the handle's methods find it by that id
 * to change its settings. RunAll moves the runs on by one frame's time through Advance and Go,
 * which write to the target through a TweenTrack, and puts those that are over back into s_free.
 * Ending a run only sets a flag, so a callback can cancel or start tweens while RunAll is at work.
 */
using Four = System.Numerics.Vector4;

namespace Holm.Engine;

/// <summary>A property that tweens can change, as up to four numbers.</summary>
internal sealed record TweenTrack(Func<object, Four> Read, Action<object, Four> Write)
{
    public static readonly TweenTrack Position = new(
        static o => From(((Transform)o).position),
        static (o, v) => ((Transform)o).position = new Vector3(v.X, v.Y, v.Z)
    );
    public static readonly TweenTrack LocalPosition = new(
        static o => From(((Transform)o).localPosition),
        static (o, v) => ((Transform)o).localPosition = new Vector3(v.X, v.Y, v.Z)
    );
    public static readonly TweenTrack Scale = new(
        static o => From(((Transform)o).localScale),
        static (o, v) => ((Transform)o).localScale = new Vector3(v.X, v.Y, v.Z)
    );
    public static readonly TweenTrack RotationZ = new(
        static o => new Four(((Transform)o).localEulerAngles.z),
        static (o, v) => TurnTo((Transform)o, v.X)
    );
    /// <summary>
    /// A part that isn't IAnchored fails only when the tween begins; Advance then logs it and ends
    /// the tween.
    /// </summary>
    public static readonly TweenTrack AnchoredPosition = new(
        static o => From(((IAnchored)o).anchoredPosition),
        static (o, v) => ((IAnchored)o).anchoredPosition = new Vector2(v.X, v.Y)
    );
    public static readonly TweenTrack Size = new(
        static o => From(((IAnchored)o).sizeDelta),
        static (o, v) => ((IAnchored)o).sizeDelta = new Vector2(v.X, v.Y)
    );
    public static readonly TweenTrack GroupAlpha = new(static o => new Four(((IFaded)o).alpha), static (o, v) => ((IFaded)o).alpha = v.X);
    public static readonly TweenTrack Alpha = new(
        static o => new Four(((ITinted)o).color.a),
        static (o, v) => ((ITinted)o).color = ((ITinted)o).color with { a = v.X }
    );
    public static readonly TweenTrack Color = new(
        static o => From(((ITinted)o).color),
        static (o, v) => ((ITinted)o).color = new Color(v.X, v.Y, v.Z, v.W)
    );
    /// <summary>
    /// The part is the action itself and has no value to read, so Begin keeps the start that was
    /// given to Start.
    /// </summary>
    public static readonly TweenTrack Value = new(static _ => default, static (o, v) => ((Action<float>)o)(v.X));

    public static Four From(Vector3 v) => new(v.x, v.y, v.z, 0);

    public static Four From(Color c) => new(c.r, c.g, c.b, c.a);

    private static void TurnTo(Transform place, float degrees) => place.localEulerAngles = place.localEulerAngles with { z = degrees };
}

/// <summary>A tween at work. They are used again and again, so the handle's id, not the object, tells one from the next.</summary>
internal sealed class TweenRun
{
    private static readonly List<TweenRun> s_running = [];
    private static readonly Stack<TweenRun> s_free = new();
    private static int s_lastId;

    public Ease ease;
    public float delay;
    public bool ignoresTimeScale;
    public int ways;
    public Action? completed;

    private int m_id,
        m_bornAt;
    private SceneObject? m_target;
    /// <summary>
    /// m_isBound tells a tween that never had a target, and runs on, from one whose target is gone,
    /// and ends.
    /// </summary>
    private bool m_isBound,
        m_hasBegun,
        m_isOver;
    private object m_part = null!;
    private TweenTrack m_track = null!;
    private Four m_from,
        m_to;
    private float m_seconds,
        m_elapsed;

    public static Tween Start(SceneObject? target, object part, TweenTrack track, float to, float seconds, float from = 0) =>
        Start(target, part, track, new Four(to), seconds, new Four(from));

    public static Tween Start(SceneObject? target, object part, TweenTrack track, Vector3 to, float seconds) =>
        Start(target, part, track, TweenTrack.From(to), seconds);

    public static Tween Start(SceneObject? target, object part, TweenTrack track, Color to, float seconds) =>
        Start(target, part, track, TweenTrack.From(to), seconds);

    private static Tween Start(SceneObject? target, object part, TweenTrack track, Four to, float seconds, Four from = default)
    {
        if (!s_free.TryPop(out var run))
            run = new TweenRun();
        (run.m_id, run.m_bornAt) = (++s_lastId, Time.frameCount);
        run.m_target = target;
        run.m_isBound = target is not null;
        run.m_part = part;
        run.m_track = track;
        run.m_from = from;
        run.m_to = to;
        run.m_seconds = seconds;
        // A used run still holds its old values, so a field set neither here nor in Reset would
        // carry over into the next tween.
        run.Reset();
        s_running.Add(run);
        return new Tween(run.m_id);
    }

    // The newest stand last, and those are the ones that get their settings.
    public static TweenRun? Find(int id)
    {
        // An ended run stays listed until RunAll takes it out, hence the check: its handle finds
        // nothing from the moment it ends.
        for (var i = s_running.Count - 1; i >= 0; i--)
            if (s_running[i].m_id == id)
                return s_running[i].m_isOver ? null : s_running[i];
        return null;
    }

    public static bool IsAnyOn(SceneObject? target)
    {
        foreach (var run in s_running)
            if (!run.m_isOver && run.m_isBound && ReferenceEquals(run.m_target, target))
                return true;
        return false;
    }

    public static void EndAll(SceneObject? target)
    {
        // Without m_isBound, a null target would match the tweens that have none.
        foreach (var run in s_running)
            if (run.m_isBound && ReferenceEquals(run.m_target, target))
                run.End();
    }

    public static void EndAll(Predicate<SceneObject?> isOver)
    {
        foreach (var run in s_running)
            if (run.m_isBound && isOver(run.m_target))
                run.End();
    }

    public static void RunAll()
    {
        // Callbacks may add runs past end; they wait for the next call. With three runs, the
        // second over and one added, kept is 2 and one entry goes at index 2, which leaves the
        // first, the third and the added one.
        var (end, kept) = (s_running.Count, 0);
        for (var i = 0; i < end; i++)
        {
            var run = s_running[i];
            // In the frame of its start it stands still, or it would count time from before it was
            // started.
            if (run.m_bornAt != Time.frameCount)
                run.Advance();
            if (run.m_isOver)
                run.Free();
            else
                s_running[kept++] = run;
        }
        s_running.RemoveRange(kept, end - kept);
    }

    public static void Clear()
    {
        foreach (var run in s_running)
            run.End();
        // Call this outside RunAll, which relies on the count it took. These runs don't go back
        // into s_free.
        s_running.Clear();
    }

    public void End() => m_isOver = true;

    private void Reset()
    {
        m_elapsed = 0;
        m_hasBegun = false;
        m_isOver = false;
        ease = Ease.Linear;
        delay = 0;
        ignoresTimeScale = false;
        ways = 1;
        completed = null;
    }

    private void Free()
    {
        m_target = null;
        m_part = null!;
        completed = null;
        s_free.Push(this);
    }

    private void Advance()
    {
        if (m_isOver || m_isBound && m_target == null)
        {
            End();
            return;
        }
        try
        {
            Go(ignoresTimeScale ? Time.SteadyDeltaTime : Time.deltaTime);
        }
        catch (Exception e)
        {
            // Only this tween ends; the exception stops here and the other runs go on.
            End();
            EngineLog.Exception(e, $"tween of {m_target}");
        }
    }

    private void Go(float delta)
    {
        m_elapsed += delta;
        if (m_elapsed < delay)
            return;
        if (!m_hasBegun)
            Begin();
        // Ways done so far: 4 s in, with a delay of 1 s and 2 s a way, it is 1.5. With 0 seconds
        // all ways are done at once, without a division by 0.
        var way = m_seconds > 0 ? (m_elapsed - delay) / m_seconds : ways;
        var isThere = way >= ways;
        // Fold turns 0.25, 1.25 and 2.25 into 0.25, 0.75 and 0.25. A late frame would overshoot,
        // so the last write takes the exact end: 1 after an odd number of ways, 0 after an even
        // one.
        m_track.Write(m_part, Four.Lerp(m_from, m_to, Easing.At(ease, isThere ? ways % 2 : Fold(way))));
        // The write may have run an action that cancelled this very tween, and then the completion
        // call must not follow.
        if (!isThere || m_isOver)
            return;
        End();
        completed?.Invoke();
    }

    private void Begin()
    {
        m_hasBegun = true;
        // Read after the delay, not in Start, so changes made in the meantime count.
        if (m_track != TweenTrack.Value)
            m_from = m_track.Read(m_part);
        // The remainder lies between -180 and 180, which is the shorter way: from 350 to 10 it is
        // 20, so m_to becomes 370.
        if (m_track == TweenTrack.RotationZ)
            m_to = m_from + new Four(MathF.IEEERemainder(m_to.X - m_from.X, 360));
    }

    // There on even ways, back on odd ones.
    private static float Fold(float way) => 1 - MathF.Abs(way % 2 - 1);
}
