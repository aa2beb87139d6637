/*
 * Destroys all children of a transform, from last to first, so that a removed child never shifts
 * those still to come.
 */
namespace Holm.Game;

public static partial class ZavUtil
{
    public static void SafeDestroyChildren(Transform? tsf)
    {
        if (tsf == null)
            return;
        for (var i = tsf.childCount - 1; i >= 0; i--)
            DResources.DestroyObject(tsf.GetChild(i).sceneObject);
    }
}
