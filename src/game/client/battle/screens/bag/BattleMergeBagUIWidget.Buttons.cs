namespace Holm.Game;

using Holm.Battle;

// The buttons: new pieces, and into the fight.
public sealed partial class BattleMergeBagUIWidget
{
    // What a team hears of a player.
    private const byte NotReady = 0,
        Ready = 1,
        ReadyAlone = 2;

    private const float LongestDelivery = 3;

    private float m_refreshInvite;
    private float m_oldRefreshTime = float.MinValue;
    private float m_awaitsPiecesUntil = float.MinValue,
        m_refreshDueUntil = float.MinValue;
    private bool m_PlyerReadyStage;

    private static bool IsTeam => LogicType == BattleLevelLogicType.TeamworkType;
    private static bool IsMergeStage => BattleSys.Instance.LogicVisual.GetCurGamePlayStage() == BattleGamePlayStage.MergeBagStage;

    public void RefreshBtn()
    {
        // The belt has its own way into the fight, but new cells must be confirmed there too.
        var (hasBelt, isAlone) = (m_battleMBConveyWidget != null, !BattleCoreSys.Instance.IsMultiPlayerBattle());
        var isPacking = !m_isEditorBagMode && !hasBelt;
        m_battleMBConveyWidget?.ShowFightBtn(!m_isEditorBagMode);
        var hasNoMerge = BattleSys.Instance.DataMgr.LevelBaseCfg?.NoEnterMergeBag == 1;
        m_btnConfirm.sceneObject.SetActive(m_isEditorBagMode && !m_PlyerReadyStage);
        m_goDragTip.SetActive(m_isEditorBagMode && !m_PlyerReadyStage && !hasBelt);
        m_goRoomForClock.SetActive(hasBelt);
        m_btnFight.sceneObject.SetActive(isPacking && (!IsTeam || IsMergeStage && isAlone));
        m_btnReady.sceneObject.SetActive(isPacking && IsTeam && IsMergeStage && !hasNoMerge && !m_PlyerReadyStage && !isAlone);
        m_btnNoReady.sceneObject.SetActive(IsTeam && m_PlyerReadyStage);
        m_btnReturnBattle.sceneObject.SetActive(isPacking && IsTeam && (hasNoMerge || BattleSys.Instance.LogicVisual.IsFightStage()));
        m_btnRefresh.sceneObject.SetActive(isPacking && !m_PlyerReadyStage);
        m_btnReset.sceneObject.SetActive(
            !m_isEditorBagMode
                && LogicType == BattleLevelLogicType.TowerType
                && Player is { } player
                && player.ResetBagWeaponCnt < Params.Int(ResDef.FuncIdDef.TowerResetCnt)
        );
        m_btnSuperWeappon.sceneObject.SetActive(
            Player?.m_mergeBagMgr.m_battleSuperWeaponEntryList.Count > 0 && LogicType != BattleLevelLogicType.WorldBossType
        );
        RefreshStart();
        RefreshADBtn();
        RefreshRefreshBtn();
    }

    /// <summary>Nobody fights with an empty bag.</summary>
    private void RefreshStart()
    {
        var isFilled = m_allInBagItem.Count > 0;
        (m_btnFight.IsPromising, m_btnReady.IsPromising) = (isFilled, isFilled);
        m_battleMBConveyWidget?.RefreshFightBtn(isFilled);
    }

    public void RefreshADBtn()
    {
        var isOffered =
            LogicType is not (BattleLevelLogicType.TowerType or BattleLevelLogicType.WorldBossType)
            && BattleAdverts.CanShow(AdType.AD_TYPE_BATTLE_RANDOM_BAG);
        isOffered &= BattleAdverts.IsLeft(ResDef.BattleParamFuncIdDef.ADRandomBagItem, out var left, out var total);
        m_textADRefreshCnt.text = G.R(TextDefine.ID_LABEL_BATTLE_AD_REFRESH_CNT_TEXT, left, total);
        m_btnRefreshByAD.sceneObject.SetActive(isOffered && !m_isEditorBagMode && !m_PlyerReadyStage);
    }

    /// <summary>Says what new pieces cost. When the gold doesn't suffice, an advert may do.</summary>
    public void RefreshRefreshBtn()
    {
        // Gold comes in all through the fight.
        if (!m_rectBtnRoot.sceneObject.activeSelf || Player is not { } player)
            return;
        var (bag, wish) = (player.m_mergeBagMgr, player.GetWishPoolData());
        m_goWishRefreshTip.SetActive(wish.WishLastBagWeaponCnt > 0 && wish.WishBagWeaponLibID > 0);
        UICommonCfg.SetSprite(m_btnRefresh.GetComponent<Image>(), m_goWishRefreshTip.activeSelf ? "btn-confirm" : "btn-secondary");
        var (isFree, isEnough) = (bag.FreeRefreshCnt > 0, player.Gold >= bag.RefreshRequiredGold);
        m_goRefreshGoldIcon.SetActive(!isFree);
        m_imgRefreshAD.sceneObject.SetActive(!isFree && !isEnough && CanWatchForGold(out _));
        m_textRefreshGoldNum.text = isFree ? G.R(Texts.Battle.Free) : bag.RefreshRequiredGold.ToString();
        m_textRefreshGoldNum.color = isFree || isEnough ? Color.white : Color.Parse("FF8A8A");
    }

