[assembly: TemplateElement("UITextIDBinder", typeof(Holm.Game.UITextIDBinder))]

namespace Holm.Game;

public enum TextIDBinderResultType
{
    Succ,
    NoLabel,
    NoID,
    Zero,
}

/// <summary>Writes the text of an id into the label on its object as soon as it has one, and again when told to.</summary>
public sealed class UITextIDBinder : Behaviour
{
    public int m_textID
    {
        get;
        set
        {
            field = value;
            UpdateBindLabel();
        }
    }
    public Text? LabelBind => GetComponent<Text>();

    /// <summary>An id without a text is shown as such.</summary>
    public TextIDBinderResultType UpdateBindLabel()
    {
        if (LabelBind is not { } label)
            return TextIDBinderResultType.NoLabel;
        if (m_textID == 0)
            return TextIDBinderResultType.Zero;
        var words = ZavText.FindText(m_textID);
        label.text = words ?? $"id:{m_textID}";
        return words != null ? TextIDBinderResultType.Succ : TextIDBinderResultType.NoID;
    }
}
