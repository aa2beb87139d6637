/*
 * Lets a player find a partner for a hard chapter by invitation or by chat card. Each host holds
 * his own calls: invitations by guest, cards by type, each with a chapter and an end time that
 * Holding checks on every read. Accept and AnswerCard both lead to Join, which has Teams form the
 * team. Made-up players are always free to Teams, and Volunteers is told of the calls and joins
 * that concern them. A host's calls go when he leaves or a team forms.
 */
namespace Holm.Server;

/// <summary>How two find each other: lists of whom to ask, invitations, and cards in the chat that anybody may answer.</summary>
internal sealed class TeamInvitations : Feature
{
    // Seconds between two cards in one channel. The game waits longer, but forgets that in a battle.
    private const uint CardPause = 10;

    private Teams Teams => Use<Teams>();

    public override void Route(Routes routes)
    {
        // Friends are fetched whatever the chapter; Rows then drops those who haven't opened it.
        routes.On<CSFriendInviteDataReq, CSFriendInviteDataRes>(
            (player, request, reply) =>
                reply.InviteCnt = (ushort)reply.InviteData.Fill(Rows(player, request.Chapter, _ => Friends.Of(player).Select(Players.Get)))
        );
        routes.On<CSRefreshOnlineListReq, CSRefreshOnlineListRes>(
            (player, request, reply) =>
                reply.PlayerCnt = (byte)reply.OnlineList.Fill(Rows(player, request.Chapter, chapter => Strangers(player, chapter)))
        );
        routes.On<CSInviteFriendBattleReq, CSInviteFriendBattleRes>(Invite);
        routes.On<CSAccpetInviteBattleReq, CSAccpetInviteBattleRes>(Accept);
        routes.On<CSRefuseInviteBattleReq>((player, request) => Decline(player, Players.Get(request.RoleID)));
        routes.On<CSSendTeamCardReq, CSSendTeamCardRes>(SendCard);
        routes.On<CSAcceptTeamCardReq, CSAcceptTeamCardRes>(AnswerCard);
    }

    public override void OnLeave(Player player) => Withdraw(player);

    /// <summary>His invitations and cards hold no longer.</summary>
    public void Withdraw(Player player) => Store.Delete<Calls>(player.Id);

    /// <summary>False when the guest can't come, doesn't want to be asked, or has been asked already.</summary>
    public bool TryInvite(Player host, Player guest, ChapterConfig chapter)
    {
        // The setting against strangers doesn't keep out the guest's friends, but being at odds
        // keeps out anybody.
        var isUnwanted = Friends.AreAtOdds(host, guest) || PersonalSettings.RefusesStrangers(guest) && !Friends.AreFriends(guest, host.Id);
        if (guest == host || isUnwanted || !guest.SeemsOnline || !Teams.IsFree(guest) || !Teams.HasOpened(guest, chapter))
            return false;
        // In its last second the game has dropped it already, and lets the host ask again.
        // One to another chapter takes its place, but not many in a second.
        if (
            InvitationOf(host, guest) is { } earlier
            && Clock.Now < (earlier.Chapter == chapter.ChapterID ? earlier.Until : earlier.Since + 1)
        )
            return false;

        // There is one invitation per guest, so this replaces any earlier one. If one made at
        // second 100 lasts until 110, the same chapter can be asked again from 110, although
        // InvitationOf still returns the old one in that second; another chapter can be asked from
        // 101.
        host.State<Calls>().Invited[guest.Id] = new Call(chapter.ChapterID, Clock.Now, Lasting(FuncIdDef.TeamInviteRespondTime));
        guest.Push(new CSNotifyInviteBattle { InviteRoleBaseData = host.Looks(), Chapter = Teams.InfoOf(chapter.ChapterID) });
        return true;
    }

    /// <summary>Null when there is none that still holds.</summary>
    public Call? InvitationOf(Player host, Player guest) => Holding(host.State<Calls>().Invited.GetValueOrDefault(guest.Id));

    /// <summary>Who has blocked the other neither comes nor waits for him.</summary>
    public static void Forget(Player one, Player other)
    {
        // Either may have invited the other, so both sides are cleared.
        one.State<Calls>().Invited.Remove(other.Id);
        other.State<Calls>().Invited.Remove(one.Id);
    }

