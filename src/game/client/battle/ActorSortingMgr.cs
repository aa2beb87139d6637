namespace Holm.Game;

/// <summary>Where an effect stands to the actors of a battle. The order is that of <see cref="ActorSortingMgr"/>'s layers.</summary>
public enum SkillEffectSortlayer
{
    SORTLAYER_PLAYER_ACTOR_TOP, SORTLAYER_PLAYER_ACTOR, SORTLAYER_PLAYER_ACTOR_BACK,
    SORTLAYER_FLY_ACTOR_TOP, SORTLAYER_FLY_ACTOR, SORTLAYER_FLY_ACTOR_BACK,
    SORTLAYER_WALL_ACTOR_TOP, SORTLAYER_WALL_ACTOR, SORTLAYER_WALL_ACTOR_BACK,
    SORTLAYER_ACTOR_TOP, SORTLAYER_ACTOR, SORTLAYER_ACTOR_BACK,
}

/// <summary>Draws players, flying actors, walls and monsters in their order, with their effects before, among or behind them.</summary>
public sealed class ActorSortingMgr : Singleton<ActorSortingMgr>
{
    private static readonly string[] s_layers =
    [
        "PlayActorTop", "PlayActor", "PlayActorBottom",
        "FlyActorTopLayer", "FlyActorLayer", "FlyActorBottomLayer",
        "WallActorTop", "WallActor", "WallActorBottom",
        "DefaultActorTop", "DefaultActor", "DefaultActorBottom",
    ];

    /// <summary>Puts an effect on a layer, in the order that it was made with. Beyond the twelve layers only the order is put back.</summary>
    public static void RefreshEffectOrder(SceneObject? effectObj, int sortlayer)
    {
        if (effectObj == null) return;
        var record = DEngineUtil.AddBehaviour<EffectOrderRecordBehaviour>(effectObj);
        record.RefreshShader();
        RefreshEffectOrder(effectObj.name, record, sortlayer);
    }

    public static void RefreshEffectOrder(string name, EffectOrderRecordBehaviour? recordBehaviour, int sortlayer)
    {
        if (recordBehaviour == null) return;
        foreach (var (renderer, _, order) in recordBehaviour.OriginalSoringInfos)
        {
            if (renderer == null)
            {
                DCrashReport.ReportException("invalid renderer Record", $"effect name:{name}", Environment.StackTrace);
                DLogger.Warning("invalid renderer Record. effect name:{0}", name);
                continue;
            }
            if (renderer is TrailRenderer trail) trail.autodestruct = false;
            if (sortlayer >= 0 && sortlayer < s_layers.Length) renderer.sortingLayerName = s_layers[sortlayer];
            renderer.sortingOrder = order;
        }
    }
}
