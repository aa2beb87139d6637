/*
 * Pops a panel up over a dimmed screen as soon as it is created; its close, later and fill buttons
 * all play the same way out, after which the object destroys itself.
 */
namespace Holm.Game;

/// <summary>A dialog that pops up over the screen and goes away again.</summary>
[Template("ConfirmDialogGallery")]
internal sealed partial class ConfirmDialogGallery : Behaviour
{
    protected override void OnCreate()
    {
        ((ITemplateMembers)this).Bind(transform);
        m_rectBg.localScale = Vector3.one * 0.82f;
        Tween.Scale(m_rectBg.sceneObject, Vector3.one, 0.22f).SetEase(Ease.OutBack);
        m_imgDim.color = Color.white with { a = 0 };
        Tween.Alpha(m_imgDim.sceneObject, 1, 0.16f);
    }

    private void OnClickCloseBtn() => Close();

    private void OnClickLaterBtn() => Close();

    private void OnClickFillBtn() => Close();

    private void Close()
    {
        Tween.Scale(m_rectBg.sceneObject, Vector3.one * 0.9f, 0.12f).SetEase(Ease.InQuad);
        Tween.Alpha(m_rectBg.sceneObject, 0, 0.12f).SetEase(Ease.InQuad);
        // The three tweens last equally long, so the panel has shrunk and faded when this one
        // removes everything.
        Tween.Alpha(m_imgDim.sceneObject, 0, 0.12f).OnComplete(() => Destroy(sceneObject));
    }
}
