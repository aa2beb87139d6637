/*
 * Gives text ids names that tell where the words are used, so that callers needn't know the raw
 * ids. Each constant is an alias of one TextDefine member and holds no words itself. Several ids
 * were named for another screen or carry only a number, so look at who else uses an id before
 * changing its text. As constants, the values are built into the code that uses them, and an
 * assembly that refers to them must be rebuilt after a change.
 */
namespace Holm.Game;

/// <summary>What the numbered texts of the shop are for.</summary>
public static class ShopText
{
    // Common
    public const TextDefine Ok = TextDefine.ID_LABEL_COMM_CONFIRM;
    public const TextDefine Cancel = TextDefine.ID_LABEL_COMM_CANCEL;
    public const TextDefine Note = TextDefine.ID_LABEL_COMM_TIP;
    public const TextDefine Free = TextDefine.ID_LABEL_COMM_FREE;
    /// <summary>
    /// The id speaks of an activity's end, so the words belong to events as much as to goods.
    /// </summary>
    public const TextDefine Over = TextDefine.ID_LABEL_COMM_ACT_END;
    /// <summary>
    /// Not interchangeable with TimeLeft: that one's id is marked as having no space, this one's
    /// isn't.
    /// </summary>
    public const TextDefine TimeLeftPlain = TextDefine.ID_LABEL_COMM_ACT_LEFT_TIME;
    public const TextDefine Bought = TextDefine.ID_LABEL_HAD_BOUGHT;
    /// <summary>
    /// Borrows the id for a config entry that wasn't found, so any rewording has to fit that case
    /// as well.
    /// </summary>
    public const TextDefine NotOnSale = TextDefine.ID_LABEL_COMM_CONFIG_NOT_FOUND;
    public const TextDefine TimeLeft = TextDefine.ID_LABEL_COMM_ACT_LEFT_TIME_NO_SPACE;
    public const TextDefine TimeColour = TextDefine.LabelId20260008;
    /// <summary>
    /// Shares the id of a mission's claimed state; a change here shows on missions that use it too.
    /// </summary>
    public const TextDefine Taken = TextDefine.ID_LABEL_MISSION_GOT;
    public const TextDefine Take = TextDefine.LabelId20260004;
    /// <summary>
    /// The id is named for the colour of a raised attribute in the weapon details, so it concerns
    /// the look of a value and not only its words. Its counterpart, Lacking, has an unrelated id,
    /// and a change to one doesn't carry over to the other.
    /// </summary>
    public const TextDefine Enough = TextDefine.ID_LABEL_BAG_WEAPON_DETAIL_UI_UP_ATTR_VAL_COLOR;
    public const TextDefine Lacking = TextDefine.LabelId20360150;
    public const TextDefine Price = TextDefine.ID_LABEL_SHOP_MONEY;
    public const TextDefine Left = TextDefine.LabelId20360166;
    public const TextDefine LeftOf = TextDefine.LabelId20360048;
    public const TextDefine PercentOff = TextDefine.LabelId20360047;
    /// <summary>
    /// The id belongs to the purchase limit of one particular mode, though the name here is
    /// general.
    /// </summary>
    public const TextDefine NoMoreToday = TextDefine.ID_LABEL_SHILIANZHIDI_BUY_LIMIT_TIP;

    // Payments
    public const TextDefine OrderNoAnswer = TextDefine.ID_CHARGE_CREATE_ORDER_NET_ERROR;
    /// <summary>
    /// The order ids keep four failures apart: no answer from the network, a reply that can't be
    /// parsed as JSON, a refusal in the return code, and an empty order. Keep them separate, since
    /// the text tells the player, and whoever reads the report, which step failed.
    /// </summary>
    public const TextDefine OrderUnreadable = TextDefine.ID_CHARGE_PARSE_CREATE_ORDER_JSON_ERROR;
    public const TextDefine OrderRefused = TextDefine.ID_CHARGE_CREATE_ORDER_RET_ERROR;
    public const TextDefine OrderEmpty = TextDefine.ID_CHARGE_CREATE_ORDER_EMPTY;
    /// <summary>
    /// Concerns the lookup of the goods and not the order, so it stands apart from the four order
    /// failures above.
    /// </summary>
    public const TextDefine GoodsUnknown = TextDefine.ID_CHARGE_GET_GOODS_INFO_FAILED;
    public const TextDefine VouchersUsed = TextDefine.LabelId20360022;

