namespace Holm.Battle;

/// <summary>Counts how often each grid effect has been given to one actor.</summary>
internal sealed class GridEffectCounters
{
    private readonly Dictionary<uint, GridEffectCntData> m_counters = [];

    public GridEffectCntData GetOrCreate(uint effectId)
    {
        if (m_counters.TryGetValue(effectId, out var counter)) return counter;
        counter = FMemPool<GridEffectCntData>.Instance.Alloc();
        counter.EffectId = effectId;
        m_counters.Add(effectId, counter);
        return counter;
    }

    /// <summary>Counts one more, unless the effect has reached its limit.</summary>
    public bool TryCount(uint effectId)
    {
        var counter = GetOrCreate(effectId);
        if (!counter.CheckCanAdd()) return false;
        counter.AddCnt();
        return true;
    }

    public void Clear()
    {
        // Free counters are all alike, so their order doesn't matter.
        foreach (var counter in m_counters.Values) FMemPool<GridEffectCntData>.Instance.Free(counter);
        m_counters.Clear();
    }
}
