/*
 * Keeps the register of visible actors by ActorID and carries models from one stage to the next.
 * CreateActor picks the class by entity type, registers the actor, then builds it; DestroyActor
 * undoes this. At a change of stage MakeFakeDisplay has to run before the old actors are
 * destroyed, so that their objects outlive them. New actors claim those objects through
 * RecoverModelWidget while their parts load, and FreeAllFakeDisplay then frees the rest. Apart
 * from this, a timer redraws the order of the monsters every half second.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A model that waits for the next stage.</summary>
public sealed record FakeDisplayData(SceneObject modelGo, string resPath, ulong playerID);

/// <summary>Makes and destroys the visible actors, and draws monsters that stand further up behind those further down.</summary>
public sealed class ActorManager : BaseLogicSys<ActorManager>
{
    private const float SortInterval = 0.5f;

    /// <summary>
    /// Smaller z comes first. Equal depths go by ActorID, because List.Sort may swap equal items
    /// and two monsters side by side would then flicker.
    /// </summary>
    private static readonly Comparison<GameActor> s_byDepth = static (a, b) =>
        a.Position.z.CompareTo(b.Position.z) is var z and not 0 ? z : a.ActorID.CompareTo(b.ActorID);

    private readonly Dictionary<uint, GameActor> m_dictAllActor = [];
    private readonly List<GameActor> m_listSortActor = [];
    private readonly List<FakeDisplayData> m_fakeDisplayList = [];
    private GameTimer? m_refreshSortingOrderTimer;
    private Transform? m_root;

    public event Action<GameActor>? OnActorCreate;
    public event Action<GameActor>? OnActorDestory;

    /// <summary>The player's own.</summary>
    public GameActor? CtrlActor { get; private set; }

    public override bool OnInit()
    {
        m_refreshSortingOrderTimer = GameTimerMgr.Instance.CreateLoopTimer(
            "ActorManager.RefreshSortingOrder",
            SortInterval,
            RefreshSortingOrder
        );
        return true;
    }

    public override void OnLateUpdate() => ActorBindTransformPool.LateLoop();

    public override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_refreshSortingOrderTimer);

    public GameActor? CreateActor(EntityTypeDefine typeId, ActorEntity entity)
    {
        GameActor? actor = typeId switch
        {
            EntityTypeDefine.EntityMonster => new GameMonsterActor(),
            EntityTypeDefine.EntityPlayer => new GamePlayerActor(),
            EntityTypeDefine.EntityWall => new WallActor(),
            EntityTypeDefine.EntityBagWeapon => new GameBagWeaponActor(),
            EntityTypeDefine.EntityRobotAssist => new RobotAssistActor(),
            EntityTypeDefine.EntityPet => new PetActor(),
            _ => null,
        };
        if (actor == null)
        {
            DLogger.Error("unknown actor type:{0}", (int)typeId);
            DLogger.Error("create actor failed, create data is {0}", (int)typeId);
            return null;
        }
        // Registered before Create, so that whatever runs during it can already find the actor by
        // its id. An older actor with the same id loses its entry here.
        actor.ActorID = entity.ActorID;
        m_dictAllActor[entity.ActorID] = actor;
        if (!actor.Create(entity))
        {
            // Clears the entry made above. It also raises OnActorDestory for an actor that
            // OnActorCreate never announced, so listeners must cope with one they do not know.
            DestroyActor(actor);
            return null;
        }
        // Asked only now, since the flag is set while the actor is being built.
        if (actor.IsCtrlActor)
            CtrlActor = actor;
        OnActorCreate?.Invoke(actor);
        return actor;
    }

    public bool DestroyActor(GameActor? actor)
    {
        if (actor == null)
            return false;
        // Its number may belong to a newer one already.
        if (GetActorByID(actor.ActorID) == actor)
            m_dictAllActor.Remove(actor.ActorID);
        if (actor == CtrlActor)
            CtrlActor = null;
        actor.Destroy();
        // Listeners get an actor that is already destroyed and no longer registered.
        OnActorDestory?.Invoke(actor);
        return true;
    }

    public GameActor? GetActorByID(uint actorId) => m_dictAllActor.GetValueOrDefault(actorId);

    public GameActor? GetActorByEntity(ActorEntity? entity) => entity == null ? null : GetActorByID(entity.ActorID);

    /// <summary>
    /// This is the live map, not a snapshot: creating an actor under a new id inside a foreach over
    /// it makes the enumeration throw.
    /// </summary>
    public IReadOnlyDictionary<uint, GameActor> GetAllActor() => m_dictAllActor;

    /// <summary>The first living one of a kind.</summary>
    public GameActor? GetActorByActorEntityType(ActorEntityType type)
    {
        // A dictionary promises no order, so with several of a kind it is not certain which one
        // comes back.
        foreach (var (_, actor) in m_dictAllActor)
            if (actor.ActorType == type && !actor.IsDestroyed)
                return actor;
        return null;
    }

    /// <summary>Keeps the wall and the players' models on the screen while the next stage is built.</summary>
    public void MakeFakeDisplay()
    {
        foreach (var (_, actor) in m_dictAllActor)
        {
            if (actor.StealModelWidget() is not { } parts)
                continue;
            foreach (var part in parts)
            {
                // Taking the object leaves the part empty, so when the old actor is destroyed
                // later, the part's Destroy finds nothing to free.
                if (part.TakeModelGo() is not { } model)
                    continue;
                model.transform.SetParent(Root);
                m_fakeDisplayList.Add(new FakeDisplayData(model, part.ResPath, actor.GetPlayerId()));
            }
        }
    }

    /// <summary>
    /// Path and player must both match, so two players with the same model each get their own back.
    /// A match leaves the list and can be claimed only once; null tells the caller to allocate a
    /// new object.
    /// </summary>
    public SceneObject? RecoverModelWidget(string resPath, ulong playerId)
    {
        for (var i = 0; i < m_fakeDisplayList.Count; i++)
        {
            var kept = m_fakeDisplayList[i];
            if (kept.resPath != resPath || kept.playerID != playerId)
                continue;
            m_fakeDisplayList.RemoveAt(i);
            return kept.modelGo;
        }
        return null;
    }

    public void FreeAllFakeDisplay()
    {
        foreach (var kept in m_fakeDisplayList)
            WorldObjects.Free(kept.modelGo);
        m_fakeDisplayList.Clear();
    }

    private Transform Root
    {
        get
        {
            if (m_root != null)
                return m_root;
            var root = new SceneObject("FakeDestroyMgrRoot");
            // The waiting models hang under this root, so it has to outlast the scene they came
            // from.
            root.SurviveSceneChange();
            return m_root = root.transform;
        }
    }

    private void RefreshSortingOrder()
    {
        if (BattleSys.Instance.LogicVisual.GetCurGamePlayStage() != BattleGamePlayStage.FightStage)
            return;
        m_listSortActor.Clear();
        foreach (var (_, actor) in m_dictAllActor)
            if (actor is GameMonsterActor)
                m_listSortActor.Add(actor);
        m_listSortActor.Sort(s_byDepth);
        // Monsters at z 4, 1 and 9 are sorted to 1, 4, 9 and get the orders 0, -1 and -2: the
        // greater the z, the further behind.
        for (var i = 0; i < m_listSortActor.Count; i++)
            ActorSortingMgr.SetOrder(m_listSortActor[i], -i, -1);
        // Emptied at once, so the list does not hold on to destroyed monsters until the next
        // round.
        m_listSortActor.Clear();
    }
}
