/*
 * Forwards questions about progress and identity to the current PlayerData, and answers them
 * itself while that is null: false for comparisons, null for objects, 1 for chapters and stages.
 * ChapterIsFin combines two of these answers with the chapter's table row.
 */
namespace Holm.Game;

/// <summary>What windows ask about the logged-in role, with an answer for the time when there is none.</summary>
public static partial class ActorHelper
{
    private const byte BossType = 3;

    private static PlayerData? Player => PlayerData.Current;

    public static bool IsBossMonsterActor(ResDef.MonsterCfg? cfg) => cfg?.Type == BossType;

    public static bool IsSelfRoleId(ulong roleId) => Player?.roleid == roleId;

    public static PlayerFashionData? GetPlayerFashionData() => Player?.FashionData;

    public static int GetCurUnlockChapterID(LevelDifficultType difficult, ChapterType chapterType, int challengeID = 0) =>
        Player?.GetCurUnlockChapterID(difficult, chapterType, challengeID) ?? 1;

    /// <summary>
    /// The 1 stands only for a missing login; a logged-in role without a record gets 0 from
    /// PlayerData.
    /// </summary>
    public static int GetMaxPassStage(int chapterId, LevelDifficultType difficult) => Player?.GetMaxPassStage(difficult, chapterId) ?? 1;

    /// <inheritdoc cref="PlayerData.GetMaxPassChapterID"/>
    public static int GetMaxPassChapterID(LevelDifficultType difficult, ChapterType chapterType) =>
        Player?.GetMaxPassChapterID(difficult, chapterType) ?? 1;

    /// <summary>Whether all waves of a chapter are won.</summary>
    public static bool ChapterIsFin(int chapterId)
    {
        if (LevelCfgMgr.Instance.GetChapterCfg(chapterId) is not { } chapter)
            return false;
        var difficult = (LevelDifficultType)chapter.Difficult;
        var furthest = GetMaxPassChapterID(difficult, (ChapterType)chapter.ChapterType);
        // Relies on ids that rise within a difficulty and type. With 5 as the furthest chapter, 4
        // is finished and 6 isn't, while 5 with 10 stages is finished at stage 10 but not at 9.
        return chapterId == furthest ? GetMaxPassStage(chapterId, difficult) >= chapter.StageCount : chapterId < furthest;
    }
}
