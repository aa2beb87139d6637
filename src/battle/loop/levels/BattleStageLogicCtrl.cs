namespace Holm.Battle;

/// <summary>Leads a battle through its stages; there is no way back.</summary>
public sealed class BattleStageLogicCtrl
{
    public BattleGamePlayStage CurStage { get; private set; }
    public BattleLevelLogic OwnerLogic { get; private set; } = null!;

    public void Init(BattleLevelLogic owner) => throw new NotImplementedException();
    public void AddStage(BattleGamePlayStage stageType, BattleStageLogicBase stageLogic) => throw new NotImplementedException();
    public void ChangeStage(BattleGamePlayStage stageType, bool isFirstEnter) => throw new NotImplementedException();
    public void Update() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
    public void FightEndAddHp() => throw new NotImplementedException();
    public void DropBoxItemInFightStage() => throw new NotImplementedException();

    /// <summary>A won battle ends only when this is false.</summary>
    public bool IsWaitFightStage() => throw new NotImplementedException();
}
