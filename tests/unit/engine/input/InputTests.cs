/*
 * Checks how queued input events turn into the state that Input shows for a frame. Each test adds
 * events to Engine.input, and the next Engine.Step takes them in, so Input is read only after a
 * step.
 */
namespace Holm.Engine.Tests;

public sealed class InputTests : EngineTest
{
    private void Point(InputKind kind, float x, int finger = 0) =>
        Engine.input.Add(new InputEvent(kind, finger: finger, position: new Vector2(x, 0)));

    [Fact]
    public void A_held_key_goes_down_once()
    {
        Engine.input.Add(new InputEvent(InputKind.KeyDown, KeyCode.A));
        Engine.Step();
        Assert.True(Input.GetKeyDown(KeyCode.A) && Input.GetKey(KeyCode.A));
        // A second KeyDown without a KeyUp between, as a held key repeats: it stays held but
        // doesn't count as newly pressed.
        Engine.input.Add(new InputEvent(InputKind.KeyDown, KeyCode.A));
        Engine.Step();
        Assert.True(!Input.GetKeyDown(KeyCode.A) && Input.GetKey(KeyCode.A));
        Engine.input.Add(new InputEvent(InputKind.KeyUp, KeyCode.A));
        Engine.Step();
        Assert.True(Input.GetKeyUp(KeyCode.A) && !Input.GetKey(KeyCode.A));
    }

    [Fact]
    public void Fingers_keep_their_ids_and_show_each_phase()
    {
        var seen = new List<string>();
        Point(InputKind.PointerDown, 1);
        Show();
        Point(InputKind.PointerMove, 4);
        // A tap that is over within one frame.
        Point(InputKind.PointerDown, 9, 1);
        // Down and up arrive together, yet each phase gets a frame of its own: Began is shown now
        // and Ended is put off to the next frame, where finger 0 ends too. After that no touch is
        // left.
        Point(InputKind.PointerUp, 9, 1);
        Show();
        Point(InputKind.PointerUp, 4);
        Show();
        Show();
        Assert.Equal(["0 Began 0", "0 Moved 3, 1 Began 0", "0 Ended 0, 1 Ended 0", ""], seen);

        void Show()
        {
            Engine.Step();
            var touches = Enumerable.Range(0, Input.touchCount).Select(Input.GetTouch);
            seen.Add(string.Join(", ", touches.Select(touch => $"{touch.fingerId} {touch.phase} {touch.deltaPosition.x}")));
        }
    }
}
