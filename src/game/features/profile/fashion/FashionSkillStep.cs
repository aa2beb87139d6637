namespace Holm.Game;

/// <summary>A fashion's skill now and at the next star. A click on either tells what it does.</summary>
[Template("FashionSkillStep")]
public sealed partial class FashionSkillStep : UIWindowWidget
{
    private FashionSkillIcon m_now = null!,
        m_next = null!;

    /// <summary>A locked fashion shows the skill of its first star in grey.</summary>
    /// <param name="level">The text that names a star.</param>
    public void Refresh(FashionInfo info, TextDefine level)
    {
        var rows = info.FashionCfgData;
        var now = info.IsActive ? rows.FashionUpStarConfig : null;
        var next =
            info.IsMaxStar() ? null
            : info.IsActive ? rows.NextFashionUpStarConfig
            : rows.FashionUpStarConfig;
        m_tfNow.sceneObject.SetActive(now != null);
        m_tfNext.sceneObject.SetActive(next != null);
        m_goArrow.SetActive(now != null && next != null);
        if (now != null)
            m_now.Refresh(now, G.R(level, now.FashionStar), false);
        if (next != null)
            m_next.Refresh(next, info.IsActive ? G.R(level, next.FashionStar) : G.R(TextDefine.ID_LABEL_COMM_LOCKED), !info.IsActive);
        m_textName.text = rows.FashionUpStarConfig?.EffectNameDesc ?? "";
        m_textDesc.text = rows.FashionUpStarConfig?.EffectDesc ?? "";
    }

    protected override void OnCreate()
    {
        m_now = CreateWidgetByType<FashionSkillIcon>(m_tfNow)!;
        m_next = CreateWidgetByType<FashionSkillIcon>(m_tfNext)!;
    }
}

[Template("FashionSkillIcon")]
public sealed partial class FashionSkillIcon : UIWindowWidget
{
    private SkillItem? m_skill;

    public void Refresh(FashionUpStarConfig star, string caption, bool isGray)
    {
        m_skill ??= CreateWidgetByType<SkillItem>(m_tfSkill)!;
        m_skill.InitItem(star);
        m_skill.SetGray(isGray);
        m_textLevel.text = caption;
    }
}
