namespace Holm.Game;

/// <summary>The supply station, where stamina is saved up.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IBuJiZhanUI
{
    void ShowBuJiZhanUI();

    /// <summary>The station itself has changed, or what the player's VIP level adds to it.</summary>
    void UpdateInfo();

    /// <summary>The stamina that is saved there has changed.</summary>
    void UpdateStmaSaveInfo();
}
