/*
 * Opens pet boxes for players and keeps the list of notable finds. Draw takes the price, gives the
 * booty and notes the best pet found, while NoteNeighbour adds a find for another player on a new
 * day, or on entry when the list is empty. The saved Draws count decides which draw is the sure
 * one, and FillRole shows how far off it is.
 */
namespace Holm.Server;

/// <summary>Biscuits laid at the gate bring name tags, treats and whole pets. Every tenth brings a pet for sure.</summary>
internal sealed class PetBox : Feature, IBoxDrawer
{
    private const int DrawsToSure = 10;
    private const byte Kind = (byte)BuyBoxType.BOX_TYPE_PET;
    private const SvrAwardHistoryType History = SvrAwardHistoryType.SVR_AWARD_HISTORY_TYPE_PET_BOX;

    public override void OnEnter(Player player)
    {
        if (Use<AwardHistory>().Of(History).Count == 0)
            NoteNeighbour();
    }

    public override void OnNewDay(Turn turn) => NoteNeighbour();

    public override void FillRole(Player player, RolePart parts, CSRoleData data)
    {
        // With 0 or 10 draws made 10 are left, with 7 there are 3, and 1 means that the next is
        // sure.
        if (parts.HasFlag(RolePart.Boxes))
            data.BuyBoxData.BuyBoxDataList[data.BuyBoxData.BuyBoxDataCount++] = new()
            {
                BoxType = Kind,
                BaodiLeftTime = DrawsToSure - player.State<State>().Draws % DrawsToSure,
            };
    }

    public List<Gift>? Draw(Player player, BuyBoxConfig box, int times)
    {
        if (box.BoxType != Kind)
            return null;
        player.RequireOpen(FuncType.FUNC_TYPE_PET);
        Refuse.If(player.Level < Tables.Param(FuncIdDef.OpenBoxSystemLevel), Why.NotOpen);
        Refuse.Unless(box.levelMin <= player.Level && player.Level <= box.levelMax, Why.Gone);
        player.Wallet.TakeGoods(box.CostItemID, box.CostItemCount * times);

        List<Gift> given = [];
        // The count goes up before the test, so draws 10, 20 and so on use BaodiBootyID. It runs
        // on across calls and boxes, so ten at once hold one sure draw wherever they begin.
        for (var i = 0; i < times; i++)
            given.AddRange(player.Wallet.GiveBooty(++player.State<State>().Draws % DrawsToSure == 0 ? box.BaodiBootyID : box.BootyID));
        player.Dirty(RolePart.Boxes);

        // Gifts that aren't pets become null and lose against any pet, so found is null only when
        // no pet came.
        var found = given.Select(gift => Tables.All<PetBaseConfig>().Find(kind => kind.PetItemID == gift.Id)).MaxBy(kind => kind?.InitStar);
        if (found != null)
        {
            Note(player.Name, found);
            Use<AwardHistory>().Tell(player, History);
        }
        return given;
    }

    // By draws of its own, so that the neighbours' luck doesn't shift anybody else's.
    private void NoteNeighbour()
    {
        var luck = Draws.Lasting(Clock.Today, Kind);
        Note(Players.Get(luck.OneOf([.. Population.Ids])).Name, luck.OneOf(Tables.All<PetBaseConfig>()));
    }

    private void Note(string finder, PetBaseConfig kind) =>
        Use<AwardHistory>().Add(History, new CSSvrAwardHistoryEntry { Msg = Tables.Text(Texts.Pets.Found, finder, kind.PetName) });

    [Saved("PetBox.State")]
    private sealed class State
    {
        public int Draws;
    }
}
