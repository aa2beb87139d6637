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
    public static float Play(Transform from, CurrencyDisplayBlockItem to, CurrencyType type, uint amount)
    {
        var isGold = type == CurrencyType.CURRENCY_GOLD;
        var size = s_steps.Count(step => amount >= ParamConfigMgr.Instance.GetIntParam((int)(isGold ? step.gold : step.diamond)));
        AudioSys.GameMgr.PlayUISoundEffect((isGold ? SysEffectSoundID.SysSoundAddGold_S : SysEffectSoundID.SysSoundAddDiamond_S) + size);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundJuWaiHuoBi);

        var count = 2 * (size + 1);
        Vector2 target = from.InverseTransformPoint(to.m_imgIcon.transform.position);
        for (var i = 0; i < count; i++)
            Fly(from, target, UICommonCfg.GetCurrencyIconName(type), i, count);
        return BurstTime + FlyTime;
    }

    private static void Fly(Transform from, Vector2 target, string icon, int index, int count)
    {
        var image = SceneObject.CreateRect("flying", from).AddComponent<Image>();
        (image.raycastTarget, image.preserveAspect, image.rectTransform.sizeDelta) = (false, true, new Vector2(64, 64));
        UICommonCfg.SetSprite(image, icon);
        image.transform.localScale = Vector3.zero;
        var burst = new Vector2(DEngineUtil.RandomRangeInt(-30 * count, 30 * count), DEngineUtil.RandomRangeInt(-60, 60));
        Tween.Scale(image.sceneObject, Vector3.one, BurstTime).SetEase(Ease.OutBack).SetIgnoreTimeScale();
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
                    .OnComplete(() => ZavUtil.SafeDestroy(image.sceneObject))
            );
    }
}
