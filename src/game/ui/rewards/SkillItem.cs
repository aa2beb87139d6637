namespace Holm.Game;

/// <summary>A skill in the frame of its quality.</summary>
[Template("SkillItem")]
public sealed partial class SkillItem : UIEventItem<SkillItem>
{
    private FashionUpStarConfig? m_fashionUpStarConfig;

    /// <summary>Opens what explains the skill of a costume, at a point on the screen; the costumes provide it.</summary>
    public static Action<FashionUpStarConfig, Vector2>? ShowFashionSkill { get; set; }

    /// <summary>The skill of a costume.</summary>
    /// <param name="isCircle">The picture stands alone, without a frame.</param>
    public void InitItem(FashionUpStarConfig? upStarConfig, bool bindClickEvent = true, bool isCircle = false, bool setNative = false)
    {
        if (upStarConfig == null)
            return;
        m_fashionUpStarConfig = upStarConfig;
        UICommonCfg.SetSprite(m_imgIccn, upStarConfig.SkillIcon, setNative);
        UICommonCfg.SetAlpha(m_go.GetComponent<Image>(), !isCircle);
        if (bindClickEvent)
            BindClickEvent(OnClickItem);
    }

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

    public void OnClickItem(SkillItem item)
    {
        if (m_fashionUpStarConfig != null)
            ShowFashionSkill?.Invoke(m_fashionUpStarConfig, UISys.Mgr.Camera.WorldToScreenPoint(item.transform.position));
    }

    public void SetGray(bool isGray) => UISpriteHelper.Instance.SetGray(m_go, isGray);
}
