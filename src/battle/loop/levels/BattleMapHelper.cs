/*
 * Turns a player's index into its side and a map id into a MapInfo around its configuration;
 * unknown input gives SideNone or null, so callers have to handle both.
 */
namespace Holm.Battle;

public static class BattleMapHelper
{
    /// <summary>The side of a player by its place among the players.</summary>
    public static ActorEntitySide IdxToActorEntitySide(int idx) =>
        idx switch
        {
            0 => ActorEntitySide.SideAtk,
            1 => ActorEntitySide.SideDef,
            _ => ActorEntitySide.SideNone,
        };

    public static MapInfo? GetMapInfo(uint mapId) => BattleConfigMgr.Instance.GetMapCfg(mapId) is { } cfg ? new MapInfo(cfg) : null;
}

public sealed class MapInfo(LevelMapConfig cfg)
{
    public LevelMapConfig m_cfg { get; } = cfg;
}