    public void RefreshTeamPlayerStage()
    {
        // A press that has come too late for the fight means nothing in it.
        var wasReady = m_PlyerReadyStage;
        m_PlyerReadyStage = IsTeam && IsMergeStage && Player?.ReadyStage > 0;
        m_goDisableClickMask.SetActive(m_PlyerReadyStage);
        // It ends at the sheet's rim. A super weapon merged from there would leave its materials' place empty in the fight.
        m_tfSuperWeaponRoot.sceneObject.SetActive(!m_PlyerReadyStage);
        // A second press was meant for the button that has just gone, and not for what lies in its place.
        if (m_PlyerReadyStage != wasReady)
            DEngineUtil.AddBehaviour<PressShield>(m_rectBtnRoot.sceneObject).Raise(RowWatch.Moment);
        RefreshBtn();
    }

    private static bool CanWatchForGold(out int left) =>
        BattleAdverts.IsLeft(ResDef.BattleParamFuncIdDef.ADGetBattleCurrency, out left, out _)
        && BattleAdverts.CanShow(AdType.AD_TYPE_BATTLE_GET_CURRENCY);

    public void OnClickRefreshBtn()
    {
        if (!BattleCoreSys.Instance.CheckLink() || Time.unscaledTime <= Math.Max(m_oldRefreshTime + m_refreshInvite, m_awaitsPiecesUntil))
            return;
        m_oldRefreshTime = Time.unscaledTime;
        if (m_curDragItemUid != 0 || BattleTurnTableUI.WasMeant)
            return;
        m_refreshDueUntil = Time.unscaledTime + LongestDelivery;
        OnUpdate();
    }

    /// <summary>What a last move has pushed out of the bag must lie beside it before anybody can ask about it.</summary>
    protected override void OnUpdate()
    {
        // Whoever is ready, has closed the bag or picked up new cells meanwhile is at something else.
        if (m_PlyerReadyStage || m_isEditorBagMode || !BattleSys.Instance.MergeWidgetIng)
            m_refreshDueUntil = float.MinValue;
        if (Time.unscaledTime > m_refreshDueUntil || m_curDragItemUid != 0 || BattleSys.Instance.AwaitsOwnCommands)
            return;
        m_refreshDueUntil = float.MinValue;
        Refresh();
    }

    private void Refresh()
    {
        if (BattleCoreSys.Instance.CheckBattleGoldEnough(out _))
            AskAboutOwnOnes(OrderPieces);
        else if (CanWatchForGold(out _))
            GameEvent.Get<IBattleUI>().ShowBattleADTip(AdType.AD_TYPE_BATTLE_GET_CURRENCY, null!);
        else
            UIManager.ShowTipMsg(Texts.Battle.NotEnoughCoins);
    }

    /// <summary>In a battle for two they take a moment to come. Until then a second press would pay for others, and these would never be seen.</summary>
    private void OrderPieces()
    {
        m_awaitsPiecesUntil = Time.unscaledTime + LongestDelivery;
        BattleCoreSys.Instance.GenNextBagItems();
    }

    /// <summary>Whoever presses again in the moment in which they come can't have seen them yet.</summary>
    private void EndWaitForPieces()
    {
        if (m_awaitsPiecesUntil > Time.unscaledTime)
            m_oldRefreshTime = Time.unscaledTime;
        m_awaitsPiecesUntil = float.MinValue;
    }

    private void OnClickRefreshByADBtn()
    {
        if (m_curDragItemUid == 0 && !BattleTurnTableUI.WasMeant && BattleCoreSys.Instance.CheckCanPack())
            AskAboutOwnOnes(static () => BattleAdverts.Show(AdType.AD_TYPE_BATTLE_RANDOM_BAG));
    }

    private void OnAdWatchNotify(AdType type)
    {
        if (type == AdType.AD_TYPE_BATTLE_RANDOM_BAG)
            BattleCoreSys.Instance.WatchADRandomBag();
    }

    public void OnClickFightBtn()
    {
        if (IsReadyToGo())
            AskAboutOwnOnes(GoToFight);
    }

    private static void GoToFight()
    {
        if (!BattleCoreSys.Instance.IsNextLevelNoEnterMerge())
        {
            BattleCoreSys.Instance.EndBagStage();
            return;
        }
        var question = Questions.Of(G.R(Texts.Battle.LastBag), BattleCoreSys.Instance.EndBagStage);
        question.m_pivotType = TextPivotType.Center;
        question.Show();
    }

    private void OnClickReadyBtn()
    {
        // What a team leaves beside the bag can still be packed in the fight, and after it.
        if (!IsReadyToGo() || !BattleCoreSys.Instance.CheckLink())
            return;
        m_refreshDueUntil = float.MinValue;
        BattleCoreSys.Instance.TeamPlayerStage(TeamSys.Instance.IsCurRoomHasOtherPlayers() ? Ready : ReadyAlone);
    }

