/*
 * Answers false for every fashion, so none counts as default.
 */
namespace Holm.Game;

public sealed partial class FashionInfo
{
    public bool IsDefaultFashion() => false;
}
