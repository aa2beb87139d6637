/*
 * Keeps which heads, frames, bubbles and uploaded photos a player owns and wears, sells the drawn
 * ones, and writes the worn ones into the role's looks. Requests and used items come in through
 * Route; a handler checks first, then takes a price if there is one, then changes State and ends
 * with TellChange, which sends the fresh state out. Owns, Frames and Bubbles work out ownership
 * from the rows that are free plus the ids in State, so sale, wearing, strength and Describe
 * agree. Support holds the photo files, and takes photos back through Albums and Lose.
 */
namespace Holm.Server;

/// <summary>Heads, their frames and chat bubbles. A head that is bought counts for both bodies.</summary>
internal sealed class Heads : Feature
{
    /// <summary>
    /// The list is a copy made by Albums. Support shortens it while it makes room, and the saved
    /// photos change through Lose.
    /// </summary>
    public sealed record Album(Player Owner, List<string> Photos);

    /// <summary>
    /// Values of ActiveType in the frame and bubble tables. Free rows are owned without an entry in
    /// State, and Pay refuses them.
    /// </summary>
    private const int Free = 0,
        ForCurrency = 1,
        ForItem = 2;
    private const int MostPhotos = 5;

    public override void Route(Routes routes)
    {
        routes.On<CSGetHeadInfoReq, CSGetHeadInfoRes>((player, _, reply) => Describe(player, reply));
        routes.On<CSUnlockHeadReq, CSUnlockHeadRes>(BuyHead);
        routes.On<CSUnlockHeadFrameReq, CSUnlockHeadFrameRes>((player, request, _) => BuyFrame(player, (long)request.HeadFrameID));
        routes.On<CSUnlockChatFrameReq, CSUnlockChatFrameRes>((player, request, _) => BuyBubble(player, (long)request.ChatFrameID));
        routes.On<CSSetHeadReq, CSSetHeadRes>(WearHead);
        routes.On<CSSetHeadFrameReq, CSSetHeadFrameRes>(WearFrame);
        routes.On<CSSetChatFrameReq, CSSetChatFrameRes>(WearBubble);
        routes.On<CSUploadPhotoReq, CSUploadPhotoRes>(KeepPhoto);
        // Using the item runs the same method as the request from the shop, so both pass the same
        // checks and pay through Pay.
        Use<ItemUse>().Unlocks(GoodsFuncType.GOODS_FUNCTYPE_HEAD_FRAME, BuyFrame);
        Use<ItemUse>().Unlocks(GoodsFuncType.GOODS_FUNCTYPE_CHAT_FRAME, BuyBubble);
        Use<ItemUse>().On(GoodsFuncType.GOODS_FUNCTYPE_HEAD, UseHead);
    }

    /// <summary>
    /// The tables must hold a default head, a free frame and a free bubble, since First throws
    /// without one. The three aren't added to the owned lists, because their rows already count as
    /// owned.
    /// </summary>
    public override void OnCreate(Player player)
    {
        var state = player.State<State>();
        state.Head = Tables.All<HeadConfig>().First(row => row.IsDefault == 1).HeadID;
        state.Frame = Tables.All<HeadFrameConfig>().First(row => row.ActiveType == Free).HeadFrameID;
        state.Bubble = Tables.All<ChatFrameConfig>().First(row => row.ActiveType == Free).ChatFrameID;
    }

    public override void OnEnter(Player player) => Tell(player);

    /// <summary>
    /// Null leaves goods of another kind unjudged. For a frame item the answer is 0 if the player
    /// owns that frame already, else 1, so one is enough.
    /// </summary>
    public override long? MostUseful(Player player, GoodsConfig goods) =>
        goods.Func.FuncValue != (int)GoodsFuncType.GOODS_FUNCTYPE_HEAD_FRAME ? null
        : Frames(player).Any(row => row.HeadFrameID == goods.Func.ArrFuncParam[0]) ? 0
        : 1;

    /// <summary>
    /// Every owned frame and bubble counts here, not just the worn one.
    /// </summary>
    public override void AddStrength(Player player, Strength strength)
    {
        strength.Add(Frames(player).SelectMany(row => row.ImpactData));
        strength.Add(Bubbles(player).SelectMany(row => row.ImpactData));
    }

