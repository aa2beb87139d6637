/*
 * Binds a click handler with an optional extra parameter, and scales the icon evenly on all axes.
 */
namespace Holm.Game;

public sealed partial class SkillItem
{
    public void BindClickItem(Action<SkillItem>? action, object? eParam1 = null) => BindClickEvent(action, eParam1);

    public void SetIconImageScale(float scale) => m_imgIccn.transform.localScale = Vector3.one * scale;
}
