namespace Holm.Game;

/// <summary>Rewards for logging in.</summary>
[DEventInterface(DEventGroup.GroupUI), Unheard]
public interface ILoginRewardUI
{
    delegate void ShowLoginRewardUI();
    void LoginRewardRedCheck();
    void OnLoginRewardDataChanged();
    delegate void OnLoginRewardUIClose();
    void OnLoginRewardEntrenceClose();
}
