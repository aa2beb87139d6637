namespace Holm.Game;

/// <summary>The game's layers, for cameras and colliders, and its sorting layers, from back to front.</summary>
public static class GameLayer
{
    // Places in the list below.
    public const int DefaultLayer = 0,
        WalkerLayer = 1,
        BounderLayer = 2,
        ColliderSceneBoxLayer = 3,
        EffectLayer = 5,
        UILayer = 6;
    public const int ActorAtkLayer = 8,
        UIActorLayer = 12;

    /// <summary>What belongs to the interface, its figures included.</summary>
    public const int UIMask = 1 << UILayer | 1 << UIActorLayer;

    public static void Define()
    {
        Layers.Define(
            "Default",
            "Collider_Walk",
            "Collider_Boundary",
            "Collider_Scene_Box",
            "Collider_Scene_Water",
            "Effect",
            "UI",
            "Actor_None",
            "Actor_Atk",
            "Actor_Def",
            "Collider_Atk_Box",
            "Collider_Def_box",
            "UI_Actor",
            "UI_Shenqi"
        );
        SortingLayer.Define(
            "Default",
            "DefaultActorBottom",
            "DefaultActor",
            "DefaultActorTop",
            "FlyActorBottomLayer",
            "FlyActorLayer",
            "FlyActorTopLayer",
            "WallActorBottom",
            "WallActor",
            "WallActorTop",
            "PlayActorBottom",
            "PlayActor",
            "PlayActorTop"
        );
    }
}
