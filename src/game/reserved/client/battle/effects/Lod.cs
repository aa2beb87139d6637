/*
 * Switches the objects in m_lowSceneObjects on or off together through Show.
 */
namespace Holm.Game;

public sealed partial class LodBehaviourEx
{
    public void ShowLowObjects(bool bShow) => Show(m_lowSceneObjects, bShow);
}
