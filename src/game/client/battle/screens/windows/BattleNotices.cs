/*
 * Four windows that tell the player something during a battle and mostly need no answer.
 * BattleTipsUI shows one of several banners, picked by InitUI: two get their seconds from events,
 * the other two run on OnUpdate. MonsterDetailsUI fills a list from a chapter's preview and opens
 * a tip for the monster that is clicked. MonsterIntroduceUI and CutLevelUI end themselves by a
 * timer, which they keep in a field so that OnDestroy can stop it.
 */
namespace Holm.Game;

/// <summary>
/// InitUI gets these as plain numbers. They begin at 1, so the field's default of 0 stands for no
/// banner, and OnUpdate does nothing until InitUI has run.
/// </summary>
public enum BattleTipsType
{
    WaitingNextLevel = 1,
    WaitingOtherPlayer,
    ShowCurLevel,
    WorldBossMergeTime,
}

/// <summary>Banners over the battle: a countdown, a wait, or the wave that has been reached.</summary>
[Template("BattleTipsUI")]
public sealed partial class BattleTipsUI : UIWindow
{
    private const float DotTime = 0.5f,
        LevelTime = 5;
    private const int MostDots = 3,
        UsualMergeSeconds = 5;

    private BattleTipsType m_battleTipsType;
    /// <summary>
    /// Seconds gathered since the last reset. The wait for the level banner to close and the step
    /// from one dot to the next both use it, as a window shows one or the other.
    /// </summary>
    private float m_curTime;
    private int m_dotCount;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NoneType;

    public override bool IsFixedUI() => true;

    public void InitUI(int type)
    {
        m_battleTipsType = (BattleTipsType)type;
        switch (m_battleTipsType)
        {
            case BattleTipsType.WaitingNextLevel:
                m_goNextLevelTips.SetActive(true);
                break;
            case BattleTipsType.WaitingOtherPlayer:
                m_textWaitOtherTips.text = G.R(TextDefine.LabelId20360033);
                m_goWaitOtherTips.SetActive(true);
                break;
            case BattleTipsType.ShowCurLevel:
                m_textCurLevelTips.text = G.R(TextDefine.LabelId20360034, BattleSys.Instance.DataMgr.GetCurStage());
                m_goCurLevelTips.SetActive(true);
                break;
            case BattleTipsType.WorldBossMergeTime:
                var row = WorldBossConfigMgr.Instance.GetWorldBossParamConfig(WorldBossFuncID.WORLD_BOSS_FUNC_MERGE_TIME_TIP);
                // Goes through the event's handler, so that the first number looks like the later
                // ones. Without a config row it is 5.
                OnRefreshWorldBossMergeTime((int?)row?.FuncParam ?? UsualMergeSeconds);
                m_goWorldBossMergeTips.SetActive(true);
                break;
        }
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<int>(IBattleLogicEvent_Event.OnRefreshTeamWaitTime, OnRefreshTeamWaitTime);
        AddUIEvent<int>(IBattleLogicEvent_Event.OnRefreshWorldBossMergeTime, OnRefreshWorldBossMergeTime);
    }

    protected override void OnUpdate()
    {
        // The two countdown banners are left out: their text changes when an event brings new
        // seconds, not with the frames.
        if (m_battleTipsType is not (BattleTipsType.ShowCurLevel or BattleTipsType.WaitingOtherPlayer))
            return;
        m_curTime += Time.deltaTime;
        if (m_curTime < (m_battleTipsType == BattleTipsType.ShowCurLevel ? LevelTime : DotTime))
            return;
        m_curTime = 0;
        // The level banner closes after 5 seconds. The other gets a new text every half second:
        // the counter modulo 4 gives 0, 1, 2, 3 and then 0 dots again.
        if (m_battleTipsType == BattleTipsType.ShowCurLevel)
            Close();
        else
            m_textWaitOtherTips.text = G.R(TextDefine.LabelId20360033) + new string('.', m_dotCount++ % (MostDots + 1));
    }

    private void OnRefreshTeamWaitTime(int seconds)
    {
        // A negative number leaves the last text standing, while 0 is still shown.
        if (seconds >= 0)
            m_textNextLevel.text = G.R(TextDefine.LabelId20360035, seconds);
    }

    private void OnRefreshWorldBossMergeTime(int seconds)
    {
        if (seconds >= 0)
            m_textWorldBossTime.text = G.R(Texts.BattleWindows.Countdown, seconds);
    }
}

/// <summary>The monsters of a chapter, and the elements that hurt them.</summary>
[Template("MonsterDetailsUI")]
public sealed partial class MonsterDetailsUI : UIWindow
{
    private List<ChapterMonsterItem>? m_monsterList;
    private ElementTitleItem m_elementItem = null!;
    private ChapterMonsterTipWidget m_monsterTip = null!;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// The list comes from chapterId, but the elements and the title come from the chapter of the
    /// running battle. Both agree only if the caller passes that battle's chapter.
    /// </summary>
    public void InitContent(int chapterId)
    {
        // Ids of 0 or less are dropped before the cells are counted, so that no cell stays without
        // a monster. A chapter without a preview gives an empty list.
        var monsters = Array.FindAll(LevelCfgMgr.Instance.GetChapterPreviewConfig(chapterId)?.MonsterID ?? [], static id => id > 0);
        AdjustIconNum(ref m_monsterList, monsters.Length, m_tfContent);
        foreach (var (item, id) in m_monsterList.Zip(monsters))
        {
            item.Init(id);
            item.BindClickEvent(_ => m_monsterTip.RefreshUI(id, item.transform));
        }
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

    /// <summary>
    /// InitContent uses both widgets without a null check, so they have to be made here, before it
    /// runs.
    /// </summary>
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
        var entry = TuJianConfigMgr.Instance.GetMonsterTuJianConfig(monsterID);
        m_textName.text = entry?.NameID ?? "";
        m_textDes.text = entry?.DescID ?? "";
        ChapterMonsterItem.ShowModel(m_figure, (int)monsterID);
        // A second call while the window is open replaces the timer, so the new monster gets its
        // full 4 seconds instead of the rest of the former one's.
        GameTimerMgr.Instance.DestroyTimer(m_timer);
        m_timer = GameTimerMgr.Instance.CreateOnceTimer(nameof(MonsterIntroduceUI), ShowTime, Close);
    }

    protected override void BindMemberProperty() => m_figure = CreateWidgetByType<UIActorWidget>(m_tfMonster)!;

    /// <summary>
    /// A window closed early would otherwise still have its Close called when the time is up.
    /// </summary>
    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_timer);
}

/// <summary>The screen goes dark for a second, and then the next stage is asked for.</summary>
[Template("CutLevelUI")]
public sealed partial class CutLevelUI : UIWindow
{
    private const float CutTime = 1;

    private GameTimer? m_selfCutAnimtimer;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.TransparentType;

    public override bool IsFixedUI() => true;

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCutToBlack);
        // The fade takes half of the second, so the screen stays fully dark for the other half
        // before the stage changes.
        Tween.Alpha(m_rectContainer.sceneObject, 1, CutTime / 2);
        m_selfCutAnimtimer = GameTimerMgr.Instance.CreateOnceTimer(
            nameof(m_selfCutAnimtimer),
            CutTime,
            () =>
            {
                Close();
                // Needs nothing of this window, and so can follow Close.
                BattleSys.Instance.OpenNextStage();
            }
        );
    }

    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_selfCutAnimtimer);
}
