/*
 * Checks the arithmetic that turns anchors, pivot, position and size into a rectangle, and the
 * scale a canvas takes from the window size. The first test feeds the rows of Places through one
 * rectangle three times: by anchored position and size, by offsets, and by world position.
 * AssertPlace measures the result in the parent's own space, so where the parent stands does not
 * matter. The second test resizes the silent window and steps the engine before it reads the
 * scale.
 */
namespace Holm.Engine.Tests;

public sealed class RectTransformTests : CanvasTest
{
    // anchors, pivot, anchored position, size delta: the rectangle that comes out in a parent of 200 x 100
    public static readonly TheoryData<float[], float[], float[], float[], float[]> Places = new()
    {
        { [0.5f, 0.5f, 0.5f, 0.5f], [0.5f, 0.5f], [0, 0], [50, 20], [75, 40, 50, 20] },
        { [1, 1, 1, 1], [1, 1], [-10, -10], [50, 20], [140, 70, 50, 20] },
        { [0, 0, 1, 1], [0.5f, 0.5f], [0, 0], [-20, -10], [10, 5, 180, 90] },
        { [0, 1, 1, 1], [0, 1], [5, -3], [0, 30], [5, 67, 200, 30] },
    };

    /// <summary>
    /// In the third row the anchors span the whole parent, so the size delta is added to its size:
    /// 200 - 20 = 180 and 100 - 10 = 90.
    /// </summary>
    [Theory, MemberData(nameof(Places))]
    public void Anchors_place_a_rectangle_in_its_parent(float[] anchors, float[] pivot, float[] position, float[] size, float[] expected)
    {
        var parent = Place("parent", 100, 200, 200, 100);
        var rect = Place("rect", 0, 0, 0, 0, parent);
        (rect.anchorMin, rect.anchorMax) = (new Vector2(anchors[0], anchors[1]), new Vector2(anchors[2], anchors[3]));
        rect.pivot = new Vector2(pivot[0], pivot[1]);
        rect.anchoredPosition = new Vector2(position[0], position[1]);
        rect.sizeDelta = new Vector2(size[0], size[1]);
        AssertPlace(rect, expected);

        // The same corners by their offsets, and by moving there in the world.
        var (min, max, at) = (rect.offsetMin, rect.offsetMax, rect.position);
        (rect.anchoredPosition, rect.sizeDelta) = (default, default);
        (rect.offsetMin, rect.offsetMax) = (min, max);
        AssertPlace(rect, expected);
        // Moves the rectangle off first, so that the assertion can pass only if setting the world
        // position brings it back.
        rect.anchoredPosition = new Vector2(77, 88);
        rect.position = at;
        AssertPlace(rect, expected);
    }

    [Fact]
    public void A_canvas_fills_the_screen_at_the_scale_of_its_design()
    {
        // With anchors and pivot at one and no offset, the pivot lies on the canvas's upper right
        // corner, which must project to the pixel (width, height).
        var corner = Place("corner", 0, 0, 10, 10);
        corner.anchorMin = Vector2.one;
        corner.anchorMax = Vector2.one;
        corner.pivot = Vector2.one;
        corner.anchoredPosition = Vector2.zero;
        // Match 0 scales by width and 1 by height: 1080 / 750 = 1.44, and 900 / 1334.
        foreach (var (width, height, match, scale) in new[] { (1080, 2400, 0, 1.44f), (1440, 900, 1, 900 / 1334f), (375, 667, 0, 0.5f) })
        {
            ((SilentWindow)Engine.window).Resize(width, height);
            Canvas.GetComponent<CanvasScaler>()!.matchWidthOrHeight = match;
            Engine.Step();
            Assert.Equal(scale, Canvas.scaleFactor, 4);
            var pixel = Canvas.worldCamera!.WorldToScreenPoint(corner.position);
            Assert.Equal((width, height), ((int)MathF.Round(pixel.x), (int)MathF.Round(pixel.y)));
        }
    }

    private static void AssertPlace(RectTransform rect, float[] expected)
    {
        var corners = new Vector3[4];
        rect.GetWorldCorners(corners);
        var parent = rect.parent!;
        // Local points count from the parent's middle; adding half of 200 x 100 makes them count
        // from its lower left corner, as the expected values do.
        var from = parent.InverseTransformPoint(corners[0]) + new Vector3(100, 50, 0);
        var size = parent.InverseTransformPoint(corners[2]) - parent.InverseTransformPoint(corners[0]);
        float[] actual = [from.x, from.y, size.x, size.y];
        for (var i = 0; i < 4; i++)
            Assert.Equal(expected[i], actual[i], 0.01f);
    }
}
