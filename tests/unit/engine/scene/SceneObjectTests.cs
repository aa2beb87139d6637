/*
 * Checks the life of scene objects: callbacks, search, destruction, parents, clones and scene
 * changes. Recorder writes each callback with its object's name into one static list, and tests
 * compare that list with the order they expect. Other small behaviours throw, move an object away
 * while it is being destroyed, or carry fields to be cloned. Creating, switching and destroying
 * act at once; Engine.Step is needed for Start, the updates and the loading of scenes.
 */
namespace Holm.Engine.Tests;

public sealed class SceneObjectTests : EngineTest
{
    private readonly List<string> m_calls = Recorder.Calls;

    /// <summary>
    /// The list is static and outlives the test, while xUnit makes a new instance of this class for
    /// each one, so it is emptied here.
    /// </summary>
    public SceneObjectTests() => m_calls.Clear();

    private sealed class Recorder : Behaviour
    {
        public static readonly List<string> Calls = [];

        protected internal override void OnCreate() => Calls.Add($"{name} create");

        protected internal override void OnEnable() => Calls.Add($"{name} enable");

        protected internal override void Start() => Calls.Add($"{name} start");

        protected internal override void FixedUpdate() => Calls.Add($"{name} fixed");

        protected internal override void Update() => Calls.Add($"{name} update");

        protected internal override void LateUpdate() => Calls.Add($"{name} late");

        protected internal override void OnDisable() => Calls.Add($"{name} disable");

        protected internal override void OnDestroy() => Calls.Add($"{name} destroy");
    }

    [Fact]
    public void Callbacks_come_in_order_and_only_to_active_objects()
    {
        var home = new SceneObject("home");
        home.SetActive(false);
        new SceneObject("a", home.transform).AddComponent<Recorder>();
        Engine.Step();
        // OnCreate comes even under an inactive parent; OnEnable and all that follows wait until
        // it is active.
        Assert.Equal(["a create"], m_calls);

        home.SetActive(true);
        Engine.Step();
        Engine.Step();
        home.SetActive(false);
        Engine.Step();
        // Enabled a second time but not started again: Start comes once in a life. Destroying an
        // active object disables it first.
        home.SetActive(true);
        EngineObject.Destroy(home);
        Engine.Step();
        Assert.Equal(
            [
                "a create",
                "a enable",
                "a start",
                "a fixed",
                "a update",
                "a late",
                "a fixed",
                "a update",
                "a late",
                "a disable",
                "a enable",
                "a disable",
                "a destroy",
            ],
            m_calls
        );
    }

    [Fact]
    public void Names_are_found_by_path_and_depth_first()
    {
        var root = new SceneObject("root").transform;
        var first = new SceneObject("first", root).transform;
        var inner = new SceneObject("twin", first).transform;
        var outer = new SceneObject("twin", root).transform;
        inner.sceneObject.SetActive(false);
        // The search goes down into "first" before it looks at the next child, so the deeper twin
        // wins, though it is inactive. Find looks only at direct children for a plain name.
        Assert.Same(inner, root.FindDeep("twin"));
        Assert.Same(outer, root.Find("twin"));
        Assert.Same(inner, Scenes.Find("root/first/twin"));
        Assert.Null(root.Find("first/none"));
        // Now the other twin comes first among the children and is met before "first" is entered.
        outer.SetAsFirstSibling();
        Assert.Same(outer, Scenes.FindDeep("twin"));
    }

    private sealed class Thrower : Behaviour
    {
        protected internal override void OnCreate() => throw new InvalidOperationException("at birth");

        protected internal override void Update() => throw new InvalidOperationException("each frame");

        protected internal override void OnDestroy() => throw new InvalidOperationException("at the end");
    }

    [Fact]
    public void A_callback_that_throws_is_logged_once_with_its_place_and_ends_alone()
    {
        var bad = new SceneObject("bad").AddComponent<Thrower>();
        new SceneObject("good").AddComponent<Recorder>();
        // Update throws in the first of three frames, yet Errors gets a single entry for it, and
        // the other object still gets its callbacks.
        Engine.Step(frames: 3);
        Assert.Equal("good late", m_calls[^1]);
        EngineObject.Destroy(bad.sceneObject);
        // The comparison with null is true for a destroyed object, though the reference itself
        // isn't null.
        Assert.True(bad == null);
        // The message is what follows the last colon; before it stand the type and the object's
        // name.
        Assert.Equal(["at birth", "each frame", "at the end"], Errors.Select(entry => entry.text.Split(": ")[^1]));
        Assert.All(Errors, entry => Assert.StartsWith("Thrower on 'bad'", entry.text));
        Assert.Contains(nameof(Thrower), Errors[1].stack);
        Errors.Clear();
    }

    private sealed class Rescuer : Behaviour
    {
        public Transform? treasure;

        /// <summary>
        /// Moves the treasure to the top level while its old parent is being destroyed, which takes
        /// it out of the destruction.
        /// </summary>
        protected internal override void OnDestroy() => treasure!.SetParent(null);
    }

    [Fact]
    public void A_child_that_saves_itself_keeps_no_sibling_from_its_end()
    {
        var top = new SceneObject("top");
        var survivor = new SceneObject("survivor", top.transform).AddComponent<Rescuer>();
        // It saves itself, so the list of children changes while it is being gone through. The
        // sibling after it must not be skipped.
        survivor.treasure = survivor.transform;
        new SceneObject("sibling", top.transform).AddComponent<Recorder>();
        EngineObject.Destroy(top);
        Assert.Equal("sibling destroy", m_calls[^1]);
    }

