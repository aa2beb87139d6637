/*
 * Checks how cameras map points between world and screen, and in which order renderers are drawn.
 * The sorting tests add Probe renderers, step the engine once and compare the names that the
 * probes wrote into s_drawn. That list is static and shared by all probes, so the constructor
 * empties it before a test begins. The last test looks at the vertex count and the reported errors
 * instead.
 */
namespace Holm.Engine.Tests;

public sealed class CameraTests : EngineTest
{
    private static readonly List<string> s_drawn = [];

    private readonly Camera m_camera = new SceneObject("camera").AddComponent<Camera>();

    public CameraTests() => s_drawn.Clear();

    private sealed class Probe : Renderer
    {
        public bool fails;

        protected internal override void Draw(DrawList list)
        {
            s_drawn.Add(name);
            if (!fails)
                return;
            // The clip is left pushed when the exception flies, so the failure also leaves the
            // draw list unbalanced for whoever draws next.
            list.PushClip(default);
            throw new InvalidOperationException("broken");
        }
    }

    private static Probe Add(string name, string layer = "Default", int order = 0, Transform? parent = null)
    {
        var probe = new SceneObject(name, parent).AddComponent<Probe>();
        (probe.sortingLayerName, probe.sortingOrder) = (layer, order);
        return probe;
    }

    [Fact]
    public void A_camera_above_the_ground_sees_x_to_the_right_and_z_upwards()
    {
        Engine.window.Resize(750, 1334);
        Engine.Step();
        // Half the height is 6.67 units, so 1334 pixels show 13.34 units: 100 pixels to a unit.
        m_camera.orthographicSize = 6.67f;
        m_camera.transform.position = new Vector3(1, 10, 0);
        m_camera.transform.eulerAngles = new Vector3(90, 0, 0);
        Assert.Equal(new Vector3(375, 667, 10), Round(m_camera.WorldToScreenPoint(new Vector3(1, 0, 0))));
        // From the centre (375, 667), one unit in x adds 100 pixels and two in z add 200. The
        // camera is at height 10 and the point at 2, which leaves a depth of 8.
        Assert.Equal(new Vector3(475, 867, 8), Round(m_camera.WorldToScreenPoint(new Vector3(2, 2, 2))));
        Assert.Equal(new Vector3(2, 2, 2), Round(m_camera.ScreenToWorldPoint(new Vector3(475, 867, 8))));

        Engine.window.Resize(1500, 1334);
        Engine.Step();
        m_camera.rect = new Rect(0.5f, 0, 0.5f, 1);
        // The right half of the window covers x from 750 to 1500, so its centre is 1125. The scale
        // stays, as it hangs on the height.
        Assert.Equal(new Vector3(1125, 667, 10), Round(m_camera.WorldToScreenPoint(new Vector3(1, 0, 0))));
    }

    [Fact]
    public void Layers_come_before_orders_before_queues_before_distance()
    {
        SortingLayer.Define("Default", "Front");
        Add("front", "Front", -5);
        Add("high", order: 2);
        Add("later in queue").material.renderQueue = 3100;
        Add("near").transform.position = new Vector3(0, 0, -1);
        Add("far").transform.position = new Vector3(0, 0, 1);
        // Queue 2000 puts this before everything else, in spite of its order of 9.
        Add("ground", order: 9).material.renderQueue = 2000;
        Engine.Step();
        // Far comes before near so that the nearer one covers it. The layer decides for "front",
        // although its order of -5 is the lowest.
        Assert.Equal(["ground", "far", "near", "later in queue", "high", "front"], s_drawn);
    }

    [Fact]
    public void A_group_sorts_as_one_thing()
    {
        var outer = new SceneObject("outer").AddComponent<SortingGroup>();
        outer.sortingOrder = 1;
        var inner = new SceneObject("inner", outer.transform).AddComponent<SortingGroup>();
        inner.sortingOrder = 5;
        Add("inner 9", order: 9, parent: inner.transform);
        Add("inner -9", order: -9, parent: inner.transform);
        Add("outer 4", order: 4, parent: outer.transform);
        Add("outer 6", order: 6, parent: outer.transform);
        Add("alone 0");
        Add("alone 2", order: 2);
        Engine.Step();
        // The outer group stands at 1, between the two lone probes. Inside it the inner group
        // counts as 5, between 4 and 6; the orders -9 and 9 are compared only within the inner
        // group.
        Assert.Equal(["alone 0", "outer 4", "inner -9", "inner 9", "outer 6", "alone 2"], s_drawn);
    }

    [Fact]
    public void Cameras_draw_by_depth_and_only_their_layers()
    {
        Layers.Define("Default", "UI");
        m_camera.cullingMask = Layers.Mask("Default");
        var canvas = new SceneObject("canvas camera").AddComponent<Camera>();
        (canvas.depth, canvas.cullingMask) = (-1, Layers.Mask("UI"));
        Add("world");
        Add("window").sceneObject.layer = Layers.Find("UI");
        Engine.Step();
        // The canvas camera has the lower depth, so "window" comes first although it was added
        // last. A mask that let too much through would show as a name drawn twice.
        Assert.Equal(["window", "world"], s_drawn);
    }

    [Fact]
    public void A_renderer_that_fails_is_reported_once_and_harms_no_other()
    {
        Add("broken").fails = true;
        var quad = new SceneObject("quad").AddComponent<SpriteRenderer>();
        quad.sprite = new Sprite
        {
            texture = new Texture(8, 8),
            uv = new Rect(0, 1, 1, -1),
            size = new Vector2(4, 4),
        };
        Engine.Step(frames: 3);
        // Three frames were drawn, yet there is one error: the failure is not reported again in
        // later frames.
        Assert.Contains("broken", Assert.Single(Errors).text);
        Errors.Clear();
        // Four vertices are the one quad, which was still drawn beside the failing renderer.
        Assert.Equal(4, Graphics.vertexCount);
    }

    private static Vector3 Round(Vector3 v) => new(MathF.Round(v.x, 3), MathF.Round(v.y, 3), MathF.Round(v.z, 3));
}
