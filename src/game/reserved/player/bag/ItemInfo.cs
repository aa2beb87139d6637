/*
 * Replaces the stack count with the given number instead of adding to it.
 */
namespace Holm.Game;

public sealed partial class ItemInfo
{
    public void UpdateNum(uint count) => StackCnt = count;
}
