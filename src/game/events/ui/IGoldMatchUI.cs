/*
 * Events of the gold match: refreshes that carry no data, and requests to open its windows and
 * tips.
 */
using Holm.Battle;

namespace Holm.Game;

/// <summary>The gold match.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IGoldMatchUI
{
    void UpdateGoldMatchData();
    void UpdateGoldMatchChapterData();
    void OpenGoldMatchMainUI();

    [Unraised]
    void OpenShowAwardUI();
    void OpenChallengeUI(int areaID);
    void ShowTreasureTip(BattleBagItemData itemData);
    /// <summary>
    /// Needs just an id and a count, for callers without the BattleBagItemData that ShowTreasureTip
    /// takes.
    /// </summary>
    void ShowTreasureKindTip(int itemID, int count);
}
