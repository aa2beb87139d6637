namespace Holm.Game;

/// <summary>What only the mini-game hosts have.</summary>
[DEventInterface(DEventGroup.GroupUI), Unheard]
public interface IMiniGameUI
{
    void UpdateDySideBarCfg();
    void UpdateDySideBarData();
    void UpdateCreateShortcutData();
}
