/*
 * Shows the rewards for the first win of the current chapter in a bubble beside a button. IsDue
 * tells whether there is such a reward to offer, and RefreshUI fills and places the bubble.
 */
namespace Holm.Game;

/// <summary>A bubble below the chest of the battle's window: what the first win of this chapter brings.</summary>
[Template("BattleFirstPassBoxInfoUI")]
public sealed partial class BattleFirstPassBoxInfoUI : UIWindow
{
    private const float LeftOfButton = 0.6f;

    private List<RewardItem>? m_rewardItems;

    public override ModalType GetModalType() => ModalType.TransparentHaveClose;

    /// <summary>
    /// A null chapter fails the pattern, so it is never due.
    /// </summary>
    public static bool IsDue(ChapterConfig chapter) =>
        chapter is { FirstPassBootyID: > 0, ChapterType: (int)ChapterType.CHAPTER_TYPE_NORMAL }
        && !BattleSys.Instance.IsClientOnly
        && !ActorHelper.ChapterIsFin(chapter.ChapterID);

    public void RefreshUI(Vector3 btnPos)
    {
        // Without a chapter the id is 0, and a null result becomes an empty list.
        var rows = BootyConfigMgr.Instance.GetBootyConfigByBootyID(BattleSys.Instance.DataMgr.ChapterCfg?.FirstPassBootyID ?? 0) ?? [];
        this.Fill(ref m_rewardItems, rows, m_tfContent, (item, row) => item.InitItem(BootyHelper.GetBaseShowData(row)));

        m_rectContent.position = btnPos - new Vector3(LeftOfButton, 0, 0);
        PopIn.Play(m_rectContent);
    }

    protected override void OnDestroy() => Tween.Cancel(m_rectContent.sceneObject);
}
