/*
 * Lets game code change gradients, outlines and mesh text colours without knowing who carries it
 * out. Most static methods pass their arguments on to the IUIUtil held in m_imp. As long as there
 * is none they do nothing, and a click handler or input registered then is dropped, not kept for
 * later. SetOutlineColor and DisableOutlineColor need no such helper, because they work directly
 * on the object's Text component.
 */
namespace Holm.Game;

/// <summary>
/// A new operation needs both a member here and a static method in DUIUitl that forwards to it,
/// with the arguments in the same order: several neighbours are of type Color, so a swap would
/// still compile.
/// </summary>
public interface IUIUtil
{
    void SetGradientColor(
        Transform? rectTran,
        Color colorTop,
        Color colorBottom,
        Color colorLeft,
        Color colorRight,
        bool splitTextGradient,
        float gradientOffsetVertical,
        float gradientOffsetHorizontal
    );
    void DisableGradientColor(Transform rectTran);
    void SetZavOutlineColor(Transform tran, Color color);
    void RegUIClickSound(Action<int> onClick);
    void RegWebGlInput(SceneObject go);
    void SetMeshTextGradientColor(MeshText? tmp, Color topLeft, Color topRight, Color bottomLeft, Color bottomRight);
    void SetMeshTextColor(MeshText? tmp, Color c);
}

/// <summary>Colours of interface texts and pictures, and the sound of clicks.</summary>
public sealed partial class DUIUitl : BaseClsTemplate<IUIUtil>
{
    public static void SetGradientColor(
        Transform? rectTran,
        Color colorTop,
        Color colorBottom,
        Color colorLeft,
        Color colorRight,
        bool splitTextGradient,
        float gradientOffsetVertical,
        float gradientOffsetHorizontal
    ) =>
        m_imp?.SetGradientColor(
            rectTran,
            colorTop,
            colorBottom,
            colorLeft,
            colorRight,
            splitTextGradient,
            gradientOffsetVertical,
            gradientOffsetHorizontal
        );

    public static void DisableGradientColor(Transform rectTran) => m_imp?.DisableGradientColor(rectTran);

    public static void SetZavOutlineColor(Transform tran, Color color) => m_imp?.SetZavOutlineColor(tran, color);

    /// <summary>Hands the number of a click's sound to whoever plays it.</summary>
    public static void RegUIClickSound(Action<int> onClick) => m_imp?.RegUIClickSound(onClick);

    public static void RegWebGlInput(SceneObject go) => m_imp?.RegWebGlInput(go);

    public static void SetMeshTextGradientColor(MeshText? tmp, Color topLeft, Color topRight, Color bottomLeft, Color bottomRight) =>
        m_imp?.SetMeshTextGradientColor(tmp, topLeft, topRight, bottomLeft, bottomRight);

    public static void SetMeshTextColor(MeshText? tmp, Color c) => m_imp?.SetMeshTextColor(tmp, c);

    public static void SetOutlineColor(Transform rectTran, Color effectColor)
    {
        // Only the object's own Text counts, not one on a child; without it nothing happens.
        if (rectTran.GetComponent<Text>() is not { } text)
            return;
        text.outlineColor = effectColor;
        // A width that is already set stays. Otherwise it follows the size of the letters: a font
        // size of 24 gives 3.
        if (text.outlineWidth == 0)
            text.outlineWidth = text.fontSize / 8;
    }

    public static void DisableOutlineColor(Transform rectTran)
    {
        // Width 0 hides the outline and keeps its colour. The old width is forgotten, so the next
        // SetOutlineColor works it out from the font size again.
        if (rectTran.GetComponent<Text>() is { } text)
            text.outlineWidth = 0;
    }
}
