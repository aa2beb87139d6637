/*
 * Keeps one saved wall level for each player, whose table row gives both the attributes for
 * strength and the price of the next level. RaiseLevel pays, raises and reports the level, then
 * leaves it to Tell to send it.
 */
namespace Holm.Server;

/// <summary>The city wall: each level costs bricks and adds health.</summary>
internal sealed class CityWall : Feature
{
    public override void Route(Routes routes) => routes.On<CSCityWallUpLvReq, CSCityWallUpLvRes>(RaiseLevel);

    /// <summary>
    /// The first level is reported here, as RaiseLevel reports just those after it.
    /// </summary>
    public override void OnCreate(Player player) => player.Reached(BehaviorType.BEHAVIOR_WALL_LEVEL, player.State<State>().Level);

    public override void OnEnter(Player player) => Tell(player);

    public override void AddStrength(Player player, Strength strength) => strength.Add(RowOf(player).AttrList);

    /// <summary>
    /// Half the player's level, kept between 1 and the number of rows: level 40 gives 20 if there
    /// are so many, level 1 gives 0 and so 1. The upper limit fits as long as the table's levels
    /// run from 1 without gaps.
    /// </summary>
    public override void MakeUp(Player player, Standing standing) =>
        player.State<State>().Level = Math.Clamp(standing.Level / 2, 1, Tables.All<CityWallConfig>().Count);

    private void RaiseLevel(Player player, CSCityWallUpLvReq request, CSCityWallUpLvRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_CITY_WALL);
        var row = RowOf(player);
        Refuse.If(Tables.Find<CityWallConfig>(row.Level + 1) == null, Why.AtTheTop);

        player.Wallet.TakeGoods(row.CostItemID, row.CostItemCnt);
        player.Reached(BehaviorType.BEHAVIOR_WALL_LEVEL, ++player.State<State>().Level);
        player.Later(Tell);
    }

    private CityWallConfig RowOf(Player player) => Tables.Row<CityWallConfig>(player.State<State>().Level);

    private static void Tell(Player player) => player.Push(new CSNotifyCityWallData { Level = player.State<State>().Level });

    [Saved("CityWall.State")]
    private sealed class State
    {
        public int Level = 1;
    }
}
