namespace Holm.Battle;

/// <summary>
/// A callback to come. Its holder may keep it after it has fired; test with <see cref="IsNull"/>. Whoever destroys it gives it back to be used
/// again, so there is only one holder.
/// </summary>
public sealed class FTimer : FLinkNode<FTimer>
{
    internal FP m_interval;
    internal bool m_loop;
    internal Action? m_callAction;
    internal FP m_triggerTime;

    /// <summary>The list that holds it; none while it waits to be fired.</summary>
    internal FLinkList<FTimer>? m_ownList;

    /// <summary>Taken out to be fired, or being fired.</summary>
    internal bool m_isFiring;
    internal bool m_isGivenBack;

    public static bool IsNull(FTimer? timer) => timer?.m_callAction == null;
}
