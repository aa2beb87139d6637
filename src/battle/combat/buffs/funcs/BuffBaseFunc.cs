namespace Holm.Battle;

/// <summary>
/// What a buff does beyond its attributes, for as long as it lasts. The parameters are those of the row with which the buff began; ratios and shares
/// come in ten-thousandths. A function never removes its own buff at once, but lets the actor do so later in the frame.
/// </summary>
public abstract class BuffBaseFunc
{
    private readonly List<(ActorEntity Actor, ActorEntityEventType Event, Delegate Callback)> m_listeners = [];
    private int[] m_params = [];

    protected BufferItem m_buffItem { get; private set; } = null!;
    protected ActorEntity m_owner { get; private set; } = null!;

    protected BattleContext Context => m_owner.Context;
    protected FP Stacks => m_buffItem.BuffStackNum;

    public void Create(BufferItem item, ActorEntity ownActor, BuffFuncData funcConfig)
    {
        m_buffItem = item;
        m_owner = ownActor;
        m_params = funcConfig.FuncParam;
        OnCreate();
    }

    public void Destroy()
    {
        OnDestroy();
        foreach (var (actor, eventId, callback) in m_listeners)
            actor.Event.RemoveEventListener(eventId, callback);
        m_listeners.Clear();
    }

    /// <summary>The buff has gained stacks, and with them maybe another row.</summary>
    public virtual void OnStackChanged(BuffFuncData funcConfig) { }

    /// <summary>Lengthens a buff that the owner has given to somebody.</summary>
    public virtual void ModifyTargetBuffTime(int buffID, ref FP buffTime) { }

    // What the function adds to the owner's hits and attributes.

    public virtual FP AdjustDamageRatio(ActorEntity target, uint skillID, uint subSkillID, uint shootId) => FP.Zero;

    public virtual FP AdjustCritRatio(ActorEntity target) => FP.Zero;

    public virtual FP AdjustAttrValue(uint skillid, ActorAttrDataType attrid) => FP.Zero;

    public virtual FP AdjustCritExtraDamage(uint skillID, out FP maxratio)
    {
        maxratio = FP.Zero;
        return FP.Zero;
    }

    public virtual FP AdjustExtraDamage(uint skillID, uint subSkillID, out FP maxratio)
    {
        maxratio = FP.Zero;
        return FP.Zero;
    }

    public virtual FP AdjustLimitedAttrValue(uint skillid, uint shootId, ActorAttrDataType attrid, out FP maxLimit)
    {
        maxLimit = FP.Zero;
        return FP.Zero;
    }

    public virtual FP AdjustDotDamageRatio(int buffID, ActorEntity target) => FP.Zero;

    public virtual FP AdjustHitMove(ActorEntity target, uint skillId, uint shootId, uint subSkillID) => FP.Zero;

    public virtual FP AdjustSkillRange(uint skillID) => FP.Zero;

    public virtual FP AdjustBuffAttr(int buffId, int attrId) => FP.Zero;

    protected virtual void OnCreate() { }

    protected virtual void OnDestroy() { }

    protected int Param(int index) => m_params[index];

    protected FP Ratio(int index) => m_params[index] * FP.EN4;

    /// <summary>A share of health, which can't be more than all.</summary>
    protected FP Share(int index) => TSMath.Min(Ratio(index), FP.One);

    protected void TakeParams(BuffFuncData funcConfig) => m_params = funcConfig.FuncParam;

    /// <summary>Hears an event of the owner's until the buff ends.</summary>
    protected void Listen(ActorEntityEventType eventId, Delegate callback) => Listen(m_owner, eventId, callback);

    protected void Listen(ActorEntity actor, ActorEntityEventType eventId, Delegate callback)
    {
        actor.Event.AddEventListener(eventId, callback, this);
        m_listeners.Add((actor, eventId, callback));
    }

    /// <summary>Draws one number.</summary>
    protected bool TestRate(FP val) => Context.damageHelper.TestRate(val);

    protected void AddBuff(ActorEntity actor, int buffId) => actor.BuffMgr.AddBuff(buffId, m_owner, BuffSource.None, 0);

    protected void RemoveBuff(int buffId) => ActorEntityEventHelper.SendRemoveBuff(m_owner, buffId);

    protected void PlaySkill(int skillId) =>
        m_owner.SkillCaster?.PlaySkill((uint)skillId, forceCaster: false, checkCd: true, isZhaoShi: false, buildSkill: false);

    /// <summary>Params: 1 at least or 2 at most, share of health.</summary>
    protected bool IsHealth(ActorEntity actor) =>
        (Param(0) == 1 && actor.ActorData.HpPercent >= Share(1)) || (Param(0) == 2 && actor.ActorData.HpPercent <= Share(1));

    protected bool IsSkillOrSubSkill(uint skillID, uint subSkillID) => (uint)Param(0) == skillID || (uint)Param(0) == subSkillID;

    /// <summary>Whether the first parameter means the skill: -2 stands for the owner's gun, 0 for any.</summary>
    protected bool IsSkill(uint skillId) =>
        Param(0) switch
        {
            -2 => skillId == m_owner.WeaponSkillId,
            < 1 => true,
            var id => skillId == (uint)id,
        };
}
