namespace Holm.Battle;

public enum ActorMoveType
{
    MoveDirect,
    MoveBezier,
}

/// <summary>Asks an actor to walk. The sender keeps it and may use it again.</summary>
public sealed class MoveCmptParam
{
    public List<TSVector> movePath = [];
    public ActorMoveType moveType = ActorMoveType.MoveBezier;
    public FP distance;
    public FP m_firstX;
    public FP m_firstY;
    public FP m_secondX;
    public FP m_secondY;
    public FP m_nultiple;
    public bool m_HasEndPos;

    public void AddPath(TSVector pos) => movePath.Add(pos);
}
