namespace Holm.Game;

/// <summary>
/// The developer switch, off unless HOLM_DEVELOPER is 1: debug panels, noisy logs, and mistakes that throw instead of passing as warnings.
/// The program then counts as running in the editor.
/// </summary>
public static class DeveloperMode
{
    public static bool IsOn { get; set; } = Environment.GetEnvironmentVariable("HOLM_DEVELOPER") == "1";
}
