/*
 * Creates, updates, finds and destroys the actors of a battle. CreateActorEntity enters an actor
 * in the lookup lists before it is built, and DestroyActor takes it out of them again. FixedUpdate
 * runs the logic of the actors, then flushes their visual events, then removes the dead whose
 * waiting time is over. OnInit must run first, as it fills the side lists and makes the physics
 * and targeting helpers that work on them.
 */
namespace Holm.Battle;

/// <summary>Owns every actor of a battle, in the order in which they came.</summary>
public sealed partial class ActorEntityMgr : BattleSystem
{
    private readonly Dictionary<uint, ActorEntity> m_actorDic = [];
    /// <summary>
    /// Indexed by the value of the side, so it has a list for each number below SideCnt, used or
    /// not.
    /// </summary>
    private readonly List<ActorEntity>[] m_listSide = new List<ActorEntity>[(int)ActorEntitySide.SideCnt];
    private readonly List<ActorEntity> m_listPlayer = [];
    /// <summary>
    /// Died but perhaps not yet destroyed; such actors stay in the other lists until CheckDiedActor
    /// removes them.
    /// </summary>
    private readonly List<ActorEntity> m_listDiedActor = [];
    /// <summary>
    /// Raised before use, so the first actor gets 2.
    /// </summary>
    private uint m_nextActorId = 1;

    /// <summary>
    /// Its order is the order of updates, which must be the same on each run for the battle to
    /// repeat exactly.
    /// </summary>
    public readonly List<ActorEntity> m_listActor = [];

    /// <summary>The latest wall.</summary>
    public ActorEntity? m_wallEntity;

    public event Action<ActorEntity>? OnActorCreate;
    public event Action<ActorEntity>? OnActorDieAction;

    /// <summary>Killer, then victim.</summary>
    public event Action<ActorEntity, ActorEntity>? OnActorKillAction;

    public ActorPhysics Physics { get; private set; } = null!;
    public FindTargetHelper FindTargetHelper { get; private set; } = null!;

    public override bool OnInit()
    {
        for (var side = 0; side < m_listSide.Length; side++)
            m_listSide[side] = [];
        Physics = new ActorPhysics(this);
        FindTargetHelper = new FindTargetHelper(this);
        return true;
    }

    public override void FixedUpdate()
    {
        // Actors that others create take part at once.
        for (var i = 0; i < m_listActor.Count; i++)
            m_listActor[i].CallFixedUpdate(Context.deltaTime);
        // A second pass, so that visual events go out after the logic of the whole step, including
        // that of actors created during it.
        for (var i = 0; i < m_listActor.Count; i++)
            m_listActor[i].FlushVisualEvent();
        // Comes last because taking actors out during the loops above would shift the list and
        // skip the next one.
        CheckDiedActor();
    }

    public override void OnDestroy()
    {
        // Calls Destroy directly: DestroyActor would shrink the list under the loop. The lists are
        // cleared afterwards, so actors can still be looked up while others go.
        for (var i = 0; i < m_listActor.Count; i++)
            m_listActor[i].Destroy();
        m_listActor.Clear();
        m_listPlayer.Clear();
        m_listDiedActor.Clear();
        m_actorDic.Clear();
        // The entries are null if OnInit has not run.
        foreach (var list in m_listSide)
            list?.Clear();
    }

    /// <summary>The new actor, or null when it could not be made. Either way its number is used up.</summary>
    public ActorEntity? CreateActorEntity(ActorEntityCreateData createData)
    {
        // Taken before the type is checked, so a failed creation leaves a gap and no number is
        // given twice.
        var id = ++m_nextActorId;
        var actor = NewActor(createData.m_actorType);
        if (actor == null)
            return null;

        actor.ActorID = id;
        actor.ActorEntitySide = createData.m_side;
        actor.OwnPlayer = createData.m_ownPlayer;
        // Entered before Create, so that code which runs while the actor is being built can
        // already find it by number, side or kind.
        m_actorDic.Add(id, actor);
        m_listActor.Add(actor);
        m_listSide[(int)createData.m_side].Add(actor);
        if (actor.ActorType == ActorEntityType.eWall)
            m_wallEntity = actor;
        if (actor.ActorType == ActorEntityType.eGamePlayer)
            m_listPlayer.Add(actor);

        if (!actor.Create(createData))
        {
            // Takes back the entries made above. Listeners of OnActorCreate never hear of this
            // actor.
            DestroyActor(actor);
            return null;
        }
        OnActorCreate?.Invoke(actor);
        return actor;
    }

