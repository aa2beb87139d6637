namespace Holm.Game;

public sealed partial class ChapterDetailUI
{
    /// <summary>The switch to the same chapter of the other type; it starts hidden.</summary>
    public void SetTabShow(bool isShow) => m_tfBtnLayout.sceneObject.SetActive(isShow);
}
