/*
 * Checks the mesh that a Text builds, as a mesh effect on the same object sees it. Mover copies
 * the vertices at each build, and the tests step the engine and then look at that copy. Vertices
 * can be addressed by the index of a character in the raw text, tags included.
 */
namespace Holm.Engine.Tests;

public sealed class TextMeshTests : CanvasTest
{
    private sealed class Mover : MeshEffect
    {
        public readonly List<CanvasVertex> Seen = [];

        protected internal override void ModifyMesh(CanvasMesh mesh)
        {
            Seen.Clear();
            Seen.AddRange(mesh.vertices);
            // Turning the mesh into triangles and back must lose nothing, so each build that a
            // test causes also checks this round trip.
            var triangles = new List<CanvasVertex>();
            mesh.GetTriangles(triangles);
            mesh.SetTriangles(triangles);
            Assert.Equal(Seen, mesh.vertices);
        }
    }

    [Fact]
    public void Every_character_has_four_vertices_from_the_upper_left()
    {
        var text = Place<Text>("text", 100, 100, 300, 100);
        text.font = Font.Load("test.cjk", FontFiles.Folder + "NotoSansSC-Black.ttf");
        text.fontSize = 20;
        text.alignment = TextAnchor.UpperLeft;
        text.text = "a 城\n<color=#FF0000>b</color>";
        var effect = text.sceneObject.AddComponent<Mover>();
        Engine.Step();
        // The tags' own characters count as well: 28 characters make 112 vertices, and b at index
        // 19 begins at vertex 76.
        Assert.Equal(text.text.Length * 4, effect.Seen.Count);

        var city = effect.Seen.GetRange(2 * 4, 4);
        Assert.True(
            city[0].position.x < city[1].position.x && city[1].position.y > city[2].position.y && city[3].position.x == city[0].position.x
        );
        // A space still has its four vertices, but they coincide and show nothing.
        Assert.Equal(effect.Seen[4], effect.Seen[5]);
        var b = effect.Seen[text.text.IndexOf('b') * 4];
        Assert.Equal(new Color32(255, 0, 0), b.color);
        Assert.True(b.position.y < city[2].position.y);

        // Nothing changed, so nothing is built again.
        effect.Seen.Clear();
        Engine.Step();
        Assert.Empty(effect.Seen);
    }

    [Fact]
    public void No_letter_is_lost_when_the_texture_of_all_letters_starts_anew()
    {
        var text = Place<Text>("text", 100, 100, 300, 100);
        text.font = Font.Load("test.cjk", FontFiles.Folder + "NotoSansSC-Black.ttf");
        text.text = "守护我们的城墙守";
        var effect = text.sceneObject.AddComponent<Mover>();
        // Fifty large sizes of seven different letters fill the shared texture until it has to
        // start anew, possibly in the middle of a text. The first letter would then keep a stale
        // place while its twin at the end has a new one.
        for (var size = 250; size < 300; size++)
        {
            text.fontSize = size;
            Engine.Step();
            // The same letter twice: its picture lies at one place.
            Assert.Equal(effect.Seen[0].uv0, effect.Seen[^4].uv0);
        }
    }
}
