/*
 * Runs the main window of a battle: the bars above, the sheet with the merge bag, and the speed,
 * auto and pause buttons. BindMemberProperty builds the widgets, OnCreate fills them, and battle
 * events keep them fresh. A change of stage flows through OnLevelStageChg to OpenMergeBag, which
 * slides the sheet and reports its progress through SwitchMergeBagOpenStage. That state is
 * mirrored in BattleSys, so OnDestroy has to reset it there. Speed has two paths, one for the
 * player's own choice and one for a relay battle.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>How far the bag has come up.</summary>
public enum BagOpenStage
{
    StartOpen,
    OpenEnd,
    StartClose,
    CloseEnd,
}

/// <summary>The window of the whole battle: wave, gold, speed and pause above, and the sheet with the merge bag below.</summary>
[Template("BattleMainUI")]
public sealed partial class BattleMainUI : UIWindow, IGuidedBag, IGoldCounter
{
    private const float BumpScale = 1.12f,
        BumpTime = 0.16f,
        LeastScaleOfBars = 0.6f;
    private const string QuickBattleQuestion = "QuickBattle";

    private BattleMergeBagUIWidget m_mergeBagWidget = null!;
    private BattleMainUIOtherInfoWidget m_otherInfo = null!;
    /// <summary>
    /// Null except in chapters of the difficulty type, so PlaceBars asks first.
    /// </summary>
    private BattleTeamUIWidget? m_team;
    private BattleManHuaSkillWidget? m_manhuaSkillWidget;
    private UIEffectGo? m_getGoldEffect;
    private GameTimer? m_battlePetWillLvipTimer;
    private float m_mergeBagUImoveTime,
        m_petWillLvupTime;
    private BagOpenStage m_curOpenStage = BagOpenStage.CloseEnd;

    public override ModalType GetModalType() => ModalType.TransparentType;

    public override bool IsFixedUI() => true;

    public override bool KeepsPlayer => true;

    /// <summary>
    /// The key is used up in either case: it ends a sample level and opens the pause window in
    /// others.
    /// </summary>
    public override bool TakeBackKey()
    {
        if (m_goSample.activeSelf)
            OnClickSampleCloseBtn();
        else
            OnClickPauseBtn();
        return true;
    }

    public override bool IsCanClear() => false;

    private static BattleLevelLogicType LogicType => BattleCoreSys.Instance.GetCurBattleLevelLogicType();
    private static LevelLogicVisual Level => BattleSys.Instance.LogicVisual;
    /// <summary>
    /// Both are needed: in a difficulty chapter played alone the player's own speed counts.
    /// </summary>
    private static bool IsRelay =>
        BattleSys.Instance.DataMgr.ChapterType == ChapterType.CHAPTER_TYPE_DIFFICULTY && BattleCoreSys.Instance.IsMultiPlayerBattle();

    /// <summary>A try-out shows what it comes with, also to those who haven't unlocked it.</summary>
    internal static bool Offers(FuncType func) => BattleSys.Instance.IsClientOnly || FuncOpenMgr.Instance.CheckFuncOpen(func);

    public Vector3 GetGoldNodePos() => m_tfGoldEffectRoot.position;

    public void PlayGetGoldEffect()
    {
        this.Replay(ref m_getGoldEffect, CommonEffectID.EffectBagFlyGoldEnd, m_tfGoldEffectRoot);
        // Cancelled first, so that gold arriving quickly starts the bump afresh from 1.12 rather
        // than fighting with a tween still running.
        Tween.Cancel(m_goGoldNode);
        m_goGoldNode.transform.localScale = Vector3.one * BumpScale;
        Tween.Scale(m_goGoldNode, Vector3.one, BumpTime);
    }

    // What the tutorial asks for.

    public Vector3 GetOutBagItemByID(int itemID) => m_mergeBagWidget.GetOutBagItemPosByID(itemID);

    public Vector3 GetBagItemByID(int itemID) => m_mergeBagWidget.GetBagItemByID(itemID);

    public Vector3 GetOutBagAddBagItem() => m_mergeBagWidget.GetOutBagAddBagItem();

    public bool CheckOutBagHasGridItem() => m_mergeBagWidget.CheckOutBagHasGridItem();

    public Vector3 GetBagPos() => m_mergeBagWidget.GetBagPos();

    public Vector3 GetMoveGridPosByItemID(int itemID, int gridIndex) => m_mergeBagWidget.GetMoveGridPosByItemID(itemID, gridIndex);

    public Vector3 GetLockedCellPos(int gridIndex) => m_mergeBagWidget.GetLockedCellPos(gridIndex);

    public void HideAllGuideMask() => m_mergeBagWidget.HideAllForceMask();

    protected override void BindMemberProperty()
    {
        SetFit(m_rectContainer, true, 0, true);
        m_mergeBagUImoveTime = Params.Float(ResDef.FuncIdDef.MergeBagUImoveTime);
        m_petWillLvupTime = Params.Float(ResDef.FuncIdDef.BattlePetWillLvUPTime);
        m_mergeBagWidget = CreateWidgetByType<BattleMergeBagUIWidget>(m_rectMergeBagNode)!;
        // CloseBagPos asks the bag widget for its way, so the widget has to exist by now.
        m_rectMergeBagNode.localPosition = CloseBagPos();
        m_goWaveInfoNode.SetActive(!BattleMainUIOtherInfoWidget.HasClock);
        m_goGoldNode.SetActive(LogicType != BattleLevelLogicType.VirtualFightType);
        m_tfExpRoot.sceneObject.SetActive(LogicType != BattleLevelLogicType.VirtualFightType);
        if (LogicType is not (BattleLevelLogicType.WorldBossType or BattleLevelLogicType.StarChallengeType))
            CreateWidgetByType<BattleExpWidget>(m_tfExpRoot);
        CreateWidgetByType<BattleBossWarnWidget>(m_tfBossInfoNode);
        m_otherInfo = CreateWidgetByType<BattleMainUIOtherInfoWidget>(m_tfOtherInfoNode)!;
        if (Offers(FuncType.FUNC_TYPE_MANHUA))
            m_manhuaSkillWidget = CreateWidgetByType<BattleManHuaSkillWidget>(m_tfManHuaSkillNode, false);
        if (BattleSys.Instance.DataMgr.ChapterType == ChapterType.CHAPTER_TYPE_DIFFICULTY)
            m_team = CreateWidgetByType<BattleTeamUIWidget>(m_rectTeamUINode);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IBattleLogicEvent_Event.OnGameplayStart, RefreshUI);
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => OnLevelStageChg());
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnOpenMergeBag, OpenMergeBag);
        AddUIEvent(IBattleLogicEvent_Event.OnGoldChange, RefreshGold);
        AddUIEvent(IBattleLogicEvent_Event.OnBattleTimeScaleChg, RefreshSpeedText);
        AddUIEvent<uint>(IBattleLogicEvent_Event.OnRelaySpeedUpChange, OnRelaySpeedUpChange);
        AddUIEvent<int>(IBattleLogicEvent_Event.ShowBattleStartLevelEffect, ShowBattleStartLevelEffect);
        AddUIEvent(IBattleLogicEvent_Event.OnAutoCombatRunStateChg, RefreshAuto);
        AddUIEvent(ICommUI_Event.DesignSceneChange, PlaceBars);
    }

    protected override void OnCreate()
    {
        var isSample = BattleSys.Instance.DataMgr.LevelBaseCfg?.LogicType == (int)BattleLevelLogicType.SampleLevelType;
        m_goNormal.SetActive(!isSample);
        m_goSample.SetActive(isSample);
        PlaceBars();
        RefreshSpeedShowHide();
        RefreshUI();
        // The first stage may have begun before the window was there.
        m_mergeBagWidget.StartMerge(false);
        OnLevelStageChg();
    }

    protected override void OnDestroy()
    {
        // Slide, bump and effect end in callbacks or steps on this window's objects, so they are
        // stopped before those go.
        Tween.Cancel(m_rectMergeBagNode.sceneObject);
        Tween.Cancel(m_goGoldNode);
        Tween.Cancel(m_tfBleedEffectRoot.sceneObject);
        GameTimerMgr.Instance.DestroyTimer(m_battlePetWillLvipTimer);
        ButtonConfirmUIMgr.Instance.RemoveSkip(QuickBattleQuestion);
        // These two flags live in BattleSys and outlast the window; left set, the bag would still
        // count as open or moving.
        BattleSys.Instance.SetMergeWidgetState(false);
        BattleSys.Instance.MergeMoveIng = false;
    }

    /// <summary>Over the road, or beside it where a wide window has room for that.</summary>
    private void PlaceBars()
    {
        var bars = (RectTransform)m_goNormal.transform;
        // With bars 750 wide in a container of 1750, 500 is left on either side; that is at least
        // 0.6 of 750, so they stand beside the road, scaled to 0.67 and moved by -625, the middle
        // of the left side. In a container of 1500 only 375 is left, and they stay over the road
        // at full size.
        var (screen, width) = (m_rectContainer.rect.width, bars.rect.width);
        var room = (screen - width) / 2;
        var isBeside = room >= width * LeastScaleOfBars;
        Place(bars);
        Place(m_otherInfo.Bars);
        if (m_team != null)
            Place(m_team.Buttons);
        // Tells FieldView which bar hides the top of the field, as numbers and health bars keep
        // below it. Beside the road nothing is hidden. While the parent of that bar is switched
        // off, FieldView takes the top of the camera's view instead.
        FieldView.LieBelow(
            isBeside ? null
            : LogicType == BattleLevelLogicType.WorldBossType ? m_otherInfo.BossBar
            : m_tfExpRoot
        );

        void Place(RectTransform part)
        {
            part.localScale = Vector3.one * (isBeside ? Math.Min(room / width, 1) : 1);
            part.anchoredPosition = new Vector2(isBeside ? -(width + room) / 2 : 0, 0);
        }
    }

    private void RefreshUI()
    {
        RefreshStageInfo();
        RefreshGold();
        RefreshSpeedText();
        RefreshAuto();
    }

    private void RefreshAuto() => m_goAutoRun.SetActive(AutoCombatDataMgr.Instance.IsAutoCombatRun);

    private void RefreshStageInfo()
    {
        if (BattleSys.Instance.DataMgr is not { ChapterCfg: { } chapter, LevelBaseCfg: { } level })
            return;
        // A tower shows its floor alone: the caption goes, and the text moves to the middle of the
        // node.
        var isTower = chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_TOWER;
        m_textWave.text = isTower ? G.R(Texts.Social.Floor, level.Stage) : G.R(Texts.Battle.StageOf, level.Stage, chapter.StageCount);
        m_goWaveCaption.SetActive(!isTower);
        if (isTower)
            m_textWave.transform.position = m_goWaveInfoNode.transform.TransformPoint(
                ((RectTransform)m_goWaveInfoNode.transform).rect.center
            );
        m_btnFirstPass.sceneObject.SetActive(BattleFirstPassBoxInfoUI.IsDue(chapter));
    }

    private void RefreshGold()
    {
        if (BattleCoreSys.Instance.GetCurBattlePlayer() is { } player)
            m_textGold.text = NumberWords.Of(player.Gold);
    }

    private void OnLevelStageChg()
    {
        var stage = Level.GetCurGamePlayStage();
        if (stage is BattleGamePlayStage.InitStage or BattleGamePlayStage.None)
            return;
        m_manhuaSkillWidget?.Show(stage == BattleGamePlayStage.FightStage);
        RefreshSpeedShowHide();
        m_mergeBagWidget.UpdateWishPoolShow();
        // Such team levels leave the sheet where it is whatever the stage; only the cooldowns on a
        // closed bag are refreshed.
        if (LogicType == BattleLevelLogicType.TeamworkType && BattleSys.Instance.DataMgr.LevelBaseCfg?.NoEnterMergeBag == 1)
        {
            if (m_curOpenStage == BagOpenStage.CloseEnd)
                m_mergeBagWidget.RefreshBagWeaponSkillCD(false);
            return;
        }
        OpenMergeBag(stage == BattleGamePlayStage.MergeBagStage);
        m_mergeBagWidget.RefreshPetInfo();
    }

    private void ShowBattleStartLevelEffect(int effectId)
    {
        if (effectId <= 0 || CommonEffectConfigMgr.Instance.GetCommonEffectConfig((uint)effectId) is not { } row)
            return;
        // The effect lives for DurTime. The call hangs on the effect root's object, so OnDestroy
        // can cancel it there.
        var effect = CreateUIEffect((uint)effectId, m_tfBleedEffectRoot);
        Tween.Call(m_tfBleedEffectRoot.sceneObject, row.DurTime, () => DestroyUIEffect(effect));
    }

    // The sheet with the bag.

    private Vector3 CloseBagPos() => new(0, -m_mergeBagWidget.GetCloseWay(), 0);

    private void OpenMergeBag(bool open)
    {
        // An earlier slide or a waiting close is dropped first; it would pull the sheet back after
        // the new order.
        Tween.Cancel(m_rectMergeBagNode.sceneObject);
        GameTimerMgr.Instance.DestroyTimer(m_battlePetWillLvipTimer);
        SwitchMergeBagOpenStage(open ? BagOpenStage.StartOpen : BagOpenStage.StartClose);
        var (to, end) = (open ? Vector3.zero : CloseBagPos(), open ? BagOpenStage.OpenEnd : BagOpenStage.CloseEnd);
        // Already there, within 1 unit: no tween, and the end stage follows at once. Closing a
        // closed sheet, as can happen on creation, thus passes through both stages immediately.
        if (Vector3.Distance(m_rectMergeBagNode.localPosition, to) < 1)
        {
            m_rectMergeBagNode.localPosition = to;
            SwitchMergeBagOpenStage(end);
        }
        else if (!open && BattleSys.Instance.DataMgr.BattlePetWillLvUp)
            m_battlePetWillLvipTimer = GameTimerMgr.Instance.CreateOnceTimer(nameof(m_battlePetWillLvipTimer), m_petWillLvupTime, Slide);
        else
            Slide();

        // Runs at once, or from the timer when a closing sheet waits for BattlePetWillLvUp. It
        // ignores the time scale, so the sheet moves at the same pace at any battle speed, and it
        // sets the end stage when it arrives.
        void Slide() =>
            Tween
                .MoveLocal(m_rectMergeBagNode.sceneObject, to, m_mergeBagUImoveTime)
                .SetEase(Ease.OutQuad)
                .SetIgnoreTimeScale()
                .OnComplete(() => SwitchMergeBagOpenStage(end));
    }

    private void SwitchMergeBagOpenStage(BagOpenStage stage)
    {
        m_curOpenStage = stage;
        var isOpen = stage is BagOpenStage.StartOpen or BagOpenStage.OpenEnd;
        BattleSys.Instance.SetMergeWidgetState(isOpen);
        // True just in the two start stages, thus also through the wait before a delayed close.
        BattleSys.Instance.MergeMoveIng = stage is BagOpenStage.StartOpen or BagOpenStage.StartClose;
        m_tfExpRoot.sceneObject.SetActive(!isOpen && LogicType != BattleLevelLogicType.VirtualFightType);
        // While the sheet goes down, the bag keeps its open state; cooldowns, merging and
        // background change at CloseEnd.
        if (stage == BagOpenStage.StartClose)
            return;
        m_mergeBagWidget.RefreshBagWeaponSkillCD(isOpen);
        m_mergeBagWidget.StartMerge(isOpen);
        m_mergeBagWidget.SetBagMergeBackground(isOpen);
        if (stage != BagOpenStage.OpenEnd)
            return;
        m_mergeBagWidget.ShowItemAddGoldEffect();
        GameEvent.Get<IBattleUI>().OnOpenMergeBagOver();
    }

    // Speed: the player's own, or the one that a team agrees on.

    private void RefreshSpeedShowHide()
    {
        // A relay battle takes its speed from a parameter, not from the player's save, and shows
        // the button in every stage.
        if (IsRelay)
        {
            BattleSys.Instance.SetGameSpeedLv(Params.Int(ResDef.FuncIdDef.TeamBattleGameSpeed), false);
            m_btnSpeed.sceneObject.SetActive(true);
            ShowRelaySpeed(BattleCoreSys.Instance.BattleClientSpeedUp);
            return;
        }
        BattleSys.Instance.SetGameSpeedLv(ClientSaveData.Instance.GetSaveData<ActorSaveData>().LastGameSpeed, true);
        // Without a chapter the comparison with null is false, so the button is hidden. The auto
        // button below copies its state.
        m_btnSpeed.sceneObject.SetActive(BattleSys.Instance.DataMgr.ChapterCfg?.supportSpeedSwitching > 0 && Level.IsFightStage());
        m_btnAuto.sceneObject.SetActive(m_btnSpeed.sceneObject.activeSelf);
    }

    private void RefreshSpeedText()
    {
        // In a relay battle the text follows the speed agreed there, written by ShowRelaySpeed.
        if (!IsRelay)
            ShowSpeed(BattleSys.Instance.GameSpeedLv);
    }

    private void OnRelaySpeedUpChange(uint speedUp)
    {
        if (BattleSys.Instance.DataMgr.ChapterType != ChapterType.CHAPTER_TYPE_DIFFICULTY)
            return;
        BattleSys.Instance.SetRelaySpeed((int)speedUp);
        ShowRelaySpeed((int)speedUp);
    }

    /// <summary>
    /// Turns 10, 15 and 18 into levels 1, 2 and 3. Anything else becomes 0, for which ShowSpeed
    /// writes an empty text.
    /// </summary>
    private void ShowRelaySpeed(int speedUp) =>
        ShowSpeed(
            speedUp switch
            {
                10 => 1,
                15 => 2,
                18 => 3,
                _ => 0,
            }
        );

    /// <summary>
    /// The labels have to follow each other in TextDefine: level 3 is the first id plus 2.
    /// </summary>
    private void ShowSpeed(int level) =>
        m_textSpeed.text = level is >= 1 and <= 3 ? G.R((int)TextDefine.ID_LABEL_BATTLE_MIN_SPEED_LV + level - 1) : "";

    private void OnClickSpeedBtn()
    {
        // Outside a relay battle the level moves on in its loop. In one, the click just sends a
        // request: 18 asks for 15, and anything else, such as 10 or 15, asks for 18. The text
        // changes when OnRelaySpeedUpChange is told.
        if (!IsRelay)
            BattleSys.Instance.SetNextLoopGameSpeedLv();
        else if (BattleSys.Instance.CheckIsCanAddSpeed(true))
            BattleCoreSys.Instance.SendRelayPlaySpeedReq(BattleCoreSys.Instance.BattleClientSpeedUp == 18 ? 15 : 18);
    }

    private void OnClickAutoBtn() => GameEvent.Get<IBattleUI>().ShowBattleAutoCombatUI();

    private void OnClickFirstPassBtn() => GameEvent.Get<IBattleUI>().ShowBattleFirstPassBoxInfoUI(m_btnFirstPass.transform.position);

    private void OnClickPauseBtn() => GameEvent.Get<IBattleUI>().ShowBattlePauseUI();

    private void OnClickSampleCloseBtn()
    {
        BattleSys.Instance.StopBattle(true);
        GameEvent.Get<IBattleUI>().CloseAllBattleUI(true);
    }
}
