namespace Holm.Battle;

/// <summary>A stage of a chapter for two players behind one wall.</summary>
public sealed class TeamLevelLogic(BattleContext context) : WaveLevelLogic(context, BattleLevelLogicType.TeamworkType)
{
    private const byte Ready = 1;
    private const byte ReadyAlone = 2;

    // Zero while no win is pending.
    private FP m_battleFinishWinDelayTime;

    /// <summary>Whether all have packed, by what each has said. Whoever is ready alone speaks for a mate who has left, ready or not.</summary>
    public static bool AreReady<T>(IReadOnlyList<T> players, Func<T, byte> readyStage)
    {
        var ready = 0;
        for (var i = 0; i < players.Count; i++)
        {
            var stage = readyStage(players[i]);
            if (stage == ReadyAlone)
                return true;
            if (stage == Ready)
                ready++;
        }
        return ready == players.Count;
    }

    // Boxes don't hold the win up here.
    public override void OnSetDropItemInFightStage(FP openTime) { }

    // In a chapter builds are offered, not given.
    protected override void OnPlayerReady(BattlePlayer player) { }

    /// <summary>The captain stands on the left, everyone else on the right.</summary>
    protected override (FP X, FP Mirror) GetPlayerPlace(BattlePlayer player, ChapterConfig chapter)
    {
        if (!IsMultiPlayerBattle())
            return base.GetPlayerPlace(player, chapter);
        FP mirror = player.PlayerID == GetCaptainRoleID() ? -1 : 1;
        return (chapter.TeamPlayerPosX * mirror, mirror);
    }

    protected override void OnUpdate()
    {
        if (m_context.IsBattleFinish)
            return;
        if (m_battleFinishWinDelayTime > FP.Zero)
        {
            SendVisualEvent(EntityVisualEvent.LEVEL_TEAM_UPDATE_WAIT_TIME, m_battleFinishWinDelayTime - m_context.time, canMerged: true);
            if (m_context.time >= m_battleFinishWinDelayTime)
                BattleFinish(true);
            return;
        }
        CheckPlayers();
        UpdateFight();
    }

    /// <summary>Between two stages the players get a moment; the chapter's last stage is won at once.</summary>
    protected override void OnWon()
    {
        if (CurIsLastStage())
        {
            BattleFinish(true);
            return;
        }
        m_battleFinishWinDelayTime = m_context.time + ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.TeamUpWaitTime);
        SendVisualEvent(EntityVisualEvent.LEVEL_TEAM_DELAY_WIN_TIME, canMerged: true);
    }

    /// <summary>One death loses the battle. When everybody is ready the fight begins.</summary>
    private void CheckPlayers()
    {
        foreach (var player in Players)
            if (player.IsDied())
                BattleFinish(false);
        if (AreReady(Players, static player => player.ReadyStage))
            ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
    }
}
