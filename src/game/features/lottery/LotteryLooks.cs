namespace Holm.Game;

/// <summary>What the wheels and the featured week show alike.</summary>
public static class LotteryLooks
{
    /// <summary>Counts down to the end of an activity's run, if it has one.</summary>
    public static void CountToEndOf(this Countdown text, ActivityType activity, TextDefine line = Texts.Common.TimeLeft)
    {
        var run = ActivityDataMgr.Instance.GetActivityEntry(activity);
        if (run?.EndTime == 0)
            text.Stop(G.R(Texts.Events.AlwaysOpen));
        else
            text.RunWith(line, run?.EndTime ?? 0, over: Texts.Common.Over);
    }

    public static CSBootyAwardItem? First(this CSBootyAwardList awards) => awards.AwardItemCnt > 0 ? awards.AwardItem[0] : null;
}
