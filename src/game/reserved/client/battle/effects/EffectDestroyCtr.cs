/*
 * Plays an effect's normal animations by passing false to SetDestroy.
 */
namespace Holm.Game;

public sealed partial class EffectDestroyCtr
{
    public void PlayNormalAnimations() => SetDestroy(false);
}
