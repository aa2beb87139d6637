namespace Holm.Engine;

/// <summary>
/// What is still seen of something that is over. All from here downwards keeps its looks, but nothing there goes on by itself: no callbacks of
/// the frame, no routines, and no tweens but those that begin later. It takes no input, and tours don't find it.
/// </summary>
public sealed class Afterimage : Behaviour
{
    private static int s_count;

    private readonly List<Action> m_ends = [];

    /// <summary>Whether an object belongs to one.</summary>
    public static bool Covers(SceneObject? target) => Above(target) is not null;

    /// <summary>Does at once what takes away an object's looks, or when the afterimage has gone to which it belongs.</summary>
    public static void EndLooks(SceneObject? target, Action end)
    {
        if (Above(target) is { } image)
            image.m_ends.Add(end);
        else
            end();
    }

    /// <summary>It isn't seen any more, and is about to be destroyed.</summary>
    public void Finish()
    {
        foreach (var end in m_ends)
            end();
        m_ends.Clear();
    }

    protected internal override void OnCreate()
    {
        s_count++;
        if (Above(Pointers.selected) == this)
            Pointers.Select(null);
        // Others may be fading already.
        TweenRun.EndAll(target => Above(target) == this);
        sceneObject.StandStill();
    }

    protected internal override void OnDestroy() => s_count--;

    /// <summary>How much of it is still seen, for what no canvas draws.</summary>
    internal static float OpacityOf(SceneObject target) => Above(target) is { } image ? CanvasGroup.AlphaAbove(image.transform) : 1;

    private static Afterimage? Above(SceneObject? target)
    {
        if (s_count == 0)
            return null;
        for (var at = target == null ? null : target.transform; at is not null; at = at.parent)
            if (at.GetComponent<Afterimage>() is { } found)
                return found;
        return null;
    }
}
