/*
 * Holds the state and parts of one battle actor and defines what it means for an actor to be gone.
 * Subclasses supply the config id and type and override the virtual hooks, while components hang
 * on the public fields and talk through Event. The equality operators read IsDestroyed, so a
 * reference kept elsewhere starts to compare as null without being cleared. Code that holds actors
 * across frames relies on this.
 */
namespace Holm.Battle;

/// <summary>
/// An actor of the battle, made of components. Once destroyed it equals null: test with <c>== null</c>, never with
/// <c>is null</c>, <c>?.</c> or <c>??</c>, which see the object that is still there.
/// </summary>
public abstract class ActorEntity : Entity
{
    protected ActorEntity(BattleContext context) : base(context) { }

    protected string m_actorName = "";
    public ActorEntityCreateData CreateData = null!;
    /// <summary>
    /// Serves as the hash code too, so it must not change while the actor is a key in a dictionary
    /// or set.
    /// </summary>
    public uint ActorID;
    public ActorEntitySide ActorEntitySide;
    public BattlePlayer? OwnPlayer;
    public int KillMagicType;
    public uint KillCasterId;
    public SkillImpactSource? KillerSkillImpactSource;
    public uint WeaponSkillId;
    public ActorSM? SM;
    /// <summary>
    /// SkillAttrCmpt.GetBuffValue calls it without a null test for any skill id but 0, so it must
    /// be set before such bonuses are asked for.
    /// </summary>
    public BuffManger BuffMgr = null!;
    public ActorMoveCmpt? MoveCmpt;
    public EntityDummyPoint DmPoint = null!;
    public SkillAttrCmpt? SkillAttr;
    public AffixSkillEffectCtrl? AffixSkillEffectCtrl;
    public SkillCaster? SkillCaster;
    public ActorData ActorData = null!;
    public ActorVisualRuntime VisualRuntime = null!;
    public FP m_waitDestroyTime;
    public ActorModelForward ModelForward;

    public ActorConfigData ConfigData { get; } = new();
    /// <summary>
    /// Made with the actor and not replaceable, so components can add listeners as soon as they
    /// know their actor.
    /// </summary>
    public ActorEntityEventDispatcher Event { get; } = new();
    public bool IsDestroyed { get; private set; }
    /// <summary>
    /// Dying and being destroyed are separate: a dead actor still differs from null until
    /// IsDestroyed is set.
    /// </summary>
    public bool IsDied => CurrState == ActorStateID.Die;
    public ActorStateID CurrState { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public ActorEntity? Target { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public ActorEntity? ShootTarget { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// No copy is kept here; reads and writes go straight to the transform.
    /// </summary>
    public TSVector Position { get => transform.position; set => transform.position = value; }
    public TSVector Forward { get => transform.forward; set => transform.forward = value; }

    public override string name => GetActorName();
    public abstract uint ActorConfigId { get; }
    public abstract ActorEntityType ActorType { get; }
    /// <summary>
    /// 0 stands for no skill, and SkillAttrCmpt.GetBuffValue answers zero for it.
    /// </summary>
    public virtual uint GetSkillByIdx(int idx) => 0;
    public virtual uint GetAITaskID() => 0;
    public virtual bool IsBoss() => false;
    public virtual bool IsElite() => false;
    public virtual bool CanFly() => false;
    public virtual string GetActorName() => m_actorName;
    /// <summary>
    /// An actor is its own owner unless a subclass names another, so callers need no special case
    /// for actors without one.
    /// </summary>
    public virtual ActorEntity? GetOwnerEntity() => this;
    public virtual void AfterCreated() { }
    public virtual void SetInitHP() => throw new NotImplementedException();
    public virtual bool OnCreate(ActorEntityCreateData createData) => true;
    public virtual bool OnEnterMap() => true;
    public virtual bool OnInitActorAttr() => true;
    public virtual void InitModelAttr() => throw new NotImplementedException();
    public virtual void OnDestroy() { }
    public virtual void RecordDamage(uint skillId, BigNumber damage) { }
    public virtual ActorModelForward GetActorModelForward() => ModelForward;

    /// <summary>
    /// Null and destroyed count as the same thing, so two different destroyed actors are equal as
    /// well. The tests inside use "is null" because == would call this operator again without end.
    /// </summary>
    public static bool operator ==(ActorEntity? a, ActorEntity? b) => ReferenceEquals(a, b) || ((a is null || a.IsDestroyed) && (b is null || b.IsDestroyed));
    public static bool operator !=(ActorEntity? a, ActorEntity? b) => !(a == b);
    /// <summary>
    /// Differs from == for two different destroyed actors: they are unequal here, so collections
    /// that compare with Equals still tell them apart. Against null it agrees with ==.
    /// </summary>
    public override bool Equals(object? obj) => obj is null ? IsDestroyed : ReferenceEquals(this, obj);
    public override int GetHashCode() => (int)ActorID;

    public bool Create(ActorEntityCreateData createData) => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
    public T? AddCmpt<T>() where T : ActorEntityCmpt, new() => throw new NotImplementedException();
    public T? GetCmpt<T>() where T : ActorEntityCmpt => throw new NotImplementedException();
    /// <summary>
    /// AddCmpt may return null by its signature, so SkillCaster has to be tested before use.
    /// </summary>
    public void AddSkillCaster() => SkillCaster = AddCmpt<SkillCaster>();
    public void AddPlayerCmpt() => throw new NotImplementedException();
    public void CallFixedUpdate(FP deltaTime) => throw new NotImplementedException();
    public void SetScale(FP scale) => throw new NotImplementedException();
    public void SetSkillerInfo(uint killerId, int magicType, SkillImpactSource? killerSkillImpactSource) => throw new NotImplementedException();
    public bool CheckSecondKillCD() => throw new NotImplementedException();
    public void RecordSecondKillTime() => throw new NotImplementedException();
    public void AddBuild(uint buildID, uint actorId) => throw new NotImplementedException();
    public bool RmvBuild(uint buildID, uint actorId) => throw new NotImplementedException();
    public void ImpactSkillAttr(ActorAttrDataType attrType, ref FP value, uint skillId, uint subSkillId) => throw new NotImplementedException();
    public bool CheckSetBuffStateId(BuffStateID buffStateId) => throw new NotImplementedException();
    public void SummonNpc(uint skillId, uint actorId) => throw new NotImplementedException();
    public int GetSummonCnt(uint skillId) => throw new NotImplementedException();
}
