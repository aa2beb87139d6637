/*
 * Answers the mail requests from the letters in each player's Mailbox state, and sends the welcome
 * letter and letters for testing. Requests see letters only through LettersOf, which hides expired
 * ones until the next new day removes them. Paying out takes two steps: RequireGifts makes all the
 * checks and throws a Refusal, then Claim pays without checking again, so the first must always
 * come before the second.
 */
namespace Holm.Server;

/// <summary>Lists, opens and pays out what lies in the <see cref="Mailbox"/>.</summary>
internal sealed class Mail : Feature
{
    private const int WelcomeBooty = 28201,
        MostGmLetters = 200;
    private const string FirstStepsPath = "/first-steps";

    public override void Route(Routes routes)
    {
        routes.On<CSMailQueryNewNumReq, CSMailQueryNewNumRes>(
            (player, _, reply) => reply.NewMailNum = LettersOf(player).Count(letter => letter.ReadTime == 0)
        );
        routes.On<CSMailQueryListReq, CSMailQueryListRes>(List);
        // Opening a letter is what marks it as read; listing it doesn't.
        routes.On<CSMailQueryDetailReq, CSMailQueryDetailRes>(
            (player, request, reply) => reply.MailData = DataOf(Read(Require(player, request.MailID)))
        );
        // RequireGifts runs before Claim is entered, so a refusal leaves the letter unclaimed and
        // its read time as it was.
        routes.On<CSMailGetAttachReq, CSMailGetAttachRes>(
            (player, request, reply) => reply.MailData = Claim(player, RequireGifts(player, request.MailID))
        );
        routes.On<CSMailGetAllAttachReq, CSMailGetAllAttachRes>(ClaimAll);
        // The welcome letter gets the same constant for its link, so page and link can't drift
        // apart.
        routes.Web(FirstStepsPath, _ => Tables.Text(Texts.Social.FirstStepsPage));
        routes.Gm("mail", SendSome);
    }

    public override void OnCreate(Player player)
    {
        if (!player.IsMadeUp)
            Mailbox.Send(
                player,
                Tables.Text(Texts.Social.WelcomeTitle),
                Tables.Text(Texts.Social.WelcomeText, player.Name, FirstStepsPath),
                Tables.Preview(WelcomeBooty)
            );
    }

    public override void OnEnter(Player player) => player.Later(Mailbox.TellUnread);

    /// <summary>
    /// The exact opposite of the test in LettersOf: a letter that expires at this very moment is
    /// already hidden, and goes.
    /// </summary>
    public override void OnNewDay(Player player, Turn turn) =>
        player.State<Mailbox>().Letters.RemoveAll(letter => letter.ExpireTime <= Clock.Now);

    // The oldest come first, since the client only ever asks for what is newer than all that it has.
    private void List(Player player, CSMailQueryListReq request, CSMailQueryListRes reply)
    {
        var unknown = LettersOf(player).Where(letter => letter.SendTime > request.LatestTime).ToList();
        // Fill may write fewer lines than there are letters, and returns how many it wrote.
        reply.MailCount = reply.MailListData.Fill(unknown.Select(LineOf));
        player.Reply();
        // Letters that didn't fit are left over; the client is told of unread mail again, after
        // the reply with the first part.
        if (unknown.Count > reply.MailCount)
            Mailbox.TellUnread(player);
    }

    private void ClaimAll(Player player, CSMailGetAllAttachReq request, CSMailGetAllAttachRes reply)
    {
        // Only the first MailCount ids of the request count.
        foreach (var id in request.AllMailID.Take(request.MailCount))
        {
            // The old count is the index and the new one the length: the first letter goes to
            // place 0 and makes the count 1.
            var entry = reply.MailGetAllAttach[reply.MailCount++] = new MailGetAttachEntry();
            Letter letter;
            try
            {
                // A refusal is written into this letter's own entry, so one that can't be claimed
                // doesn't stop the rest.
                letter = RequireGifts(player, id);
            }
            catch (Refusal refusal)
            {
                refusal.Fill(entry.Result);
                continue;
            }
            // Paid before the next id is checked, so an id sent twice is refused as claimed the
            // second time.
            entry.MailData = Claim(player, letter);
        }
    }

    private CSMailData Claim(Player player, Letter letter)
    {
        // Checks nothing itself; the letter must come from RequireGifts. Claiming also counts as
        // reading.
        letter.IsClaimed = true;
        player.Wallet.Give(letter.Gifts);
        return DataOf(Read(letter));
    }

    private Letter Read(Letter letter)
    {
        // Keeps the time of the first reading, however often the letter is opened.
        if (letter.ReadTime == 0)
            letter.ReadTime = Clock.Now;
        return letter;
    }

    private IEnumerable<Letter> LettersOf(Player player) => player.State<Mailbox>().Letters.Where(letter => letter.ExpireTime > Clock.Now);

    /// <summary>
    /// An expired letter and an unknown id look the same from here: both are gone.
    /// </summary>
    private Letter Require(Player player, ulong id) =>
        LettersOf(player).FirstOrDefault(letter => letter.Id == id) ?? throw new Refusal(Why.Gone);

    private Letter RequireGifts(Player player, ulong id)
    {
        var letter = Require(player, id);
        Refuse.If(letter.IsClaimed, Why.Claimed);
        Refuse.If(letter.Gifts.Count == 0, Why.NothingToClaim);
        // Comes last, so lack of room is named only for a letter that still has something to give.
        Use<Bag>().RequireRoom(player, letter.Gifts);
        return letter;
    }

    private static CSMailListData LineOf(Letter letter) =>
        new()
        {
            MailID = letter.Id,
            SenderName = letter.Sender,
            SendTime = letter.SendTime,
            ReadTime = letter.ReadTime,
            Title = letter.Title,
            HaveAttach = (letter.Gifts.Count > 0).ToFlag(),
            AttachFetched = letter.IsClaimed.ToFlag(),
            AnnexData = letter.Gifts.FirstOrDefault().ToAward(),
        };

    // Links to this server are kept without its address, which is another one at each start.
    private CSMailData DataOf(Letter letter) =>
        new()
        {
            MailID = letter.Id,
            SenderName = letter.Sender,
            SendTime = letter.SendTime,
            ExpireTime = letter.ExpireTime,
            ReadTime = letter.ReadTime,
            Title = letter.Title,
            Content = letter.Text.Replace("<a href=/", $"<a href={World.Listeners.WebAddress}/", StringComparison.Ordinal).Fit(2048),
            AttachFetched = letter.IsClaimed.ToFlag(),
            AttachData = letter.Gifts.ToAwards(),
        };

    // mail COUNT [GOLD]
    private void SendSome(Player player, GmLine line)
    {
        Gift[] gifts = line.Words.Length > 1 ? [Tables.Money(CurrencyType.CURRENCY_GOLD, line.Number(1))] : [];
        // The letters are numbered from 1 in their titles: 3 and 500 send three with 500 gold
        // each, and 1000 sends only 200.
        foreach (var number in Enumerable.Range(1, Math.Min(line.Number(0), MostGmLetters)))
            Mailbox.Send(player, Tables.Text(Texts.Social.TestMailTitle, number), Tables.Text(Texts.Social.TestMailText), gifts);
    }
}
