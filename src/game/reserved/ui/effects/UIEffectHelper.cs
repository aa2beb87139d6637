/*
 * Hands a UI effect, null included, on to DestroyGoEffect, which does the work.
 */
namespace Holm.Game;

public sealed partial class UIEffectHelper
{
    public void DestroyGoUiEffect(UIEffectGo? effect) => DestroyGoEffect(effect);
}
