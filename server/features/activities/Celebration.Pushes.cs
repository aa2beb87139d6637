/*
 * Builds the messages that show this event to the client: signed days, daily tasks, the race and
 * the packs. Each of the four has a Describe method, which turns tables into rules that are the
 * same for all players, and a Tell method, which pushes one player's state from WeekOf, the deeds
 * and the current run. TallAll's counterpart for a single part is its Tell method, which sends the
 * state without the rules. In the lists, a counter in the message is both the next free index and
 * the final length.
 */
namespace Holm.Server;

// The game counts the records of days and boxes, so only claimed ones are listed. An end is the first second that is closed.
internal sealed partial class Celebration
{
    /// <summary>
    /// Sent as PPPmentMethod, so the client depends on these numbers.
    /// </summary>
    private const uint ForMoney = 1,
        ForDiamonds = 2;

    private void TellAll(Player player)
    {
        // Checked first because three of the Tell methods below ask for the run with
        // Calendar.Require, not with Find. Each part's rules go ahead of its state, which refers
        // to them by day, ID, score or rank only.
        if (!Calendar.IsOpen(player, Type))
            return;
        player.Push(DescribeDays());
        TellDays(player);
        player.Push(DescribeTasks());
        TellTasks(player);
        player.Push(DescribeRace());
        TellRace(player);
        player.Push(DescribePacks());
        TellPacks(player);
    }

    private CSNotifyXianJieActSignCfg DescribeDays()
    {
        // One price holds for every late day, since it stands in the head of the message and not
        // in the entries.
        var config = new CSNotifyXianJieActSignCfg
        {
            ReSignMoneyType = (uint)CurrencyType.CURRENCY_DIAMOND,
            ReSignMoneyCount = (uint)Tables.Events().LateDiamonds,
        };
        foreach (var day in Tables.Group<EventDayConfig>((int)Type))
        {
            var entry = new CSXianJieActSignCfgEntry { Days = (uint)day.Day };
            // All rewards of a day go into one award list, so BootyAwardCnt ends at 1 for each
            // day.
            entry.BootyAwardList[entry.BootyAwardCnt++] = Tables.AwardsOf(day.Rewards);
            config.ConfigList[config.ConfigCnt++] = entry;
        }
        return config;
    }

    private CSNotifyXianJieActTaskCfg DescribeTasks()
    {
        var config = new CSNotifyXianJieActTaskCfg();
        foreach (var task in Tasks)
            config.CfgList[config.CfgCnt++] = new CSXianJieActTaskCfgEntry
            {
                TaskID = task.TaskID,
                TaskDesc = task.Desc,
                MaxProgress = (uint)task.Target,
                BootyAwardList = Tables.AwardsOf(task.Rewards),
                JumpID = task.WayId,
            };
        return config;
    }

    private CSNotifyXianJieActArcheryCfg DescribeRace()
    {
        var shot = Tables.Events().Shot;
        var config = new CSNotifyXianJieActArcheryCfg { ArcheryType = (uint)shot.Id, ArcheryCount = (uint)shot.Count };
        // Chances are shown as whole percents and needn't add up to 100: three gears with a third
        // each show 33% and make 99.
        foreach (var (gear, chance) in Draws.Odds(Tables.All<RaceGearConfig>(), row => row.Weight))
            config.CfgList[config.CfgCnt++] = new CSXianJieActArcheryCfgEntry { Score = gear.Gear, GaiLv = $"{Math.Round(chance * 100)}%" };
        foreach (var box in Boxes)
            config.RewardCfgList[config.RewardCfgCnt++] = new CSXianJieActScoreRewardCfgEntry
            {
                ScoreCnt = (uint)box.Points,
                BootyAwardList = Tables.AwardsOf(box.Rewards),
            };
        return config;
    }

