/*
 * Passes picture requests to the implementation in m_imp and keeps no state of its own.
 */
namespace Holm.Game;

public interface IPhotoPicker
{
    int CheckPermission();
    void RequestPermission();
    void GetImageFromGallery(Action<string> callBack, string title, string mime, int maxSize);
    bool IsMediaPickerBusy();
}

/// <summary>Lets the player choose a picture.</summary>
public sealed class DPhotoPicker : BaseClsTemplate<IPhotoPicker>
{
    /// <summary>
    /// Without an implementation this is 0, which can't be told from an implementation's own 0.
    /// </summary>
    public static int CheckPermission() => m_imp?.CheckPermission() ?? 0;

    public static void RequestPermission() => m_imp?.RequestPermission();

    /// <summary>
    /// Without an implementation callBack is never invoked, so don't wait for it.
    /// </summary>
    public static void GetImageFromGallery(Action<string> callBack, string title, string mime, int maxSize) =>
        m_imp?.GetImageFromGallery(callBack, title, mime, maxSize);

    public static bool IsMediaPickerBusy() => m_imp?.IsMediaPickerBusy() ?? false;
}
