/*
 * Checks casts against a wide ground and a ball above it. No frame is stepped between, so casts
 * have to see new places, triggers and switched-off objects at once.
 */
namespace Holm.Engine.Tests;

public sealed class PhysicsTests : EngineTest
{
    [Fact]
    public void Casts_find_the_nearest_body_of_their_layers()
    {
        // The box of size 1 is scaled to a height of 2 around the origin, so its top is at y = 1.
        var ground = new SceneObject("ground") { layer = 1 }.AddComponent<BoxCollider>();
        ground.transform.localScale = new Vector3(100, 2, 100);
        var ball = new SceneObject("ball") { layer = 2 }.AddComponent<SphereCollider>();
        ball.transform.position = new Vector3(3, 5, 0);
        var down = -Vector3.up;

        // The ball's radius is 0.5, so its top is at 5.5, which is 3.5 below the start.
        Assert.True(Physics.Raycast(new Vector3(3, 9, 0), down, out var hit));
        Assert.Equal((ball, 3.5f, 5.5f), (hit.collider, MathF.Round(hit.distance, 2), MathF.Round(hit.point.y, 2)));
        Assert.True(Physics.Raycast(new Vector3(3, 9, 0), down, out hit, layerMask: 1 << 1));
        Assert.Equal((ground, 8), (hit.collider, MathF.Round(hit.distance, 2)));
        Assert.Equal(1, hit.normal.y, 3);
        Assert.False(Physics.Raycast(new Vector3(3, 9, 0), down, out _, 3));

        // A ball of radius 1 beside the other one: the line misses, the ball doesn't.
        Assert.False(Physics.Linecast(new Vector3(4, 9, 0), new Vector3(4, 2, 0), out _));
        // The balls touch with their centres 1.5 apart. With 1 of that sideways, the height
        // between them is sqrt(1.5² - 1²) = sqrt(1.25), and the way down is 9 - 5 less that.
        Assert.True(Physics.SphereCast(new Vector3(4, 9, 0), 1, down, out hit, 7));
        Assert.Equal(4 - MathF.Sqrt(1.25f), hit.distance, 2);

        ball.isTrigger = true;
        // A length of 5 ends at y = 4, beyond the ball's top but short of the ground.
        Assert.False(Physics.Raycast(new Vector3(3, 9, 0), down, out _, 5, triggers: QueryTriggerInteraction.Ignore));
        ground.sceneObject.SetActive(false);
        Assert.False(Physics.Raycast(new Vector3(0, 9, 0), down, out _));
    }
}
