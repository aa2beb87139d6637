/*
 * Shows a step and waits for the player to carry it out. ForceGuideCtrl hands each step to Init,
 * which lets go of the previous one, hooks the button to press if there is one, finds the points
 * on screen, places the hole and starts the hand. From then on OnUpdate either watches for a press
 * in the hole or keeps hole and hand on a target that moves. The way on leads through
 * DoNextSequence, called by the hooked button, the next button or the hole; drag steps are moved
 * on by the controller itself.
 */
namespace Holm.Game;

using static ForceGuideSequenceType;

/// <summary>One step of a guide: the screen is dark but for a hole, a hand shows what to do there, and a few words say why.</summary>
[Template("ForceGuideUI")]
public sealed partial class ForceGuideUI : UIWindow
{
    private const float m_maskDefaultWH = 2500,
        HoleMargin = 18,
        PressTime = 0.4f,
        MoveTime = 1,
        PressedScale = 0.7f,
        SettleTime = 0.3f,
        HandAside = 0.36f;

    private ForceGuideSequenceCfg m_curSequenceCfg = new();
    private Button? m_hookedButton;
    private Vector3 m_startPos,
        m_endPos;
    private Vector2 m_screen = UISys.Mgr.GetCanvasRectTransformWidthAndHeight();
    /// <summary>
    /// Unscaled time until which the points are looked up in each frame after a change of size; 0
    /// when nothing is awaited.
    /// </summary>
    private float m_settled;

    private static ForceGuideCtrl Ctrl => ForceGuideCtrl.Instance;
    private static IGuidedBag? Battle => IGuidedBag.Shown;
    private ForceGuideSequenceType StepType => (ForceGuideSequenceType)m_curSequenceCfg.GuideType;
    private ForceGuideArrowType ArrowType => (ForceGuideArrowType)m_curSequenceCfg.ArrowType;

    /// <summary>On a button the hand stands aside of the words and prices in its middle.</summary>
    private Vector3 HandPos =>
        m_hookedButton != null && m_hookedButton.transform is RectTransform { rect: var button } place
            ? place.TransformPoint(new Vector3(button.center.x + button.width * HandAside, button.center.y, 0))
            : m_startPos;

    public override ModalType GetModalType() => ModalType.NoneType;

    public override bool IsFixedUI() => true;

    public override bool LeadsOut => true;

    public void Init(ForceGuideSequenceCfg cfg)
    {
        LetGoOfStep();
        m_curSequenceCfg = cfg;
        // && binds tighter than ||, so HookButton runs for click steps alone. When it finds no
        // button, the step falls back to the next button, and the guide can still go on.
        var needsNext = StepType == GUIDE_SEQUENCE_TYPE_NORMAL || StepType == GUIDE_SEQUENCE_TYPE_CLICK_BTN && !HookButton();
        m_btnNextSeq.sceneObject.SetActive(needsNext);
        m_goNext.SetActive(needsNext);
        FindPoints();
        ShowMask();
        if (ArrowType != ForceGuideArrowType.FORCE_GUIDE_ARROW_NONE && !needsNext)
            StartShowArrow();

        m_rectTipsNode.sceneObject.SetActive(cfg.TipText != "");
        m_textTips.text = cfg.TipText;
        m_rectTipsNode.sizeDelta = new Vector2(cfg.TipWidth, cfg.TipHeight);
        m_rectTipsNode.anchoredPosition = new Vector2(cfg.TipPosX, cfg.TipPosY);
        m_rectTipsNode.localScale = Vector3.one * 0.85f;
        Tween.Scale(m_rectTipsNode.sceneObject, Vector3.one, 0.22f).SetEase(Ease.OutBack);
    }

    public void HideArrow()
    {
        // Both tweens must stop: the last in the chain calls StartShowArrow, which would bring the
        // hand back.
        Tween.Cancel(m_tfArrow.sceneObject);
        Tween.Cancel(m_goArrow);
        m_tfArrow.sceneObject.SetActive(false);
    }

    /// <summary>After a drag, for the steps that want it.</summary>
    public void CheckReStartShowArrow()
    {
        if (m_curSequenceCfg.DragStop != 0 && ArrowType != ForceGuideArrowType.FORCE_GUIDE_ARROW_NONE && !m_tfArrow.sceneObject.activeSelf)
            StartShowArrow();
    }

    protected override void BindMemberProperty() => SetFit(m_rectCtrl, true, 0, true);

