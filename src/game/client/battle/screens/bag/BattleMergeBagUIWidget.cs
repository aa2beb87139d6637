/*
 * Builds the merge bag's window, lays out its cells and fits its size to the open ones.
 * BindMemberProperty makes the child widgets that RegisterEvent and StartMerge rely on, and
 * OnCreate sets the cell size in Ctrl before it binds the window there. RefreshGridUnlockState
 * then picks the cells to show, and RefreshBkgSize moves and resizes the bag around them.
 * m_boxCells and m_allGridItemList run in step: the same position in both means the same cell.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// The merge bag: the player packs it between waves. Here are its life and the layout of its cells; beside it, which piece lies where, what can be
/// dragged, the buttons, the preview of what a piece does, and the extension of the bag.
/// </summary>
[Template("BattleMergeBagUIWidget")]
public sealed partial class BattleMergeBagUIWidget : UIWindowWidget
{
    private const float CHG_BKG_SIZE_TIME = 0.3f;
    private const int Cell = 100,
        Spacing = 4;

    // The part of the sheet that is seen during a fight.
    private const float Peek = 194;
    private const float TeamScale = 0.8f,
        TeamStrip = 96;

    private static readonly Color s_translucenceColor = new(0, 0, 0, 0.5f);

    private readonly List<BattleMergeBagUIBkgGridItem> m_allBkgGridItem = [];
    /// <summary>
    /// Grid indexes of the rectangle shown, locked cells included.
    /// </summary>
    private readonly List<int> m_boxCells = [];
    private List<BattleMergeBagUIGridItem> m_allGridItemList = [];
    private BattlePlayerHpBar m_hpBar = null!;
    private BattleWeaponSkillCDUIWidget m_weaponSkills = null!;
    private BattleMBPetUIWidget m_battleMBPetUIWidget = null!;
    private BattleMBConveyWidget? m_battleMBConveyWidget;
    private int m_normalGridXCnt,
        m_normalGridYCnt;

    private static BattleMergeBagUICtrl Ctrl => BattleMergeBagUICtrl.Instance;
    private static BattlePlayer? Player => BattleCoreSys.Instance.GetCurBattlePlayer();
    private static BattleLevelLogicType LogicType => BattleCoreSys.Instance.GetCurBattleLevelLogicType();

    /// <summary>
    /// Such a bag gets a fixed scale in OnCreate, which RefreshScaleNodeScale then leaves alone.
    /// </summary>
    private static bool IsSharedWithOthers => IsTeam && BattleCoreSys.Instance.IsMultiPlayerBattle();

    /// <summary>How far the sheet goes down for a fight.</summary>
    public float GetCloseWay() => m_rectBkg.rect.height - Peek;

    /// <summary>What is held goes back, and what was waited for doesn't come any more.</summary>
    public void ForgetStage()
    {
        if (m_curDragItemUid != 0)
            CancelDrag();
        ChangeEditorBagMode(false, false);
        // With 0 in m_curDragItemUidForEffect, a late report from the battle no longer matches a
        // piece that was waited for.
        m_petWeaponReplaceUid = m_curDragItemUidForEffect = m_mergedUid = 0;
        // Without noted materials, a super weapon that comes later joins the row without its
        // flight.
        m_superWeaponMaterialPos.Clear();
        GameTimerMgr.Instance.DestroyTimer(m_adSendCmdTimer);
    }

    /// <summary>The bag opens, or has closed.</summary>
    public void StartMerge(bool merge)
    {
        foreach (
            var part in (ReadOnlySpan<Transform>)
                [
                    m_goBagNode.transform,
                    m_goOnTheRim.transform,
                    m_rectInBagItemRoot,
                    m_rectSideBtnRoot,
                    m_rectBtnRoot,
                    m_rectWeaponConveyRoot,
                ]
        )
            part.sceneObject.SetActive(merge);
        // The row and the pieces outside the bag stay hidden where there is a conveyor, even while
        // the bag is open.
        foreach (var part in (ReadOnlySpan<Transform>)[m_goRow.transform, m_rectOutBagItemRoot])
            part.sceneObject.SetActive(merge && m_battleMBConveyWidget == null);
        m_hpBar.SetWide(!merge);
        RefreshBtn();
    }

    public void RefreshBagWeaponSkillCD(bool mergeing)
    {
        m_weaponSkills.Show(!mergeing);
        if (mergeing)
            m_weaponSkills.StopRefresh();
        else
            m_weaponSkills.InitWeaponSkillItem();
    }

    /// <summary>A team's bag can be opened during the fight, which then shines through.</summary>
    public void SetBagMergeBackground(bool merge) =>
        m_rectBkg.GetComponent<Image>()!.color = IsTeam && merge && !IsMergeStage ? s_translucenceColor : Color.white;

    public void RefreshPetInfo() => m_battleMBPetUIWidget.RefreshPetInfo();

    public Vector3 GetBagPos() => m_rectBagBkg.position;

    /// <summary>Makes the cells of the whole grid, row by row from the lower left.</summary>
    public void InitBastData(int maxX, int maxY)
    {
        // The cells are made once. A later call changes nothing, even with other sizes.
        if (m_allBkgGridItem.Count > 0)
            return;
        for (var i = 0; i < maxX * maxY; i++)
        {
            var cell = CreateWidgetByType<BattleMergeBagUIBkgGridItem>(m_gridRoot)!;
            cell.transform.localPosition = GetCellPos(i);
            m_allBkgGridItem.Add(cell);
        }
    }

    /// <summary>Shows the smallest rectangle around the open cells.</summary>
    public void RefreshGridUnlockState(List<MergeBagUnlockGirdData> unlockDataList)
    {
        // Has to be read before AdjustIconNum fills the list. It tells RefreshBkgSize to set the
        // first layout without a movement.
        var isInit = m_allGridItemList.Count == 0;
        Ctrl.GetUnlockMaxXY(out var xCnt, out var yCnt, out var minX, out var minY);
        m_boxCells.Clear();
        // Takes in every cell of the rectangle, so closed ones between open ones are shown too, as
        // locked.
        for (var x = minX; x < minX + xCnt; x++)
        for (var y = minY; y < minY + yCnt; y++)
            m_boxCells.Add(Ctrl.GridCalcHelper.GetIdxByGridPos(x, y));
        AdjustIconNum(ref m_allGridItemList!, m_boxCells.Count, m_tfUnlockGridItemRoot, justHideUnuse: true);
        // Goes by m_boxCells, as the list of widgets may be longer: those left over are only
        // hidden, for later use.
        for (var i = 0; i < m_boxCells.Count; i++)
            ShowCell(m_allGridItemList[i], m_boxCells[i], unlockDataList);
        RefreshBkgSize(isInit);
    }

    protected override void BindMemberProperty()
    {
        m_hpBar = CreateWidgetByType<BattlePlayerHpBar>(m_tfHpRoot)!;
        m_weaponSkills = CreateWidgetByType<BattleWeaponSkillCDUIWidget>(m_rectWeaponItemRoot)!;
        m_battleMBPetUIWidget = CreateWidgetByType<BattleMBPetUIWidget>(m_tfPetRoot)!;
        CreateWidgetByType<BattleMBSuperWeaponWidget>(m_tfSuperWeaponRoot);
        // Stays null in all other battles, and StartMerge takes that as the sign to show the row.
        if (LogicType == BattleLevelLogicType.WorldBossType)
            m_battleMBConveyWidget = CreateWidgetByType<BattleMBConveyWidget>(m_rectWeaponConveyRoot);
        m_goRoomForTasks.SetActive(BattleTaskTipsItem.AreTasksOn);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IBattleLogicEvent_Event.OnReturnBattle, () => RefreshBagWeaponSkillCD(BattleSys.Instance.MergeWidgetIng));
        // The handler is taken from m_weaponSkills here, so that widget must exist before the
        // events are registered.
        AddUIEvent(IBattleLogicEvent_Event.OnBagWeaponChange, m_weaponSkills.InitWeaponSkillItem);
        AddUIEvent(IBattleLogicEvent_Event.OnBagItemChg, EndWaitForPieces);
        AddUIEvent(IBattleLogicEvent_Event.OnRefreshRequiredGoldChg, RefreshRefreshBtn);
        AddUIEvent(IBattleLogicEvent_Event.OnGoldChange, RefreshRefreshBtn);
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => CancelDrag());
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => m_refreshDueUntil = float.MinValue);
        // A stage change cuts the display of a new super weapon short, so that it lies in the row.
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => AddSuperWeaponToOutBag());
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => UpdateWishPoolShow());
        // Closes the skill bubble, just as a click on it does.
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => OnClickSkillInfoBtn());
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => BringLastMoves());
        AddUIEvent<uint>(IBattleLogicEvent_Event.OnBagItemMergeSucc, ShowMergeSuccEffect);
        AddUIEvent<byte>(IBattleLogicEvent_Event.OnPetBagItemMergeSucc, ShowPetBagMergeSuccEffect);
        AddUIEvent<AdType>(IADLogic_Event.AdWatchNotify, OnAdWatchNotify);
        AddUIEvent(IBattleLogicEvent_Event.OnRefreshTeamPlayerStage, RefreshTeamPlayerStage);
        AddUIEvent(IBattleLogicEvent_Event.AfterBattleStart, RefreshTeamPlayerStage);
        AddUIEvent(IBattleLogicEvent_Event.OnPlayerResetBagWeapon, RefreshBtn);
        AddUIEvent<uint>(IBattleLogicEvent_Event.OnTriggerBagItemActEff, OnTriggerBagItemEffectActFromBattle);
        AddUIEvent<uint>(IBattleLogicEvent_Event.OnBagItemUnlockByADSucc, OnUnlockBagItemByAd);
        AddUIEvent<uint>(IBattleUI_Event.OnClickCloseWatchADUI, OnUnlockBagItemByAdFail);
        AddUIEvent(IBattleUI_Event.RefreshWishPoolData, OnWishPoolChange);
        AddUIEvent<WishPoolRandomResult>(IBattleUI_Event.OnSelectWishPoolResult, _ => OnWishPoolChange());
        AddUIEvent<WishPoolRecoveryParam>(IBattleUI_Event.WishPoolRecoveryBagWeapon, WishPoolRecoveryBagWeapon);
        AddUIEvent<List<uint>>(IBattleLogicEvent_Event.OnSuperWeaponMergeSucc, OnSuperWeaponMergeSucc);
        AddUIEvent<RecoveryTreasureParam>(IBattleUI_Event.RecoveryTreasure, RecoveryTreasure);
    }

    private void RefreshBagFashionUI() => CreateWidgetByType<BagSkinFrame>(m_tfBagSkin)!.Wear(BagItemLooks.WornSkin);

    protected override void OnCreate()
    {
        RefreshBagFashionUI();
        // The normal width must be known before GetCellSize is called below, which measures the
        // chapter's bag against it.
        m_normalGridXCnt = Params.Int(ResDef.FuncIdDef.NormalSizeGridXCnt);
        m_normalGridYCnt = Params.Int(ResDef.FuncIdDef.NormalSizeGridYCnt);
        m_refreshInvite = Params.Float(ResDef.FuncIdDef.BattleMainRefreshBtnInvite);
        (Ctrl.CellSize, Ctrl.CellSpacing) = (Vector2.one * GetCellSize(), Vector2.one * Spacing);
        // Reads pitch and spacing back from Ctrl, so both sizes have to be set there first.
        m_sortItemPos.SetSize(m_rectOutBagItemRoot.sizeDelta.x, Ctrl.Pitch.x, BattleMergeBagUISortItemPos.Gap - Ctrl.CellSpacing.x);
        if (IsSharedWithOthers)
        {
            CreateWidgetByType<BattleTeamBagUIWidget>(m_tfTeamRoot);
            m_tfScaleNode.localScale = Vector3.one * TeamScale;
            // Moves the smaller bag down by 48, half the height of the strip for the team.
            m_tfScaleNode.localPosition = new Vector3(0, -TeamStrip / 2, 0);
        }
        Ctrl.BindUI(this);
        RefreshTeamPlayerStage();
        ChangeEditorBagMode(false, true);
        UpdateWishPoolShow();
    }

    protected override void OnDestroy()
    {
        // These tweens work on nodes of this window, and some of them call back into it, so they
        // must not outlive it.
        Tween.Cancel(m_rectBagBkg.sceneObject);
        Tween.Cancel(m_tfUnlockGridItemRoot.sceneObject);
        Tween.Cancel(m_tfScaleNode.sceneObject);
        m_sortItemPos.OnDestroy();
        DestroyEffects();
        GameTimerMgr.Instance.DestroyTimer(m_updateTimer);
        GameTimerMgr.Instance.DestroyTimer(m_adSendCmdTimer);
        Ctrl.UnBindUI(this);
    }

    private void ShowCell(BattleMergeBagUIGridItem cell, int index, List<MergeBagUnlockGirdData> unlocked)
    {
        cell.Idx = index;
        cell.transform.localPosition = GetCellPos(index);
        var data = unlocked.Find(open => open.GridIdx == index);
        // A cell of the rectangle that is missing from the unlocked list is a locked one. It gets
        // neither a blessing nor handlers below.
        cell.SetLockState(data == null);
        if (data == null)
            return;
        cell.SetMagicData(data.MagicType, data.BuildID);
        cell.BindClickEvent(OnUnlockGridClick);
        cell.BindBeginDragEvent(OnUnlockGridBeginDrag);
        cell.BindDragEvent(OnUnlockGridDrag);
        cell.BindEndDragEvent(OnUnlockGridEndDrag);
        // Only a blessed one has something to tell.
        cell.sceneObject.GetComponent<Button>()!.answersMouse = data.MagicType != 0;
    }

    private void OnUnlockGridClick(BattleMergeBagUIGridItem cell)
    {
        // While the bag is being extended a click explains nothing, and neither does a cell
        // without magic or without a known build.
        if (m_isEditorBagMode || cell.MagicType == 0 || SkillConfigMgr.Instance.GetBuildConfig((uint)cell.BuildID) is not { } build)
            return;
        (m_textSkillName.text, m_textSkillDesc.text) = (build.Name, build.Desc);
        m_btnSkillInfo.sceneObject.SetActive(true);
        Bubble.PlaceAbove(m_tfSkillInfo, m_rectTail, cell.transform, 0);
    }

    private void OnClickSkillInfoBtn() => m_btnSkillInfo.sceneObject.SetActive(false);

    /// <summary>Time was up while they were on their way to the relay. What comes into the bag after a team's fight has begun takes part only once he is back from it.</summary>
    private static void BringLastMoves()
    {
        // Returns him to the battle only if the fight stage has begun and his own commands are
        // still awaited.
        if (IsTeam && BattleSys.Instance.LogicVisual.IsFightStage() && BattleSys.Instance.AwaitsOwnCommands)
            BattleCoreSys.Instance.ReturnBatlle();
    }

    /// <summary>All cells while the bag is being extended, otherwise only the open ones, in the middle.</summary>
    private void RefreshBkgSize(bool isInit)
    {
        // Ended first, so that an older movement doesn't pull against the one started below.
        Tween.Cancel(m_rectBagBkg.sceneObject);
        Tween.Cancel(m_tfUnlockGridItemRoot.sceneObject);
        ActiveAllGridItemSyncPos(false);
        // Leaving the extension hides the whole grid at once. On entering it, a hidden grid stays
        // hidden until the background has grown, when OnComplete shows it.
        m_gridRoot.sceneObject.SetActive(m_isEditorBagMode && m_gridRoot.sceneObject.activeSelf);
        Ctrl.GetUnlockMaxXY(out var xCnt, out var yCnt, out var minX, out var minY);
        var place = Ctrl.GetUnlockGridRootOffset();
        if (m_isEditorBagMode)
            (xCnt, yCnt) = (Ctrl.MaxX, Ctrl.MaxY);
        else
            place = new Vector3(
                -Ctrl.Pitch.x * (xCnt / 2f + minX - Ctrl.MaxX / 2f),
                -Ctrl.Pitch.y * (yCnt / 2f + minY - Ctrl.MaxY / 2f),
                0
            );
        var size = new Vector2(Ctrl.Pitch.x * xCnt, Ctrl.Pitch.y * yCnt);
        RefreshScaleNodeScale(xCnt, yCnt);
        // At the first layout there is nothing to move from: size and place are set directly, and
        // the pieces are aligned once instead of in every step.
        if (isInit)
        {
            (m_rectBagBkg.sizeDelta, m_tfUnlockGridItemRoot.localPosition) = (size, place);
            SyncAllGridItemBindPos();
            return;
        }
        // While the cells move, what is bound to them has to follow.
        ActiveAllGridItemSyncPos(true);
        Tween
            .Size(m_rectBagBkg.sceneObject, size, CHG_BKG_SIZE_TIME)
            .SetEase(Ease.OutQuad)
            .OnComplete(() => m_gridRoot.sceneObject.SetActive(m_isEditorBagMode));
        // The pieces go along to the last step, which is a long one on a slow machine.
        Tween
            .MoveLocal(m_tfUnlockGridItemRoot.sceneObject, place, CHG_BKG_SIZE_TIME)
            .SetEase(Ease.OutQuad)
            .OnComplete(() => ActiveAllGridItemSyncPos(false));
    }

    /// <summary>A bag that has outgrown its place is shown smaller.</summary>
    private void RefreshScaleNodeScale(int xCnt, int yCnt)
    {
        if (IsSharedWithOthers || m_normalGridXCnt <= 0 || m_normalGridYCnt <= 0)
            return;
        // Each normal size that is passed takes its share off: 6 columns where 5 are normal give 2
        // - 1.2 = 0.8. The tighter direction decides, and a small bag is not enlarged beyond 1.
        // The formula gives 0 at twice the normal size.
        var scale = Math.Min(1, Math.Min(2 - (float)xCnt / m_normalGridXCnt, 2 - (float)yCnt / m_normalGridYCnt));
        if (m_tfScaleNode.localScale.x == scale)
            return;
        Tween.Cancel(m_tfScaleNode.sceneObject);
        Tween.Scale(m_tfScaleNode.sceneObject, Vector3.one * scale, CHG_BKG_SIZE_TIME).SetEase(Ease.OutQuad);
    }

    private void ActiveAllGridItemSyncPos(bool isActive)
    {
        foreach (var cell in m_allGridItemList)
            cell.ActiveSync(isActive);
    }

    private void SyncAllGridItemBindPos()
    {
        foreach (var cell in m_allGridItemList)
            cell.SyncBindTrfPos();
    }

    private BattleMergeBagUIGridItem? GetGridItem(int gridIdx)
    {
        // Searches the rectangle rather than the widgets, so hidden spare ones are not found. A
        // cell outside the rectangle gives null, which callers have to expect.
        for (var i = 0; i < m_boxCells.Count; i++)
            if (m_boxCells[i] == gridIdx)
                return m_allGridItemList[i];
        return null;
    }

    /// <summary>From the middle of the whole grid.</summary>
    private static Vector3 GetCellPos(int index)
    {
        Ctrl.GridCalcHelper.GetGridPosByIdx(index, out var x, out var y);
        // The half step aims at the middle of a cell. With 9 columns, column 0 lies 4 pitches left
        // of the middle and column 4 exactly on it.
        return new Vector3((x + 0.5f - Ctrl.MaxX / 2f) * Ctrl.Pitch.x, (y + 0.5f - Ctrl.MaxY / 2f) * Ctrl.Pitch.y, 0);
    }

    /// <summary>The narrow bag of the star challenge has larger cells.</summary>
    private int GetCellSize()
    {
        // Columns the chapter's bag has fewer than normal. Without a chapter, or without a limit
        // of its own, this is 0 and the size stays at 100.
        var missing = m_normalGridXCnt - (BattleSys.Instance.DataMgr.ChapterCfg?.MaxBattleBagGridX ?? m_normalGridXCnt);
        if (LogicType != BattleLevelLogicType.StarChallengeType || missing <= 0)
            return Cell;
        // Grows with each missing column, and the fraction is cut off: 2 missing at 12.5 each give
        // 125.
        return Cell + (int)(Params.Float(ResDef.FuncIdDef.StarChanllengeGridSizeChangeValue) * missing);
    }
}
