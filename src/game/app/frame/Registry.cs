namespace Holm.Game;

/// <summary>
/// The one place that names features by the dozen, so that the frameworks need not. The order is the order of each frame.
/// </summary>
internal static class Registry
{
    /// <summary>The logic systems. Each is created and initialised before the next one.</summary>
    public static readonly Func<ILogicSys>[] Systems =
    [
        static () => BehaviourSingleSystem.Instance, // the behaviour singletons, so timers fire before all else
        static () => CameraFirstLateUpdate.Instance, // moves the battle camera in the late update
        static () => DebugSys.Instance, // debug overlays
        static () => UISys.Instance, // the window manager
        static () => DataCenterSys.Instance, // login, connection and data modules
        static () => AudioSys.Instance, // sound
        static () => EffectSys.Instance, // visual effects
        static () => ActorManager.Instance, // the actors seen in a battle
        static () => InPutSys.Instance, // raw input
        static () => BattleSys.Instance, // the way into and out of a battle
        static () => BattleCoreSys.Instance, // the running simulation
        static () => HeadDataMgr.Instance, // avatars, frames and titles
        static () => FriendMgr.Instance, // friends
        static () => PlayerRankDataMgr.Instance, // leaderboards
        static () => ChatSys.Instance, // chat
        static () => UnlockUIController.Instance, // popups on the main screen after a battle
        static () => WelfareDataMgr.Instance, // welfare and charge rewards
        static () => LoginRewardDataMgr.Instance, // login rewards
        static () => TalentDataMgr.Instance, // talents
        static () => ForceGuideCtrl.Instance, // the forced tutorial
        static () => WorldBossDataMgr.Instance, // the world boss
        static () => BeginnerGuideDataMgr.Instance, // tasks for beginners
        static () => ResLevelDataMgr.Instance, // resource levels
        static () => DropItemMgr.Instance, // dropped items
        static () => HolidayActDataMgr.Instance, // festivals
        static () => GameClubDataMgr.Instance, // the game's club on a mini-game host
        static () => GreatAdventureDataMgr.Instance, // the adventure board
        static () => AutoCombatDataMgr.Instance, // switches for fighting by itself
        static () => TimeLuckDataMgr.Instance, // timed draws
        static () => DouYinDataMgr.Instance, // features of one mini-game host
        static () => GoldMatchDataMgr.Instance, // the gold match
        static () => AdFreeCardDataMgr.Instance, // the card that skips adverts
        static () => FrameSpriteManager.Instance, // frame-by-frame animations
        static () => GrowfundDataMgr.Instance, // the growth fund
        static () => BattleMergeBagUICtrl.Instance, // between the merge bag and its widget
        static () => GunDataMgr.Instance, // the gun
        static () => PersonSettingDataMgr.Instance, // personal settings
        static () => TeamSys.Instance, // co-op teams
        static () => ShiLianZhiDiDataMgr.Instance, // the trial ground
        static () => BattleEmojiDataMgr.Instance, // emojis in battle
        static () => ClimbTowerDataMgr.Instance, // the tower
        static () => DuShiMiZangDataMgr.Instance, // the treasure wheel
        static () => ChaoZhiLiBaoDataMgr.Instance, // limited gift packs
        static () => WeaponCenterDataMgr.Instance, // weapon research
        static () => BagWeaponProgressController.Instance, // windows for new bag weapons
        static () => SuperWeaponDataMgr.Instance, // super weapons
        static () => StarChallengeDataMgr.Instance, // the star challenge
        static () => VirtualFightDataMgr.Instance, // fights against other players' defences
    ];

    /// <summary>After all others, and only in the skill editor.</summary>
    public static readonly Func<ILogicSys>[] SkillEditorSystems = [static () => SkillEditorCameraMgr.Instance];

