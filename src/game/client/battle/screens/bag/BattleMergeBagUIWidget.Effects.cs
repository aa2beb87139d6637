/*
 * Plays the bag's short effects and keeps the wishing well's widget up to date. Nearly everything
 * goes through CreateEffect, which takes a resting effect or makes one, and starts a timer that
 * pools it again and runs an optional callback. Gold chains two such steps: when the burst ends,
 * the main window is fetched and the coins set off. Timers hang on m_tfEffectRoot, so cancelling
 * its tweens in DestroyEffects stops them together. Energy flights have their own controllers,
 * reused once they have played out.
 */
namespace Holm.Game;

using Holm.Battle;

// What flashes and flies: merged pieces, gold on its way to the counter, and energy on its way to the wishing well.
public sealed partial class BattleMergeBagUIWidget
{
    private const int CoinSpread = 40;
    private const int MergeChimes = 2060,
        HighestChime = 7;

    /// <summary>
    /// Holds resting effects only: CreateEffect takes an entry out while it plays, so one effect is
    /// not handed out twice at once.
    /// </summary>
    private readonly List<(CommonEffectID id, UIEffectGo effect)> m_effectPool = [];
    private readonly List<BattleWishPoolEffectCtrl> m_wishPoolEffectCtrls = [];
    private BattleMergeBagUIWidgetWishPoolItem? m_wishPoolItem;
    /// <summary>
    /// Set when a merge is announced, read by FreeBagItemToPool to find the piece to slide into,
    /// and zeroed at the end of DoRefreshUIBagItem.
    /// </summary>
    private uint m_mergedUid;

    public void ShowItemAddGoldEffect(int addGoldNum, Vector3 pos)
    {
        if (addGoldNum != 0)
            CreateEntireGoldEffect(addGoldNum, pos);
    }

    /// <summary>Shows the gold that items have earned while the bag was closed.</summary>
    public void ShowItemAddGoldEffect()
    {
        foreach (var gain in Ctrl.GoldGains.Values)
        {
            // Looks for the earner in the bag, then among the pets. A zero position counts as not
            // found, and the gold then starts at the pet root.
            var from = GetBagItem(gain.ItemUid)?.GetItemPos() ?? m_battleMBPetUIWidget.GetPetItemPos(gain.ItemUid);
            CreateEntireGoldEffect(gain.AddGoldNum, from != Vector3.zero ? from : m_tfPetRoot.position);
        }
        // Emptied once shown, so the next call does not play the same gains again.
        Ctrl.GoldGains.Clear();
    }

    public void UpdateWishPoolShow()
    {
        var chapter = BattleSys.Instance.DataMgr.ChapterCfg;
        var hasWell = chapter is { WishPoolID: > 0, ChapterType: not (int)ChapterType.CHAPTER_TYPE_WORLD_BOSS };
        m_tfWishPoolNode.sceneObject.SetActive(hasWell);
        if (!hasWell)
            return;
        // Made on first need and kept, so the click handler is bound only once.
        if (m_wishPoolItem == null)
        {
            m_wishPoolItem = CreateWidgetByType<BattleMergeBagUIWidgetWishPoolItem>(m_tfWishPoolNode)!;
            m_wishPoolItem.BindClickEvent(OnClickWishPool);
        }
        m_wishPoolItem.UpdateWishPoolShow(chapter!);
    }

    private void OnWishPoolChange()
    {
        UpdateWishPoolShow();
        RefreshRefreshBtn();
    }

