namespace Holm.Game;

public sealed partial class AppTextConfigMgr
{
    /// <summary>These texts have no names to be found by.</summary>
    public static bool GetTextDefineString(string content, out string define)
    {
        define = "";
        return false;
    }
}
