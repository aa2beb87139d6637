/*
 * Serves the battle's requests for files from the target folder and answers its questions about
 * time and frames with 0. A reported exception is thrown on, so that it ends the run.
 */
using System.Collections.Concurrent;
using Holm.Battle;

namespace Holm.Content.Balance;

/// <summary>Lets the battle read compiled tables and timelines, and nothing else.</summary>
public sealed class ContentDriver(string target) : IBattleCoreDriver
{
    /// <summary>
    /// Shared by all instances; a missing file is remembered as null, and a found one is handed out
    /// as the same array each time.
    /// </summary>
    private static readonly ConcurrentDictionary<string, byte[]?> s_files = new();

    private readonly Dictionary<string, int> m_layers = [];

    public byte[]? LoadBinAsset(string fileName) => Read($"ResBin_fp/{fileName}.bytes");

    public SkillDispData? LoadSkillDispData(string resPath) => Read(resPath + ".bytes") is { } file ? SkillDispFile.Read(file) : null;

    public double GetEngineTime() => 0;

    public double GetEngineRealTime() => 0;

    public int GetEngineFrameCount() => 0;

    /// <summary>
    /// Layers are numbered from 0 in the order of their first request.
    /// </summary>
    public int NameToLayer(string name) => m_layers.TryGetValue(name, out var layer) ? layer : m_layers[name] = m_layers.Count;

    public void ReportException(string exception, string message) => throw new InvalidDataException($"{message}: {exception}");

    private byte[]? Read(string file) =>
        s_files.GetOrAdd(Path.Combine(target, file), path => File.Exists(path) ? File.ReadAllBytes(path) : null);
}
