using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>
/// Presses whatever can be pressed, what it has pressed least first. It expects that no error is logged, that every screen has a way out,
/// that tabs, close buttons and the back key do their work, that all red dots are true, that no window outlives its battle, and that no amount falls below 0.
/// Two monkeys also fight side by side, whatever the other one is doing: see <see cref="MonkeyPair"/>.
/// </summary>
internal sealed partial class Monkey(Tour tour, Journey journey, MonkeyPacker? packer = null)
{
    private const float Pace = 0.1f,
        Moment = 2;

    // A wheel that still turns opens a window in the end.
    private const float LongestShow = 6;
    private const int MostTries = 20;

    // Of everything in a window it waits for one press more after so many moves, and until then leaves at once.
    private const int MovesForAnother = 500;

    // In moves.
    private const int LongestBattle = 80,
        LongestStay = 400,
        TroubleEvery = 100,
        LongestDeafness = 12;

    // The plain player ends one battle of so many, since the monkey wins none. The others are given up.
    private const int BattlesToEnd = 3;

    // One after the other they must not read like an amount below 0, such as "x-1".
    private static readonly string[] s_words = ["Ann", "0", "-1", "99999999999", "<b>{y", "[1|2|3]", "城墙", " "];

    private readonly Random m_random = new(tour.isSecond ? ~tour.seed : tour.seed);
    private readonly Outlivers m_outlivers = new();
    private readonly BagWatch m_bag = new();
    private MonkeyPair? m_pair;
    private readonly Dictionary<string, int> m_presses = [];
    private readonly HashSet<string> m_seen = [];
    private int m_moves,
        m_stay,
        m_tips,
        m_deafFor;
    private bool m_hasLostWords,
        m_isHelped;
    private int m_cuts,
        m_deafLines,
        m_comparisons;

    private static string Top => JourneyDoors.Top is { } window ? window.name : "";

    private static (uint?, int) Account =>
        (DataCenterSys.Instance.AuthMgr.CurrAuthAccount?.uin, DataCenterSys.Instance.DirMgr.SelectWorldId);

    public IEnumerable<object?> Play(int moves)
    {
        m_pair = tour.isSecond || tour.hasSecond ? new MonkeyPair(tour) : null;
        // It guesses passwords at the login window, and the game is to log a wrong one as an error.
        tour.Excuse(static error => PlayerData.Current == null && WrongPassword().IsMatch(error));
        UIManager.TipShown += _ => m_tips++;
        var pace = tour.pace;
        tour.pace = Pace;
        // To its own role it is helped back. Into another account or world it has to find by itself.
        var (own, window, inBattle, isSettled) = (Account, "", 0, false);
        var longest = packer == null ? LongestBattle : LongestStay;
        for (m_moves = 1; m_moves <= moves; m_moves++)
        {
            (window, m_stay) = (Top, Top == window ? m_stay + 1 : 0);
            if (m_stay > (window == "" ? LongestBattle : LongestStay) && window != nameof(GameMainUI))
                throw new TourException($"there is no way out of {window}");
            inBattle = BattleSys.Instance.IsInBattle() ? inBattle + 1 : 0;
            var isLoggedOut = window == nameof(MainLoginUI) && Account == own && m_deafFor == 0;
            m_isHelped = false;
            // What was pressed last may still lead into the game, or to another account.
            var move =
                !isLoggedOut ? NextMove(isBattleLong: inBattle % longest == longest - 1)
                : isSettled ? Step("login")
                : Tour.Wait(Moment);
            isSettled = isLoggedOut && !isSettled;
            foreach (var frame in Tour.Join(move, JourneyDoors.ExpectTrueDots()))
            {
                yield return frame;
                m_seen.UnionWith(UISys.Mgr.GetAllWindowList().Select(static open => open.GetType().Name));
                if (m_bag.Find(m_isHelped) is { } wrong)
                    throw new TourException(wrong);
            }
            if (FindBadAmount() is { } amount)
                throw new TourException($"{amount} has fallen below 0");
            if (m_outlivers.Find() is { } outlived)
                throw new TourException($"{outlived} belongs to what is over");
        }
        m_pair?.End();
        packer?.End(m_bag.Comparisons);
        tour.pace = pace;
        tour.AddFigure($"{moves} moves, {m_cuts} cut and {m_deafLines} deaf lines, {m_comparisons} comparisons with a login");
        tour.AddFigure($"unseen: {string.Join(' ', Timekeeper.PlayersWindows.Except(m_seen))}");
    }

