/*
 * Sets up a camera and a canvas in the engine's silent world and gives the tests their tools.
 * Place puts rectangles down by corner and size; Send queues input, which the next Engine.Step
 * handles. Click and Drag step the engine after each event, so that every one gets a frame of its
 * own.
 */
namespace Holm.Engine.Tests;

/// <summary>A canvas of 750 x 1334 units on a screen of as many pixels, its lower left corner at (0, 0).</summary>
public abstract class CanvasTest : EngineTest
{
    protected Canvas Canvas { get; }

    protected CanvasTest()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        Canvas = SceneObject.CreateRect("canvas").AddComponent<Canvas>();
        Canvas.sceneObject.AddComponent<CanvasScaler>();
        Canvas.worldCamera = camera;
        // One step with canvas and scaler in place, before a test builds on them.
        Engine.Step();
    }

    /// <summary>A rectangle by its lower left corner and size in its parent.</summary>
    protected RectTransform Place(string name, float x, float y, float width, float height, Component? parent = null)
    {
        var rect = (RectTransform)SceneObject.CreateRect(name, (parent ?? Canvas).transform).transform;
        // Both anchors on the parent's corner make sizeDelta the size itself. The position is that
        // of the middle, so an x of 200 and a width of 100 give 250.
        rect.anchorMin = rect.anchorMax = Vector2.zero;
        rect.sizeDelta = new Vector2(width, height);
        rect.anchoredPosition = new Vector2(x + width / 2, y + height / 2);
        return rect;
    }

    protected T Place<T>(string name, float x, float y, float width, float height, Component? parent = null)
        where T : Component, new() => Place(name, x, y, width, height, parent).sceneObject.AddComponent<T>();

    protected void Send(InputKind kind, float x, float y, int finger = 0) =>
        Engine.input.Add(new InputEvent(kind, finger: finger, position: new Vector2(x, y)));

    protected void Click(float x, float y)
    {
        Send(InputKind.PointerDown, x, y);
        Engine.Step();
        Send(InputKind.PointerUp, x, y);
        Engine.Step();
    }

    protected void Drag(float fromX, float fromY, float toX, float toY, int steps = 4)
    {
        Send(InputKind.PointerDown, fromX, fromY);
        Engine.Step();
        for (var i = 1; i <= steps; i++)
        {
            // From 50 to 90 in 4 steps: 60, 70, 80, 90.
            Send(InputKind.PointerMove, fromX + (toX - fromX) * i / steps, fromY + (toY - fromY) * i / steps);
            Engine.Step();
        }
        Send(InputKind.PointerUp, toX, toY);
        Engine.Step();
    }
}
