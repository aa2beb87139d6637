/*
 * Closes open bundles. UnloadAllUnused empties the unused set at once, while named bundles can be
 * queued for a later frame. The routine begun in Start works off that queue and, once
 * StartAutoExpire has been called, closes a few idle bundles per round. These paths end in
 * FreeAssetBundle, which drops the references a bundle holds on others and so may make those
 * unused in turn. The candidates come from m_unusedRefAbSet, which AddRef and DecRef keep up to
 * date.
 */
using System.Collections;

namespace Holm.Game;

// Closing bundles: all unused ones on request, or a few idle ones at a time while the expiry is started.
public sealed partial class AssetBundlePool
{
    // Seconds of the game in which a start of the expiry doesn't count, and those that it then waits.
    private const float FirstSecond = 1,
        ExpiryDelay = 10;

    /// <summary>
    /// Filled by CollectUnused and used at once. The copy is needed because closing a bundle
    /// changes m_unusedRefAbSet, which mustn't change while it is walked.
    /// </summary>
    private readonly List<AssetBundleInfo> m_unloadTempList = [];
    private readonly List<string> m_waitUnloadAbList = [];
    private float m_startAutoExpireTime;
    /// <summary>
    /// Frame of the newest request; the routine leaves the whole waiting list alone during that
    /// frame.
    /// </summary>
    private int m_unloadWaitLastFrame;

    /// <summary>How often all unused bundles were closed.</summary>
    public uint m_currUnloadSeq { get; private set; }

    /// <summary>
    /// Another call restarts the delay. Started at 20, the expiry works from 30 on; a start at 0.5
    /// has no effect.
    /// </summary>
    public void StartAutoExpire() => m_startAutoExpireTime = Time.time;

    /// <summary>
    /// 0 isn't above FirstSecond, so CortCheckExpireAb takes the expiry as off.
    /// </summary>
    public void StopAutoExpire() => m_startAutoExpireTime = 0;

    public void UnloadAllUnused(bool needClearNeverExpireAb)
    {
        var watch = new BTickWatcher();
        m_currUnloadSeq++;
        if (needClearNeverExpireAb)
            ClearNeverExpire();

        // Closing one may leave those unused that it needed.
        var count = 0;
        // If A needs B and nobody else holds either, the first round closes A, which puts B into
        // the set, and the second closes B.
        while (m_unusedRefAbSet.Count > 0)
        {
            CollectUnused("ab is used, maybe bug: {0}");
            // Emptied before the closing, which adds the names for the next round. This also drops
            // names that CollectUnused refused; they would keep the loop going for ever.
            m_unusedRefAbSet.Clear();
            m_unloadTempList.ForEach(FreeAssetBundle);
            count += m_unloadTempList.Count;
        }
        BLogger.Info("------------unloadunused pool used time: {0}, abCount[{1}]--------------", watch.ElapseTime(), count);
    }

    /// <summary>Closes a bundle; what was loaded from it lives on.</summary>
    public void FreeAssetBundle(AssetBundleInfo abInfo)
    {
        if (abInfo.m_assetBundle == null)
            return;
        DecAllDependRef(abInfo);
        if (AssetBundleLoader.Instance.CustomHandler is { } handler)
            handler.UnloadAssetBundle(abInfo.m_assetBundle, false);
        else
            abInfo.m_assetBundle.Unload();
        abInfo.m_assetBundle = null;
        m_persitAssetBundle.Remove(abInfo.m_assetMd5Path);
        m_neverExpireAssetBundleList.Remove(abInfo.m_assetMd5Path);
        m_allAssetBundle.Remove(abInfo.m_assetMd5Path);
        m_unusedRefAbSet.Remove(abInfo.m_assetMd5Path);
    }

    /// <summary>
    /// Closes the bundle even while others hold it; DecRef copes with their letting go afterwards.
    /// </summary>
    public void ForceUnloadBinAssetBundle(string abPath)
    {
        if (m_allAssetBundle.TryGetValue(abPath, out var abInfo))
            FreeAssetBundle(abInfo);
    }