    // Videos
    public const TextDefine VideoFailed = TextDefine.ID_LABEL_PLAY_VIDEO_AD_FAILED;
    public const TextDefine NoVideosLeft = TextDefine.LabelId20360009;
    public const TextDefine UseTicket = TextDefine.LabelId20360010;
    public const TextDefine VideoNotReady = TextDefine.LabelId20360011;
    public const TextDefine VideoStopped = TextDefine.LabelId20360012;
    public const TextDefine VideoWatched = TextDefine.LabelId20360013;
    public const TextDefine VideoSkipped = TextDefine.LabelId20360014;
    public const TextDefine TicketUsed = TextDefine.LabelId20360015;

    // The shop's page
    public const TextDefine FreeDiamonds = TextDefine.LabelId20360021;
    /// <summary>
    /// The id speaks of the next refresh time, so the words go with a time.
    /// </summary>
    public const TextDefine NewIn = TextDefine.ID_LABEL_SHOP_NEXT_REFRESH_TIME;
    public const TextDefine FreeGoodsLeft = TextDefine.ID_LABEL_SHOP_REFRESH_FREE_TIP;
    public const TextDefine GiftRules = TextDefine.ID_LABEL_SHOP_TARGET_RULE;
    public const TextDefine OpensAtLevel = TextDefine.LabelId20360097;
    public const TextDefine FirstTime = TextDefine.LabelId20360100;
    public const TextDefine HaveGoods = TextDefine.LabelId20360101;
    public const TextDefine BoughtOf = TextDefine.LabelId20360102;
    public const TextDefine HaveOffer = TextDefine.LabelId20360105;
    public const TextDefine Off = TextDefine.LabelId20360106;
    public const TextDefine PackFull = TextDefine.LabelId20360168;
    public const TextDefine ExchangeLeft = TextDefine.LabelId20360149;
    public const TextDefine SoldOut = TextDefine.LabelId20360151;

    // Stamina and items
    public const TextDefine LeftToday = TextDefine.ID_LABEL_HOME_TILI_BUY_TIP;
    public const TextDefine Stamina = TextDefine.ID_LABEL_HOME_TILI_BUY_COUNT_TIP;
    /// <summary>
    /// The id speaks of video requests that come too often, not of stamina, so the words have to
    /// suit both uses.
    /// </summary>
    public const TextDefine NoMoreStamina = TextDefine.ID_LABEL_HOME_AD_REQ_OFEN;
    public const TextDefine NothingSaved = TextDefine.LabelId20360159;
    public const TextDefine SavedTitle = TextDefine.LabelId20360160;
    public const TextDefine StationTitle = TextDefine.LabelId20360161;
    public const TextDefine SavedCount = TextDefine.LabelId20360162;
    public const TextDefine StationCount = TextDefine.LabelId20360163;
    public const TextDefine AllSaved = TextDefine.LabelId20360164;
    public const TextDefine OneAtLeast = TextDefine.LabelId20360165;
    public const TextDefine SavedRule = TextDefine.LabelId20360167;
    public const TextDefine NoMoreItems = TextDefine.LabelId20410001;
    public const TextDefine TooManyItems = TextDefine.LabelId20410002;

    // Cards, packs and events
    public const TextDefine DaysLeft = TextDefine.LabelId20360085;
    public const TextDefine GetCard = TextDefine.LabelId20360086;
    public const TextDefine PrivilegeNo = TextDefine.LabelId20360087;
    public const TextDefine BoxNotFull = TextDefine.LabelId20530001;
    public const TextDefine GiftTimeLeft = TextDefine.LabelId20580001;
    public const TextDefine Tier = TextDefine.LabelId20360045;
    public const TextDefine AlwaysOpen = TextDefine.LabelId20360046;
    public const TextDefine Packs = TextDefine.LabelId20360049;
    public const TextDefine TopUpRules = TextDefine.LabelId20260001;
    public const TextDefine Missed = TextDefine.LabelId20260002;
    public const TextDefine NotOpenYet = TextDefine.LabelId20260003;
    public const TextDefine TopUp = TextDefine.LabelId20260005;
    public const TextDefine Day = TextDefine.LabelId20260007;
    public const TextDefine LoginDay = TextDefine.LabelId20270001;
    public const TextDefine DaysSigned = TextDefine.LabelId20270002;
    public const TextDefine TotalAmount = TextDefine.LabelId20280001;
}