    /// <summary>
    /// What lies beside the bag is gone after the next step. Nobody misses what was merely offered, but what he has had may lie there by mistake, and
    /// new cells and treasures for which the bag has room. Whoever is asked reads of all that he has had and all merged ones, or he would think the
    /// others safe.
    /// </summary>
    public void AskAboutOwnOnes(Action go)
    {
        var gifts = FindNewCells().Concat(FindTreasures()).ToList();
        if (gifts.Count == 0 && !FindPrecious().Any(IsOwn))
        {
            go();
            return;
        }
        var left = FindLeft(static item => item.IsPrecious || IsOwn(item) && !IsGift(item)).Concat(gifts).Select(NameOf).ToList();
        Questions
            .Of(
                G.R(
                    left.Count > 1 ? Texts.Battle.LeaveAllBehind : Texts.Battle.LeaveBehind,
                    left.Aggregate(static (names, name) => G.R(Texts.Battle.AndPiece, names, name))
                ),
                go
            )
            .Show();

        static string NameOf(BattleBagItemData piece)
        {
            var name = BagItemLooks.GetRow(piece)?.Name ?? "";
            return piece.MergeLv > 1 ? G.R(Texts.Battle.MergedPiece, name, piece.MergeLv) : name;
        }
    }

    private static IEnumerable<BattleBagItemData> FindPrecious() => FindLeft(static item => item.IsPrecious);

    /// <summary>The best one first, also those that no widget shows now.</summary>
    private static IEnumerable<BattleBagItemData> FindLeft(Func<BattleBagItemData, bool> matters) =>
        (Player?.GetMergeBagData().AllOutBagItemDatas ?? []).Where(matters).OrderByDescending(static item => item.MergeLv);

    /// <summary>They count only where there is room for them.</summary>
    private static bool IsGift(BattleBagItemData item) =>
        item.Type is BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG or BattleBagItemType.BATTLE_BAG_ITEM_TYPE_TREASURE;

    private static bool IsOwn(BattleBagItemData item) => item.Claim == BagItemClaim.Own;

    /// <summary>The belt brings more of them than anybody could use.</summary>
    private IEnumerable<BattleBagItemData> FindNewCells() =>
        m_battleMBConveyWidget != null
            ? []
            : (Player?.GetMergeBagData().AllOutBagItemDatas ?? []).Where(static item =>
                item is { Type: BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG, CurLockByAd: false }
                && (HasRoomForCells(item.GraphData) || IsOwn(item) && Ctrl.CanMakeRoom(item.GraphData))
            );

    /// <summary>Those of a hunt, however the rest is packed: the last move may have taken the place that one of them needs.</summary>
    private static IEnumerable<BattleBagItemData> FindTreasures()
    {
        if (LogicType != BattleLevelLogicType.GoldMatchType || Player?.GetMergeBagData() is not { } bag)
            return [];
        var room = bag.MapGridItems.Count(static cell => cell is { IsUnlock: true, LinkBagItem: null });
        return bag.AllOutBagItemDatas.Where(item =>
            item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_TREASURE
            && item.GraphData.Data.Cast<int>().Count(static cell => cell > 0) <= room
        );
    }

    private static bool HasRoomForCells(GridGraphData shape)
    {
        var cells = new List<int>();
        for (var x = 0; x < Ctrl.MaxX; x++)
        for (var y = 0; y < Ctrl.MaxY; y++)
            if (LiesOn(shape, x, y, needUnlock: false, cells) && Ctrl.CheckGridLink(cells))
                return true;
        return false;
    }

    private void OnClickNoReadyBtn()
    {
        if (m_curDragItemUid == 0 && BattleCoreSys.Instance.CheckLink())
            BattleCoreSys.Instance.TeamPlayerStage(NotReady);
    }

    private void OnClickReturnBattleBtn()
    {
        if (!BattleSys.Instance.MergeWidgetIng)
            return;
        GameEvent.Get<IBattleLogicEvent>().OnOpenMergeBag(false);
        BattleCoreSys.Instance.ReturnBatlle();
    }

    /// <summary>What was merged over many floors isn't lost with a slip beside "Fight".</summary>
    private void OnClickResetBtn()
    {
        if (
            m_allInBagItem.Count == 0
            && !FindPrecious().Any(IsOwn)
            && Player?.GetPetBagDatas().Exists(static pet => pet.PetBagWeaponList.Count > 0) != true
        )
            BattleCoreSys.Instance.ResetBagWeapon();
        else
            Questions.Of(G.R(Texts.Battle.AskReset), BattleCoreSys.Instance.ResetBagWeapon).Show();
    }

    private void OnClickSuperWeapponBtn()
    {
        if (BattleCoreSys.Instance.CheckCanPack())
            GameEvent.Get<IBattleUI>().ShowSuperWeaponMergeUI(0);
    }

    public bool IsReadyToGo()
    {
        if (m_curDragItemUid != 0 || BattleTurnTableUI.WasMeant)
            return false;
        if (m_allInBagItem.Count > 0)
            return true;
        UIManager.ShowTipMsg(Texts.Battle.BagIsEmpty);
        return false;
    }
}
