using System.Text;

namespace Holm.Engine;

/// <summary>A text that the player can edit, with all that a desktop expects: selection, clipboard, words, key repeat, and any language the system can type.</summary>
public class InputField : Selectable, IBeginDragHandler, IDragHandler, IKeyboardHandler
{
    private const float DoubleClickTime = 0.35f;

    private string m_text = "";
    private string m_before = "";
    private int m_caret,
        m_anchor;

    [NotCloned]
    private bool m_isEditing;
    private bool m_shift,
        m_control;
    private float m_lastPress = float.NegativeInfinity,
        m_lastChange;
    private InputCaret? m_mark;
    private float m_restingX;

    /// <summary>Shows the text; its parent should cut what is too long.</summary>
    public Text? textComponent { get; set; }

    /// <summary>Shown while there is no text.</summary>
    public Graphic? placeholder { get; set; }

    /// <summary>Most characters it takes; 0 for any number.</summary>
    public int characterLimit { get; set; }

    /// <summary>Most bytes that the text may have as UTF-8; 0 for any number.</summary>
    public int byteLimit { get; set; }
    public bool multiLine { get; set; }
    public bool numbersOnly { get; set; }
    public bool isPassword { get; set; }
    public Color selectionColor { get; set; } = new(0.25f, 0.42f, 0.93f, 0.35f);

    public Signal<string> onValueChanged { get; } = new();

    /// <summary>The keyboard went elsewhere, or the player confirmed the text.</summary>
    public Signal<string> onEndEdit { get; } = new();

    /// <summary>The player confirmed the text with the return key.</summary>
    public Signal<string> onSubmit { get; } = new();

    public bool isFocused => m_isEditing;

    public string text
    {
        get => m_text;
        set
        {
            if (SetText(value))
                onValueChanged.Invoke(m_text);
        }
    }

    /// <summary>Where typed text goes, counted in characters of the string.</summary>
    public int caretPosition
    {
        get => m_caret;
        set => Select(value, value);
    }

    public string selectedText => m_text[Math.Min(m_caret, m_anchor)..Math.Max(m_caret, m_anchor)];

    public void SetTextWithoutNotify(string value) => SetText(value);

    /// <summary>Gives it the keyboard, as a press on it does.</summary>
    public void ActivateInputField() => Pointers.Select(sceneObject);

    public void DeactivateInputField()
    {
        if (m_isEditing)
            Pointers.Select(null);
    }

    /// <summary>Selects from one place to another; the caret stands at the second.</summary>
    public void Select(int from, int to)
    {
        (m_anchor, m_caret) = (Math.Clamp(from, 0, m_text.Length), Math.Clamp(to, 0, m_text.Length));
        m_lastChange = Time.unscaledTime;
        Refresh();
    }

    void IKeyboardHandler.OnSelect()
    {
        if (!IsInteractable())
            return;
        (m_isEditing, m_before) = (true, m_text);
        m_shift = Input.GetKey(KeyCode.LeftShift) || Input.GetKey(KeyCode.RightShift);
        m_control = Input.GetKey(KeyCode.LeftControl) || Input.GetKey(KeyCode.RightControl);
        Select(m_text.Length, m_text.Length);
    }

    void IKeyboardHandler.OnDeselect()
    {
        if (!m_isEditing)
            return;
        m_isEditing = false;
        Refresh();
        onEndEdit.Invoke(m_text);
    }

