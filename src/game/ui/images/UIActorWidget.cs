namespace Holm.Game;

/// <summary>
/// A figure in a window: a monster, a pet, a player in his costume, a gun. It lies on the canvas like any picture, so that windows cover it
/// and scroll views cut it.
/// </summary>
[Template("UIActorWidget")]
public sealed partial class UIActorWidget : UIWindowWidget
{
    private const string Idle = "idle";

    // Height of the template's rectangle: that of a small monster.
    private const float FigureHeight = 120;

    // What the files of models stand for on a canvas.
    private static readonly Dictionary<string, Func<string, string>> s_skeletons = new()
    {
        ["Model/Monster/Monster"] = static kind => "monsters/" + kind,
        ["Model/Gun/Turret"] = static _ => "turret",
    };

    private static readonly Dictionary<string, Func<string, string>> s_pictures = new()
    {
        ["Model/Pet/Pet"] = static kind => "pets/" + kind,
        ["Model/Player/Gunner"] = static kind => kind == "" ? "avatars/fox" : "outfits/" + kind,
    };

    /// <summary>Shows the model of an id; an unknown one shows nothing.</summary>
    public void UpdateModel(uint mainModelID)
    {
        var model = ModelConfigMgr.Instance.GetModelConfig(mainModelID);
        SetActive(model != null);
        if (model == null)
            return;
        var isJointed = s_skeletons.TryGetValue(model.ModelFile, out var skeleton);
        m_figure.sceneObject.SetActive(isJointed);
        m_imgPicture.sceneObject.SetActive(!isJointed);
        m_goShadow.SetActive(model.IsShowShadow != 0);
        if (isJointed)
            (m_figure.data, m_figure.startWith) = (DResources.Get<SkeletonData>(skeleton!(model.FrameConfigFile)), Idle);
        else if (s_pictures.TryGetValue(model.ModelFile, out var picture))
            UICommonCfg.SetSprite(m_imgPicture, picture(model.FrameConfigFile));
        m_tfModel.localScale = Vector3.one * ((model.UIScale > 0 ? model.UIScale : 1) * m_transform.rect.height / FigureHeight);
    }

    /// <summary>A player in a costume; what he hasn't put on is the usual one.</summary>
    public void UpdatePlayerModel(RoleBodyType bodyType, uint clothID)
    {
        var usual = bodyType == RoleBodyType.ROLE_BODY_FEMALE ? FuncIdDef.DefaultFemaleModelID : FuncIdDef.DefaultMaleModelID;
        var model = ModelConfigMgr.Instance.GetFashionModelId(bodyType, clothID);
        UpdateModel(model != 0 ? model : (uint)ParamConfigMgr.Instance.GetIntParam((int)usual));
    }

    /// <summary>A gun in its skin.</summary>
    public void UpdateWeaponModel(RoleBodyType bodyType, uint weaponID)
    {
        if (ModelConfigMgr.Instance.GetFashionModelId(bodyType, weaponID) is var model and not 0)
            UpdateModel(model);
    }

    public void SetActive(bool bActive) => m_tfModel.sceneObject.SetActive(bActive);

    /// <summary>Plays a clip once, or until the next one.</summary>
    public void PlayAnimation(string clip, bool loop = false)
    {
        if (m_figure.state is not { } state || state.data.FindClip(clip) == null)
            return;
        state.SetAnimation(0, clip, loop);
        if (!loop)
            state.AddAnimation(0, Idle, true, 0);
    }
}
