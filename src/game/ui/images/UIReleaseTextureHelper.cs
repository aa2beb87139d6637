namespace Holm.Game;

/// <summary>
/// The pictures by which one release differs from another: its logo, and what stands behind start, login and loading.
/// They are the PNG files of content/release, or downloads in a mini game.
/// </summary>
public static partial class UIReleaseTextureHelper
{
    public const string LOGO_TEXTURE_NAME = "logo",
        LOGIN_TEXTURE_NAME = "login",
        START_TEXTURE_NAME = "start",
        LOGO_SHARE_TEXTURE_NAME = "share_logo",
        QR_SHARE_TEXTURE_NAME = "share_erweima",
        LOADING_TEXTURE_NAME = "loading";

    /// <summary>False when the release has no such picture; then the image stays as it is.</summary>
    public static bool SetReleaseLogo(Image? img, string texName, bool makePixelPerfect = false, bool hideWhenLoadingWebGl = false) =>
        MiniGameLib.IsMiniGame()
            ? ReleaseSpriteLoader.Instance.LoadTextureForWebGL(img, texName, makePixelPerfect, hideWhenLoadingWebGl)
            : ReleaseSpriteLoader.Instance.LoadTextureFromStream(img, texName, makePixelPerfect);

    /// <summary>A download that is under way leaves this image or sprite renderer alone.</summary>
    public static void CancelSetTexture(Component? target)
    {
        if (MiniGameLib.IsMiniGame() && !MiniGameLib.IsDyGame() && ReleaseSpriteLoader.HasInstance)
            ReleaseSpriteLoader.Instance.CancelSetTexture(target);
    }

    public static void AddTextureUrl(string texName, string url) => ReleaseSpriteLoader.Instance.AddTextureUrl(texName, url);
}