    public override void FillLooks(Player player, CSRoleBaseShowData looks)
    {
        var state = player.State<State>();
        var photo = state.Photos.Find(photo => photo.Id == state.Photo);
        // A worn photo sends head 0 and its address; a drawn head sends its id and an empty
        // address. State.Head keeps its value meanwhile.
        looks.Head = photo == null ? (ushort)state.Head : (ushort)0;
        looks.HeadURL = photo?.Address ?? "";
        looks.HeadSex = SexOfHead(player);
        looks.HeadFrame = state.Frame;
        looks.ChatFrame = state.Bubble;
    }

    /// <summary>
    /// Dresses the role without touching the owned lists, so what is worn here needn't be owned.
    /// </summary>
    public override void MakeUp(Player player, Standing standing)
    {
        var (state, taste) = (player.State<State>(), standing.Taste("look"));
        // Whole division: level 9 gives quality 1, level 10 gives 2 and level 35 gives 4. Pieces
        // up to that quality can be picked.
        var quality = 1 + standing.Level / 10;
        state.Head = taste.OneOf(Tables.All<HeadConfig>().FindAll(row => row.ShowType == 0)).HeadID;
        state.Frame = taste.OneOf(Tables.All<HeadFrameConfig>().FindAll(row => row.Quality <= quality)).HeadFrameID;
        state.Bubble = taste.OneOf(Tables.All<ChatFrameConfig>().FindAll(row => row.Quality <= quality)).ChatFrameID;
    }

    /// <summary>The role's data go first: the profile draws from them when it hears of the pieces.</summary>
    public void TellChange(Player player)
    {
        player.Dirty(RolePart.Base);
        player.Flush();
        Tell(player);
    }

    /// <summary>The photos that players have chosen. Of each player the one that he wears is the last, else the newest.</summary>
    public List<Album> Albums() =>
        [
            .. from player in Players.Real
            let state = player.State<State>()
            where state.Photos.Count > 0
            select new Album(player, [.. state.Photos.OrderBy(photo => photo.Id == state.Photo).Select(photo => photo.Address)]),
        ];

    /// <summary>The photo is gone. Who has worn it wears the head again that he had before.</summary>
    public void Lose(Player player, string photo)
    {
        var state = player.State<State>();
        // The worn photo has to be looked for before the rest is removed, since its id is what
        // links it to State.Photo. Clearing that id is enough to bring the drawn head back,
        // because WearHead leaves State.Head alone when a photo is put on.
        if (state.Photos.RemoveAll(own => own.Address == photo && own.Id == state.Photo) > 0)
            state.Photo = 0;
        state.Photos.RemoveAll(own => own.Address == photo);
        TellChange(player);
    }

    /// <summary>
    /// The row is found by id and sex, but the id alone is stored, which is why Owns then holds for
    /// the rows of both bodies.
    /// </summary>
    private void BuyHead(Player player, CSUnlockHeadReq request, CSUnlockHeadRes reply)
    {
        var row = Tables.Row<HeadConfig>((long)request.HeadID, request.Sex);
        RequireForSale(player, row.ShowType, Owns(player, row));
        // A fashion head needs at least one star on its fashion. Unlock types without a case here
        // are refused.
        var isUnlocked = (HeadUnlockType)row.UnlockType switch
        {
            HeadUnlockType.DEFAULT => true,
            HeadUnlockType.FASHION => Use<Fashions>().StarOf(player, row.FashionID) > 0,
            _ => false,
        };
        Refuse.Unless(isUnlocked, TextDefine.ID_LABEL_HEAD_UNLOCK_TIP_FASHION);

        // The price goes first, so a refusal by the wallet leaves the head locked.
        player.Wallet.Take((CurrencyType)row.ActiveCostMoneyType, row.ActiveCostMoneyCnt);
        player.State<State>().Heads.Add(row.HeadID);
        TellChange(player);
    }

    /// <summary>
    /// Unlike BuyHead this takes no price and asks for no fashion. The empty list means that the
    /// item yields no further gifts.
    /// </summary>
    private IEnumerable<Gift> UseHead(Player player, GoodsConfig goods, int count)
    {
        // Any row with this id will do, whatever its sex, since ownership goes by the id.
        var row = Tables.All<HeadConfig>().Find(row => row.HeadID == goods.Func.ArrFuncParam[0]) ?? throw new Refusal(Why.Gone);
        // A head can be owned once, so using two at a time is refused as well, even when the
        // player lacks it.
        Refuse.If(count > 1 || Owns(player, row), Why.Owned);
        player.State<State>().Heads.Add(row.HeadID);
        TellChange(player);
        return [];
    }

