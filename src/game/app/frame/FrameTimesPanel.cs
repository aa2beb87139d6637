/*
 * Builds its own camera, canvas and text once, hidden, and lets a timer driven by Update rewrite
 * the text from GameApp's measurements. Reading those also resets them, so each refresh covers
 * only the time since the one before, whether the text is visible or not.
 */
using System.Text;

namespace Holm.Game;

/// <summary>For developers: the logic systems in order, with the time that each takes per frame. F3 shows and hides it.</summary>
public sealed class FrameTimesPanel : BBehaviourSingleton<FrameTimesPanel>
{
    private readonly BTimerTick m_tick;
    private Text m_text = null!;

    public FrameTimesPanel() => m_tick = new BTimerTick(1, Refresh);

    public void Toggle()
    {
        m_text.enabled = !m_text.enabled;
        // Fills the text at once instead of waiting for the timer.
        Refresh();
    }

    protected override void OnCreate()
    {
        var camera = sceneObject.AddComponent<Camera>();
        camera.clearFlags = ClearFlags.Nothing;
        // The layer is an index and the mask a set of bits: layer 5 would give 32.
        camera.cullingMask = 1 << GameLayer.UILayer;
        camera.depth = 1000;
        var canvas = SceneObject.CreateRect("Canvas", transform).AddComponent<Canvas>();
        canvas.sceneObject.layer = GameLayer.UILayer;
        canvas.worldCamera = camera;
        m_text = SceneObject.CreateRect("Text", canvas.transform).AddComponent<Text>();
        m_text.alignment = TextAnchor.UpperLeft;
        m_text.raycastTarget = false;
        m_text.enabled = false;
        m_text.fontSize = 16;
        m_text.outlineWidth = 3;
        m_text.rectTransform.anchorMin = Vector2.zero;
        m_text.rectTransform.anchorMax = Vector2.one;
        m_text.rectTransform.sizeDelta = new Vector2(-24, -24);
    }

    protected override void Update() => m_tick.OnUpdate();

    private void Refresh()
    {
        var lines = new StringBuilder();
        // The counters reset as the loop advances, so it must run to the end. For example, 12.34
        // prints as 12.3, padded to eight characters.
        foreach (var (name, microseconds) in GameApp.Instance.TakeFrameTimes())
            lines.Append(CultureInfo.InvariantCulture, $"{microseconds, 8:0.0} µs  {name}\n");
        m_text.text = lines.ToString();
    }
}
