namespace Holm.Game;

/// <summary>Friends, their requests and their gifts of stamina.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IFriendUI
{
    void ShowFriendUI(FriendUITabType tabType);

    /// <summary>A friend, a request or a blocked player has come, gone or changed.</summary>
    void UpdateFriendData();

    /// <summary>A search for players has ended, also with nobody.</summary>
    void UpdateSearchData(FriendSearchResultData data);
    void UpdateRecommonFriend();

    [Unheard]
    void UpdateApplyRedNote(bool show);

    [Unraised]
    void UpdateGetTiLiRedNote();

    /// <summary>Stamina was given or taken among friends.</summary>
    void UpdateFriendTiLIData();

    [Unheard]
    void UpdateHomeRedNote(bool show);
}
