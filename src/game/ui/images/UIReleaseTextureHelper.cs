namespace Holm.Game;

/// <summary>The pictures by which one release differs from another: its logo, and what stands behind login and loading.</summary>
public static class UIReleaseTextureHelper
{
    public const string LOGO_TEXTURE_NAME = "logo",
        LOGIN_TEXTURE_NAME = "login",
        START_TEXTURE_NAME = "start",
        LOADING_TEXTURE_NAME = "loading";

    /// <summary>False when the release has no such picture; then the image stays as it is.</summary>
    public static bool SetReleaseLogo(Image? img, string texName, bool makePixelPerfect = false)
    {
        if (DResources.FindSprite(texName) == null)
            return false;
        UISpriteHelper.Instance.SetSprite(img, texName, makePixelPerfect);
        return true;
    }
}
