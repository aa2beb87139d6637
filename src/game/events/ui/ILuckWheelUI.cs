namespace Holm.Game;

/// <summary>The lucky wheel.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ILuckWheelUI
{
    void ShowLuckWheelUI();
    void LuckWheelTurntableTurnSucc(CSTurnTableLotteryRes data);
    void LuckWheelUpdate();
    void UpdateLuckWheelCfg();
}
