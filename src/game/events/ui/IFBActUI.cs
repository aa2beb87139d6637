namespace Holm.Game;

/// <summary>The activity of a social network.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IFBActUI
{
    void ShowFBActUI();
    void RefreshFBActUI();

    [Unheard]
    void RefreshFBRed();
}
