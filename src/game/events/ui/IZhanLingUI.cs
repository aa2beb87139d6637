namespace Holm.Game;

/// <summary>The battle pass.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IZhanLingUI
{
    delegate void OnZhanLingLevelCfgChange();
    delegate void OnZhanLingParamCfgChange();
    delegate void OnZhanLingGlobalWelfareCfgChange();
    delegate void OnZhanLingStageDataChange();
    delegate void OnZhanLingRecvGlobalWelfareDataChange();
    delegate void OnGlobalZLWelfareDataChange();
    delegate void ShowZhanLingGlobalWelfareUI();
    delegate void ShowBuyZhanLingPopUI();
    delegate void OnBuyZhanLingPopUIClose();
    delegate void ShowZhanLingUI();
    delegate void OnBuySCZhanLingLevelSuccess(ActivityType actType, uint targetLv);
}
