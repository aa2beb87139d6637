/*
 * Turns a list of numbers into a jump: the first picks an entry of the jump table, the rest are
 * its arguments. The calls that name a row of the ways' table go through TakeWay, which checks the
 * row's function, and then join the direct calls in Take. Run checks the entry's own conditions,
 * closes windows if asked, switches the tab and opens the target last. A result of true means that
 * parameters were found, not that something opened. One delayed jump can wait at a time, and it
 * closes nothing.
 */
namespace Holm.Game;

using static GameMainButton;

/// <summary>Where a way leads: the first of its parameters. The other two choose a tab or a page there.</summary>
public enum JumpKey : uint
{
    /// <summary>
    /// The numbers are compared with the first parameter of the table's rows, so changing one here
    /// cuts off the rows that carry it.
    /// </summary>
    MainTab = 1,
    Shop = 50,
    Equip = 60,
    Fight = 70,
    Challenges = 80,
    Fashion = 81,
    EquipDevelop = 82,
    EquipDisassemble = 83,
    Gun = 84,
    Tour = 90,
    Friends = 91,
    Chat = 92,
    Codex = 93,
    CityWall = 94,
    Pets = 95,
    Trial = 100,
    Tower = 101,
    GuildBoss = 106,
    WorldBoss = 107,
    Guild = 110,
    GuildBuild = 111,
    WeaponResearch = 112,
    TopResearch = 113,
    StarWish = 114,
    StarChallenge = 115,
    GoldMatch = 116,
    UpPoolResearch = 117,
    VirtualFight = 118,
    Comics = 119,
}

/// <summary>The rows of the ways' table that lead back to a mode after its battle.</summary>
public static class Ways
{
    /// <summary>
    /// These are row numbers for JumpUI(uint), not values of JumpKey: row 106 is the world boss,
    /// while key 106 is the guild boss.
    /// </summary>
    public const int Trial = 104,
        Tower = 105,
        WorldBoss = 106,
        StarChallenge = 107,
        GoldMatch = 108,
        VirtualFight = 109,
        GuildBoss = 122,
        Comics = 164;
}

/// <summary>Leads the player to where something is done or found: by a row of the ways' table, or by its parameters alone.</summary>
public sealed class UIJumpMgr : Singleton<UIJumpMgr>
{
    /// <summary>
    /// The first three are read as the parameter after the Fight key, CertainChapter as the one
    /// after that. So [70, 2, 1] means Fight, normal chapters, a certain chapter.
    /// </summary>
    private const uint StartChapter = 1,
        NormalChapters = 2,
        TeamChapters = 3,
        CertainChapter = 1;

