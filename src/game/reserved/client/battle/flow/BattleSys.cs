/*
 * Leaves the battle through LeaveBattle while one is running, and otherwise does nothing.
 */
namespace Holm.Game;

public sealed partial class BattleSys
{
    public void BackToHome()
    {
        if (m_runningBattle)
            LeaveBattle(true, true);
    }
}
