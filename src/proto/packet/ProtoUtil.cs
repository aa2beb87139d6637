using System.Diagnostics.CodeAnalysis;
using Holm.Core;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Proto;

/// <summary>
/// Builds, reads and copies packets and messages. Received packets share one object per command, so whoever keeps data copies it.
/// All state is per thread: the game uses its main thread, a server and parallel tests meet nowhere.
/// </summary>
public static class ProtoUtil
{
    /// <summary>Longest wire form that can be copied.</summary>
    public const int CopyLimit = 1 << 20;

    private const int CmdAt = 2;

    [ThreadStatic]
    private static uint m_MsgSequeue;

    [ThreadStatic]
    private static Dictionary<ushort, CSPkg>? m_pkgCache;

    [ThreadStatic]
    private static Dictionary<ushort, CSMiniPkg>? m_miniPkgCache;

    [ThreadStatic]
    private static PbWriteBuf? m_writeBuf;

    [ThreadStatic]
    private static PbReadBuf? m_readBuf;

    public static readonly PbStack stack = new();

    /// <summary>A new request with the next number and its message ready to be filled.</summary>
    public static CSPkg BuildCSMsg(int cmdID)
    {
        var pkg = new CSPkg();
        pkg.Head.Cmd = (ushort)cmdID;
        pkg.Head.Echo = GetNextSequeue();
        pkg.create();
        return pkg;
    }

    /// <summary>A new request with the next number around a message that is filled already.</summary>
    public static CSPkg BuildCSMsg(IMessage message)
    {
        var pkg = new CSPkg();
        pkg.Head.Cmd = message.Command;
        pkg.Head.Echo = GetNextSequeue();
        pkg.Head.create();
        pkg.Body.Set(message);
        return pkg;
    }

    public static uint GetNextSequeue() => ++m_MsgSequeue;

    /// <summary>Reads a packet into the object that this command's next packet overwrites; null when it can't be read.</summary>
    public static CSPkg? UnpackCSMsg(PbReadBuf srcBuff)
    {
        if (srcBuff.readUInt16(out var cmd, srcBuff.position + CmdAt) != PB_NO_ERROR)
        {
            Error("unpack cs msg error, parse cmd failed, left data size: {0}", srcBuff.getLeftSize());
            return null;
        }
        var pkg = Cached(ref m_pkgCache, cmd);
        var code = pkg.unpack(srcBuff, 0, stack);
        if (code == PB_NO_ERROR)
            return pkg;
        BLogger.Warning("unpack msg failed, CmdID[{0}], error[{1}] stack[{2}]", cmd, PbError.getErrorString(code), stack.TrackStack());
        return null;
    }

    /// <summary>The same for a short packet.</summary>
    public static CSMiniPkg? UnpackCSMiniMsg(PbReadBuf srcBuff)
    {
        if (srcBuff.readUInt16(out var cmd, srcBuff.position + CmdAt) != PB_NO_ERROR)
            return null;
        var pkg = Cached(ref m_miniPkgCache, cmd);
        return pkg.unpack(srcBuff, 0, stack) == PB_NO_ERROR ? pkg : null;
    }

    /// <summary>
    /// Makes the variable a deep copy of the source, through the wire form; an object that is there already is refilled.
    /// Null, with a line in the log, when the source breaks its own layout.
    /// </summary>
    public static T? Copy<T>(T src, [NotNull] ref T? dest)
        where T : class, ProtoBaseStruct, new()
    {
        dest ??= new T();
        var writer = m_writeBuf ??= new PbWriteBuf(CopyLimit);
        writer.clearUsedData();
        if (Check(src.pack(writer, 0, stack)))
            return null;
        var reader = m_readBuf ??= new PbReadBuf();
        reader.set(writer.beginPtr, writer.position);
        return Check(dest.unpack(reader, 0, stack)) ? null : dest;
    }

    /// <summary>A deep copy of a record that was read from the wire.</summary>
    public static T Clone<T>(T src)
        where T : class, ProtoBaseStruct, new()
    {
        T? copy = null;
        Copy(src, ref copy);
        return copy;
    }

    /// <summary>Deep copies of the used elements of a counted list.</summary>
    public static List<T> CloneAll<T>(T[] list, long count)
        where T : class, ProtoBaseStruct, new() => [.. list.Take((int)count).Select(Clone)];

    public static T New<T>()
        where T : ProtoBaseStruct, new()
    {
        var made = new T();
        made.create();
        return made;
    }

    /// <summary>Logs a failed copy; true when there was one.</summary>
    public static bool Check(PbError.ErrorType errorType)
    {
        if (errorType == PB_NO_ERROR)
            return false;
        Error("PBData Copy Error:" + PbError.getErrorString(errorType));
        Error("Stack Track:" + stack.TrackStack());
        return true;
    }

    private static TPkg Cached<TPkg>(ref Dictionary<ushort, TPkg>? cache, ushort cmd)
        where TPkg : new()
    {
        cache ??= [];
        if (!cache.TryGetValue(cmd, out var pkg))
            cache.Add(cmd, pkg = new TPkg());
        return pkg;
    }

    private static void Error(string text, params object?[] args)
    {
        if (BLogger.IsSetLevel((uint)BLogLevel.ERROR))
            BLogger.Log(BLogLevel.ERROR, text, args);
    }
}
