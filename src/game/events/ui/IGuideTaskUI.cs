namespace Holm.Game;

/// <summary>Tasks that lead a new player.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IGuideTaskUI
{
    void RefreshGuideTaskData();
    void HideGuideTaskBtn(bool isHide);
    void RefreshRed();
}
