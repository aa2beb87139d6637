/*
 * Keeps the player's chapter progress, filled by three Init methods and read by the small query
 * methods. InitData rebuilds the stages from the unlock list, InitBattleRecordData then overwrites
 * chapters with fuller records, and InitBattleSimpleRecordData replaces a separate list. Each of
 * the three ends by raising OnMainPlayerLevelDataChange, so listeners read the new state.
 */
namespace Holm.Game;

/// <summary>How far the player has come in the chapters.</summary>
public sealed class PlayerLevelData
{
    private readonly Dictionary<ChapterType, int> m_unlocked = [];
    /// <summary>
    /// A chapter without an entry reads as (0, 0), that is no stage and not passed.
    /// </summary>
    private readonly Dictionary<int, (int maxStage, uint firstPassTime)> m_chapters = [];
    private readonly List<CSSimpleChapterDataEntry> m_battleSimpleRecordDataList = [];

    /// <summary>The furthest chapter of a kind that may be entered; 0 when there is none.</summary>
    public int GetUnlockChapterID(ChapterType type) => m_unlocked.GetValueOrDefault(type);

    public int GetMaxPassStage(int chapterId) => m_chapters.GetValueOrDefault(chapterId).maxStage;

    public bool IsPassed(int chapterId) => m_chapters.GetValueOrDefault(chapterId).firstPassTime > 0;

    /// <summary>There is a later one that may be entered.</summary>
    public bool CheckCurChapterIsOpen(int chapterId) => chapterId < GetUnlockChapterID(LevelCfgMgr.Instance.GetChapterType(chapterId));

    public CSSimpleChapterDataEntry? GetSimpleRecordData(int difficult, int chapterType) =>
        m_battleSimpleRecordDataList.Find(entry => entry.ChapterType == chapterType && entry.Difficult == difficult);

    /// <summary>Forgets all stages; the records that come with it bring them back.</summary>
    public void InitData(CSLevelData data)
    {
        m_chapters.Clear();
        foreach (var entry in data.UnlockList.Take(data.UnlockCount))
        {
            // m_unlocked isn't cleared, so a kind absent from the message keeps its chapter; of
            // two entries of one kind the later wins.
            m_unlocked[(ChapterType)entry.ChapterType] = entry.ChapterID;
            // The pass time starts at 0, so IsPassed is false until InitBattleRecordData supplies
            // it, which has to run after InitData.
            m_chapters[entry.ChapterID] = (entry.MaxStage, 0);
        }
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerLevelDataChange();
    }

    public void InitBattleRecordData(CSBattleRecordData data)
    {
        foreach (var entry in data.ChapterDataList.Take(data.ChapterDataCount))
            m_chapters[entry.Chapter.ChapterID] = (entry.MaxStage, entry.FirstPassTime);
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerLevelDataChange();
    }

    public void InitBattleSimpleRecordData(CSBattleSimpleRecordData data)
    {
        m_battleSimpleRecordDataList.Clear();
        foreach (var entry in data.SimpleChapterDataList.Take(data.SimpleChapterDataCount))
        {
            CSSimpleChapterDataEntry? own = null;
            if (ProtoUtil.Copy(entry, ref own) != null)
                m_battleSimpleRecordDataList.Add(own);
        }
        GameEvent.Get<IActorLogicEvent>().OnMainPlayerLevelDataChange();
    }
}
