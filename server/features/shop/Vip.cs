/*
 * Works out a player's VIP level from Payments.PaidInAll whenever it is asked for and saves
 * nothing itself. The level adds to stamina here and to the shop refreshes in Shops.
 */
namespace Holm.Server;

/// <summary>A level for all that the player has paid.</summary>
internal sealed class Vip : Feature, IPaymentListener
{
    /// <summary>
    /// Takes the last row whose NeedScore is met, so rows must rise by NeedScore and the first must
    /// be within reach of 0, or Last throws. With rows at 0, 100 and 500, a score of 120 gives the
    /// second.
    /// </summary>
    public VipConfig LevelOf(Player player) => Tables.All<VipConfig>().Last(row => row.NeedScore <= Payments.PaidInAll(player));

    public override int MoreStamina(Player player) => LevelOf(player).MaxStmaAdd;

    public override void OnEnter(Player player)
    {
        var config = new CSNotifyVipCfg();
        config.LevelCfgCnt = (uint)
            config.LevelCfgList.Fill(
                Tables
                    .All<VipConfig>()
                    .Select(row => new CSVipLevelCfgEntry
                    {
                        VipLevel = (uint)row.VipLevel,
                        NeedScore = (uint)row.NeedScore,
                        MaxStmaAdd = (uint)row.MaxStmaAdd,
                        ShopRefreshCnt = (uint)row.ShopRefreshCnt,
                    })
            );
        player.Push(config);
        Tell(player);
    }

    public void OnPaid(Player player, MoneyGoodsConfig goods) => player.Later(Tell);

    private void Tell(Player player) =>
        player.Push(
            new CSNotifyVipData
            {
                VipLevel = (uint)LevelOf(player).VipLevel,
                VipScore = (uint)Payments.PaidInAll(player),
                IsRecvDaily = 1,
            }
        );
}
