/*
 * Offers the collision layers that battle code uses as static properties. Each returns a
 * BattleLayerCache, which stands for one named layer and gives it in two forms, as an id and as a
 * mask.
 */
namespace Holm.Battle;

/// <summary>A collision layer of the host, asked for by name once.</summary>
public sealed class BattleLayerCache(string name)
{
    public int LayerId => throw new NotImplementedException();
    public int LayerMask => throw new NotImplementedException();
}

public static class BattleLayer
{
    public static BattleLayerCache WalkerLayer => throw new NotImplementedException();
    public static BattleLayerCache BounderLayer => throw new NotImplementedException();
    public static BattleLayerCache ColliderSceneBoxLayer => throw new NotImplementedException();
    public static BattleLayerCache ColliderAtkBox => throw new NotImplementedException();
    public static BattleLayerCache ColliderDefBox => throw new NotImplementedException();
}
