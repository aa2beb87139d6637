namespace Holm.Game;

/// <summary>Choosing a chapter, and the popups that follow it.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ILevelUI
{
    void OnSelectChapter(int chapterId);
    delegate void OnChapterDataChange();
    delegate void OnUnlockNewChapterUIClose();
    delegate void OnUnlockChapterResultUIClose();
    delegate void OnTargetGiftBreakChapterUIClose();
    delegate void OnTargetGiftBreakLevelUIClose();
    delegate void OnTargetGiftLoseChapterUIClose();
    delegate void OnTargetGiftUIClose();
}
