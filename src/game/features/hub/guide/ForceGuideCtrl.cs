namespace Holm.Game;

using Holm.Battle;

/// <summary>Leads through the steps of a guide at the open bag, and tells the bag what may be dragged meanwhile.</summary>
public sealed class ForceGuideCtrl : BaseLogicSys<ForceGuideCtrl>
{
    private const float HandDelay = 0.3f;

    // So long the place where the last piece has landed stays lit: two may just have merged there.
    private const float LandingTime = 0.6f;

    private int m_waitGuideID;
    private int m_curGuideID;
    private bool m_isDragging;
    private GameTimer? m_updateTimer;
    private GameTimer? m_landingTimer;

    /// <summary>A guide runs, or waits for the bag to open.</summary>
    public bool IsInForceGuide => m_waitGuideID != 0 || m_curGuideID != 0;
    public ForceGuideSequenceCfg? CurGuideSequenceCfg { get; private set; }
    public int MoveItemID => ParamOfStep(0);
    public int MoveGridIdx => ParamOfStep(1);

    private bool IsMoveItem => IsAboutPiece(CurGuideSequenceCfg);
    private bool IsMoveGrid => CurGuideSequenceCfg?.GuideType == (int)ForceGuideSequenceType.GUIDE_SEQUENCE_TYPE_DRAG_GRID;

    public override bool OnInit()
    {
        GameEvent.AddListener<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => OnLevelStageChg());
        GameEvent.AddListener(IBattleUI_Event.OnOpenMergeBagOver, CheckOpenLevelGuide);
        GameEvent.AddListener(IBattleUI_Event.OnBagItemChange, CheckGuideMoveItemOver);
        GameEvent.AddListener<CSNotifyFinChapter>(IBattleUI_Event.ShowBattleResultUI, _ => Cancel());
        GameEvent.AddListener<bool>(IBattleUI_Event.CloseAllBattleUI, _ => Cancel());
        return true;
    }

    public override void OnRoleLogout() => Cancel();

    /// <summary>The bag is open. The first stage of a battle may have begun before the battle counted as entered, so it is asked anew.</summary>
    public void CheckOpenLevelGuide()
    {
        m_waitGuideID = 0;
        if (m_curGuideID == 0 && DueGuide() is > 0 and var guide)
            StartFoceGuide(guide);
    }

    public void StartFoceGuide(int guideID)
    {
        m_curGuideID = guideID;
        DoSequenceAction(1);
    }

    public void DoNextSequence()
    {
        if (CurGuideSequenceCfg is { NextSeqID: 0 })
            FinishCurGuide();
        else if (CurGuideSequenceCfg != null)
            DoSequenceAction(CurGuideSequenceCfg.NextSeqID);
    }

    public void FinishCurGuide()
    {
        var guide = m_curGuideID;
        Cancel();
        ForceGuideSys.Instance.FinishGuide((uint)guide);
    }

    /// <summary>Skips the rest of the guide's group.</summary>
    public void SkipCurGuide()
    {
        var guide = m_curGuideID != 0 ? GuideCfgMgr.Instance.GetGuideConfig(m_curGuideID) : null;
        Cancel();
        if (guide != null)
            ForceGuideSys.Instance.PassGuideByGroupID((uint)guide.GroupID);
    }

    /// <summary>Whether the step is about this offered piece.</summary>
    public bool CheckGuideMoveItem(BattleBagItemData item) =>
        item.GridIdx < 0
        && (IsMoveItem && item.ItemID == MoveItemID || IsMoveGrid && item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG);

    public bool CheckMoveItemGridVaild(int itemID, int gridIdx) => IsMoveItem && itemID == MoveItemID && gridIdx == MoveGridIdx;

    /// <summary>A pocket was set down.</summary>
    public void CheckGuideMoveGridOver()
    {
        if (IsMoveGrid && !CheckOutItemHasGrid())
            DoNextSequence();
    }

    /// <summary>The hand keeps out of the way of the player's own, and comes back if there is more to drag.</summary>
    public void OnBagItemDrag(bool isUP)
    {
        m_isDragging = !isUP;
        GameTimerMgr.Instance.DestroyTimer(m_updateTimer);
        if (isUP)
            m_updateTimer = GameTimerMgr.Instance.CreateOnceTimer("OnBagItemChange", HandDelay, static () => SetGuideArrowShow(true));
        else
            SetGuideArrowShow(false);
    }

    private static bool IsAboutPiece(ForceGuideSequenceCfg? step) =>
        step?.GuideType == (int)ForceGuideSequenceType.GUIDE_SEQUENCE_TYPE_DRAG_ITEM;

    private static int DueGuide() => ForceGuideSys.Instance.CheckStartGuide(ForceGuideOpenType.FORCE_GUIDE_OPEN_ENTER_LEVEL);

    private static bool CheckOutBagItemMoveOver(int itemID) =>
        BattleCoreSys.Instance.GetCurBattlePlayer()?.GetMergeBagData().AllOutBagItemDatas.Exists(item => item.ItemID == itemID) == false;

    private static bool CheckOutItemHasGrid() => IGuidedBag.Shown?.CheckOutBagHasGridItem() == true;

    private static void SetGuideArrowShow(bool isShow) =>
        UISys.Mgr.GetWindowAsync<ForceGuideUI>(overlay =>
        {
            if (isShow)
                overlay.CheckReStartShowArrow();
            else
                overlay.HideArrow();
        });

    private int ParamOfStep(int index) => int.TryParse(CurGuideSequenceCfg?.GuideParam[index], out var value) ? value : 0;

    private void OnLevelStageChg()
    {
        var isPacking = BattleSys.Instance.LogicVisual.GetCurGamePlayStage() == BattleGamePlayStage.MergeBagStage;
        // Where the bag was packed without the player's hand, there is nothing left to show.
        if (m_curGuideID != 0 && !isPacking)
            FinishCurGuide();
        m_waitGuideID = isPacking && m_curGuideID == 0 ? DueGuide() : 0;
    }

    private void DoSequenceAction(int seqID)
    {
        var step = CurGuideSequenceCfg = GuideCfgMgr.Instance.GetSequenceCfg(m_curGuideID, seqID);
        if (step == null)
            Cancel();
        else if (IsMoveItem && CheckOutBagItemMoveOver(MoveItemID) || IsMoveGrid && !CheckOutItemHasGrid())
            DoNextSequence();
        else
            UISys.Mgr.ShowNoTweenWindow<ForceGuideUI>(overlay => overlay.Init(step));
    }

    private void CheckGuideMoveItemOver()
    {
        if (!IsMoveItem || m_isDragging || !GameTimer.IsNull(m_landingTimer))
            return;
        if (!CheckOutBagItemMoveOver(MoveItemID))
            SetGuideArrowShow(true);
        else if (IsAboutPiece(GuideCfgMgr.Instance.GetSequenceCfg(m_curGuideID, CurGuideSequenceCfg!.NextSeqID)))
            DoNextSequence();
        else
            m_landingTimer = GameTimerMgr.Instance.CreateOnceTimer("GuidedPieceLanded", LandingTime, DoNextSequence);
    }

    /// <summary>Ends the guide without a word to the server.</summary>
    private void Cancel()
    {
        m_waitGuideID = m_curGuideID = 0;
        m_isDragging = false;
        CurGuideSequenceCfg = null;
        GameTimerMgr.Instance.DestroyTimer(m_updateTimer);
        GameTimerMgr.Instance.DestroyTimer(m_landingTimer);
        UISys.Mgr.CloseWindow<ForceGuideUI>();
    }
}
