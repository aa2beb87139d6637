using Holm.Engine;

namespace Holm.Launcher;

/// <summary>What keeps the game's own window from telling anything. Its texts can't be read yet, so these stand here in both languages.</summary>
internal static class Trouble
{
    public const string IsRunning = "Holm is already running. Look for its window.\n游戏已在运行，请查看已打开的窗口。",
        NoGame =
            "Some of Holm's files are missing or damaged. Copy its whole folder once more.\n游戏文件缺失或损坏，请重新复制整个游戏文件夹。",
        NoWindow =
            "Holm needs a graphics driver with OpenGL 3.3. The newest one from the maker of your graphics card should have it.\n游戏需要支持 OpenGL 3.3 的显卡驱动，请安装显卡厂商的最新驱动。";

    /// <summary>Returns the exit code once the player has read it.</summary>
    public static int Tell(string text, string details = "")
    {
        // The box that X11 gets has no Chinese letters.
        if (OperatingSystem.IsLinux())
            text = text.Split('\n')[0];
        text = $"{text}\n\n{details}".Trim();
        EngineLog.Error(text);
        if (Tour.playing is null)
            Application.Tell("Holm", text);
        else
            Console.Error.WriteLine(text);
        return 1;
    }
}
