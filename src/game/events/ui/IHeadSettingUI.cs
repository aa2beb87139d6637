namespace Holm.Game;

/// <summary>Avatar, title and settings of the player.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IHeadSettingUI
{
    void ShowHeadSettingUI();
    void UpdateHeadInfo();
    void ShowPlayerChooseLocalPhotoUI();

    [Unraised]
    void SelectHeadItem();
    void HeadInfoChange();
    void ShowGameClubButton(bool isShow);

    [Unraised]
    void OnNewCanActiveHeadIconChange();
    void HandleNotifySettingInfo();
    void UpdataPlayerTitleInfo();
    void ShowPersonSettingUI();
    void ShowSoundSettingUI();
}
