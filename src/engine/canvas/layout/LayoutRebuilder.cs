namespace Holm.Engine;

/// <summary>
/// Works out layouts again once something in them has changed. Texts and pictures tell when they want another size;
/// children that come, go, move in the order or are resized are noticed before each picture.
/// </summary>
public static class LayoutRebuilder
{
    // A layout whose result changes its own conditions would go on for ever; a few rounds settle any sound one.
    private const int MostRounds = 4;

    private static readonly List<(LayoutController controller, int fingerprint)> s_controllers = new(512);
    private static readonly HashSet<RectTransform> s_changed = [];
    private static readonly List<RectTransform> s_running = [];

    /// <summary>Has everything that depends on the size of a rectangle worked out before the next picture.</summary>
    public static void MarkLayoutForRebuild(RectTransform rect)
    {
        var top = rect;
        while (top.parent is RectTransform above && above.GetComponent<LayoutGroup>() is { isActiveAndEnabled: true })
            top = above;
        s_changed.Add(top);
    }

    /// <summary>Works out the layout of a rectangle and all below it now.</summary>
    public static void ForceRebuildLayoutImmediate(RectTransform rect)
    {
        Arrange(rect, 0);
        Arrange(rect, 1);
    }

    internal static void Join(LayoutController controller)
    {
        s_controllers.Add((controller, 0));
        MarkLayoutForRebuild(controller.rectTransform);
    }

    internal static void Leave(LayoutController controller)
    {
        // Rows of a list leave while it is flung, so nothing may be allocated here.
        for (var i = s_controllers.Count - 1; i >= 0; i--)
            if (ReferenceEquals(s_controllers[i].controller, controller))
                s_controllers.RemoveAt(i);
        MarkLayoutForRebuild(controller.rectTransform);
    }

    internal static void RebuildChanged()
    {
        for (var round = 0; round < MostRounds; round++)
        {
            NoticeChanges();
            if (s_changed.Count == 0)
                return;
            s_running.AddRange(s_changed);
            s_changed.Clear();
            foreach (var rect in s_running)
                if (rect != null && rect.sceneObject.activeInHierarchy)
                    RebuildGuarded(rect);
            s_running.Clear();
        }
        s_changed.Clear();
    }

    private static void RebuildGuarded(RectTransform rect)
    {
        try
        {
            ForceRebuildLayoutImmediate(rect);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"the layout of '{rect.name}'");
        }
    }

    private static void NoticeChanges()
    {
        for (var i = 0; i < s_controllers.Count; i++)
        {
            var (controller, known) = s_controllers[i];
            var now = controller.Fingerprint();
            if (now == known)
                continue;
            s_controllers[i] = (controller, now);
            MarkLayoutForRebuild(controller.rectTransform);
        }
    }

    private static void Arrange(RectTransform rect, int axis)
    {
        if (rect.GetComponent<ContentSizeFitter>() is { isActiveAndEnabled: true } fitter)
            fitter.Arrange(axis);
        if (rect.GetComponent<LayoutGroup>() is { isActiveAndEnabled: true } group)
            group.Arrange(axis);
        foreach (var child in rect)
            if (child is RectTransform below && child.sceneObject.activeSelf)
                Arrange(below, axis);
    }
}