    /// <summary>Closes it in a later frame, if it is unused then.</summary>
    public void UnloadBinAssetBundle(string abPath)
    {
        if (!m_allAssetBundle.ContainsKey(abPath))
            return;
        m_waitUnloadAbList.Add(abPath);
        m_unloadWaitLastFrame = Time.frameCount;
    }

    /// <summary>
    /// The bundle may have been taken up again or closed since it was queued, so both are checked
    /// now.
    /// </summary>
    public void RealUnloadBinAssetBundle(string abPath)
    {
        if (m_allAssetBundle.TryGetValue(abPath, out var abInfo) && IsUnusedAb(abInfo))
            FreeAssetBundle(abInfo);
    }

    /// <summary>
    /// A bundle still held is struck off too, not kept for another try. When its last reference
    /// goes, DecRef puts it into the unused set.
    /// </summary>
    public void BatFreeWaitUnloadAb()
    {
        for (var i = m_waitUnloadAbList.Count - 1; i >= 0; i--)
            RealUnloadBinAssetBundle(m_waitUnloadAbList[i]);
        m_waitUnloadAbList.Clear();
    }

    protected override void Start() => StartRoutine(CortCheckExpireAb());

    protected override void OnDestroy()
    {
        foreach (var abInfo in m_allAssetBundle.Values)
            EngineObject.Destroy(abInfo.m_assetBundle);
    }

    private IEnumerator CortCheckExpireAb()
    {
        yield return null;
        while (true)
        {
            if (Time.frameCount != m_unloadWaitLastFrame)
                BatFreeWaitUnloadAb();
            var isOn = m_startAutoExpireTime > FirstSecond && Time.time >= m_startAutoExpireTime + ExpiryDelay;
            // A pushed stack item means a load is under way, whose bundles may not be linked to
            // their users yet.
            if (!isOn || AssetBundleLoader.Instance.IsHaveLoadingTask() || m_listAllocStack.Count > 0)
            {
                yield return null;
                continue;
            }
            FreeSomeExpired();
            yield return new WaitForSeconds(AssetBundlePoolConfig.AutoCheckFreeAssetBundleInterval);
        }
    }

    private void FreeSomeExpired()
    {
        CollectUnused("Assetbundle has refer num , but in unused list: {0}");
        // Shortens only the copy: those not yet expired remain in the unused set for a later
        // round.
        m_unloadTempList.RemoveAll(static abInfo => !abInfo.CheckExpire(AssetBundlePoolConfig.AutoFreeAssetBundleExpireTime));
        var watch = new BTickWatcher();
        for (var i = 0; i < m_unloadTempList.Count && i <= AssetBundlePoolConfig.AutoFreeMaxFreeAssetOnce; i++)
        {
            // Checked between closings, so one that has begun is finished first; the rest stay
            // unused for a later round.
            if (watch.ElapseTime() >= AssetBundlePoolConfig.AutoFreeMaxDurOnce)
                return;
            if (m_unloadTempList[i].m_assetBundle == null)
            {
                BLogger.Info("CortLoadAllForUnload faield, abInfo[{0}]", Readable(m_unloadTempList[i].m_assetMd5Path));
                return;
            }
            FreeAssetBundle(m_unloadTempList[i]);
        }
    }

    private void CollectUnused(string complaint)
    {
        m_unloadTempList.Clear();
        foreach (var name in m_unusedRefAbSet)
        {
            if (!m_allAssetBundle.TryGetValue(name, out var abInfo))
                continue;
            if (IsUnusedAb(abInfo))
                m_unloadTempList.Add(abInfo);
            else
                BLogger.Warning(complaint, Readable(name));
        }
    }

    private void ClearNeverExpire()
    {
        // DecRef leaves this list alone. Closing a bundle right here would change the list during
        // the walk.
        foreach (var name in m_neverExpireAssetBundleList)
            DecRef(name, FromNeverExpire);
        m_neverExpireAssetBundleList.Clear();
    }
}
