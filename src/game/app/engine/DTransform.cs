/*
 * Sets position, rotation and scale of transforms and does small sums with vectors, mostly in one
 * statement each and without any state of its own. Methods named after the local values work
 * relative to the parent, while SetPosition, SetForward and BindTransform work in world space.
 */
namespace Holm.Game;

/// <summary>Chores with places, directions and the corners of meshes.</summary>
public static partial class DTransform
{
    public static void ResetLocalPosScaleRot(Transform trans)
    {
        ResetLocalPosScale(trans);
        trans.localRotation = Quaternion.identity;
    }

    public static void ResetLocalPosScale(Transform trans) => (trans.localPosition, trans.localScale) = (Vector3.zero, Vector3.one);

    public static void SetLocalScale(Transform trans, float x, float y, float z) => trans.localScale = new Vector3(x, y, z);

    public static void SetLocalScale(SceneObject go, float x, float y, float z) => SetLocalScale(go.transform, x, y, z);

    public static void SetPosition(Transform trans, float x, float y, float z) => trans.position = new Vector3(x, y, z);

    public static void SetPosition(Transform trans, Transform src) => trans.position = src.position;

    public static void SetForward(Transform trans, float x, float y, float z) => trans.forward = new Vector3(x, y, z);

    public static void SetGoEnable(Transform? trans, bool active)
    {
        if (trans != null)
            trans.sceneObject.SetActive(active);
    }

    /// <summary>
    /// Points from pos2 to pos1, flat and not normalised: (3, 5, 4) and (0, 1, 0) give (3, 0, 4),
    /// whose length is 5.
    /// </summary>
    public static Vector3 GetXZForward(Vector3 pos1, Vector3 pos2) => new(pos1.x - pos2.x, 0, pos1.z - pos2.z);

    public static Vector3 SetXZ(Vector3 dest, Vector3 src) => new(src.x, dest.y, src.z);

    /// <summary>Moves the object above the rider's point, so that this meets the mount's.</summary>
    public static void BindTransform(Transform tranActorBind, Transform transHorseBind)
    {
        // It is the parent that gets moved, so a bind point without one is left alone.
        if (tranActorBind.parent is not { } rider)
            return;
        rider.position = transHorseBind.position - tranActorBind.localPosition;
        // Multiplied on the right, the quarter turn is about the mount's own x axis, not the
        // world's.
        rider.rotation = transHorseBind.rotation * Quaternion.Euler(90, 0, 0);
    }

    /// <summary>Goes on beyond both ends.</summary>
    public static Vector3 Lerp(Vector3 startPos, Vector3 endPos, float lerp) => startPos + (endPos - startPos) * lerp;
}
