namespace Holm.Game;

using Holm.Battle;

/// <summary>Plays battles for a journey, with the commands that a hand would cause. The moves are those of <see cref="BagBot"/>.</summary>
internal sealed class PlainPlayer(Tour tour)
{
    // Seconds of game time.
    private const float LongestBattle = 3600,
        Pause = 0.25f;

    // Nobody looks meanwhile, and the simulation takes the same steps at any frame rate.
    private const float BattlePace = 0.1f;

    // More than any bag needs: a command that the battle refuses is not tried for ever.
    private const int MostMoves = 150;

    // Of the simulation, for each one of the screen.
    private const int FramesAhead = 90;

    private bool m_isPlaying,
        m_isFeeble,
        m_isListening;
    private Func<bool>? m_isReached;
    private bool? m_hasWon;
    private float m_nextMove;
    private int m_moves;

    /// <summary>He doesn't pause between moves, and fights that he has alone run ahead of the clock.</summary>
    public bool IsHurried { get; set; }

    /// <summary>What he makes of his battles.</summary>
    public BotHabits Habits { get; set; } = BotHabits.Taps;

    public bool HasWon => m_hasWon == true;

    private static BattleCoreSys Core => BattleCoreSys.Instance;
    internal static bool IsPacking =>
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
        m_nextMove = Time.unscaledTime + (IsHurried && BattleSys.Instance.IsSingleMode ? 0 : Pause);
        // An offer may be the very thing that is waited for.
        if (m_isReached?.Invoke() == true || Choose(player))
            return;
        if (!IsPacking)
            m_moves = 0;
        else if (player.ReadyStage == 0)
            Core.Send(Pack);
        if (IsHurried)
            RunAhead(player);
    }

    /// <summary>Takes what a window offers, as a click on a skill does.</summary>
    private bool Choose(BattlePlayer player)
    {
        if (player.GetCacheSkillData() is not [var offer, ..])
            return false;
        // An offer that is left from the last stage is shown only with the next one.
        if (UISys.Mgr.GetSortWindowList().FindLast(IsOffer) is not { } window)
            return false;
        if ((RandomSkillEventType)offer.RandomSkillEventType == RandomSkillEventType.Box)
            Core.SelectBoxSkill(offer.GID, offer.BuildIDs.Count);
        else
            Core.SelectRandomSkill(offer.GID, BagBot.Prefer(player, offer, Habits));
        window.Close();
        return true;

        static bool IsOffer(UIWindow window) => window.name.Contains("Random") || window.name.Contains("Skill");
    }

    /// <summary>Those that the battle waits for.</summary>
    private static string Monsters()
    {
        var gun = Core.GetCurBattlePlayer()?.PlayerEntity;
        var monsters = gun == null ? [] : gun.m_context.actorMgr.GetAllEnemyActors(gun.ActorEntitySide);
        return string.Join(
            ", ",
            monsters.Select(static monster => $"monster {monster.ActorConfigId} with {monster.ActorData.Hp} health at {monster.Position}")
        );
    }

    /// <summary>Plays until the goal is reached; without one, until the chapter ends.</summary>
    public IEnumerable<object?> Play(Func<bool>? isReached, bool isFeeble = false, bool mayEnd = false)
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
                () => goal() || IsOver() ? null : $"it is stuck at {UISys.Mgr.GetLogReportWindowName()}, before {Monsters()}",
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

    private void Pack(BattleRuntimeInput input, BattlePlayer player)
    {
        if (++m_moves > MostMoves)
            BagBot.Finish(player, input);
        else if (!m_isFeeble)
            BagBot.Move(player, input, Habits);
        else if (player.GetMergeBagData().AllInBagItemDatas.Count > 0 || !BagBot.Fill(player, input))
            BagBot.Finish(player, input);
    }

    private void RunAhead(BattlePlayer player)
    {
        var frames = 0;
        for (; frames < FramesAhead && IsUndisturbed(player); frames++)
            Core.RunFrameAhead();
        // The server doesn't believe in fights that took no time.
        if (frames > 0)
            tour.Skip(TimeSpan.FromSeconds((double)frames / BattleCoreUtil.FixedFps));

        static bool IsUndisturbed(BattlePlayer player) =>
            BattleSys.Instance is { CurBattleState: ClientBattleState.InBattle, IsSingleMode: true } battle
            && battle.IsInBattle()
            && battle.LogicVisual.IsFightStage()
            && Time.timeScale > 0
            && !player.IsDied()
            && player.GetCacheSkillData() is not [_, ..];
    }
}