    void IKeyboardHandler.OnInput(in InputEvent e)
    {
        if (!m_isEditing)
            return;
        if (e.key is KeyCode.LeftShift or KeyCode.RightShift)
            m_shift = e.kind == InputKind.KeyDown;
        else if (e.key is KeyCode.LeftControl or KeyCode.RightControl)
            m_control = e.kind == InputKind.KeyDown;
        else if (e.kind == InputKind.KeyDown)
            Press(e.key);
        else if (e.kind == InputKind.Text)
            Insert(e.text ?? "");
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!m_isEditing)
            return;
        var at = IndexUnder(e);
        var isDouble = Time.unscaledTime - m_lastPress < DoubleClickTime && at == m_caret;
        m_lastPress = Time.unscaledTime;
        if (isDouble)
            Select(TextSteps.WordStart(m_text, at), TextSteps.WordEnd(m_text, at));
        else
            Select(m_shift ? m_anchor : at, at);
    }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        if (m_isEditing)
            Select(m_anchor, IndexUnder(e));
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        DeactivateInputField();
    }

    protected internal override void Start() => Refresh();

    protected internal override void LateUpdate()
    {
        // Blinks, but stands still while something happens.
        if (m_mark != null)
            m_mark.isOn = m_isEditing && (Time.unscaledTime - m_lastChange) % 1.06f < 0.53f;
    }

    private void Press(KeyCode key)
    {
        switch (key)
        {
            case KeyCode.LeftArrow:
                Move(m_caret != m_anchor && !m_shift ? Math.Min(m_caret, m_anchor) : Back());
                break;
            case KeyCode.RightArrow:
                Move(m_caret != m_anchor && !m_shift ? Math.Max(m_caret, m_anchor) : On());
                break;
            case KeyCode.UpArrow:
                MoveLine(1);
                break;
            case KeyCode.DownArrow:
                MoveLine(-1);
                break;
            case KeyCode.Home:
                Move(m_control ? 0 : TextSteps.LineStart(m_text, m_caret));
                break;
            case KeyCode.End:
                Move(m_control ? m_text.Length : TextSteps.LineEnd(m_text, m_caret));
                break;
            case KeyCode.Backspace:
                Delete(Back());
                break;
            case KeyCode.Delete:
                Delete(On());
                break;
            case KeyCode.Return:
                Confirm();
                break;
            case KeyCode.Escape:
                GiveUp();
                break;
            default:
                if (m_control)
                    Command(key);
                break;
        }
    }

    private int Back() => m_control ? TextSteps.WordStart(m_text, m_caret) : TextSteps.Before(m_text, m_caret);

    private int On() => m_control ? TextSteps.WordEnd(m_text, m_caret) : TextSteps.After(m_text, m_caret);

    private void Command(KeyCode key)
    {
        if (key == KeyCode.A)
            Select(0, m_text.Length);
        if (key == KeyCode.V)
            Insert(Application.clipboard);
        if (key is not (KeyCode.C or KeyCode.X) || m_caret == m_anchor || isPassword)
            return;
        Application.clipboard = selectedText;
        if (key == KeyCode.X)
            Insert("");
    }

    private void Confirm()
    {
        if (multiLine)
        {
            Insert("\n");
            return;
        }
        onSubmit.Invoke(m_text);
        DeactivateInputField();
    }

    private void GiveUp()
    {
        text = m_before;
        DeactivateInputField();
    }

    private void Move(int to) => Select(m_shift ? m_anchor : to, to);

    private void MoveLine(int up)
    {
        if (textComponent == null)
            return;
        var (foot, height) = textComponent.GetCaret(m_caret);
        Move(textComponent.GetIndexAt(foot + new Vector2(0, height * (up + 0.5f))));
    }

    private void Delete(int to)
    {
        if (m_caret == m_anchor)
            m_anchor = to;
        Insert("");
    }

    /// <summary>Puts text in place of the selection, as much of it as the limits allow.</summary>
    private void Insert(string added)
    {
        var (start, end) = (Math.Min(m_caret, m_anchor), Math.Max(m_caret, m_anchor));
        var rest = string.Concat(m_text.AsSpan(0, start), m_text.AsSpan(end));
        added = Fit(Clean(added), rest);
        if (added == "" && start == end)
            return;
        m_text = rest.Insert(start, added);
        Select(start + added.Length, start + added.Length);
        onValueChanged.Invoke(m_text);
    }

    private bool SetText(string value)
    {
        value = Fit(Clean(value ?? ""), "");
        if (value == m_text)
            return false;
        m_text = value;
        Select(value.Length, value.Length);
        return true;
    }

    private string Clean(string raw)
    {
        var clean = new StringBuilder(raw.Length);
        foreach (var c in raw)
            if (numbersOnly ? char.IsAsciiDigit(c) : !char.IsControl(c) || c == '\n' && multiLine)
                clean.Append(c);
        return clean.ToString();
    }

    private string Fit(string added, string rest)
    {
        var length = 0;
        var bytes = Encoding.UTF8.GetByteCount(rest);
        while (length < added.Length)
        {
            var next = TextSteps.After(added, length);
            bytes += Encoding.UTF8.GetByteCount(added.AsSpan(length, next - length));
            if (characterLimit > 0 && rest.Length + next > characterLimit || byteLimit > 0 && bytes > byteLimit)
                break;
            length = next;
        }
        return added[..length];
    }

    private int IndexUnder(PointerEvent e) =>
        textComponent == null ? 0 : Math.Min(textComponent.GetIndexAt(e.In(textComponent.rectTransform)), m_text.Length);

    private void Refresh()
    {
        if (placeholder != null)
            placeholder.sceneObject.SetActive(m_text == "");
        if (textComponent == null)
            return;
        textComponent.supportRichText = false;
        textComponent.horizontalOverflow = multiLine ? HorizontalOverflow.Wrap : HorizontalOverflow.Overflow;
        textComponent.text = isPassword ? new string('*', m_text.Length) : m_text;
        if (m_mark == null)
            (m_mark, m_restingX) = (InputCaret.Add(textComponent), textComponent.rectTransform.anchoredPosition.x);
        m_mark.Show(m_anchor, m_caret, selectionColor);
        KeepInView(textComponent);
    }

    /// <summary>Moves a long line so that the caret can be seen.</summary>
    private void KeepInView(Text shown)
    {
        if (multiLine || shown.transform.parent is not RectTransform view)
            return;
        var rect = shown.rectTransform;
        var at = rect.anchoredPosition;
        var x = view.InverseTransformPoint(rect.TransformPoint(shown.GetCaret(m_caret).foot)).x;
        var isLong = shown.preferredWidth > view.rect.width;
        if (!isLong)
            at.x = m_restingX;
        else if (x > view.rect.xMax - 2)
            at.x -= x - view.rect.xMax + 2;
        else if (x < view.rect.x)
            at.x += view.rect.x - x;
        rect.anchoredPosition = at;
    }
}
