namespace Holm.Core;

/// <summary>The trail of field names that packing hands down for error texts.</summary>
public sealed class PbStack
{
    private readonly List<string> m_stack = [];

    public string TrackStack() => string.Join('.', m_stack);
}
