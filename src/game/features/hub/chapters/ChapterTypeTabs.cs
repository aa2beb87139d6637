namespace Holm.Game;

/// <summary>The switch between normal and hard chapters.</summary>
[Template("ChapterTypeTabs")]
public sealed partial class ChapterTypeTabs : UIWindowWidget
{
    public Action<ChapterType>? Clicked { get; set; }

    public void SetState(ChapterType selected)
    {
        m_goNormalOn.SetActive(selected == ChapterType.CHAPTER_TYPE_NORMAL);
        m_goHardOn.SetActive(selected == ChapterType.CHAPTER_TYPE_DIFFICULTY);
    }

    protected override void OnCreate()
    {
        m_textNormal.text = UICommonCfg.GetChapterTypeDesStr(ChapterType.CHAPTER_TYPE_NORMAL);
        m_textHard.text = UICommonCfg.GetChapterTypeDesStr(ChapterType.CHAPTER_TYPE_DIFFICULTY);
    }

    private void OnClickNormalBtn() => Clicked?.Invoke(ChapterType.CHAPTER_TYPE_NORMAL);

    private void OnClickHardBtn() => Clicked?.Invoke(ChapterType.CHAPTER_TYPE_DIFFICULTY);
}
