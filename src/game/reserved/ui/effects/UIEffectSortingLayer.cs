/*
 * Shifts renderers relatively: each new order is the old one plus the given amount.
 */
namespace Holm.Game;

public sealed partial class EffectSortingLayer
{
    public static void AddOrder(IEnumerable<Renderer> renderers, int order, string sortingLayer) =>
        Place(renderers, sortingLayer, old => old + order);
}
