namespace Holm.Game;

/// <summary>What the numbered texts of missions and events are for.</summary>
public static class EventText
{
    public const TextDefine Today = TextDefine.ID_LABEL_MISSION_DAILY;
    public const TextDefine Achievements = (TextDefine)20110002;
    public const TextDefine Take = (TextDefine)20110003;
    public const TextDefine Day = TextDefine.LabelId20270001;
    public const TextDefine Supplies = (TextDefine)20360170;

    // First gift
    public const TextDefine OpensLater = (TextDefine)20360125;
    public const TextDefine AllTaken = (TextDefine)20360128;
    public const TextDefine Tomorrow = (TextDefine)20360129;

    // Celebration
    public const TextDefine Metres = TextDefine.LabelId20550002;
    public const TextDefine PacksLeft = (TextDefine)20550003;
    public const TextDefine PercentOff = (TextDefine)20360047;
    public const TextDefine PercentWorth = (TextDefine)20360019;
    public const TextDefine ArrowsAShot = (TextDefine)20550016;
    public const TextDefine OnTheWay = (TextDefine)20550017;
    public const TextDefine TodayIs = (TextDefine)20550018;
    public const TextDefine PartyDay = (TextDefine)20550019;
    public const TextDefine Missed = (TextDefine)20550020;
    public const TextDefine SignLate = (TextDefine)20550021;

    private const int FirstTab = 20550012,
        FirstRuleTitle = 20550004;

    public static TextDefine TabName(XFCFTabType tab) => (TextDefine)(FirstTab + (int)tab);

    public static TextDefine RuleTitle(XFCFTabType tab) => (TextDefine)(FirstRuleTitle + 2 * (int)tab);

    public static TextDefine Rules(XFCFTabType tab) => RuleTitle(tab) + 1;
}
