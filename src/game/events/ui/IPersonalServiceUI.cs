namespace Holm.Game;

/// <summary>The player's own customer service.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IPersonalServiceUI
{
    void ShowPersonalServiceUI();
    void ShowPersonalServiceRedDot(int show);
    void RefreshServiceBtn();
    void CountRecordTime();

    [Unheard]
    void StopGameTimer();
}
