namespace Holm.Server;

/// <summary>What a transaction has to say, in the order in which it was queued. Nothing leaves before the commit.</summary>
internal sealed class Outbox(Action<string> logError)
{
    private readonly List<Action> m_queue = [],
        m_waiting = [];
    private (Connection To, IMessage Message, uint Echo)? m_reply;
    private int? m_replyAt;
    private readonly Dictionary<(Type, string Language), (int Edition, byte[] Bytes)> m_rules = [];

    public void Push(Connection to, IMessage message) => m_queue.Add(Packed(to, message, 0));

    /// <summary>The same for a message that says only what tables say. It is made and packed once for a language, since that costs more than all else of a login.</summary>
    /// <param name="edition">Where it also says something that is the same for everybody for a while: another number, and it is made anew.</param>
    public void PushRules<T>(Connection to, Func<T> make, int edition = 0)
        where T : IMessage, new()
    {
        if (!m_rules.TryGetValue((typeof(T), to.Language), out var rules) || rules.Edition != edition)
            rules = m_rules[(typeof(T), to.Language)] = (edition, Pack(make(), 0, to.Language));
        m_queue.Add(() => to.Send(CommandOf<T>.Id, rules.Bytes));
    }

    public void ForgetRules() => m_rules.Clear();

    /// <summary>For what can't be undone, such as opening a room of the relay.</summary>
    public void AfterCommit(Action action) => m_queue.Add(action);

    /// <summary>The reply goes last, unless it is placed earlier.</summary>
    public void ExpectReply(Connection to, IMessage reply, uint echo) => m_reply = (to, reply, echo);

    public void PlaceReply() => m_replyAt ??= m_queue.Count;

    /// <summary>Before the commit, since a reply that can't be packed must undo it.</summary>
    public void Seal()
    {
        if (m_reply is var (to, message, echo))
            m_queue.Insert(m_replyAt ?? m_queue.Count, Packed(to, message, echo));
    }

    /// <summary>The transaction is committed; what it says waits for the disk.</summary>
    public void Keep()
    {
        m_waiting.AddRange(m_queue);
        Clear();
    }

    /// <summary>All of it is on the disk by now, so what fails here undoes nothing and holds up nothing else.</summary>
    public void Deliver()
    {
        foreach (var action in m_waiting)
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                logError($"server: after a commit: {e}");
            }
        }
        m_waiting.Clear();
    }

    public void DropWaiting() => m_waiting.Clear();

    public void Clear()
    {
        m_queue.Clear();
        (m_reply, m_replyAt) = (null, null);
    }

    private static Action Packed(Connection to, IMessage message, uint echo)
    {
        var (bytes, command) = (Pack(message, echo, to.Language), message.Command);
        return () => to.Send(command, bytes);
    }

    private static byte[] Pack(IMessage message, uint echo, string language)
    {
        var packet = new CSPkg { Head = { Cmd = message.Command, Echo = echo } };
        packet.Head.create();
        packet.Body.Set(message);
        return Records.Pack(packet, language);
    }
}
