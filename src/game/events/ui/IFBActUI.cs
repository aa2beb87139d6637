namespace Holm.Game;

/// <summary>The activity of a social network.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IFBActUI
{
    delegate void ShowFBActUI();
    void RefreshFBActUI();
    void RefreshFBRed();
}
