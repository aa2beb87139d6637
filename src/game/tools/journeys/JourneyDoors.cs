/*
 * Walks through the game's screens by pressing controls, and throws a TourException where a screen
 * doesn't lead where it should. Read picks the sequence of frames for a step; most sequences
 * remember the front window, press something, wait a moment and return with the back key through
 * GoBackTo. Door and Ways note in m_passed what they got through, and the "expect-all" steps
 * compare that with all there is, so they belong after the steps that do the passing. TourHand
 * finds and presses the controls, and TourNodes walks the node tree.
 */
using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>The steps of a journey that go through the doors of the game and back: entries, tabs, red dots and the ways' table.</summary>
internal sealed partial class JourneyDoors(Tour tour)
{
    /// <summary>
    /// Waits in seconds: the first after a press, the longer one after midnight or after opening a
    /// place that is to be read.
    /// </summary>
    private const float Moment = 0.6f,
        NewDay = 3;
    /// <summary>
    /// These limits end the loops below when a screen doesn't react: back keys in a row, rounds of
    /// following dots, presses of one control, and the presses after which the view is scrolled.
    /// </summary>
    private const int MostBackKeys = 8,
        MostPresses = 200,
        MostPressesOfOne = 12,
        PressesBeforeScrolling = 4;

    /// <summary>
    /// Holds door names, tab ids and "way" names side by side. It outlives the single step, so
    /// several steps can together cover what is expected.
    /// </summary>
    private readonly HashSet<string> m_passed = [];

    private static GameMainUI Main => UISys.Mgr.GetWindow<GameMainUI>() ?? throw new TourException("there is no main screen");
    public static UIWindow Top =>
        UISys.Mgr.GetSortWindowList().FindLast(static window => window is { Visible: true, IsPassing: false } && !window.IsSpecUI())!;

    /// <summary>
    /// The sprite's name must contain both words in lower case: "red_dot_1" counts, "Red_Dot"
    /// doesn't. A disabled image or one without a sprite is no dot.
    /// </summary>
    public static bool IsDot(Transform node) =>
        node.GetComponent<Image>() is { enabled: true, sprite.name: var sprite } && sprite.Contains("dot") && sprite.Contains("red");

    public static bool IsCloseButton(Transform node) => node.name is "m_btnClose" or "m_btnBack";

    public static bool IsShutTab(UIWindowBase widget) =>
        widget is SwitchTabItem { IsSelect: false } or ScrollSwitchTabItem { IsSelect: false };