    private IEnumerable<object?> NextMove(bool isBattleLong)
    {
        if (m_pair?.NextMove(m_random, IsAtPeace()) is { } shared)
            return shared;
        if (m_deafFor == 0 && packer?.NextMove(m_random, m_pair == null && IsAtPeace()) is { } packing)
            return packing;
        if (m_pair != null && isBattleLong && !BattleSys.Instance.IsSingleMode)
            return m_random.Next(BattlesToEnd) == 0 ? FinishTogether(m_pair) : Tour.Do(GiveUp);
        if (isBattleLong)
            return m_deafFor == 0 && Top == nameof(BattleMainUI) && m_random.Next(BattlesToEnd) == 0 ? Finish() : Tour.Do(GiveUp);
        if (m_deafFor > 0 && --m_deafFor == 0)
            return Reconnect("up");
        // Beside another player things change without a word of one's own.
        if (m_pair == null && m_hasLostWords && m_deafFor == 0 && IsIdle())
            return ExpectSameAfterLogin();
        return m_moves % TroubleEvery == 0 ? Trouble() : Move();
    }

    private IEnumerable<object?> FinishTogether(MonkeyPair pair)
    {
        pair.Mend();
        var isDeaf = m_deafFor > 0;
        m_deafFor = 0;
        return Tour.Join(isDeaf ? Reconnect("up") : [], Finish());
    }

    /// <summary>The plain player packs and fights to the end.</summary>
    private IEnumerable<object?> Finish()
    {
        m_isHelped = true;
        return Step("battle");
    }

    private static void GiveUp()
    {
        if (BattleSys.Instance.CurBattleState == ClientBattleState.InBattle)
            BattleSys.Instance.StopBattle(true);
    }

    // Amounts have no sign, so one below 0 is a huge one.
    private static string? FindBadAmount()
    {
        if (PlayerData.Current is not { } player)
            return null;
        foreach (var currency in Enum.GetValues<CurrencyType>().Where(currency => player.GetMoney(currency) > int.MaxValue))
            return currency.ToString();
        if (player.EquipData.GetAllBagItemDatas().Find(static item => item.StackCnt > int.MaxValue) is { } wrapped)
            return $"the item {wrapped.ItemID}";
        return TourLook.FindText(BadCount());
    }

    // "-1/5", "5/-1", "x-1", and what a little below 0 wraps to, whole or shortened. Ids of roles lie just above that.
    [GeneratedRegex(@"(?<![\w-])-\d+/\d|[\d>]/-\d|\b[x×]-\d|\b42949(?!6729[6-9]|67[3-9])\d{5}|\b4294\.9\d*M")]
    private static partial Regex BadCount();

    [GeneratedRegex(@"auth (server failed, Ret\[12?\]|login failed, Ret:12?\b)")]
    private static partial Regex WrongPassword();

    private IEnumerable<object?> Trouble()
    {
        switch (m_random.Next(4))
        {
            case 0:
                m_cuts++;
                return m_pair == null && IsAtPeace() ? ExpectSameWindows(Reconnect("cut")) : Reconnect("cut");
            case 1:
                m_deafLines++;
                m_deafFor = 1 + m_random.Next(LongestDeafness);
                return Step("line", "deaf");
            case 2:
                return Step("next-day");
            default:
                return Tour.Join(Tour.Do(DataCenterSys.Instance.AuthMgr.LogoutToSelectServer), Tour.Wait(2));
        }
    }

    private IEnumerable<object?> Reconnect(string line)
    {
        m_hasLostWords = true;
        return Step("line", line);
    }

    /// <summary>What is told anew when the line is taken up opens no window and closes none.</summary>
    private static IEnumerable<object?> ExpectSameWindows(IEnumerable<object?> cut)
    {
        foreach (var frame in Tour.Wait(LongestShow))
            yield return frame;
        if (!IsAtPeace())
        {
            // The press before has begun a battle.
            foreach (var frame in cut)
                yield return frame;
            yield break;
        }
        var before = Windows();
        foreach (var frame in Tour.Join(cut, Tour.Wait(Moment), Tour.WaitWhile(static () => IsAtPeace() ? null : "the line stays lost")))
            yield return frame;
        if (Windows() is var after && after != before)
            throw new TourException($"with the line taken up, other windows are open: {after} instead of {before}");

        static string Windows() =>
            string.Join(
                ", ",
                UISys
                    .Mgr.GetSortWindowList()
                    .Where(static window => !window.IsPassing && !window.IsSpecUI())
                    .Select(static window => window.name)
            );
    }

    /// <summary>A battle would be lost with the login.</summary>
    private static bool IsAtPeace() =>
        PlayerData.Current != null
        && GameClient.Instance.IsEntered
        && BattleSys.Instance is { IsRunningBattle: false } battle
        && !battle.IsInBattle();

    /// <summary>What is new counts as seen while it is being shown, and the server hears of that later.</summary>
    private static bool IsIdle() => IsAtPeace() && !UnlockUIController.Instance.IsInProgress;

    private IEnumerable<object?> ExpectSameAfterLogin()
    {
        // The press before may have sent the role away, to another server for example.
        foreach (var frame in Tour.Wait(Moment))
            yield return frame;
        if (!IsIdle())
            yield break;
        m_hasLostWords = false;
        m_comparisons++;
        foreach (var frame in Step("expect-same-after-login"))
            yield return frame;
    }

