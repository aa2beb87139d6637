/*
 * Measures the frame rate and writes it, with memory and resource counters, into a panel. Start
 * makes the panel, hooks up its drag event and starts the Sample routine. Update adds each frame
 * to m_accum and m_frames; Sample divides them, resets both and waits. The label is rewritten each
 * frame from the latest sFPS, so a custom text shows up only with the next sample.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>A small panel with frame rate, memory and the resources' counters, which can be dragged out of the way.</summary>
public sealed class FPSBehaviour : Behaviour
{
    private const float SlowRate = 20;

    private static readonly Color s_fine = new(0.5f, 0.5f, 0.5f, 1),
        s_slow = new(1, 0, 0, 1);

    private Image m_panel = null!;
    private Text m_label = null!;
    private string m_customText = "";
    private float m_accum;
    private int m_frames;

    public bool allowDrag { get; set; } = true;

    /// <summary>Seconds between two samples.</summary>
    public float frequency { get; set; } = 0.5f;
    public int nbDecimal { get; set; } = 1;
    public string sFPS { get; private set; } = "";

    public void SetCustomShowText(string text) => m_customText = text;

    protected override void Start()
    {
        m_panel = DebugSys.Instance.Show("FPSPanel").GetComponent<Image>()!;
        m_label = m_panel.GetComponentInChildren<Text>()!;
        m_panel.sceneObject.AddComponent<EventTrigger>()[TriggerType.Drag].AddListener(OnDrag);
        StartRoutine(Sample());
    }

    protected override void Update()
    {
        m_accum += Time.unscaledDeltaTime;
        m_frames++;
        // The figure after the slash is this frame's own rate: a delta of 0.016 gives 62. For a
        // delta of almost zero 10000 is shown, which avoids a division by zero.
        m_label.text = $"{sFPS}/{(Time.deltaTime > 0.00001f ? (int)(1 / Time.deltaTime) : 10000)}";
        KeepOnScreen();
    }

    // It hangs on the upper left corner. Neither a drag nor a smaller window takes it out of sight.
    private void KeepOnScreen()
    {
        var panel = m_panel.rectTransform;
        var (place, room) = (panel.anchoredPosition, ((RectTransform)panel.parent!).rect.size - panel.rect.size);
        // Here y is zero at the top and negative below it. With a parent of 800 by 600 and a panel
        // of 200 by 100, room is (600, 500), and a place of (700, 50) becomes (600, 0). If the
        // panel is larger than its parent, room is negative and the outer limit wins: the panel
        // stays at 0.
        panel.anchoredPosition = new Vector2(Math.Max(Math.Min(place.x, room.x), 0), Math.Min(Math.Max(place.y, -room.y), 0));
    }

    private void OnDrag(PointerEvent e)
    {
        if (allowDrag)
            m_panel.rectTransform.anchoredPosition += e.delta;
    }

    private IEnumerator Sample()
    {
        while (true)
        {
            // Waits for some time to pile up, so that the division below never meets zero.
            while (m_accum < 0.01f)
                yield return null;

            // 30 frames in 0.5 seconds give 60.
            var rate = m_frames / m_accum;
            var rateText = rate.ToString($"f{Math.Clamp(nbDecimal, 0, 10)}", CultureInfo.InvariantCulture);
            sFPS = $"{rateText}Q({Quality})M({Memory}){Loading}{Pools}{m_customText}";
            // A rate of exactly 20 counts as slow.
            m_panel.color = rate > SlowRate ? s_fine : s_slow;
            (m_accum, m_frames) = (0, 0);
            yield return new WaitForSeconds(frequency);
        }
    }

    // The engine keeps its own pace and never waits for the screen.
    private static string Quality => $"{(int)EngineLodMgr.Instance.LodLevel}-0-{Application.targetFrameRate}";

    /// <summary>
    /// The shift by 20 turns bytes into mebibytes: 52428800 becomes 50.
    /// </summary>
    private static string Memory =>
        GameCoreConfig.RunLuaMode
            ? $"L{GC.GetGCMemoryInfo().HeapSizeBytes >> 20}-{DResources.GetScriptMemUsed() / 1024}:{DResources.IsScriptGcRunning()}"
            : $"C{GC.GetGCMemoryInfo().HeapSizeBytes >> 20}";

    private static string Loading =>
        ZavPlatform.IsUseAssetBundle
            ? $"A({DResources.GetAllAssetBundleCount()}-{DWebGLHelper.GetPreloadResourceCount()}-{DResources.GetAssetBundleLoadingStackCount()})"
        : DPlatform.IsWebGLPlatform() ? $"P({DWebGLHelper.GetPreloadResourceCount()})"
        : "";

    private static string Pools =>
        $"GP({DResources.GetGoPoolObjectCount()}-{DResources.GetCacheResourceCount()}-{DResources.GetDelayFreeObjectCount()}-{DResources.GetFreedDelayCount()})";
}
