namespace Holm.Game;

/// <summary>The supply station, where stamina is saved up.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IBuJiZhanUI
{
    void ShowBuJiZhanUI();
    void UpdateInfo();
    void UpdateStmaSaveInfo();
}
