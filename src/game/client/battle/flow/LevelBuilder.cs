namespace Holm.Game;

/// <summary>Puts the land of a battle into the world. It stays, with its weather, while the next stage has the same.</summary>
public sealed class LevelBuilder
{
    private uint m_curMapId;
    private SceneObject? m_mapObj;

    /// <summary>A browser has to fetch the land first.</summary>
    public static System.Collections.IEnumerator PreloadLevelDataWebGL(uint mapId) =>
        BattleCorePreCache.Download(LevelCfgMgr.Instance.GetMapCfg(mapId) is { } map ? [map.BackgroundPath] : []);

    public void CreateLevelObj(LevelMapConfig map)
    {
        if (m_curMapId == map.MapID)
            return;
        OnDestroy(0);
        m_curMapId = map.MapID;
        m_mapObj = WorldObjects.Alloc(map.BackgroundPath, BattleSys.Instance.TransBattleRoot);
    }

    /// <summary>Before a next stage it stays until that has its own land, or the sky would be seen.</summary>
    public void OnDestroy(uint nextMapId)
    {
        if (nextMapId != 0)
            return;
        BattleSys.Instance.MapEffMgr.Destroy();
        WorldObjects.Free(m_mapObj);
        (m_mapObj, m_curMapId) = (null, 0);
    }
}
