namespace Holm.Game;

using Holm.Battle;

/// <summary>The points of a model where things hang: its own, found by name, and those that were put there.</summary>
public sealed class GoDummyPoint
{
    private readonly Dictionary<DummyPoint, Transform?> m_dummyCacheMap = [];
    private readonly Dictionary<DummyPoint, Transform> m_staticDummyCacheMap = [];
    private Transform? m_goRootTrans;

    public void Refresh(Transform? root)
    {
        m_goRootTrans = root;
        m_dummyCacheMap.Clear();
    }

    public void Clear()
    {
        Refresh(null);
        m_staticDummyCacheMap.Clear();
    }

    public void AddStaticDummyPoint(DummyPoint point, Transform trans) => m_staticDummyCacheMap[point] = trans;

    /// <summary>A point that the model hasn't is looked for once.</summary>
    public Transform? GetDummyPoint(DummyPoint point)
    {
        if (point is DummyPoint.DM_NONE or DummyPoint.DM_MAX)
            return null;
        if (m_staticDummyCacheMap.TryGetValue(point, out var trans) || m_dummyCacheMap.TryGetValue(point, out trans))
            return trans;
        return m_dummyCacheMap[point] = AvatarDefine.GetDummyPointName(point) is { } name
            ? DEngineUtil.FindChildByName(m_goRootTrans, name)
            : null;
    }
}
