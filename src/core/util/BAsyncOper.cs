namespace Holm.Core;

/// <summary>
/// Token of an owner's asynchronous loads. The loader keeps <see cref="CurrOperId"/> and drops the callback when that id is no longer valid:
/// after a newer load began, or the owner cancelled.
/// </summary>
public sealed class BAsyncOper
{
    private uint m_sessId;

    public uint CurrOperId => m_sessId;

    public void Begin() => m_sessId++;

    public void Cancel() => m_sessId++;

    public bool IsCurrOperValid(uint operId) => operId == m_sessId;
}
