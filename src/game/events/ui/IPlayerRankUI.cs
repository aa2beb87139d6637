/*
 * Events that open a leaderboard, chosen by CSRankIDCommonList, and report its results separately
 * for the list, the player and the leagues.
 */
namespace Holm.Game;

/// <summary>Leaderboards.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IPlayerRankUI
{
    void ShowPlayerRankUI(CSRankIDCommonList type, bool canChangeType, bool needInit);

    [Unraised]
    void ShowWXPlayerRankUI(CSRankIDCommonList type);

    [Unraised]
    void CloseWXPlayerRankUI();
    /// <summary>
    /// Carries no data, unlike the events for the player's own rank and the leagues.
    /// </summary>
    void OnPlayerRankChanged();
    void OnPlayerSelfRankChanged(CSGetPlayerRankRes selfData);

    [Unraised]
    void OnRankTypeChange();
    void OnLeagueRankRet(CSGetLeagueRankRes leagueRankRes);
}
