namespace Holm.Game;

/// <summary>The star wish and its steps.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IStarWishUI
{
    void OnStarWishUpLevelScusse();
    void StarWishDataChange();
    void OnStarWishUpGradeScusse();

    /// <summary>The star has broken through to its next stage.</summary>
    void OnStarWishBreakScusse();
}
