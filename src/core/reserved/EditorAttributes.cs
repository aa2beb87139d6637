namespace DEditorUIRuntime;

// Marks on the fields of authored records, from which an authoring tool lays out its form. They do nothing in the running game.

/// <summary>Label of the field, with a text to show on hover.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DisplayName(string name, string toolTip = "") : Attribute
{
    public readonly string m_name = name,
        m_toolTip = toolTip;
}

/// <summary>How many elements the array may have.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ArrayLenLimit(int minLen, int maxLen) : Attribute
{
    public readonly int m_minLen = minLen,
        m_maxLen = maxLen;
}

/// <summary>The field is shown while another field has this value.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowSelect(string selectProperty, int value, bool essentialCond = false) : Attribute
{
    public readonly string m_selectProperty = selectProperty;
    public readonly int m_value = value;
    public readonly bool m_essentialCond = essentialCond;
}

/// <summary>Another field narrows the values that can be chosen.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowEnumSelect(string selectProperty, Type filterType) : Attribute
{
    public readonly string m_selectProperty = selectProperty;
    public readonly Type m_filterType = filterType;
}

public enum FileType
{
    FILE_NONE,
    FILE_TEMPLATE,
    FILE_EFFECT,
    FILE_AUDIO_CLIP,
    FILE_CURVE,
    FILE_IMG,
}

/// <summary>The field names a file of this kind.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SelectFile(FileType type) : Attribute
{
    public readonly FileType m_type = type;
}

/// <summary>A separator follows the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NextSeperator(float border = 1) : Attribute
{
    public readonly float m_border = border;
}
