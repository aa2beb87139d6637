namespace Holm.Battle;

/// <summary>Creates a wave's monsters, at most twenty a frame.</summary>
public sealed class WaveRefresh : FMemPoolObject
{
    public void InitFromPool() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
