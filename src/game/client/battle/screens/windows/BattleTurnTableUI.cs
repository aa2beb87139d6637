/*
 * Runs the light show for an opened skill box and answers the box when the window hides. Init
 * fills twelve slots and starts a chain in which a stage starts the next from its own last tick: a
 * spin, for two or more skills a chase of three lights, for three or more a run of two lights and
 * a second spin. ShowResult ends the chain and sets the timer that closes the window. The stages
 * share one timer, so only one runs at a time. Hiding the window leads to OnHidden, which lifts
 * the pause and reports the box.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>How many lights run in the wheel's trail.</summary>
public enum BattleTurnType
{
    /// <summary>
    /// The number is used as a count: StartTurnTableTimer switches on the trail lights whose index
    /// is below it.
    /// </summary>
    OneReward = 1,
    TwoReward,
    ThreeReward,
}

/// <summary>
/// The wheel that shows what a skill box holds. The simulation has drawn already; the more there is, the longer the show.
/// It is hidden between boxes, and hiding it is what answers the box. All of it runs in real time, as the battle stands still.
/// </summary>
[Template("BattleTurnTableUI")]
public sealed partial class BattleTurnTableUI : UIWindow
{
    /// <summary>
    /// Slots is both the modulus of the wheel and the number of children taken from m_tfItemNode,
    /// so the layout must hold at least twelve.
    /// </summary>
    private const int Slots = 12,
        ThreeInterval = 5,
        SpinLaps = 5,
        ThreeLightLaps = 4,
        FiveStartIndex = 10;
    /// <summary>
    /// Steps are seconds of real time between two ticks: a lap of the spin takes 12 × 0.03 = 0.36
    /// seconds.
    /// </summary>
    private const float SpinStep = 0.03f,
        ThreeLightStep = 0.05f,
        FiveLightStep = 0.1f,
        DelayShowTime = 5,
        LatePressTime = 0.8f,
        SecondPressDistance = 24;

    private static RectTransform? s_button;
    /// <summary>
    /// Null after the window has closed by its timer, set when the button closed it. WasMeant tells
    /// the two cases apart by this.
    /// </summary>
    private static Vector2? s_pressedAt;
    /// <summary>
    /// Starts so low that WasMeant is false until a box has been closed once.
    /// </summary>
    private static float s_closedAt = float.MinValue;

    private List<BattleTurnTableItem> m_turnTableItemsList = [];
    private List<BattleTurnBuildItem>? m_buildItemsList;
    /// <summary>
    /// A slot is found here by its m_index, not by its place in the list.
    /// </summary>
    private List<SkillItemCfg> m_skillItemCfgs = [];
    /// <summary>
    /// Set from Init until OnHidden. Null means that there is no box left to answer.
    /// </summary>
    private RandomBuildNormalData? m_data;
    private ButtonExtension m_btnJumpClick = null!;
    private Fireworks m_yanHua3,
        m_yanHua5;

    // One show follows the other, and the last is the wait for the end.
    private GameTimer? m_gameTimer;
    private int m_targetIndex;
    private bool m_hasJump;

    public BattleTurnTableUI() => m_ignoreStackTopShow = true;

    private uint CanLearnNum => m_data?.CanLearnNum ?? 1;
    private static float BuildBoxDelayHideTime => Params.Float(ResDef.FuncIdDef.BuildBoxDelayHide);

    /// <summary>Its button lay over those of the bag. Who presses it twice, or just after the window has closed by itself, has not meant them.</summary>
    public static bool WasMeant =>
        Time.unscaledTime < s_closedAt + LatePressTime
        && (
            s_pressedAt is { } at
                ? Vector2.Distance(Input.pointerPosition, at) < SecondPressDistance * Screen.density
                : s_button != null && UISys.Mgr.IsUnderPointer(s_button)
        );

    public override bool IsFixedUI() => true;

    /// <summary>What is left open comes again with the next stage.</summary>
    public override bool Outlasts => true;

    /// <summary>
    /// Shows a box, either with the whole show or, with isJumpAnim, straight at its list of skills.
    /// In the second case no timer is set, and the window stays until it is closed.
    /// </summary>
    public void Init(RandomBuildNormalData data, bool isJumpAnim)
    {
        // A box that the last stage has left open comes again with the next, which has lifted the pause. Its show goes on.
        if (Visible)
            BattleSys.Instance.PauseGame(true);
        // The same box is one with the same GID and the same builds in the same order.
        var isRunning = m_data?.GID == data.GID && m_data.BuildIDs.SequenceEqual(data.BuildIDs);
        // Replaced even when the show goes on, as the running steps read CanLearnNum from here to
        // choose the next stage.
        m_data = data.Clone();
        if (isRunning && !isJumpAnim)
            return;

        // Stops the timer, fireworks and sounds of an earlier show, which would otherwise play on
        // into this one.
        Release();
        m_hasJump = isJumpAnim;
        m_textTalkContext.text = G.R(Texts.Battle.SkillsWon, data.CanLearnNum);
        m_goTurnBg.SetActive(!isJumpAnim);
        if (isJumpAnim)
        {
            RefreshBuildItem();
            return;
        }

        // Without player data the comparison with null is false, so there is no skipping.
        var maySkip = PlayerData.Current?.Level >= Params.Int(ResDef.FuncIdDef.CanJumpBattleTableLevel);
        m_textJumpTips.SetActive(maySkip);
        // Null also takes away the handler that an earlier show may have left.
        m_btnJumpClick.m_onDoubleClick = maySkip ? Skip : null;
        m_scrollViewBuild.sceneObject.SetActive(false);
        m_btnClose.sceneObject.SetActive(false);
        UICommonCfg.SetSprite(m_imgChest, "art-chest-wood");

        m_skillItemCfgs = BattleUIHelper.GetOthersSlotData(out m_targetIndex, data, Slots, ThreeInterval);
        for (var i = 0; i < Slots; i++)
        {
            var build = m_skillItemCfgs.Find(slot => slot.m_index == i).m_skillID;
            m_turnTableItemsList[i].Init(SkillConfigMgr.Instance.GetBuildConfig((uint)build));
        }
        // Also ends the blinking that the last result left on its slots.
        SwitchLightsOff();
        StartTurnTableTimer(BattleTurnType.OneReward, 0);
    }

    protected override void BindMemberProperty()
    {
        m_btnJumpClick = CreateWidget<ButtonExtension>(m_imgClickRect.sceneObject)!;
        m_turnTableItemsList =
        [
            .. Enumerable.Range(0, Slots).Select(i => CreateWidgetByType<BattleTurnTableItem>(m_tfItemNode.GetChild(i))!),
        ];
    }

    protected override void OnVisible() => BattleSys.Instance.PauseGame(true);

    protected override void OnHidden()
    {
        // Answers a box once. A second call, or hiding a window that was never given a box, stops
        // here.
        if (m_data is not { } box)
            return;
        // Cleared before the calls below: they may bring the next box, whose data would be lost if
        // this came last. Release stands ahead of them for the same reason.
        m_data = null;
        (s_button, s_pressedAt, s_closedAt) = ((RectTransform)m_btnClose.transform, null, Time.unscaledTime);
        BattleSys.Instance.PauseGame(false);
        Release();
        BattleCoreSys.Instance.SelectBoxSkill(box.GID, (int)box.CanLearnNum);
        // The next box may show this window again at once.
        GameEvent.Get<IBattleUI>().CloseBattleTurnTable();
    }

    protected override void OnDestroy()
    {
        Release();
        // A window that is already hidden has given the pause back in OnHidden.
        if (Visible)
            BattleSys.Instance.PauseGame(false);
    }

    private void OnClickCloseBtn()
    {
        Show(false);
        // Must follow Show(false), as OnHidden sets the place to null.
        s_pressedAt = Input.pointerPosition;
    }

    /// <summary>A trail of lights runs round, and after some laps stops at the target.</summary>
    private void StartTurnTableTimer(BattleTurnType type, int next)
    {
        var trail = m_goSelectEffect.transform;
        for (var i = 0; i < trail.childCount; i++)
        {
            // The whole trail starts heaped on one slot and spreads out over the first ticks.
            trail.GetChild(i).sceneObject.SetActive(i < (int)type);
            trail.GetChild(i).position = m_tfItemNode.GetChild(next).position;
        }
        var laps = 0;
        // Run comes before the trail is shown, because it calls StopShow, which hides the trail.
        Run(nameof(BattleTurnTableUI), SpinStep, Step);
        m_goSelectEffect.SetActive(true);

        // Starting from slot 0 with target 4, the fifth lap is full after 60 ticks and the target
        // matches after 64, about 1.9 seconds. The second spin starts at the target itself and
        // takes 60 ticks.
        void Step()
        {
            // Goes from the tail to the head, so that a light takes the place its neighbour still
            // holds. The other way round they would all land on one slot.
            for (var i = trail.childCount - 1; i > 0; i--)
                trail.GetChild(i).position = trail.GetChild(i - 1).position;
            trail.GetChild(0).position = m_tfItemNode.GetChild(next).position;
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBattleZhuanPanZg);
            next = (next + 1) % Slots;
            if (next == 0)
                laps++;
            if (laps < SpinLaps || next != m_targetIndex)
                return;
            // One skill ends here. The second spin has to be told apart by its type, or the show
            // would go round for ever.
            if (CanLearnNum > 1 && type != BattleTurnType.ThreeReward)
                StartTurnTableAnim3();
            else
                ShowResult(DelayShowTime);
        }
    }

    /// <summary>There is more than one: three lights chase each other.</summary>
    private void StartTurnTableAnim3()
    {
        m_yanHua3 = LetOff(m_tfYanHua3EffectNode, SysEffectSoundID.SysSoundBattleZhuanPanSyh);
        var step = 0;
        Run("StartBattleTurnTableAnim3", ThreeLightStep, Step);

        void Step()
        {
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBattleZhuanPanSzg);
            // Lit are the offsets 0, 5 and 10 from step, so at step 3 the slots 3, 8 and 1. The
            // rest are put out in the same pass, which clears the lights of the tick before.
            for (var i = 0; i < Slots; i++)
                m_turnTableItemsList[(step + i) % Slots].ShowOnSelect(i % ThreeInterval == 0);
            // Compares before it counts: steps 0 to 48 are drawn, 49 ticks, and the last one moves
            // on.
            if (step++ < ThreeLightLaps * Slots)
                return;
            if (CanLearnNum < 3)
                ShowResult(BuildBoxDelayHideTime);
            else
                StartTurnTableAnim5();
        }
    }

    /// <summary>There are three or more: two lights part, light all slots until they meet, and put them out on their way back.</summary>
    private void StartTurnTableAnim5()
    {
        // The chase leaves its last three slots lit.
        SwitchLightsOff();
        m_yanHua5 = LetOff(m_tfYanHua5EffectNode, SysEffectSoundID.SysSoundBattleZhuanPanWyh);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBattleZhuanPanHd);
        var step = 0;
        Run("StartBattleTurnTableAnim5", FiveLightStep, Step);

        void Step()
        {
            // Steps 0 to 6 light, 7 to 13 put out. From slot 10 the two lights part to 11 and 9 at
            // step 1 and meet at slot 4 at step 6. Step 7 has apart = 13 - 7 = 6 and starts again
            // from slot 4, and step 13 darkens slot 10.
            var isLit = step <= Slots / 2;
            var apart = isLit ? step : Slots + 1 - step;
            m_turnTableItemsList[(FiveStartIndex + apart) % Slots].ShowOnSelect(isLit);
            m_turnTableItemsList[(FiveStartIndex - apart + Slots) % Slots].ShowOnSelect(isLit);
            if (step++ > Slots)
                StartTurnTableTimer(BattleTurnType.ThreeReward, m_targetIndex);
        }
    }

    /// <summary>
    /// Works once per show. Release cuts off whichever stage is running, along with its fireworks,
    /// before the result appears.
    /// </summary>
    private void Skip()
    {
        if (m_hasJump)
            return;
        m_hasJump = true;
        Release();
        ShowResult(BuildBoxDelayHideTime);
    }

    /// <summary>
    /// The common end of a full show and a skipped one. After the given seconds the window hides,
    /// which answers the box.
    /// </summary>
    private void ShowResult(float seconds)
    {
        StopShow();
        SwitchLightsOff();
        // Only slots with a level above 0 blink; the others stay dark.
        foreach (var slot in m_skillItemCfgs.Where(static slot => slot.m_skillLv > 0))
            m_turnTableItemsList[slot.m_index].ShowOnSelectEffect(true);
        UICommonCfg.SetSprite(m_imgChest, "art-chest-open");
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBattleZhuanPanXd);
        RefreshBuildItem();
        m_gameTimer = GameTimerMgr.Instance.CreateUnscaleOnceTimer("Close BattleTurnTableUI", seconds, () => Show(false));
    }

    /// <summary>
    /// Needs m_data, so it may run only between Init and OnHidden.
    /// </summary>
    private void RefreshBuildItem()
    {
        m_textJumpTips.SetActive(false);
        m_scrollViewBuild.sceneObject.SetActive(true);
        m_btnClose.sceneObject.SetActive(true);
        AdjustIconNum(ref m_buildItemsList, m_data!.BuildIDs.Count, m_tfBuilds);
        foreach (var (item, id) in m_buildItemsList.Zip(m_data.BuildIDs))
            item.Init(id);
    }

    private void SwitchLightsOff() => m_turnTableItemsList.ForEach(static item => item.ShowOnSelect(false));

    /// <summary>
    /// Replaces the running timer, even when called from a tick of that timer. Real time is needed,
    /// since scaled time may stand still with the battle.
    /// </summary>
    private void Run(string name, float interval, Action step)
    {
        StopShow();
        m_gameTimer = GameTimerMgr.Instance.CreateUnscaleLoopTimer(name, interval, step);
    }

    /// <summary>
    /// Leaves the slot lights and the fireworks alone; for the latter there is Release.
    /// </summary>
    private void StopShow()
    {
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        m_gameTimer = null;
        m_goSelectEffect.SetActive(false);
    }

    /// <summary>
    /// Keeps the effect together with the number of its sound, so that Release can end both.
    /// </summary>
    private Fireworks LetOff(Transform node, SysEffectSoundID sound) =>
        new(CreateUIEffect(CommonEffectID.Effect_UI_Dianji1, node), AudioSys.GameMgr.PlayUISoundEffect(sound));

    private void Release()
    {
        StopShow();
        foreach (var fireworks in (ReadOnlySpan<Fireworks>)[m_yanHua3, m_yanHua5])
        {
            DestroyUIEffect(fireworks.Effect);
            // 0 stands for no sound, as in a default Fireworks.
            if (fireworks.Sound != 0)
                AudioSys.GameMgr.StopAudioClip(fireworks.Sound);
        }
        // Makes a second Release find nothing, as Init, OnHidden and OnDestroy may follow one
        // another.
        m_yanHua3 = m_yanHua5 = default;
    }

    private readonly record struct Fireworks(UIEffectGo? Effect, uint Sound);
}

/// <summary>A slot of the wheel, with its light.</summary>
[Template("BattleTurnTableItem")]
public sealed partial class BattleTurnTableItem : UIWindowWidget
{
    private const float BlinkTime = 0.3f;

    private SkillItem m_skillItem = null!;

    public void Init(ResDef.BuildConfig? build)
    {
        m_skillItem.Show(build != null);
        m_skillItem.InitItem(build);
        BagItemLooks.ShowLearner(m_imgOwner, build);
    }

    public void ShowOnSelect(bool isOn)
    {
        // A fade cut short leaves the light half transparent, so the colour is set back as well.
        Tween.Cancel(m_imgOnSelect.sceneObject);
        m_imgOnSelect.color = Color.white;
        m_imgOnSelect.sceneObject.SetActive(isOn);
    }

    public void ShowOnSelectEffect(bool isOn)
    {
        // Clears the old fade first, so that two never pull at the same light.
        ShowOnSelect(isOn);
        if (isOn)
            Tween.Alpha(m_imgOnSelect.sceneObject, 0, BlinkTime).SetPingPong(2).SetIgnoreTimeScale();
    }

    protected override void BindMemberProperty() => m_skillItem = CreateWidgetByType<SkillItem>(m_tfSkill)!;

    protected override void OnDestroy() => Tween.Cancel(m_imgOnSelect.sceneObject);
}

/// <summary>A build in a row: its picture, its name and what it does.</summary>
[Template("BattleTurnBuildItem")]
public sealed partial class BattleTurnBuildItem : UIWindowWidget
{
    private SkillItem m_skillItem = null!;

    public void Init(uint buildID)
    {
        // An unknown ID gives null: the picture is hidden and both texts are empty.
        var build = SkillConfigMgr.Instance.GetBuildConfig(buildID);
        m_skillItem.Show(build != null);
        m_skillItem.InitItem(build);
        BagItemLooks.ShowLearner(m_imgOwner, build);
        m_textBuildName.text = build?.Name ?? "";
        m_textDec.text = build?.Desc ?? "";
    }

    protected override void BindMemberProperty() => m_skillItem = CreateWidgetByType<SkillItem>(m_tfSkill)!;
}
