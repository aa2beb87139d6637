/*
 * Sets the outline colour and width of a mesh text, and quietly does nothing when the text is
 * null.
 */
namespace Holm.Game;

public sealed partial class DUIUitl
{
    public static void SetMeshTextOutLineColor(MeshText? text, Color color)
    {
        if (text != null)
            text.outlineColor = color;
    }

    public static void SetMeshTextOutLineWidth(MeshText? text, float value)
    {
        if (text != null)
            text.outlineWidth = value;
    }
}
