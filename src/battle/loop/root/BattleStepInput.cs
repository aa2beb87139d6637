namespace Holm.Battle;

/// <summary>The input of the battle that runs beside another to find where they differ.</summary>
public sealed class BattleStepInput : BattleInput
{
    public bool SetFrameInputData(PbReadBuf? readBuff) => throw new NotImplementedException();
    protected override void CollectInput(uint frameId) => throw new NotImplementedException();
}
