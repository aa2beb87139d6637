/*
 * Runs DoClipEffect again for every held effect, with its flag set to true.
 */
namespace Holm.Game;

public sealed partial class UIClipEffectMgr
{
    public void ForceRefreshCheckAllEffect()
    {
        foreach (var effect in m_effects)
            DoClipEffect(effect, true);
    }
}
