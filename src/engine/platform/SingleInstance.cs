using Holm.Core;

namespace Holm.Engine;

/// <summary>
/// One program at a time has the player's folder, until its process has ended: two would write over each other's files. Another start calls, and the
/// window that is there comes to the front.
/// </summary>
public static class SingleInstance
{
    // For a program that is about to end, or to open its window.
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(6),
        s_moment = TimeSpan.FromMilliseconds(100);

    private static FileStream? s_own;
    private static Timer? s_listening;

    /// <summary>Another start waits for this program's window to be seen. Set again and again until it is answered.</summary>
    internal static volatile bool isCalled;

    // The one that calls makes this file, and the one that is there takes it away.
    private const string CallName = "running.call";
    private static string Call => Path.Combine(UserData.folder, CallName);

    /// <summary>False when another program has the folder. Then the second value tells whether the player has its window before him now.</summary>
    public static bool Begin(out bool isOtherSeen)
    {
        isOtherSeen = false;
        try
        {
            if (!TakeFolder())
            {
                // It can't be made only while the other takes an earlier one away, which is as good as an answer.
                XFileUtil.WriteToFile(UserData.folder, CallName, [], 0);
                for (var end = DateTime.UtcNow + s_patience; !TakeFolder(); Thread.Sleep(s_moment))
                {
                    isOtherSeen = !File.Exists(Call);
                    if (isOtherSeen || DateTime.UtcNow > end)
                        return false;
                }
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Where nothing can be written there is nothing to protect. The start screen tells the player.
        }
        Answer();
        s_listening = new Timer(static _ => isCalled = File.Exists(Call), null, s_moment, s_moment);
        return true;
    }

    internal static void Answer() => XFileUtil.DeleteFile(Call);

    private static bool TakeFolder() => (s_own = XFileUtil.TryLock(Path.Combine(UserData.folder, "running"))) is not null;
}
