/*
 * Finds a star challenge chapter by library and chapter id; null when either is unknown. The table
 * is read at the first lookup.
 */
namespace Holm.Battle;

public sealed class StarChallengeCfgMgr : FSingleton<StarChallengeCfgMgr>
{
    private readonly ResDictionary2<int, int, StarChallengeChapterConfig> m_starChallengeCfgDict = new(
        row => row.LibID,
        row => row.ChapterID
    );

    public StarChallengeChapterConfig? GetStarChallengeCfgDict(int libId, int chapterId) => m_starChallengeCfgDict.Find(libId, chapterId);
}
