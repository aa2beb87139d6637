using System.Collections;

namespace Holm.Game;

using Holm.Battle;

/// <summary>Loads what a stage will show and play while the loading screen is up, so that no fight stumbles over its first blast.</summary>
public sealed class BattleCorePreCache
{
    /// <summary>Under this name a browser holds a battle's bundles.</summary>
    public const string PreloadGroup = "ZAV_Preload4Level";

    private const string HitEffects = "Effect/Battle/hit";
    private const int PerFrame = 8,
        HitsAtOnce = 100,
        DeathsAtOnce = 10,
        EffectsAtOnce = 160,
        SoundsAtOnce = 24,
        CardsOnOffer = 3,
        BarsAtOnce = 32,
        DownloadsAtOnce = 10;

    private readonly List<string> m_preloadList = [];
    private BattleCacheMetaData m_meta = new();

    public void CollectPreloadList(StartLevelParam startParam)
    {
        BattleCode.Prepare();
        var meta = m_meta = BattleCacheHelper.Collect(startParam, BattleSys.Instance.DataMgr.LevelMapCfg);
        meta.PreloadCfg();
        SkillConfigMgr.Instance.PreloadEffectGroupConfigs();
        SkillConfigMgr.Instance.GetBuildConfigs();
        _ = BuildConfigMgr.Instance;

        m_preloadList.Clear();
        m_preloadList.AddRange(meta.m_resList);
        AddPreloadList(UIManager.GetUIResourcePath(nameof(BattleLvUpRandomSkillUI)));
        if (startParam.IsGuide)
            AddPreloadList(UIManager.GetUIResourcePath(nameof(ForceGuideUI)));
        foreach (var icon in meta.m_iconList)
            AddPreloadList(UISpriteHelper.Instance.GetSpriteBelongPath(icon));

        // The host of a mini game plays sounds itself.
        if (MiniGameLib.IsMiniGame())
            return;
        foreach (var id in meta.m_soundList)
        foreach (var sound in AudioConfigMgr.Instance.GetSoundItemCfg(id)?.m_listList ?? [])
            AddPreloadList(sound.SoundName);
    }

    /// <summary>A browser has to fetch the bundles first.</summary>
    public IEnumerator PreloadWebGLAssetBundle() => Download(m_preloadList);

    internal static IEnumerator Download(List<string> paths)
    {
        DWebGLHelper.BeginPreload();
        foreach (var path in paths)
            DWebGLHelper.AddPreloadAsset(PreloadGroup, path);
        if (DWebGLHelper.EndPreload(DownloadsAtOnce, null) is { } download)
            yield return download;
    }

    /// <summary>Steps for the loading routine: how much is done, from 0 to 1. Of what stands on the field, one is made and left in the pool; of sparks and deaths, as many as may be seen at once.</summary>
    public IEnumerable<float> SyncPreloadAsset()
    {
        for (var i = 0; i < m_preloadList.Count; i++)
        {
            if (WorldObjects.Makes(m_preloadList[i]))
                WorldObjects.Stock(m_preloadList[i], AtOnce(m_preloadList[i]));
            else
                DResources.PreloadResourceAsset(m_preloadList[i]);
            if (i % PerFrame == PerFrame - 1)
                yield return i / (float)m_preloadList.Count;
        }
        foreach (var fill in (Action[])[FillPools, StockBars, StockLevelUp, FindCards])
        {
            fill();
            yield return 1;
        }
    }

    /// <summary>Once the battle is there: what its side of a fight would make piece by piece.</summary>
    public void FillPools(BattleContext context) => BattleReserves.Make(context, m_meta.m_crowdSkills);

    private static void FillPools()
    {
        GameMemPool<SkillPlayDataVisual>.Instance.Reserve(2 * BattleReserves.Striking);
        GameMemPool<ShootPointBulletVisual>.Instance.Reserve(BattleReserves.Striking, static area => area.Prepare());
        EffectSys.Instance.Reserve(EffectsAtOnce);
        GameMemPool<AudioPlayData>.Instance.Reserve(SoundsAtOnce, static player => player.Prepare());
    }

    private static void StockBars() => Templates.Stock(nameof(MonsterHpBarUI), BarsAtOnce, GameLayer.UILayer);

    private static void StockLevelUp()
    {
        Templates.Stock(nameof(BattleLvUpRandomSkillUI), 1, GameLayer.UILayer);
        Templates.Stock(nameof(BattleLvUpRandomSkillUIItem), CardsOnOffer, GameLayer.UILayer);
    }

    private static void FindCards()
    {
        if (DPlatform.IsWebGLMode())
            return;
        foreach (var build in SkillConfigMgr.Instance.GetBuildConfigs().Where(static build => build.Icon != ""))
        {
            DResources.FindSprite(build.Icon);
            DResources.FindSprite(UICommonCfg.GetSkillQualityBg((uint)build.Quaintly));
        }
    }

    private int AtOnce(string path) =>
        path.StartsWith(HitEffects, StringComparison.Ordinal) ? HitsAtOnce
        : m_meta.m_deathEffects.Contains(path) ? DeathsAtOnce
        : 1;

    private void AddPreloadList(string? resPath)
    {
        if (!string.IsNullOrEmpty(resPath) && !m_preloadList.Contains(resPath))
            m_preloadList.Add(resPath);
    }
}
