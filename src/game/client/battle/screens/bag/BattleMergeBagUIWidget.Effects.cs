namespace Holm.Game;

using Holm.Battle;

// What flashes and flies: merged pieces, gold on its way to the counter, and the wish pool's button.
public sealed partial class BattleMergeBagUIWidget
{
    private const float CoinTime = 0.45f,
        CoinDelay = 0.04f,
        CoinSpread = 40;

    private readonly Stack<SceneObject> m_coins = [];

    public void ShowItemAddGoldEffect(int addGoldNum, Vector3 pos)
    {
        if (addGoldNum != 0)
            FlyGold(addGoldNum, m_tfEffectRoot.InverseTransformPoint(UISys.ConvertToUISpace(pos)));
    }

    /// <summary>Shows the gold that items have earned while the bag was closed.</summary>
    public void ShowItemAddGoldEffect()
    {
        foreach (var gain in Ctrl.GoldGains.Values)
            if (GetBagItem(gain.ItemUid) is { } item)
                FlyGold(gain.AddGoldNum, m_tfEffectRoot.InverseTransformPoint(item.GetItemPos()));
        Ctrl.GoldGains.Clear();
    }

    public void UpdateWishPoolShow()
    {
        var pool = FindWishPool();
        m_btnWishPool.sceneObject.SetActive(pool != null);
        m_goWishReady.SetActive(pool != null && CanWish(pool.WishEnergy));
    }

    private static WishPoolConfig? FindWishPool() =>
        BattleSys.Instance.DataMgr is { ChapterCfg: { WishPoolID: > 0 } chapter, ChapterType: not ChapterType.CHAPTER_TYPE_WORLD_BOSS }
        && Player is { } player
            ? LevelCfgMgr.Instance.GetWishPoolCfg(chapter.WishPoolID, player.GetWishPoolLevel())
            : null;

    private static bool CanWish(int energy) =>
        Player is { } player && (player.GetFreeWishCnt() > 0 || player.GetWishPoolEnergy() >= energy);

    private void OnWishPoolChange()
    {
        UpdateWishPoolShow();
        RefreshRefreshBtn();
    }

    private void OnClickWishPoolBtn()
    {
        if (FindWishPool() is not { } pool)
            return;
        if (CanWish(pool.WishEnergy))
            GameEvent.Get<IBattleUI>().OpenWishPoolUI();
        else
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BATTLE_WISH_POOL_ENERGY_ERROR_TEXT);
    }

    private void ShowMergeSuccEffect(uint itemUid)
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundHeCheng);
        GetBagItem(itemUid)?.ShowMerged();
    }

    private void RecoveryTreasure(RecoveryTreasureParam param)
    {
        if (GetBagItem(param.WeaponUid) is { } item)
            FlyGold(param.Gold, m_tfEffectRoot.InverseTransformPoint(item.GetItemPos()));
    }

    private void FlyGold(int gold, Vector3 from)
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundFuBenHuoBi);
        if (!UISys.Mgr.GetWindowAsync<BattleMainUI>(window => Fly(window, m_tfEffectRoot.InverseTransformPoint(window.GetGoldNodePos()))))
            return;

        void Fly(BattleMainUI window, Vector3 to)
        {
            for (
                var i = 0;
                i
                    < (
                        gold >= Ctrl.GoldNumL ? 6
                        : gold >= Ctrl.GoldNumM ? 4
                        : 2
                    );
                i++
            )
            {
                var (coin, isFirst) = (TakeCoin(), i == 0);
                coin.transform.localPosition =
                    from
                    + new Vector3(
                        DEngineUtil.RandomRangeFloat(-CoinSpread, CoinSpread),
                        DEngineUtil.RandomRangeFloat(-CoinSpread, CoinSpread),
                        0
                    );
                Tween
                    .MoveLocal(coin, to, CoinTime)
                    .SetEase(Ease.InQuad)
                    .SetDelay(i * CoinDelay)
                    .OnComplete(() =>
                    {
                        coin.SetActive(false);
                        m_coins.Push(coin);
                        GameEvent.Get<IBattleLogicEvent>().OnGoldChange();
                        if (isFirst)
                            window.PlayGetGoldEffect();
                    });
            }
        }
    }

    private SceneObject TakeCoin()
    {
        if (!m_coins.TryPop(out var coin))
        {
            coin = SceneObject.CreateRect("coin", m_tfEffectRoot);
            var image = coin.AddComponent<Image>();
            (image.sprite, image.raycastTarget, image.rectTransform.sizeDelta) = (
                DResources.FindSprite("items/gold"),
                false,
                new Vector2(42, 42)
            );
        }
        coin.SetActive(true);
        return coin;
    }
}
