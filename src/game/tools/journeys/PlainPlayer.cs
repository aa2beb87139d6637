namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// Plays battles for a journey, with the commands that a hand would cause: merges what can be merged, places what fits, draws as long as
/// there are coins, and takes the first skill that is offered.
/// </summary>
internal sealed class PlainPlayer(Tour tour)
{
    // Seconds of game time.
    private const float LongestBattle = 3600,
        Pause = 0.25f;

    // Nobody looks meanwhile, and the simulation takes the same steps at any frame rate.
    private const float BattlePace = 0.1f;

    // More than any bag needs: a command that the battle refuses is not tried for ever.
    private const int MostMoves = 150;

    private readonly List<int> m_cells = [];
    private bool m_isPlaying,
        m_isFeeble,
        m_isListening;
    private Func<bool>? m_isReached;
    private bool? m_hasWon;
    private float m_nextMove;
    private int m_moves;

    private static BattleCoreSys Core => BattleCoreSys.Instance;
    private static bool IsPacking =>
        BattleSys.Instance is { CurBattleState: ClientBattleState.InBattle } battle
        && battle.IsInBattle()
        && battle.LogicVisual.GetCurGamePlayStage() == BattleGamePlayStage.MergeBagStage
        && !UISys.Mgr.CheckWindowValid<LoadingUI>();

    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("battle", []) => Play(null),
            ("battle", ["win"]) => Tour.Join(Play(null), Tour.WaitWhile(() => m_hasWon == false ? "it was lost" : null, 0)),
            ("battle", ["lose"]) => Tour.Join(
                Play(static () => UISys.Mgr.CheckWindowValid<BattleReliveUI>(), isFeeble: true, mayEnd: true),
                Tour.WaitWhile(() => m_hasWon == true ? "even one piece has won it: take a harder chapter" : null, 0)
            ),
            ("battle", ["wave", var wave]) => Play(() =>
                IsPacking && BattleSys.Instance.DataMgr.LevelBaseCfg?.Stage >= TourScript.Number(wave)
            ),
            ("battle", ["fight"]) => Play(static () => BattleSys.Instance.IsInBattle() && BattleSys.Instance.LogicVisual.IsFightStage()),
            ("battle", ["decided"]) => Play(static () => BattleSys.Instance.CurBattleState == ClientBattleState.WaitFinStage),
            ("battle", ["until", var node]) => Play(() => TourNodes.FindAll(node).Count > 0),
            ("battle", ["until", var node, "meets", var other]) => Play(() => Meet(node, other)),
            ("battle", ["give-up"]) => Tour.Join(
                Tour.WaitWhile(static () => BattleSys.Instance.CurBattleState == ClientBattleState.InBattle ? null : "there is no battle"),
                Tour.Do(static () => BattleSys.Instance.StopBattle(true))
            ),
            ("autoplay", ["on" or "off"]) => Tour.Do(() => m_isPlaying = words[0] == "on"),
            _ => null,
        };

    /// <summary>Whether one node of the first name is seen where one of the second is, on the field or in a window.</summary>
    private static bool Meet(string name, string other)
    {
        const float Near = 0.06f;

        return TourNodes
            .FindAll(name)
            .Exists(one => TourNodes.FindAll(other).Exists(two => Vector2.Distance(PlaceOf(one), PlaceOf(two)) < Near * Screen.height));

        static Vector2 PlaceOf(Transform node) =>
            (
                node is RectTransform || node.sceneObject.layer == GameLayer.UILayer ? UISys.Mgr.Camera : UISys.BattleCamera!
            ).WorldToScreenPoint(node.position);
    }

    /// <summary>Once in each frame.</summary>
    public void Update()
    {
        if (
            !m_isPlaying
            || Time.unscaledTime < m_nextMove
            || !BattleSys.Instance.IsInBattle()
            || Core.GetCurBattlePlayer() is not { } player
        )
            return;
        m_nextMove = Time.unscaledTime + Pause;
        // An offer may be the very thing that is waited for.
        if (m_isReached?.Invoke() == true || Choose(player))
            return;
        if (!IsPacking)
            m_moves = 0;
        else if (player.ReadyStage == 0 && (++m_moves > MostMoves || !Pack(player)))
            BeginFight();
    }

    /// <summary>Takes what a window offers, as a click on its first skill does.</summary>
    private static bool Choose(BattlePlayer player)
    {
        if (player.GetCacheSkillData() is not [var offer, ..])
            return false;
        // An offer that is left from the last stage is shown only with the next one.
        if (UISys.Mgr.GetSortWindowList().FindLast(IsOffer) is not { } window)
            return false;
        if ((RandomSkillEventType)offer.RandomSkillEventType == RandomSkillEventType.Box)
            Core.SelectBoxSkill(offer.GID, offer.BuildIDs.Count);
        else
            Core.SelectRandomSkill(offer.GID, 0);
        window.Close();
        return true;

        static bool IsOffer(UIWindow window) => window.name.Contains("Random") || window.name.Contains("Skill");
    }

    private static void BeginFight()
    {
        if (Core.IsMultiPlayerBattle())
            Core.TeamPlayerStage(1);
        else
            Core.EndBagStage();
    }

    private static bool Merge(List<BattleBagItemData> pieces)
    {
        foreach (var piece in pieces.Where(static piece => !piece.IsMaxLv()))
        {
            if (pieces.Find(other => other != piece && other.ItemID == piece.ItemID && other.MergeLv == piece.MergeLv) is not { } same)
                continue;
            var (from, to) = same.GridIdx < 0 ? (same, piece) : (piece, same);
            if (to.GridIdx >= 0)
                Core.MoveBagItem(from.uid, to.GridIdx);
            else
                Core.OutBagMerge(from.uid, to.uid);
            return true;
        }
        return false;
    }

    /// <summary>Plays until the goal is reached; without one, until the chapter ends.</summary>
    private IEnumerable<object?> Play(Func<bool>? isReached, bool isFeeble = false, bool mayEnd = false)
    {
        if (!m_isListening)
            Net.On<CSNotifyFinChapter>(result => m_hasWon = result.IsFinChapter != 0);
        m_isListening = true;
        m_hasWon = null;
        foreach (var frame in Tour.WaitWhile(() => BattleSys.Instance.IsInBattle() || m_hasWon != null ? null : "there is no battle", 60))
            yield return frame;

        var pace = tour.pace;
        tour.pace = BattlePace;
        m_isPlaying = true;
        m_isFeeble = isFeeble;
        m_isReached = isReached;
        var goal = () => isReached?.Invoke() == true;
        foreach (
            var frame in Tour.WaitWhile(
                () => goal() || IsOver() ? null : $"it is stuck at {UISys.Mgr.GetLogReportWindowName()}",
                LongestBattle
            )
        )
            yield return frame;
        m_isPlaying = m_isFeeble = false;
        m_isReached = null;
        tour.pace = pace;
        if (isReached != null && !mayEnd && !goal())
        {
            foreach (var frame in Tour.WaitWhile(() => goal() ? null : "the battle has ended before that"))
                yield return frame;
        }
    }

    private bool IsOver() =>
        m_hasWon != null || BattleSys.Instance.CurBattleState == ClientBattleState.None || UISys.Mgr.CheckWindowValid<BattleResultUI>();

    /// <summary>Does one thing; false when there is nothing left to do.</summary>
    private bool Pack(BattlePlayer player)
    {
        var bag = player.GetMergeBagData();
        if (m_isFeeble && bag.AllInBagItemDatas.Count > 0)
            return false;
        if (!m_isFeeble && Merge(bag.AllItemDatas.FindAll(static piece => !piece.CurLockByAd)))
            return true;
        var offered = bag.AllOutBagItemDatas.Where(static piece => !piece.CurLockByAd);
        foreach (var piece in offered.OrderByDescending(static piece => piece.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON))
        {
            var cell = Enumerable.Range(0, bag.GridCnt).FirstOrDefault(cell => IsFree(player, piece, cell), -1);
            if (cell < 0)
                continue;
            Core.MoveBagItem(piece.uid, cell);
            return true;
        }
        if (!player.CheckGoldCanRandomBag(out _))
            return false;
        Core.GenNextBagItems();
        return true;
    }

    private bool IsFree(BattlePlayer player, BattleBagItemData piece, int cell)
    {
        var (manager, grid) = (player.m_mergeBagMgr, player.GetMergeBagData().MapGridItems);
        if (piece.Type != BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG)
            return manager.CheckCanMoveBagItem(piece, cell, m_cells) && m_cells.TrueForAll(taken => grid[taken].LinkBagItem == null);
        if (!manager.CheckInTotalGrid(piece, cell))
            return false;
        manager.GetBagItemOccupyGrid(piece, cell, m_cells);
        return !m_cells.Exists(taken => grid[taken].IsUnlock);
    }
}
