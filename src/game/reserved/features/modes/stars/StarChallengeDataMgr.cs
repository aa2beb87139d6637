/*
 * Counts a chapter's stars from its entry's Star value, or from 0 without an entry.
 */
namespace Holm.Game;

public sealed partial class StarChallengeDataMgr
{
    public int GetCurChapterHaveStarCnt(int chapterId) => GetTaskFinishCnt(FindEntry(chapterId)?.Star ?? 0);
}
