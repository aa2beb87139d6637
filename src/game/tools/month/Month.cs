namespace Holm.Game;

using System.Collections;
using static Holm.Game.MonthHand;
using BotHabits = Holm.Battle.BotHabits;

/// <summary>
/// The days of a player, as content/BALANCE.md pictures him: he comes in the morning and in the evening, fights ten chapters a day,
/// takes what is free and spends it on growing. He pays nothing and watches videos on Sundays; only the clock is moved for him.
/// </summary>
/// <remarks>Here and in its helpers a routine yields null for a frame, or another routine to run that to its end.</remarks>
internal sealed class Month(Tour tour, Journey journey, JourneyLine line, PlainPlayer fighter, string who = Month.Learns)
{
    /// <summary>From the next one on, power grows slowly, and he has the patience to save up.</summary>
    public const int FirstMonth = 30;

    private const string Taps = "taps",
        Learns = "learns",
        Thinks = "thinks";

    private const int BattlesInSitting = 5,
        MorningHour = 8,
        EveningHour = 19;

    // After a defeat he comes back to that chapter with so much more power; to a normal one also in his next sitting.
    private const double Courage = 1.05;

    // Then every third day he tries whatever he has lost again.
    private const int DaysOfRespect = 3;

    private readonly MonthHand m_hand = new(tour, journey, fighter);

    // The curve is that of whoever does what the guide teaches.
    private readonly MonthDiary m_diary = new(isOnCurve: who == Learns);
    private readonly Dictionary<int, uint> m_lostWith = [];
    private readonly HashSet<int> m_defeats = [];

    /// <summary>Up to that day of his.</summary>
    public IEnumerable<object?> Play(int days)
    {
        GameClient.Instance.Heard += m_diary.Hear;
        fighter.Habits = who switch
        {
            Taps => BotHabits.Taps,
            Learns => BotHabits.Learns,
            Thinks => BotHabits.Thinks,
            _ => throw new TourException($"a player {Taps}, {Learns} or {Thinks}, not \"{who}\""),
        };
        foreach (var frame in Flatten(Live(days)))
        {
            m_diary.Watch();
            yield return frame;
        }
        GameClient.Instance.Heard -= m_diary.Hear;
    }

    /// <summary>A routine as the frames that a tour runs.</summary>
    public static IEnumerable<object?> Flatten(IEnumerable routine)
    {
        foreach (var step in routine)
        foreach (var frame in step is IEnumerable inner ? Flatten(inner) : [null])
            yield return frame;
    }

