/*
 * Runs text commands that developers send to the server. Route fills the table of commands; Run
 * splits a request into words, looks up the first one and hands the rest to the handler as a
 * GmLine. The table lies in World.Routes, which features share, so Run also reaches commands that
 * other features have registered. Handlers refuse bad input through Refuse and otherwise change
 * the player, the clock or the database directly.
 */
using System.Globalization;

namespace Holm.Server;

/// <summary>Developers' commands. Features can add their own with <see cref="Routes.Gm(string, Action{Player, GmLine})"/>.</summary>
internal sealed class GmCommands : Feature
{
    private const int FirstChip = 30_000,
        MostPieces = 10_000,
        MostTextBytes = 2048;

    public override void Route(Routes routes)
    {
        routes.OnCaller<CSGMReq, CSGMRes>(Run);
        routes.Gm("additem", AddItem);
        routes.Gm("addmoney", (player, line) => Give(player, Tables.Money((CurrencyType)line.Number(0), line.Number(1))));
        // The first number counts from FirstChip, so "addbagweaponchip 5 2" gives two of goods
        // 30005.
        routes.Gm("addbagweaponchip", (player, line) => Give(player, Gift.Goods(FirstChip + line.Number(0), line.Number(1))));
        routes.Gm("settime", SetTime);
        routes.Gm("addtime", (Player _, GmLine line) => Advance((uint)line.Number(0)));
        routes.Gm("setlevel", SetLevel);
        routes.Gm("passchapter", PassChapter);
        routes.Gm("finguide", (player, _) => Use<Guide>().SkipAll(player));
        // As on a full disk nothing is kept until "cansave on".
        routes.Gm("cansave", (Player _, GmLine line) => World.Database.Run($"PRAGMA query_only = {(line.Words is ["on"] ? "OFF" : "ON")}"));
    }

    /// <summary>The reply has no result, so one that is refused says so in its text, which then begins with "error".</summary>
    private void Run(Caller caller, CSGMReq request, CSGMRes reply)
    {
        var words = request.input.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Refuse.Unless(World.Options.IsDeveloper, Texts.Server.GmNotAllowed);
        // Input without any words looks up "" and is refused here like an unknown command. The cut
        // words[1..] below needs at least one word.
        Refuse.Unless(
            World.Routes.GmCommands.TryGetValue(words.FirstOrDefault() ?? "", out var run),
            Texts.Server.GmUnknown,
            KnownCommands()
        );
        reply.msg = (run(Routes.PlayerOf(World, caller), new GmLine(words[1..])) ?? "ok").Fit(MostTextBytes);
    }

    private string KnownCommands() => string.Join(", ", World.Routes.GmCommands.Keys.Order());

    private void AddItem(Player player, GmLine line)
    {
        var (id, count) = (line.Number(0), line.Number(1));
        // An id is sought among equipment first, then among weapon elements. What is in neither
        // counts as goods and must then be in the table of goods or of gems.
        var type =
            Tables.Find<EquipConfig>(id) != null ? BootyItemType.BOOTY_ITEM_TYPE_EQUIP
            : Tables.Find<WeaponElementBaseConfig>(id) != null ? BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT
            : BootyItemType.BOOTY_ITEM_TYPE_GOODS;
        var isKnown =
            type != BootyItemType.BOOTY_ITEM_TYPE_GOODS || Tables.Find<GoodsConfig>(id) != null || Tables.Find<GemBaseConfig>(id) != null;
        Refuse.Unless(isKnown, Why.Gone);

        // Each takes a place in the bag, and what has none waits in a letter.
        Refuse.If(type == BootyItemType.BOOTY_ITEM_TYPE_EQUIP && count > MostPieces);
        Give(player, new Gift(type, id, count, Quality: line.Words.Length > 2 ? line.Number(2) : 0));
    }

    private static void Give(Player player, Gift gift) => player.Wallet.Give(gift);

    private void SetTime(Player player, GmLine line)
    {
        // The date contains a space, so the whole rest of the line is parsed instead of one word.
        // A time before now is refused because the difference below is unsigned and would wrap
        // around to a huge step.
        Refuse.Unless(
            DateTime.TryParseExact(line.Rest, "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var local)
                && local.Year is >= 1971 and < 2038
                && Clock.ToTime(local) >= Clock.Now,
            Texts.Server.GmTime
        );
        Advance(Clock.ToTime(local) - Clock.Now);
    }

    private void Advance(uint seconds)
    {
        // The sum is made as a long: in 32 bits 1,700,000,000 + 4,000,000,000 would wrap to
        // 1,405,032,704 and could slip past the check.
        Refuse.If(Clock.Now + (long)seconds >= Clock.End, Texts.Server.GmTime);
        // The clock moves first, so that the time pushed to clients and the work of PassTime both
        // go by the new one.
        Clock.Advance(seconds);
        foreach (var player in Players.Online)
            player.Push(Use<Login>().Time());
        World.PassTime();
    }

    private void SetLevel(Player player, GmLine line)
    {
        player.Role.Level = (int)Tables.Row<PlayerExpConfig>(line.Number(0)).Level;
        player.Reached(BehaviorType.BEHAVIOR_PLAYER_LEVEL, player.Level);
        player.NoteProgress();
    }

    /// <summary>Wins a chapter and all that must be won before it, without their rewards.</summary>
    private void PassChapter(Player player, GmLine line)
    {
        Pass(Tables.Row<ChapterConfig>(line.Number(0)));
        Use<Guide>().SkipAll(player);

        // Goes down to the earliest chapters first and records on the way back: if 3 needs 2 and 2
        // needs 1, they are won as 1, 2, 3. Chapters already won end the descent, and an id of 0
        // is an empty slot.
        void Pass(ChapterConfig chapter)
        {
            if (player.Progress.HasWon(chapter.ChapterID))
                return;
            foreach (var before in chapter.UnlockChapterCondition.Where(id => id != 0))
                Pass(Tables.Row<ChapterConfig>(before));
            Use<Battles>().Drop(player);
            player.Progress.Reach(chapter, chapter.StageCount);
            player.Did(BehaviorType.BEHAVIOR_CHAPTER_WIN, 1, chapter.ChapterType, chapter.ChapterID);
        }
    }
}
