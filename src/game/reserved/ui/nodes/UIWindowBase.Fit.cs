namespace Holm.Game;

public abstract partial class UIWindowBase
{
    /// <summary>Lets a background cover the whole screen, whatever its proportions.</summary>
    public void SetImageStretch(Image image)
    {
        ImageStretchList.Add(image);
        DoImageStretch();
    }
}
