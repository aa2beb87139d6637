namespace Holm.Game;

/// <summary>Realms of cultivation and their trials.</summary>
[DEventInterface(DEventGroup.GroupUI), Unheard]
public interface IJingJieUI
{
    delegate void ShowJingJieUI();
    delegate void ShowXiuLianPage();
    delegate void ShowSelectMatPage();
    delegate void ShowDuJiePage();
    void UpdateJingJieData();
    void ThroughCoupleBack(bool isSucc);
    delegate void OnDanYaoDataChange();
}
