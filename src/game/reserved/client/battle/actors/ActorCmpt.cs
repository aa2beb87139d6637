/*
 * Notes the wish for a late update loop; timers start at once only if the component has already
 * started.
 */
namespace Holm.Game;

public abstract partial class ActorCmpt
{
    protected void RequestLoopLateUpdate()
    {
        m_needLoopLateUpdate = true;
        if (IsStarted)
            StartTimers();
    }
}
