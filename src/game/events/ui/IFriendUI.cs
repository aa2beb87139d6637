namespace Holm.Game;

/// <summary>Friends, their requests and their gifts of stamina.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IFriendUI
{
    void ShowFriendUI(FriendUITabType tabType);
    void UpdateFriendData();
    void UpdateSearchData(FriendSearchResultData data);
    void UpdateRecommonFriend();

    [Unheard]
    void UpdateApplyRedNote(bool show);

    [Unraised]
    void UpdateGetTiLiRedNote();
    void UpdateFriendTiLIData();

    [Unheard]
    void UpdateHomeRedNote(bool show);
}
