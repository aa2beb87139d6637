namespace Holm.Engine;

/// <summary>What an animator leaves undone while nothing that it moves is drawn.</summary>
public enum AnimatorCullingMode
{
    AlwaysAnimate,

    /// <summary>Its time, states and events go on; its parts stay where they are.</summary>
    CullUpdateTransforms,
    CullCompletely,
}

/// <summary>Moves an object and its parts as its controller says; the game turns the parameters.</summary>
public sealed class Animator : Behaviour
{
    private static readonly Dictionary<string, int> s_ids = [];
    private static readonly List<Behaviour> s_below = [];

    [NotCloned]
    private readonly Dictionary<int, float> m_values = [];

    [NotCloned]
    private readonly HashSet<int> m_triggers = [];

    [NotCloned]
    private readonly List<Part> m_parts = [];

    [NotCloned]
    private AnimatorMotion? m_state;
    private AnimatorController? m_controller;

    public AnimatorController? controller
    {
        get => m_controller;
        set
        {
            m_controller = value;
            Rebind();
        }
    }

    public float speed { get; set; } = 1;
    public AnimatorCullingMode cullingMode { get; set; }

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public bool useUnscaledTime { get; set; }

    /// <summary>The name of the state it is in.</summary>
    public string state { get; private set; } = "";

    /// <summary>Seconds in that state.</summary>
    public float time { get; private set; }

    /// <summary>Called with the number of each event that its time passes.</summary>
    public event Action<int>? Event;

    /// <summary>The number that stands for a parameter's name.</summary>
    public static int StringToHash(string name) => s_ids.TryGetValue(name, out var id) ? id : s_ids[name] = s_ids.Count + 1;

    public void SetBool(int id, bool value) => m_values[id] = value ? 1 : 0;

    public void SetInteger(int id, int value) => m_values[id] = value;

    public void SetFloat(int id, float value) => m_values[id] = value;

    public void SetBool(string name, bool value) => SetBool(StringToHash(name), value);

    public void SetInteger(string name, int value) => SetInteger(StringToHash(name), value);

    public void SetFloat(string name, float value) => SetFloat(StringToHash(name), value);

    public float GetFloat(int id) => m_values.GetValueOrDefault(id);

    public bool GetBool(int id) => GetFloat(id) != 0;

    /// <summary>A parameter that is 1 until it has opened a way.</summary>
    public void SetTrigger(int id)
    {
        m_values[id] = 1;
        m_triggers.Add(id);
    }

    public void SetTrigger(string name) => SetTrigger(StringToHash(name));

    public void ResetTrigger(int id)
    {
        m_values[id] = 0;
        m_triggers.Remove(id);
    }

    /// <summary>Enters a state at once.</summary>
    public void Play(string name)
    {
        if (m_controller is null)
            return;
        if (!m_controller.states.TryGetValue(name, out m_state))
            throw new ArgumentException($"animator of '{this.name}' has no state '{name}'");
        (state, time) = (name, 0);
        PutBack();
        foreach (var (path, move) in m_state.parts)
            PartAt(path).Move = move;
        Pose();
    }

    /// <summary>Begins anew: parts where they were, parameters 0, the first state.</summary>
    public void Rebind()
    {
        PutBack();
        m_parts.Clear();
        m_values.Clear();
        m_triggers.Clear();
        m_state = null;
        // Before it is switched on, its parts may still be missing.
        if (isActiveAndEnabled)
            Begin();
    }

    /// <summary>Lets time pass for it by hand, besides what the frames do.</summary>
    public void Update(float seconds) => Advance(seconds, poses: true);

    protected internal override void OnEnable()
    {
        if (m_state is null)
            Begin();
    }

    protected internal override void Update()
    {
        var poses = cullingMode == AnimatorCullingMode.AlwaysAnimate || IsDrawn();
        if (poses || cullingMode != AnimatorCullingMode.CullCompletely)
            Advance(useUnscaledTime ? Time.unscaledDeltaTime : Time.deltaTime, poses);
    }

    private bool IsDrawn()
    {
        sceneObject.GetComponentsInChildren(s_below);
        var isDrawn = s_below.Exists(static part => part.isActiveAndEnabled && part is Graphic or Renderer { isVisible: true });
        s_below.Clear();
        return isDrawn;
    }

