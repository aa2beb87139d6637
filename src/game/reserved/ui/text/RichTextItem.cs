/*
 * Replaces the item's extra data as a whole; null clears it.
 */
namespace Holm.Game;

public sealed partial class RichTextItem
{
    public void UpdateExData(object? parmValue) => m_exData = parmValue;
}
