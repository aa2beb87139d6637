namespace Holm.Game;

/// <summary>The festival of signing in, tasks and drives.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IXFCFUI
{
    void ShowXFCFMainUI(int tabType, int childPage);
    void XFCFSignDataChanged();
    void XFCFTaskDataChanged();
    void XFCFGiftDataChanged();
    void ShowXFCFSignRetroActiveUI(uint day);
    void ShowDriveRewardTips(CSBootyAwardList rewardList, float posX);

    /// <summary>The festival's drive has changed.</summary>
    void ShowDriveDataChange();

    /// <summary>A drive was answered, and the car begins to move.</summary>
    void ShowDriveAniantion();
}
