namespace Holm.Game;

/// <summary>
/// The red dots that know their reasons. Money, items, the day and nearly all else that they depend on come from the server, so after each
/// of its messages those on the screen are worked out anew, and the hidden ones when they are next seen. The same when their time has come.
/// </summary>
internal static class RedDots
{
    // Days and events begin and end on one of these, in any time zone.
    private const int QuarterHour = 900;

    private static readonly List<Dot> s_all = [];
    private static long s_nextLook;
    private static int s_newsCount;
    private static bool s_isAnyDue;

    /// <summary>Those on the screen that don't show what their reason says.</summary>
    public static IEnumerable<Transform> Untrue =>
        s_all.Where(static dot => dot.IsInSight && dot.Reason() != dot.Node.activeSelf).Select(static dot => dot.Node.transform);

    /// <summary>For a reason that waits for a moment of its own: whether these seconds are over. If not, the dots are looked at when they are.</summary>
    public static bool IsOver(long secondsLeft)
    {
        if (secondsLeft > 0)
            s_nextLook = Math.Min(s_nextLook, TimeUtil.GetServerSeconds() + secondsLeft);
        return secondsLeft <= 0;
    }

    public static void Update()
    {
        var now = TimeUtil.GetServerSeconds();
        if (s_newsCount != GameClient.Instance.NewsCount || now >= s_nextLook)
        {
            (s_newsCount, s_nextLook) = (GameClient.Instance.NewsCount, now - now % QuarterHour + QuarterHour);
            MarkAllDue();
        }
        if (!s_isAnyDue)
            return;
        s_isAnyDue = false;
        var hasChanged = false;
        for (var i = 0; i < s_all.Count; i++)
        {
            var dot = s_all[i];
            if (dot.IsDue && dot.IsInSight)
                hasChanged |= dot.Refresh();
            s_isAnyDue |= dot.IsDue;
        }
        // Some stand for others that are scrolled out of view.
        if (hasChanged)
            MarkAllDue();
    }

    public static Dot Add(SceneObject node)
    {
        s_all.Add(new Dot(node));
        return s_all[^1];
    }

    public static void Remove(Dot dot) => s_all.Remove(dot);

    /// <summary>For a reason that has changed on this side alone.</summary>
    public static void MarkAllDue()
    {
        foreach (var dot in s_all)
            dot.IsDue = s_isAnyDue = true;
    }

    internal sealed class Dot(SceneObject node)
    {
        public SceneObject Node => node;
        public Func<bool> Reason { get; set; } = null!;
        public bool IsDue { get; set; }
        public bool IsInSight => node != null && node.transform.parent!.sceneObject.activeInHierarchy && PlayerData.Current != null;

        /// <summary>True when it came or went.</summary>
        public bool Refresh()
        {
            IsDue = false;
            var wasLit = node.activeSelf;
            try
            {
                node.SetActive(Reason());
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"red dot {node.name}");
            }
            return node.activeSelf != wasLit;
        }
    }
}

public abstract partial class UIWindowBase
{
    private List<RedDots.Dot>? m_dots;

    /// <summary>Shows a red dot while its reason holds. Call it again when that changes without a word from the server.</summary>
    protected void ShowDot(SceneObject? node, Func<bool> reason)
    {
        if (node == null)
            return;
        if ((m_dots ??= []).Find(known => known.Node == node) is not { } dot)
            m_dots.Add(dot = RedDots.Add(node));
        dot.Reason = reason;
        dot.Refresh();
    }
}
