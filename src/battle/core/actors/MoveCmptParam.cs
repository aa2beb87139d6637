namespace Holm.Battle;

public enum ActorMoveType
{
    MoveDirect,
    MoveBezier,
}

/// <summary>Asks an actor to walk. The sender keeps it and may use it again.</summary>
public sealed class MoveCmptParam
{
    /// <summary>Followers add a point a second: room for a walk across the field.</summary>
    internal const int UsualPath = 24;

    public readonly List<TSVector> movePath = new(UsualPath);
    public ActorMoveType moveType = ActorMoveType.MoveBezier;
    public FP distance;

    // The control points of a curve, on the ground, and its number of pieces.
    public FP m_firstX;
    public FP m_firstY;
    public FP m_secondX;
    public FP m_secondY;
    public FP m_nultiple;

    /// <summary>The actor keeps walking in its last place: nobody is told that it has arrived.</summary>
    public bool m_HasEndPos;

    public void AddPath(TSVector pos) => movePath.Add(pos);
}
