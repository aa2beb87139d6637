/*
 * Loads, places and gives away the object behind one part of an ActorModel. Load frees the old
 * object, takes one kept by ActorManager or allocates a new one, and then places it as body, gun
 * or shadow by the rows that the model holds. An object leaves in one of two ways: Destroy frees
 * it and tells the actor, while TakeModelGo hands it over silently. After either the part is empty
 * and can be loaded again.
 */
namespace Holm.Game;

/// <summary>One part of a model and the object that shows it.</summary>
public sealed class ActorModelInterface(ActorModel model, ModelType type)
{
    private const string ShadowPath = "Model/Player/ActorShadowCmpt";

    private List<UIEffectGo>? m_effects;

    public ModelType Type { get; } = type;
    /// <summary>
    /// Stays set after the object is taken, because ActorManager.MakeFakeDisplay reads it
    /// afterwards as the key for finding the object again.
    /// </summary>
    public string ResPath { get; private set; } = "";
    public SceneObject? ModelGo { get; private set; }

    /// <summary>Null for what has neither clips nor colours: a shadow.</summary>
    public ActorModelWidget? Look { get; private set; }

    public bool HasEffects => m_effects != null;

    /// <summary>Takes the object that the last stage left, or a new one.</summary>
    public void Load()
    {
        Destroy();
        ResPath = GetModelResPath();
        var actor = model.Display.OwnActor;
        // Only an actor that belongs to an entity may claim a kept model; one shown in a window
        // would otherwise snatch it from the battle.
        var left = actor.NeedBindEntity() ? ActorManager.Instance.RecoverModelWidget(ResPath, actor.GetPlayerId()) : null;
        ModelGo = left != null ? left : WorldObjects.Alloc(ResPath);
        // If nothing could be allocated, the part stays empty: Look is null, and later calls pass
        // it over.
        if (ModelGo == null)
            return;
        ModelGo.transform.SetParent(model.ModelRoot.transform, false);
        // A kept object still has the place and scale of its last use, so these are reset before
        // the row's values are applied.
        DTransform.ResetLocalPosScaleRot(ModelGo.transform);
        if (Type == ModelType.ActorShadowModelType)
        {
            PlaceShadow(ModelGo);
            // Leaves before Look and the effects are made, which a shadow does not have.
            return;
        }

        Look = new ActorModelWidget(ModelGo, isInWindow: !actor.NeedBindEntity());
        if (Type == ModelType.MainModelType)
            WearMain(ModelGo, Look);
        else
            PlaceWeapon(ModelGo.transform);
        var effects = Type == ModelType.MainModelType ? model.MainModelCfg!.SelfEffectId : model.WeaponCfg!.ModelData.EffectID;
        if (effects != 0)
            m_effects = ActorHelper.CreateFashionKindEffectByEffID(ModelGo, effects, model.ActorLayer);
    }

    /// <summary>Hands the object to somebody else, without what hangs on it.</summary>
    public SceneObject? TakeModelGo()
    {
        // The effects belong to this part and not to the object. The next owner makes its own in
        // Load, and would show them twice if these stayed on.
        m_effects?.ForEach(static effect => effect.Destroy());
        m_effects = null;
        var taken = ModelGo;
        (ModelGo, Look) = (null, null);
        return taken;
    }

    /// <summary>
    /// The gun's row shifts it against the body: with order -3 and a row value of 1 it is drawn at
    /// -2.
    /// </summary>
    public void SetSorting(int layer, int order) =>
        Look?.SetSorting(layer, order + (Type == ModelType.WeaponModelType ? model.WeaponCfg!.ModelSortingOrder : 0));

    public void Destroy()
    {
        if (ModelGo == null)
            return;
        // Restore has to come before TakeModelGo, which clears Look.
        Look?.Restore();
        WorldObjects.Free(TakeModelGo());
        // Sent when ModelGo is already null, so listeners find no object here. A part that was
        // empty from the start sends nothing.
        model.Display.OwnActor.Event.SendEvent(ActorEventType.ModelDestroy, Type);
    }

