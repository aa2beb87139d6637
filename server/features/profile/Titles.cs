/*
 * Keeps the titles a player owns, with the time at which each ends, and the one that is worn.
 * Unlock pays with goods and enters the title in Ends; OnTick takes it out when its time is up.
 * Wearing, taking off and running out all go through Change, which marks the role's data and has
 * the list sent. Strength comes from all owned titles, looks from the worn one.
 */
namespace Holm.Server;

/// <summary>Titles: each is unlocked with its item and makes stronger while it lasts. One can be worn.</summary>
internal sealed class Titles : Feature
{
    private const int ForItem = 1;

    public override void Route(Routes routes)
    {
        routes.On<CSTitleUnlockReq, CSTitleUnlockRes>((player, request, _) => Unlock(player, request.TitleID));
        routes.On<CSTitleWearReq, CSTitleWearRes>(Wear);
        routes.On<CSTitleUnwearReq, CSTitleUnwearRes>(TakeOff);
        Use<ItemUse>().Unlocks(GoodsFuncType.GOODS_FUNCTYPE_TITLE, Unlock);
    }

    public override void OnEnter(Player player) => Tell(player);

    /// <summary>One that has run out is locked again, and can be earned anew.</summary>
    public override void OnTick(Player player)
    {
        var state = player.State<State>();
        // A title ends in the very second stored: an end of 1000 is due at 1000. The list is a
        // copy, as the loop removes from Ends.
        foreach (var (title, _) in state.Ends.Where(end => end.Value != 0 && end.Value <= Clock.Now).ToList())
        {
            state.Ends.Remove(title);
            // Called even if another title is worn, since the strength of the lost one goes too;
            // the worn id is then passed back unchanged.
            Change(player, state.Worn == title ? 0 : state.Worn);
        }
    }

    /// <summary>
    /// A title whose row has left the table adds nothing.
    /// </summary>
    public override void AddStrength(Player player, Strength strength) =>
        strength.Add(player.State<State>().Ends.Keys.SelectMany(title => Tables.Find<TitleConfig>(title)?.AttrList ?? []));

    public override void FillLooks(Player player, CSRoleBaseShowData looks) => looks.TitleID = player.State<State>().Worn;

    public override void MakeUp(Player player, Standing standing)
    {
        // Level 20 allows the first three rows. Below level 6 there are none, and the 0 added
        // below, which stands for no title, is all that can be picked.
        var within = Tables.All<TitleConfig>().Take(standing.Level / 6).Select(row => row.TitleID);
        player.State<State>().Worn = standing.Taste("title").OneOf<uint>([0, .. within]);
    }

    private void Unlock(Player player, long id)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_TITLE);
        var (row, state) = (Tables.Row<TitleConfig>(id), player.State<State>());
        // A title that still runs can't be prolonged; it has to end first.
        Refuse.If(state.Ends.ContainsKey(row.TitleID), Why.Owned);
        Refuse.Unless(row.ActiveType == ForItem, TextDefine.ID_LABEL_HEAD_CAN_NOT_BUY);

        player.Wallet.TakeGoods(row.ActiveParam[0], row.ActiveParam[1]);
        // A duration below 1 stores 0, which OnTick passes over. Otherwise 3600 ends the title an
        // hour from now.
        state.Ends[row.TitleID] = row.Duration < 1 ? 0 : Clock.Now + (uint)row.Duration;
        player.Later(Tell);
    }

    private void Wear(Player player, CSTitleWearReq request, CSTitleWearRes reply)
    {
        Refuse.Unless(player.State<State>().Ends.ContainsKey(request.TitleID), TextDefine.ID_LABEL_SETTING_HERO_UNACTIVE);
        Change(player, reply.WearTitleID = request.TitleID);
    }

    private void TakeOff(Player player, CSTitleUnwearReq request, CSTitleUnwearRes reply)
    {
        // The test for 0 is needed, because Worn is 0 when nothing is worn and a request with 0
        // would match it.
        Refuse.Unless(request.TitleID != 0 && player.State<State>().Worn == request.TitleID);
        Change(player, 0);
    }

    private void Change(Player player, uint worn)
    {
        player.State<State>().Worn = worn;
        player.Dirty(RolePart.Base);
        player.Later(Tell);
    }

    // Locked ones are listed too, since the client only overwrites.
    private void Tell(Player player)
    {
        var state = player.State<State>();
        var titles = new CSTitleDataNotify { IsAll = 1, WearTitleID = state.Worn };
        titles.TitleListLen = (uint)
            titles.TitleList.Fill(
                Tables
                    .All<TitleConfig>()
                    .Select(row => new CSTitleEntry
                    {
                        TitleID = row.TitleID,
                        IsUnlock = state.Ends.ContainsKey(row.TitleID).ToFlag(),
                        ExpireTimestamp = state.Ends.GetValueOrDefault(row.TitleID),
                    })
            );
        player.Push(titles);
    }

    [Saved("Titles.State")]
    private sealed class State
    {
        /// <summary>The owned ones, with the second at which each runs out; 0: never.</summary>
        public Dictionary<uint, uint> Ends = [];
        /// <summary>
        /// The id of the worn title, 0 for none.
        /// </summary>
        public uint Worn;
    }
}
