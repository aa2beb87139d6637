namespace Holm.Game;

/// <summary>
/// A figure in a window: a monster, a pet, a bag, a player in his costume, a gun. It is the model of the battles, drawn on the canvas like any
/// picture, so that what comes after it covers it and scroll views cut it. Only the effects that hang on it have a drawing order of their own.
/// </summary>
[Template("UIActorWidget")]
public sealed partial class UIActorWidget : UIEffectWidget
{
    // In units of the world: a figure this high is as high as the widget.
    private const float FigureHeight = 0.89f;

    private SortingGroup m_sortingGroup = null!;
    private float m_height;
    private int m_sortOrder = 1;
    private bool m_isClipEffect = true;
    private Action? modelCreateCallBack;

    public UIActorModel UIActor { get; private set; } = null!;

    /// <summary>Shows a body with a gun; an id of 0 leaves that part as it is.</summary>
    public void UpdateModel(UIActorModelType type, uint mainModelID, uint weaponID, bool isUiModel, RoleBodyType roleBodyType) =>
        Change(actor => actor.UpdateModel(type, mainModelID, weaponID, isUiModel, roleBodyType));

    public void UpdateModel(UIActorModelType type, uint mainModelID, bool isUiModel = true) =>
        Change(actor => actor.UpdateModel(type, mainModelID, isUiModel));

    /// <summary>A player in a costume with a gun skin; what he hasn't put on is the usual one.</summary>
    public void UpdatePlayerModel(RoleBodyType bodyType, uint clothID, uint weaponID)
    {
        var models = ModelConfigMgr.Instance;
        var gun = weaponID != 0 ? weaponID : PlayerFashionData.GetDefaultFashionId(FashionType.GunFashionType);
        var body = clothID == 0 ? 0 : models.GetFashionModelId(bodyType, clothID);
        var usual = bodyType == RoleBodyType.ROLE_BODY_MALE ? FuncIdDef.DefaultMaleModelID : FuncIdDef.DefaultFemaleModelID;
        if (body == 0)
            body = Params.UInt(usual);
        UpdateModel(UIActorModelType.None, body, models.GetFashionModelId(bodyType, gun), true, bodyType);
    }

    public void UpdatePlayerModel(OtherPlayerData? playerData) => Dress(playerData, 0, 0);

    public void UpdateMainPlayerModel() => Dress(PlayerData.Current, 0, 0);

    /// <summary>The own player, trying something on; 0 stands for what he wears.</summary>
    public void UpdateCurPlayerModel(uint clothFashionID, uint weaponID) => Dress(PlayerData.Current, clothFashionID, weaponID);

    /// <summary>Shows nothing for an unknown one.</summary>
    public void UpdateMonsterModel(int monsterId)
    {
        var monster = monsterId > 0 ? MonsterConfigMgr.Instance.GetMonsterCfg((uint)monsterId) : null;
        Show(monster != null);
        if (monster != null)
            UpdateModel(UIActorModelType.Monster, monster.ModelID);
    }

    /// <summary>A gun in its skin, alone.</summary>
    public void UpdateWeaponModel(RoleBodyType bodyType, uint weaponID)
    {
        if (weaponID != 0 && ModelConfigMgr.Instance.GetFashionModelId(bodyType, weaponID) is var model and not 0)
            UpdateModel(UIActorModelType.None, 0, model, true, bodyType);
    }

    /// <summary>How far above the window its effects are drawn.</summary>
    public void SetSortingOrder(int sortingOrder)
    {
        m_sortOrder = sortingOrder;
        RefreshSkelSorting();
    }

    public void RefreshSkelSorting()
    {
        if (OwnerWindow is { } window)
            m_sortingGroup.sortingOrder = window.SortingOrder + m_sortOrder;
    }

    public void SetActive(bool bActive) => m_goFigure.SetActive(bActive);

    public void SetClipEffectState(bool state) => m_isClipEffect = state;

    /// <summary>Multiplies its colours; black makes a silhouette.</summary>
    public void SetColor(Color color) => m_goFigure.GetComponent<RendererGraphic>()!.color = color;

    /// <summary>Plays a clip that the figure has, once or until the next one.</summary>
    public void PlayAnimation(string clip, bool loop = false) => Living?.Display!.UpdateDisplaySkelAnim(clip, loop, true);

    public void ChangeShader(ModelType modelType, SpriteShaderType type) => Living?.ChangeShader(modelType, type);

    public void RemoveSpriteCopyMaterial(ModelType modelType) => Living?.RemoveSpriteCopyMaterial(modelType);

    public void ChangeSkelShader(ModelType modelType, SkelShaderType type) => Living?.ChangeSkelShader(modelType, type);

    public void RemoveSkelCopyMaterial(ModelType modelType) => Living?.RemoveSkelCopyMaterial(modelType);

    private UIActorModel? Living => UIActor == null ? null : UIActor;

    protected override void OnCreate()
    {
        m_goFigure.AddComponent<RendererGraphic>().raycastTarget = false;
        // Models lie on the ground, and here they stand up.
        m_tfModelRoot.localEulerAngles = new Vector3(-90, 0, 0);
        UIActor = new UIActorModel(m_tfModelRoot);
        UIActor.Event.AddEventListener(ActorEventType.ModelCreated, OnModelCreated, this);
        m_sortingGroup = m_go.AddComponent<SortingGroup>();
        RefreshSkelSorting();
    }

    // A layout may give it its size later.
    protected override void OnUpdate() => Fit();

    protected override void OnSortingOrderChg() => RefreshSkelSorting();

    protected override void OnDestroy()
    {
        var actor = UIActor;
        actor.Event.RemoveAllListenerByOwner(this);
        Afterimage.EndLooks(
            m_go,
            () =>
            {
                UIClipEffectMgr.Instance.RmvScrollRect(actor.ActorRoot);
                actor.Destroy();
            }
        );
    }

    private void Dress(PlayerDataBase? player, uint cloth, uint gun)
    {
        if (player == null)
            return;
        var worn = player.FashionData;
        UpdatePlayerModel(
            player.BodyType,
            cloth != 0 ? cloth : worn.GetWearingFashionIdByFashionType(FashionType.ClothFashionType),
            gun != 0 ? gun : worn.GetWearingFashionIdByFashionType(FashionType.GunFashionType)
        );
    }

    private void Change(Action<UIActorModel> update)
    {
        if (UIActor == null)
            return;
        Fit();
        update(UIActor);
        RefreshSkelSorting();
    }

    private void Fit()
    {
        var height = m_transform.rect.height;
        // At no size at all its points would be lost.
        if (height == m_height || height <= 0)
            return;
        m_height = height;
        m_tfModelRoot.localScale = Vector3.one * (height / FigureHeight);
        m_rectShadow.sizeDelta = new Vector2(height, height * 0.22f);
    }

    private void OnModelCreated()
    {
        m_rectShadow.sceneObject.SetActive(UIActor.Display!.MainModelConfig is { IsShowShadow: not 0 });
        ResetSortingLayer();
        modelCreateCallBack?.Invoke();
        if (m_isClipEffect && UIActor.Display.Model!.HasEffects)
            UIClipEffectMgr.Instance.CheckClipEffect(UIActor.ActorRoot);
    }
}
