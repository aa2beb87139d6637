/*
 * Tells the player about monsters in two windows: MonsterDetailsUI lists those of a chapter and
 * opens a tip on a click, and MonsterIntroduceUI shows one monster and closes itself after
 * ShowTime. Both create their widgets in BindMemberProperty and are empty until the caller hands
 * over an ID through InitContent or InitUI, so the widgets must exist before that call.
 */
namespace Holm.Game;

/// <summary>The monsters of a chapter, and the elements that hurt them.</summary>
[Template("MonsterDetailsUI")]
public sealed partial class MonsterDetailsUI : UIWindow
{
    private List<ChapterMonsterItem>? m_monsterList;
    private ElementTitleItem m_elementItem = null!;
    private ChapterMonsterTipWidget m_monsterTip = null!;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void InitContent(int chapterId)
    {
        // IDs of 0 or less are dropped before the items are counted: 101, 0, 205 gives two items,
        // without a gap. A chapter without a config gives none.
        var monsters = Array.FindAll(LevelCfgMgr.Instance.GetChapterPreviewConfig(chapterId)?.MonsterID ?? [], static id => id > 0);
        AdjustIconNum(ref m_monsterList, monsters.Length, m_tfContent);
        foreach (var (item, id) in m_monsterList.Zip(monsters))
        {
            item.Init(id);
            // Each handler keeps its own ID and item, so the tip opens for the monster that was
            // clicked.
            item.BindClickEvent(_ => m_monsterTip.RefreshUI(id, item.transform));
        }
        // The elements and the title follow the battle's own chapter; chapterId decides only the
        // monsters.
        var chapter = BattleSys.Instance.DataMgr.ChapterCfg;
        m_elementItem.InitItem(chapter);
        if (chapter != null)
            m_textChapter.text = G.R(
                Texts.BattleWindows.ChapterOfKind,
                chapter.ChapterNum,
                chapter.Name,
                UICommonCfg.GetChapterTypeDesStr((ChapterType)chapter.ChapterType)
            );
    }

    protected override void BindMemberProperty()
    {
        m_elementItem = CreateWidgetByType<ElementTitleItem>(m_tfElement)!;
        m_monsterTip = CreateWidgetByType<ChapterMonsterTipWidget>(m_transform, false)!;
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>Introduces a monster for a few seconds, with what the codex says of it.</summary>
[Template("MonsterIntroduceUI")]
public sealed partial class MonsterIntroduceUI : UIWindow
{
    private const float ShowTime = 4;

    private UIActorWidget m_figure = null!;
    private GameTimer? m_timer;

    public override ModalType GetModalType() => ModalType.NoneType;

    public void InitUI(uint monsterID)
    {
        // Without a codex entry the texts are blank, but the figure is still updated.
        var entry = TuJianConfigMgr.Instance.GetMonsterTuJianConfig(monsterID);
        m_textName.text = entry?.NameID ?? "";
        m_textDes.text = entry?.DescID ?? "";
        m_figure.UpdateMonsterModel((int)monsterID);
        // A further call starts the four seconds anew. If the earlier timer stayed, it would close
        // the window too soon for the next monster.
        GameTimerMgr.Instance.DestroyTimer(m_timer);
        m_timer = GameTimerMgr.Instance.CreateOnceTimer(nameof(MonsterIntroduceUI), ShowTime, Close);
    }

    protected override void BindMemberProperty() => m_figure = CreateWidgetByType<UIActorWidget>(m_tfMonster)!;

    /// <summary>
    /// The timer calls Close, so it must not outlive the window.
    /// </summary>
    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_timer);
}
