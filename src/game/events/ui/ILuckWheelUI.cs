namespace Holm.Game;

/// <summary>The lucky wheel.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ILuckWheelUI
{
    void ShowLuckWheelUI();
    void LuckWheelTurntableTurnSucc(CSTurnTableLotteryRes data);

    /// <summary>What the player has spun and claimed has changed.</summary>
    void LuckWheelUpdate();
    void UpdateLuckWheelCfg();
}