    /// <summary>
    /// An entry without a tab opens over the current window; one with a tab goes to the main screen
    /// first. MainTab is empty because Take fills in its tab from the parameters. A key that is
    /// missing here makes the jump do nothing, though Take still returns true.
    /// </summary>
    private readonly Dictionary<JumpKey, Jump> m_dicUIJumpAction = new()
    {
        [JumpKey.MainTab] = new(),
        [JumpKey.Shop] = new(BtnShop, OpenShop),
        [JumpKey.Fight] = new(BtnFight, OpenFight),
        [JumpKey.Tour] = new(Open: static _ => UISys.Mgr.ShowWindowAsync<MainTourUI>()),

        [JumpKey.Equip] = new(BtnEquip, OpenBag),
        [JumpKey.EquipDevelop] = new(Open: static p => GameEvent.Get<IEquipUI>().ShowEquipDevelopUI((EquipDevelopmentType)p.First)),
        [JumpKey.EquipDisassemble] = new(Open: static _ => GameEvent.Get<IEquipUI>().ShowEquipDisassembleUI()),
        [JumpKey.CityWall] = new(
            Open: static p => GameEvent.Get<IFashionUI>().ShowCityWallFashionUI((CityWallTabType)p.First, 0),
            NeedsFirst: true
        ),

        [JumpKey.Fashion] = new(Open: static p => GameEvent.Get<IFashionUI>().ShowFashionUI(Math.Max(1, (int)p.First))),

        [JumpKey.Codex] = new(Open: static p => GameEvent.Get<ITuJianUI>().ShowTuJianUI(1, (int)p.First), NeedsFirst: true),

        [JumpKey.Gun] = new(Open: static _ => GameEvent.Get<IGunUI>().ShowGunUI()),

        [JumpKey.WeaponResearch] = new(
            BtnFight,
            static _ => GameEvent.Get<IWeaponCenterUI>().ShowWeaponCenterUI(WeaponCenterPageType.WeaponDevelopType),
            FuncType.FUNC_TYPE_BAG_WEAPON_RESEARCH
        ),
        [JumpKey.TopResearch] = new(
            BtnFight,
            static _ => GameEvent.Get<IWeaponCenterUI>().ShowWeaponCenterUI(WeaponCenterPageType.TopDevelopType),
            FuncType.FUNC_TYPE_BAG_WEAPON_DRAW
        ),
        [JumpKey.UpPoolResearch] = new(
            BtnFight,
            static _ => GameEvent.Get<IWeaponCenterUI>().ShowWeaponCenterUI(WeaponCenterPageType.UppoolDevelopType),
            FuncType.FUNC_TYPE_UP_POOL,
            ActivityType.ACTIVITY_TYPE_UP_POOL_BUY_BOX
        ),

        [JumpKey.Comics] = new(BtnEquip, static _ => GameEvent.Get<IManHuaUI>().ShowManHuaUI(1, 0), FuncType.FUNC_TYPE_MANHUA),

        [JumpKey.Pets] = new(Open: static _ => UISys.Mgr.ShowFullWindowAsync<PetMainUI>()),

        [JumpKey.StarWish] = new(
            Open: static p => UISys.Mgr.ShowFullWindowAsync<StarWishMainUI>(window => window.Init((WishStarTabType)p.First)),
            Func: FuncType.FUNC_TYPE_WISH_STAR_LANTERN,
            NeedsFirst: true
        ),

        [JumpKey.Friends] = new(Open: static _ => GameEvent.Get<IFriendUI>().ShowFriendUI(FriendUITabType.Friend)),

        [JumpKey.Chat] = new(Open: static p => GameEvent.Get<IChatUI>().ShowChatUI((CS_CHAT_TYPE)p.First), NeedsFirst: true),

        [JumpKey.Guild] = new(BtnJiaZu),
        [JumpKey.GuildBuild] = new(BtnJiaZu, static _ => GameEvent.Get<IJiaZuUI>().ShowJiaZuBuildUI()),
        [JumpKey.GuildBoss] = new(
            BtnJiaZu,
            static _ => GameEvent.Get<IJiaZuBossUI>().ShowJiaZuBossMainUI(),
            FuncType.FUNC_TYPE_LEAGUE_BOSS
        ),

        [JumpKey.Challenges] = new(BtnGamePlay),
        [JumpKey.Trial] = new(BtnGamePlay, static _ => GameEvent.Get<IBattleUI>().ShowTrialMainUI(), FuncType.FUNC_TYPE_TRIAL),
        [JumpKey.Tower] = new(BtnGamePlay, static _ => GameEvent.Get<IBattleUI>().ShowClimbTowerUI(), FuncType.FUNC_TYPE_TOWER),
        [JumpKey.WorldBoss] = new(BtnGamePlay, static _ => GameEvent.Get<IBattleUI>().ShowWorldBossUI(), FuncType.FUNC_TYPE_WORLD_BOSS),
        [JumpKey.StarChallenge] = new(
            BtnGamePlay,
            static _ => GameEvent.Get<IBattleUI>().ShowStarChallengeUI(),
            FuncType.FUNC_TYPE_STAR_CHALLENGE,
            ActivityType.ACTIVITY_TYPE_STAR_CHALLENGE
        ),
        [JumpKey.GoldMatch] = new(
            BtnGamePlay,
            static _ => GameEvent.Get<IGoldMatchUI>().OpenGoldMatchMainUI(),
            FuncType.FUNC_TYPE_GOLD_MATCH,
            ActivityType.ACTIVITY_TYPE_GOLD_MATCH
        ),

        [JumpKey.VirtualFight] = new(
            BtnGamePlay,
            static _ => UISys.Mgr.ShowFullWindowAsync<VirtualFightMainUI>(),
            FuncType.FUNC_TYPE_VIRTUAL_FIGHT,
            ActivityType.ACTIVITY_TYPE_VIRTUAL_FIGHT
        ),
    };

    public static bool IsAtMainScreen => MainScreen.IsOpen;

    /// <summary>
    /// Null while no jump waits.
    /// </summary>
    private GameTimer? m_delayJumpTimer;

    /// <summary>Whether a way can be taken; the player is told why not.</summary>
    public bool CheckFuncValid(GetGoodsWayConfig? way, bool showTips = true) =>
        way != null && (way.FuncID == 0 || FuncOpenMgr.Instance.CheckFuncOpenUint(way.FuncID, showTips));