    /// <summary>What features know of the player, in the order in which they are set up, moved and emptied.</summary>
    public static readonly Func<IDataCenterModule>[] Modules =
    [
        static () => ShopNetMgr.Instance,
        static () => ShopDataMgr.Instance,
        static () => BoxNetMgr.Instance,
        static () => PlayerRankNetMgr.Instance,
        static () => HeadNetMgr.Instance,
        static () => FuncOpenMgr.Instance,
        static () => MailDataMgr.Instance,
        static () => EmojiNetMgr.Instance,
        static () => WelfareNetMgr.Instance,
        static () => ServiceDataMgr.Instance,
        static () => PersonSettingNetMgr.Instance,
        static () => QuestionnaireDataMgr.Instance,
        static () => LoginRewardNetMgr.Instance,
        static () => BindAccountActNetMgr.Instance,
        static () => PingLunActNetMgr.Instance,
        static () => FBActNetMgr.Instance,
        static () => FBActDataMgr.Instance,
        static () => TourDataMgr.Instance,
        static () => TourNetMgr.Instance,
        static () => TalentNetMgr.Instance,
        static () => SelectChapterDataMgr.Instance,
        static () => MonthlyCardDataMgr.Instance,
        static () => MonthlyCardNetMgr.Instance,
        static () => KeepSkillNetMgr.Instance,
        static () => ForceGuideSys.Instance,
        static () => BeginnerGuideNetMgr.Instance,
        static () => WorldBossNetMgr.Instance,
        static () => ChallengeNetMgr.Instance,
        static () => ResLevelNetMgr.Instance,
        static () => GrowfundNetMgr.Instance,
        static () => UpPoolNetMgr.Instance,
        static () => VIPNetMgr.Instance,
        static () => VIPDataMgr.Instance,
        static () => JingJieSysDataMgr.Instance,
        static () => JingJieSysNetMgr.Instance,
        static () => SevenDayHappyDataMgr.Instance,
        static () => NewServerRevelryDataMgr.Instance,
        static () => OptionalGiftDataMgr.Instance,
        static () => UpPoolDataMgr.Instance,
        static () => ChallengeDataMgr.Instance,
        static () => HolidayActNetMgr.Instance,
        static () => GameClubNetMgr.Instance,
        static () => GreatAdventureNetMgr.Instance,
        static () => MiniSubscribeNetMgr.Instance,
        static () => TimeLuckNetMgr.Instance,
        static () => WishingWellDataMgr.Instance,
        static () => WishingWellNetMgr.Instance,
        static () => MainActivityDataMgr.Instance,
        static () => YongPanNetMgr.Instance,
        static () => YongPanDataMgr.Instance,
        static () => CommonDataMgr.Instance,
        static () => CommonNetMgr.Instance,
        static () => ShareNetMgr.Instance,
        static () => DouYinNetMgr.Instance,
        static () => GoldMatchNetMgr.Instance,
        static () => AdFreeCardNetMgr.Instance,
        static () => XFCFNetMgr.Instance,
        static () => XFCFDataMgr.Instance,
        static () => TeamRecommendNetMgr.Instance,
        static () => ItemComposeNetMgr.Instance,
        static () => ChapterNetMsgMgr.Instance,
        static () => BagWeaponNetMgr.Instance,
        static () => GunNetMgr.Instance,
        static () => MissionNetMgr.Instance,
        static () => MissionDataMgr.Instance,
        static () => TuJianNetMgr.Instance,
        static () => TuJianDataMgr.Instance,
        static () => TiLiZhanLingDataMgr.Instance,
        static () => TiLiZhanLingNetMgr.Instance,
        static () => VirtualFightNetMgr.Instance,
        static () => FirstChargeDataMgr.Instance,
        static () => TeamworkNetMgr.Instance,
        static () => ShiLianZhiDiNetMgr.Instance,
        static () => PrivilegeDataMgr.Instance,
        static () => CityWallDataMgr.Instance,
        static () => CityWallNetMgr.Instance,
        static () => PetDataMgr.Instance,
        static () => PetNetMgr.Instance,
        static () => BattleEmojiNetMgr.Instance,
        static () => ClimbTowerNetMgr.Instance,
        static () => DuShiMiZangNetMgr.Instance,
        static () => LuckWheelNetMgr.Instance,
        static () => WinnersNetMgr.Instance,
        static () => LuckWheelDataMgr.Instance,
        static () => XiaKeRoadDataMgr.Instance,
        static () => XiaKeRoadNetMgr.Instance,
        static () => BuJiZhanNetMgr.Instance,
        static () => BuJiZhanDataMgr.Instance,
        static () => ChaoZhiLiBaoNetMgr.Instance,
        static () => JiaZuNetMgr.Instance,
        static () => JiaZuDataMgr.Instance,
        static () => JiaZuBossNetMgr.Instance,
        static () => JiaZuBossDataMgr.Instance,
        static () => WeaponCenterNetMgr.Instance,
        static () => TargetGiftDataMgr.Instance,
        static () => SuperWeaponNetMgr.Instance,
        static () => StarWishDataMgr.Instance,
        static () => StarWishNetMgr.Instance,
        static () => StarChallengeNetMgr.Instance,
        static () => ManHuaNetMgr.Instance,
        static () => ManHuaDataMgr.Instance,
        static () => UnsentMessages.Instance,
    ];

    /// <summary>Those who open windows when something happens.</summary>
    public static readonly Func<IUiController>[] Controllers =
    [
        static () => new LoginUIController(),
        static () => new InputUIController(),
        static () => new LoadingUIController(),
        static () => new GameMainUIController(),
        static () => new WaittingUIController(),
        static () => new ConfirmUIContrller(),
        static () => new BattleUIController(),
        static () => new RelayBattleUIController(), // co-op battles
        static () => new CommonUIController(),
        static () => new PlayerRankUIController(), // leaderboards
        static () => new FriendUIController(), // friends
        static () => new ChatUIController(), // chat
        static () => new HeadSettingUIController(), // avatars
        static () => new UserPrivacyUIController(),
        static () => new MailUIController(), // mail
        static () => new WelfareUIController(), // welfare
        static () => new BagWeaponController(), // bag weapons
        static () => new PersonalServiceUIController(), // customer service
        static () => new SpringEventActUIController(), // reviews and the social page
        static () => new ShopUIController(),
        static () => new TalentPageController(), // talents
        static () => new FuncOpenUIController(),
        static () => new JingJieUIController(),
        static () => new EquipUIController(),
        static () => new MissionUIController(), // missions
        static () => new ModeUIController(), // the challenge modes
        static () => new GoldMatchUIController(), // the gold match
        static () => new TuJianUIController(), // the codex
        static () => new FashionUIController(), // costumes
        static () => new TeamUIController(), // co-op teams
        static () => new LuckWheelUIController(),
        static () => new JiaZuUIController(), // guild
        static () => new JiaZuBossUIController(), // the guild's boss
        static () => new ManHuaUIController(), // comics
        static () => new XFCFUIController(), // the celebration
        static () => new WeaponCenterUIController(), // weapon research
    ];
}
