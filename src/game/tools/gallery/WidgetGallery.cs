/*
 * Tries out the basic controls and shows that a failure in one place leaves the rest running.
 * While the component is enabled it listens to EngineLog.Logged, so exceptions that reach the log
 * come back through Count. Update then writes the totals and the scroll position into the text in
 * every frame.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>Gives the controls something to do, and shows that what fails takes nothing else with it.</summary>
[Template("WidgetGallery")]
internal sealed partial class WidgetGallery : Behaviour
{
    private int m_failures,
        m_clicks;

    protected override void OnCreate()
    {
        ((ITemplateMembers)this).Bind(transform);
        m_dropdown.AddOptions(["English", "中文", "Both 都要"]);
        // Places count from 0, so Row 40 lies at 39 * 88 = 3432 below the top, in content that is
        // 3520 high.
        for (var i = 1; i <= 40; i++)
            AddRow($"Row {i}", i - 1);
        // The pattern row is hidden only after all clones have been taken from it.
        m_itemRow.SetActive(false);
    }

    protected override void OnEnable() => EngineLog.Logged += Count;

    protected override void OnDisable() => EngineLog.Logged -= Count;

    protected override void Update() =>
        m_textState.text = $"{m_failures} failures, {m_clicks} clicks, {m_tfContent.anchoredPosition.y:0} scrolled";

    private void OnClickCountBtn() => m_clicks++;

    /// <summary>A component that fails in every frame, a routine that fails on its way, and the handler itself.</summary>
    private void OnClickFailBtn()
    {
        // The throw ends the handler, so the component and the routine have to be started before
        // it.
        sceneObject.AddComponent<Failing>();
        StartRoutine(FailLater());
        throw new InvalidOperationException("the handler fails");
    }

    private static IEnumerator FailLater()
    {
        // Puts the throw into a later step, so that it happens when the routine is resumed and not
        // while it is being started.
        yield return null;
        throw new InvalidOperationException("the routine fails");
    }

    private void AddRow(string name, int place)
    {
        var row = m_itemRow.Clone(m_tfContent).transform;
        row.GetComponentInChildren<Text>()!.text = name;
        ((RectTransform)row).anchoredPosition = new Vector2(0, -place * 88);
        // The last call decides the height, so rows have to be added with rising places.
        m_tfContent.sizeDelta = new Vector2(0, (place + 1) * 88);
    }

    private void Count(LogEntry entry)
    {
        if (entry.kind == LogKind.Exception)
            m_failures++;
    }

    private sealed class Failing : Behaviour
    {
        protected override void Update() => throw new InvalidOperationException("the component fails");
    }
}
