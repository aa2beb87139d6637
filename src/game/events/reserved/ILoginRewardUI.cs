/*
 * Declares the login reward events; those without the Unraised mark are the data, red-check and
 * entrance-close ones.
 */
namespace Holm.Game;

/// <summary>Rewards for logging in.</summary>
[DEventInterface(DEventGroup.GroupUI), Unheard]
public interface ILoginRewardUI
{
    [Unraised]
    void ShowLoginRewardUI();
    void LoginRewardRedCheck();
    void OnLoginRewardDataChanged();

    [Unraised]
    void OnLoginRewardUIClose();
    void OnLoginRewardEntrenceClose();
}
