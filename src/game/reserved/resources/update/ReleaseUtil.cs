/*
 * Asks DPlatform about the platform, and parses the downloader's progress text for a URL into a
 * state, or null when there is no text.
 */
namespace Holm.Game;

public static partial class ReleaseUtil
{
    public static bool IsPcOrEditor() => DPlatform.IsPcOrEditorPlatform();

    public static ProgDownloadState? GetDownloadState(string url) =>
        ZavLibUtil.GetZavLib().GetDownloadStateData(url) is { } text ? ParseJson(text) : null;
}
