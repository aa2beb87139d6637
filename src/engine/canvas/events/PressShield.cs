namespace Holm.Engine;

/// <summary>
/// Swallows presses on all below it until the player has seen it for a moment: an earlier one was meant for what was there before.
/// </summary>
public sealed class PressShield : Behaviour
{
    private float m_seconds;
    private int m_raisedIn;

    // Unknown while nobody has seen it.
    private float? m_end;

    /// <summary>From the next picture on, it holds for so many seconds.</summary>
    public void Raise(float seconds)
    {
        m_seconds = seconds;
        m_raisedIn = Time.frameCount;
        m_end = null;
    }

    /// <summary>Whether a press at that time, now or a little earlier, would be swallowed.</summary>
    public static bool Covers(SceneObject? target, float time)
    {
        for (var at = target == null ? null : target.transform; at is not null; at = at.parent)
            if (at.GetComponent<PressShield>() is { isActiveAndEnabled: true } shield && !(time >= shield.m_end))
                return true;
        return false;
    }

    /// <summary>The nearest one over an object.</summary>
    internal static PressShield? Above(SceneObject? target)
    {
        for (var at = target == null ? null : target.transform; at is not null; at = at.parent)
            if (at.GetComponent<PressShield>() is { } shield)
                return shield;
        return null;
    }

    protected internal override void Update()
    {
        if (m_end is null && Time.frameCount > m_raisedIn)
            m_end = Time.unscaledTime + m_seconds;
    }
}
