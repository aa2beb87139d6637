namespace Holm.Game;

// What objects look like: materials, drawing order, animators and particles.
public static partial class DEngineUtil
{
    public static void SetMaterialVector3(Material mat, PropertyName nameId, Vector3 val) =>
        mat.SetVector(nameId, new System.Numerics.Vector4(val.x, val.y, val.z, 0));

    public static void SetMaterialVector4(Material mat, PropertyName nameId, System.Numerics.Vector4 val) => mat.SetVector(nameId, val);

    /// <summary>Loads a controller for the object's animator. Asynchronously it returns null and calls back when the controller is on.</summary>
    public static AnimatorController? SetAnimatorController(
        SceneObject go,
        string resPath,
        BAsyncOper oper,
        bool asynLoadAnim,
        Action<AnimatorController>? loadSuccess
    )
    {
        if (asynLoadAnim)
        {
            DResources.LoadResourceAssetAsync<AnimatorController>(
                resPath,
                loaded =>
                {
                    if (PutOn(loaded))
                        loadSuccess?.Invoke(loaded!);
                },
                oper
            );
            return null;
        }
        var rac = DResources.LoadResourceAsset<AnimatorController>(resPath);
        return PutOn(rac) ? rac : null;

        bool PutOn(AnimatorController? loaded)
        {
            if (loaded == null)
                BLogger.EditorWarning("GetAnimator failed path:{0}", resPath);
            else
                SetAnimatorController(go, loaded);
            return loaded != null;
        }
    }

    public static void SetAnimatorController(SceneObject go, AnimatorController rac)
    {
        var animator = go.GetComponentInChildren<Animator>() ?? go.GetComponentInChildren<Animator>(includeInactive: true);
        if (animator != null)
            animator.controller = rac;
    }

    /// <summary>Gives all renderers of an object their place in the drawing order; a queue of 0 leaves the materials alone.</summary>
    public static void SetRendererOrder(SceneObject? go, string sortingLayerName, int sortingOrder, int rendererQueue)
    {
        foreach (var renderer in All<Renderer>(go, true))
        {
            if (rendererQueue != 0)
                renderer.material.renderQueue = rendererQueue;
            renderer.sortingLayerName = sortingLayerName;
            renderer.sortingOrder = sortingOrder;
        }
    }

    /// <summary>Tints all sprites of an object; the colour is 0xRRGGBB.</summary>
    public static void SetSpriteRendererColor(SceneObject goRoot, int color)
    {
        var tint = new Color((color >> 16 & 255) / 255f, (color >> 8 & 255) / 255f, (color & 255) / 255f);
        foreach (var sprite in All<SpriteRenderer>(goRoot, true))
            sprite.color = tint;
    }

    /// <summary>Moves on by hand what stands still while the game does.</summary>
    public static void UnscaleUpdate(SceneObject go, float delataTime)
    {
        UnscaleUpdateAnimator(go, delataTime);
        UnscaleUpdateParticle(go, delataTime);
    }

    public static void UnscaleUpdateAnimator(SceneObject go, float deltaTime)
    {
        foreach (var animator in All<Animator>(go, false))
            UnscaleUpdateAnimator(animator, deltaTime);
    }

    public static void UnscaleUpdateAnimator(Animator animator, float deltaTime)
    {
        if (animator.isActiveAndEnabled)
            animator.Update(deltaTime);
    }

    public static void UnscaleUpdateParticle(SceneObject go, float deltaTime)
    {
        foreach (var particles in All<ParticleSystem>(go, false))
            particles.Simulate(deltaTime, withChildren: false);
    }

    public static void UnscaleUpdateParticle(ParticleSystem particleSys, float deltaTime)
    {
        if (particleSys.sceneObject.activeInHierarchy)
            particleSys.Simulate(deltaTime);
    }

    private static List<T> All<T>(SceneObject? go, bool includeInactive)
        where T : class
    {
        var found = new List<T>();
        if (go != null)
            go.GetComponentsInChildren(found, includeInactive);
        return found;
    }
}
