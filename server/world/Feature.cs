namespace Holm.Server;

/// <summary>
/// One part of the game's other side. It keeps its state in documents and none in fields, and overrides what it wants to hear.
/// Features hear everything in the order of <see cref="FeatureList"/>.
/// </summary>
internal abstract class Feature
{
    public World World { get; set; } = null!;

    protected Tables Tables => World.Tables;
    protected Store Store => World.Store;
    protected Clock Clock => World.Clock;
    protected Draws Draws => World.Draws;
    protected Players Players => World.Players;
    protected Calendar Calendar => Use<Calendar>();

    /// <summary>Names the requests, web paths and developers' commands that it answers, and the kinds of rewards that it keeps.</summary>
    public virtual void Route(Routes routes) { }

    /// <summary>A role is made, also a made-up one. The first gifts come after this.</summary>
    public virtual void OnCreate(Player player) { }

    /// <summary>The role has logged in, its days are caught up and it has the reply: push what the client must know.</summary>
    public virtual void OnEnter(Player player) { }

    /// <summary>
    /// The client has taken up a lost connection. Nobody knows what of the last messages it has heard, so it hears the same as at a login.
    /// </summary>
    public virtual void OnResume(Player player) => OnEnter(player);

    /// <summary>The player has logged out, or the connection is gone.</summary>
    public virtual void OnLeave(Player player) { }

    /// <summary>Once, however many days have passed: at midnight for who is online, else before <see cref="OnEnter"/>. Never twice for a day.</summary>
    public virtual void OnNewDay(Player player, Turn turn) { }

    /// <summary>The same for what belongs to nobody, such as boards and guilds. It comes before the players' new day.</summary>
    public virtual void OnNewDay(Turn turn) { }

    /// <summary>At most once a second for who is online, and before <see cref="OnEnter"/>. Any time may have passed.</summary>
    public virtual void OnTick(Player player) { }

    /// <summary>At most once a second while anybody is online. Any time may have passed.</summary>
    public virtual void OnTick() { }

    /// <summary>A run begins for the player, also a new role's first ones: fresh progress, then push configuration and state.</summary>
    public virtual void OnRunOpen(Player player, Run run) { }

    public virtual void OnRunEnd(Player player, Run run) { }

    /// <summary>
    /// Takes what the player has earned in a run and could still claim: a run that ends sends it by mail. His day is still the last one on which
    /// he was here, with its deeds. <see cref="OnRunEnd"/> comes after this.
    /// </summary>
    public virtual IEnumerable<Gift> TakeRest(Player player, Run run) => [];

    /// <summary>Takes what the player has earned on a day and could claim only then: it goes by mail. That day is still his, with its deeds.</summary>
    public virtual IEnumerable<Gift> TakeDay(Player player) => [];

    /// <summary>Keeps a run of the calendar closed for the player.</summary>
    public virtual bool Hides(Player player, Run run) => false;

    /// <summary>The player has gained a level, or come further in a chapter. Once for a request, at its end.</summary>
    public virtual void OnProgress(Player player) { }

    public virtual void OnDeed(Player player, Deed deed) { }

    /// <summary>A stage, won or lost, as the server's own replay left the player.</summary>
    public virtual void OnStagePlayed(Player player, ChapterConfig chapter, CSBattlePlayerRunData end) { }

    /// <summary>Before the result is pushed; it can still be added to.</summary>
    public virtual void OnChapterEnd(Player player, ChapterConfig chapter, CSLevelActorRunData end, CSNotifyFinChapter result) { }

    /// <summary>Adds what the player has grown. It only reads; the sum is made again when a document that it read has changed.</summary>
    public virtual void AddStrength(Player player, Strength strength) { }

    /// <summary>How many of the goods the player can use in all, those that he has included. Null for what isn't this feature's.</summary>
    public virtual long? MostUseful(Player player, GoodsConfig goods) => null;

    /// <summary>Whether the player can do no more of this, since all that it raises is at its top.</summary>
    public virtual bool IsFinished(Player player, BehaviorType deed) => false;

    /// <summary>Stamina that the player's bar holds beyond that of his level.</summary>
    public virtual int MoreStamina(Player player) => 0;

    /// <summary>Its share of these parts of the role's data. Their flags are set already.</summary>
    public virtual void FillRole(Player player, RolePart parts, CSRoleData data) { }

    /// <summary>Its share of what others see of a player: head, frames, title, costumes, guild.</summary>
    public virtual void FillLooks(Player player, CSRoleBaseShowData looks) { }

    /// <summary>What the player takes into a chapter besides his strength. It is frozen at the start.</summary>
    public virtual void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter) { }

    /// <summary>Sets a made-up player's documents to what someone of that standing has. Once a day, when somebody looks at him.</summary>
    public virtual void MakeUp(Player player, Standing standing) { }

    protected T Use<T>()
        where T : Feature => World.Use<T>();
}
