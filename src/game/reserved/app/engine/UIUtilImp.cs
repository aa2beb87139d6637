/*
 * Changes text components found on an object, and does nothing when the object lacks the
 * component.
 */
namespace Holm.Game;

public sealed partial class UIUtilImp
{
    public static void SetZavOutlineEnabled(Transform tran, bool enabled)
    {
        // The component stores the opposite, so enabled is turned round: true makes hidesOutline
        // false.
        if (tran.GetComponent<Text>() is { } text)
            text.hidesOutline = !enabled;
    }

    public static void SetMeshTextContext(SceneObject obj, string context)
    {
        if (obj.GetComponent<MeshText>() is { } text)
            text.text = context;
    }

    public static void SetTextSpacing(SceneObject go, float spacing)
    {
        if (go.GetComponent<Text>() is { } text)
            text.letterSpacing = spacing;
    }
}
