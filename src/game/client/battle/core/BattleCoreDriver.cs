/*
 * Answers the simulation's requests by passing them on to the game's resources, the engine's
 * clock, the layer table and the crash reporter. An asset that can't be found is logged as a
 * warning and comes back as null, which the caller has to handle.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>What the simulation gets from the game: its tables, the timelines of skills, and the clock.</summary>
public sealed class BattleCoreDriver : IBattleCoreDriver
{
    private const string Tables = "Config/ResBin_fp/";

    public Action<string>? OnShowGmText { get; init; }

    public byte[]? LoadBinAsset(string fileName)
    {
        var table = DResources.Find<TextAsset>(Tables + fileName)?.bytes;
        if (table == null)
            BLogger.Warning("加载配置失败: {0}", fileName);
        return table;
    }

    public SkillDispData? LoadSkillDispData(string resPath)
    {
        if (DResources.Find<TextAsset>(resPath)?.bytes is { } timeline)
            return SkillDispFile.Read(timeline);
        BLogger.Warning("load skill disp failed: {0}", resPath);
        return null;
    }

    /// <summary>
    /// Follows Time.timeScale and stands still at 0; the real time below runs on.
    /// </summary>
    public double GetEngineTime() => Time.time;

    public double GetEngineRealTime() => Time.realtimeSinceStartup;

    public int GetEngineFrameCount() => Time.frameCount;

    public int NameToLayer(string name) => Layers.Find(name);

    /// <summary>
    /// The stack is that of this call, not of the place that threw.
    /// </summary>
    public void ReportException(string exception, string message) =>
        DCrashReport.ReportException(exception, message, Environment.StackTrace);
}