    protected override void OnUpdate()
    {
        // The next button's shape leaves the hole out, so a press in there has to be caught here.
        if (m_goNext.activeSelf && IsHolePressed())
            Ctrl.DoNextSequence();
        else
            FollowTarget();
    }

    /// <summary>
    /// The hooked button belongs to another window and may outlive this one, so its listener has to
    /// go.
    /// </summary>
    protected override void OnDestroy() => LetGoOfStep();

    /// <summary>What lies in the hole takes the press as well, so a piece that is grabbed there comes along.</summary>
    private bool IsHolePressed() =>
        Input.pointerDown
        && UISys.Mgr.GetTopOpened() == this
        && m_tfMaskNode.sceneObject.activeSelf
        && UISys.Mgr.IsUnderPointer(m_tfMaskNode);

    // What has just appeared, or moved with the window's size, finds its place only with the next layouts.
    private void FollowTarget()
    {
        var screen = UISys.Mgr.GetCanvasRectTransformWidthAndHeight();
        if (screen != m_screen)
        {
            m_screen = screen;
            m_settled = GameTime.unscaledTime + SettleTime;
        }
        var hasMoved = m_hookedButton != null && m_hookedButton.transform.position != m_startPos;
        if (!hasMoved && m_settled == 0)
            return;
        FindPoints();
        ShowMask();
        if (hasMoved)
            m_tfArrow.position = HandPos;
        // Resized at 10.0, the window looks up its points in each frame until 10.3. The first
        // frame from then on clears the mark and restarts the hand, whose running move may still
        // aim at the old end point. Another resize in between starts the wait anew.
        if (m_settled == 0 || GameTime.unscaledTime < m_settled)
            return;
        m_settled = 0;
        if (m_tfArrow.sceneObject.activeSelf)
            StartShowArrow();
    }

    private void LetGoOfStep()
    {
        HideArrow();
        Battle?.HideAllGuideMask();
        if (m_hookedButton != null)
            m_hookedButton.onClick.RemoveListener(Ctrl.DoNextSequence);
        m_hookedButton = null;
    }

    private bool HookButton()
    {
        var (window, button) = (m_curSequenceCfg.GuideParam[0], m_curSequenceCfg.GuideParam[1]);
        var node = DEngineUtil.FindChildByName(UISys.Mgr.GetUIWindowByType(window)?.transform, button);
        // A button that is hidden, itself or through a parent, counts as not found.
        m_hookedButton = node != null && node.sceneObject.activeInHierarchy ? node.GetComponent<Button>() : null;
        if (m_hookedButton == null)
        {
            DLogger.Warning("the guide finds no button {0} in {1}", button, window);
            return false;
        }
        m_hookedButton.onClick.AddListener(Ctrl.DoNextSequence);
        return true;
    }

    private void FindPoints()
    {
        if (m_hookedButton != null)
            m_startPos = m_hookedButton.transform.position;
        if (Battle is not { } battle)
            return;
        if (StepType == GUIDE_SEQUENCE_TYPE_DRAG_ITEM)
        {
            m_startPos = battle.GetOutBagItemByID(Ctrl.MoveItemID);
            m_endPos = battle.GetMoveGridPosByItemID(Ctrl.MoveItemID, Ctrl.MoveGridIdx);
        }
        if (StepType == GUIDE_SEQUENCE_TYPE_DRAG_GRID)
        {
            m_startPos = battle.GetOutBagAddBagItem();
            // MoveGridIdx is also 0 when the step's parameter is no number; the hand then aims at
            // the bag and not at a locked cell.
            m_endPos = Ctrl.MoveGridIdx > 0 ? battle.GetLockedCellPos(Ctrl.MoveGridIdx) : battle.GetBagPos();
        }
    }

