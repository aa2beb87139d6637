/*
 * Declares the battle pass's signals as an event interface of the UI group; only the bought-level
 * signal carries data, namely the activity type and the target level.
 */
namespace Holm.Game;

/// <summary>The battle pass.</summary>
[DEventInterface(DEventGroup.GroupUI), Unraised]
public interface IZhanLingUI
{
    void OnZhanLingLevelCfgChange();
    void OnZhanLingParamCfgChange();
    void OnZhanLingGlobalWelfareCfgChange();
    void OnZhanLingStageDataChange();
    void OnZhanLingRecvGlobalWelfareDataChange();
    void OnGlobalZLWelfareDataChange();
    void ShowZhanLingGlobalWelfareUI();
    void ShowBuyZhanLingPopUI();
    void OnBuyZhanLingPopUIClose();
    void ShowZhanLingUI();
    void OnBuySCZhanLingLevelSuccess(ActivityType actType, uint targetLv);
}
