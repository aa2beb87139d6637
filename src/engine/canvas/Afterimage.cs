namespace Holm.Engine;

/// <summary>
/// What is still seen of something that is over. All from here downwards keeps its looks, but nothing there goes on by itself: no callbacks of
/// the frame, no routines, and no tweens but those that begin later. It takes no input, and tours don't find it.
/// </summary>
public sealed class Afterimage : Behaviour
{
    /// <summary>Whether an object belongs to one.</summary>
    public static bool Covers(SceneObject? target) => Above(target) is not null;

    protected internal override void OnCreate()
    {
        if (Above(Pointers.selected) == this)
            Pointers.Select(null);
        // Others may be fading already.
        TweenRun.EndAll(target => Above(target) == this);
        sceneObject.StandStill();
    }

    private static Afterimage? Above(SceneObject? target)
    {
        for (var at = target == null ? null : target.transform; at is not null; at = at.parent)
            if (at.GetComponent<Afterimage>() is { } found)
                return found;
        return null;
    }
}