    [Fact]
    public void Destroying_takes_all_below_along_but_for_what_a_callback_saves()
    {
        var top = new SceneObject("top");
        var child = new SceneObject("child", top.transform).AddComponent<Recorder>();
        var treasure = new SceneObject("treasure", top.transform).AddComponent<Recorder>();
        top.AddComponent<Rescuer>().treasure = treasure.transform;
        m_calls.Clear();

        EngineObject.Destroy(top);
        // Reading sceneObject of a destroyed component gives a destroyed object and doesn't throw.
        Assert.True(top == null && child == null && child!.sceneObject == null);
        Assert.False(treasure == null);
        // All below is disabled first, then OnDestroy goes from the top down. So the parent's
        // callback can still save the treasure, which is enabled again before the child is
        // destroyed.
        Assert.Equal(["child disable", "treasure disable", "treasure enable", "child destroy"], m_calls);
        Assert.Equal([treasure.transform], Scenes.roots);
        Assert.True(new SceneObject().GetInstanceID() > treasure.GetInstanceID());
    }

    [Fact]
    public void A_new_parent_leaves_the_place_in_the_world_as_it_was_unless_told_otherwise()
    {
        var turned = new SceneObject("turned").transform;
        turned.localPosition = new Vector3(5, 0, 0);
        turned.localEulerAngles = new Vector3(0, 90, 0);
        turned.localScale = new Vector3(2, 2, 2);
        var thing = new SceneObject("thing").transform;
        thing.position = new Vector3(1, 2, 3);

        thing.SetParent(turned);
        // The parent's scale of 2 is made up for by a local scale of one half.
        Assert.True(thing.position == new Vector3(1, 2, 3) && thing.lossyScale == Vector3.one && thing.localScale == Vector3.one / 2);
        thing.SetParent(null);
        thing.SetParent(turned, false);
        // With false the local values stay: (1, 2, 3) doubled is (2, 4, 6), turned by 90 degrees
        // around y it is (6, 4, -2), and moved by 5 along x it is (11, 4, -2).
        Assert.True(thing.localPosition == new Vector3(1, 2, 3) && thing.position == new Vector3(11, 4, -2));
        // An object can't be put below its own child, which would close a ring.
        Assert.Throws<InvalidOperationException>(() => turned.SetParent(thing));
    }

    private sealed class Card : Behaviour
    {
        public Transform? icon,
            table;
        public string[] words = [];
        public List<Component> parts = [];

        [NotCloned]
        public List<string> guests = [];
        public Action? clicked;
        public int wokenWith;

        /// <summary>
        /// Notes how many words are there at this moment, which shows whether a clone has its
        /// fields before OnCreate runs.
        /// </summary>
        protected internal override void OnCreate() => wokenWith = words.Length;
    }

    [Fact]
    public void A_clone_keeps_name_and_state_and_points_into_itself()
    {
        var table = new SceneObject("table").transform;
        var card = new SceneObject("card", table).AddComponent<Card>();
        var icon = new SceneObject("icon", card.transform) { layer = 3 }.transform;
        icon.localPosition = Vector3.up;
        icon.sceneObject.SetActive(false);
        card.icon = icon;
        card.table = table;
        card.words = ["a", "b"];
        card.enabled = false;
        card.parts.Add(icon);
        card.guests.Add("x");
        card.clicked = () => { };

        var copy = card.sceneObject.Clone().GetComponent<Card>()!;
        // The original woke with 0 words, the copy with 2: fields are copied before OnCreate.
        Assert.Equal(("card", 2, false), (copy.name, copy.wokenWith, copy.enabled));
        Assert.Null(copy.transform.parent);
        // References to objects within the clone lead to their copies, also inside lists; the
        // table lies outside and stays the same one.
        Assert.Same(copy.transform.Find("icon"), copy.icon);
        Assert.Same(copy.icon, copy.parts.Single());
        Assert.Same(table, copy.table);
        Assert.True(copy.icon!.localPosition == Vector3.up && copy.icon.sceneObject is { layer: 3, activeSelf: false });
        // The array is copied too, so changing it leaves the original alone. Neither the marked
        // list nor the delegate comes along.
        copy.words[0] = "changed";
        Assert.Equal(("a", 0, true), (card.words[0], copy.guests.Count, copy.clicked is null));
    }

    [Fact]
    public void A_scene_takes_the_place_of_the_last_but_for_survivors()
    {
        Scenes.Register("hall", () => new SceneObject("hall root"));
        Scenes.Register("tower", BuildTower);
        new SceneObject("host").SurviveSceneChange();
        Scenes.Load("hall");
        Engine.Step();
        var load = Scenes.Load("tower");
        // One step runs the builder up to its first yield, whose value becomes the progress. The
        // next runs it to its end and finishes the load.
        Engine.Step();
        Assert.Equal((0.5f, false), (load.progress, load.isDone));
        Engine.Step();
        Assert.Equal((1f, true, "tower"), (load.progress, load.isDone, Scenes.current));
        // The hall's root went with its scene; the host stayed because it was marked to survive.
        Assert.Equal(["host", "stairs"], Scenes.roots.Select(root => root.name));
        // An unknown name throws from Load itself, not in a later frame.
        Assert.Throws<ArgumentException>(() => Scenes.Load("cellar"));

        static IEnumerable<float> BuildTower()
        {
            yield return 0.5f;
            new SceneObject("stairs");
        }
    }
}
