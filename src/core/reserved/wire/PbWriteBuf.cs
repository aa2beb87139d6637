/*
 * Forwards to set and Write; after _reset, writeUInt64 returns PB_ERR_ARG_IS_NULL.
 */
namespace Holm.Core;

public sealed partial class PbWriteBuf
{
    public void _set(byte[]? ptr, int len) => set(ptr, len);

    public void _reset() => set(null, 0);

    public PbError.ErrorType writeUInt64(ulong src) => Write(src);
}
