/*
 * Asks the phone's photo picker by way of ZavLib, with answers that hold where there is none.
 */
namespace Holm.Game;

/// <summary>One picture of the phone's gallery.</summary>
public sealed class PhotoPickerImp : IPhotoPicker
{
    /// <summary>
    /// Denied is also CheckPermission's fallback, so a build without a picker reads as refused.
    /// </summary>
    public const int Denied = 0,
        Granted = 1,
        ShouldAsk = 2;

    public int CheckPermission() => ZavLib.Ask(NativeRole.PhotoPicker, Denied, nameof(CheckPermission));

    public void RequestPermission() => SDKLib.RequestPermission("android.permission.WRITE_EXTERNAL_STORAGE");

    /// <summary>
    /// Without a picker nothing is called, callBack included.
    /// </summary>
    public void GetImageFromGallery(Action<string> callBack, string title, string mime, int maxSize) =>
        ZavLib.Tell(NativeRole.PhotoPicker, nameof(GetImageFromGallery), callBack, title, mime, maxSize);

    public bool IsMediaPickerBusy() => ZavLib.Ask(NativeRole.PhotoPicker, false, nameof(IsMediaPickerBusy));
}
