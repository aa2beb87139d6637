namespace Holm.Engine;

/// <summary>
/// What a camera is about to draw, in order. Neighbours with the same texture, material, clip and mask become one draw call.
/// Positions are world positions.
/// </summary>
public sealed class DrawList
{
    /// <summary>Room for one four-cornered piece, to be filled at once; its corners run lower left, upper left, upper right, lower right.</summary>
    public Span<Vertex> AddQuad(Texture? texture, Material? material = null) => throw new NotImplementedException();

    /// <summary>Room for a free triangle mesh; the indices count from 0.</summary>
    public Span<Vertex> AddMesh(int vertexCount, ReadOnlySpan<ushort> indices, Texture? texture, Material? material = null) => throw new NotImplementedException();

    /// <summary>Until the matching pop, only what lies inside the given world rectangle shows; nested clips cut each other.</summary>
    public void PushClip(Rect world) => throw new NotImplementedException();
    public void PopClip() => throw new NotImplementedException();

    /// <summary>What is added until BeginMasked is a stencil: from there to EndMask only what lies on its opaque pixels shows.</summary>
    public void BeginMask(bool showMask) => throw new NotImplementedException();
    public void BeginMasked() => throw new NotImplementedException();
    public void EndMask() => throw new NotImplementedException();
}
