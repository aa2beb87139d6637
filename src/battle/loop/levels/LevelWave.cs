namespace Holm.Battle;

/// <summary>A wave, from its creation until it has ended.</summary>
public sealed class LevelWave : FMemPoolObject
{
    public void InitFromPool() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
