namespace Holm.Battle;

/// <summary>How two buff states get along.</summary>
public enum StateRelateType
{
    StateExist,
    StateMutex,
    StateReplace,
    StateReplaceAndMutex,
}

/// <summary>Buffs with their stack rows, and the rules of buff states.</summary>
public sealed class BuffConfigMgr : FSingleton<BuffConfigMgr>
{
    public BuffConfigClient? GetBuffConfig(int buffID) => throw new NotImplementedException();
    public BuffStateForbidRule? GetBuffForbidRule(int buffStateId) => throw new NotImplementedException();
    public StateRelateType GetStateRelate(int x, int y) => throw new NotImplementedException();
    public void SetMatrix(int x, int y, StateRelateType type) => throw new NotImplementedException();
}
