namespace Holm.Engine;

/// <summary>The asset that scene objects are made after: a file of "ui", or code that puts one together.</summary>
public sealed class SceneTemplate(string name, Func<Transform?, SceneObject?> build)
{
    public string name { get; } = name;

    /// <summary>Null when it turns out that there is nothing to make.</summary>
    public SceneObject? Instantiate(Transform? parent) => build(parent);
}
