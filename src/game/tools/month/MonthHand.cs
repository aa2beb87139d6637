namespace Holm.Game;

using System.Collections;

/// <summary>How the player of a month gets about: into battles and home again, and through the windows after all that is free.</summary>
internal sealed class MonthHand(Tour tour, Journey journey, PlainPlayer fighter)
{
    /// <summary>Seconds that each frame counts as.</summary>
    public const float Pace = 0.1f;

    // Whatever he repeats more often leads nowhere.
    private const int MostRepeats = 2000;

    // Seconds without a window, after which he believes that no more will come.
    private const float Quiet = 0.5f;

    // Whatever their dots say: these begin battles, cost something, or are seen to by the other routines.
    private static readonly string[] s_shunned =
    [
        nameof(MainLvTourBtn),
        nameof(MainLvWeaponCenterBtn),
        "m_btnRole",
        "m_btnChat",
        "m_btnFight",
        "m_btnChallenge",
        "m_btnHard",
    ];

    // These need no dot: most show only when there is something to take.
    private static readonly string[] s_claims =
    [
        "m_btnReceive",
        nameof(MainLvXFCFBtn),
        "m_btnAcceptAll",
        "m_btnOneKeyGive",
        "m_btnOneKeyReceive",
    ];

    private readonly HashSet<int> m_seen = [];

    public static PlayerData Role => PlayerData.Current ?? throw new TourException("no role is logged in");
    public bool HasWon => fighter.HasWon;
    public double SecondsFought { get; private set; }

    /// <summary>Whether he got up again in the last battle.</summary>
    public bool HasRelived { get; private set; }

    /// <summary>The share of the wall that the last battle has left.</summary>
    public double WallLeft { get; private set; }

    /// <summary>Whether he takes what a video brings, too.</summary>
    public bool WatchesVideos { get; set; }

    private static UIWindow? Top => UISys.Mgr.GetSortWindowList().FindLast(JourneyRole.IsPopup);

    public static bool IsOpen(FuncType function) => FuncOpenMgr.Instance.CheckFuncOpen(function);

    public static bool IsOn(FuncType function, ActivityType days) => IsOpen(function) && ActivityDataMgr.Instance.IsActivtyOpen(days);

    public static bool Has(CurrencyType currency, long amount) => Role.GetMoney(currency) >= amount;

    /// <summary>Sends a request; its answer is there a frame later.</summary>
    public static IEnumerable Do(Action request) => Tour.Do(request);

    public static IEnumerable While(Func<bool> isWanted, Action request) => Each(() => isWanted() ? request : null);

    /// <summary>Does what comes next, until nothing does or he is refused.</summary>
    public static IEnumerable Each(Func<Action?> next)
    {
        for (var (count, refusals) = (0, MonthDiary.Refusals); MonthDiary.Refusals == refusals && next() is { } request; count++)
        {
            if (count > MostRepeats)
                throw new TourException($"he is stuck at {request.Method.Name}");
            yield return Do(request);
        }
    }

    /// <summary>A step of a journey.</summary>
    public IEnumerable Step(string step, params string[] words) => (journey.Read(step, words) ?? tour.hand.Read(step, words))!;

    public IEnumerable GoHome() => JourneyRole.ClosePopups(Quiet);

    /// <summary>Starts a battle, plays it to its end, and leaves by its result.</summary>
    /// <param name="getsUp">He gets up again where a Second Wind of his own or a video does it.</param>
    public IEnumerable Fight(int chapter, Action? start, bool getsUp = false)
    {
        // Most of a battle's cost is its looks: those are played only the first time.
        ZavEntityVisualFactory.IsBare = !m_seen.Add(chapter);
        yield return GoHome();
        var begun = tour.clock.GetUtcNow();
        start?.Invoke();
        HasRelived = false;
        yield return fighter.Play(IsDown, mayEnd: true);
        while (IsDown())
        {
            if (getsUp && WayUp() is { } way)
            {
                HasRelived = true;
                yield return Do(way.onClick.Invoke);
                yield return Tour.WaitWhile(static () => IsDown() ? "he doesn't get up" : null);
            }
            else
                BattleSys.Instance.TryRelive(ReliveType.STOP_TYPE);
            yield return fighter.Play(IsDown, mayEnd: true);
        }
        SecondsFought += (tour.clock.GetUtcNow() - begun).TotalSeconds;
        WallLeft = BattleSys.Instance.GetSelfBattlePlayer() is { m_maxHp: > 0 } wall ? (double)wall.m_hp / wall.m_maxHp : 0;

        yield return Tour.WaitWhile(static () => WayOut() == null ? $"there is no way out of {Top?.name}" : null);
        if (WatchesVideos && Top is BattleResultUI && Find(Top, "m_btnOrangeL") is { } again)
        {
            yield return Press(again);
            yield return CloseRewards();
        }
        WayOut()!.onClick.Invoke();
        yield return Tour.WaitWhile(static () =>
            BattleSys.Instance.IsRunningBattle || UISys.Mgr.CheckWindowValid<LoadingUI>() ? "he doesn't get home" : null
        );
        yield return GoHome();
    }

