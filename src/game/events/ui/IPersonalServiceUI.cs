namespace Holm.Game;

/// <summary>The player's own customer service.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IPersonalServiceUI
{
    void ShowPersonalServiceUI();

    [Unheard]
    void ShowPersonalServiceRedDot(int show);
    void RefreshServiceBtn();

    /// <summary>The server has told since when the player has a service of his own.</summary>
    void CountRecordTime();

    [Unheard]
    void StopGameTimer();
}
