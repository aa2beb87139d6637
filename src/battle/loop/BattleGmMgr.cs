namespace Holm.Battle;

public delegate void HandleGM(List<string> args);

/// <summary>Commands for testers, by their word. The battle itself knows none.</summary>
public sealed class BattleGmMgr : BattleSystem
{
    public Dictionary<string, HandleGM> m_dictCmd = [];
    public List<string> m_commendList = [];
    public bool IsPauseMatch;
}
