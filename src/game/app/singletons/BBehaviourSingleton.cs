namespace Holm.Game;

/// <summary>
/// An engine component of which there is one, on an object of its own that outlives scenes. It is created when it is first asked for,
/// but not while the program ends, and never a second time.
/// </summary>
public abstract class BBehaviourSingleton<T> : Behaviour
    where T : BBehaviourSingleton<T>, new()
{
    private static T? sInstance;
    private static Transform? s_bornUnder;

    public static bool HasInstance => sInstance != null;

    /// <summary>Null once the program ends.</summary>
    public static T Instance
    {
        get
        {
            if (sInstance == null && Application.isPlaying && s_bornUnder != UBehhaviourRoot.GetRootGo())
                Create(UBehhaviourRoot.GetRootGo());
            return sInstance!;
        }
    }

    private static void Create(Transform root)
    {
        s_bornUnder = root;
        var name = "_" + typeof(T).FullName;
        var found = root.Find(name);
        sInstance = found == null ? new SceneObject(name, root).AddComponent<T>() : found.GetComponent<T>();
    }
}

/// <summary>The object above all component singletons.</summary>
public static class UBehhaviourRoot
{
    private static Transform? m_goRootTrans;

    public static Transform GetRootGo()
    {
        if (m_goRootTrans != null)
            return m_goRootTrans;
        var root = new SceneObject("__instset_root");
        root.SurviveSceneChange();
        return m_goRootTrans = root.transform;
    }
}
