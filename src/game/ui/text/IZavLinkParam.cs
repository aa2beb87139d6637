namespace Holm.Game;

/// <summary>What stands behind a link in a text. The feature that writes such links makes them.</summary>
public interface IZavLinkParam
{
    /// <summary>Gets what the link says about itself, and what the sender of the text added.</summary>
    void InitParam(string strFormat, object? parmValue);

    /// <summary>The words that are seen.</summary>
    string GetText();
    void LinkOnClick();
}

public interface IZavLinkParamCreator
{
    IZavLinkParam CreateParam();
}