    private IEnumerable<object?> Move()
    {
        var controls = TourHand.FindControls();
        switch (m_random.Next(100))
        {
            case < 5:
                return tour.hand.Swipe(Anywhere(), Anywhere());
            case < 10:
                var point = Anywhere();
                return tour.hand.Swipe(point, point);
            case < 14:
                return BackKey();
            // By taps alone it hardly gets far into a feature.
            case < 28 when Top == nameof(GameMainUI):
                return TakeWay();
            case var _ when controls.Count == 0:
                return Tour.Wait(Pace);
        }

        var (node, place) = controls.MinBy(control =>
            m_presses.GetValueOrDefault(KindOf(control.Node)) + Reluctance(control.Node) + m_random.NextDouble() * 3
        );
        var kind = KindOf(node);
        if (
            m_presses.GetValueOrDefault(kind) > m_moves / MovesForAnother
            && JourneyDoors.Top is { } top
            && !top.IsFixedUI()
            && top is not (GameMainUI or BattleMainUI)
        )
            return IsAtPeace() && m_random.Next(2) == 0 ? TakeWay() : BackKey();
        m_presses[kind] = m_presses.GetValueOrDefault(kind) + 1;
        DLogger.Warning("monkey: {0}", TourNodes.PathOf(node));
        if (JourneyDoors.IsCloseButton(node))
            return m_random.Next(2) == 0 ? BackKey() : Insist(node, static () => false);
        if (WidgetAt(node) is { } tab && JourneyDoors.IsShutTab(tab))
            return Insist(node, () => !JourneyDoors.IsShutTab(tab));
        var then =
            node.GetComponent<InputField>() != null
                ? Step("type", s_words[m_random.Next(s_words.Length)])
                : Tour.Wait(m_random.Next(4) * Pace);
        return Tour.Join(tour.hand.Swipe(place, place), then);
    }

    private IEnumerable<object?> TakeWay()
    {
        var ways = ItemConfigMgr.Instance.AllWays.ToList();
        return Tour.Join(Step("call", $"UIJumpMgr.JumpUI({ways[m_random.Next(ways.Count)].WayId})"), Tour.Wait(3 * Pace));
    }

    private IEnumerable<object?> BackKey()
    {
        if (JourneyDoors.Top is { } window && !window.IsFixedUI())
            return Insist($"the back key in {window.name}", Press, static () => false);
        return Press();

        // Where there is nothing to close, the key offers to end the program.
        IEnumerable<object?> Press() =>
            Tour.Join(Step("key", nameof(KeyCode.Escape)), Tour.Do(static () => UISys.Mgr.CloseWindow<ButtonTipTitleConfirmUI>()));
    }

    private IEnumerable<object?> Insist(Transform control, Func<bool> isDone)
    {
        return Insist(TourNodes.PathOf(control), () => Place() is { } at ? tour.hand.Swipe(at, at) : [], () => isDone() || Place() == null);

        Vector2? Place() => TourHand.FindControls().Find(other => other.Node == control) is ({ }, var place) ? place : null;
    }

    /// <summary>Presses until it is done, another window is in front or a tip says why not. Some play to their end first, or have more to show.</summary>
    private IEnumerable<object?> Insist(string what, Func<IEnumerable<object?>> press, Func<bool> isDone)
    {
        var (window, tips) = (JourneyDoors.Top, m_tips);
        for (var i = 0; i < MostTries; i++)
        {
            foreach (var frame in Tour.Join(press(), Tour.Wait(i == 0 ? Pace : 1)))
                yield return frame;
            if (JourneyDoors.Top != window || m_tips != tips || isDone())
                yield break;
        }
        throw new TourException($"nothing comes of {what}");
    }

    /// <summary>Cells of a list, which differ by number, are of a kind.</summary>
    private static string KindOf(Transform node) => Number().Replace(TourNodes.PathOf(node), "");

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();

    private static UIWindowBase? WidgetAt(Transform node) =>
        JourneyDoors.Top?.Descendants.LastOrDefault(widget => widget.transform == node);

    // Else it would leave each window before it has seen much of it, and the line-up, which is left only with its slots filled, never.
    private double Reluctance(Transform node) =>
        node.name.Contains("Close") || node.name.Contains("Modal") ? 1.5
        : m_stay > LongestBattle && EmptiesSlot(node) ? LongestStay
        : 0;

    private static bool EmptiesSlot(Transform node) =>
        JourneyDoors.Top is BagWeaponFightPlanUI plan
        && WidgetAt(node) is var cell
        && (cell is BagWeaponPageEquipItem || cell is BagWeaponPageBagItem weapon && plan.IsWear(weapon.WeaponID));

    private Vector2 Anywhere() => new(m_random.Next(Screen.width), m_random.Next(Screen.height));

    private IEnumerable<object?> Step(string step, params string[] words)
    {
        DLogger.Warning("monkey: {0} {1}", step, string.Join(' ', words));
        return (journey.Read(step, words) ?? tour.hand.Read(step, words))!;
    }
}
