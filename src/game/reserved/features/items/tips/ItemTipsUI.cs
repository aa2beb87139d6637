/*
 * Centres the tips window by setting its Y position to 0.
 */
namespace Holm.Game;

public abstract partial class GoodsTipsWindow
{
    public void SetPosOnCenter() => SetPosY(0);
}
