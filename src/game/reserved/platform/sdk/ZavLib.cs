/*
 * Reads packaged text files as UTF-8 and asks the device manager about installed programs. A file
 * that loads as null gives an empty string.
 */
using System.Text;

namespace Holm.Game;

public static partial class ZavLib
{
    public static string LoadStreamAssetTextFile(string filePath) => Encoding.UTF8.GetString(LoadStreamAssetFile(filePath) ?? []);

    /// <summary>Whether that program is installed.</summary>
    public static bool CheckApplication(string packageName) => Try(NativeRole.DeviceMgr, false, "checkApplication", packageName);

    /// <summary>
    /// Also false when there is no device manager.
    /// </summary>
    public static bool HasCheckApplicationMethod() => Find(NativeRole.DeviceMgr)?.Has("checkApplication") ?? false;
}
