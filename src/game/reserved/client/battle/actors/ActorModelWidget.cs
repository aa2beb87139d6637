/*
 * Greys a model through its property block, and skips the work when the state is unchanged.
 */
namespace Holm.Game;

public sealed partial class ActorModelWidget
{
    public void SetIsGray(bool gray)
    {
        if (gray == m_isEnableGray)
            return;
        m_isEnableGray = gray;
        m_mpb.SetFloat(s_gray, gray ? 1 : 0);
        Apply();
    }
}
