namespace Holm.Battle;

public static class BattleMapHelper
{
    public static ActorEntitySide IdxToActorEntitySide(int idx) => throw new NotImplementedException();
    public static MapInfo? GetMapInfo(uint mapId) => throw new NotImplementedException();
}

public sealed class MapInfo(LevelMapConfig cfg)
{
    public LevelMapConfig m_cfg { get; } = cfg;
}
