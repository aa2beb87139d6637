namespace Holm.Game;

/// <summary>The collection of comic books.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IManHuaUI
{
    void ShowManHuaUI(int tabType, int childPage);
    void UpdateNotifyManHuaData();

    /// <summary>Other comics go along into battle.</summary>
    void UpdateNotifyManHuaBattleData();
    void RefreshManHuaBookStore();
    void ActiveManHuaSuccessResult(int manHuaId);
    void ShowManHuaShuDetailsTips(int manHuaId, int lv);
    void ShowManHuaShuUpgradeTips(int manHuaId);
    void ShowManHuaShuOverviewTips();
}
