namespace Holm.Game;

public abstract partial class UIWindow
{
    /// <summary>Whether what lies behind it is out of focus.</summary>
    public virtual bool NeedBlurCamera => false;
}
