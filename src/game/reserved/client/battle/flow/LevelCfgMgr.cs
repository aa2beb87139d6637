namespace Holm.Game;

public sealed partial class LevelCfgMgr
{
    /// <summary>Null for a type without chapters.</summary>
    public List<int>? GetAllChapterNum(int chapterType) =>
        GetChapterCfgsByChapterType((ChapterType)chapterType) is { Count: > 0 } chapters
            ? chapters.ConvertAll(row => row.ChapterNum)
            : null;
}
