/*
 * Holds what actors share: the component list, state, targets and the life from Create to Destroy.
 * Create adds the basic components in a fixed order and calls hooks in between, by which derived
 * classes take part or stop it. CallFixedUpdate then passes each step to the components, and
 * Destroy ends them in reverse. Changes of state and targets go through properties that tell the
 * visual, and for the state also the listeners. Because == treats a destroyed actor as null, a
 * reference held elsewhere can be tested without having been cleared.
 */
namespace Holm.Battle;

/// <summary>
/// An actor of the battle, made of components. Once destroyed it equals null: test with <c>== null</c>, never with
/// <c>is null</c>, <c>?.</c> or <c>??</c>, which see the object that is still there.
/// </summary>
public abstract class ActorEntity(BattleContext context) : Entity(context)
{
    private static readonly BuffStateID[] s_holdingStates =
    [
        BuffStateID.BUFF_STATE_STUN,
        BuffStateID.BUFF_STATE_PARALYSIS,
        BuffStateID.BUFF_STATE_FREEZE,
        BuffStateID.BUFF_STATE_ABSOLUTE_STUN,
        BuffStateID.BUFF_STATE_ABSOLUTE_PARALYSIS,
        BuffStateID.BUFF_STATE_ABSOLUTE_FREEZE,
        BuffStateID.BUFF_STATE_DEEP_FREEZE,
    ];

    /// <summary>
    /// In order of adding, which is also the order of updates; Destroy goes through it backwards,
    /// so that a component ends before those that were added ahead of it.
    /// </summary>
    private readonly List<ActorEntityCmpt> m_listCmpt = [];
    /// <summary>
    /// Counts by skill id; they only rise until Destroy clears them.
    /// </summary>
    private readonly Dictionary<uint, int> m_summonNpc = [];
    private ActorStateID m_currState = ActorStateID.Idle;
    private ActorEntity? m_target;
    private ActorEntity? m_shootTarget;
    /// <summary>
    /// True only while Destroy runs. It keeps Destroy from being entered twice and AddCmpt from
    /// adding, while IsDestroyed is still false, so components that are ending can still compare
    /// their actor with null and find it there.
    /// </summary>
    private bool m_isDestroyAlling;

    protected string m_actorName = "";
    public ActorEntityCreateData CreateData = null!;
    public uint ActorID;
    public ActorEntitySide ActorEntitySide;
    public BattlePlayer? OwnPlayer;
    public uint WeaponSkillId;
    public TSVector TranslatePos;
    public ActorModelForward ModelForward;

    /// <summary>The battle time at which the dead actor goes.</summary>
    public FP m_waitDestroyTime;

    public int KillMagicType { get; private set; }
    public uint KillCasterId { get; private set; }
    public SkillImpactSource? KillerSkillImpactSource { get; private set; }

    public ActorData ActorData { get; private set; } = null!;
    public ActorConfigData ConfigData { get; } = new();
    public ActorVisualRuntime VisualRuntime { get; private set; } = null!;
    public ActorEntityEventDispatcher Event { get; } = new();
    public ActorSM? SM { get; private set; }
    public BuffManger BuffMgr { get; private set; } = null!;
    public EntityDummyPoint DmPoint { get; private set; } = null!;
    public ActorMoveCmpt? MoveCmpt { get; protected set; }
    public SkillCaster? SkillCaster { get; private set; }
    public SkillAttrCmpt? SkillAttr { get; private set; }
    public AffixSkillEffectCtrl? AffixSkillEffectCtrl { get; private set; }

    public bool IsDestroyed { get; private set; }
    /// <summary>
    /// A destroyed actor counts as dead in whatever state it went.
    /// </summary>
    public bool IsDied => IsDestroyed || m_currState == ActorStateID.Die;
    public TSVector Position
    {
        get => transform.position;
        set => transform.position = value;
    }
    public TSVector Forward
    {
        get => transform.forward;
        set => transform.forward = value;
    }

    public ActorStateID CurrState
    {
        get => m_currState;
        set
        {
            if (m_currState == value)
                return;
            var old = m_currState;
            // Stored before anyone is told, so that listeners who read CurrState see the new
            // state; the old one reaches them only as an argument.
            m_currState = value;
            ActorEntityEventHelper.SendStateChanged(this, old, value);
            SendVisualEvent(EntityVisualEvent.ACTOR_STATE_CHANGE, canMerged: true);
        }
    }

    public ActorEntity? Target
    {
        get => m_target;
        set
        {
            // Compared with the actor's own ==: null and a destroyed target are the same here, so
            // replacing one by the other sends no event.
            if (m_target == value)
                return;
            m_target = value;
            SendVisualEvent(EntityVisualEvent.ACTOR_TARGET_CHANGE, canMerged: true);
        }
    }

