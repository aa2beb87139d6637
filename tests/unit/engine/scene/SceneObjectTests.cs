namespace Holm.Engine.Tests;

public sealed class SceneObjectTests : EngineTest
{
    private readonly List<string> m_calls = Recorder.Calls;

    public SceneObjectTests() => m_calls.Clear();

    private sealed class Recorder : Behaviour
    {
        public static readonly List<string> Calls = [];

        protected override void OnCreate() => Calls.Add($"{name} create");
        protected override void OnEnable() => Calls.Add($"{name} enable");
        protected override void Start() => Calls.Add($"{name} start");
        protected override void FixedUpdate() => Calls.Add($"{name} fixed");
        protected override void Update() => Calls.Add($"{name} update");
        protected override void LateUpdate() => Calls.Add($"{name} late");
        protected override void OnDisable() => Calls.Add($"{name} disable");
        protected override void OnDestroy() => Calls.Add($"{name} destroy");
    }

    [Fact]
    public void Callbacks_come_in_order_and_only_to_active_objects()
    {
        var home = new SceneObject("home");
        home.SetActive(false);
        new SceneObject("a", home.transform).AddComponent<Recorder>();
        Engine.Step();
        Assert.Equal(["a create"], m_calls);

        home.SetActive(true);
        Engine.Step();
        Engine.Step();
        home.SetActive(false);
        Engine.Step();
        home.SetActive(true);
        EngineObject.Destroy(home);
        Engine.Step();
        Assert.Equal(
            ["a create", "a enable", "a start", "a fixed", "a update", "a late", "a fixed", "a update", "a late", "a disable", "a enable", "a disable", "a destroy"],
            m_calls);
    }

    [Fact]
    public void Names_are_found_by_path_and_depth_first()
    {
        var root = new SceneObject("root").transform;
        var first = new SceneObject("first", root).transform;
        var inner = new SceneObject("twin", first).transform;
        var outer = new SceneObject("twin", root).transform;
        inner.sceneObject.SetActive(false);
        Assert.Same(inner, root.FindDeep("twin"));
        Assert.Same(outer, root.Find("twin"));
        Assert.Same(inner, Scenes.Find("root/first/twin"));
        Assert.Null(root.Find("first/none"));
        outer.SetAsFirstSibling();
        Assert.Same(outer, Scenes.FindDeep("twin"));
    }
}
