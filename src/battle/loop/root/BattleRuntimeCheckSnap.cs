namespace Holm.Battle;

/// <summary>A battle's result, to compare with that of another run.</summary>
public sealed class BattleRuntimeCheckSnap
{
    public uint OnlyBattleUseTime;
    public byte IsWin;
    public List<BattlePlayRuntimeData> m_listPlayerData = [];
    public List<BattleMonsterData> m_listMonsterData = [];

    public void Snap(Battle battle) => throw new NotImplementedException();
}

public sealed class BattleMonsterData
{
    public uint m_actorID;
    public uint m_resId;
    public int m_hp;
    public TSVector m_pos;
}
