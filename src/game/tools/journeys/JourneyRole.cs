/*
 * Turns the words of a journey step into a sequence of frames that the caller walks, with waits
 * that go on until a check returns null instead of a reason. A plain login reaches the server
 * list, enters and awaits the main screen. A start does the same, but in between makes the role
 * over the open connection, hangs up and enters a second time. The comparison step logs out and in
 * again, and sets what the game held before against what it holds after. The skipped-day flag is
 * the only state kept between steps.
 */
namespace Holm.Game;

/// <summary>The steps of a journey that get a role ready and into the game, without a click.</summary>
internal sealed class JourneyRole(Tour tour, JourneyLine line)
{
    private const float LongestLogin = 60;

    // Seconds without a window, after which no more will come by themselves.
    private const float Quiet = 1.5f;

    // Since the last comparison.
    private bool m_hasNewDay;

    /// <summary>
    /// Null once settled, otherwise the reason that a wait can report. The order matters: the
    /// awaited replies are looked at only when a role is there and the connection stands.
    /// </summary>
    private static string? WhyUnsettled =>
        PlayerData.Current == null ? "no role is in the game"
        : !GameClient.Instance.IsEntered ? "the game isn't connected"
        : GameClient.Instance.AwaitedReplies.Any() ? $"the game waits for {string.Join(", ", GameClient.Instance.AwaitedReplies)}"
        : null;
    private static DataCenterSys Center => DataCenterSys.Instance;

