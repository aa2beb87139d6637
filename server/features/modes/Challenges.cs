/*
 * Serves requests that concern any game mode, and leaves the work to the Mode that ModeOf finds by
 * chapter type. On entering, a player gets the attempt rules of the table. Further attempts come
 * from adverts or for a rising price, and both are counted in the mode's own attempts, after which
 * its Tell is queued.
 */
namespace Holm.Server;

/// <summary>What the modes share: their rules, more attempts, and sweeps.</summary>
internal sealed class Challenges : Feature, IAdvertListener
{
    public override void Route(Routes routes)
    {
        routes.On<CSGamePlayBuyChallengeReq, CSGamePlayBuyChallengeRes>(BuyAttempt);
        routes.On<CSGamePlaySaoDangReq, CSGamePlaySaoDangRes>(
            (player, request, reply) => reply.BootyList = ModeOf((ChapterType)request.ChapterType).Sweep(player).ToAwards()
        );
    }

    public override void OnEnter(Player player)
    {
        var rules = new CSNotifyGamePlayCfg();
        rules.CfgCnt = (uint)
            rules.CfgList.Fill(
                Tables
                    .All<ModeAttemptConfig>()
                    .Select(row => new CSGamePlayCfgEntry
                    {
                        SystemID = row.FuncID,
                        DailyFreeChallengeCnt = row.FreeCnt,
                        DailyBuyChallengeCnt = row.BuyCnt,
                        PriceID = row.PriceID,
                    })
            );
        player.Push(rules);
    }

    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (type is not (AdType.AD_TYPE_AD_CLIMB_TOWER or AdType.AD_TYPE_AD_WORLD_BOSS))
            return;
        // The type is written out because the two branches share only their base class.
        Mode mode = type == AdType.AD_TYPE_AD_CLIMB_TOWER ? Use<Tower>() : Use<WorldBoss>();
        mode.RequireOpen(player);
        mode.AttemptsOf(player).FromAdverts++;
        player.Later(mode.Tell);
    }

    private void BuyAttempt(Player player, CSGamePlayBuyChallengeReq request, CSGamePlayBuyChallengeRes reply)
    {
        var mode = ModeOf((ChapterType)request.ChapterType);
        mode.RequireOpen(player);
        // A mode without rules sells no attempts, so buying is refused.
        var (rules, attempts) = (mode.Rules ?? throw new Refusal(Why.NotOpen), mode.AttemptsOf(player));
        Refuse.If(attempts.Bought >= rules.BuyCnt, Why.DailyLimit);

        // The count is raised before the price is looked up, so the first purchase of the day pays
        // step 1 of the ladder. With BuyCnt at 3, counts 0 to 2 pass the test above and 3 is
        // refused.
        player.Wallet.Take(Tables.LadderPrice(rules.PriceID, ++attempts.Bought));
        player.Later(mode.Tell);
        (reply.ChapterType, reply.SaoDang) = (request.ChapterType, request.SaoDang);
    }

    private Mode ModeOf(ChapterType type) =>
        World.Features.OfType<Mode>().FirstOrDefault(mode => mode.Type == type) ?? throw new Refusal(Why.NotOpen);
}
