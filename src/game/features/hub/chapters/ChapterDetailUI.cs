/*
 * Shows the details of one chapter, found by its number and kind. Init fills the window and is
 * also what a tab click runs, with the same number and the other kind, so it must be able to run
 * repeatedly on one window. The widgets it fills are made in BindMemberProperty, and a click on a
 * monster opens the one tip widget that all monsters share.
 */
namespace Holm.Game;

/// <summary>What waits in a chapter: its monsters, the elements that hurt them, and its rewards.</summary>
[Template("ChapterDetailUI")]
public sealed partial class ChapterDetailUI : UIWindow
{
    private List<ChapterMonsterItem>? m_monsterList;
    private List<RewardItem>? m_chapterBootyItemList;
    private ChapterTypeTabs m_tabs = null!;
    private ElementTitleItem m_elementItem = null!;
    private ChapterMonsterTipWidget m_chapterMonsterTipWidget = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(int chapterNum, ChapterType chapterType)
    {
        // Without such a chapter nothing is touched, so a tab click that finds none leaves the
        // current content and tab state.
        if (LevelCfgMgr.Instance.GetChapterConfig(chapterType, chapterNum) is not { } row)
            return;
        m_tabs.SetState(chapterType);
        m_tabs.Clicked = type => Init(chapterNum, type);
        m_textTitle.text = ChapterTexts.Title(row);
        m_textKind.text =
            chapterType == ChapterType.CHAPTER_TYPE_LEAGUE_BOSS
                ? G.R(Texts.Guild.Boss)
                : G.R(Texts.Hub.ChapterKind, UICommonCfg.GetChapterTypeDesStr(chapterType), row.StageCount);
        UICommonCfg.SetSprite(m_imgIsland, row.IconName);
        m_elementItem.InitItem(row);

        var preview = LevelCfgMgr.Instance.GetChapterPreviewConfig(row.ChapterID);
        // Ids of 0 are dropped before counting, so they take up no item and can't keep an empty
        // monster section visible.
        var monsters = Array.FindAll(preview?.MonsterID ?? [], static id => id > 0);
        m_goMonsters.SetActive(monsters.Length > 0);
        AdjustIconNum(ref m_monsterList, monsters.Length, m_tfMonsterNode);
        foreach (var (item, id) in m_monsterList.Zip(monsters))
        {
            item.Init(id);
            item.BindClickEvent(_ => m_chapterMonsterTipWidget.RefreshUI(id, item.transform));
        }
        m_textRewards.text = preview?.BootyDesc ?? "";
        // ShowBooty's result decides whether the section is seen; without a preview it is asked
        // for id 0.
        m_goRewards.SetActive(this.ShowBooty(ref m_chapterBootyItemList, preview?.PreviewBootyID ?? 0, m_tfBootyNode));
    }

    protected override void BindMemberProperty()
    {
        m_tabs = CreateWidgetByType<ChapterTypeTabs>(m_tfBtnLayout)!;
        m_elementItem = CreateWidgetByType<ElementTitleItem>(m_tfElement)!;
        m_chapterMonsterTipWidget = CreateWidgetByType<ChapterMonsterTipWidget>(m_transform, false)!;
    }

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

    private void OnClickCloseBtn() => Close();
}
