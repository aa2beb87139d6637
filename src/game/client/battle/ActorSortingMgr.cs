namespace Holm.Game;

using Holm.Battle;

/// <summary>Draws players, flying actors, walls and monsters in their order, with their effects before, among or behind them.</summary>
public sealed class ActorSortingMgr : Singleton<ActorSortingMgr>
{
    private static readonly string[] s_layers =
    [
        "PlayActorTop",
        "PlayActor",
        "PlayActorBottom",
        "FlyActorTopLayer",
        "FlyActorLayer",
        "FlyActorBottomLayer",
        "WallActorTop",
        "WallActor",
        "WallActorBottom",
        "DefaultActorTop",
        "DefaultActor",
        "DefaultActorBottom",
    ];

    /// <summary>The gun and the wall each have a layer, above all monsters.</summary>
    private const int HeroInterval = 49;

    public static void InitSetOrderLayer(GameActor actor)
    {
        switch (actor.ActorType)
        {
            // Monsters come from far behind, until they are sorted.
            case ActorEntityType.eMonster:
                Set(actor, "DefaultActor", -10000);
                break;
            case ActorEntityType.eGamePlayer:
                Set(actor, "PlayActor", HeroInterval);
                break;
            // Where the wall is crowded they stand behind him and his gun.
            case ActorEntityType.eRobotAssist or ActorEntityType.ePet:
                Set(actor, "PlayActor", 0);
                break;
            case ActorEntityType.eWall:
                Set(actor, "WallActor", HeroInterval);
                break;
        }
    }

    /// <summary>Changes the layer as well unless it is -1.</summary>
    public static void SetOrder(GameActor? actor, int order, int layer)
    {
        if (actor == null || actor.Display is not { } display)
            return;
        if (layer != -1)
            display.SortingLayerID = layer;
        display.SortingOrder = order;
    }

    private static void Set(GameActor actor, string layer, int order) => SetOrder(actor, order, SortingLayer.NameToID(layer));

    /// <summary>Puts an effect on a layer, in the order that it was made with. Beyond the twelve layers only the order is put back.</summary>
    public static void RefreshEffectOrder(SceneObject? effectObj, int sortlayer)
    {
        if (effectObj == null)
            return;
        var record = DEngineUtil.AddBehaviour<EffectOrderRecordBehaviour>(effectObj);
        record.RefreshShader();
        RefreshEffectOrder(effectObj.name, record, sortlayer);
    }

    public static void RefreshEffectOrder(string name, EffectOrderRecordBehaviour? recordBehaviour, int sortlayer)
    {
        if (recordBehaviour == null)
            return;
        foreach (var (renderer, _, order) in recordBehaviour.OriginalSoringInfos)
        {
            if (renderer == null)
            {
                DCrashReport.ReportException("invalid renderer Record", $"effect name:{name}", Environment.StackTrace);
                DLogger.Warning("invalid renderer Record. effect name:{0}", name);
                continue;
            }
            if (renderer is TrailRenderer trail)
                trail.autodestruct = false;
            if (sortlayer >= 0 && sortlayer < s_layers.Length)
                renderer.sortingLayerName = s_layers[sortlayer];
            renderer.sortingOrder = order;
        }
    }
}
