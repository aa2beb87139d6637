/*
 * Measures effects by playing them in the scene and keeping the highest figures seen.
 * StartBenchmark runs a routine over a list of paths, adding a result for each and waiting for
 * TestOneEffect to fill it in; ViewEffect runs the same test for one earlier result. IsRunning and
 * CurrViewing keep the two from overlapping, as either makes further starts return without effect.
 * A stop request is a flag that the loops check between rounds and between effects, so the round
 * under way plays to its end.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>How often and for how many seconds each effect is shown, and how far in front of the node.</summary>
public sealed record EffectBenchParam(int m_testCount = 2, float m_testTime = 1.5f, float m_viewDist = 10);

/// <summary>What one effect costs at most.</summary>
public sealed record EffectBenchmarkResult(string m_templatePath)
{
    public int m_maxDrawCall { get; internal set; }
    public int m_maxParticleCnt { get; internal set; }

    /// <summary>Seconds until nothing of it was left; 0 for one that goes on.</summary>
    public float m_life { get; internal set; }

    public void Reset()
    {
        m_maxDrawCall = 0;
        m_maxParticleCnt = 0;
        m_life = 0;
    }
}

/// <summary>For developers: shows one effect after the other and writes down what each costs.</summary>
public sealed class EffectBenchmarkRunner : Behaviour
{
    private bool m_needStop;

    public Transform? m_effectNode { get; set; }
    public List<EffectBenchmarkResult> AllResult { get; } = [];
    public bool IsRunning { get; private set; }

    /// <summary>The result whose effect is shown again; -1 for none.</summary>
    public int CurrViewing { get; private set; } = -1;
    public int EffectTotalCount { get; private set; }
    public int EffectCurrCount => AllResult.Count;
    public EffectBenchmarkResult? LastBenchEffect => AllResult.LastOrDefault();
    public float CurrProcess { get; private set; }

    private bool IsBusy => IsRunning || CurrViewing >= 0;

    /// <summary>The most particles that the effect can have at once.</summary>
    public static int GetCurrParticleCount(SceneObject goEffect) =>
        FindParticles(goEffect).Sum(static particles => particles.effect?.streams.Sum(static stream => stream.max) ?? 0);

    /// <summary>
    /// Ignored while a run or a viewing is under way. An accepted run clears the results of the one
    /// before.
    /// </summary>
    public void StartBenchmark(IReadOnlyList<string> listEffect, EffectBenchParam testParam)
    {
        if (IsBusy)
            return;
        IsRunning = true;
        m_needStop = false;
        StartRoutine(RunBenchmark(listEffect, testParam));
    }

    public void ViewEffect(int index, EffectBenchParam testParam)
    {
        if (IsBusy || index < 0 || index >= AllResult.Count)
            return;
        // Set before the routine starts, so that a second call is turned away; TestOneEffect puts
        // it back to -1. The viewing measures anew into the stored result, whose old figures are
        // lost.
        CurrViewing = index;
        m_needStop = false;
        StartRoutine(TestOneEffect(AllResult[index], testParam));
    }

    /// <summary>After the showing that is under way.</summary>
    public void StopRun() => m_needStop = true;

    public void CancelViewEffect() => m_needStop = true;

    private static List<ParticleSystem> FindParticles(SceneObject effect)
    {
        var found = new List<ParticleSystem>();
        effect.GetComponentsInChildren(found, true);
        return found;
    }

    private IEnumerator RunBenchmark(IReadOnlyList<string> listEffect, EffectBenchParam testParam)
    {
        EffectTotalCount = listEffect.Count;
        AllResult.Clear();
        for (var i = 0; i < listEffect.Count && !m_needStop; i++)
        {
            // Counts the effects already finished: with 4 in the list it goes 0, 0.25, 0.5, 0.75,
            // and reaches 1 after the loop, also when the run was stopped early.
            CurrProcess = (float)i / listEffect.Count;
            AllResult.Add(new EffectBenchmarkResult(listEffect[i]));
            yield return TestOneEffect(AllResult[i], testParam);
        }

        for (var i = 0; i < AllResult.Count; i++)
            DLogger.Warning("[{0}] {1}", i, AllResult[i]);
        CurrProcess = 1;
        IsRunning = false;
    }

    private IEnumerator TestOneEffect(EffectBenchmarkResult result, EffectBenchParam testParam)
    {
        // Runs once before all rounds, so the figures are the highest over the rounds together.
        result.Reset();
        for (var round = 0; round < testParam.m_testCount && !m_needStop; round++)
        {
            // An effect that can't be made ends its test; if that is in the first round, its
            // figures stay 0.
            if (WorldObjects.Alloc(result.m_templatePath, m_effectNode) is not { } effect)
                break;
            effect.transform.localPosition = new Vector3(0, 0, testParam.m_viewDist);
            // The particle systems are collected once for each round, inactive ones included, so
            // one that is switched on later in the round is counted too.
            var (systems, began) = (FindParticles(effect), Time.time);
            while (Time.time < began + testParam.m_testTime)
            {
                // Comes before the reading, so the first figures are taken after the new effect
                // has been through a frame.
                yield return null;
                var count = systems.Sum(static particles => particles.particleCount);
                result.m_maxParticleCnt = Math.Max(result.m_maxParticleCnt, count);
                result.m_maxDrawCall = Math.Max(result.m_maxDrawCall, Graphics.drawCalls);
                // Keeps the first moment without particles: a round begun at 10 with none left at
                // 10.8 gives 0.8. Later frames and rounds leave it alone once it is above 0.
                if (count == 0 && result.m_life == 0)
                    result.m_life = Time.time - began;
            }
            // Each round gives its effect back before the next one allocates, so two rounds are
            // never on show together.
            WorldObjects.Free(effect);
        }
        // Ends a viewing and lets IsBusy turn false; in a benchmark the value is -1 already, and
        // RunBenchmark clears IsRunning itself.
        CurrViewing = -1;
    }
}
