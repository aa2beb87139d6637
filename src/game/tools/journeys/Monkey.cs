using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>
/// Presses whatever can be pressed, what it has pressed least first. It expects nothing but that no error is logged,
/// that every screen has a way out, and that no amount falls below 0.
/// </summary>
internal sealed partial class Monkey(Tour tour, Journey journey)
{
    private const float Pace = 0.1f;

    // In moves.
    private const int LongestBattle = 80,
        LongestStay = 400,
        TroubleEvery = 300;

    private static readonly string[] s_words = ["Ann", "0", "-1", "99999999999", "<b>{x", "[1|2|3]", "城墙", " "];

    private readonly Random m_random = new(tour.seed);
    private readonly Dictionary<string, int> m_presses = [];

    private static string Top =>
        UISys.Mgr.GetSortWindowList().FindLast(static window => window is not TipUI && !window.IsSpecUI())?.name ?? "";

    private static (uint?, int) Account =>
        (DataCenterSys.Instance.AuthMgr.CurrAuthAccount?.uin, DataCenterSys.Instance.DirMgr.SelectWorldId);

    public IEnumerable<object?> Play(int moves)
    {
        // It logs out while a heartbeat is on its way, and it guesses passwords.
        tour.Allow($"msg timeout, resCmdID[{Cmd.HeatBeatRes}]");
        tour.Allow("auth server failed");
        tour.Allow("auth login failed");
        var pace = tour.pace;
        tour.pace = Pace;
        // To its own role it is helped back. Into another account or world it has to find by itself.
        var (own, window, stay, inBattle) = (Account, "", 0, 0);
        for (var i = 1; i <= moves; i++)
        {
            (window, stay) = (Top, Top == window ? stay + 1 : 0);
            if (stay > (window == "" ? LongestBattle : LongestStay) && window != nameof(GameMainUI))
                throw new TourException($"there is no way out of {window}");
            // That one is left only with all slots filled, which chance hardly brings about.
            if (stay > LongestBattle)
                UISys.Mgr.CloseWindow<BagWeaponFightPlanUI>();
            inBattle = BattleSys.Instance.IsInBattle() ? inBattle + 1 : 0;
            var move =
                window == nameof(MainLoginUI) && Account == own ? Step("login")
                : inBattle % LongestBattle == LongestBattle - 1 ? Tour.Do(GiveUp)
                : i % TroubleEvery == 0 ? Trouble()
                : Move();
            foreach (var frame in move)
                yield return frame;
            if (FindBadAmount() is { } amount)
                throw new TourException($"{amount} has fallen below 0");
        }
        tour.pace = pace;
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

    private IEnumerable<object?> Trouble() =>
        m_random.Next(3) switch
        {
            0 => Step("line", "cut"),
            1 => Step("next-day"),
            _ => Tour.Join(Tour.Do(DataCenterSys.Instance.AuthMgr.LogoutToSelectServer), Tour.Wait(2)),
        };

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
            // Where there is nothing to close, the back key offers to end the program.
            case < 14:
                return Tour.Join(Step("key", nameof(KeyCode.Escape)), Tour.Do(static () => UISys.Mgr.CloseWindow<NotEnoughConfirmUI>()));
            case var _ when controls.Count == 0:
                return Tour.Wait(Pace);
        }

        var (node, place) = controls.MinBy(control =>
            m_presses.GetValueOrDefault(TourNodes.PathOf(control.Node)) + Reluctance(control.Node) + m_random.NextDouble() * 3
        );
        var path = TourNodes.PathOf(node);
        m_presses[path] = m_presses.GetValueOrDefault(path) + 1;
        DLogger.Warning("monkey: {0}", path);
        var then =
            node.GetComponent<InputField>() != null
                ? Step("type", s_words[m_random.Next(s_words.Length)])
                : Tour.Wait(m_random.Next(4) * Pace);
        return Tour.Join(tour.hand.Swipe(place, place), then);
    }

    // Else it would leave each window before it has seen much of it.
    private static double Reluctance(Transform node) => node.name.Contains("Close") || node.name.Contains("Modal") ? 1.5 : 0;

    private Vector2 Anywhere() => new(m_random.Next(Screen.width), m_random.Next(Screen.height));

    private IEnumerable<object?> Step(string step, params string[] words)
    {
        DLogger.Warning("monkey: {0} {1}", step, string.Join(' ', words));
        return (journey.Read(step, words) ?? tour.hand.Read(step, words))!;
    }
}
