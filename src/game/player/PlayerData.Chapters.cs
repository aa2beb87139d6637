/*
 * Answers questions about the role's chapters from LevelData and takes in the server's updates to
 * it. Each update stores first and then raises the same event, so that listeners who ask again get
 * the new state.
 */
namespace Holm.Game;

public sealed partial class PlayerData
{
    /// <summary>
    /// A chapter without a record gives 0, the same as one with no stage passed.
    /// </summary>
    public int GetMaxPassStage(LevelDifficultType difficult, int chapterId) =>
        LevelData.GetChapterInfo(difficult, chapterId)?.MaxPassStage ?? 0;

    /// <summary>The furthest chapter in which a wave was won, which need not be won as a whole; 0 when there is none.</summary>
    public int GetMaxPassChapterID(LevelDifficultType difficult, ChapterType chapterType) =>
        LevelData.GetSimpleRecordData((int)difficult, (int)chapterType)?.ChapterID ?? 0;

    public ChapterInfo? GetChapterInfoByIdType(int chapterId, LevelDifficultType difficult) =>
        LevelData.GetChapterInfo(difficult, chapterId);

    /// <summary>
    /// The setting holds a chapter id, and faster battles become available once that chapter is
    /// open.
    /// </summary>
    public bool CheckCanAddBattleSpeed() => LevelData.CheckCurChapterIsOpen(Params.Int(FuncIdDef.BattleSpeedMinChapterId));

    public void UpdataLevelData(CSLevelData data)
    {
        LevelData.InitData(data);
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerLevelDataChange();
    }

    public void UpdateBattleRecordData(CSBattleRecordData data)
    {
        LevelData.InitBattleRecordData(data);
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerLevelDataChange();
    }

    public void UpdateSimpleBattleRecord(CSBattleSimpleRecordData data)
    {
        LevelData.InitBattleSimpleRecordData(data);
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerLevelDataChange();
    }
}
