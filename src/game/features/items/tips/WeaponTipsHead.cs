namespace Holm.Game;

/// <summary>A weapon large on its quality, with its shape, its element and its two titles.</summary>
[Template("WeaponTipsHead")]
public sealed partial class WeaponTipsHead : UIWindowWidget
{
    public void Init(string picture, ColorQuality quality, string shape, uint magicType, string[] titles)
    {
        UICommonCfg.SetStage(m_imgStage, quality);
        UICommonCfg.SetSprite(m_imgEquip, picture);
        UICommonCfg.SetSprite(m_imgBoxShape, shape);
        UICommonCfg.SetSprite(m_imgType, UICommonCfg.GetMagicTypeIcon(magicType));
        UICommonCfg.SetTitleText(m_goTitle1, m_textTitle1, titles[0]);
        UICommonCfg.SetTitleText(m_goTitle2, m_textTitle2, titles[1]);
        m_textQuality.text = UICommonCfg.GetQualityName(quality);
    }

    /// <summary>Turns the picture, and puts effects before and behind it; 0 for none.</summary>
    public void Adorn(float degrees, uint frontEffect, uint backEffect)
    {
        m_imgEquip.transform.localRotation = Quaternion.Euler(0, 0, degrees);
        DestroyEffect();
        if (frontEffect != 0)
            CreateUIEffect(frontEffect, m_tfEffFront);
        if (backEffect != 0)
            CreateUIEffect(backEffect, m_tfEffBack);
    }
}

/// <summary>Explains a skill above the cell that was tapped; the next tap takes it away.</summary>
[Template("BuildPopup")]
public sealed partial class BuildPopup : UIWindowWidget
{
    private const float AboveCell = 62;

    public void ShowAt(BuildConfig? build, Transform cell)
    {
        Show(build != null);
        if (build == null)
            return;
        m_textSkillName.text = build.Name;
        m_textSkillDesc.text = build.Desc;
        var at = m_transform.InverseTransformPoint(cell.position);
        m_tfBubble.localPosition = new Vector3(0, at.y + AboveCell, 0);
        m_tfTail.localPosition = new Vector3(at.x, at.y + AboveCell, 0);
    }

    private void OnClickAwayBtn() => Show(false);
}
