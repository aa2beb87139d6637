namespace Holm.Game;

/// <summary>Counts the samples that are open, and those of them within a depth; a negative depth has no limit.</summary>
public static class BProfiler
{
    private static int m_profileLevel = -1;

    public static int m_currLevel { get; private set; }
    public static int m_sampleLevel { get; private set; }

    public static void SetProfileLevel(int level) => m_profileLevel = level;

    public static void BeginSample(string name)
    {
        m_currLevel++;
        if (m_profileLevel < 0 || m_profileLevel >= m_currLevel)
            m_sampleLevel++;
    }

    public static void EndSample()
    {
        if (m_sampleLevel >= m_currLevel)
            m_sampleLevel--;
        m_currLevel--;
    }

    public static void BeginFirstSample(string name) => BeginSample(name);

    public static void EndFirstSample() => EndSample();
}
