namespace Holm.Game;

/// <summary>Gift packs worth more than they cost.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IChaoZhiLiBaoUI
{
    void ShowChaoZhiLiBaoUI();
    void UpdataChaoZhiLiBaoInfo();

    [Unraised]
    void UpdateUIMainPageRed();
}
