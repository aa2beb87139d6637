using Holm.Core;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Proto;

/// <summary>
/// What a packet says: the message that the head's command id selects, with nothing around it.
/// There is a member for every command; it is null until that command is first created or read here, and the same object from then on.
/// </summary>
[PacketBody]
public sealed partial class CSPkgBody
{
    // Nearly every body sees one command in its life, so the members stand in a short list and not in a thousand fields.
    private readonly List<(int Command, ProtoBaseStruct Message)> m_members = new(1);

    public void create(int select) => FindOrAdd(select)?.create();

    /// <summary>Writes the member of the command; an id without a message writes nothing and succeeds.</summary>
    public PbError.ErrorType pack(int select, PbWriteBuf destBuf, uint cutVer, PbStack stack)
    {
        if (Find(select) is { } message)
            return message.pack(destBuf, cutVer, stack);
        return IsCommand(select) ? PB_ERR_ARG_IS_NULL : PB_NO_ERROR;
    }

    public PbError.ErrorType unpack(int select, PbReadBuf srcBuf, uint cutVer, PbStack stack) =>
        FindOrAdd(select)?.unpack(srcBuf, cutVer, stack) ?? PB_NO_ERROR;

    public T Get<T>()
        where T : IMessage => (T)Find(CommandOf<T>.Id)!;

    /// <summary>Makes the message the member of its command.</summary>
    public void Set(IMessage message)
    {
        m_members.RemoveAll(member => member.Command == message.Command);
        m_members.Add((message.Command, message));
    }

    public static bool IsCommand(int select) => select is >= 0 and <= ushort.MaxValue && Commands.BinarySearch((ushort)select) >= 0;

    public ProtoBaseStruct? Find(int select)
    {
        foreach (var (command, message) in m_members)
            if (command == select)
                return message;
        return null;
    }

    private ProtoBaseStruct? FindOrAdd(int select)
    {
        var message = Find(select);
        if (message != null || (message = New(select)) == null)
            return message;
        m_members.Add((select, message));
        return message;
    }
}