    /// <summary>The furthest chapter of a kind that is open to him.</summary>
    private static ChapterConfig? Furthest(ChapterType type) =>
        LevelCfgMgr.Instance.GetChapterCfg(Role.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, type));

    /// <summary>In quick patrols, each as large as the window offers it.</summary>
    private IEnumerable SpendSpareStamina()
    {
        var cost = Furthest(ChapterType.CHAPTER_TYPE_NORMAL)!.TourCostStma;
        for (var i = (int)TourDataMgr.Instance.QuiTourCnt; i < Params.Int(FuncIdDef.QuickTourDailyLimitCnt); i++)
        {
            if (!IsOpen(FuncType.FUNC_TYPE_TOUR) || !Has(CurrencyType.CURRENCY_STMA, cost))
                yield break;
            yield return m_hand.GoHome();
            yield return Do(static () => UISys.Mgr.ShowWindowAsync<MainTourUI>());
            yield return m_hand.Step("click", "MainTourUI/m_btnTour");
        }
    }

    private IEnumerable Live(int days)
    {
        tour.pace = Pace;
        fighter.IsHurried = line.IsExact = true;
        DEngineUtil.Chance = new Random(tour.seed);
        var (modes, first) = (new MonthModes(m_hand, m_diary), tour.clock.GetUtcNow().Date);

        // A newcomer finds himself in the first chapter.
        if (BattleSys.Instance.IsRunningBattle)
        {
            yield return m_hand.Fight(0, null);
            m_diary.NoteChapter(ParamConfigMgr.Instance.GetIntParam((int)FuncIdDef.FirstGuideChapterID), true, m_hand);
        }

        // A saved game goes on with the day that it has come to.
        var begun = (int)Role.CreateDay;
        for (var day = begun; day <= days; day++)
        {
            var date = first.AddDays(day - begun);
            m_hand.WatchesVideos = date.DayOfWeek == DayOfWeek.Sunday;
            if (day > begun)
                yield return ComeBack(date.AddHours(MorningHour));
            if (day > FirstMonth && day % DaysOfRespect == 0)
                m_lostWith.Clear();
            yield return Sit();

            // Until the evening the game stays open.
            yield return Await(date.AddHours(EveningHour));
            yield return Sit();
            yield return WalkTheRoad();
            yield return modes.Play();
            yield return SpendSpareStamina();
            yield return MonthRound.Make(m_hand);
            m_diary.CloseDay(day, m_hand.SecondsFought);
        }
        m_diary.Judge(days - begun + 1);
    }

    private IEnumerable Await(DateTime time)
    {
        tour.Skip(time - tour.clock.GetUtcNow().DateTime);
        yield return Tour.Wait(2);
        yield return m_hand.GoHome();
    }

    private IEnumerable ComeBack(DateTime time)
    {
        DataCenterSys.Instance.AuthMgr.LogoutToSelectServer();
        yield return Tour.WaitWhile(static () => GameClient.Instance.IsEntered ? "he can't log out" : null);
        tour.Skip(time - tour.clock.GetUtcNow().DateTime);
        yield return Tour.WaitWhile(static () => DataCenterSys.Instance.AuthMgr.IsAuthSuccess ? null : "his account isn't let in again");
        yield return m_hand.Step("login");
        yield return m_hand.GoHome();
    }

    private IEnumerable Sit()
    {
        m_lostWith.Remove(Furthest(ChapterType.CHAPTER_TYPE_NORMAL)!.ChapterID);
        yield return MonthRound.Make(m_hand);
        for (var i = 0; i < BattlesInSitting; i++)
        {
            var chapter = ChooseChapter();
            yield return MonthGrowth.Drink(chapter.StartCostStma);
            if (!Has(CurrencyType.CURRENCY_STMA, chapter.StartCostStma))
                break;

            // A battle for two keeps to the relay's clock, so he looks for company only once.
            var isFirst = chapter is { ChapterType: (int)ChapterType.CHAPTER_TYPE_DIFFICULTY, ChapterNum: 1 };
            yield return FightChapter(chapter, wantsCompany: isFirst && !m_diary.HasMet<CSInviteFriendBattleRes>());
            yield return m_hand.Explore(GameMainButton.BtnFight, nameof(MainLvPageGuideTaskBtn));
            yield return MonthGrowth.Grow();
            yield return m_hand.GoHome();
        }
    }

    /// <summary>A new chapter, else a new hard one, else the last that he wins.</summary>
    private ChapterConfig ChooseChapter()
    {
        var furthest = Furthest(ChapterType.CHAPTER_TYPE_NORMAL)!;
        if (Dares(furthest))
            return furthest;
        if (TeamSys.Instance.CheckTeamworkFunOpen() && Furthest(ChapterType.CHAPTER_TYPE_DIFFICULTY) is { } hard && Dares(hard))
            return hard;
        // One that has beaten him since he first won it waits, too.
        var chapters = LevelCfgMgr.Instance.GetDiffcultAllChapterCfgs(LevelDifficultType.DifficultNormal, ChapterType.CHAPTER_TYPE_NORMAL);
        return chapters.FindLast(chapter => ActorHelper.ChapterIsFin(chapter.ChapterID) && IsStrongFor(chapter)) ?? chapters[0];

        bool Dares(ChapterConfig chapter) => !ActorHelper.ChapterIsFin(chapter.ChapterID) && IsStrongFor(chapter);
        bool IsStrongFor(ChapterConfig chapter) => Role.FightVal >= m_lostWith.GetValueOrDefault(chapter.ChapterID) * Courage;
    }

    /// <summary>When the first hard chapter lies behind him, he helps somebody through it for badges, until he has earned some.</summary>
    private IEnumerable WalkTheRoad()
    {
        var first = LevelCfgMgr.Instance.GetDiffcultAllChapterCfgs(LevelDifficultType.DifficultNormal, ChapterType.CHAPTER_TYPE_DIFFICULTY)[
            0
        ];
        if (!ActorHelper.ChapterIsFin(first.ChapterID + 1) || Badges() > 0)
            yield break;
        yield return MonthGrowth.Drink(first.StartCostStma);
        if (!Has(CurrencyType.CURRENCY_STMA, first.StartCostStma))
            yield break;
        yield return Do(static () => XiaKeRoadNetMgr.Instance.SetXiaKeRoadStateReq(true));
        yield return FightChapter(first, wantsCompany: true);
        yield return Do(static () => XiaKeRoadNetMgr.Instance.SetXiaKeRoadStateReq(false));
        if (Badges() > 0)
            m_diary.NoteMet(MonthDiary.Road);

        static uint Badges() => XiaKeRoadDataMgr.Instance.GetXiaKeChapterData().XiaKeValue;
    }

    private IEnumerable FightChapter(ChapterConfig chapter, bool wantsCompany)
    {
        var isNew = !ActorHelper.ChapterIsFin(chapter.ChapterID);
        if (wantsCompany)
        {
            SelectChapterDataMgr.Instance.ChangeSelectChpater(chapter.ChapterID);
            yield return m_hand.Step("click", "m_btnInvitePlayer");
            yield return m_hand.Step("click", "m_btnOcInvite");
            yield return Tour.WaitWhile(static () => TeamSys.Instance.IsCurRoomHasOtherPlayers() ? null : "nobody joins him", 60);
        }

        if (m_defeats.Contains(chapter.ChapterID))
            yield return MonthGrowth.LineUpFor(chapter);
        m_diary.NoteBattle((ChapterType)chapter.ChapterType);
        yield return m_hand.Fight(
            chapter.ChapterID,
            () => BattleNetMgr.Instance.StartChapterReq(chapter.ChapterID, chapter.Difficult),
            getsUp: true
        );
        m_diary.NoteChapter(chapter.ChapterID, isNew, m_hand);
        if (!m_hand.HasWon)
        {
            m_lostWith[chapter.ChapterID] = Role.FightVal;
            m_defeats.Add(chapter.ChapterID);
        }

        if (!wantsCompany)
            yield break;
        yield return Do(static () => TeamworkNetMgr.Instance.SendLeaveTeamRoomReq());
        SelectChapterDataMgr.Instance.SelectFurthest(ChapterType.CHAPTER_TYPE_NORMAL);
    }
}
