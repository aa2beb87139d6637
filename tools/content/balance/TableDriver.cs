/*
 * Serves the battle code outside its engine: tables come from files below the target folder,
 * clocks stand at zero, and a reported exception is thrown on, so that it stops the caller.
 */
using Holm.Battle;

namespace Holm.Content.Balance;

/// <summary>Lets the battle read compiled tables, and nothing else.</summary>
public sealed class TableDriver(string target) : IBattleCoreDriver
{
    private readonly Dictionary<string, int> m_layers = [];

    public byte[]? LoadBinAsset(string fileName)
    {
        var path = Path.Combine(target, "ResBin_fp", fileName + ".bytes");
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public SkillDispData? LoadSkillDispData(string resPath) => null;
    public double GetEngineTime() => 0;
    public double GetEngineRealTime() => 0;
    public int GetEngineFrameCount() => 0;
    /// <summary>
    /// Numbers layers from 0 in the order in which they are first asked for; a name keeps its
    /// number as long as this driver lives.
    /// </summary>
    public int NameToLayer(string name) => m_layers.TryGetValue(name, out var layer) ? layer : m_layers[name] = m_layers.Count;
    public void ReportException(string exception, string message) => throw new InvalidDataException($"{message}: {exception}");
}
