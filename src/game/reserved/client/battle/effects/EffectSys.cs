/*
 * Starts an effect's delayed destruction; an id without an effect object does nothing.
 */
namespace Holm.Game;

public sealed partial class EffectSys
{
    public void DelayDestroyEffect(ulong effectId) => GetEffectObject(effectId)?.BeginDelayDestroy();
}
