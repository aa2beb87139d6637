namespace Holm.Battle;

/// <summary>Whom a wave announces.</summary>
public enum LevelWaveWarning
{
    None,
    Boss,
    Elite,
}

/// <summary>A wave, from its creation until it has ended. It waits for its start condition, then spawns.</summary>
public sealed class LevelWave : FMemPoolObject
{
    private BattleLevelLogic m_ownLogic = null!;

    // Null once it has fired.
    private WaveFuncBase? m_waveFunc;
    private WaveRefresh? m_waveRefresh;

    public LevelWaveConfig CurWaveCfg { get; private set; } = null!;
    public bool End { get; private set; }

    public void Init(BattleLevelLogic logic, LevelMonsterMgr monsterMgr, LevelWaveConfig cfg)
    {
        m_ownLogic = logic;
        CurWaveCfg = cfg;
        m_waveFunc = WaveFuncBase.Create(cfg, monsterMgr);
    }

    /// <summary>Takes the time since the waves began. A wave may end in the frame in which it starts.</summary>
    public void OnUpdate(FP time)
    {
        if (m_waveFunc != null && m_waveFunc.Trigger(time))
        {
            m_waveFunc = null;
            m_waveRefresh = FMemPool<WaveRefresh>.Instance.Alloc();
            m_waveRefresh.Start(m_ownLogic, CurWaveCfg);
        }
        if (m_waveRefresh == null)
            return;
        if (!m_waveRefresh.Finish())
        {
            m_waveRefresh.OnUpdate();
            return;
        }
        Stop();
    }

    /// <summary>Ends the wave, whether it has begun or not. Its monsters live on.</summary>
    public void Stop()
    {
        m_waveFunc = null;
        FreeRefresh();
        End = true;
    }

    public void InitFromPool() => End = false;

    public void Destroy() => FreeRefresh();

    private void FreeRefresh()
    {
        FMemPool<WaveRefresh>.Instance.Free(m_waveRefresh);
        m_waveRefresh = null;
    }
}
