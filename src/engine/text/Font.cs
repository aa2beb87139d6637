namespace Holm.Engine;

/// <summary>A typeface with the ones that lend it the characters it lacks.</summary>
public sealed class Font : EngineObject
{
    /// <summary>Makes a font file known under a name.</summary>
    public static Font Load(string name, string path, params Font[] fallbacks) => throw new NotImplementedException();

    /// <summary>The font loaded under the name; null when there is none.</summary>
    public static Font? Find(string name) => throw new NotImplementedException();

    /// <summary>How far a character moves the pen at a size.</summary>
    public float GetAdvance(char character, float fontSize) => throw new NotImplementedException();
}
