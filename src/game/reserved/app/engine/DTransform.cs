namespace Holm.Game;

public static partial class DTransform
{
    // Keeps what is draped on the ground from flickering into it.
    private const float AboveGround = 0.12f;

    public static void ResetLocalRotation(Transform tran) => tran.localRotation = Quaternion.identity;

    public static void SetLocalPosition(Transform trans, float x, float y, float z) => trans.localPosition = new Vector3(x, y, z);

    public static void SetRotation(Transform trans, Transform srcTrans) => trans.rotation = srcTrans.rotation;

    public static void SetLocalRotation(Transform trans, Transform srcTrans) => trans.localRotation = srcTrans.localRotation;

    public static void GetTransformEular(Transform trans, out float x, out float y, out float z)
    {
        var degrees = trans.eulerAngles;
        x = degrees.x;
        y = degrees.y;
        z = degrees.z;
    }

    /// <summary>Sine and cosine of the direction it looks in, seen from above.</summary>
    public static void GetTransformEularRotation(Transform trans, out float sin, out float cos) =>
        (sin, cos) = MathF.SinCos(trans.eulerAngles.y * (MathF.PI / 180));

    /// <summary>The factor that keeps an interface piece in the world from growing beyond its size on a screen 540 pixels high.</summary>
    public static float CalUIScale(Camera camera, Transform cameraTrans, Transform rectTrans, float minScale)
    {
        var depth = Vector3.Dot(cameraTrans.forward.normalized, rectTrans.position - cameraTrans.position);
        var at = camera.WorldToScreenPoint(rectTrans.position);
        var half = camera.pixelRect.height / 540 * 100 * 0.5f;
        var left = camera.ScreenToWorldPoint(new Vector3(at.x - half, at.y, depth));
        var right = camera.ScreenToWorldPoint(new Vector3(at.x + half, at.y, depth));
        return Math.Min(minScale, Vector3.Distance(left, right) / 100);
    }

    /// <summary>Drapes a flat mesh over the ground below it; where there is none, it stays at the height of its root.</summary>
    public static void UpdateVertexOnGround(Mesh mesh, Transform rootTrans, int groundLayer)
    {
        var root = rootTrans.position;
        foreach (ref var at in mesh.vertices.AsSpan())
        {
            var ground = new Vector3(root.x + at.x, 0, root.z + at.z);
            var height = DPhysics.CastPositionOntoGround(ground, out var hit, groundLayer) ? hit.y : root.y;
            at = new Vector3(at.x, height - root.y + AboveGround, at.z);
        }
    }

    public static void UpdateVertexScale(Mesh mesh, float scale)
    {
        foreach (ref var at in mesh.vertices.AsSpan())
            at = new Vector3(at.x / scale, at.y, at.z / scale);
    }

    /// <summary>Whether two directions are further apart than an angle in radians.</summary>
    public static bool CompareVectorDegree(Vector3 v1, Vector3 v2, float degree) =>
        Vector3.Dot(v1.normalized, v2.normalized) < MathF.Cos(degree);
}