    /// <summary>
    /// Null for an unknown step, and also for a known one with the wrong words, such as "login"
    /// with any word after it. The words of "start" are read right here, so a wrong one throws
    /// before the first frame.
    /// </summary>
    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("start", _) => Start(ReadWishes(words)),
            ("login", []) => Tour.Join(ReachServers(), Enter(), AwaitMainScreen()),
            ("gm", [_, ..]) => Gm(string.Join(' ', words)),
            ("send", [var message, .. var fields]) => Tour.Do(() => Send(JourneyValues.MakeMessage(message, fields))),
            ("home", []) => ClosePopups(),
            ("expect-same-after-login", []) => ExpectSameAfterLogin(),
            _ => null,
        };

    public void OnTimeSkipped() => m_hasNewDay = true;

    /// <summary>
    /// Reads the rest first and then applies the leading word, so After puts each line in front and
    /// the written order is kept: "level 5 chapters 3" gives "setlevel 5", then "passchapter 1003".
    /// Of two names the first wins, being applied last. A GM line is known by its space; a single
    /// unknown word throws.
    /// </summary>
    private static Wishes ReadWishes(ReadOnlySpan<string> words) =>
        words switch
        {
            [] => new Wishes(null, [], false, false, false),
            ["new", .. var rest] => ReadWishes(rest) with { IsNew = true },
            ["popups", .. var rest] => ReadWishes(rest) with { KeepsPopups = true },
            ["top", .. var rest] => ReadWishes(rest) with { IsAtTop = true },
            ["name", var name, .. var rest] => ReadWishes(rest) with { Name = name },
            ["level", var level, .. var rest] => ReadWishes(rest).After($"setlevel {TourScript.Number(level)}"),
            ["chapters", var count, .. var rest] => ReadWishes(rest).After($"passchapter {1000 + TourScript.Number(count)}"),
            [var gm, .. var rest] when gm.Contains(' ') => ReadWishes(rest).After(gm),
            _ => throw new FormatException($"'{words[0]}' is none of: level N, chapters N, name NAME, new, top, popups, \"a GM line\""),
        };

    /// <summary>
    /// The request is built and sent when the sequence is first advanced, not when Ask is called.
    /// Prepare relies on this to fill in a request after its sequence has been made.
    /// </summary>
    private static IEnumerable<object?> Ask<TReply>(IMessage request, Func<TReply, string?>? whyNot = null)
        where TReply : IMessage
    {
        // Shared by the wait and the callback: OnReply changes it and the wait reads it. A failed
        // result leaves it as it is, so the wait then goes on as if nothing had come.
        string? why = "there is no answer";
        GameClient.Instance.SendCSMsg(ProtoUtil.BuildCSMsg(request), CommandOf<TReply>.Id, OnReply, false);
        foreach (var frame in Tour.WaitWhile(() => why))
            yield return frame;

        void OnReply(CSMsgResult result, CSPkg? msg)
        {
            if (result != CSMsgResult.NoError)
                return;
            var reply = msg!.Body.Get<TReply>();
            // A refusal only changes the reason and doesn't end the wait. Without a whyNot, any
            // reply that isn't refused sets null, which does end it.
            why = reply is IReply { Result.Ret: not 0 } refusal
                ? $"refused: {TextConfigMgr.Instance.GetText(refusal.Result)}"
                : whyNot?.Invoke(reply);
        }
    }

    /// <summary>Sends what no window would. A refusal is shown as a tip.</summary>
    private static void Send(IMessage request)
    {
        // The reply type is found by name in the request's own assembly: CSRoleLoginReq loses its
        // last three letters and becomes CSRoleLoginRes. A message without such a partner is sent
        // with no reply expected.
        var name = request.GetType().FullName!;
        if (!name.EndsWith("Req", StringComparison.Ordinal) || request.GetType().Assembly.GetType(name[..^3] + "Res") is not { } reply)
        {
            Net.Send(request);
            return;
        }
        // The reply type is known only at run time, hence the reflection. The compiler doesn't
        // check these four arguments, so they must follow any change to the parameters of Net.Ask.
        typeof(Net).GetMethod(nameof(Net.Ask))!.MakeGenericMethod(reply).Invoke(null, [request, null, true, null]);
    }

    private static IEnumerable<object?> Gm(string text) =>
        Ask<CSGMRes>(
            new CSGMReq { input = text },
            reply => reply.msg.StartsWith("error", StringComparison.Ordinal) ? $"{text}: {reply.msg}" : null
        );

    private static IEnumerable<object?> ReachServers()
    {
        foreach (
            var frame in Tour.WaitWhile(
                static () => TourNodes.FindAll(nameof(MainLoginUI)).Count > 0 ? null : "there is no login window",
                LongestLogin
            )
        )
            yield return frame;
        LoginSys.Instance.SetAgreeUserPrivacy(true);
        LoginSys.Instance.SetFirstOpenUserPrivacy(false);
        foreach (
            var frame in Tour.WaitWhile(static () =>
                Center.DirMgr.GetWorldInfo(Center.DirMgr.SelectWorldId) == null ? "there is no server" : null
            )
        )
            yield return frame;
    }

    private static IEnumerable<object?> Enter()
    {
        foreach (var window in UISys.Mgr.GetAllWindowList().Where(static window => window is not MainLoginUI && IsPopup(window)))
            window.Close();
        // In a host the login may not have waited for a button.
        if (!GameClient.Instance.IsEntered)
            Center.StartLoginGame();
        foreach (var frame in Tour.WaitWhile(static () => GameClient.Instance.IsEntered ? null : "the account isn't let in"))
            yield return frame;
    }

    private static IEnumerable<object?> AwaitMainScreen() =>
        Tour.WaitWhile(
            static () =>
                (UISys.Mgr.CheckWindowValid<GameMainUI>() || BattleSys.Instance.IsInBattle()) && !UISys.Mgr.CheckWindowValid<LoadingUI>()
                    ? null
                    : $"the game stays at {UISys.Mgr.GetLogReportWindowName()}",
            LongestLogin
        );

    /// <summary>
    /// Decides both what Enter clears away before a login and what ClosePopups closes, so a change
    /// here affects both.
    /// </summary>
    public static bool IsPopup(UIWindow window) => window is not (GameMainUI or TipUI) && !window.IsSpecUI() && window.IsCanClear();

    /// <summary>Closes all that lies over the main screen, and what comes up in its place.</summary>
    public static IEnumerable<object?> ClosePopups(float quiet = Quiet)
    {
        // Counted in unscaled time, so a paused or slowed game doesn't stretch it. Each closed
        // window starts the quiet time anew: with 1.5 s, one closed at 1.0 s moves the end to 2.5
        // s.
        var (end, closed) = (Time.unscaledTime + quiet, 0);
        // The album may have held the steps for longer than that.
        while (UISys.Mgr.GetSortWindowList().FindLast(IsPopup) is var window && (window != null || Time.unscaledTime < end))
        {
            if (window != null)
            {
                // Ends the loop for a window that reopens whenever it is closed; the 101st closing
                // throws.
                if (++closed > 100)
                    throw new TourException($"{window.name} comes up again and again");
                Tour.playing!.Metered(window.Close);
                end = Time.unscaledTime + quiet;
            }
            yield return null;
        }
    }

    /// <summary>
    /// The first Enter gives Prepare a connection to make the role on. Prepare shuts that down, so
    /// the second Enter is what brings the finished role into the game. Popups stay open for a new
    /// role even without "popups".
    /// </summary>
    private IEnumerable<object?> Start(Wishes wishes) =>
        Tour.Join(
            ReachServers(),
            Enter(),
            Prepare(wishes),
            Enter(),
            AwaitMainScreen(),
            wishes.IsAtTop ? Month.Flatten(MonthGrowth.Grow()) : [],
            wishes.KeepsPopups || wishes.IsNew ? [] : ClosePopups()
        );

    /// <summary>Logs out and in again within one second of the server, and names every value that the game now has otherwise.</summary>
    private IEnumerable<object?> ExpectSameAfterLogin()
    {
        tour.clock.isHeld = true;
        foreach (var frame in Tour.Join(Tour.Wait(JourneyLine.LookInterval), Tour.WaitWhile(static () => WhyUnsettled, LongestLogin)))
            yield return frame;
        // Taken only after the wait for a settled game, as a reply still under way would show up
        // as a difference.
        var held = Holdings.Take();
        Center.AuthMgr.LogoutToSelectServer();
        foreach (var frame in Tour.Join(AwaitLogout(), ReachServers(), Enter(), AwaitMainScreen(), ClosePopups()))
            yield return frame;
        var differences = string.Join("\n    ", held.DifferencesTo(Holdings.Take(), m_hasNewDay));
        // Reset before the throw, so that a found difference doesn't leave the clock held or the
        // flag set. The differences are already joined to a text by then.
        tour.clock.isHeld = m_hasNewDay = false;
        if (differences != "")
            throw new TourException($"a login changes this:\n    {differences}");
    }

    /// <summary>
    /// The steps after this look only at the present state, so without these waits they could pass
    /// on what is left of the old login.
    /// </summary>
    private static IEnumerable<object?> AwaitLogout() =>
        Tour.Join(
            Tour.WaitWhile(static () => PlayerData.Current == null ? null : "the game doesn't log out"),
            Tour.WaitWhile(static () => Center.AuthMgr.IsAuthSuccess ? null : "the account isn't signed in")
        );

    /// <summary>Makes the role while the game doesn't listen, and hangs up: the game then finds it as one that has been played for long.</summary>
    private IEnumerable<object?> Prepare(Wishes wishes)
    {
        const byte Male = (byte)RoleBodyType.ROLE_BODY_MALE;
        var client = GameClient.Instance;
        var create = new CSRoleCreateReq
        {
            BodyType = Male,
            Sex = Male,
            RoleName = wishes.Name ?? (tour.isSecond ? "Sam" : "Robin"),
        };
        var login = new CSRoleLoginReq();
        // A new role gets just the lines asked for. For others the asked lines come after the
        // basic ones and those of "top", and "fillplan" runs last, when all of them have been
        // applied.
        var lines = wishes.IsNew
            ? wishes.Lines
            : ["finguide", "pocketmoney 1000", .. wishes.IsAtTop ? TopRole.Write() : [], .. wishes.Lines, "fillplan"];

        client.IsDeaf = true;
        // The check on the first reply also writes the new role's id into the login request, which
        // is sent only afterwards. An id of 0 counts as a failure.
        var steps = Tour.Join(
            Ask<CSRoleCreateRes>(create, made => (login.RoleID = made.RoleID) == 0 ? "no role was made" : null),
            Ask<CSRoleLoginRes>(login),
            lines.SelectMany(Gm)
        );
        foreach (var frame in steps)
            yield return frame;
        line.Settle(true);
        // The order matters: watching for a reconnect ends before the connection does, and the
        // client listens again only after the shutdown, in time for the second Enter.
        client.SetWatchReconnect(false);
        client.Shutdown();
        client.IsDeaf = false;
    }

    private sealed record Wishes(string? Name, string[] Lines, bool IsNew, bool IsAtTop, bool KeepsPopups)
    {
        public Wishes After(string line) => this with { Lines = [line, .. Lines] };
    }
}
