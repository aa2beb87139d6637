namespace Holm.Game;

// Battles with others.
public sealed partial class BattleSys
{
    private readonly RelayBattleMgr m_relayMgr = new();
    private uint m_currBattleSeq;

    /// <summary>A connection that comes about after a newer battle was asked for is too late.</summary>
    public void EnterLevelFromRelay(uint battleSeq, BattleParam battleParam, RelayBattleStartParam relayParam)
    {
        if (battleSeq == m_currBattleSeq)
            BeginEnterLevel(DataMgr.GenStartLevelParam(), battleParam, relayParam);
        else
            DLogger.EditorFatal("battle seq not match: {0}, {1}", battleSeq, m_currBattleSeq);
    }

    public bool CheckRelayWaitState() => m_relayMgr.IsWaitReady;

    /// <summary>A battle for two runs, or is still to be reached.</summary>
    public bool HasRelayBattle => m_relayMgr.Status != RelayBattleStatus.StatusInit;

    /// <summary>Only in a battle for two: the battle isn't yet what the player has made of it.</summary>
    public bool AwaitsOwnCommands => m_relayMgr.AwaitsOwnCommands;

    public void RelayReset() => m_relayMgr.Reset();

    private void UpdateRelay() => m_relayMgr.Update();
}
