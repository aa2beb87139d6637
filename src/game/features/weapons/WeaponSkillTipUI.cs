namespace Holm.Game;

/// <summary>A few words in a bubble above what was tapped: a skill, or the weapon itself.</summary>
[Template("WeaponSkillTipUI")]
public sealed partial class WeaponSkillTipUI : UIWindow
{
    /// <summary>How far from the middle the bubble may hang and still be whole on the screen.</summary>
    private const float Reach = 135;

    public static void Show(BuildConfig? build, Transform at)
    {
        if (build != null)
            Show(build.Name, build.Desc, at);
    }

    /// <summary>A skill that a text links to. There is nothing to point at, so the bubble stands in the middle.</summary>
    public static void ShowLinked(BuildConfig build, int level) =>
        Show(level > 0 ? G.R(Texts.Weapons.GunStep, level, build.Name) : build.Name, build.Desc, null);

    public static void Show(string title, string text, Transform? at) =>
        UISys.Mgr.ShowNoTweenWindow<WeaponSkillTipUI>(tip => tip.Init(title, text, at));

    public override ModalType GetModalType() => ModalType.TransparentHaveClose;

    private void Init(string title, string text, Transform? at)
    {
        m_textSkillName.text = title;
        m_textSkillDesc.text = text;
        m_imgTail.sceneObject.SetActive(at != null);
        m_tfSkillInfo.position = (at ?? m_transform).position;
        var x = m_tfSkillInfo.anchoredPosition.x;
        m_tfContent.anchoredPosition = m_tfContent.anchoredPosition with { x = Math.Clamp(x, -Reach, Reach) - x };
    }
}
