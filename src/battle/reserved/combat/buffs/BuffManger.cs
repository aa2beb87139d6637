namespace Holm.Battle;

public sealed partial class BuffManger
{
    /// <summary>Removes every buff that carries the state, the last one first.</summary>
    public void RmvBuffByState(BuffStateID buffState)
    {
        var buffIds = new List<int>();
        GetBuffIdByStateId((int)buffState, buffIds);
        for (var i = buffIds.Count - 1; i >= 0; i--)
            RmvBuff(buffIds[i]);
    }
}