    public ActorEntity? ShootTarget
    {
        get => m_shootTarget;
        set
        {
            if (m_shootTarget == value)
                return;
            m_shootTarget = value;
            SendVisualEvent(EntityVisualEvent.ACTOR_SHOOT_TARGET_CHANGE, canMerged: true);
        }
    }

    public override string name => GetActorName();
    public abstract uint ActorConfigId { get; }
    public abstract ActorEntityType ActorType { get; }

    public virtual uint GetSkillByIdx(int idx) => 0;

    public virtual uint GetAITaskID() => 0;

    public virtual bool IsBoss() => false;

    public virtual bool IsElite() => false;

    public virtual bool CanFly() => false;

    public virtual string GetActorName() => m_actorName;

    /// <summary>Whose actor this one is: its player's for weapons and pets, else itself.</summary>
    public virtual ActorEntity? GetOwnerEntity() => this;

    public virtual ActorModelForward GetActorModelForward() => ModelForward;

    public virtual void RecordDamage(uint skillId, BigNumber damage) { }

    protected virtual bool OnCreate(ActorEntityCreateData createData) => true;

    protected virtual bool OnInitActorAttr() => true;

    protected virtual void InitModelAttr() => ConfigData.CapusRadius = ConfigData.CapusHeight = FP.Half;

    protected virtual bool OnEnterMap() => true;

    protected virtual void AfterCreated() { }

    protected virtual void OnDestroy() { }

    protected virtual void SetInitHP()
    {
        ActorData.MaxHp = ActorData.AttrData.MaxHp;
        ActorData.Hp = ActorData.AttrData.MaxHp;
        // A configured count of 0 becomes 1, as Create reads 0 as not set; 3 stays 3.
        ActorData.HpCount = ActorData.AttrData.HpCount == 0 ? 1 : ActorData.AttrData.HpCount;
    }

    /// <summary>
    /// Equal are the same object, two nulls, null and a destroyed actor, and also two different
    /// destroyed ones.
    /// </summary>
    public static bool operator ==(ActorEntity? a, ActorEntity? b) => ReferenceEquals(a, b) || (IsGone(a) && IsGone(b));

    public static bool operator !=(ActorEntity? a, ActorEntity? b) => !(a == b);

    /// <summary>
    /// Null matches once the actor is destroyed, as with ==; with other objects only identity
    /// counts.
    /// </summary>
    public override bool Equals(object? obj) => obj is null ? IsDestroyed : ReferenceEquals(this, obj);

    /// <summary>
    /// Follows a field that can be set: ActorID must stay the same while the actor is a key in a
    /// dictionary or set, or it won't be found there.
    /// </summary>
    public override int GetHashCode() => (int)ActorID;

    /// <summary>Builds the actor; every kind takes part in the same order. False when it can't live.</summary>
    public bool Create(ActorEntityCreateData createData)
    {
        CreateData = createData;
        transform.SetInitPos(createData.m_bornPos, createData.m_bornForward);
        transform.SetScale(createData.m_bornScale);
        // Added before the hooks run, so that they can fill it.
        ActorData = AddCmpt<ActorData>()!;
        VisualRuntime = new ActorVisualRuntime(this);
        // A hook that refuses ends Create at once and nothing is undone here: the components added
        // so far stay until Destroy is called.
        if (!OnCreate(createData))
            return false;

        if (ActorType != ActorEntityType.eBagWeapon)
            SM = AddCmpt<ActorSM>();
        if (!OnInitActorAttr())
            return false;
        InitModelAttr();
        // Only when the hooks have left the count at 0 does the actor start with full health;
        // values set there are kept.
        if (ActorData.HpCount == 0 && !IsDied)
            SetInitHP();
        BuffMgr = AddCmpt<BuffManger>()!;
        DmPoint = AddCmpt<EntityDummyPoint>()!;
        AddCmpt<SkillEntityImpactCmpt>();
        if (!OnEnterMap())
            return false;

        CreateVisual();
        // The components added so far came before the visual and hear of it now; one that is added
        // later hears of it in AddCmpt.
        for (var i = 0; i < m_listCmpt.Count; i++)
            m_listCmpt[i].OnVisualReady();
        AfterCreated();
        return true;
    }

    public void Destroy()
    {
        if (IsDestroyed || m_isDestroyAlling)
            return;
        m_summonNpc.Clear();
        SetSkillerInfo(0, 0, null);
        m_isDestroyAlling = true;
        OnDestroy();
        for (var i = m_listCmpt.Count - 1; i >= 0; i--)
            m_listCmpt[i].OnDestroy();
        m_listCmpt.Clear();
        // Back to the pool, which may hand the object to a new actor: CreateData isn't to be read
        // from here on.
        FMemPool<ActorEntityCreateData>.Instance.Free(CreateData);
        IsDestroyed = true;
        m_isDestroyAlling = false;
        DestoryVisual();
    }

