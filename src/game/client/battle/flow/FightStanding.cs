namespace Holm.Game;

/// <summary>
/// Lets the server know how a fight stands that can't begin anew as often as one likes. If the game is closed in the midst of it, it counts like that.
/// </summary>
internal sealed class FightStanding
{
    private const float Interval = 3;

    private readonly CSLevelVerifyBattleReq m_record = new();
    private float m_nextTime;
    private uint m_toldFrame;

    public void Update()
    {
        var battle = BattleSys.Instance;
        if (
            GameTime.unscaledTime < m_nextTime
            || battle is not { CurBattleState: ClientBattleState.InBattle, IsClientOnly: false, IsSingleMode: true }
            || battle.DataMgr.ChapterType is ChapterType.CHAPTER_TYPE_NORMAL or ChapterType.CHAPTER_TYPE_DIFFICULTY
            || BattleCoreSys.Instance.CurrentBattle is not { } running
            || running.InputSet.TotalRunFrameCount == m_toldFrame
            || !GameClient.Instance.IsEntered
        )
            return;
        m_nextTime = GameTime.unscaledTime + Interval;
        m_toldFrame = running.InputSet.TotalRunFrameCount;
        var written = new PbWriteBuf(m_record.InputData.Data, m_record.InputData.Data.Length);
        if (!running.InputSet.ToSerilizeData(written))
            return;
        (m_record.BattleGID, m_record.Stage, m_record.InputData.DataSize) = (
            battle.DataMgr.BattleGID,
            battle.DataMgr.GetCurStage(),
            written.position
        );
        Net.Send(m_record);
    }
}
