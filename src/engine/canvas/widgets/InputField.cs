using System.Globalization;
using System.Text;

namespace Holm.Engine;

/// <summary>A text that the player can edit, with all that a desktop expects: selection, clipboard, words, key repeat, and any language the system can type.</summary>
public class InputField : Selectable, IBeginDragHandler, IDragHandler, IKeyboardHandler
{
    private const float DoubleClickTime = 0.35f;

    private string m_text = "";
    private int m_caret,
        m_anchor;

    // What an input method is putting together: it shows in place of the selection, but isn't written yet.
    private string m_draft = "";

    [NotCloned]
    private readonly EditHistory m_history = new();

    [NotCloned]
    private bool m_isEditing;
    private bool m_shift,
        m_control;
    private float m_lastPress = float.NegativeInfinity,
        m_lastChange;
    private InputCaret? m_mark;
    private Vector2 m_resting;
    private string m_offer = "";
    private bool m_takesOffer,
        m_tookOffer;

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

    /// <summary>Leaves out what its font has no picture of, and what can't be seen at all: to others it would be an empty box, or nothing.</summary>
    public bool readableOnly { get; set; }

    /// <summary>The return key leaves the caret where it is, for one line after the other.</summary>
    public bool keepsKeyboard { get; set; }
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

    public string selectedText => m_text[From..To];

    private int From => Math.Min(m_caret, m_anchor);
    private int To => Math.Max(m_caret, m_anchor);
    private int ShownCaret => m_draft == "" ? m_caret : From + m_draft.Length;

    /// <summary>Whether it shows nothing that the player wrote.</summary>
    public bool holdsOffer => m_text == "" || m_text == m_offer;

    public void SetTextWithoutNotify(string value) => SetText(value);

