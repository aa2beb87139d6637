namespace Holm.Game;

public sealed partial class UISimpleSorting
{
    /// <summary>Sorts again if a child is gone or has another length.</summary>
    public void UpdateSorting()
    {
        foreach (var (child, length) in m_placed)
        {
            if (child != null && LengthOf(child) == length)
                continue;
            ForceSorting();
            return;
        }
    }
}
