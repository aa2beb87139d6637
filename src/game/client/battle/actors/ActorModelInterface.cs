namespace Holm.Game;

using Holm.Battle;

/// <summary>One part of a model and the object that shows it.</summary>
public sealed class ActorModelInterface(ActorModel model, ModelType type)
{
    private const string ShadowPath = "Model/Player/ActorShadowCmpt";

    public ModelType Type { get; } = type;
    public string ResPath { get; private set; } = "";
    public SceneObject? ModelGo { get; private set; }

    /// <summary>Null for what has neither clips nor colours: a shadow.</summary>
    public ActorModelWidget? Look { get; private set; }

    /// <summary>Takes the object that the last stage left, or a new one.</summary>
    public void Load()
    {
        var path = GetModelResPath();
        if (path == ResPath && ModelGo != null)
            return;
        Destroy();
        ResPath = path;
        ModelGo = ActorManager.Instance.RecoverModelWidget(path, model.Display.OwnActor.GetPlayerId()) ?? WorldObjects.Alloc(path);
        if (ModelGo == null)
            return;
        ModelGo.transform.SetParent(model.ModelRoot.transform, false);
        DTransform.ResetLocalPosScaleRot(ModelGo.transform);
        if (Type == ModelType.ActorShadowModelType)
        {
            PlaceShadow(ModelGo);
            return;
        }
        Look = new ActorModelWidget(ModelGo, model.MainModelCfg!);
        if (Type == ModelType.MainModelType)
            WearMain(ModelGo, Look);
        else
            PlaceWeapon(ModelGo.transform);
    }

    /// <summary>Hands the object to somebody else.</summary>
    public SceneObject? TakeModelGo()
    {
        var taken = ModelGo;
        (ModelGo, Look) = (null, null);
        return taken;
    }

    public void SetSorting(int layer, int order)
    {
        if (Type != ModelType.ActorShadowModelType)
            Look?.SetSorting(layer, order);
    }

    public void Destroy()
    {
        if (ModelGo == null)
            return;
        Look?.Restore();
        WorldObjects.Free(TakeModelGo());
    }

    private string GetModelResPath() =>
        Type switch
        {
            ModelType.MainModelType => model.MainModelCfg!.ModelFile,
            ModelType.WeaponModelType => model.WeaponCfg!.ModelData.ModelFile,
            _ => ShadowPath,
        };

    private void WearMain(SceneObject go, ActorModelWidget look)
    {
        var cfg = model.MainModelCfg!;
        go.transform.localScale = Vector3.one * (cfg.ModelScale > 0 ? cfg.ModelScale : 1);
        BattleModels.Wear(go, cfg);
        if (model.Display.OwnActor is GameMonsterActor { MonsterCfg: { OutLineWidth: > 0 } monster })
            look.EnableOutLine(monster.OutLineWidth, monster.OutLineColor);
    }

    /// <summary>On the point that the gun's row names, moved as the body's row says.</summary>
    private void PlaceWeapon(Transform gun)
    {
        var point = AvatarDefine.GetDummyPointByName(model.WeaponCfg!.ModelData.DummyPoint);
        if (point == DummyPoint.DM_NONE || model.Display.ActorDummy.GetDummyPoint(point) is not { } bind)
            return;
        var place = model.MainModelCfg!.GunModelBaseParam;
        gun.SetParent(bind, false);
        gun.localPosition = new Vector3(place.OffsetX, place.OffsetY, 0);
        gun.localEulerAngles = new Vector3(place.RotationX, place.RotationY, place.RotationZ);
        gun.localScale = Vector3.one * place.Scale;
    }

    private void PlaceShadow(SceneObject shadow)
    {
        var cfg = model.MainModelCfg;
        shadow.SetActive(cfg is { IsShowShadow: not 0 });
        if (cfg == null || model.Display.OwnActor.ShadowRoot is not { } root)
            return;
        shadow.transform.SetParent(root, false);
        shadow.transform.localPosition = new Vector3(cfg.ShadowOffsetX, 0, cfg.ShadowHeight);
        shadow.transform.localEulerAngles = new Vector3(0, cfg.ShadowRotateY, 0);
        shadow.transform.localScale = new Vector3(Or1(cfg.ShadowScaleX), 1, Or1(cfg.ShadowScaleY));
    }

    private static float Or1(float scale) => scale > 0 ? scale : 1;
}
