/*
 * A grid counts as unlocked once the list has its index.
 */
namespace Holm.Battle;

public sealed partial class MergeBagData
{
    public bool CheckGridIsUnlock(int gridIdx) => UnlockGridDataList.Exists(cell => cell.GridIdx == gridIdx);
}
