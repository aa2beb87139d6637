/*
 * Keeps together what belongs to one battle: the context it is built with, its step, its GM
 * manager, its commands and its outcome. Context and InputSet exist from construction and are
 * never replaced, while the other properties can be set only inside the class. IsBattleWin is a
 * public field that other code can write too.
 */
namespace Holm.Battle;

/// <summary>One battle: its systems in order, its rules, its record and its result.</summary>
public sealed class Battle(BattleContext context)
{
    public bool IsBattleWin;
    public BattleContext Context { get; } = context;
    /// <summary>
    /// Null on a new battle in spite of its type, and so is GmMgr.
    /// </summary>
    public BattleStep BattleStep { get; private set; } = null!;
    public BattleGmMgr GmMgr { get; private set; } = null!;
    public int CurBattleType { get; private set; }
    public bool HasBattleProcessFinish { get; private set; }
    public InputCmdDataSet InputSet { get; } = new();

    public bool Create() => throw new NotImplementedException();
    public bool StartLevel(StartLevelParam startParam, BattleInput input, BattleStep step) => throw new NotImplementedException();
    public void FixedUpdate(uint frameId) => throw new NotImplementedException();
    public void ProcessBattleFin(uint frameId) => throw new NotImplementedException();
    public BattleRuntimeCheckSnap GetCurrSnap() => throw new NotImplementedException();
    public void RefreshSnap() => throw new NotImplementedException();
    public bool IsStartBattle() => throw new NotImplementedException();
    public bool IsMultiPlayerBattle() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
