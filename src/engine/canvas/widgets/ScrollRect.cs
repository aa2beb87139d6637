namespace Holm.Engine;

/// <summary>What happens at the end of the content: nothing, it gives way and springs back, or it stops.</summary>
public enum MovementType
{
    Unrestricted,
    Elastic,
    Clamped,
}

/// <summary>A window onto something bigger, which the player moves by dragging. The content lies in a rectangle that usually cuts it with a mask.</summary>
public class ScrollRect : Behaviour, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    private const float WheelStep = 80;

    // The time in which a turn of the wheel has gone most of its way.
    private const float GlideTime = 0.07f;

    // Units a second: what is faster is caught by a press, and the press is spent on that.
    private const float FlightSpeed = 150;

    // Units a second: slower than this it looks for a place to rest.
    private const float SnapSpeed = 145;

    private Vector2 m_grabbedAt,
        m_contentAt,
        m_last;
    private bool m_isDragged;
    private Vector2 m_velocity;

    // The way that the wheel has still to go.
    private Vector2 m_glide;

    /// <summary>Leaves a drag that begins sideways to what it lies in, such as a row of pages.</summary>
    public bool passesSideways { get; set; }

    /// <summary>What is moved: its first child unless set.</summary>
    public RectTransform? content
    {
        get =>
            field != null ? field
            : transform.childCount > 0 ? transform.GetChild(0) as RectTransform
            : null;
        set;
    }

    /// <summary>The rectangle that the content is seen through: its parent.</summary>
    public RectTransform viewport => content != null && content.parent is RectTransform view ? view : (RectTransform)transform;

    public bool horizontal { get; set; } = true;
    public bool vertical { get; set; } = true;
    public MovementType movementType { get; set; } = MovementType.Elastic;

    /// <summary>Seconds it takes to spring back.</summary>
    public float elasticity { get; set; } = 0.1f;

    /// <summary>Keeps moving when it is let go.</summary>
    public bool inertia { get; set; } = true;

    /// <summary>The part of its speed that is left after a second.</summary>
    public float decelerationRate { get; set; } = 0.135f;

    /// <summary>Comes to rest at multiples of this distance from the start, as pages do; 0 for anywhere.</summary>
    public Vector2 snapStep { get; set; }

    /// <summary>Units a second.</summary>
    public Vector2 velocity
    {
        get => m_velocity;
        set => m_velocity = value;
    }

    /// <summary>Tells the new position each time the content moved.</summary>
    public Signal<Vector2> onValueChanged { get; } = new();

    /// <summary>(0, 0) shows the lower left end of the content, (1, 1) the upper right one.</summary>
    public Vector2 normalizedPosition
    {
        get => new(GetPosition(0), GetPosition(1));
        set => (horizontalNormalizedPosition, verticalNormalizedPosition) = (value.x, value.y);
    }

    public float horizontalNormalizedPosition
    {
        get => GetPosition(0);
        set => SetPosition(0, value);
    }

    public float verticalNormalizedPosition
    {
        get => GetPosition(1);
        set => SetPosition(1, value);
    }

    public void StopMovement() => m_velocity = m_glide = Vector2.zero;

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (content == null)
            return;
        StopMovement();
        m_grabbedAt = e.In(viewport);
        m_contentAt = content.anchoredPosition;
        m_isDragged = true;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!m_isDragged || content == null)
            return;
        var moved = e.In(viewport) - m_grabbedAt;
        var at = m_contentAt + new Vector2(horizontal ? moved.x : 0, vertical ? moved.y : 0);
        if (movementType != MovementType.Unrestricted)
        {
            var over = FindExcess(at - content.anchoredPosition);
            at += over;
            if (movementType == MovementType.Elastic)
                at -= new Vector2(GiveWay(over.x, viewport.rect.width), GiveWay(over.y, viewport.rect.height));
        }
        content.anchoredPosition = at;
    }

    public virtual void OnEndDrag(PointerEvent e) => m_isDragged = false;

    public virtual void OnScroll(PointerEvent e)
    {
        if (content == null)
            return;
        // Where there is nothing above or below, an ordinary wheel goes sideways.
        var sideways = e.scrollSideways + (vertical ? 0 : e.scroll);
        m_glide += FindWay(sideways, e.scroll);
        m_velocity = Vector2.zero;
    }

    protected internal override void OnDisable()
    {
        m_isDragged = false;
        StopMovement();
    }

    protected internal override void LateUpdate()
    {
        if (content == null || Time.unscaledDeltaTime <= 0)
            return;
        if (m_isDragged)
            TrackSpeed(content.anchoredPosition);
        else
            MoveOn(content);
        if (content.anchoredPosition != m_last)
            onValueChanged.Invoke(normalizedPosition);
        m_last = content.anchoredPosition;
    }

    /// <summary>The player moves it: by a drag, by the speed that he has given it, or by the wheel.</summary>
    public bool isMoving => m_isDragged || m_velocity != Vector2.zero || isGliding;

    /// <summary>It is on its way after a turn of the wheel.</summary>
    internal bool isGliding => m_glide != Vector2.zero;

    /// <summary>Turns of the wheel that move it by a part of its view or a little more.</summary>
    internal float CountNotches(float views) =>
        MathF.Floor(views * (vertical ? viewport.rect.height : viewport.rect.width) / WheelStep) + 1;

    internal bool hasMoreUpright => vertical && content != null && ContentRect().height > viewport.rect.height;

    /// <summary>Stops all lists around a place that a press lands on; true when one of them was in flight.</summary>
    internal static bool Catch(SceneObject? target)
    {
        var isCaught = false;
        for (var at = target == null ? null : target.transform; at is not null; at = at.parent)
        {
            if (at.GetComponent<ScrollRect>() is not { isActiveAndEnabled: true } list)
                continue;
            isCaught |= list.m_velocity.magnitude + list.m_glide.magnitude / GlideTime > FlightSpeed;
            list.StopMovement();
        }
        return isCaught;
    }

    /// <summary>Whether a turn of the wheel would move it, the way it is turned.</summary>
    internal bool CanFollow(PointerEvent turn) => content != null && FindWay(turn.scrollSideways, turn.scroll).magnitude > 0.5f;

    /// <summary>How far it can still go when the wheel is turned by so many notches. Without an end it is led by somebody else.</summary>
    private Vector2 FindWay(float sideways, float upright)
    {
        // One notch turns one page.
        var step = new Vector2(Math.Max(WheelStep, snapStep.x), Math.Max(WheelStep, snapStep.y));
        var way = Vector2.Scale(step, new Vector2(horizontal ? sideways : 0, vertical ? -upright : 0));
        return movementType == MovementType.Unrestricted ? Vector2.zero : way + FindExcess(m_glide + way);
    }

    /// <summary>Finds the place to rest near a distance from the start, in place of the step.</summary>
    internal Func<float, float>? FindRest { get; set; }

    private void TrackSpeed(Vector2 at)
    {
        if (!inertia)
            return;
        var now = (at - m_last) / Time.unscaledDeltaTime;
        m_velocity = Vector2.Lerp(m_velocity, now, Time.unscaledDeltaTime * 10);
    }

    private void MoveOn(RectTransform moving)
    {
        if (isGliding)
        {
            Glide(moving);
            return;
        }
        var over = movementType == MovementType.Unrestricted ? Vector2.zero : FindExcess(Vector2.zero);
        if (over == Vector2.zero && Snap(moving))
            return;
        if (over == Vector2.zero && m_velocity == Vector2.zero)
            return;
        var move = new Vector2(MoveOn(ref m_velocity.x, over.x), MoveOn(ref m_velocity.y, over.y));
        moving.anchoredPosition += move;
        if (movementType == MovementType.Clamped)
            moving.anchoredPosition += FindExcess(Vector2.zero);
    }

    private void Glide(RectTransform moving)
    {
        var step = m_glide.magnitude < 0.5f ? m_glide : m_glide * (1 - MathF.Exp(-Time.unscaledDeltaTime / GlideTime));
        moving.anchoredPosition += step;
        m_glide -= step;
    }

    private bool Snap(RectTransform moving)
    {
        var (view, shown) = (viewport.rect, ContentRect());
        var way = new Vector2(
            -WayToRest(view.x - shown.x, shown.width - view.width, horizontal ? snapStep.x : 0, m_velocity.x, horizontal),
            WayToRest(shown.yMax - view.yMax, shown.height - view.height, vertical ? snapStep.y : 0, m_velocity.y, vertical)
        );
        if (way == Vector2.zero)
            return false;
        m_velocity = Vector2.zero;
        moving.anchoredPosition += way.magnitude < 0.01f ? way : way * (1 - MathF.Exp(-12 * Time.unscaledDeltaTime));
        return true;
    }

    private float WayToRest(float from, float hidden, float step, float speed, bool moves)
    {
        if (!moves || hidden <= 0 || FindRest is null && step <= 0 || MathF.Abs(speed) > SnapSpeed)
            return 0;
        var rest = FindRest is { } find ? find(from) : MathF.Round(from / step) * step;
        return Math.Clamp(rest, 0, hidden) - from;
    }

    /// <summary>The way along one axis in this frame: back from beyond the end, or on with what speed is left.</summary>
    private float MoveOn(ref float speed, float over)
    {
        var time = Time.unscaledDeltaTime;
        if (over != 0 && movementType == MovementType.Elastic)
        {
            var way = Spring(ref speed, over, elasticity, time);
            if (MathF.Abs(over - way) > 0.1f || MathF.Abs(speed) > 1)
                return way;
            speed = 0;
            return over;
        }
        speed *= inertia ? MathF.Pow(decelerationRate, time) : 0;
        if (MathF.Abs(speed) < 1)
            speed = 0;
        return speed * time;
    }

    /// <summary>A step of a spring that swings as little as possible towards a point at a distance.</summary>
    private static float Spring(ref float speed, float distance, float seconds, float time)
    {
        var pull = 2 / seconds;
        var decay = MathF.Exp(-pull * time);
        var swing = (speed - pull * distance) * time;
        speed = (speed - pull * swing) * decay;
        return distance + (-distance + swing) * decay;
    }

    /// <summary>How far the content would have to go back after a move to fill the view again. Content smaller than the view stays at the upper left.</summary>
    private Vector2 FindExcess(Vector2 move)
    {
        var (view, shown) = (viewport.rect, ContentRect());
        var (x, y) = (shown.x + move.x, shown.y + move.y);
        return new Vector2(
            !horizontal ? 0
                : x > view.x || shown.width <= view.width ? view.x - x
                : Math.Max(0, view.xMax - x - shown.width),
            !vertical ? 0
                : y + shown.height < view.yMax || shown.height <= view.height ? view.yMax - y - shown.height
                : Math.Min(0, view.y - y)
        );
    }

    private Rect ContentRect()
    {
        var (at, scale, own) = (content!.localPosition, content.localScale, content.rect);
        return new Rect(at.x + own.x * scale.x, at.y + own.y * scale.y, own.width * scale.x, own.height * scale.y);
    }

    // The further the content is pulled beyond its end, the less it follows, up to the size of the view.
    private static float GiveWay(float over, float view) =>
        over == 0 || view <= 0 ? 0 : (1 - 1 / (MathF.Abs(over) * 0.55f / view + 1)) * view * MathF.Sign(over);

    private float GetPosition(int axis)
    {
        if (content == null)
            return 0;
        var (view, shown) = (viewport.rect, ContentRect());
        var (hidden, before) = axis == 0 ? (shown.width - view.width, view.x - shown.x) : (shown.height - view.height, view.y - shown.y);
        return hidden <= 0 ? axis : Math.Clamp(before / hidden, 0, 1);
    }

    private void SetPosition(int axis, float value)
    {
        if (content == null)
            return;
        Canvas.ForceUpdateCanvases();
        StopMovement();
        var (view, shown) = (viewport.rect, ContentRect());
        var hidden = axis == 0 ? shown.width - view.width : shown.height - view.height;
        if (hidden <= 0)
            content.anchoredPosition += FindExcess(Vector2.zero);
        else
            content.anchoredPosition +=
                axis == 0 ? new Vector2(view.x - shown.x - value * hidden, 0) : new Vector2(0, view.y - shown.y - value * hidden);
    }
}