    public Call? CardOf(Player host, TeamCardType type) => Holding(host.State<Calls>().Cards.GetValueOrDefault(type));

    public void Decline(Player guest, Player host)
    {
        // A late or repeated refusal ends here, and the host hears nothing of it.
        if (InvitationOf(host, guest) == null)
            return;
        host.State<Calls>().Invited.Remove(guest.Id);
        host.Push(new CSNotifyRefuseInviteBattle { RefuseRoleID = guest.Id, RefuseRoleName = guest.Name });
    }

    public void PostCard(Player host, TeamCardType type, ChapterConfig chapter)
    {
        var isForGuild = type == TeamCardType.TEAM_CARD_TYPE_LEAGUE;
        // A host has one card of each type, and a new one replaces it, with its chapter and times.
        host.State<Calls>().Cards[type] = new Call(chapter.ChapterID, Clock.Now, Lasting(FuncIdDef.SendTeamCardDuration));

        // For the strip of the main screen; the card itself is worded by its reader.
        Use<Chat>()
            .Post(
                host,
                isForGuild ? CS_CHAT_TYPE.CS_CHAT_LEAGUE : CS_CHAT_TYPE.CS_CHAT_RECRUIT,
                Tables.Text(Texts.Coop.AsksForHelp, chapter.Name),
                isForGuild ? ChatLine.GuildCard : (byte)0,
                new CSTeamCardData { ChapterInfo = Teams.InfoOf(chapter.ChapterID), CreatTime = (int)Clock.Now }
            );
    }

    private IEnumerable<CSOneFriendData> Rows(Player player, ChapterInfo asked, Func<ChapterConfig, IEnumerable<Player>> whom)
    {
        // This check runs at once, when Rows is called; the rows themselves are made only when the
        // reply is filled.
        var chapter = Teams.RequireChapter(player, asked);
        var rows = whom(chapter).Where(other => Teams.HasOpened(other, chapter)).Select(other => Use<Friends>().RowOf(player, other));
        // The sort is stable, so those who are equally online keep the order in which they came,
        // such as real players before made-up ones.
        return rows.OrderByDescending(row => row.IsOnline);
    }

    /// <summary>Real players first.</summary>
    private IEnumerable<Player> Strangers(Player player, ChapterConfig chapter) =>
        Players
            .Online.Where(other => other != player && Teams.IsFree(other) && Teams.HasOpened(other, chapter))
            .Where(other => !PersonalSettings.RefusesStrangers(other))
            .Concat(Use<Volunteers>().For(chapter))
            .Where(other => !Friends.AreAtOdds(player, other))
            .Take(Tables.Param(FuncIdDef.TeamRefreshPlayerCnt));

    private void Invite(Player player, CSInviteFriendBattleReq request, CSInviteFriendBattleRes reply)
    {
        var chapter = Teams.RequireChapter(player, request.Chapter);
        Refuse.Unless(Teams.IsFree(player), Texts.Coop.TeamFull);
        var guests = request.RoleList.Take(request.RoleCnt).Select(entry => Players.Get(entry.RoleID)).Distinct().ToList();
        // The reason is named only when a single guest was asked. In a longer list TryInvite
        // passes over those who can't come.
        Refuse.If(guests is [var only] && Friends.HasBlocked(player, only.Id), TextDefine.ID_LABEL_CHAT_ISBLACK_NOW);
        Refuse.If(guests is [{ IsOnline: true } busy] && !Teams.IsFree(busy), Texts.Coop.MateIsBusy);
        // FindAll calls TryInvite once for each guest and keeps the result. A lazy query could
        // push invitations again when read twice.
        var asked = guests.FindAll(guest => TryInvite(player, guest, chapter));
        // A guest whom TryInvite passed over because he was asked before still holds an
        // invitation, so asking him again counts as success. One such guest in the list is enough.
        Refuse.If(
            guests.TrueForAll(guest => InvitationOf(player, guest) == null),
            guests.Count == 1 ? Texts.Coop.CantCome : Texts.Coop.Nobody
        );
        // Only those asked just now are passed on, not those whose earlier invitation still holds.
        Use<Volunteers>().OnInvited(player, asked.FindAll(guest => guest.IsMadeUp), chapter);
    }

