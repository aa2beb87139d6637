namespace Holm.Game;

using Holm.Battle;

/// <summary>For developers: windows that a battle seldom shows, or never. A journey can also call them in the middle of one.</summary>
internal static class BattleWindowScenes
{
    private const uint SomeLibrary = 1;
    private const int SomeChapter = 1001;
    private const uint PowderTrail = 31,
        WiredUp = 34;

    private static IBattleUI UI => GameEvent.Get<IBattleUI>();

    [DeveloperScene]
    private static void SkillBoxGallery() => UI.ShowBattleTurnTable(Offer(3));

    /// <summary>Skills for the neighbours of a bomb, and of a battery.</summary>
    [DeveloperScene]
    private static void NeighboursGallery() => UI.ShowRandomSkillUI(new RandomBuildNormalData { BuildIDs = [PowderTrail, WiredUp] });

    [DeveloperScene]
    private static void BlessingGallery() => UI.ShowBattleRandomZhuFuUI(Offer(3));

    [DeveloperScene]
    private static void TrialGridGallery() => UISys.Mgr.ShowWindowAsync<UnlockGridShowUI>();

    [DeveloperScene]
    private static void TeamDamageGallery()
    {
        if (BattleSys.Instance.IsInBattle())
            UI.OnShowBattleStatisticUI(UISys.Mgr.CanvasTrans.position);
        else
            UISys.Mgr.ShowWindowAsync<BattleStatisticUI>(ShowSomeTeam);
    }

    [DeveloperScene]
    private static void CutLevelGallery() => UISys.Mgr.ShowNoTweenWindow<CutLevelUI>();

    [DeveloperScene]
    private static void BattleTipsGallery()
    {
        // The last one closes the window when its time is up.
        foreach (var type in Enum.GetValues<BattleTipsType>().OrderBy(static type => type == BattleTipsType.ShowCurLevel))
            UI.ShowBattleTipsUI((int)type);
        GameEvent.Get<IBattleLogicEvent>().OnRefreshTeamWaitTime(5);
    }

    [DeveloperScene]
    private static void MonsterIntroduceGallery()
    {
        var monster = LevelCfgMgr.Instance.GetChapterPreviewConfig(SomeChapter)!.MonsterID[0];
        UISys.Mgr.ShowWindowAsync<MonsterIntroduceUI>(window => window.InitUI((uint)monster));
    }

    [DeveloperScene]
    private static void DuelResultGallery()
    {
        var duel = LevelCfgMgr.Instance.GetChapterCfgsByChapterType(ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT)[0];
        UI.ShowBattleResultUI(
            new CSNotifyFinChapter
            {
                Chapter = { ChapterID = duel.ChapterID },
                IsFinChapter = 1,
                VirtualFightData = { DefRank = 48, AtkRank = 31 },
            }
        );
    }

    /// <summary>Leaves every window open that there is, one above the other, and with nothing in them. Tells how many.</summary>
    public static int OpenAll()
    {
        var open = typeof(UIManager).GetMethod(nameof(UIManager.ShowWindow), [typeof(bool)])!;
        foreach (var type in StageWindows())
            open.MakeGenericMethod(type).Invoke(UISys.Mgr, [false]);
        return FindOpen().Count();
    }

    /// <summary>Which of them are still open.</summary>
    public static string LeftOpen() => string.Join(' ', FindOpen().DefaultIfEmpty("none"));

    private static IEnumerable<string> FindOpen() =>
        StageWindows().Select(static type => type.Name).Where(static name => UISys.Mgr.GetUIWindowByType(name) != null);

    /// <summary>All but those that lead out of a battle, or outlast a stage for a reason of their own.</summary>
    private static IEnumerable<Type> StageWindows() =>
        typeof(UIWindow)
            .Assembly.GetTypes()
            .Where(static type =>
                type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract && !type.Name.Contains("Result", StringComparison.Ordinal)
            )
            .Except([typeof(CutLevelUI), typeof(BattleReliveUI), typeof(BattlePauseUI), typeof(WeaponFluashTipUI)])
            .Where(static type => !((UIWindow)Activator.CreateInstance(type)!).Outlasts);

    private static void ShowSomeTeam(BattleStatisticUI window)
    {
        (string Name, RoleBodyType Body, long Damage)[] team =
        [
            ("Robin", RoleBodyType.ROLE_BODY_MALE, 128_400),
            ("Ann", RoleBodyType.ROLE_BODY_FEMALE, 73_900),
        ];
        foreach (var (name, body, damage) in team)
        {
            var row = window.CreateWidgetByType<BattlePlayerDmgItem>(window.FindChild("m_rectContent"))!;
            row.ShowPlayer(new CSMiniRoleBaseShowData { RoleName = name, Sex = (byte)body });
            row.ShowShare(damage, team.Sum(static player => player.Damage));
        }
    }

    private static RandomBuildNormalData Offer(int count)
    {
        var offer = new RandomBuildNormalData { LibraryID = SomeLibrary };
        offer.BuildIDs = [.. BattleUIHelper.GetOthersSlotData(out _, offer, count, 0).Select(static slot => (uint)slot.m_skillID)];
        offer.CanLearnNum = (uint)offer.BuildIDs.Count;
        return offer;
    }
}
