namespace Holm.Battle;

/// <summary>A turned rectangle: its corners in order, and what they span.</summary>
public struct BoxVer
{
    public TSVector2 ver0;
    public TSVector2 ver1;
    public TSVector2 ver2;
    public TSVector2 ver3;
    public TSVector2 min;
    public TSVector2 max;
}

/// <summary>A rectangle along the axes, from its lowest corner round to the highest and back.</summary>
public struct AABBBoxVer
{
    public TSVector2 ver0;
    public TSVector2 ver1;
    public TSVector2 ver2;
    public TSVector2 ver3;

    public readonly TSVector2 Min => ver0;
    public readonly TSVector2 Max => ver2;

    public void AddOffset(TSVector2 offset)
    {
        ver0 += offset;
        ver1 += offset;
        ver2 += offset;
        ver3 += offset;
    }
}