    private void BuyFrame(Player player, long id)
    {
        var row = Tables.Row<HeadFrameConfig>(id);
        // Frames is read afresh on each call, so the frame counts as owned as soon as its id is in
        // State, and a second purchase is refused here.
        RequireForSale(player, row.ShowType, Frames(player).Contains(row));
        Pay(player, row.ActiveType, row.ActiveCondition);
        player.State<State>().Frames.Add(row.HeadFrameID);
        TellChange(player);
    }

    private void BuyBubble(Player player, long id)
    {
        var row = Tables.Row<ChatFrameConfig>(id);
        RequireForSale(player, row.ShowType, Bubbles(player).Contains(row));
        Pay(player, row.ActiveType, row.ActiveCondition);
        player.State<State>().Bubbles.Add(row.ChatFrameID);
        TellChange(player);
    }

    /// <summary>
    /// GID chooses the branch: nonzero wears one of the player's own photos, 0 wears the drawn head
    /// named by HeadID and Sex.
    /// </summary>
    private void WearHead(Player player, CSSetHeadReq request, CSSetHeadRes reply)
    {
        var state = player.State<State>();
        if (request.GID != 0)
            RequireOwned(state.Photos.Exists(photo => photo.Id == request.GID));
        else
        {
            var row = Tables.Row<HeadConfig>(request.HeadID, request.Sex);
            // Buying counts for both bodies, but wearing doesn't: a row with sex 1 is refused to
            // body 2, while sex 0 fits either.
            RequireOwned(Owns(player, row) && (row.Sex == 0 || row.Sex == player.Role.BodyType));
            state.Head = row.HeadID;
        }
        // Set in both branches. For a drawn head GID is 0, and that takes the photo off.
        state.Photo = request.GID;
        TellChange(player);
    }

    private void WearFrame(Player player, CSSetHeadFrameReq request, CSSetHeadFrameRes reply)
    {
        RequireOwned(Frames(player).Any(row => row.HeadFrameID == request.HeadFrameID));
        player.State<State>().Frame = (int)request.HeadFrameID;
        TellChange(player);
    }

    private void WearBubble(Player player, CSSetChatFrameReq request, CSSetChatFrameRes reply)
    {
        RequireOwned(Bubbles(player).Any(row => row.ChatFrameID == request.ChatFrameID));
        player.State<State>().Bubble = (int)request.ChatFrameID;
        TellChange(player);
    }

