namespace Holm.Game;

/// <summary>Activities of the rate-up pool.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IUpPoolUI
{
    void UpdateSevenDayChargeData();
    delegate void UpdateSevenDayClickTime();
    void UpdateHeroUpStarData();
    void UpdateUpToParTaskData();
    void UpdateGodGiftData();
    void UpdateGodGiftCfg();
}
