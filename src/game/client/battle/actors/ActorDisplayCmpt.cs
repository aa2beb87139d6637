/*
 * Ties what is drawn of an actor to its entity in the simulation. Awake binds the actor's root
 * transform to the entity, if the actor needs one, and hangs named points for effects below
 * DisplayRoot. The ActorModel is made only when a model is first put on; until then calls meant
 * for it do nothing, though sorting values are kept. The ModelCreated event then sets the heights
 * of the head and breast points and runs the callback from SetOnModelCreate. From there on entity
 * events move the binder.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>What an actor shows: its model, the points where effects hang, and the binding that lets it follow the simulation.</summary>
public sealed class ActorDisplayCmpt : ActorCmpt
{
    private readonly EntityTransformBinder m_binder = new();
    private Action? m_onModelCreateAct;
    private int m_sortingOrder;
    private int m_sortingLayerID;

    public ActorModel? Model { get; private set; }
    public ModelConfig? MainModelConfig => Model?.MainModelCfg;
    public SceneObject DisplayRoot { get; private set; } = null!;
    public GoDummyPoint ActorDummy { get; } = new();

    public int SortingOrder
    {
        get => m_sortingOrder;
        set
        {
            if (m_sortingOrder == value)
                return;
            m_sortingOrder = value;
            Model?.SetSorting(m_sortingLayerID, m_sortingOrder);
        }
    }

    public int SortingLayerID
    {
        get => m_sortingLayerID;
        set
        {
            // The model takes layer and order together. ActorSortingMgr.SetOrder sets the layer
            // first, so for a moment the new layer goes with the old order.
            m_sortingLayerID = value;
            Model?.SetSorting(m_sortingLayerID, m_sortingOrder);
        }
    }

    public override void Awake()
    {
        // FollowEntity reads the entity without a null check, so it must be bound to the actor
        // before this part is added.
        if (OwnActor.NeedBindEntity())
            FollowEntity();
        AddEventListener(ActorEventType.ActorVisibleChanged, OnVisibleChanged);
        AddEventListener(ActorEventType.ModelCreated, OnModelCreated);

        // Must exist before the points, which become its children; being below the actor's root,
        // they all move with the binder.
        DisplayRoot = new SceneObject(nameof(DisplayRoot), OwnActor.ActorRootTrans);
        ActorDummy.Refresh(DisplayRoot.transform);
        AddPoint(DummyPoint.DM_ACTOR_S_ROOT);
        AddPoint(DummyPoint.DM_ACTOR_S_HEAD);
        AddPoint(DummyPoint.DM_ACTOR_S_BREAST);
        if (OwnActor.GetActorType() != ActorEntityType.eGamePlayer)
            return;
        AddPoint(DummyPoint.DM_CORE_S_ROOT);
        AddPoint(DummyPoint.DM_ULTRAWEAPON1_S_ROOT);
        AddPoint(DummyPoint.DM_ULTRAWEAPON2_S_ROOT);
    }

    public override void OnDestroy()
    {
        Model?.OnDestory();
        ActorDummy.Clear();
        m_binder.Destroy();
    }

    /// <summary>
    /// Holds one callback: a second call replaces the first. It stays set and runs again at each
    /// later ModelCreated, but not for a model that is already there.
    /// </summary>
    public void SetOnModelCreate(Action onCreate) => m_onModelCreateAct = onCreate;

    public void RefreshEntityModelInfo(uint mainModelId) => RefreshEntityInsidePlayerModelInfo(mainModelId, 0);

    /// <summary>Puts on the model, and the gun if there is one.</summary>
    public void RefreshEntityInsidePlayerModelInfo(uint mainModelId, uint weaponModelId)
    {
        if (Entity == null || Entity.IsDied || mainModelId == 0)
            return;
        // Checked before the model is touched, so that an unknown id is logged and leaves the
        // present one on.
        if (ModelConfigMgr.Instance.GetModelConfig(mainModelId) == null)
        {
            BLogger.EditorFatal("找不到{0}的模型配置, Actor: {1}", mainModelId, OwnActor.GetActorConfigId());
            return;
        }
        Model ??= new ActorModel(this);
        Model.RefreshModelInfo(mainModelId, weaponModelId);
        // Sorting set while there was no model reached only the fields. A monster given -10000 by
        // ActorSortingMgr.InitSetOrderLayer before its model came gets that order here.
        Model.SetSorting(m_sortingLayerID, m_sortingOrder);
    }

    /// <summary>Puts on a model for which there is no entity; an id of 0 leaves that part as it is.</summary>
    public void RefreshModelInfo(uint mainModelId, uint weaponModelId, bool isUIModel, int layer)
    {
        Model ??= new ActorModel(this);
        // Both are set before the refresh, so that they already hold while the parts are put on.
        Model.IsUIModel = isUIModel;
        Model.ActorLayer = layer;
        Model.RefreshModelInfo(mainModelId, weaponModelId);
    }

    public SceneObject? GetModelGo(ModelType type) => Model?.GetModel(type)?.ModelGo;

    public void SetModelVisibleByType(bool visible, ModelType type) => Model?.SetModelVisibleByType(visible, type);

    public void UpdateDisplaySkelAnim(string animName, bool loop, bool forceReplay) =>
        Model?.UpdateDisplaySkelAnim(animName, loop, forceReplay);

    public void SetActorColor(Color color) => Model?.SetModelColor(color);

    public void DisableOutLine() => Model?.DisableOutLine();

    /// <summary>Lets the model shine in a colour, its channels up to 255, as strongly as told.</summary>
    public void EnableHighLight(float r, float g, float b, float phase) =>
        Model?.EnableHighLight(new Color(r / 255, g / 255, b / 255), phase);

    public void DisableHighLight() => Model?.DisableHighLight();

    private void FollowEntity()
    {
        m_binder.Create(Entity!.transform, BattleCoreUtil.SmoothDeltaTime, ignoreScale: false, ignoreRot: false, isBullet: false);
        m_binder.AddTrans(OwnActor.ActorRootTrans);
        AddEntityEventListener(EntityVisualEvent.BASE_TRANSFROM_CHANGE, OnMoved);
        AddEntityEventListener(EntityVisualEvent.BASE_TRANSFROM_INIT_POS, _ => m_binder.SyncInit());
        AddEntityEventListener(EntityVisualEvent.ACTOR_LEAVE_MAP, _ => OwnActor.HiddenLeaveMap = true);
        AddEntityEventListener(EntityVisualEvent.ACTOR_ARRIVED_POINT, OnArrived);
    }

    private void AddPoint(DummyPoint point) =>
        ActorDummy.AddStaticDummyPoint(point, new SceneObject(AvatarDefine.GetDummyPointName(point)!, DisplayRoot.transform).transform);

    private void OnMoved(EntityVisualEvent eventId)
    {
        // Moves of a dead entity are no longer passed to the binder.
        if (Entity != null && !Entity.IsDied)
            m_binder.Sync();
    }

    /// <summary>Somebody got through.</summary>
    private void OnArrived(EntityVisualEvent eventId)
    {
        // Without a model the arrival brings neither vibration nor sound.
        if (Model == null)
            return;
        DZavLib.NativeVibrate(1);
        AudioSys.GameMgr.PlayWorldSoundEffect(GameAudioMixType.Skill, (int)SysEffectSoundID.SysSoundBattleHurt, Vector3.zero, null);
    }

    private void OnVisibleChanged() => Model?.SetActive(OwnActor.Visible);

    private void OnModelCreated()
    {
        // The screen is flat: what is higher on a model lies further up on the ground.
        if (MainModelConfig is { } model)
        {
            var character = Model!.ModelRoot.GetComponentInChildren<SkeletonRenderer>(true);
            // Only an actor bound to an entity is measured by its skeleton; others, and models
            // without one, take the height from the configuration. With a height of 2 the head
            // point lies at z 2 and the breast point at z 1.
            var height = character == null || !OwnActor.NeedBindEntity() ? model.CapsuleHeight : character.GetHeight();
            ActorDummy.GetDummyPoint(DummyPoint.DM_ACTOR_S_HEAD)!.localPosition = new Vector3(0, 0, height);
            ActorDummy.GetDummyPoint(DummyPoint.DM_ACTOR_S_BREAST)!.localPosition = new Vector3(0, 0, height / 2);
        }
        // Comes last so that the callback finds the points at their new heights; it runs even when
        // the model has no configuration.
        m_onModelCreateAct?.Invoke();
    }
}
