namespace Holm.Game;

/// <summary>Knows the client's log file; both names are empty while none is written.</summary>
public sealed class LogSaveMgr : BaseLogicSys<LogSaveMgr>
{
    public string FileName => Path.GetFileName(FullFileName);
    public string FullFileName => LogFile.current ?? "";
}
