/*
 * Carries the side, owner, birthplace and type-specific parameters of an actor that is yet to be
 * made. It is a pooled record: FMemPool calls InitFromPool when it hands one out and Destroy when
 * it takes one back. The same object can then describe another actor, so no reference may outlive
 * its return.
 */
namespace Holm.Battle;

/// <summary>From which an actor is made. The actor hands it to the pool when it is destroyed, so use each once.</summary>
public sealed class ActorEntityCreateData : FMemPoolObject
{
    public ActorEntitySide m_side;
    /// <summary>
    /// May be null for monsters and walls, whose factories accept no owner; the other factories
    /// demand one.
    /// </summary>
    public BattlePlayer? m_ownPlayer;
    public ActorEntityType m_actorType;
    public TSVector m_bornPos;
    public TSVector m_bornForward;
    /// <summary>
    /// The initializer runs when the object is constructed, not each time the pool hands it out
    /// again.
    /// </summary>
    public FP m_bornScale = FP.One;
    public uint m_petId;
    /// <summary>
    /// The monster factory takes this kind of parameter, the others take GamePlayerCreateParam, so
    /// check for null before reading either field.
    /// </summary>
    public MonsterCreateParam? m_monsterParam;
    public GamePlayerCreateParam? m_playerCreateParam;

    public static ActorEntityCreateData CreateMonsterCreateData(MonsterCreateParam param, ActorEntitySide side, BattlePlayer? ownPlayer) => throw new NotImplementedException();
    public static ActorEntityCreateData CreatePlayerCreateData(GamePlayerCreateParam param, BattlePlayer ownPlayer) => throw new NotImplementedException();
    public static ActorEntityCreateData CreateWallCreateData(GamePlayerCreateParam param, ActorEntitySide side, BattlePlayer? ownPlayer) => throw new NotImplementedException();
    public static ActorEntityCreateData CreateBagWeaponCreateData(GamePlayerCreateParam param, ActorEntitySide side, BattlePlayer ownPlayer) => throw new NotImplementedException();
    public static ActorEntityCreateData CreateRobotAssistCreateData(GamePlayerCreateParam param, ActorEntitySide side, BattlePlayer ownPlayer) => throw new NotImplementedException();
    public static ActorEntityCreateData CreatePetCreateData(GamePlayerCreateParam param, ActorEntitySide side, BattlePlayer ownPlayer) => throw new NotImplementedException();

    public void SetBornPos(TSVector bornPos, TSVector forward) => throw new NotImplementedException();
    public void SetPetID(uint petId) => m_petId = petId;
    public void InitFromPool() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
