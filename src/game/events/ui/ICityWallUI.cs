namespace Holm.Game;

/// <summary>The city wall outside the battle.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ICityWallUI
{
    void UpdateNotifyCityWallData();

    /// <summary>The player has raised the wall.</summary>
    void UpgradeSucceed();
}