    /// <summary>Whether a way of the table leads anywhere now, for whoever would leave his window for it.</summary>
    /// <param name="showTips">Tells the player why not.</param>
    public bool CanJump(uint jumpID, bool showTips) =>
        ItemConfigMgr.Instance.GetGetGoodsWayConfig(jumpID) is { ParameterList: [var key, ..] } way
        && CheckFuncValid(way, showTips)
        && (!m_dicUIJumpAction.TryGetValue((JumpKey)key, out var jump) || IsOpen(jump, showTips));

    /// <summary>Takes a way of the table; false when there is none or its function is locked.</summary>
    public bool JumpUI(uint jumpID) => TakeWay(jumpID, true);

    /// <summary>Takes a task's way. One to a certain chapter ends at the furthest open one, which may be won already.</summary>
    public void GoToTask(uint way)
    {
        // A locked or unknown way ends here, so the hint about the next chapter doesn't follow a
        // refusal.
        if (!JumpUI(way))
            return;
        // The normal pattern needs exactly three parameters, as in [70, 2, 1]; the team pattern
        // takes [70, 3] with or without more.
        var parameters = ItemConfigMgr.Instance.GetGetGoodsWayConfig(way)?.ParameterList;
        if (parameters is [(uint)JumpKey.Fight, NormalChapters, CertainChapter])
            SelectChapterDataMgr.TellWhyNextLocked(ChapterType.CHAPTER_TYPE_NORMAL);
        else if (parameters is [(uint)JumpKey.Fight, TeamChapters, ..])
            SelectChapterDataMgr.TellWhyNextLocked(ChapterType.CHAPTER_TYPE_DIFFICULTY);
    }

    /// <summary>
    /// Passes three values even when the defaults are used, so NeedsFirst is met:
    /// JumpUI(JumpKey.Chat) gives [92, 0, 0] and opens tab 0, while a row with only [92] opens
    /// nothing.
    /// </summary>
    public bool JumpUI(JumpKey key, uint first = 0, uint second = 0) => JumpUI([(uint)key, first, second]);

    /// <summary>False only without parameters.</summary>
    public bool JumpUI(uint[]? arrJumpParams) => Take(arrJumpParams, true);

    /// <summary>Replaces the jump that waits. What has come up meanwhile is news to the player, and stays open.</summary>
    public void JumpUIWithDelay(uint jumpID, float delay)
    {
        // Without this the older timer would still fire, and CancelTimer could no longer reach it.
        CancelTimer();
        m_delayJumpTimer = GameTimerMgr.Instance.CreateOnceTimer(
            "UIJumpDelay",
            delay,
            () =>
            {
                // The timer has fired, so it is forgotten before the jump, and a later CancelTimer
                // doesn't destroy it again.
                m_delayJumpTimer = null;
                // A captain may have started a battle meanwhile.
                if (BattleSys.Instance.IsFree)
                    TakeWay(jumpID, false);
            }
        );
    }

    public void CancelTimer()
    {
        GameTimerMgr.Instance.DestroyTimer(m_delayJumpTimer);
        m_delayJumpTimer = null;
    }

    /// <summary>
    /// The row's function is checked here and makes the result false; the function in the jump
    /// table is checked later in Run and doesn't change the result.
    /// </summary>
    private bool TakeWay(uint jumpID, bool clears) =>
        ItemConfigMgr.Instance.GetGetGoodsWayConfig(jumpID) is { } way && CheckFuncValid(way) && Take(way.ParameterList, clears);

    private bool Take(uint[]? parameters, bool clears)
    {
        // Null and empty lists fail here. [70, 2, 1] splits into key 70 and the rest [2, 1], so
        // First is 2 and Second is 1.
        if (parameters is not [var key, .. var rest])
            return false;
        var args = new JumpArgs(rest);
        // "with" makes a copy, so the shared entry keeps no tab from an earlier jump. [1, 3] leads
        // to BtnWeapon, and [1] alone to BtnShop, which is 0.
        if (m_dicUIJumpAction.TryGetValue((JumpKey)key, out var jump))
            Run((JumpKey)key == JumpKey.MainTab ? jump with { Tab = (GameMainButton)args.First } : jump, args, clears);
        return true;
    }

    private static bool IsOpen(Jump jump, bool showTips)
    {
        // The function comes before the activity, so a player who lacks both is told only about
        // the function. A condition that is null counts as met.
        if (jump.Func is { } func && !FuncOpenMgr.Instance.CheckFuncOpen(func, showTips))
            return false;
        if (jump.Activity is not { } activity || ActivityDataMgr.Instance.IsActivtyOpen(activity))
            return true;
        if (showTips)
            UIManager.ShowTipMsg(
                G.R(activity == ActivityType.ACTIVITY_TYPE_UP_POOL_BUY_BOX ? Texts.Hub.UpPoolClosed : Texts.Hub.ModeEnded)
            );
        return false;
    }

