/*
 * Shows a list of effects one at a time and measures each for a fixed time. StartBenchmark resets
 * the state and starts RunBenchmark, which waits for TestOneEffect on each path, keeps the result
 * and logs them all at the end. Callers watch IsRunning and CurrProcess meanwhile and read
 * AllResult.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>What one effect costs at most.</summary>
public sealed record EffectBenchmarkResult(string m_templatePath)
{
    public int m_maxParticleCnt { get; internal set; }
    public int m_rendererCnt { get; internal set; }

    /// <summary>Seconds until nothing of it was left; 0 for one that goes on.</summary>
    public float m_life { get; internal set; }
}

/// <summary>For developers: shows one effect after the other and writes down what each costs.</summary>
public sealed class EffectBenchmarkRunner : Behaviour
{
    private bool m_needStop;
    private int m_effectCount;

    public Transform? m_effectNode { get; set; }
    public List<EffectBenchmarkResult> AllResult { get; } = [];
    public bool IsRunning { get; private set; }
    public float CurrProcess => m_effectCount == 0 ? 0 : (float)AllResult.Count / m_effectCount;

    public void StartBenchmark(IReadOnlyList<string> listEffect, float testTime = 1.5f)
    {
        // A second start during a run is ignored, as both would write to the same results.
        if (IsRunning)
            return;
        (IsRunning, m_needStop, m_effectCount) = (true, false, listEffect.Count);
        AllResult.Clear();
        StartRoutine(RunBenchmark(listEffect, testTime));
    }

    /// <summary>After the effect that is shown now.</summary>
    public void StopRun() => m_needStop = true;

    private IEnumerator RunBenchmark(IReadOnlyList<string> listEffect, float testTime)
    {
        foreach (var path in listEffect)
        {
            // Checked only between effects; the results so far are still logged.
            if (m_needStop)
                break;
            var result = new EffectBenchmarkResult(path);
            // A routine cannot return a value, so the result is handed in and filled there.
            yield return TestOneEffect(result, testTime);
            // An effect that could not be made is added too, with zeros, so the progress still
            // reaches 1.
            AllResult.Add(result);
        }
        foreach (var result in AllResult)
            DLogger.Warning("{0}", result);
        IsRunning = false;
    }

    private IEnumerator TestOneEffect(EffectBenchmarkResult result, float testTime)
    {
        if (WorldObjects.Alloc(result.m_templatePath, m_effectNode) is not { } effect)
            yield break;
        var (renderers, began) = (new List<Renderer>(), Time.time);
        // Collected once; renderers that appear later are not measured.
        effect.GetComponentsInChildren(renderers);
        result.m_rendererCnt = renderers.Count;
        while (Time.time < began + testTime)
        {
            yield return null;
            var count = renderers.OfType<ParticleSystem>().Sum(static particles => particles.particleCount);
            result.m_maxParticleCnt = Math.Max(result.m_maxParticleCnt, count);
            // Keeps the first moment without particles, as 0 stands for not yet set; a later burst
            // does not change it.
            if (count == 0 && result.m_life == 0)
                result.m_life = Time.time - began;
        }
        WorldObjects.Free(effect);
    }
}