    private CSNotifyXianJieActGiftCfg DescribePacks()
    {
        var config = new CSNotifyXianJieActGiftCfg();
        // Diamonds above 0 decides the way of paying, but the price comes from MoneyGoodsConfig
        // first. A pack without a row there and with 60 diamonds costs 60 diamonds; one with 0
        // diamonds and a row priced 6 is sold for money at 6, with money type 0. A pack for
        // diamonds must therefore have no row in that table, or its price would be shown instead.
        foreach (var pack in Packs)
            config.CfgList[config.CfgCnt++] = new CSXianJieActGiftCfgEntry
            {
                GiftRank = pack.Rank,
                GiftID = (uint)pack.GoodsID,
                GiftName = pack.Name,
                BootyAwardList = Tables.AwardsOf(pack.Rewards),
                PPPmentMethod = pack.Diamonds > 0 ? ForDiamonds : ForMoney,
                MoneyType = pack.Diamonds > 0 ? (uint)CurrencyType.CURRENCY_DIAMOND : 0,
                SalePrice = (uint)(Tables.Find<MoneyGoodsConfig>(pack.GoodsID)?.Price ?? pack.Diamonds),
                LimitCnt = pack.Limit,
                ShowDiscount = pack.Percent,
            };
        return config;
    }

    private void TellDays(Player player)
    {
        var run = Calendar.Require(player, Type);
        // Run.End is the last open second, so 1 is added: an end of 999 is sent as 1000.
        var data = new CSNotifyXianJieActSignData
        {
            ActOpenTime = run.Start,
            ActEndTime = run.End + 1,
            Day = (uint)run.DayOf(player),
        };
        // Only the day's number is kept, not when it was signed, so the present time stands in as
        // the time of completion.
        foreach (var day in WeekOf(player).Signed)
            data.DataList[data.DataCnt++] = new CSXianJieActSignDataEntry
            {
                Days = (uint)day,
                CompleteTime = Clock.Now,
                HaveDrawn = 1,
            };
        player.Push(data);
    }

    private void TellTasks(Player player)
    {
        // Unlike the other three, this returns quietly when no run is open.
        if (Calendar.Find(player, Type) is not { } run)
            return;
        var data = new CSNotifyXianJieActTaskData { ActOpenTime = run.Start, ActEndTime = run.End + 1 };
        foreach (var task in Tasks)
        {
            // Counts today's deeds only, where Carnival counts all that were ever done, so
            // progress falls back to 0 with a new day. The cap makes equality below mean finished.
            var progress = (int)Math.Min(player.Deeds.Today(task.Rule), task.Target);
            data.DataList[data.DataCnt++] = new CSXianJieActTaskDataEntry
            {
                TaskID = task.TaskID,
                Progress = progress,
                CompleteTime = Clock.NowIf(progress == task.Target),
                HaveDrawn = WeekOf(player).Tasks.Contains(task.TaskID).ToFlag(),
            };
        }
        player.Push(data);
    }

    private void TellRace(Player player)
    {
        var run = Calendar.Require(player, Type);
        var data = new CSNotifyXianJieActArcheryData
        {
            ActOpenTime = run.Start,
            ActEndTime = run.End + 1,
            Score = (uint)WeekOf(player).Metres,
        };
        // Boxes holds the metres at which each claimed box stands, the same number that
        // DescribeRace sends as ScoreCnt.
        foreach (var metres in WeekOf(player).Boxes)
            data.DataList[data.DataCnt++] = new CSXianJieActArcheryDataEntry { ScoreCnt = (uint)metres, HaveDrawn = 1 };
        player.Push(data);
    }

    private void TellPacks(Player player)
    {
        var run = Calendar.Require(player, Type);
        var data = new CSNotifyXianJieActGiftData { ActOpenTime = run.Start, ActEndTime = run.End + 1 };
        // Lists all packs, with 0 for those not bought. Purchases are counted by rank and not by
        // GoodsID, so the rank must stay the same while a run lasts.
        foreach (var pack in Packs)
            data.DataList[data.DataCnt++] = new CSXianJieActGiftDataEntry
            {
                GiftRank = pack.Rank,
                BuyCnt = WeekOf(player).Packs.GetValueOrDefault(pack.Rank),
            };
        player.Push(data);
    }
}
