namespace Holm.Game;

/// <summary>Tasks that lead a new player.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IGuideTaskUI
{
    void RefreshGuideTaskData();

    /// <summary>The last task was paid, so its button goes.</summary>
    void HideGuideTaskBtn(bool isHide);

    [Unraised]
    void RefreshRed();
}
