/*
 * Checks that a picture is drawn again after a change that can be seen and left out otherwise. One
 * scene with a camera and a sprite goes through a list of changes, and IsDrawn is asked before and
 * after each.
 */
namespace Holm.Engine.Tests;

public sealed class PictureTests : EngineTest
{
    [Fact]
    public void Only_a_picture_that_looks_like_the_last_is_left_out()
    {
        Shader.Add("#pragma name Test/Wave\nuniform float _Height;\nuniform sampler2D _Foam;\nvoid main() {}");
        var (camera, wave, foam, page) = (
            new SceneObject("camera").AddComponent<Camera>(),
            new Material("Test/Wave"),
            new Texture(2, 2),
            new Texture(4, 4)
        );
        wave.SetFloat("_Height", 1);
        var sea = new SceneObject("sea").AddComponent<SpriteRenderer>();
        (sea.sprite, sea.material) = (Sprite.Of(page, "sea"), wave);
        var values = new PropertyBlock();

        // The order matters, as the changes build on each other: the texture is bound before it is
        // written to and destroyed, and the sprite and the camera are switched off last.
        Action[] changes =
        [
            () => sea.transform.localPosition = new Vector3(0.1f, 0, 0),
            () => sea.color = Color.black,
            () => wave.SetFloat("_Height", 2),
            () => wave.SetTexture("_Foam", foam),
            () => foam.Write(1, 1, 1, 1, [1, 2, 3, 4]),
            () => EngineObject.Destroy(foam),
            () =>
            {
                values.SetFloat("_Height", 3);
                sea.SetPropertyBlock(values);
            },
            () => Shader.Add("#pragma name Test/Wave\nuniform float _Height;\nvoid main() { }"),
            () => camera.backgroundColor = Color.white,
            () => camera.orthographicSize = 4,
            () => Engine.window.Resize(300, 400),
            () => sea.enabled = false,
            () => camera.enabled = false,
        ];
        Assert.True(IsDrawn());
        for (var i = 0; i < changes.Length; i++)
        {
            // A second picture without a change must be left out, or the next answer would prove
            // nothing.
            Assert.False(IsDrawn(), $"before change {i}");
            changes[i]();
            Assert.True(IsDrawn(), $"after change {i}");
        }
        // A lost picture is drawn again even though nothing has changed.
        Assert.True(Graphics.DrawNext(null, isLost: true));
    }

    private bool IsDrawn()
    {
        // No engine step runs here, so the window's size is handed to the screen by hand.
        Screen.Resize(Engine.window.size);
        return Graphics.DrawNext(null);
    }
}
