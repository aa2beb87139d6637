namespace Holm.Game;

/// <summary>Avatar, title and settings of the player.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IHeadSettingUI
{
    void ShowHeadSettingUI();

    /// <summary>The heads, frames and bubbles that the player owns have changed.</summary>
    void UpdateHeadInfo();
    void ShowPlayerChooseLocalPhotoUI();

    [Unraised]
    void SelectHeadItem();

    /// <summary>The player wears another head or frame.</summary>
    void HeadInfoChange();

    /// <summary>A window opens or closes over the host's own button, which lies above all windows.</summary>
    void ShowGameClubButton(bool isShow);

    [Unraised]
    void OnNewCanActiveHeadIconChange();

    [Unraised]
    void HandleNotifySettingInfo();
    void UpdataPlayerTitleInfo();
    void ShowPersonSettingUI();
    void ShowSoundSettingUI();
}
