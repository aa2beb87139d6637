/*
 * Measures the engine's own work for a busy moving scene. Run prepares the engine, the font and
 * the sorting layers, adds the nested Battle behaviour, and steps the engine through unmeasured
 * and then measured frames. Battle creates all its objects in OnCreate and keeps them in lists;
 * its Update only moves and changes them, by formulas of index and time, so that the number of
 * objects stays the same from frame to frame.
 */
using System.Diagnostics;
using Holm.Engine;

namespace Holm.Bench;

/// <summary>
/// 500 monsters, 500 shots and 200 damage numbers on their way at once, without a window: everything the engine does for a frame
/// but the calls into the graphics driver. Needs the compiled content.
/// </summary>
internal static class DrawBench
{
    private const int Monsters = 500,
        Shots = 500,
        Numbers = 200,
        Frames = 300;

    public static void Run()
    {
        using var engine = EngineHost.Silent();
        Assets.Mount();
        // Font and layers are set up before the battle is added, because its objects use the
        // layers by name and show text.
        Font.standard = Font.Load("Lilita One", Path.Combine(Assets.folder, "fonts", "LilitaOne.ttf"));
        SortingLayer.Define("Default", "Ground", "Actors", "Shots", "Numbers");
        new SceneObject("battle").AddComponent<Battle>();

        // These frames aren't measured; they take the compilation and the first use of the sprites
        // and glyphs.
        engine.Step(frames: Frames);
        var (best, all) = (TimeSpan.MaxValue, TimeSpan.Zero);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            engine.Step();
            var time = Stopwatch.GetElapsedTime(start);
            all += time;
            if (time < best)
                best = time;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Console.WriteLine($"draw calls a frame      {Graphics.drawCalls, 8}   (at most 60)");
        Console.WriteLine($"bytes allocated a frame {bytes / (double)Frames, 8:0.##}   (0)");
        Console.WriteLine(
            $"own time a frame        {(all / Frames).TotalMilliseconds, 8:0.00}   ms on average, {best.TotalMilliseconds:0.00} at best, {Graphics.ownTime.TotalMilliseconds:0.00} of them for the picture (under 4)"
        );
        Console.WriteLine($"vertices                {Graphics.vertexCount, 8}");
    }

    private sealed class Battle : Behaviour
    {
        private static readonly string[] s_heads = ["monsters/goblin", "monsters/wolf", "monsters/skeleton", "monsters/pumpkin"];

        private readonly List<(Transform place, SortingGroup group, SpriteRenderer head)> m_monsters = [];
        private readonly List<Transform> m_shots = [];
        private readonly List<MeshText> m_numbers = [];

        protected override void OnCreate()
        {
            // The camera is turned by 90 degrees about x to look down on the ground, where x runs
            // across the picture and z along it.
            var camera = new SceneObject("camera").AddComponent<Camera>();
            camera.orthographicSize = 6.67f;
            camera.transform.localEulerAngles = new Vector3(90, 0, 0);
            Add("ground-meadow", "Ground", null);
            for (var i = 0; i < Monsters; i++)
            {
                var place = Lying("monster");
                Add("shadow", "Ground", place).sortingOrder = 1;
                // Body and head share a sorting group, so a monster is sorted against others as a
                // whole, while the head's order of 1 counts only within it.
                var model = new SceneObject("model", place).AddComponent<SortingGroup>();
                model.sortingLayerName = "Actors";
                Add("monster-body", "Actors", model.transform);
                var head = Add(s_heads[i % s_heads.Length], "Actors", model.transform);
                (head.sortingOrder, head.transform.localPosition) = (1, new Vector3(0, 0.5f, 0));
                m_monsters.Add((place, model, head));
            }
            // The parent is kept, not the sprite's own transform: the parent lies flat on the
            // ground, and moving it takes the sprite along.
            for (var i = 0; i < Shots; i++)
                m_shots.Add(Add("fx-bullet", "Shots", Lying("shot")).transform.parent!);
            for (var i = 0; i < Numbers; i++)
            {
                var number = Lying("number").sceneObject.AddComponent<MeshText>();
                number.sortingLayerName = "Numbers";
                // Each number has an order of its own, so overlapping ones keep a fixed sequence.
                number.sortingOrder = i;
                number.outlineWidth = 4.5f;
                number.shadowDistance = 2;
                m_numbers.Add(number);
            }
        }

        protected override void Update()
        {
            var time = Time.time;
            for (var i = 0; i < m_monsters.Count; i++)
            {
                var (place, model, head) = m_monsters[i];
                // i * 37 % 75 spreads the monsters over x from -3.7 to 3.7; for i = 1 it is 37,
                // which gives 0. z falls by one unit a second from 6.5 toward -6.5, and the
                // remainder of 13 then sends the monster back to the top.
                place.localPosition = new Vector3(i * 37 % 75 / 10f - 3.7f, 0, 6.5f - (i * 0.029f + time) % 13);
                // A smaller z means further down in the picture and so in front: z = 6.5 gives
                // -650, z = -6 gives 600. As the monsters walk, their order changes from frame to
                // frame.
                model.sortingOrder = (int)(-100 * place.localPosition.z);
                // One in eight has just been hit.
                head.sharedMaterial = (i + Time.frameCount / 4) % 8 == 0 ? Material.flash : null;
            }
            // Shots go the other way, from -6.5 up to 6.5, at 8 units a second, so one crosses the
            // field in about 1.6 seconds.
            for (var i = 0; i < m_shots.Count; i++)
                m_shots[i].localPosition = new Vector3(i * 53 % 75 / 10f - 3.7f, 0, (i * 0.027f + time * 8) % 13 - 6.5f);
            for (var i = 0; i < m_numbers.Count; i++)
            {
                var number = m_numbers[i];
                // The age runs from 0 to 1 once a second. Steps of 0.005 spread the 200 numbers
                // evenly over that second.
                var age = (i * 0.005f + time) % 1;
                // The text changes only at the start of a life, so at any moment about 4 of the
                // 200 numbers, 0.02 / 0.005, are in this window.
                if (age < 0.02f)
                    number.SetNumber((i * 7919 + Time.frameCount) % 2000);
                number.transform.localPosition = new Vector3(i * 41 % 75 / 10f - 3.7f, 0, i * 29 % 130 / 10f - 6.5f + age);
                // A number grows to full size within the first eighth of its life.
                number.transform.localScale = Vector3.one * Math.Min(1, age * 8);
                // It stays opaque for the first half and then fades: at age 0.75 the alpha is 0.5.
                number.color = Color.white with { a = Math.Min(1, 2 - 2 * age) };
            }
        }

        /// <summary>An object that lies on the ground plane and shows its face to the sky.</summary>
        private static Transform Lying(string name)
        {
            var place = new SceneObject(name).transform;
            place.localEulerAngles = new Vector3(90, 0, 0);
            return place;
        }

        /// <summary>
        /// Without a parent the sprite gets a lying one of its own, named after the layer, so that
        /// it still faces the camera.
        /// </summary>
        private static SpriteRenderer Add(string sprite, string layer, Transform? parent)
        {
            var renderer = new SceneObject(sprite, parent ?? Lying(layer)).AddComponent<SpriteRenderer>();
            (renderer.sprite, renderer.sortingLayerName) = (Assets.GetSprite(sprite), layer);
            return renderer;
        }
    }
}
