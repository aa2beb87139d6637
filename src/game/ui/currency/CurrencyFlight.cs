/*
 * Play compares the gain with configured steps to get a size, which picks the sound, the opening
 * effect and the number of icons. It starts one Fly for each icon, a chain of tweens that bursts
 * outward, flies to the counter and cleans up in Arrive. Play doesn't wait for them: it returns a
 * delay, by which the caller holds back its count. Tweens and timers ignore the time scale, so
 * they run on while the game is paused.
 */
namespace Holm.Game;

/// <summary>Gold or diamonds burst out of the middle of the screen and fly to their counter: the more there are, the more of them and the louder.</summary>
internal static class CurrencyFlight
{
    private const float BurstTime = 0.18f,
        FlyTime = 0.45f,
        Gap = 0.04f;

    private static readonly (FuncIdDef gold, FuncIdDef diamond)[] s_steps =
    [
        (FuncIdDef.AddGoldEffTwoGears, FuncIdDef.AddDiamondEffTwoGears),
        (FuncIdDef.AddGoldEffThreeGears, FuncIdDef.AddCurrencyEffThreeFly),
    ];

    /// <summary>Returns the seconds until the first one arrives.</summary>
    public static float Play(UIWindowBase bar, Transform from, CurrencyDisplayBlockItem to, CurrencyType type, uint amount)
    {
        var isGold = type == CurrencyType.CURRENCY_GOLD;
        // The number of steps reached, from 0 to 2. It is added to the _S ids below, so the two
        // ids after each of those must belong to the larger sizes.
        var size = s_steps.Count(step => amount >= Params.Int(isGold ? step.gold : step.diamond));
        AudioSys.GameMgr.PlayUISoundEffect((isGold ? SysEffectSoundID.SysSoundAddGold_S : SysEffectSoundID.SysSoundAddDiamond_S) + size);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundJuWaiHuoBi);

        // Sizes 0, 1 and 2 give 2, 4 and 6 icons.
        var count = 2 * (size + 1);
        // Converted to the local space of the parent, in which the icons move.
        Vector2 target = from.InverseTransformPoint(to.m_imgIcon.transform.position);
        Spark(bar, (isGold ? CommonEffectID.EffectAddGold_S : CommonEffectID.EffectAddDiamond_S) + size, from, Vector2.zero);
        for (var i = 0; i < count; i++)
            Fly(bar, from, target, type, i, count);
        // The first icon has no gap to wait for: 0.18 + 0.45 = 0.63 seconds. The last of six lands
        // 5 * 0.04 = 0.2 seconds later.
        return BurstTime + FlyTime;
    }

    /// <summary>Plays an effect for as long as its row says.</summary>
    private static void Spark(UIWindowBase bar, CommonEffectID id, Transform parent, Vector2 at)
    {
        if (bar.CreateUIEffect(id, parent) is not { } effect)
            return;
        effect.localPosition = at;
        var seconds = CommonEffectConfigMgr.Instance.GetCommonEffectConfig((uint)id)?.DurTime ?? 0;
        GameTimerMgr.Instance.CreateUnscaleOnceTimer("mergeEffectTimer", seconds, () => bar.DestroyUIEffect(effect));
    }

    private static void Fly(UIWindowBase bar, Transform from, Vector2 target, CurrencyType type, int index, int count)
    {
        var image = SceneObject.CreateRect("flying", from).AddComponent<Image>();
        // Otherwise the icons would catch taps meant for what they fly over.
        image.raycastTarget = false;
        image.preserveAspect = true;
        image.rectTransform.sizeDelta = new Vector2(64, 64);
        UICommonCfg.SetSprite(image, UICommonCfg.GetCurrencyIconName(type));
        var trail = bar.CreateUIEffect(
            type == CurrencyType.CURRENCY_GOLD ? CommonEffectID.EffectFlyGold : CommonEffectID.EffectFlyDiamond,
            image.transform
        );
        image.transform.localScale = Vector3.zero;
        // More icons scatter wider: two within 60 units to either side, six within 180.
        var burst = new Vector2(DEngineUtil.RandomRangeInt(-30 * count, 30 * count), DEngineUtil.RandomRangeInt(-60, 60));
        Tween.Scale(image.sceneObject, Vector3.one, BurstTime).SetEase(Ease.OutBack).SetIgnoreTimeScale();
        // The gap delays only the second leg, so the icons burst together and then leave one after
        // another.
        Tween
            .MoveAnchored(image.sceneObject, burst, BurstTime)
            .SetEase(Ease.OutQuad)
            .SetIgnoreTimeScale()
            .OnComplete(() =>
                Tween
                    .MoveAnchored(image.sceneObject, target, FlyTime)
                    .SetEase(Ease.InQuad)
                    .SetDelay(Gap * index)
                    .SetIgnoreTimeScale()
                    .OnComplete(Arrive)
            );

        void Arrive()
        {
            // The trail hangs on the image, so it is handed back to the bar before the image is
            // destroyed.
            bar.DestroyUIEffect(trail);
            ZavUtil.SafeDestroy(image.sceneObject);
            if (index == 0)
                Spark(bar, CommonEffectID.EffectFlyGoldEnd, from, target);
        }
    }
}
