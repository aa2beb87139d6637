/*
 * Gives the numbered texts of missions and events names that say where they are used. Most are
 * plain constants, while the celebration's tab names, rule titles and rules are computed from the
 * tab's number. That arithmetic relies on the order of XFCFTabType and on the order of the texts
 * in TextDefine, so both must change together.
 */
namespace Holm.Game;

/// <summary>What the numbered texts of missions and events are for.</summary>
public static class EventText
{
    public const TextDefine Today = TextDefine.ID_LABEL_MISSION_DAILY;
    public const TextDefine Achievements = TextDefine.ID_LABEL_MISSION_ACHIEVE;
    public const TextDefine Take = TextDefine.ID_LABEL_MISSION_GET;
    public const TextDefine Day = TextDefine.LabelId20270001;
    public const TextDefine Supplies = TextDefine.LabelId20360170;

    // First gift
    public const TextDefine OpensLater = TextDefine.LabelId20360125;
    public const TextDefine AllTaken = TextDefine.LabelId20360128;
    public const TextDefine Tomorrow = TextDefine.LabelId20360129;

    // Celebration
    public const TextDefine Metres = TextDefine.LabelId20550002;
    public const TextDefine PacksLeft = TextDefine.LabelId20550003;
    public const TextDefine PercentOff = TextDefine.LabelId20360047;
    public const TextDefine PercentWorth = TextDefine.LabelId20360019;
    public const TextDefine ArrowsAShot = TextDefine.LabelId20550016;
    public const TextDefine OnTheWay = TextDefine.LabelId20550017;
    public const TextDefine TodayIs = TextDefine.LabelId20550018;
    public const TextDefine PartyDay = TextDefine.LabelId20550019;
    public const TextDefine Missed = TextDefine.LabelId20550020;
    public const TextDefine SignLate = TextDefine.LabelId20550021;

    private const TextDefine FirstTab = TextDefine.LabelId20550012,
        FirstRuleTitle = TextDefine.LabelId20550004;

    /// <summary>
    /// Sign is 0 and yields FirstTab itself; Gift is 3 and yields FirstTab + 3.
    /// </summary>
    public static TextDefine TabName(XFCFTabType tab) => FirstTab + (int)tab;

    /// <summary>
    /// Titles and rules alternate, hence the step of two: Game is 2, so its title is FirstRuleTitle
    /// + 4 and its rules are FirstRuleTitle + 5.
    /// </summary>
    public static TextDefine RuleTitle(XFCFTabType tab) => FirstRuleTitle + 2 * (int)tab;

    public static TextDefine Rules(XFCFTabType tab) => RuleTitle(tab) + 1;
}
