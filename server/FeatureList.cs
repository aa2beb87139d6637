/*
 * Fixes which features a server has and in what order they run. LocalServer calls Create once in
 * its constructor, puts the features of its own caller behind these and hands the whole array to
 * the World. The order is therefore part of the behaviour: a feature whose pushes rely on what
 * another has told the client must stand below it, as Battles does below items, pets and profile.
 * The group comments only help the reader, since the World gets one flat array.
 */
namespace Holm.Server;

/// <summary>The one list that names all features. They hear of everything in this order, and so push in it at login.</summary>
internal static class FeatureList
{
    /// <summary>
    /// Each call makes new objects, so two servers in one process, as in tests, share no feature
    /// instance. A new feature class does nothing in a normal server until it has a line here.
    /// Choose its place by what the client must have heard before it, not by the group's name
    /// alone: put at the end, it would speak after Battles and the co-op features at login. Moving
    /// an existing line changes the order of pushes for every player who enters.
    /// </summary>
    public static Feature[] Create() =>
        [
            // The way in
            new Accounts(),
            new WorldDirectory(),
            new Login(),
            new Calendar(),
            // Versions and assets
            new Versions(),
            // Items
            new Bag(),
            new Gear(),
            new Gems(),
            new ItemUse(),
            // Weapons
            new BagWeapons(),
            new WeaponElements(),
            new SuperWeapons(),
            new Gun(),
            new KeptWeapon(),
            new Research(),
            new WeaponBoxes(),
            // Profile
            new Fashions(),
            new CityWall(),
            new Heads(),
            new Titles(),
            new PersonalSettings(),
            new Support(),
            // Pets
            new Pets(),
            new PetBox(),
            new StarWish(),
            new Comics(),
            new Codex(),
            // Shop
            new Payments(),
            new Vip(),
            new MonthCards(),
            new Adverts(),
            new BattleAdverts(),
            new Shops(),
            new GoldShop(),
            new QuickBuy(),
            new StaminaShop(),
            new Chests(),
            new TargetGifts(),
            new HelpBox(),
            new GiftPacks(),
            new Passes(),
            new MoneyBox(),
            new CycleLogin(),
            new DailyTopUps(),
            new TotalTopUps(),
            // Hub
            new Guide(),
            new Functions(),
            new ChapterBoxes(),
            new Patrol(),
            new BeginnerTasks(),
            new RedNodes(),
            new News(),
            // Social
            new Friends(),
            new Chat(),
            new Townsfolk(),
            new AwardHistory(),
            new PlayerCards(),
            new Mail(),
            new Boards(),
            // Guild
            new Guilds(),
            new GuildGate(),
            new GuildWork(),
            new GuildMarket(),
            new GuildBoss(),
            new GuildFolk(),
            // Modes
            new Challenges(),
            new Trials(),
            new Tower(),
            new WorldBoss(),
            new StarChallenge(),
            new TreasureHunt(),
            new MirrorDuel(),
            // Activities
            new Missions(),
            new Achievements(),
            new FirstCharge(),
            new LoginGifts(),
            new Carnival(),
            new Celebration(),
            new SupplyStation(),
            new HeroRoad(),
            new WordOfMouth(),
            // Lottery
            new LuckyWheel(),
            new TreasureWheel(),
            new LayerWheel(),
            new StarGifts(),
            // Battles, after all that a battle's first screen needs
            new Battles(),
            new StoryChapters(),
            // Co-op
            new Teams(),
            new TeamInvitations(),
            new TeamTalk(),
            new HelpRewards(),
            new Volunteers(),
            // Developers
            new GmCommands(),
        ];
}
