namespace Holm.Battle;

/// <summary>A callback to come. Its holder may keep it after it has fired; test with <see cref="IsNull"/>.</summary>
public sealed class FTimer : FLinkNode<FTimer>
{
    internal readonly string m_sourceName;
    internal readonly FP m_interval;
    internal readonly bool m_loop;
    internal Action? m_callAction;
    internal FP m_triggerTime;

    /// <summary>The list that holds it; none while it waits to be fired.</summary>
    internal FLinkList<FTimer>? m_ownList;

    internal FTimer(string sourceName, Action callAction, bool loop, FP interval) =>
        (m_sourceName, m_callAction, m_loop, m_interval) = (sourceName, callAction, loop, interval);

    public static bool IsNull(FTimer? timer) => timer?.m_callAction == null;
}