    private void ShowMask()
    {
        // MaskParam has two meanings. For a mask by position its first two values are a point in
        // m_rectContainer. Otherwise a first value of 1 or more is the ID of a bag item, whose
        // place replaces m_startPos; below 1, the hole goes where FindPoints has put m_startPos,
        // so that must run first.
        var (step, type) = (m_curSequenceCfg, (ForceGuideSequenceMaskType)m_curSequenceCfg.MaskType);
        var hasTarget = StepType != GUIDE_SEQUENCE_TYPE_CLICK_BTN || m_hookedButton != null;
        m_tfMaskNode.sceneObject.SetActive(type != ForceGuideSequenceMaskType.FORCE_GUIDE_SEQUENCE_MASK_NONE && hasTarget);
        if (type == ForceGuideSequenceMaskType.FORCE_GUIDE_SEQUENCE_MASK_POS)
        {
            SetMaskPos(
                m_rectContainer.TransformPoint(new Vector3(step.MaskParam[0], step.MaskParam[1], 0)),
                step.MaskWidth,
                step.MaskHeight
            );
            return;
        }
        if (step.MaskParam[0] >= 1 && Battle is { } battle)
            m_startPos = battle.GetBagItemByID(step.MaskParam[0]);

        // The bag's buttons share their row, so one can be wider than the step expects.
        var least = m_hookedButton != null ? ((RectTransform)m_hookedButton.transform).rect.width + HoleMargin : 0;
        // With a button 150 wide, least is 168 and widens a step's 120; a button 90 wide gives
        // 108, and the 120 stands.
        SetMaskPos(m_startPos, Math.Max(step.MaskWidth, least), step.MaskHeight);
    }

    /// <summary>Four dark squares stand around the hole like the sails of a windmill.</summary>
    private void SetMaskPos(Vector3 pos, float width, float height)
    {
        const float Side = m_maskDefaultWH;
        m_tfMaskNode.position = pos;
        m_tfMaskNode.sizeDelta = new Vector2(width, height);
        // A hole of 100 by 60 puts the first square's centre at (1200, 1280): it starts at the
        // hole's left edge and lies above its top. The second, at (1300, -1220), lies to the right
        // from the top edge down, the third below and the fourth to the left, so each covers one
        // corner and none overlaps the hole.
        m_rectMask1.anchoredPosition = new Vector2(Side - width, Side + height) / 2;
        m_rectMask2.anchoredPosition = new Vector2(Side + width, height - Side) / 2;
        m_rectMask3.anchoredPosition = new Vector2(width - Side, -Side - height) / 2;
        m_rectMask4.anchoredPosition = new Vector2(-Side - width, Side - height) / 2;
        LeaveHoleOpen();
    }

    /// <summary>The button for the next step lies around the hole: its shape goes along the screen's edge, in to the hole, around that and back.</summary>
    private void LeaveHoleOpen()
    {
        var (sheet, hole) = ((RectTransform)m_btnNextSeq.transform, m_tfMaskNode.rect);
        var (from, to) = (Part(hole.x, hole.y), Part(hole.xMax, hole.yMax));
        m_btnNextSeq.sceneObject.GetComponent<ZavImage>()!.Polygon = m_tfMaskNode.sceneObject.activeSelf
            ? [new(0, 0), new(0, 1), new(1, 1), new(1, 0), new(0, 0), from, new(from.x, to.y), to, new(to.x, from.y), from]
            : [];

        // Gives a corner of the hole as a share of the sheet, counted from the sheet's lower left:
        // on a sheet 750 wide with rect.x at -375, a corner at x = 0 becomes 0.5.
        Vector2 Part(float x, float y)
        {
            var corner = sheet.InverseTransformPoint(m_tfMaskNode.TransformPoint(new Vector3(x, y, 0)));
            return new Vector2((corner.x - sheet.rect.x) / sheet.rect.width, (corner.y - sheet.rect.y) / sheet.rect.height);
        }
    }

    private void StartShowArrow()
    {
        HideArrow();
        FindPoints();
        m_tfArrow.sceneObject.SetActive(true);
        m_tfArrow.position = HandPos;
        m_goArrow.transform.localScale = Vector3.one;
        // The tweens start one another and end in this method again, which looks up the points
        // anew: a round takes 0.4 + 1 + 0.4 = 1.8 seconds with a move, 0.8 without.
        Tween
            .Scale(m_goArrow, Vector3.one * PressedScale, PressTime)
            .OnComplete(ArrowType == ForceGuideArrowType.FORCE_GUIDE_ARROW_MOVE ? SetArrowMove : SetArrowClickUp);
    }

    private void SetArrowMove() =>
        Tween.Move(m_tfArrow.sceneObject, m_endPos, MoveTime).SetEase(Ease.InOutSine).OnComplete(SetArrowClickUp);

    private void SetArrowClickUp() => Tween.Scale(m_goArrow, Vector3.one, PressTime).OnComplete(StartShowArrow);

    private void OnClickNextSeqBtn() => Ctrl.DoNextSequence();

    private void OnClickSkipBtn()
    {
        var question = Questions.Of(G.R(Texts.Common.Note), G.R(Texts.Hub.SkipGuide), Ctrl.SkipCurGuide);
        question.IsFixedUI = true;
        question.Show();
    }
}
