/*
 * Looks up the helper components of effects behind an interface, so that callers need not know the
 * component classes. The static methods of DScriptBehaviour pass each request to m_imp and give
 * null while there is none. ScriptBehaviourImp answers them all through its one generic Find.
 */
namespace Holm.Game;

public interface IScriptBehaviour
{
    IParticleTargetMove? GetParticleTargetMove(SceneObject? go, bool includeChild);
    ILineRenderController? GetLineRenderCmpt(SceneObject? go, bool includeChild);
    ILineRenderController? GetComplexLineRenderCmpt(SceneObject? go, bool includeChild);
    ILocalTrailRender? GetLocalTrailRender(SceneObject? go, bool includeChild);
    IEffectDestroy? GetEffectDestroyCmpt(SceneObject? go);
}

/// <summary>Finds the helpers that effects carry.</summary>
public sealed class DScriptBehaviour : BaseClsTemplate<IScriptBehaviour>
{
    public static IParticleTargetMove? GetParticleTargetMove(SceneObject? go, bool includeChild) =>
        m_imp?.GetParticleTargetMove(go, includeChild);

    public static ILineRenderController? GetLineRenderCmpt(SceneObject? go, bool includeChild) =>
        m_imp?.GetLineRenderCmpt(go, includeChild);

    public static ILineRenderController? GetComplexLineRenderCmpt(SceneObject? go, bool includeChild) =>
        m_imp?.GetComplexLineRenderCmpt(go, includeChild);

    public static ILocalTrailRender? GetLocalTrailRender(SceneObject? go, bool includeChild) =>
        m_imp?.GetLocalTrailRender(go, includeChild);

    /// <summary>
    /// Takes no includeChild: the implementation looks on the object itself only, so a component on
    /// a child is not found.
    /// </summary>
    public static IEffectDestroy? GetEffectDestroyCmpt(SceneObject? go) => m_imp?.GetEffectDestroyCmpt(go);
}

public sealed class ScriptBehaviourImp : IScriptBehaviour
{
    public IParticleTargetMove? GetParticleTargetMove(SceneObject? go, bool includeChild) => Find<IParticleTargetMove>(go, includeChild);

    /// <summary>
    /// Searches for the concrete class, because both line lookups return ILineRenderController and
    /// a search for that interface could not tell which kind was asked for.
    /// </summary>
    public ILineRenderController? GetLineRenderCmpt(SceneObject? go, bool includeChild) => Find<LineRenderController>(go, includeChild);

    public ILineRenderController? GetComplexLineRenderCmpt(SceneObject? go, bool includeChild) =>
        Find<ComplexLineRenderController>(go, includeChild);

    public ILocalTrailRender? GetLocalTrailRender(SceneObject? go, bool includeChild) => Find<ILocalTrailRender>(go, includeChild);

    public IEffectDestroy? GetEffectDestroyCmpt(SceneObject? go) => Find<IEffectDestroy>(go, false);

    /// <summary>
    /// A null object gives null, so callers can pass on what they have without a check. With
    /// includeChild the object itself is searched as well as what lies below it.
    /// </summary>
    private static T? Find<T>(SceneObject? go, bool includeChild)
        where T : class =>
        go == null ? null
        : includeChild ? go.GetComponentInChildren<T>(true)
        : go.GetComponent<T>();
}
