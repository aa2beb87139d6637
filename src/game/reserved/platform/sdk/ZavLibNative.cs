namespace Holm.Game;

public sealed partial class ZavLibNative
{
    // No SDK checks what players write, or wants to know their roles.
    public bool IsNeedCheckUGC() => false;

    public bool IsNeedReportRoleInfo() => false;

    public void ReportRoleInfo(Dictionary<string, string> info) { }
}
