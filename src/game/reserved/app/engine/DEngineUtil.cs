/*
 * Small static helpers around scene objects, random points, regular expressions, audio mixers,
 * touches and plain values. They keep no state between calls, and several hand results back
 * through out parameters or as simple types.
 */
using System.Text.RegularExpressions;

namespace Holm.Game;

public static partial class DEngineUtil
{
    public static SceneObject? FindChildSceneObject(Transform trans, string path) => trans.Find(path)?.sceneObject;

    /// <summary>
    /// Normalizing a random point pushes it out to the rim, so the result lies on the circle and
    /// not within it.
    /// </summary>
    public static Vector2 RandomOnCircle(float radius) => RandomInsideCircle(1).normalized * radius;

    /// <summary>The whole first match and then its groups; empty texts when nothing matches.</summary>
    public static List<string> GetRegexMatchGroups(string pattern, string input)
    {
        // A pattern that runs longer than a second throws RegexMatchTimeoutException instead of
        // blocking the caller.
        var match = Regex.Match(input, pattern, RegexOptions.None, TimeSpan.FromSeconds(1));
        // A failed match still has its group 0, so the list then holds one empty text and is not
        // itself empty.
        return [.. match.Groups.Values.Select(static group => group.Value)];
    }

    /// <summary>The one group at that path; null, with a warning, when there is none or more than one.</summary>
    public static AudioMixerGroup? AudioMixerFindMatchingGroups(AudioMixer mixer, string path)
    {
        var found = mixer.FindMatchingGroups(path);
        if (found.Count == 1)
            return found[0];
        BLogger.Warning(
            found.Count == 0 ? "get audio mix failed, found no group: {0}" : "get audio mix failed, found many group: {0}",
            path
        );
        return null;
    }

    /// <summary>
    /// Searches by id, because a finger's id need not equal its index among the current touches.
    /// </summary>
    public static bool GetTouchByFingerId(int fingerId, out Touch findTouch)
    {
        for (var i = 0; i < Input.touchCount; i++)
        {
            findTouch = Input.GetTouch(i);
            if (findTouch.fingerId == fingerId)
                return true;
        }
        // Clears what the loop left behind, or the caller would get the last touch of another
        // finger.
        findTouch = default;
        return false;
    }

    public static void GetVectorData(Vector3 val, out float x, out float y, out float z)
    {
        x = val.x;
        y = val.y;
        z = val.z;
    }

    public static void GetVector2Data(Vector2 val, out float x, out float y) => (x, y) = (val.x, val.y);

    public static int GetFrameRate() => Application.targetFrameRate;

    public static string GetGuidString() => Guid.NewGuid().ToString();

    public static int GetCsBytesLen(byte[] buff) => buff.Length;
}
