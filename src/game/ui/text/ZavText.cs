[assembly: TemplateElement("Text", typeof(Holm.Game.ZavText))]

namespace Holm.Game;

/// <summary>A text of a window. It remembers which text of the table it shows.</summary>
public class ZavText : Text
{
    /// <summary>0 for words that stand in no table.</summary>
    public int TextId { get; private set; }

    public void OuterSetText(int id, string content) => (TextId, text) = (id, content);

    public void SetActive(bool value) => sceneObject.SetActive(value);
}
