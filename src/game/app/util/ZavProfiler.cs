namespace Holm.Game;

/// <summary>How deep a profiler is to look; -1 for not at all.</summary>
public static class ZavProfiler
{
    public static int m_profileLevel { get; private set; } = -1;

    public static void SetProfileLevel(int level) => m_profileLevel = level;
}
