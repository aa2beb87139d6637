namespace Holm.Game;

public static partial class BaseLibMgr
{
    /// <summary>For tools that run without the game: a log, and the loose files.</summary>
    public static void InitLibForEditorNotRun()
    {
        InitLog();
        DResources.RegistImp(new EditorNotRunResourcesImp());
    }
}
