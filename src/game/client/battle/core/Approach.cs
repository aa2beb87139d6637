namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// Monsters come from beyond the upper edge, and nobody wants to look at an empty road. While none is within reach, the battle runs more frames in the
/// same time, so that they come running. The clock, the music and the windows keep their pace.
/// </summary>
public sealed class Approach
{
    // From the gun: a little more than weapons reach.
    private static readonly FP s_reach = 72 * FP.EN1;

    // Below the bars at the top: then most of a monster is seen.
    private const float Out = 0.5f;

    // Before anybody is seen, and once they come running.
    private const int FramesUnseen = 8,
        FramesMore = 3;

    // So many frames after the last one within reach has fallen, for what still flies.
    private const int Calm = 15;

    // The server believes in so many frames that took no time.
    private const int Most = 10 * 30;

    private int m_run,
        m_calm;
    private bool m_isSeen,
        m_isNear;

    public void Begin() => (m_run, m_calm, m_isSeen) = (0, Calm, false);

    /// <summary>After a frame that was due.</summary>
    public void RunAhead()
    {
        m_calm++;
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
        if (m_isNear)
            m_calm = 0;
        return m_run < Most && m_calm > Calm;
    }

    private void Look(ActorEntity gun)
    {
        m_isSeen = m_isNear = false;
        foreach (var monster in gun.m_context.actorMgr.GetAllEnemyActors(gun.ActorEntitySide))
        {
            m_isSeen |= monster.Position.z.AsFloat < FieldView.Top - Out;
            m_isNear |= (monster.Position - gun.Position).magnitude < s_reach;
        }
    }
}
