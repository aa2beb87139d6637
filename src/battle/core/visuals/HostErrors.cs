namespace Holm.Battle;

/// <summary>What the host throws at the simulation is reported and forgotten: the battle goes on as if the call had returned.</summary>
public static class HostErrors
{
    /// <summary>The title starts with "[Exception]" and names the call and whom it concerned.</summary>
    public static void Report(string title, Exception exception)
    {
        var text = exception.ToString();
        BattleContext.Driver.ReportException(title, text);
        BLogger.Warning("{0}||{1}", title, text);
    }
}
