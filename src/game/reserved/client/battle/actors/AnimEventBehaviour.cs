/*
 * Keeps the handlers and their number in step; each removal must match an earlier addition,
 * because the count drops regardless.
 */
namespace Holm.Game;

public sealed partial class AnimEventBehaviour
{
    public void AddEventHandle(Action<int> handle)
    {
        m_handle += handle;
        m_handleCount++;
    }

    public void RemoveEventHandle(Action<int> handle)
    {
        m_handle -= handle;
        m_handleCount--;
    }
}