    /// <summary>
    /// The body's window file is used only if the model is for a window, ShowType is not 0 and a
    /// file is named; failing one of these, the battle file serves. The rows must be there, which
    /// RefreshModelInfo checks before it calls Wear.
    /// </summary>
    private string GetModelResPath() =>
        Type switch
        {
            ModelType.MainModelType => model is { IsUIModel: true, MainModelCfg: { ShowType: not 0, UIShowModelFile: not "" and var file } }
                ? file
                : model.MainModelCfg!.ModelFile,
            ModelType.WeaponModelType => model.IsUIModel ? model.WeaponCfg!.ModelFileUI : model.WeaponCfg!.ModelData.ModelFile,
            _ => ShadowPath,
        };

    private void WearMain(SceneObject go, ActorModelWidget look)
    {
        var cfg = model.MainModelCfg!;
        go.transform.localScale = Vector3.one * Or1(model.IsUIModel ? cfg.UIScale : cfg.ModelScale);
        BattleModels.Wear(go, cfg);
        // The gun is not loaded yet at this point, but RefreshModelInfo has already set its row,
        // so the row tells whether one will follow.
        if (ResPath == BattleModels.GunnerInWindow)
            BattleModels.PlaceGunnerInWindow(go, hasGun: model.WeaponCfg != null);
        if (model.Display.OwnActor is GameMonsterActor { MonsterCfg: { OutLineWidth: > 0 } monster })
            look.EnableOutLine(monster.OutLineWidth, monster.OutLineColor);
    }

    /// <summary>On the point that the gun's row names, moved as the body's row says. Without a body it stands alone.</summary>
    private void PlaceWeapon(Transform gun)
    {
        var row = model.WeaponCfg!;
        var body = model.GetModel(ModelType.MainModelType)?.ModelGo;
        var bind = body == null ? null : DEngineUtil.FindChildByName(body.transform, row.ModelData.DummyPoint);
        // Without a body, or without the named point on it, the gun stays under the model root
        // where Load put it, and only its scale is set.
        if (bind == null)
        {
            gun.localScale = Vector3.one * (model.IsUIModel ? Or1(row.UIScale) : 1);
            return;
        }
        var place = model.IsUIModel ? model.MainModelCfg!.UIGunModelBaseParam : model.MainModelCfg!.GunModelBaseParam;
        // The gun's own offset counts only in windows and is added to the body's: 0.5 and 0.2 give
        // 0.7.
        var shift = model.IsUIModel ? new Vector3(row.UIOffsetX, row.UIOffsetY, 0) : Vector3.zero;
        gun.SetParent(bind, false);
        gun.localPosition = new Vector3(place.OffsetX, place.OffsetY, 0) + shift;
        gun.localEulerAngles = new Vector3(place.RotationX, place.RotationY, place.RotationZ);
        gun.localScale = Vector3.one * Or1(place.Scale);
    }

    private void PlaceShadow(SceneObject shadow)
    {
        var cfg = model.MainModelCfg;
        // Without a row the shadow is switched off too, since the pattern fails on null.
        shadow.SetActive(cfg is { IsShowShadow: not 0 });
        if (cfg == null || model.Display.OwnActor.ShadowRoot is not { } root)
            return;
        var isOnWall = model.Display.OwnActor is GameInsideActor;
        shadow.GetComponentInChildren<SpriteRenderer>(true)!.sortingLayerName = isOnWall ? "PlayActorBottom" : "DefaultActorBottom";
        shadow.transform.SetParent(root, false);
        // The shadow lies in the ground plane, so the row's height and its second scale go to z,
        // while y stays at 0 and 1.
        shadow.transform.localPosition = new Vector3(cfg.ShadowOffsetX, 0, cfg.ShadowHeight);
        shadow.transform.localEulerAngles = new Vector3(0, cfg.ShadowRotateY, 0);
        shadow.transform.localScale = new Vector3(Or1(cfg.ShadowScaleX), 1, Or1(cfg.ShadowScaleY));
    }

    /// <summary>
    /// A scale left at 0 in a row, or a negative one, counts as 1, so the model does not vanish or
    /// flip; 0.8 stays 0.8.
    /// </summary>
    private static float Or1(float scale) => scale > 0 ? scale : 1;
}
