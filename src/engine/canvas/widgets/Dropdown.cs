/*
 * Keeps an index into the options and shows that option's text as caption. A click leads through
 * Show, which lays a blocker over the root canvas, clones the template above it and has Fill make
 * one toggle per option. A toggle ends in Choose, which sets the value and hides the list; a click
 * on the blocker only hides it. List and blocker exist together, and Hide drops both.
 */
namespace Holm.Engine;

/// <summary>
/// Shows the chosen one of several options, and all of them in a list when clicked. The list is a copy of the template: a scroll view
/// whose content holds one hidden item, a toggle with a text.
/// </summary>
public class Dropdown : Selectable, IPointerClickHandler
{
    // Over everything else that a window may show.
    private const int ListOrder = 30000;

    private int m_value;
    private SceneObject? m_list,
        m_blocker;

    public List<string> options { get; } = [];
    public Text? captionText { get; set; }
    public RectTransform? template { get; set; }
    public Signal<int> onValueChanged { get; } = new();
    public bool isOpen => m_list != null;

    public int value
    {
        get => m_value;
        set
        {
            // Compared after clamping, so listeners hear nothing when the index stays the same.
            var before = m_value;
            SetValueWithoutNotify(value);
            if (m_value != before)
                onValueChanged.Invoke(m_value);
        }
    }

    public void SetValueWithoutNotify(int value)
    {
        // With three options 5 becomes 2; with none the index is 0, which RefreshShownValue shows
        // as an empty caption.
        m_value = Math.Clamp(value, 0, Math.Max(options.Count - 1, 0));
        RefreshShownValue();
    }

    public void ClearOptions()
    {
        options.Clear();
        SetValueWithoutNotify(0);
    }

    public void AddOptions(IEnumerable<string> added)
    {
        options.AddRange(added);
        RefreshShownValue();
    }

    public void RefreshShownValue()
    {
        if (captionText != null)
            captionText.text = m_value < options.Count ? options[m_value] : "";
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable())
            Show();
    }

    /// <summary>Opens the list of options.</summary>
    public void Show()
    {
        if (isOpen || template == null)
            return;
        var root =
            GetComponentInParent<Canvas>()?.rootCanvas
            ?? throw new InvalidOperationException($"the options of '{name}' need a canvas to open on");
        // The blocker sorts one below the list, so it covers the window but not the options.
        m_blocker = CreateBlocker(root);
        m_list = template.sceneObject.Clone(template.parent);
        m_list.name = "Dropdown List";
        Raise(m_list, root, ListOrder);
        // The clone may still be inactive here, so the search includes inactive objects.
        var scroll =
            m_list.GetComponentInChildren<ScrollRect>(true)
            ?? throw new InvalidOperationException($"the template of '{name}' is no scroll view");
        m_list.SetActive(true);
        Fill(m_list, scroll.content!);
    }

    /// <summary>Closes the list without a choice.</summary>
    public void Hide()
    {
        if (m_blocker != null)
            DestroyBlocker(m_blocker);
        Destroy(m_list);
        (m_list, m_blocker) = (null, null);
    }

    /// <summary>Called when the list closes: takes away what kept the pointer from everything around it.</summary>
    protected virtual void DestroyBlocker(SceneObject blocker) => Destroy(blocker);

    protected internal override void OnDisable()
    {
        // The blocker hangs under the root canvas, not under this object, and would stay behind if
        // Hide weren't called.
        base.OnDisable();
        Hide();
    }

    private SceneObject CreateBlocker(Canvas root)
    {
        var blocker = SceneObject.CreateRect("Blocker", root.transform);
        var rect = (RectTransform)blocker.transform;
        rect.anchorMin = Vector2.zero;
        rect.anchorMax = Vector2.one;
        rect.sizeDelta = Vector2.zero;
        blocker.AddComponent<Image>().color = Color.clear;
        blocker.AddComponent<Button>().onClick.AddListener(Hide);
        Raise(blocker, root, ListOrder - 1);
        return blocker;
    }

    private static void Raise(SceneObject target, Canvas root, int order)
    {
        target.layer = root.sceneObject.layer;
        var canvas = target.AddComponent<Canvas>();
        // Makes the canvas sort by its own order instead of its parent's; the root's sorting layer
        // keeps that order comparable.
        canvas.overrideSorting = true;
        canvas.sortingLayerID = root.sortingLayerID;
        canvas.sortingOrder = order;
    }

    private void Fill(SceneObject list, RectTransform content)
    {
        var item = (RectTransform)content.GetChild(0);
        var height = item.rect.height;
        for (var i = 0; i < options.Count; i++)
        {
            var option = (RectTransform)item.sceneObject.Clone(content).transform;
            option.sceneObject.SetActive(true);
            LayoutUtility.Put(option, 1, i * height, height);
            if (option.GetComponentInChildren<Text>(true) is { } label)
                label.text = options[i];
            if (option.GetComponent<Toggle>() is not { } toggle)
                continue;
            // Set silently and before the listener is added, otherwise filling the list would
            // already choose an option.
            toggle.SetIsOnWithoutNotify(i == m_value);
            // A for loop has one i for all rounds; without this copy each listener would see its
            // final value, options.Count.
            var index = i;
            toggle.onValueChanged.AddListener(_ => Choose(index));
        }
        item.sceneObject.SetActive(false);
        content.SetSizeWithCurrentAnchors(1, options.Count * height);
        // A short list takes no more room than it needs.
        var (view, frame) = (((RectTransform)content.parent!).rect.height, (RectTransform)list.transform);
        // Frame less view is the border that stays. Frame 200, view 180 and three options of 30
        // give 200 - 180 + 90 = 110; ten would give 320 and stay at 200.
        frame.SetSizeWithCurrentAnchors(1, Math.Min(frame.rect.height, frame.rect.height - view + options.Count * height));
    }

    private void Choose(int index)
    {
        // Listeners run while the list is still open; Signal catches what they throw, so Hide is
        // still reached.
        value = index;
        Hide();
    }
}
