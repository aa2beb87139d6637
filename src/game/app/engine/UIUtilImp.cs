namespace Holm.Game;

/// <summary>Colours what the engine's texts and graphics show.</summary>
public sealed class UIUtilImp : IUIUtil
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
        effect.enabled = true;
        (effect.colorTop, effect.colorBottom, effect.colorLeft, effect.colorRight) = (colorTop, colorBottom, colorLeft, colorRight);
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

    // Letters in the world are shaded from top to bottom only.
    public void SetMeshTextGradientColor(MeshText? tmp, Color topLeft, Color topRight, Color bottomLeft, Color bottomRight)
    {
        if (tmp == null)
            return;
        (tmp.gradientTop, tmp.gradientBottom) = (Color.Lerp(topLeft, topRight, 0.5f), Color.Lerp(bottomLeft, bottomRight, 0.5f));
    }

    public void SetMeshTextColor(MeshText? tmp, Color c)
    {
        if (tmp == null)
            return;
        (tmp.gradientTop, tmp.gradientBottom, tmp.color) = (Color.white, Color.white, c);
    }
}
