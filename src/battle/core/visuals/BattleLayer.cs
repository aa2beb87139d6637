/*
 * Gets a layer's number from the driver registered on this thread when the layer is first read,
 * and answers from a per-thread table after that; a driver must therefore be registered before the
 * first read.
 */
namespace Holm.Battle;

/// <summary>The host's numbers for the collision layers that the battle names.</summary>
public static class BattleLayer
{
    /// <summary>
    /// Stays null until Find makes it on the thread that asks; an initializer here would run on a
    /// single thread.
    /// </summary>
    [ThreadStatic]
    private static Dictionary<string, int>? t_layers;

    public static int WalkerLayer => Find("Collider_Walk");
    public static int BounderLayer => Find("Collider_Boundary");
    public static int ColliderSceneBoxLayer => Find("Collider_Scene_Box");
    public static int ColliderAtkBox => Find("Collider_Atk_Box");
    public static int ColliderDefBox => Find("Collider_Def_box");

    private static int Find(string name)
    {
        t_layers ??= [];
        if (!t_layers.TryGetValue(name, out var layer))
            t_layers.Add(name, layer = BattleContext.Driver.NameToLayer(name));
        return layer;
    }
}
