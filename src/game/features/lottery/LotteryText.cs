/*
 * Gives readable names to text ids, so that callers don't repeat the numbers. The names fall into
 * three groups: those shared by the wheels, those of a single wheel, and those of the featured
 * week. All are compile-time constants, so they can also serve as default arguments or case
 * labels.
 */
namespace Holm.Game;

/// <summary>The numbered texts of the wheels and the featured week.</summary>
public static class LotteryText
{
    // All wheels
    public const TextDefine Rules = TextDefine.LabelId20360082;
    public const TextDefine Chances = TextDefine.LabelId20360083;
    public const TextDefine StillTurning = TextDefine.LabelId20360142;
    public const TextDefine WheelOver = TextDefine.LabelId20360143;
    public const TextDefine SpinTimes = TextDefine.LabelId20360144;
    public const TextDefine FreeIn = TextDefine.LabelId20360145;
    public const TextDefine Spin = TextDefine.LabelId20360154;
    /// <summary>
    /// This id and the next lie apart from the run above, so an id can't be worked out from its
    /// neighbour.
    /// </summary>
    public const TextDefine AlwaysOpen = TextDefine.LabelId20360046;
    public const TextDefine Percent = TextDefine.LabelId20360019;

    // One of them
    public const TextDefine LuckyRules = TextDefine.LabelId20360081;
    public const TextDefine UntilGrand = TextDefine.LabelId20360146;
    public const TextDefine ExchangeHint = TextDefine.LabelId20360147;
    public const TextDefine ExchangeTitle = TextDefine.LabelId20360148;
    public const TextDefine NotReady = TextDefine.LabelId20360152;
    public const TextDefine TreasureRules = TextDefine.LabelId20360157;
    /// <summary>
    /// A separate run of numbers starts here, 20480001 to 20480004.
    /// </summary>
    public const TextDefine Winner = TextDefine.LabelId20480001;
    public const TextDefine LayerRules = TextDefine.LabelId20480002;
    public const TextDefine LayerPrize = TextDefine.LabelId20480003;
    public const TextDefine Round = TextDefine.LabelId20480004;

    // The featured week
    public const TextDefine NotOpen = TextDefine.ID_LABEL_COMM_ACT_NOT_OPEN;
    /// <summary>
    /// Cast from the bare number. The compiler accepts any number here, so a mistyped one would not
    /// be caught.
    /// </summary>
    public const TextDefine Dates = (TextDefine)20010159;
    public const TextDefine LoginDays = TextDefine.ID_LABEL_COMM_ACT_SUM_UP_LOGIN;
    public const TextDefine Day = TextDefine.LabelId20550019;
    public const TextDefine NothingToTake = TextDefine.LabelId20570001;
    public const TextDefine LoginRules = TextDefine.LabelId20570002;
    /// <summary>
    /// The 20570001 to 20570011 range is used with gaps: 3, 5 and 9 have no name here.
    /// </summary>
    public const TextDefine SaleRules = TextDefine.LabelId20570004;
    public const TextDefine StarRules = TextDefine.LabelId20570006;
    public const TextDefine RaiseStarsOf = TextDefine.LabelId20570007;
    public const TextDefine RaiseStarsFirst = TextDefine.LabelId20570008;
    public const TextDefine Left = TextDefine.LabelId20570010;
    public const TextDefine NeedsStars = TextDefine.LabelId20570011;
}
