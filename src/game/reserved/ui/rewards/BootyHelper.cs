/*
 * Handles a click on a reward by its config or, if that is null, by its award; with neither,
 * nothing happens.
 */
namespace Holm.Game;

public static partial class BootyHelper
{
    public static void ClickItemFunc(BootyConfig? bootyCfg, CSBootyAwardItem? bootyAward, int yOffset = 0)
    {
        if (bootyCfg != null)
            CommonClickFunc(GetBaseShowData(bootyCfg), yOffset);
        else if (bootyAward != null)
            CommonClickFunc(GetBaseShowData(bootyAward), yOffset);
    }
}
