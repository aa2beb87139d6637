/*
 * Draws the reward boxes of a chapter on a progress bar and lets the player claim them or look
 * inside. ChapterBoxReward.RefreshUI makes one ChapterBoxItem for each configured box and hands it
 * the shared tip and the claim callback, so Init has to run first for a click to reach them. A
 * click on an item either sends the claim or opens ChapterBoxTip above that box.
 */
namespace Holm.Game;

/// <summary>The boxes of a chapter at equal steps along a bar.</summary>
[Template("ChapterBoxReward")]
public sealed partial class ChapterBoxReward : UIWindowWidget
{
    private List<ChapterBoxItem>? m_chapterBoxItemList;
    private ChapterBoxTip? m_boxTip;
    private Action? m_changeChpaterAction;

    /// <summary>How full the bar is: it begins at the first of several boxes, and ends at the last.</summary>
    public static float GetProgress(IReadOnlyList<int> boxStages, int passed, int stageCount)
    {
        // With one box, which RefreshUI puts at the right end, the bar simply shows the share of
        // stages passed.
        if (boxStages.Count < 2)
            return (float)passed / stageCount;
        var steps = boxStages.Zip(
            boxStages.Skip(1),
            (from, to) =>
                passed >= to ? 1
                : passed <= from ? 0
                : (float)(passed - from) / (to - from)
        );
        // Each gap between boxes weighs the same, as the boxes stand at equal steps whatever their
        // stages. With boxes at 5, 10 and 20 and 15 stages passed, the gaps give 1 and 0.5, so the
        // bar is at 0.75, midway between the last two boxes.
        return steps.Average();
    }

    /// <param name="changeChapter">Runs when a box is claimed.</param>
    public void Init(ChapterBoxTip boxTip, Action? changeChapter) => (m_boxTip, m_changeChpaterAction) = (boxTip, changeChapter);

    public void RefreshUI(int ChapterID, LevelDifficultType difficultType, int offsetY)
    {
        var boxes = LevelCfgMgr.Instance.GetChapterBoxCfg(ChapterID) ?? [];
        AdjustIconNum(ref m_chapterBoxItemList, boxes.Count, m_tfBoxParent, justHideUnuse: true);
        for (var i = 0; i < boxes.Count; i++)
        {
            var item = m_chapterBoxItemList[i];
            // Three boxes get the anchors 0, 0.5 and 1; a single box is handled apart, since its
            // divisor would be 0.
            item.transform.anchorMin = item.transform.anchorMax = new Vector2(boxes.Count == 1 ? 1 : (float)i / (boxes.Count - 1), 0.5f);
            item.SetData(boxes[i], difficultType, offsetY, m_boxTip, m_changeChpaterAction);
        }
        m_sliderProgress.value = GetProgress(
            boxes.ConvertAll(static box => box.ChapterPro),
            ActorHelper.GetMaxPassStage(ChapterID, difficultType),
            LevelCfgMgr.Instance.GetChapterCfg(ChapterID)?.StageCount ?? 1
        );
    }
}

/// <summary>A box that isn't reached yet, waits, or is claimed.</summary>
[Template("ChapterBoxItem")]
public sealed partial class ChapterBoxItem : UIWindowWidget
{
    private ChapterBoxConfig m_ChapterBoxConfig = null!;
    private ChapterBoxTip? m_boxTip;
    private Action? m_changeChpaterAction;
    private int m_offseY;
    private bool m_isCanGet;

    public void SetData(ChapterBoxConfig box, LevelDifficultType difficult, int offsetY, ChapterBoxTip? boxTip, Action? changeChapter)
    {
        m_ChapterBoxConfig = box;
        m_offseY = offsetY;
        m_boxTip = boxTip;
        m_changeChpaterAction = changeChapter;
        m_go.name = $"box-{box.ChapterPro}";

        var isClaimed = SelectChapterDataMgr.Instance.ChectChapterBoxRecv(box, difficult);
        m_isCanGet = !isClaimed && ActorHelper.GetMaxPassStage(box.ChapterID, difficult) >= box.ChapterPro;
        m_textNum.text = G.R(TextDefine.ID_LABEL_BATTLE_MAIN_CURRENTWAVE, box.ChapterPro);
        UICommonCfg.SetSprite(m_imgBox, box.boxIcon);
        UISpriteHelper.Instance.SetGray(m_imgBox, isClaimed);
        m_goArrow.SetActive(isClaimed);
        m_goGlow.SetActive(m_isCanGet);
        m_goRed.SetActive(m_isCanGet);
    }

    private void OnClickBoxBtn()
    {
        // This covers both a box not reached yet and one already claimed: either click only shows
        // the contents.
        if (!m_isCanGet)
        {
            m_boxTip?.SetValue(m_ChapterBoxConfig.RewardID, m_offseY, m_transform);
            return;
        }
        ChapterNetMsgMgr.Instance.RecvChapterBoxAwardReq((ChapterType)m_ChapterBoxConfig.ChapterType, LevelDifficultType.DifficultNormal);
        m_changeChpaterAction?.Invoke();
    }
}

/// <summary>What a box holds, in a bubble above it.</summary>
[Template("ChapterBoxTip")]
public sealed partial class ChapterBoxTip : UIWindowWidget
{
    private List<RewardItem>? m_chapterBoxTipItemList;

    public void SetValue(int rewardID, int offset, RectTransform box)
    {
        Show(true);
        this.ShowBooty(ref m_chapterBoxTipItemList, rewardID, m_rectPanel);
        // The panel is placed after it is filled, because PlaceAbove measures its width to keep it
        // within the parent.
        Bubble.PlaceAbove(m_rectPanel, m_rectTail, box, offset);
    }

    private void OnClickClosePanelBtn() => Show(false);
}
