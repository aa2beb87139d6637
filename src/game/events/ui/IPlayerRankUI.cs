namespace Holm.Game;

/// <summary>Leaderboards.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IPlayerRankUI
{
    void ShowPlayerRankUI(CSRankIDCommonList type, bool canChangeType, bool needInit);
    delegate void ShowWXPlayerRankUI(CSRankIDCommonList type);
    delegate void CloseWXPlayerRankUI();
    void OnPlayerRankChanged();
    void OnPlayerSelfRankChanged(CSGetPlayerRankRes selfData);
    delegate void OnRankTypeChange();
    void OnLeagueRankRet(CSGetLeagueRankRes leagueRankRes);
}