    /// <summary>
    /// Null lets the journey ask its next helper. The numbers of a "way" are parsed right here, so
    /// a malformed one throws before the first frame is played.
    /// </summary>
    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("door", [var place, var node]) => Door(place, node),
            ("tabs", []) => OpenTabs(),
            ("overnight", [_, ..]) => StayOvernight(words),
            ("way", [var parameters, _, ..]) => Ways([.. parameters.Split(',').Select(uint.Parse)], words[1..]),
            ("follow-dots", [var place, ..]) => FollowDots(place, words[1..]),
            ("expect-true-dots", []) => ExpectTrueDots(),
            ("expect-all-doors", []) => ExpectPassed(AllDoors),
            ("expect-all-ways", []) => ExpectPassed(static () => ItemConfigMgr.Instance.AllWays.Select(NameOf)),
            _ => null,
        };

    /// <summary>
    /// The same text is used for noting a way and for expecting it; if the two differed, no way
    /// would ever count as passed.
    /// </summary>
    private static string NameOf(GetGoodsWayConfig way) => $"way {way.WayId}";

    /// <summary>
    /// The first wait gives the press time to work, so that the screen it leaves isn't mistaken for
    /// the one it leads to.
    /// </summary>
    private static IEnumerable<object?> Reach(string node, string behind) =>
        Tour.Join(
            Tour.Wait(Moment),
            Tour.WaitWhile(() => TourHand.CanReach(node) ? null : $"{behind} doesn't lead to '{node}': {Top.name} is in front")
        );

    /// <summary>A dot that is still wrong after a moment waits for an event that nobody raises.</summary>
    public static IEnumerable<object?> ExpectTrueDots() =>
        Tour.WaitWhile(
            static () => RedDots.Untrue.FirstOrDefault() is { } dot ? $"the red dot {TourNodes.PathOf(dot)} is out of date" : null,
            Moment
        );

    /// <summary>The controls in front that bear a red dot, or one of the other nodes.</summary>
    private static IEnumerable<(Transform Node, Vector2 Place)> FindDotted(Transform within, string[] others)
    {
        // Each dot is traced up to the nearest control that holds it, and the set counts a button
        // with two dots once. Controls that can't be found in front drop out in the next
        // statement.
        var owners = TourNodes
            .Branch(within)
            .Where(IsDot)
            .Concat(others.SelectMany(TourNodes.FindAll))
            .Select(static dot => dot.GetComponentInParent<Selectable>()?.transform)
            .ToHashSet();
        return TourHand.FindControls().Where(control => owners.Contains(control.Node));
    }

    /// <summary>
    /// Taken from the types themselves, so a new button class is demanded without a change here.
    /// Door notes the part of a place before the colon, which has to equal the type's name or the
    /// tab's id.
    /// </summary>
    private static IEnumerable<string> AllDoors() =>
        typeof(MainLevelPageBtnBase)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(MainLevelPageBtnBase)) && type != typeof(MainLvPageTargetGiftBtnMgr))
            .Select(static type => type.Name)
            .Concat(MainTabs.All.Select(static tab => $"{tab.Id}"));

    private IEnumerable<object?> ExpectPassed(Func<IEnumerable<string>> all) =>
        Tour.WaitWhile(() => string.Join(", ", all().Except(m_passed)) is not "" and var left ? $"nobody has passed {left}" : null, 0);

    private IEnumerable<object?> Door(string place, string node)
    {
        var from = Top;
        foreach (var frame in Tour.Join(tour.hand.Click(place), Reach(node, place), OpenTabs()))
            yield return frame;
        m_passed.Add(place.Split(':')[0]);
        // A door that opened no window of its own has nothing to close. Otherwise it is gone
        // through twice: once back by the close button, once by the back key.
        if (Top is var window && window != from)
        {
            var (_, close) = TourHand.FindControls().Find(static control => IsCloseButton(control.Node));
            // A swipe that ends where it starts is a press at that place.
            foreach (var frame in Tour.Join(tour.hand.Swipe(close, close), Tour.Wait(Moment)))
                yield return frame;
            if (Top != from)
                throw new TourException($"the close button of {window.name} leads to {Top.name}");
            foreach (var frame in Tour.Join(tour.hand.Click(place), Reach(node, place), GoBackTo(from)))
                yield return frame;
        }
        foreach (var frame in ExpectTrueDots())
            yield return frame;
    }

    /// <summary>Also the tabs that only come up behind another one.</summary>
    private IEnumerable<object?> OpenTabs()
    {
        // The step before may have opened the window.
        foreach (var frame in Tour.Wait(Moment))
            yield return frame;
        var (window, seen) = (Top, new HashSet<UIWindowBase>());
        // Searched anew after each press, because a tab may bring up others. A tab is marked as
        // seen before it is pressed, so it gets one press and the loop comes to an end.
        while (Next() is ({ } tab, var place))
        {
            seen.Add(tab);
            foreach (var frame in Tour.Join(tour.hand.Swipe(place, place), Tour.Wait(Moment)))
                yield return frame;
            // A tab may stay shut if it is gone, if another window came to the front, or if a tip
            // was shown instead.
            if (IsShutTab(tab) && !tab.IsDestroyed && Top == window && !UISys.Mgr.CheckWindowValid<TipUI>())
                throw new TourException($"nothing comes of the tab {TourNodes.PathOf(tab.transform)}");
            foreach (var frame in GoBackTo(window))
                yield return frame;
        }

        (UIWindowBase?, Vector2) Next() =>
            (
                from control in TourHand.FindControls()
                from tab in window.Descendants
                where tab is (SwitchTabItem or ScrollSwitchTabItem) and not GameMainBtnItem && !seen.Contains(tab)
                where tab.transform == control.Node
                select (tab, control.Place)
            ).LastOrDefault();
    }

    /// <summary>
    /// What these places lead to, from the fight page, stays open over midnight, and then reads as it does when it is opened anew. It may also have closed
    /// with its event.
    /// </summary>
    private IEnumerable<object?> StayOvernight(string[] places)
    {
        foreach (var frame in Open())
            yield return frame;
        var window = Top;
        var now = tour.clock.GetLocalNow();
        // Goes to one minute past midnight: from 22:30 that is a skip of 1 hour and 31 minutes.
        tour.Skip(now.Date.AddDays(1).AddMinutes(1) - now.DateTime);
        foreach (var frame in Tour.Wait(NewDay))
            yield return frame;
        // With the window gone there is nothing to compare, so only the way back to the fight page
        // is left.
        if (window.IsDestroyed)
        {
            foreach (var frame in Tour.Join(JourneyRole.ClosePopups(), GoToFight()))
                yield return frame;
            yield break;
        }

        // The clock is held over both readings, so that times and countdowns don't differ merely
        // because the second one comes later.
        tour.clock.isHeld = true;
        var stayed = Read();
        foreach (var frame in Tour.Join(GoToFight(), Open()))
            yield return frame;
        var anew = Read();
        tour.clock.isHeld = false;
        foreach (var frame in GoToFight())
            yield return frame;
        // Compared as sets: order and repeated lines don't matter, only lines that one reading has
        // and the other lacks.
        var (old, missing) = (stayed.Except(anew).ToList(), anew.Except(stayed).ToList());
        if (old.Count + missing.Count > 0)
            throw new TourException(
                $"{window.name} shows the day before:\n    {string.Join("\n    ", old)}\n  and opened anew:\n    {string.Join("\n    ", missing)}"
            );

        IEnumerable<object?> Open() => places.SelectMany(place => Tour.Join(tour.hand.Click(place), Tour.Wait(NewDay)));

        IEnumerable<object?> GoToFight() => Tour.Join(GoBackTo(Main), tour.hand.Click(nameof(GameMainButton.BtnFight)), Tour.Wait(Moment));

        static List<string> Read() => [.. TourNodes.Branch(Top.transform).Select(LineOf).OfType<string>()];

        // The seconds go on meanwhile.
        static string? LineOf(Transform node) =>
            IsDot(node) ? $"a red dot at {node.parent!.name}"
            : node.GetComponent<Text>() is { text: not "" and var text } ? $"{node.name}: {Seconds().Replace(text, "")}"
            : null;
    }

    /// <summary>
    /// Cuts the seconds only after hours and minutes: "12:34:56" becomes "12:34", while "04:59"
    /// stays whole.
    /// </summary>
    [GeneratedRegex(@"(?<=\d\d:\d\d):\d\d")]
    private static partial Regex Seconds();

    private IEnumerable<object?> Ways(uint[] parameters, string[] nodes)
    {
        // Missing parameters count as zero, so "5" finds the rows with 5, 0, 0. At most three may
        // be given.
        var ways = ItemConfigMgr.Instance.AllWays.Where(way =>
            way.ParameterList.SequenceEqual([.. parameters, .. new uint[3 - parameters.Length]])
        );
        if (!ways.Any())
            throw new TourException("no row has these parameters");
        foreach (var way in ways)
        {
            // The jump starts with two more windows open, so its target has to be reachable in
            // spite of them.
            UISys.Mgr.ShowWindowAsync<GameNotifyUI>();
            UISys.Mgr.ShowWindowAsync<GetItemTipsUI>(static tips =>
                tips.Initdata(BootyHelper.GetCurrencyBaseShowData(CurrencyType.CURRENCY_GOLD))
            );
            yield return null;
            UIJumpMgr.Instance.JumpUI(way.WayId);
            foreach (var frame in Tour.Join(nodes.SelectMany(node => Reach(node, NameOf(way))), GoBackTo(Main)))
                yield return frame;
            // The main screen may come back on another page; a single back key must then lead to
            // the fight page.
            foreach (var frame in Main.CurPageType == GameMainButton.BtnFight ? [] : BackKey())
                yield return frame;
            if (Top != Main || Main.CurPageType != GameMainButton.BtnFight)
                throw new TourException($"the back key doesn't lead home from {NameOf(way)}");
            m_passed.Add(NameOf(way));
        }
    }

    private IEnumerable<object?> FollowDots(string place, string[] others)
    {
        // Counted by control and place, so a control that has moved after scrolling starts again
        // from zero.
        var (from, presses) = (Top, new Dictionary<(Transform, Vector2), int>());
        foreach (var frame in Tour.Join(tour.hand.Click(place), Tour.Wait(Moment)))
            yield return frame;
        for (var i = 0; i < MostPresses && Top != from; i++)
        {
            // A dot that stays after several presses may have its reason further down.
            if (presses.GetValueOrDefault(Next()) >= PressesBeforeScrolling)
            {
                ScrollOn(Top.transform);
                foreach (var frame in Tour.Wait(Moment))
                    yield return frame;
            }
            var next = Next();
            // The twelfth press of a control at one place is still made; on the thirteenth round,
            // or when no dot is left, the back key is used instead.
            var isLeft = next.Node != null && (presses[next] = presses.GetValueOrDefault(next) + 1) <= MostPressesOfOne;
            foreach (var frame in isLeft ? Tour.Join(tour.hand.Swipe(next.Place, next.Place), Tour.Wait(Moment)) : BackKey())
                yield return frame;
        }
        foreach (var frame in Tour.Join(GoBackTo(from), ExpectTrueDots()))
            yield return frame;

        (Transform Node, Vector2 Place) Next() => FindDotted(Top.transform, others).OrderBy(presses.GetValueOrDefault).FirstOrDefault();
    }

    private static void ScrollOn(Transform within)
    {
        foreach (var node in TourNodes.Branch(within))
            if (node.GetComponent<ScrollRect>() is { vertical: true, content: { } content, viewport.rect.height: var view })
            {
                // With content 1000 high, a view of 400 and a position of 0, 600 is left and it
                // moves by 200; at 500 it moves by the last 100. Content shorter than the view
                // gives a negative rest, which is held at zero.
                var left = content.rect.height - view - content.anchoredPosition.y;
                content.anchoredPosition += new Vector2(0, Math.Max(0, Math.Min(left, view / 2)));
            }
    }

    private IEnumerable<object?> GoBackTo(UIWindow window)
    {
        // Presses nothing if the window is already in front. After eight keys it gives up, and at
        // once if the window is destroyed, since no key can lead back to it.
        for (var i = 0; Top != window; i++)
        {
            if (i == MostBackKeys || window.IsDestroyed)
                throw new TourException($"the back key doesn't lead from {Top.name} to {window.name}");
            foreach (var frame in BackKey())
                yield return frame;
        }
    }

    private IEnumerable<object?> BackKey() => Tour.Join(tour.hand.Read("key", [nameof(KeyCode.Escape)])!, Tour.Wait(Moment));
}