    private static void OnClickWishPool(BattleMergeBagUIWidgetWishPoolItem well)
    {
        if (WishPool.Current is not { } pool || !BattleCoreSys.Instance.CheckCanPack())
            return;
        if (WishPool.CanWish(pool.WishEnergy))
            GameEvent.Get<IBattleUI>().OpenWishPoolUI();
        else
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BATTLE_WISH_POOL_ENERGY_ERROR_TEXT);
    }

    private void WishPoolRecoveryBagWeapon(WishPoolRecoveryParam param)
    {
        // Without a well or a piece there are no two ends to fly between, so only the well's
        // display is refreshed.
        if (m_wishPoolItem == null || GetBagItem(param.WeaponUid) is not { } item)
        {
            UpdateWishPoolShow();
            return;
        }
        // Several flights can overlap: a new controller is added only when none of the known ones
        // has finished.
        if (m_wishPoolEffectCtrls.Find(static known => known.IsPlayOver) is not { } flight)
        {
            m_wishPoolEffectCtrls.Add(flight = new BattleWishPoolEffectCtrl());
            flight.InitEffectNode(m_tfEffectRoot);
        }
        flight.PlayWishPoolEnergyEffect(item.GetItemPos(), m_wishPoolItem.transform.position);
    }

    /// <summary>Comes before the pieces are placed anew: the burst waits until one has slid into the other.</summary>
    private void ShowMergeSuccEffect(uint itemUid)
    {
        m_mergedUid = itemUid;
        Tween.Call(
            m_tfEffectRoot.sceneObject,
            BattleMergeBagUIItem.DropTime,
            () =>
            {
                // Looked up when the delay is over, not before, because the refresh in between can
                // change which widget stands for this uid. A piece missing from the bag is sought
                // among the pets, with level 0 for the chime.
                var item = GetBagItem(itemUid);
                item?.ShowMerged();
                ShowBurst(item?.GetItemPos() ?? m_battleMBPetUIWidget.GetPetItemPos(itemUid), item?.Data.MergeLv ?? 0);
            }
        );
    }

    private void ShowPetBagMergeSuccEffect(byte slotId) =>
        ShowBurst(
            m_battleMBPetUIWidget.GetPetItemPosBySlotID(slotId),
            Player?.GetPetBagData(slotId)?.PetBagWeaponList.FirstOrDefault()?.Mergelevel ?? 0
        );

    /// <summary>The chime climbs with the level.</summary>
    private void ShowBurst(Vector3 position, int level)
    {
        // Levels up to 2 share the plain sound. Level 3 plays 2063, level 7 plays 2067, and higher
        // levels stay at 2067.
        AudioSys.GameMgr.PlayUISoundEffect(
            level <= 2 ? (int)SysEffectSoundID.SysSoundHeCheng : MergeChimes + Math.Min(level, HighestChime)
        );
        // A zero position means no place was found: the chime is still heard, but no burst is
        // shown.
        if (position != Vector3.zero && CreateEffect(CommonEffectID.EffectMergeBagItemSucc) is { } burst)
            burst.Position = position;
    }

    private void RecoveryTreasure(RecoveryTreasureParam param)
    {
        if (GetBagItem(param.WeaponUid) is { } item)
            CreateEntireGoldEffect(param.Gold, item.GetItemPos());
    }

    /// <summary>Gold bursts out at a place on the screen, and then some coins fly to the counter.</summary>
    private void CreateEntireGoldEffect(int gold, Vector3 position)
    {
        var (burstId, coins) = BurstOf(gold);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundFuBenHuoBi);
        // The coins are the burst's end callback, so they leave only when its time is up and the
        // window has been delivered.
        if (
            CreateEffect(burstId, () => UISys.Mgr.GetWindowAsync<BattleMainUI>(window => PlayFlyGoldEffect(window, position, coins))) is
            { } burst
        )
            burst.Position = position;
    }

    private static (CommonEffectID Effect, int Coins) BurstOf(int gold)
    {
        // The larger threshold has to be tested first, or large amounts would stop at the medium
        // effect. Below both, two coins fly whatever the amount.
        if (gold >= Ctrl.GoldNumL)
            return (CommonEffectID.EffectBagItemAddGold_L, 6);
        if (gold >= Ctrl.GoldNumM)
            return (CommonEffectID.EffectBagItemAddGold_M, 4);
        return (gold > 0 ? CommonEffectID.MonsterBootyFlyGold : CommonEffectID.EffectBagItemAddGold_S, 2);
    }

    private void PlayFlyGoldEffect(BattleMainUI window, Vector3 position, int coins)
    {
        for (var i = 0; i < coins; i++)
        {
            // Only the first coin carries the window's effect, so the counter reacts once per
            // burst rather than once per coin. A coin that could not be made is skipped, but its
            // timer still runs the callback.
            if (CreateEffect(CommonEffectID.EffectBagFlyGold, i == 0 ? window.PlayGetGoldEffect : null)?.m_GoObj is not { } coin)
                continue;
            var scatter = new Vector3(
                DEngineUtil.RandomRangeInt(-CoinSpread, CoinSpread),
                DEngineUtil.RandomRangeInt(-CoinSpread, CoinSpread),
                0
            );
            // The start is given on the screen, so it is converted into the effect root's space
            // before the scatter, which is in local units, is added.
            coin.transform.localPosition = m_tfEffectRoot.InverseTransformPoint(position) + scatter;
            // On the screen: the sheet may slide meanwhile.
            Tween
                .Move(coin, window.GetGoldNodePos(), GetEffectDurTime(CommonEffectID.EffectBagFlyGold))
                .SetEase(Ease.OutQuad)
                .OnComplete(GameEvent.Get<IBattleLogicEvent>().OnGoldChange);
        }
    }

    /// <summary>
    /// Gives -1 for an effect without a config; CreateEffect raises that to 0, so its end still
    /// comes.
    /// </summary>
    private static float GetEffectDurTime(CommonEffectID id) =>
        CommonEffectConfigMgr.Instance.GetCommonEffectConfig((uint)id)?.DurTime ?? -1;

    /// <summary>An effect that goes back into the pool when its time is up.</summary>
    private UIEffectGo? CreateEffect(CommonEffectID id, Action? endCallback = null)
    {
        var rested = m_effectPool.FindIndex(entry => entry.id == id);
        // Reuse goes by effect id, since a resting effect can only stand in for another of the
        // same kind.
        var effect = rested < 0 ? CreateUIEffect(id, m_tfEffectRoot, forceSync: true) : m_effectPool[rested].effect;
        if (rested >= 0)
            m_effectPool.RemoveAt(rested);
        effect?.SetActive(true);
        // Started even if no effect could be made, because callers rely on endCallback to carry
        // on, as the gold does to launch its coins.
        Tween.Call(m_tfEffectRoot.sceneObject, Math.Max(GetEffectDurTime(id), 0), End);
        return effect;

        void End()
        {
            if (effect != null)
            {
                // Hidden and pooled before the callback runs, so a callback that asks for the same
                // id can already reuse it.
                effect.SetActive(false);
                m_effectPool.Add((id, effect));
            }
            endCallback?.Invoke();
        }
    }

    private void DestroyEffects()
    {
        // Drops pending ends and merge bursts first, so none of them fires on effects that are
        // being torn down.
        Tween.Cancel(m_tfEffectRoot.sceneObject);
        m_wishPoolEffectCtrls.ForEach(static flight => flight.Destroy());
        DestroySuperWeaponEffects();
    }
}