    private void Advance(float seconds, bool poses)
    {
        if (m_state is null)
            return;
        seconds *= speed;
        var before = time;
        time += seconds;
        CallOut(m_state, before, time);
        if (m_state.loop && time >= m_state.length && m_state.length > 0)
        {
            time %= m_state.length;
            CallOut(m_state, 0, time);
        }
        if (poses)
            Pose();
        if (FindWay() is not { } way)
            return;
        foreach (var parameter in way.when.Keys)
            if (m_triggers.Contains(StringToHash(parameter)))
                ResetTrigger(StringToHash(parameter));
        Play(way.to);
    }

    private void Begin()
    {
        if (m_controller is { } controller)
            Play(controller.start);
    }

    private void CallOut(AnimatorMotion motion, float from, float to)
    {
        foreach (var marked in motion.events)
            if (marked.at >= from && marked.at < to)
                Event?.Invoke(marked.id);
    }

    private AnimatorWay? FindWay() => FindWay(m_controller!.always) ?? FindWay(m_state!.next);

    private AnimatorWay? FindWay(AnimatorWay[] ways)
    {
        foreach (var way in ways)
            if (way.to != state && IsOpen(way))
                return way;
        return null;
    }

    private bool IsOpen(AnimatorWay way)
    {
        foreach (var (parameter, value) in way.when)
            if (GetFloat(StringToHash(parameter)) != value)
                return false;
        return way.when.Count > 0 || !m_state!.loop && time >= m_state.length;
    }

    private void Pose()
    {
        foreach (var part in m_parts)
            part.Pose(time);
    }

    private void PutBack()
    {
        foreach (var part in m_parts)
            part.PutBack();
    }

    private Part PartAt(string path)
    {
        foreach (var known in m_parts)
            if (known.Path == path)
                return known;
        var place =
            path == "" ? transform : transform.Find(path) ?? throw new ArgumentException($"'{name}' has no part '{path}' to animate");
        var part = new Part(path, place);
        m_parts.Add(part);
        return part;
    }

    /// <summary>An animated object below, and how it was placed before.</summary>
    private sealed class Part(string path, Transform place)
    {
        private readonly Vector3 m_position = PositionOf(place),
            m_scale = place.localScale;
        private readonly Quaternion m_rotation = place.localRotation;
        private readonly IFaded? m_faded = place.GetComponent<IFaded>();
        private readonly ITinted? m_tinted = place.GetComponent<ITinted>();
        private readonly float m_alpha = place.GetComponent<IFaded>()?.alpha ?? place.GetComponent<ITinted>()?.color.a ?? 1;

        public string Path => path;
        public PartMove? Move { get; set; }

        public void Pose(float time)
        {
            if (Move is not { } move || place == null)
                return;
            if (move.x is not null || move.y is not null)
                MoveTo(m_position + new Vector3(At(move.x, time, 0), At(move.y, time, 0), 0));
            if (move.turn is { } turn)
                place.localRotation = m_rotation * Quaternion.Euler(0, 0, turn.Evaluate(time));
            if (move.scale is not null || move.scaleX is not null || move.scaleY is not null)
            {
                var scale = At(move.scale, time, 1);
                place.localScale = Vector3.Scale(
                    m_scale,
                    new Vector3(scale * At(move.scaleX, time, 1), scale * At(move.scaleY, time, 1), 1)
                );
            }
            if (move.alpha is { } alpha)
                Fade(alpha.Evaluate(time));
        }

        public void PutBack()
        {
            if (Move is not { } move || place == null)
                return;
            if (move.x is not null || move.y is not null)
                MoveTo(m_position);
            if (move.turn is not null)
                place.localRotation = m_rotation;
            if (move.scale is not null || move.scaleX is not null || move.scaleY is not null)
                place.localScale = m_scale;
            if (move.alpha is not null)
                Fade(1);
            Move = null;
        }

        // On a canvas it is counted from the anchors, which go with the size of the window.
        private static Vector3 PositionOf(Transform place) => place is IAnchored anchored ? anchored.anchoredPosition : place.localPosition;

        private void MoveTo(Vector3 position)
        {
            if (place is IAnchored anchored)
                anchored.anchoredPosition = position;
            else
                place.localPosition = position;
        }

        private static float At(Curve? curve, float time, float otherwise) => curve?.Evaluate(time) ?? otherwise;

        private void Fade(float alpha)
        {
            if (m_faded is not null)
                m_faded.alpha = m_alpha * alpha;
            else if (m_tinted is not null)
                m_tinted.color = m_tinted.color with { a = m_alpha * alpha };
        }
    }
}
