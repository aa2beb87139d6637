/*
 * Writes colours straight onto the engine's components and passes one click handler on to the
 * buttons; the methods here keep no state themselves. Graphics carry their gradient in a
 * GradientColor component, which is filled and enabled or merely disabled, while a mesh text holds
 * its gradient in its own fields.
 */
namespace Holm.Game;

/// <summary>Colours what the engine's texts and graphics show.</summary>
public sealed partial class UIUtilImp : IUIUtil
{
    public void SetGradientColor(
        Transform? rectTran,
        Color colorTop,
        Color colorBottom,
        Color colorLeft,
        Color colorRight,
        bool splitTextGradient,
        float gradientOffsetVertical,
        float gradientOffsetHorizontal
    )
    {
        if (rectTran == null)
            return;
        var effect = DEngineUtil.AddBehaviour<GradientColor>(rectTran);
        // DisableGradientColor leaves the component in place but switched off, so new colours must
        // switch it on again.
        effect.enabled = true;
        effect.colorTop = colorTop;
        effect.colorBottom = colorBottom;
        effect.colorLeft = colorLeft;
        effect.colorRight = colorRight;
        effect.splitTextGradient = splitTextGradient;
        (effect.gradientOffsetVertical, effect.gradientOffsetHorizontal) = (gradientOffsetVertical, gradientOffsetHorizontal);
    }

    public void DisableGradientColor(Transform rectTran)
    {
        if (rectTran.GetComponent<GradientColor>() is { } effect)
            effect.enabled = false;
    }

    public void SetZavOutlineColor(Transform tran, Color color)
    {
        // An object without a Text, or a text whose outline has no width, stays as it is.
        if (tran.GetComponent<Text>() is { outlineWidth: > 0 } text)
            text.outlineColor = color;
    }

    public void RegUIClickSound(Action<int> onClick)
    {
        UIButton.AddPlaySoundAction(onClick);
        UIButtonSound.AddPlaySoundAction(onClick);
    }

    // The desktop needs no help with typing.
    public void RegWebGlInput(SceneObject go) { }

    public void SetMeshTextGradientColor(MeshText? tmp, Color topLeft, Color topRight, Color bottomLeft, Color bottomRight)
    {
        if (tmp == null)
            return;
        // Only the corners change: a colour from an earlier SetMeshTextColor stays in tmp.color.
        tmp.gradientTop = topLeft;
        tmp.gradientBottom = bottomLeft;
        tmp.gradientRight = (topRight, bottomRight);
    }

    public void SetMeshTextColor(MeshText? tmp, Color c)
    {
        if (tmp == null)
            return;
        // Resets the three fields that SetMeshTextGradientColor writes, or a reused text would
        // keep its old corners.
        tmp.gradientTop = Color.white;
        tmp.gradientBottom = Color.white;
        tmp.gradientRight = null;
        tmp.color = c;
    }
}