    /// <summary>Presses all that promises something on a page of the main screen, and in the windows that this opens.</summary>
    /// <param name="entry">The only button of the page that he cares for, if any.</param>
    /// <param name="open">Opens the window that he begins with.</param>
    public IEnumerable Explore(GameMainButton page, string? entry = null, Action? open = null)
    {
        yield return GoHome();
        yield return Press(page.ToString());
        if (open != null)
            yield return Tour.Join(Tour.Do(open), Tour.Wait(Quiet));

        // The rows of a tab come before the next tab, and what has come up last before the rest.
        var (spent, since) = (new HashSet<string>(), new Dictionary<string, int>());
        for (var move = 0; ; move++)
        {
            if (move > MostRepeats)
                throw new TourException($"he is stuck in {Top?.name ?? page.ToString()}");
            var window = Top;
            var promising = Promising(window, entry).DistinctBy(KeyOf).ToDictionary(KeyOf);
            since = promising.Keys.ToDictionary(key => key, key => since.GetValueOrDefault(key, move));
            if (since.Keys.Where(key => !spent.Contains(key)).MaxBy(key => (!promising[key].name.Contains("Tab"), since[key])) is { } next)
            {
                var wealth = MonthDiary.Wealth;
                var isVideo = IsVideo(promising[next]);
                yield return Press(promising[next]);

                // He is asked whether a ticket shall stand in for it.
                while (isVideo && UISys.Mgr.CheckWindowValid<ButtonTipTitleConfirmUI>())
                    yield return Step("click", $"ButtonTipTitleConfirmUI/[{G.R(TextDefine.ID_LABEL_COMM_CONFIRM)}]");
                if (MonthDiary.Wealth == wealth)
                    spent.Add(next);
                yield return CloseRewards();
            }
            else if (window != null)
                yield return Do(window.Close);
            else
                break;
        }
        yield return Press(nameof(GameMainButton.BtnFight));
    }

    private static IEnumerable CloseRewards()
    {
        while (Top is GetRewardUI reward)
            yield return Do(reward.Close);
    }

    private static bool IsDown() => UISys.Mgr.CheckWindowValid<BattleReliveUI>();

    private static Button? WayUp() =>
        Find(
            UISys.Mgr.GetWindow<BattleReliveUI>()!,
            Role.GetItemCount((uint)ParamConfigMgr.Instance.GetIntParam((int)FuncIdDef.ReliveItemID)) > 0 ? "m_btnComfirm" : "m_btnAd"
        );

    private static Button? Find(UIWindow window, string name) =>
        TourNodes.Branch(window.transform).Find(node => node.name == name)?.GetComponent<Button>();

    private static Button? WayOut() =>
        Top is { } window && window.name.Contains("Result")
            ? TourNodes.Branch(window.transform).FindLast(static node => node.name is "m_btnGreenL" or "m_btnClose")?.GetComponent<Button>()
            : null;

    private static IEnumerable Press(string name) =>
        Press(TourNodes.Find(name, out var why)?.GetComponent<Button>() ?? throw new TourException(why));

    private static IEnumerable Press(Button button)
    {
        DLogger.Warning("month: {0}", TourNodes.PathOf(button.transform));
        button.onClick.Invoke();
        return Tour.Wait(3 * Pace);
    }

    private static string KeyOf(Button button)
    {
        var key = TourNodes.PathOf(button.transform);
        for (Transform? node = button.transform; node is not null && node.GetComponent<Canvas>() is null; node = node.parent)
            key += $" {node.GetSiblingIndex()}";
        return key;
    }

    private IEnumerable<Button> Promising(UIWindow? window, string? entry)
    {
        var nodes = TourNodes.Branch((window ?? UISys.Mgr.GetWindow<GameMainUI>()!).transform);
        nodes.Find(static node => node.name == "m_toggleJumpAnim")?.GetComponent<Toggle>()?.isOn = true;
        return from node in nodes
            let button = JourneyDoors.IsDot(node) || window is TuJianMainUI && node.name == "m_goReward" ? ButtonOf(node)
            : node.GetComponent<Button>() is { } own && (IsFree(own) || s_claims.Contains(own.name)) ? own
            : null
            where button != null && button.IsInteractable() && !s_shunned.Contains(button.name)
            where (button is not CostButton || IsFree(button)) && !IsSoldOut(button)
            where window != null || (entry == null ? button.transform.parent!.name != "m_rectBtns" : button.name == entry)
            select button;
    }

    /// <summary>The button that a dot sits on, or else the first one of its cell.</summary>
    private static Button? ButtonOf(Transform dot)
    {
        const int MostLevels = 3;
        var cell = dot.parent;
        for (var level = 0; cell is not null && level < MostLevels; level++, cell = cell.parent)
        {
            if (
                TourNodes.Branch(cell).Select(static node => node.GetComponent<Button>()).FirstOrDefault(static button => button != null) is
                { } near
            )
                return near;
        }
        return null;
    }

    // The sign lies over the whole card, and takes the presses.
    private static bool IsSoldOut(Button button) =>
        TourNodes.Branch(button.transform.parent!).Exists(static node => node.name == "m_goSoldOut");

    private static bool IsVideo(Button button) => button is CostButton && button.targetImage!.sprite!.name == "btn-advert";

    /// <summary>It costs nothing, only tickets that he has, or a video on a day for them.</summary>
    private bool IsFree(Button button) =>
        IsVideo(button)
            ? WatchesVideos
            : button is CostButton cost
                && (
                    cost.Amount.text == G.R(Texts.Kit.Free)
                    || cost is { name: "m_btnPlayOne", IsEnough: true } && cost.Amount.text.Contains('/')
                );
}
