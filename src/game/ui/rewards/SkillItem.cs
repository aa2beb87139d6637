namespace Holm.Game;

/// <summary>A skill in the frame of its quality.</summary>
[Template("SkillItem")]
public sealed partial class SkillItem : UIEventItem<SkillItem>
{
    public void InitItem(BuildConfig? buildConfig)
    {
        if (buildConfig != null)
            InitItem(buildConfig.Icon, (ColorQuality)buildConfig.Quaintly);
    }

    public void InitItem(string icon, ColorQuality quality, uint level = 0)
    {
        UICommonCfg.SetSprite(m_imgIccn, icon);
        UICommonCfg.SetSprite(m_go.GetComponent<Image>(), UICommonCfg.GetItemQualityImgName(quality));
        m_goLevel.SetActive(level > 0);
        m_textLv.text = level.ToString(CultureInfo.InvariantCulture);
    }

    public void SetGray(bool isGray) => UISpriteHelper.Instance.SetGray(m_go, isGray);

    public void SetIconImageScale(float scale) => m_imgIccn.transform.localScale = Vector3.one * scale;
}
