namespace Holm.Server;

[Saved("Letter")]
internal sealed class Letter
{
    public ulong Id;
    public string Sender = "",
        Title = "",
        Text = "";
    public List<Gift> Gifts = [];
    public uint SendTime,
        ExpireTime,
        ReadTime;
    public bool IsClaimed;
}

/// <summary>A player's mail, the oldest first.</summary>
[Saved("Mailbox")]
internal sealed class Mailbox
{
    private const uint Lifetime = 30 * Clock.Day;

    public List<Letter> Letters = [];

    /// <summary>The client asks for what came after the newest letter that it knows, so no two have the same time.</summary>
    public uint LastSendTime;

    /// <summary>The letter that a parameter names.</summary>
    public static void Send(Player to, FuncIdDef parameter, params IEnumerable<Gift> gifts)
    {
        var letter = to.World.Tables.Row<SystemMailConfig>(to.World.Tables.Param(parameter));
        Send(to, letter.Title, letter.Text, gifts);
    }

    /// <summary>Made-up players get no mail.</summary>
    public static void Send(Player to, string title, string text, params IEnumerable<Gift> gifts)
    {
        if (to.IsMadeUp)
            return;

        var (world, box) = (to.World, to.State<Mailbox>());
        box.LastSendTime = Math.Max(world.Clock.Now, box.LastSendTime + 1);
        box.Letters.Add(
            new Letter
            {
                Id = world.Store.NextId<Letter>(),
                Sender = world.Tables.Text(Texts.Server.Sender),
                Title = title.Fit(64),
                Text = text.Fit(2048),
                Gifts = [.. gifts.Merged()],
                SendTime = box.LastSendTime,
                ExpireTime = box.LastSendTime + Lifetime,
            }
        );
        to.Later(TellUnread);
    }

    public static void TellUnread(Player player) =>
        player.Push(new CSMailQueryNewNumRes { NewMailNum = player.State<Mailbox>().Letters.Count(letter => letter.ReadTime == 0) });
}
