/*
 * Passes on the id of the chosen chapter, and gives each popup its own parameterless close event,
 * so a listener knows which one has closed from the event alone.
 */
namespace Holm.Game;

/// <summary>Choosing a chapter, and the popups that follow it.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ILevelUI
{
    void OnSelectChapter(int chapterId);

    [Unraised]
    void OnChapterDataChange();

    [Unraised]
    void OnUnlockNewChapterUIClose();

    [Unraised]
    void OnUnlockChapterResultUIClose();

    [Unraised]
    void OnTargetGiftBreakChapterUIClose();

    [Unraised]
    void OnTargetGiftBreakLevelUIClose();

    [Unraised]
    void OnTargetGiftLoseChapterUIClose();

    [Unraised]
    void OnTargetGiftUIClose();
}
