namespace Holm.Game;

/// <summary>The activity that asks for a review.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IPingLunActUI
{
    void ShowPingLunActUI();
    void RefreshPingLunActUI();
}
