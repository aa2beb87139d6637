using System.Text;

namespace Holm.Game;

/// <summary>Chores with scene objects, and a few with numbers and texts.</summary>
public static partial class DEngineUtil
{
    /// <summary>A tool that must come out the same each time seeds it.</summary>
    internal static Random Chance { get; set; } = Random.Shared;

    /// <summary>The object's component of that type, added when there is none.</summary>
    public static T AddBehaviour<T>(SceneObject go)
        where T : Component, new() => go.GetComponent<T>() ?? go.AddComponent<T>();

    public static T AddBehaviour<T>(Component comp)
        where T : Component, new() => AddBehaviour<T>(comp.sceneObject);

    public static Component AddBehaviour(Type type, SceneObject go) => go.GetComponent(type) ?? go.AddComponent(type);

    public static void RmvBehaviour<T>(SceneObject go)
        where T : Component => EngineObject.Destroy(go.GetComponent<T>());

    public static void RmvBehaviour(Type type, SceneObject go) => EngineObject.Destroy(go.GetComponent(type));

    public static Transform? FindChild(Transform transform, string path) => transform.Find(path);

    /// <summary>Depth-first: a grandchild of the first child comes before the second child.</summary>
    public static Transform? FindChildByName(Transform? transform, string name) => transform == null ? null : transform.FindDeep(name);

    public static T? FindChildComponent<T>(Transform transform, string path)
        where T : class => transform.Find(path)?.GetComponent<T>();

    public static Component? FindChildComponent(Type type, Transform transform, string path) =>
        transform.Find(path)?.sceneObject.GetComponent(type);

    /// <summary>Moves the object and all below it to a layer. Those on the ignored layer stay, unless that is 0.</summary>
    public static void SetLayer(SceneObject go, int layer, int ignorLayer) => SetLayer(go.transform, layer, ignorLayer);

    public static void SetLayer(Transform trans, int layer, int ignorLayer)
    {
        if (ignorLayer == 0 || trans.sceneObject.layer != ignorLayer)
            trans.sceneObject.layer = layer;
        foreach (var child in trans)
            SetLayer(child, layer, ignorLayer);
    }

    public static void SetSceneObjectActive(SceneObject? go, bool active)
    {
        if (go != null)
            go.SetActive(active);
    }

    public static SceneObject? Instantiate(SceneObject? go) => go == null ? null : go.Clone();

    /// <summary>From min up to, but not including, max.</summary>
    public static int RandomRangeInt(int min, int max) => min < max ? Chance.Next(min, max) : min;

    public static float RandomRangeFloat(float min, float max) => min + (max - min) * Chance.NextSingle();

    public static Vector2 RandomInsideCircle(float radius)
    {
        var (sin, cos) = MathF.SinCos(RandomRangeFloat(0, MathF.Tau));
        return new Vector2(cos, sin) * (MathF.Sqrt(Chance.NextSingle()) * radius);
    }

    /// <summary>A number that stored keys are built with: it must never come out differently.</summary>
    public static int GetHashCodeByString(string str)
    {
        uint even = 5381,
            odd = 5381;
        for (var i = 0; i < str.Length && str[i] != 0; i += 2)
        {
            even = even * 33 ^ str[i];
            if (i + 1 == str.Length || str[i + 1] == 0)
                break;
            odd = odd * 33 ^ str[i + 1];
        }
        return (int)(even + odd * 1566083941);
    }

    public static Array CreateEngineArray(Type type, int length) => Array.CreateInstance(type, length);

    public static T[] CreateEngineArray<T>(int length) => new T[length];

    public static void SetBLogLevel(uint level) => BLogger.SetLevel(level);

    public static void SetFrameRate(int rateRate) => Application.targetFrameRate = rateRate;

    public static int GetUtf8Len(string text) => Encoding.UTF8.GetByteCount(text);
}
