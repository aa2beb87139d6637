/*
 * Puts animator controllers on objects and moves animators and particles forward by a time step
 * that the caller chooses. Both ways of loading a controller end in the local PutOn, which warns
 * on failure or else hands over to the overload that finds the animator. The methods that advance
 * a whole object gather its active components through All and step them one by one.
 */
namespace Holm.Game;

// What objects look like: materials, drawing order, animators and particles.
public static partial class DEngineUtil
{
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
                    // The controller is put on before the callback runs. When loading fails there
                    // is only the warning, and loadSuccess isn't called.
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
        // An active animator wins even if an inactive one comes earlier in the tree; inactive ones
        // are searched only when no active one exists.
        var animator = go.GetComponentInChildren<Animator>() ?? go.GetComponentInChildren<Animator>(includeInactive: true);
        if (animator != null)
            animator.controller = rac;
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
        // The list already holds the nested systems. With children included, a system below
        // another would advance twice, by 0.2 seconds for a step of 0.1.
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
        // A null object gives an empty list, so the loops over it simply do nothing.
        var found = new List<T>();
        if (go != null)
            go.GetComponentsInChildren(found, includeInactive);
        return found;
    }
}
