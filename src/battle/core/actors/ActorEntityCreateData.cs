/*
 * Carries what a new actor is born with: kind, side, owner, place and the parameters of its kind.
 * The static factories take an object from the pool through one private method and fill it. The
 * caller may then add a place or pet number and passes it to ActorEntityMgr.CreateActorEntity,
 * which reads type, side and owner and gives the data on to the actor.
 */
namespace Holm.Battle;

/// <summary>From which an actor is made. The actor hands it to the pool when it is destroyed, so use each once.</summary>
public sealed class ActorEntityCreateData : FMemPoolObject
{
    public ActorEntitySide m_side;
    public BattlePlayer? m_ownPlayer;
    public ActorEntityType m_actorType;
    public TSVector m_bornPos;
    public TSVector m_bornForward;
    public FP m_bornScale = FP.One;
    public uint m_petId;
    /// <summary>
    /// Set for monsters; it comes from a pool of its own and goes back there in Destroy.
    /// </summary>
    public MonsterCreateParam? m_monsterParam;
    /// <summary>
    /// Serves players, walls, weapons, robots and pets. This class drops the reference but doesn't
    /// free the object.
    /// </summary>
    public GamePlayerCreateParam? m_playerCreateParam;

    public static ActorEntityCreateData CreateMonsterCreateData(MonsterCreateParam param, ActorEntitySide side, BattlePlayer? ownPlayer)
    {
        var data = Create(ActorEntityType.eMonster, side, ownPlayer, null);
        data.m_monsterParam = param;
        return data;
    }

    /// <summary>
    /// A player takes its side from its owner, so the two agree at birth; the other factories are
    /// told the side.
    /// </summary>
    public static ActorEntityCreateData CreatePlayerCreateData(GamePlayerCreateParam param, BattlePlayer ownPlayer) =>
        Create(ActorEntityType.eGamePlayer, ownPlayer.m_side, ownPlayer, param);

    public static ActorEntityCreateData CreateWallCreateData(GamePlayerCreateParam param, ActorEntitySide side, BattlePlayer? ownPlayer) =>
        Create(ActorEntityType.eWall, side, ownPlayer, param);

    public static ActorEntityCreateData CreateBagWeaponCreateData(
        GamePlayerCreateParam param,
        ActorEntitySide side,
        BattlePlayer ownPlayer
    ) => Create(ActorEntityType.eBagWeapon, side, ownPlayer, param);

    public static ActorEntityCreateData CreateRobotAssistCreateData(
        GamePlayerCreateParam param,
        ActorEntitySide side,
        BattlePlayer ownPlayer
    ) => Create(ActorEntityType.eRobotAssist, side, ownPlayer, param);

    public static ActorEntityCreateData CreatePetCreateData(GamePlayerCreateParam param, ActorEntitySide side, BattlePlayer ownPlayer) =>
        Create(ActorEntityType.ePet, side, ownPlayer, param);

    /// <summary>
    /// Call it before the data goes to the manager; until then place and direction are zero.
    /// </summary>
    public void SetBornPos(TSVector bornPos, TSVector forward) => (m_bornPos, m_bornForward) = (bornPos, forward);

    public void SetPetID(uint petId) => m_petId = petId;

    /// <summary>
    /// Scale goes back to one because the default of FP is zero. The monster parameters are left
    /// out, as clearing them is the part of Destroy.
    /// </summary>
    public void InitFromPool()
    {
        m_side = ActorEntitySide.SideNone;
        m_ownPlayer = null;
        m_actorType = ActorEntityType.eActorNone;
        m_bornPos = m_bornForward = TSVector.zero;
        m_bornScale = FP.One;
        m_petId = 0;
        m_playerCreateParam = null;
    }

    public void Destroy()
    {
        FMemPool<MonsterCreateParam>.Instance.Free(m_monsterParam);
        // Without this, reused data would still point to parameters that the pool may have given
        // to another monster.
        m_monsterParam = null;
    }

    private static ActorEntityCreateData Create(
        ActorEntityType type,
        ActorEntitySide side,
        BattlePlayer? ownPlayer,
        GamePlayerCreateParam? param
    )
    {
        var data = FMemPool<ActorEntityCreateData>.Instance.Alloc();
        data.m_actorType = type;
        data.m_side = side;
        data.m_ownPlayer = ownPlayer;
        data.m_playerCreateParam = param;
        return data;
    }
}
