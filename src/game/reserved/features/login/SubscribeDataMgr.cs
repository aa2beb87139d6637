/*
 * Gives the allowed and rejected subscription times just as they are stored.
 */
namespace Holm.Game;

public abstract partial class SubscribeDataMgr<T>
{
    public uint GetAllowSubscribeTime() => m_allowTime;

    public uint GetRejectSubscribeTime() => m_rejectTime;
}
