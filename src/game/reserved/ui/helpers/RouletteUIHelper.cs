/*
 * Stores the start and target positions; setting them moves nothing by itself.
 */
namespace Holm.Game;

public sealed partial class RouletteUIHelper
{
    public void SetStartPos(int pos) => m_startPos = pos;

    public void SetTargetPos(int pos) => m_targetPos = pos;
}
