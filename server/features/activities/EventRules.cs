namespace Holm.Server;

internal static class EventRules
{
    public static EventRuleConfig Events(this Tables tables) => tables.All<EventRuleConfig>()[0];

    /// <summary>For a time of completion, of which the game only asks whether there is one.</summary>
    public static uint NowIf(this Clock clock, bool isComplete) => isComplete ? clock.Now : 0;

    /// <summary>1 on the first day of a run.</summary>
    public static int DayOf(this Run run, Player player) => player.Role.Day - run.FirstDay + 1;

    /// <summary>Gives the rewards of a row, and lists them for a reply.</summary>
    public static CSBootyAwardList Reward(this Player player, params IEnumerable<ResGoods> goods) =>
        player.Wallet.Give(player.World.Tables.GiftsOf(goods)).ToAwards();
}
