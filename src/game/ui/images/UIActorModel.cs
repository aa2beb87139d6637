/*
 * Shows an actor's model under a given parent and swaps the shaders of its parts. The constructor
 * builds the root, the display and a first animator; UpdateModel then loads the model through the
 * display, which the shader methods ask for the part they are to change. They work on material
 * copies keyed by the hash code of the part's scene object, and the Remove methods need that same
 * key to release them.
 */
namespace Holm.Game;

using Holm.Battle;

public enum UIActorModelType
{
    None,
    Hero,
    Monster,
    Pet,
    Max,
}

/// <summary>An actor without an entity: the model of a battle, standing in a window.</summary>
public sealed class UIActorModel : GameActor
{
    private Material? m_overrideMaterial;
    private SpriteShaderType m_shaderType;
    private SkelShaderType m_skelShaderType;

    public UIActorModel(Transform parent)
    {
        // Must come first, as the next line relies on the root being there.
        InitModel(ActorModel.RootName, parent);
        ActorRoot!.layer = GameLayer.UIActorLayer;
        Display = AddCmpt<ActorDisplayCmpt>();
        Animator = AddCmpt<ActorAnimator>();
    }

    public override ActorEntityType GetActorType() => ActorEntityType.eGamePlayer;

    public override bool NeedBindEntity() => false;

    /// <summary>
    /// Gives 0 as long as the display has no main model.
    /// </summary>
    public override uint GetActorModelID() => Display?.MainModelConfig?.ModelID ?? 0;

    /// <summary>An id of 0 leaves that part as it is.</summary>
    public void UpdateModel(UIActorModelType type, uint mainModelID, uint weaponID, bool isUIModel, RoleBodyType roleBodyType) =>
        Display!.RefreshModelInfo(mainModelID, weaponID, isUIModel, GameLayer.UIActorLayer);

    public void UpdateModel(UIActorModelType type, uint mainModelID, bool isUIModel)
    {
        // The weapon id 0 keeps the present weapon. The refresh precedes AddAnimator, which reads
        // the model's configuration.
        Display!.RefreshModelInfo(mainModelID, 0, isUIModel, GameLayer.UIActorLayer);
        AddAnimator();
    }

    public void AddAnimator()
    {
        // ShowType 0 gets a FrameAnimator, other values an ActorAnimator; without a configuration
        // the present animator stays.
        if (Display!.MainModelConfig is { } model)
            Animator = model.ShowType == 0 ? AddCmpt<FrameAnimator>() : AddCmpt<ActorAnimator>();
    }

    public void ChangeShader(ModelType modelType, SpriteShaderType type)
    {
        if (type == m_shaderType)
            return;
        m_shaderType = type;
        foreach (var picture in PicturesOf(modelType))
        {
            // Each picture gets its own copy, so the field ends up holding that of the last one.
            picture.material = m_overrideMaterial = SpriteMaterialMgr.Instance.GetSpriteCopyMaterial(
                picture.sceneObject.GetHashCode(),
                picture.material
            );
            SpriteShaderHelper.Instance.ChangeSpriteShader(type, m_overrideMaterial);
        }
    }

    public void RemoveSpriteCopyMaterial(ModelType modelType)
    {
        foreach (var picture in PicturesOf(modelType))
        {
            SpriteMaterialMgr.Instance.RemoveSpriteCopyMaterial(picture.sceneObject.GetHashCode());
            SpriteShaderHelper.Instance.ChangeSpriteShader(SpriteShaderType.NormalType, picture.material);
        }
    }

    public void ChangeSkelShader(ModelType modelType, SkelShaderType type)
    {
        // The type is stored only once a character is found, so a call made before the part exists
        // can simply be repeated.
        if (type == m_skelShaderType || CharacterOf(modelType) is not { } character)
            return;
        m_skelShaderType = type;
        // The override is set up once; later changes of type only switch the shader on the
        // material already held.
        if (m_overrideMaterial == null)
        {
            m_overrideMaterial = SkelMaterialMgr.Instance.GetSkelCopyMaterial(character.sceneObject.GetHashCode(), character.material);
            DSkel.SetMaterialOverride(character.sceneObject, m_overrideMaterial, 0);
        }
        SkelShaderHelper.Instance.ChangeSkelShader(type, m_overrideMaterial);
    }

    public void RemoveSkelCopyMaterial(ModelType modelType)
    {
        if (CharacterOf(modelType) is not { } character)
            return;
        SkelMaterialMgr.Instance.RemoveSkelCopyMaterial(character.sceneObject.GetHashCode());
        SkelShaderHelper.Instance.ChangeSkelShader(SkelShaderType.NormalType, character.material);
    }

    /// <summary>
    /// Inactive children count here, whereas PicturesOf passes over them.
    /// </summary>
    private SkeletonRenderer? CharacterOf(ModelType type) =>
        Display!.GetModelGo(type) is { } part ? part.GetComponentInChildren<SkeletonRenderer>(true) : null;

    /// <summary>
    /// Without the part the list is empty, and the callers' loops do nothing.
    /// </summary>
    private List<SpriteRenderer> PicturesOf(ModelType type)
    {
        List<SpriteRenderer> pictures = [];
        if (Display!.GetModelGo(type) is { } part)
            part.GetComponentsInChildren(pictures, false);
        return pictures;
    }
}
