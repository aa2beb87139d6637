/*
 * Captures the outcome of a battle as plain values: the fight time, whether it was won, the
 * players' data and the monsters still alive. Snap fills the object from the battle's current
 * state and can be called again, each call replacing what the last one held.
 */
namespace Holm.Battle;

/// <summary>A battle's result, to compare with that of another run.</summary>
public sealed class BattleRuntimeCheckSnap
{
    public uint OnlyBattleUseTime;
    public byte IsWin;
    public List<BattlePlayRuntimeData> m_listPlayerData = [];
    public List<BattleMonsterData> m_listMonsterData = [];

    public void Snap(Battle battle)
    {
        var context = battle.Context;
        OnlyBattleUseTime = (uint)context.logic.GetBattleFightTime().AsInt;
        IsWin = (byte)(battle.IsBattleWin ? 1 : 0);
        // Without clearing, a second Snap would append its players and monsters to those of the
        // first.
        m_listPlayerData.Clear();
        m_listMonsterData.Clear();
        foreach (var player in context.playerMgr.m_listBattlePlayer)
        {
            var data = new BattlePlayRuntimeData();
            data.Snap(player);
            m_listPlayerData.Add(data);
        }
        foreach (var actor in context.actorMgr.m_listActor)
        {
            // Dead monsters are left out even while they are still in the actor list, as are
            // actors of other types.
            if (actor.ActorType != ActorEntityType.eMonster || actor.IsDied)
                continue;
            m_listMonsterData.Add(
                new BattleMonsterData
                {
                    m_actorID = actor.ActorID,
                    m_resId = actor.ActorConfigId,
                    m_hp = actor.ActorData.Hp,
                    m_pos = actor.Position,
                }
            );
        }
    }
}

public sealed class BattleMonsterData
{
    public uint m_actorID;
    public uint m_resId;
    public int m_hp;
    public TSVector m_pos;
}
