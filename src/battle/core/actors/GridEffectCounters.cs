namespace Holm.Battle;

/// <summary>Counts how often each grid effect has been given to one actor.</summary>
internal sealed class GridEffectCounters
{
    private readonly List<GridEffectCntData> m_counters = [];

    public GridEffectCntData GetOrCreate(uint effectId)
    {
        foreach (var present in m_counters)
            if (present.EffectId == effectId)
                return present;
        var counter = FMemPool<GridEffectCntData>.Instance.Alloc();
        counter.EffectId = effectId;
        m_counters.Add(counter);
        return counter;
    }

    /// <summary>Counts one more, unless the effect has reached its limit.</summary>
    public bool TryCount(uint effectId)
    {
        var counter = GetOrCreate(effectId);
        if (!counter.CheckCanAdd())
            return false;
        counter.AddCnt();
        return true;
    }

    public void Clear()
    {
        foreach (var counter in m_counters)
            FMemPool<GridEffectCntData>.Instance.Free(counter);
        m_counters.Clear();
    }
}
