/*
 * Binds console command names to handlers and turns battle commands into single text lines. Init
 * does the binding through RegGmCmd, after which a handler receives the words typed behind its
 * name as a list. Diagnostics and switches run here, while the battle names go through
 * SendToBattle to BattleCoreGmWrap, which joins name, role id and arguments and hands the line to
 * BattleCoreSys. Arguments are read with TryRead, which reports a bad word in the console through
 * ShowText, so callers just stop when it returns false.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>The commands that the game itself runs, and those that it passes on to a running battle.</summary>
public sealed class GmCmdHandle
{
    /// <summary>
    /// The first literal must end in a space: the two are joined before Split, and without it
    /// useSkill and randomSkill would become one name.
    /// </summary>
    private static readonly string[] s_battleCommands = (
        "jumpfight addBattleExp addAutoReliveCnt addheroAtk win nodeath addsp puthero jumpmonster debugskill debugbuff learnGPSkill useSkill "
        + "randomSkill crtnewheroToGrid setstep setBattleHp setNeedExpCfgRate setSkipPlayWinAnimtimer"
    ).Split(' ');

    // After these the console closes, so that the battle can be seen.
    private static readonly string[] s_closingBattleCommands =
        "pauseMatch createGridItem addbd rmvbd addBattleGold addBagItem setshield unlockAllGrid".Split(' ');

    private static ClientGm Gm => ClientGm.Instance;
    private static ICommUI Screens => GameEvent.Get<ICommUI>();

    public void Init()
    {
        // With the GM client off nothing is registered, and Gm is not touched.
        if (!ClientGm.IsOn)
            return;

        RegDiagnostics();
        RegSwitches();
        // These names are bound to a handler that does nothing.
        foreach (var name in (string[])["bloom", "bias", "soft", "ut_timer", "testbattle", "start"])
            RegGmCmd(name, static _ => { });
        foreach (var name in s_battleCommands)
            RegGmCmd(name, args => SendToBattle(name, args));
        foreach (var name in s_closingBattleCommands)
            RegGmCmd(name, args => SendToBattleAndClose(name, args));
    }

    public void RegGmCmd(string cmd, HandleGM func) => Gm.RegGmCmd(cmd, func);

    /// <summary>Into the console's result area; dropped when there is no console.</summary>
    public static void ShowText(string format, params object[] args) =>
        UISys.Mgr.GetWindowAsync<GMPanel>(panel => panel.ShowText(G.R(format, args)));

    /// <summary>Says so in the console when the word is no number.</summary>
    public static bool TryRead<T>(string word, out T number)
        where T : struct, IParsable<T>
    {
        // The invariant culture makes "1.5" read the same on every device, whatever its decimal
        // separator. On failure number holds the type's default, so a caller must look at the
        // result first.
        if (T.TryParse(word, CultureInfo.InvariantCulture, out number))
            return true;
        ShowText(G.R(Texts.Gm.NotANumber, word));
        return false;
    }

    private void RegDiagnostics()
    {
        RegGmCmd("gc", static _ => Collect());
        RegGmCmd("snap", Snap);
        RegGmCmd("snapcmp", CompareSnaps);
        RegGmCmd("testcort", static _ => TestRoutine());
        // Without an argument the level is -1; otherwise the first word is read as the level.
        RegGmCmd("tp", static args => WithNumber(args is [] ? ["-1"] : args, ZavProfiler.SetProfileLevel));
        // The assignment is itself the value shown, so the count is stored and echoed in one step.
        RegGmCmd("bt", static args => WithNumber(args, count => ShowText("curr: {0}", PerformBenchSys.Instance.m_testCount = count)));
        // StartReplay runs inside the condition, and just when there is exactly one argument. The
        // usage line therefore appears both for a wrong number of words and for a replay that
        // reports false.
        RegGmCmd(
            "visitbattle",
            static args => ShowUsageUnless(args is [var file] && BattleSys.Instance.StartReplay(file), "usage:visitbattle log_file")
        );
        RegGmCmd("seeattr", static _ => SeeAttributes());
        RegGmCmd("testnotify", static _ => TestNotices());
        RegGmCmd("gochapter", static args => WithNumber(args, BattleSys.Instance.StartLvlClientByCpId));
    }

    private void RegSwitches()
    {
        RegGmCmd("DebugNScreen", static _ => Gm.debugNotchScreen ^= true);
        RegGmCmd("DebugWXScreen", static _ => Gm.debugWXScreen ^= true);
        // XOR with true flips the flag on each call; the screens are told afterwards, so that they
        // find the new value.
        RegSwitch("HideBattleDebugUI", static () => Gm.HideBattleDebugUI ^= true, static () => Screens.OnGMBattleDebugUIStateChange());
        RegSwitch("HideAllBattleUI", static () => Gm.HideAllBattleUI ^= true, static () => Screens.OnGMBattleHideAllUI());
        RegSwitch("HideTopBattleUI", static () => Gm.HideTopBattleUI ^= true, static () => Screens.OnGMBattleHideTopUI());
        RegSwitch(
            "SaveBattleRecord",
            static () => Gm.SaveBattleRecord ^= true,
            static () => ShowText(G.R(Gm.SaveBattleRecord ? Texts.Gm.RecordOn : Texts.Gm.RecordOff))
        );
    }

    /// <summary>
    /// Adding the delegates makes them run in order, toggle before tell. SaveBattleRecord depends
    /// on this, since its message is chosen from the flag after the flip.
    /// </summary>
    private void RegSwitch(string name, Action toggle, Action tell) => RegGmCmd(name, _ => (toggle + tell)());

    /// <summary>
    /// Reads the first word and ignores the rest. An empty list ends silently, while a word that is
    /// no whole number is reported by TryRead; in both cases use is not called.
    /// </summary>
    private static void WithNumber(List<string> args, Action<int> use)
    {
        if (args.Count > 0 && TryRead(args[0], out int number))
            use(number);
    }

    /// <summary>
    /// Hands the condition back, so that it can serve as a guard, as in Snap, or stand alone for
    /// its message.
    /// </summary>
    private static bool ShowUsageUnless(bool isComplete, string usage)
    {
        if (!isComplete)
            ShowText(usage);
        return isComplete;
    }

    private static void Collect()
    {
        ZavUtil.CollectGC();
        DResources.UnloadUnusedAssets();
    }

    private static void Snap(List<string> args)
    {
        // The platform is checked before the arguments, so outside the editor there is a warning
        // in the log instead of a usage line.
        if (!ZavPlatform.IsEditorPlatform)
            DLogger.Warning("not support snap");
        else if (ShowUsageUnless(args.Count > 0, "$DumpMemory fileName"))
            ScriptMemoryUtil.DumpMemory(args[0]);
    }

    private static void CompareSnaps(List<string> args)
    {
        if (!ZavPlatform.IsEditorPlatform)
            DLogger.Warning("not support snapcmp");
        else
            ShowUsageUnless(args.Count >= 2, "$snapcmp prev next");
    }

    private static void TestRoutine()
    {
        // Logs one line before the routine is started and two from inside it, with half a second
        // between those two, which shows whether the routine runner resumes its steps.
        DLogger.Error("test routine starts");
        RoutineMgr.Instance.StartGlobalRoutine("test", Steps());

        static IEnumerator Steps()
        {
            yield return null;
            EngineLog.Error("test null");
            yield return new WaitForSeconds(0.5f);
            DLogger.Error("test routine ends");
        }
    }

    private static void SeeAttributes()
    {
        BattleCoreSys.Instance.GetCurMonsterAttr();
        UISys.Mgr.CloseWindow<GMPanel>();
    }

    private static void TestNotices()
    {
        var url = new HttpRequestUrl(PlatformConfigMgr.Instance.m_currPlatInfo?.TestNoticePath)
            .AddParam("cid", "")
            .AddParam("ver", "1.1")
            .AddParam("channelname", "dev_win");
        // LoadNotifyRes of the login system is passed along as the handler, so the test notices
        // take its path.
        DHttpRequest.Request(url.UrlFullPath, LoginSys.LoadNotifyRes, 0, false);
    }

    /// <summary>
    /// Puts the role id in front of the typed words: with role 7, "addsp 50" travels as "addsp 7
    /// 50". No places for fractions are given, so the words pass unchanged.
    /// </summary>
    private static void SendToBattle(string name, List<string> args) =>
        new BattleCoreGmWrap(name).Dispatch([$"{BattleSys.Instance.RoleID}", .. args]);

    private static void SendToBattleAndClose(string name, List<string> args)
    {
        SendToBattle(name, args);
        UISys.Mgr.CloseWindow<GMPanel>();
    }
}

/// <summary>Makes a command and its arguments one line for the battle, which has no fractions: those at the given places travel in hundredths.</summary>
public sealed class BattleCoreGmWrap(string gmName, params int[] floatArgsIndex)
{
    /// <summary>
    /// Places count from the role id or whatever stands first in listParams, not from the command
    /// name. With place 1 marked, the parameters 7 and 1.5 leave as "name 7 150".
    /// </summary>
    public void Dispatch(List<string> listParams)
    {
        List<string> words = [gmName];
        foreach (var (index, word) in listParams.Index())
        {
            if (!floatArgsIndex.Contains(index))
                words.Add(word);
            else if (GmCmdHandle.TryRead(word, out decimal number))
                words.Add($"{(int)(number * 100)}");
            else
                return;
        }
        // Reached when every marked word was a number; one bad word leaves the loop by return and
        // nothing is sent.
        BattleCoreSys.Instance.SendBattleGm(string.Join(' ', words));
    }
}
