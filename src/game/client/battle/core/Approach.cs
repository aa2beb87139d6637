namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// Monsters come from beyond the upper edge, and nobody wants to look at an empty road. While it is, the battle runs more frames in the same time, and so
/// it does until the first monsters of a fight are within reach: they come running. The clock, the music and the windows keep their pace.
/// </summary>
public sealed class Approach
{
    // From the gun: a little more than weapons reach.
    private static readonly FP s_reach = 72 * FP.EN1;

    // Before anybody is seen, and once they come running.
    private const int FramesUnseen = 8,
        FramesMore = 3;

    // The server believes in so many frames that took no time.
    private const int Most = 10 * 30;

    private int m_run;
    private bool m_hasMet,
        m_isSeen;

    public void Begin() => (m_run, m_hasMet, m_isSeen) = (0, false, false);

    /// <summary>After a frame that was due.</summary>
    public void RunAhead()
    {
        for (var i = 0; IsOnTheWay() && i < (m_isSeen ? FramesMore : FramesUnseen); i++)
        {
            BattleCoreSys.Instance.RunFrameAhead();
            m_run++;
        }
    }

    private bool IsOnTheWay()
    {
        var core = BattleCoreSys.Instance;
        if (core.IsInRelayBattle || core.IsVisitMode || core.IsCurrBattleFinish() || Time.timeScale <= 0)
            return false;
        if (core.GetCurBattlePlayer() is not { PlayerEntity: { } gun } player || player.IsDied() || player.GetCacheSkillData() is [_, ..])
            return false;
        // What lies on the field is picked up in its own time.
        if (!BattleSys.Instance.LogicVisual.IsFightStage() || !player.m_dropItemMgr.IsEmpty)
            return false;
        Look(gun);
        return m_run < Most && !(m_hasMet && m_isSeen);
    }

    private void Look(ActorEntity gun)
    {
        m_isSeen = false;
        foreach (var monster in gun.m_context.actorMgr.GetAllEnemyActors(gun.ActorEntitySide))
        {
            m_isSeen |= monster.Position.z.AsFloat < FieldView.Top;
            m_hasMet |= (monster.Position - gun.Position).magnitude < s_reach;
        }
    }
}