    // The reply comes first: it makes the game jump to a chapter, which the team's own must then replace.
    private void Accept(Player player, CSAccpetInviteBattleReq request, CSAccpetInviteBattleRes reply)
    {
        var host = Players.Get(request.RoleID);
        var invitation = InvitationOf(host, player);
        Refuse.If(invitation == null || !Teams.IsFree(host), Texts.Coop.TooLate);
        Join(player, host, invitation);
    }

    private void SendCard(Player player, CSSendTeamCardReq request, CSSendTeamCardRes reply)
    {
        var (type, chapter) = ((TeamCardType)request.Type, Teams.RequireChapter(player, request.ChapterInfo));
        Refuse.Unless(Enum.IsDefined(type));
        Refuse.Unless(Teams.IsFree(player), Texts.Coop.TeamFull);
        // With a card posted at second 100, another is refused up to 109 and accepted from 110.
        // Without a card that still holds, the comparison is with null and therefore false, so
        // nothing is refused.
        Refuse.If(Clock.Now < CardOf(player, type)?.Since + CardPause, Texts.Battle.OneMoment);
        reply.Type = request.Type;
        PostCard(player, type, chapter);
        Use<Volunteers>().OnCard(player, type, chapter);
    }

    private void AnswerCard(Player player, CSAcceptTeamCardReq request, CSAcceptTeamCardRes reply)
    {
        var (host, type) = (Players.Get(request.SendRoleID), (TeamCardType)request.Type);
        Refuse.If(host == player, TextDefine.ID_LABEL_CHAT_REPORT_ONCLICK_SELF_RECRUIT);
        Refuse.If(Friends.HasBlocked(player, host.Id), TextDefine.ID_LABEL_CHAT_ISBLACK_NOW);
        Refuse.If(Friends.HasBlocked(host, player.Id), Why.Blocked);
        // A guild's card ends when its host leaves.
        var guilds = Use<Chat>().Guilds;
        var isHeard = type != TeamCardType.TEAM_CARD_TYPE_LEAGUE || guilds?.GuildOf(player) == guilds?.GuildOf(host);

        reply.SendRoleID = host.Id;
        // The card may have run out, or its host found a partner, since the reader saw it, so both
        // are checked anew.
        if (isHeard && CardOf(host, type) is { } card && Teams.IsFree(host))
        {
            Join(player, host, card);
            return;
        }
        // Being too late is written into the reply and not thrown, so that SendRoleID and Status
        // reach the client with it.
        reply.Status = 1;
        new Refusal(Texts.Coop.TooLate).Fill(reply.Result);
    }

    private void Join(Player guest, Player host, Call call)
    {
        // The guest is checked against the chapter of the call, which he didn't choose himself.
        Teams.RequireChapter(guest, Teams.InfoOf(call.Chapter));
        // A battle stops the guest, but a team doesn't: Form takes him out of his old one.
        Refuse.If(Use<Battles>().Find(guest) != null, Texts.Coop.InBattle);
        // Fields of the reply must be filled before this, as AnswerCard does with SendRoleID.
        guest.Reply();
        Teams.Form(host, guest, call.Chapter);
        if (!host.IsMadeUp)
            return;
        // Form withdraws the calls of real members only. A made-up host stays free after joining,
        // so without this his card could be answered again until it ran out.
        Withdraw(host);
        Use<Volunteers>().OnJoined(guest, host);
    }

    private uint Lasting(FuncIdDef seconds) => Clock.Now + (uint)Tables.Param(seconds);

    /// <summary>
    /// The last second still counts. A missing call makes the comparison false and gives null as
    /// well.
    /// </summary>
    private Call? Holding(Call? call) => Clock.Now <= call?.Until ? call : null;

    public sealed record Call(int Chapter, uint Since, uint Until);

    [Unsaved]
    private sealed class Calls
    {
        public Dictionary<ulong, Call> Invited = [];
        public Dictionary<TeamCardType, Call> Cards = [];
    }
}
