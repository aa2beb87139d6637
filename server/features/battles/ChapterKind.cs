namespace Holm.Server;

/// <summary>What differs between the kinds of chapters: who may start, what it costs, what it starts from and what it pays.</summary>
internal abstract class ChapterKind : Feature
{
    public abstract bool Plays(ChapterType type);

    /// <summary>Refuses the start, or takes what it costs. For each of two players.</summary>
    public abstract void Admit(Player player, ChapterConfig chapter);

    /// <summary>Sets the mode's data and the first stage, and changes the fighters where the mode has rules of its own.</summary>
    public virtual void Prepare(Player captain, ChapterConfig chapter, Campaign campaign) { }

    /// <summary>Pays at once what a won stage is worth. Its best stage is noted after this.</summary>
    public virtual void OnStageWon(Player player, Campaign campaign, LevelBaseConfig level)
    {
        var booties = HoldsBackRewards(player, campaign) ? [] : level.BootyIdList.AsEnumerable();
        if (campaign.Stage > player.Progress.BestStage(campaign.Chapter))
            booties = booties.Append(level.FirstBootyID);
        foreach (var booty in booties)
            campaign.Of(player).Rewards.AddRange(player.Wallet.GiveBooty(booty));
    }

    /// <summary>
    /// Whether a stage that was interrupted can begin anew as often as one likes. Else it does so once: who knows how a fight ends may close the
    /// game before that.
    /// </summary>
    public virtual bool IsForgiving => false;

    /// <summary>
    /// Whether one can fight as often as one likes, for nothing. Then a fight that brings nothing is no deed, or it would fill passes and piggy
    /// banks.
    /// </summary>
    public virtual bool IsFree => false;

    /// <summary>Whether a fight that was interrupted may go on now, where its kind of chapter does.</summary>
    public virtual bool CanGoOn(Campaign campaign) => true;

    /// <summary>
    /// The chapter is over: won, lost, given up or left for another. Score it from the fighter's run, add what it pays to his rewards,
    /// push what the result window reads, and fill the mode's fields of the result.
    /// </summary>
    public virtual void Settle(Player player, Campaign campaign, CSNotifyFinChapter result)
    {
        var (chapter, rewards) = (Tables.Row<ChapterConfig>(campaign.Chapter), campaign.Of(player).Rewards);
        if (result.IsFirstPass == 1)
        {
            var first = player.Wallet.GiveBooty(chapter.FirstPassBootyID);
            result.FirstBootyAwardList = first.ToAwards();
            rewards.AddRange(first);
        }
        if (result.IsFinChapter == 1)
            return;

        // The consolation grows with the wave that was reached, and then shrinks with those that are left: it brings at most half of what they would
        // have. So nobody gives up for gold, neither at once nor before the last boss.
        var consolation = player.Wallet.Roll(chapter.FailBootyID);
        if (consolation.Count == 0)
            return;
        var missed = Tables
            .All<LevelBaseConfig>()
            .Where(level => level.ChapterID == chapter.ChapterID && level.Stage >= campaign.Stage)
            .SelectMany(level => level.BootyIdList)
            .SelectMany(booty => player.Wallet.Roll(booty))
            .ToLookup(gift => gift with { Count = 0 }, gift => gift.Count);
        rewards.AddRange(player.Wallet.Give(consolation.ConvertAll(Reduce)));

        Gift Reduce(Gift gift)
        {
            var share = gift.Count * campaign.Stage / chapter.StageCount;
            return gift with { Count = Math.Max(1, Math.Min(share, missed[gift with { Count = 0 }].Sum() / 2)) };
        }
    }

    /// <summary>Whether the stages pay only what they pay the first time.</summary>
    protected virtual bool HoldsBackRewards(Player player, Campaign campaign) => false;
}

/// <summary>Normal and hard chapters, which cost stamina.</summary>
internal sealed class StoryChapters : ChapterKind
{
    public override bool Plays(ChapterType type) => type is ChapterType.CHAPTER_TYPE_NORMAL or ChapterType.CHAPTER_TYPE_DIFFICULTY;

    public override bool IsForgiving => true;

    public override void Admit(Player player, ChapterConfig chapter)
    {
        Refuse.Unless(player.Progress.IsOpen(chapter), Why.NotOpen);
        player.Wallet.Take(CurrencyType.CURRENCY_STMA, chapter.StartCostStma);
    }

    public override void Prepare(Player captain, ChapterConfig chapter, Campaign campaign)
    {
        if (!campaign.IsTeam)
            return;
        foreach (var fighter in campaign.Fighters)
            fighter.Badges = Use<HeroRoad>().BadgesFor(Players.Get(fighter.RoleId), chapter);
    }

    public override void Settle(Player player, Campaign campaign, CSNotifyFinChapter result)
    {
        base.Settle(player, campaign, result);
        if (campaign.IsTeam && result.IsFinChapter == 1)
        {
            Use<HelpRewards>().Pay(player, campaign);
            if (campaign.Of(player) is { Badges: > 0 } own)
                Use<HeroRoad>().Pay(player, Tables.Row<ChapterConfig>(campaign.Chapter), own.Badges, own.Rewards);
        }
        if (campaign.Chapter == Tables.Param(FuncIdDef.FirstGuideChapterID))
            player.Role.IsGuideDone = true;
    }

    protected override bool HoldsBackRewards(Player player, Campaign campaign) =>
        Use<HeroRoad>().IsFullPay(campaign.Chapter, campaign.Of(player).Badges);
}
