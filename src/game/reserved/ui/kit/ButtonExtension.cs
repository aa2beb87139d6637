/*
 * Holds one double-click action, so adding a second replaces the first.
 */
namespace Holm.Game;

public sealed partial class ButtonExtension
{
    public void AddOnDoubleClick(Action action) => m_onDoubleClick = action;
}
