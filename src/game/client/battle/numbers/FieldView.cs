namespace Holm.Game;

/// <summary>How much of the field can be seen below the bars at the top.</summary>
public static class FieldView
{
    private static RectTransform? s_lowestBar;
    private static int s_frame = -1;

    /// <summary>In the battle's own measure.</summary>
    public static float Top
    {
        get
        {
            if (s_frame == Time.frameCount)
                return field;
            s_frame = Time.frameCount;
            return field = Measure();
        }
    }

    /// <summary>Null where nothing lies over the road.</summary>
    public static void LieBelow(RectTransform? lowestBar) => (s_lowestBar, s_frame) = (lowestBar, -1);

    private static float Measure() =>
        s_lowestBar != null && s_lowestBar.parent!.sceneObject.activeInHierarchy
            ? UISys.ConvertToBattleSpace(s_lowestBar.TransformPoint(new Vector3(0, s_lowestBar.rect.y, 0))).z
            : CameraMgr.TopOfView;
}
