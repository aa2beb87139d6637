/*
 * Puts an actor's look together from parts, at most one for each ModelType, under a common root.
 * RefreshModelInfo compares the wanted ids with the current ones, fetches the config rows and has
 * Wear load what changed. The parts read those rows back from here, so a row must be set before
 * its part loads. Calls for colour, clips, outline and sorting are passed on to the parts, where a
 * shadow ignores them for want of a Look.
 */
namespace Holm.Game;

public enum ModelType
{
    /// <summary>
    /// Counting starts at -1, so the weapon is 0, the shadow 1 and MaxModelType 2.
    /// </summary>
    MainModelType = -1,
    WeaponModelType,
    ActorShadowModelType,
    MaxModelType,
}

/// <summary>An actor's look: a body, perhaps a gun, perhaps a shadow.</summary>
public sealed class ActorModel
{
    public const string RootName = "ActorModelRoot";

    private readonly List<ActorModelInterface> m_allModel = [];
    /// <summary>
    /// The ids last asked for, 0 before the first. Asking for the same id again loads nothing.
    /// </summary>
    private uint m_mainID,
        m_weaponID;

    public ActorModel(ActorDisplayCmpt display)
    {
        Display = display;
        ModelRoot = new SceneObject(RootName, display.DisplayRoot.transform) { transform = { localRotation = WorldObjects.Flat } };
    }

    public ActorDisplayCmpt Display { get; }
    public SceneObject ModelRoot { get; }
    public ModelConfig? MainModelCfg { get; private set; }
    public WeaponClothModelConfig? WeaponCfg { get; private set; }

    /// <summary>Whether its parts have the files and sizes that their rows name for windows.</summary>
    public bool IsUIModel { get; set; }
    public int ActorLayer { get; set; }
    public bool HasEffects => m_allModel.Exists(static part => part.HasEffects);

    /// <summary>What changes its id is made anew; then the actor hears that its model is there.</summary>
    public void RefreshModelInfo(uint mainId, uint weaponId)
    {
        // An id of 0 means "leave as it is". After (5, 0), a call with (5, 7) makes only the gun;
        // a further one with (6, 0) makes the body anew and the same gun again.
        var isNewBody = mainId != 0 && mainId != m_mainID;
        var isNewGun = weaponId != 0 && weaponId != m_weaponID;
        if (isNewBody)
            MainModelCfg = ModelConfigMgr.Instance.GetModelConfig(m_mainID = mainId);
        if (isNewGun)
            WeaponCfg = ModelConfigMgr.Instance.GetWeaponModelConfig(m_weaponID = weaponId);

        // The gun hangs on the body, so it comes off first and is put on last.
        if (isNewBody || isNewGun)
            GetModel(ModelType.WeaponModelType)?.Destroy();
        if (isNewBody && MainModelCfg != null)
            Wear(ModelType.MainModelType);
        // A new body brings a new binding point, so the gun is loaded again even if its own id
        // stayed the same.
        if ((isNewBody || isNewGun) && WeaponCfg != null)
            Wear(ModelType.WeaponModelType);
        // Sent even when nothing was reloaded. ActorIkCmpt searches for its aim points again on
        // hearing it.
        Display.OwnActor.Event.SendEvent(ActorEventType.ModelCreated);
    }

    /// <summary>A monster grows out of nothing.</summary>
    public void DisplayBronEffect() => GetModel(ModelType.MainModelType)?.Look?.DisplayBronEffect();

    public void AddShadow() => Wear(ModelType.ActorShadowModelType);

    public ActorModelInterface? GetModel(ModelType type)
    {
        foreach (var part in m_allModel)
            if (part.Type == type)
                return part;
        return null;
    }

    /// <summary>
    /// The list itself, so callers see parts that are added later and must not change it.
    /// </summary>
    public List<ActorModelInterface> GetAllModel() => m_allModel;

    public void SetActive(bool active) => ModelRoot.SetActive(active);

    public void SetSorting(int layer, int order)
    {
        foreach (var part in m_allModel)
            part.SetSorting(layer, order);
    }

    public void SetModelVisibleByType(bool visible, ModelType type) => GetModel(type)?.ModelGo?.SetActive(visible);

    /// <summary>The gun moves along with the body.</summary>
    public void UpdateDisplaySkelAnim(string animName, bool loop, bool forceReplay)
    {
        foreach (var part in m_allModel)
            part.Look?.PlayClip(animName, loop, forceReplay);
    }

    public void SetModelColor(Color color)
    {
        foreach (var part in m_allModel)
            part.Look?.SetColor(color);
    }

    public void EnableHighLight(Color color, float phase)
    {
        foreach (var part in m_allModel)
            part.Look?.EnableHighLight(color, phase);
    }

    public void DisableHighLight()
    {
        foreach (var part in m_allModel)
            part.Look?.DisableHighLight();
    }

    public void DisableOutLine()
    {
        foreach (var part in m_allModel)
            part.Look?.DisableOutLine();
    }

    public void OnDestory()
    {
        // The loop meets the gun again, but its object is gone by then and Destroy returns at
        // once, so ModelDestroy is sent once for it.
        GetModel(ModelType.WeaponModelType)?.Destroy();
        foreach (var part in m_allModel)
            part.Destroy();
        m_allModel.Clear();
    }

    private void Wear(ModelType type)
    {
        // The part is reused and only its object replaced, as Load destroys the earlier one first.
        var part = GetModel(type);
        if (part == null)
            m_allModel.Add(part = new ActorModelInterface(this, type));
        part.Load();
    }
}