    /// <summary>
    /// False when the actor was destroyed before, so a second call does no harm to the lists.
    /// </summary>
    public bool DestroyActor(ActorEntity actor)
    {
        if (actor.IsDestroyed)
            return false;
        // Looks in the list of the actor's present side. Whoever changes the side must also move
        // the actor between the lists, or it stays behind in the old one.
        m_listSide[(int)actor.ActorEntitySide].Remove(actor);
        actor.Destroy();
        m_actorDic.Remove(actor.ActorID);
        m_listActor.Remove(actor);
        if (actor.ActorType == ActorEntityType.eGamePlayer)
            m_listPlayer.Remove(actor);
        return true;
    }

    /// <summary>
    /// Call it at death, not at destruction. A repeated call adds no second entry but raises the
    /// event again.
    /// </summary>
    public void OnActorDied(ActorEntity actor)
    {
        if (!m_listDiedActor.Contains(actor))
            m_listDiedActor.Add(actor);
        OnActorDieAction?.Invoke(actor);
    }

    public void OnActorKill(ActorEntity killer, ActorEntity victim) => OnActorKillAction?.Invoke(killer, victim);

    // The lists are the manager's own: read them, don't change them.

    public ActorEntity? GetActorByID(uint id) => m_actorDic.GetValueOrDefault(id);

    public List<ActorEntity> GetAllActorsBySide(ActorEntitySide side) => m_listSide[(int)side];

    /// <summary>
    /// For a side without a single opposite this is the list of SideNone.
    /// </summary>
    public List<ActorEntity> GetAllEnemyActors(ActorEntitySide side) => GetAllActorsBySide(ActorEntityHelper.GetEnemySides(side));

    public ActorEntity? GetWallEntity() => m_wallEntity;

    /// <summary>Fills the result with the lists of the matching sides, in the order of the sides.</summary>
    public void GetAllActorsBySide(ActorEntitySideFilter filter, FMultiList<ActorEntity> result)
    {
        result.Clear();
        for (var side = 0; side < m_listSide.Length; side++)
            if (m_listSide[side].Count > 0 && filter.IsMatch((ActorEntitySide)side))
                result.AddList(m_listSide[side]);
    }

    private ActorEntity? NewActor(ActorEntityType type) =>
        type switch
        {
            ActorEntityType.eMonster => new MonsterEntity(Context),
            ActorEntityType.eGamePlayer => new PlayerEntity(Context),
            ActorEntityType.eWall => new WallEntity(Context),
            ActorEntityType.eBagWeapon => new BagWeaponEntity(Context),
            ActorEntityType.eRobotAssist => new RobotAssistEntity(Context),
            ActorEntityType.ePet => new PetEntity(Context),
            _ => null,
        };

    private void CheckDiedActor()
    {
        for (var i = 0; i < m_listDiedActor.Count; i++)
        {
            var actor = m_listDiedActor[i];
            // Waits until the battle clock reaches the actor's time: with 12.0 set, it goes in the
            // first step at 12.0 or later. An actor destroyed by other means skips the wait and
            // merely leaves this list.
            if (!actor.IsDestroyed && actor.m_waitDestroyTime > Context.time)
                continue;
            DestroyActor(actor);
            // Stepping back makes the loop visit the entry that has moved into this place.
            m_listDiedActor.RemoveAt(i--);
        }
    }
}
