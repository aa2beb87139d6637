/*
 * Creates commands and packets with their data in place, and copies records by packing and
 * unpacking them. The buffers are kept for each thread, so copies on different threads don't mix.
 */
namespace Holm.Battle;

/// <summary>Builds commands and packets, and copies records through their wire form.</summary>
public static class FProtoUtil
{
    private const int BufferSize = 1 << 20;

    [ThreadStatic]
    private static PbStack? t_stack;

    [ThreadStatic]
    private static PbWriteBuf? t_writeBuf;

    [ThreadStatic]
    private static PbReadBuf? t_readBuf;

    public static BattleFrameCmd BuildFrameCmdData(FrameCmdType cmdType)
    {
        var cmd = new BattleFrameCmd { Type = (byte)cmdType };
        // Type must be set first, because it selects which data is created.
        cmd.create();
        return cmd;
    }

    public static CSRelayPkg CreateRelayPkg(RelayCmd cmd)
    {
        var pkg = new CSRelayPkg();
        pkg.create();
        pkg.Head.Cmd = (byte)cmd;
        pkg.Body.create((int)cmd);
        return pkg;
    }

    /// <summary>Exactly what the wire carries; null when it can't carry the source.</summary>
    public static T? Copy<T>(T src, T? dest)
        where T : class, BProtoBaseStruct, new()
    {
        var stack = t_stack ??= new PbStack();
        var writeBuf = t_writeBuf ??= new PbWriteBuf(BufferSize);
        var readBuf = t_readBuf ??= new PbReadBuf();
        // Without this, the bytes of the previous copy on this thread would still be in the
        // buffer.
        writeBuf.clearUsedData();
        if (Check(src.pack(writeBuf, 0, stack)))
            return null;
        readBuf.set(writeBuf.getBeginPtr(), writeBuf.getUsedSize());
        dest ??= new T();
        // Null reports a failure even when the caller gave a dest, so the caller's own reference
        // doesn't show whether the copy worked.
        return Check(dest.unpack(readBuf, 0, stack)) ? null : dest;
    }

    /// <summary>True when a codec failed.</summary>
    public static bool Check(PbError.ErrorType errorType) => errorType != PbError.ErrorType.PB_NO_ERROR;
}
