namespace Holm.Game;

/// <summary>The tour that earns while the player is away.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ITourUI
{
    void OnRefreshTourInfo();
    void OnMainTourUIClose();
}
