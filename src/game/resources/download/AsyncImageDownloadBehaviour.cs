using System.Collections;

namespace Holm.Game;

/// <summary>Shows pictures from the web, and keeps the last five.</summary>
public sealed class AsyncImageDownloadBehaviour : BBehaviourSingleton<AsyncImageDownloadBehaviour>
{
    private const int MostBytes = 4 << 20,
        MostSide = 2048;

    private readonly (string? url, Sprite? sprite)[] pics = new (string?, Sprite?)[5];
    private int m_nextSlot;

    /// <summary>A download that fails leaves the image as it is.</summary>
    public void SetAsyncImage(string? url, Image? image)
    {
        if (string.IsNullOrEmpty(url))
            return;
        if (Array.Find(pics, pic => pic.url == url).sprite is { } known)
            Show(image, known);
        else
            StartRoutine(DownloadTexture(url, texture => Keep(url, texture, image)));
    }

    /// <summary>Calls back only with a picture. Only web addresses are opened, as they may come from other players.</summary>
    public static IEnumerator DownloadTexture(string url, Action<Texture> loaded)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            yield break;
        using var request = WebRequest.Get(url);
        request.mostBytes = MostBytes;
        yield return ReleaseUtil.Fetch(request);
        if (request.error == "" && Texture.TryDecode(request.data, MostSide) is { } texture)
            loaded(texture);
    }

    private void Keep(string url, Texture texture, Image? image)
    {
        if (image == null)
        {
            Destroy(texture);
            return;
        }
        var sprite = Sprite.Of(texture, url, Sprite.PixelsPerUnit, Vector2.zero);
        pics[m_nextSlot] = (url, sprite);
        m_nextSlot = (m_nextSlot + 1) % pics.Length;
        Show(image, sprite);
    }

    private static void Show(Image? image, Sprite sprite)
    {
        if (image == null)
            return;
        image.sprite = sprite;
        image.sceneObject.SetActive(true);
    }
}
