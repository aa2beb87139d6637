namespace Holm.Game;

/// <summary>From components to their paths below a root, and back.</summary>
public static class ComponentPathHelper
{
    /// <summary>Empty for what doesn't lie below the root; without a root from the top of the scene.</summary>
    public static string GetChildPath(Transform? rootTransform, Transform childTransform)
    {
        var (path, above) = (childTransform.name, childTransform.parent);
        for (; above != rootTransform; above = above.parent)
        {
            if (above == null)
                return "";
            path = $"{above.name}/{path}";
        }
        return path;
    }

    public static string ComponentToRelativePath<T>(Transform? rootTransform, T? component)
        where T : Component => component == null ? "" : GetChildPath(rootTransform, component.transform);

    /// <summary>Those without a path are left out.</summary>
    public static List<string> ComponentToRelativePath<T>(Transform? rootTransform, List<T>? listComponent)
        where T : Component =>
        [.. (listComponent ?? []).Select(component => ComponentToRelativePath(rootTransform, component)).Where(static path => path != "")];

    /// <summary>Adds the component where the object lacks it; null where there is no object.</summary>
    public static T? RelativePathToComponent<T>(Transform rootTransform, string path)
        where T : Component, new() => rootTransform.Find(path) is { } found ? DEngineUtil.AddBehaviour<T>(found.sceneObject) : null;

    public static List<T> RelativePathToComponent<T>(Transform rootTransform, List<string>? listPath)
        where T : Component, new() => [.. (listPath ?? []).Select(path => RelativePathToComponent<T>(rootTransform, path)).OfType<T>()];
}
