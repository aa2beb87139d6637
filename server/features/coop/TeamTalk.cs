/*
 * Passes short signals between two players who play together. Urge goes to both members of a team
 * before a battle, while Express needs a team battle under way and reaches its players through
 * Show. After either, a made-up partner gets his chance to react through Volunteers.
 */
namespace Holm.Server;

/// <summary>What two can tell each other without the chat: hurry up, and the faces and words of a battle.</summary>
internal sealed class TeamTalk : Feature
{
    /// <summary>Nothing has to be unlocked.</summary>
    public List<MultiplayerExpressionConfig> Expressions => Tables.All<MultiplayerExpressionConfig>().FindAll(row => row.FrameNo == 1);

    public override void Route(Routes routes)
    {
        routes.On<CSUrgeBattleStartReq>((player, _) => Urge(player));
        routes.On<CSBattleZoneSendGifReq, CSBattleZoneSendGifRes>(Express);
    }

    public override void OnEnter(Player player)
    {
        var push = new CSBattleZoneNotifyGifData();
        // All are marked active; Express accepts a GifID from this same list and no other.
        push.GifCnt = (uint)
            push.GifList.Fill(Expressions.Select(row => new CSMultiplayerGifEntry { GifID = (uint)row.GifID, IsActive = 1 }));
        player.Push(push);
    }

    /// <summary>
    /// The sender is given by id and isn't left out of the loop.
    /// </summary>
    public void Show(Campaign campaign, ulong sender, int expression)
    {
        foreach (var player in Use<Battles>().PlayersIn(campaign))
            player.Push(new CSBattleZoneNotifyGif { GifID = expression, RoleID = sender });
    }

    private void Urge(Player player)
    {
        if (Use<Teams>().Of(player) is not { } team)
            return;
        var (other, push) = (Players.Get(team.OtherThan(player)), new CSNotifyUrgeBattleStart { RoleID = player.Id });
        player.Push(push);
        other.Push(push);
        // Only a captain can start a chapter, so urging a made-up mate leads to nothing more.
        if (other.IsMadeUp && other.Id == team.Captain)
            Use<Volunteers>().OnUrged(player, other);
    }

    private void Express(Player player, CSBattleZoneSendGifReq request, CSBattleZoneSendGifRes reply)
    {
        var campaign = Use<Battles>().Find(player);
        // Past this check the campaign isn't null, which the lines below rely on.
        Refuse.Unless(campaign is { IsTeam: true }, Why.Over);
        Refuse.Unless(Expressions.Exists(row => row.GifID == request.GifID));
        Show(campaign, player.Id, request.GifID);
        if (campaign.Fighters.Find(fighter => Population.Has(fighter.RoleId)) is { } madeUp)
            Use<Volunteers>().OnExpressed(player, madeUp.RoleId);
    }
}