    /// <summary>Only what was uploaded here. The oldest makes room.</summary>
    private void KeepPhoto(Player player, CSUploadPhotoReq request, CSUploadPhotoRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_HEAD_CHAT_BOX);
        // The address must lead to a file that Support has kept, so an address from elsewhere is
        // refused.
        Refuse.Unless(Use<Support>().HasPhoto(request.URL), TextDefine.ID_LABEL_HEAD_CHECK_FAIL);
        var state = player.State<State>();
        // Sending an address again neither adds it twice nor moves it, so the list stays in order
        // of first arrival.
        if (!state.Photos.Exists(photo => photo.Address == request.URL))
            state.Photos.Add(new Photo(Store.NextId<State>(), request.URL));
        // One photo at most was added, so removing one restores the limit. With a, b, c, d, e
        // kept, a worn and f new, b goes. At most one of the six is worn, so First finds another,
        // and it is older than the new one.
        if (state.Photos.Count > MostPhotos)
            state.Photos.Remove(state.Photos.First(photo => photo.Id != state.Photo));
        TellChange(player);
    }

    private void Tell(Player player) => player.Push(Describe(player, new CSGetHeadInfoRes()));

    /// <summary>
    /// Fills the object it is given and returns it, so it serves both the reply to a request and
    /// the message that Tell pushes.
    /// </summary>
    private CSGetHeadInfoRes Describe(Player player, CSGetHeadInfoRes info)
    {
        var state = player.State<State>();
        // Locked pieces are left out; what is listed is owned, hence the fixed IsActive.
        var heads = Tables.All<HeadConfig>().Where(row => Owns(player, row));
        info.HeadCnt = (uint)
            info.HeadList.Fill(
                heads.Select(row => new CSSysHeadEntry
                {
                    HeadID = (uint)row.HeadID,
                    Sex = row.Sex,
                    IsActive = 1,
                })
            );
        info.HeadFrameCnt = (uint)
            info.HeadFrameList.Fill(
                Frames(player).Select(row => new CSHeadFrameEntry { HeadFrameID = (uint)row.HeadFrameID, IsActive = 1 })
            );
        info.ChatFrameCnt = (uint)
            info.ChatFrameList.Fill(
                Bubbles(player).Select(row => new CSChatFrameEntry { ChatFrameID = (uint)row.ChatFrameID, IsActive = 1 })
            );
        info.PhotoCnt = (uint)
            info.PhotoList.Fill(
                state.Photos.Select(photo => new CSPhotoEntry
                {
                    GID = photo.Id,
                    URL = photo.Address,
                    IsVerified = 1,
                })
            );
        info.CurrPhotoGID = state.Photo;
        // The drawn head is hidden while a photo is worn, as in FillLooks.
        info.HeadID = state.Photo == 0 ? (uint)state.Head : 0;
        info.Sex = SexOfHead(player);
        info.HeadFrameID = (uint)state.Frame;
        info.ChatFrameID = (uint)state.Bubble;
        return info;
    }

    /// <summary>
    /// Asks whether the worn head has a row with sex 0. If it has none, it is drawn per body, and
    /// the player's present body decides. This is why a change of body must be followed by
    /// TellChange.
    /// </summary>
    private byte SexOfHead(Player player) =>
        Tables.Find<HeadConfig>(player.State<State>().Head, 0) != null ? (byte)0 : player.Role.BodyType;

    private static bool Owns(Player player, HeadConfig row) => row.IsDefault == 1 || player.State<State>().Heads.Contains(row.HeadID);

    /// <summary>
    /// Evaluated when it is enumerated, so it reads State at that moment.
    /// </summary>
    private IEnumerable<HeadFrameConfig> Frames(Player player) =>
        Tables.All<HeadFrameConfig>().Where(row => row.ActiveType == Free || player.State<State>().Frames.Contains(row.HeadFrameID));

    private IEnumerable<ChatFrameConfig> Bubbles(Player player) =>
        Tables.All<ChatFrameConfig>().Where(row => row.ActiveType == Free || player.State<State>().Bubbles.Contains(row.ChatFrameID));

    private static void RequireOwned(bool isOwned) => Refuse.Unless(isOwned, TextDefine.ID_LABEL_SETTING_HERO_UNACTIVE);

    /// <summary>
    /// Shared by the three purchases. The feature must be open, the piece not yet owned and not
    /// marked as hidden; all this comes before any price is taken.
    /// </summary>
    private static void RequireForSale(Player player, byte showType, bool isOwned)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_HEAD_CHAT_BOX);
        Refuse.If(isOwned, Why.Owned);
        Refuse.If(showType == (byte)PlayerHeadItemShowType.Hide, TextDefine.ID_LABEL_HEAD_CAN_NOT_BUY);
    }

    /// <summary>
    /// The two parameters are an id and a count. With [7, 50], ForCurrency takes 50 of currency 7,
    /// and ForItem takes 50 goods with id 7.
    /// </summary>
    private static void Pay(Player player, byte activeType, HeadActiveConditionData price)
    {
        // Has to come before the else below, which would treat any other type as goods.
        Refuse.Unless(activeType is ForCurrency or ForItem, TextDefine.ID_LABEL_HEAD_CAN_NOT_BUY);
        var (what, count) = (price.ArrConditionParam[0], price.ArrConditionParam[1]);
        if (activeType == ForCurrency)
            player.Wallet.Take((CurrencyType)what, count);
        else
            player.Wallet.TakeGoods(what, count);
    }

    private sealed record Photo(ulong Id, string Address);

    [Saved("Heads.State")]
    private sealed class State
    {
        /// <summary>
        /// Ids of what was bought or unlocked. Default heads and free frames and bubbles count as
        /// owned without being listed.
        /// </summary>
        public List<int> Heads = [],
            Frames = [],
            Bubbles = [];
        /// <summary>
        /// Oldest first; both KeepPhoto and Albums rely on this order.
        /// </summary>
        public List<Photo> Photos = [];
        /// <summary>
        /// The drawn pieces worn now, by id. Head stays set while a photo covers it.
        /// </summary>
        public int Head,
            Frame,
            Bubble;

        /// <summary>0 while a drawn head is worn.</summary>
        public ulong Photo;
    }
}
