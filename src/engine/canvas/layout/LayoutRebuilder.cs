namespace Holm.Engine;

/// <summary>
/// Works out layouts again once something in them has changed. Texts and pictures tell when they want another size;
/// children that come, go, move in the order or are resized are noticed before each picture.
/// </summary>
public static class LayoutRebuilder
{
    // A layout whose result changes its own conditions would go on for ever; a few rounds settle any sound one.
    private const int MostRounds = 4;

    private static readonly List<(ILayoutController controller, int fingerprint)> s_controllers = [];
    private static readonly HashSet<RectTransform> s_changed = [];
    private static readonly List<RectTransform> s_running = [];

    /// <summary>Has everything that depends on the size of a rectangle worked out before the next picture.</summary>
    public static void MarkLayoutForRebuild(RectTransform rect)
    {
        var top = rect;
        while (top.parent is RectTransform above && above.GetComponent<LayoutGroup>() is { isActiveAndEnabled: true }) top = above;
        s_changed.Add(top);
    }

    /// <summary>Works out the layout of a rectangle and all below it now.</summary>
    public static void ForceRebuildLayoutImmediate(RectTransform rect)
    {
        Arrange(rect, 0);
        Arrange(rect, 1);
    }

    internal static void Join(ILayoutController controller)
    {
        s_controllers.Add((controller, 0));
        MarkLayoutForRebuild((RectTransform)((Behaviour)controller).transform);
    }

    internal static void Leave(ILayoutController controller)
    {
        s_controllers.RemoveAll(entry => ReferenceEquals(entry.controller, controller));
        MarkLayoutForRebuild((RectTransform)((Behaviour)controller).transform);
    }

    internal static void RebuildChanged()
    {
        for (var round = 0; round < MostRounds; round++)
        {
            NoticeChanges();
            if (s_changed.Count == 0) return;
            s_running.AddRange(s_changed);
            s_changed.Clear();
            foreach (var rect in s_running)
                if (rect != null && rect.sceneObject.activeInHierarchy) ForceRebuildLayoutImmediate(rect);
            s_running.Clear();
        }
        s_changed.Clear();
    }

    private static void NoticeChanges()
    {
        for (var i = 0; i < s_controllers.Count; i++)
        {
            var (controller, known) = s_controllers[i];
            var now = controller.Fingerprint();
            if (now == known) continue;
            s_controllers[i] = (controller, now);
            MarkLayoutForRebuild((RectTransform)((Behaviour)controller).transform);
        }
    }

    private static bool IsInLayout(RectTransform rect) => rect.parent is { } above && above.GetComponent<LayoutGroup>() is { isActiveAndEnabled: true } && LayoutGroup.TakesPart(rect);

    private static void Arrange(RectTransform rect, int axis)
    {
        if (rect.GetComponent<ContentSizeFitter>() is { isActiveAndEnabled: true } fitter && !IsInLayout(rect)) ((ILayoutController)fitter).Arrange(axis);
        if (rect.GetComponent<LayoutGroup>() is { isActiveAndEnabled: true } group) ((ILayoutController)group).Arrange(axis);
        foreach (var child in rect)
            if (child is RectTransform below && child.sceneObject.activeSelf) Arrange(below, axis);
    }
}