    /// <summary>Puts in a text that the player may want to replace: the press that begins to edit it selects it whole.</summary>
    public void Offer(string value)
    {
        text = value;
        m_offer = m_text;
    }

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
        m_isEditing = m_takesOffer = true;
        m_shift = Input.GetKey(KeyCode.LeftShift) || Input.GetKey(KeyCode.RightShift);
        m_control = Input.GetKey(KeyCode.LeftControl) || Input.GetKey(KeyCode.RightControl);
        Select(m_text.Length, m_text.Length);
    }

    void IKeyboardHandler.OnDeselect()
    {
        if (!m_isEditing)
            return;
        m_isEditing = false;
        m_draft = "";
        Input.caret = null;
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
        else if (e.kind == InputKind.Composition)
            ShowDraft(e.text ?? "");
    }

    public override PointerShape ShapeAt(PointerEvent e) => IsInteractable() ? PointerShape.Text : PointerShape.Arrow;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!m_isEditing)
            return;
        var at = IndexUnder(e);
        var isQuick = e.PressTime - m_lastPress < DoubleClickTime;
        var isDouble = isQuick && at == m_caret;
        m_lastPress = e.PressTime;
        // A double press means the whole of it, too.
        m_tookOffer = (m_takesOffer || isQuick && m_tookOffer) && m_text != "" && holdsOffer;
        if (m_tookOffer)
            Select(0, m_text.Length);
        else if (isDouble)
            Select(TextSteps.WordStart(m_text, at), TextSteps.WordEnd(m_text, at));
        else
            Select(m_shift ? m_anchor : at, at);
        m_takesOffer = false;
    }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        // The press that has selected an offer keeps it whole.
        if (m_isEditing && !m_tookOffer)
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
        if (m_isEditing && textComponent != null)
            Input.caret = FindCaret(textComponent);
    }

    private Rect FindCaret(Text shown)
    {
        var (foot, height) = shown.GetCaret(ShownCaret);
        var from = Canvas.LocalToScreen(shown.rectTransform, foot) ?? default;
        var to = Canvas.LocalToScreen(shown.rectTransform, foot + new Vector2(0, height)) ?? default;
        return new Rect(MathF.Round(from.x), MathF.Round(from.y), 1, MathF.Round(to.y - from.y));
    }

    private void ShowDraft(string draft)
    {
        (m_draft, m_lastChange) = (Clean(draft), Time.unscaledTime);
        Refresh();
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
                Input.Spend(key);
                Confirm();
                break;
            case KeyCode.Escape:
                // An empty field has nothing to keep, so the key goes on to the window.
                if (m_text != "")
                    Input.Spend(key);
                DeactivateInputField();
                break;
            case KeyCode.Space:
                Input.Spend(key);
                break;
            default:
                // Where letters need it, the right Alt comes with a Control of its own.
                if (m_control && !Input.GetKey(KeyCode.RightAlt))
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
        if (key is KeyCode.Z or KeyCode.Y && m_history.Go(key == KeyCode.Z && !m_shift, (m_text, m_caret)) is var (text, caret))
            Write(text, caret);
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
        if (!keepsKeyboard)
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
        var (start, rest) = (From, WithoutSelection());
        added = Fit(Clean(added), rest);
        m_draft = "";
        if (added == "" && rest == m_text)
        {
            Refresh();
            return;
        }
        m_history.Note((m_text, m_caret), start, To, added);
        Write(rest.Insert(start, added), start + added.Length);
    }

    private void Write(string text, int caret)
    {
        m_text = text;
        Select(caret, caret);
        onValueChanged.Invoke(m_text);
    }

    private string WithoutSelection() => string.Concat(m_text.AsSpan(0, From), m_text.AsSpan(To));

    private bool SetText(string value)
    {
        value = Fit(Clean(value ?? ""), "");
        if (value == m_text)
            return false;
        m_text = value;
        m_history.Clear();
        Select(value.Length, value.Length);
        return true;
    }

    private string Clean(string raw)
    {
        var clean = new StringBuilder(raw.Length);
        foreach (var c in raw)
            if (numbersOnly ? char.IsAsciiDigit(c) : !char.IsControl(c) || c == '\n' && multiLine)
                clean.Append(c);
        var font = textComponent == null ? null : textComponent.font;
        if (!readableOnly || isPassword || font == null)
            return clean.ToString();
        return string.Concat(clean.ToString().EnumerateRunes().Where(letter => letter.Value == '\n' || IsReadable(letter, font)));
    }

    private static bool IsReadable(Rune letter, Font font) =>
        Rune.GetUnicodeCategory(letter) != UnicodeCategory.Format && font.Find(letter.Value).id != 0;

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
        var shown = m_draft == "" ? m_text : WithoutSelection().Insert(From, m_draft);
        if (placeholder != null)
            placeholder.sceneObject.SetActive(shown == "");
        if (textComponent == null)
            return;
        textComponent.supportRichText = false;
        textComponent.horizontalOverflow = multiLine ? HorizontalOverflow.Wrap : HorizontalOverflow.Overflow;
        textComponent.text = isPassword ? new string('*', shown.Length) : shown;
        if (m_mark == null)
            (m_mark, m_resting) = (InputCaret.Add(textComponent), textComponent.rectTransform.anchoredPosition);
        if (m_draft == "")
            m_mark.Show(m_isEditing ? m_anchor : m_caret, m_caret, selectionColor);
        else
            m_mark.Underline(From, ShownCaret);
        KeepInView(textComponent);
    }

    /// <summary>Moves a long line, or many of them, so that the caret can be seen.</summary>
    private void KeepInView(Text shown)
    {
        if (shown.transform.parent is not RectTransform view)
            return;
        var rect = shown.rectTransform;
        var (foot, height) = shown.GetCaret(ShownCaret);
        var caret = view.InverseTransformPoint(rect.TransformPoint(foot));
        var (at, seen) = (rect.anchoredPosition, view.rect);
        if (multiLine)
            at.y = shown.preferredHeight > seen.height ? at.y + Way(caret.y, caret.y + height, seen.y, seen.yMax) : m_resting.y;
        else
            at.x = shown.preferredWidth > seen.width ? at.x + Way(caret.x, caret.x + 2, seen.x, seen.xMax) : m_resting.x;
        rect.anchoredPosition = at;

        static float Way(float from, float to, float first, float last) =>
            from < first ? first - from
            : to > last ? last - to
            : 0;
    }
}