    /// <summary>The component of that class, made if there is none; null when the actor is going or gone.</summary>
    public T? AddCmpt<T>()
        where T : ActorEntityCmpt, new()
    {
        // Callers who use the result with ! rely on an actor that isn't being destroyed, as they
        // would get null here.
        if (IsDestroyed || m_isDestroyAlling)
        {
            BLogger.EditorFatal("Actor is destoryed, cant add component: {0}, IsDestrying[{1}]", typeof(T).Name, m_isDestroyAlling);
            return null;
        }
        if (GetCmpt<T>() is { } present)
            return present;

        var cmpt = new T { m_actor = this };
        // Awake runs before the component is in the list: GetCmpt doesn't find it yet, and those
        // that it adds stand before it and are updated first.
        cmpt.Awake();
        m_listCmpt.Add(cmpt);
        if (visual != null)
            cmpt.OnVisualReady();
        return cmpt;
    }

    /// <summary>The component that was added as exactly this class.</summary>
    public T? GetCmpt<T>()
        where T : ActorEntityCmpt
    {
        for (var i = 0; i < m_listCmpt.Count; i++)
            if (m_listCmpt[i].GetType() == typeof(T))
                return (T)m_listCmpt[i];
        return null;
    }

    public void AddSkillCaster() => SkillCaster = AddCmpt<SkillCaster>();

    public void AddPlayerCmpt()
    {
        SkillAttr = AddCmpt<SkillAttrCmpt>();
        AffixSkillEffectCtrl = AddCmpt<AffixSkillEffectCtrl>();
    }

    /// <summary>Lets the actor play skills with all that its player adds to them.</summary>
    protected void AddPlayerSkills()
    {
        AddSkillCaster();
        AddPlayerCmpt();
        // Comes last: it needs the caster, and the player's attributes and affixes are there by
        // then.
        SkillCaster!.CreateSubSkillMgr();
    }

    public void CallFixedUpdate(FP deltaTime)
    {
        // A component that another one adds takes part at once.
        for (var i = 0; i < m_listCmpt.Count; i++)
            m_listCmpt[i].CallFixedUpdate(deltaTime);
    }

    /// <summary>
    /// Sets both the transform and the size in ConfigData; transform.SetScale alone leaves the
    /// latter as it was.
    /// </summary>
    public void SetScale(FP scale)
    {
        transform.SetScale(scale);
        ConfigData.ActorScale = scale;
    }

    public void SetSkillerInfo(uint killerId, int magicType, SkillImpactSource? killerSkillImpactSource)
    {
        KillCasterId = killerId;
        KillMagicType = magicType;
        KillerSkillImpactSource = killerSkillImpactSource;
    }

    public bool CheckSecondKillCD() => OwnPlayer != null && OwnPlayer.CheckSecondKillCD();

    public void RecordSecondKillTime() => OwnPlayer?.RecordSecondKillTime();

    public void AddBuild(uint buildID, uint actorId) => OwnPlayer?.m_affixDataMgr.AddAffix(buildID, actorId, true);

    public bool RmvBuild(uint buildID, uint actorId)
    {
        OwnPlayer?.m_affixDataMgr.RmvAffix(buildID, actorId);
        return true;
    }

    /// <summary>Puts the attribute's value for a skill into value; actors without skill attributes leave it alone.</summary>
    public void ImpactSkillAttr(ActorAttrDataType attrType, ref FP value, uint skillId, uint subSkillId)
    {
        if (SkillAttr != null)
            value = ActorAttrHelper.GetFinalAttr(this, attrType, skillId, subSkillId);
    }

    /// <summary>
    /// False before Create has added BuffMgr, so hooks that run earlier may ask. IsHeld has no such
    /// test and needs the component.
    /// </summary>
    public bool CheckSetBuffStateId(BuffStateID buffStateId) => BuffMgr != null && BuffMgr.StateMgr.IsBuffState(buffStateId);

    /// <summary>Stunned, paralysed or frozen: the actor neither walks nor decides.</summary>
    public bool IsHeld()
    {
        foreach (var state in s_holdingStates)
            if (BuffMgr.StateMgr.IsBuffState(state))
                return true;
        return false;
    }

    public void SummonNpc(uint skillId, uint actorId) => m_summonNpc[skillId] = GetSummonCnt(skillId) + 1;

    /// <summary>How many actors this one has summoned with a skill, dead ones included.</summary>
    public int GetSummonCnt(uint skillId) => m_summonNpc.GetValueOrDefault(skillId);

    /// <summary>
    /// Needs ReferenceEquals: for an actor that is there, == would call the operator above, which
    /// calls this method again, without end.
    /// </summary>
    private static bool IsGone(ActorEntity? actor) => ReferenceEquals(actor, null) || actor.IsDestroyed;
}