    private static void Run(Jump jump, JumpArgs args, bool clears)
    {
        // A missing first parameter ends the jump silently, while a closed function or activity is
        // explained to the player.
        if (jump.NeedsFirst && !args.HasFirst || !IsOpen(jump, true))
            return;
        if (jump.Tab is not { } tab)
        {
            // The window opens over the one that the player is in, and leads back there.
            if (clears)
                CloseWindows(normalToo: false);
            jump.Open?.Invoke(args);
            return;
        }
        // The rest runs once the main window is handed over, so the caller's result can't tell
        // whether the tab was reached.
        UISys.Mgr.GetWindowAsync<GameMainUI>(main =>
        {
            // Asked before anything closes, so a refused tab leaves the player's windows as they
            // were.
            if (!main.CanSwitchTo(tab))
                return;
            if (clears)
                CloseWindows(normalToo: true);
            // The tab comes before the target, because OpenBag and OpenFight look up the page that
            // is shown, and after the closing, which would otherwise take the new window with it.
            main.JumpPage(tab);
            jump.Open?.Invoke(args);
        });
    }

    /// <summary>Closes what the player has opened over the main screen: the popups on the upper layers, or all.</summary>
    private static void CloseWindows(bool normalToo)
    {
        // Takes what comes after the main window in the sorted list, last one first; without a
        // main window nothing is closed. Reverse copies the windows before the loop starts, so
        // closing one can't disturb the walk.
        foreach (var window in UISys.Mgr.GetSortWindowList().SkipWhile(static window => window is not GameMainUI).Skip(1).Reverse())
        {
            var isPopup = window.GetWindowType() is UIWindowType.WindowTop or UIWindowType.WindowMaxTop;
            // Popups close in both modes unless they are fixed or passing. Other windows close
            // only with normalToo, which Run sets for jumps to a tab.
            if (isPopup ? !window.IsFixedUI() && !window.IsPassing : normalToo)
                window.Close();
        }
    }

    private static void OpenBag(JumpArgs p)
    {
        // Other values leave the bag on the tab it has. The page can be found because Run has
        // switched to it already.
        if (p.First == (uint)EquipPageTabType.Material)
            UISys.Mgr.GetWindow<GameMainUI>()?.GetPage<EquipPage>()?.SelectBagTabNodeByType(p.First);
    }

    private static void OpenShop(JumpArgs p)
    {
        // 0, which is also what a missing parameter reads, only shows the shop tab.
        if (p.First != 0)
            GameEvent.Get<IShopLogicEvent>().JumpMainShop((ShopSubPageType)p.First, (int)p.Second);
    }

    private static void OpenFight(JumpArgs p)
    {
        var (team, chapters) = (TeamSys.Instance, SelectChapterDataMgr.Instance);
        // The order matters: with other players in the room, 2 and 3 both show the room's chapter,
        // and CurSelectCpInfo must then be set. Only without them does the kind decide which
        // furthest chapter is selected. Any other value, such as 0, stays at the fight tab.
        if (p.First == StartChapter)
            UISys.Mgr.GetWindow<GameMainUI>()?.GetChildPage()?.OnClickMatchBtn();
        else if (p.First is NormalChapters or TeamChapters && team.IsCurRoomHasOtherPlayers())
            chapters.Show(team.CurSelectCpInfo!.ChapterID);
        else if (p.First == NormalChapters)
            chapters.SelectFurthest(ChapterType.CHAPTER_TYPE_NORMAL);
        else if (p.First == TeamChapters)
            chapters.SelectFurthest(ChapterType.CHAPTER_TYPE_DIFFICULTY);
    }

    /// <summary>What follows the key; what is missing reads 0.</summary>
    private readonly record struct JumpArgs(uint[] Values)
    {
        /// <summary>
        /// Tells a missing parameter from a given 0, which First can't: [92] has none, [92, 0] has
        /// one.
        /// </summary>
        public bool HasFirst => Values.Length > 0;
        public uint First => Values.ElementAtOrDefault(0);
        public uint Second => Values.ElementAtOrDefault(1);
    }

    /// <summary>The tab that is opened first, what is opened then, and what must be open for it.</summary>
    private sealed record Jump(
        GameMainButton? Tab = null,
        Action<JumpArgs>? Open = null,
        FuncType? Func = null,
        ActivityType? Activity = null,
        bool NeedsFirst = false
    );
}
