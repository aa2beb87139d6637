namespace Holm.Battle;

/// <summary>The only door from the simulation to the program that hosts it.</summary>
public interface IBattleCoreDriver
{
    /// <summary>The bytes of the table file of that name, or null.</summary>
    byte[]? LoadBinAsset(string fileName);
    SkillDispData? LoadSkillDispData(string resPath);

    /// <summary>Seconds of the game's clock, which may stand still or run slower.</summary>
    double GetEngineTime();

    /// <summary>Seconds since the program started.</summary>
    double GetEngineRealTime();
    int GetEngineFrameCount();
    int NameToLayer(string name);
    void ReportException(string exception, string message);
}
