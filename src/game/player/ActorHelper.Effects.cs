/*
 * Creates effects as children of a model's transforms. CreateFashionKindEffectByEffID looks up the
 * rows of a costume effect, finds the attachment point that each row names, and has CreateEffect
 * build and place it there.
 */
using Holm.Battle;

namespace Holm.Game;

// Effects on models, those of players and of others.
public static partial class ActorHelper
{
    public const float GroundHeight = 0.01f;
    public const string DisplayRootName = "DisplayRoot",
        ModelRootName = "ModelRoot",
        SkelModelName = "SkelModel";

    /// <summary>Hangs an effect on a point of a model.</summary>
    public static UIEffectGo? CreateEffect(
        Transform dummyPointTf,
        Vector3 localPosition,
        string effPath,
        float effScale,
        int layer,
        int SortingLayer
    )
    {
        var effect = UIEffectHelper.Instance.CreateUIEffectGo(effPath, dummyPointTf);
        if (effect == null)
            return null;
        // Scale, position and rotation are relative to the point, so the effect moves along with
        // it; a scale of 0.5 halves it on each axis.
        effect.localScale = Vector3.one * effScale;
        effect.localPosition = localPosition;
        effect.localRotation = Quaternion.identity;
        effect.SetLayer(layer);
        effect.AddUIEffectSortingLayer(SortingLayer);
        return effect;
    }

    /// <summary>Hangs the effects of a costume on a model; null when it has none.</summary>
    public static List<UIEffectGo>? CreateFashionKindEffectByEffID(
        SceneObject goParent,
        uint effectID,
        int layer,
        GoDummyPoint? goDummyPoint = null
    )
    {
        // The rows can depend on whether a battle is on. No rows and an empty list both end here.
        if (ModelConfigMgr.Instance.GetFashionKindEffectCfg(effectID, BattleSys.Instance.IsInBattle()) is not { Count: > 0 } rows)
            return null;
        // A set of points that the caller passes is used as it is, without a refresh, so it must
        // already belong to this model.
        if (goDummyPoint == null)
        {
            goDummyPoint = new GoDummyPoint();
            goDummyPoint.Refresh(goParent.transform);
        }
        List<UIEffectGo> effects = [];
        foreach (var row in rows)
        {
            var point = goDummyPoint.GetDummyPoint(AvatarDefine.GetDummyPointByName(row.Dummy));
            // A model without the named point carries the effect at its root.
            var parent = point != null ? point : goParent.transform;
            var effect = CreateEffect(parent, Vector3.zero, row.Path, row.Scale, layer, (int)row.EffectSortLayer);
            if (effect != null)
                effects.Add(effect);
        }
        // Empty, not null, when there were rows but no effect could be created.
        return effects;
    }
}
