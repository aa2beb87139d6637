namespace Holm.Game;

/// <summary>The two words that say what a weapon is good at.</summary>
[Template("WeaponTitles")]
public sealed partial class WeaponTitles : UIWindowWidget
{
    public void Init(string[] titles)
    {
        UICommonCfg.SetTitleText(m_goTitle1, m_textTitle1, titles.ElementAtOrDefault(0));
        UICommonCfg.SetTitleText(m_goTitle2, m_textTitle2, titles.ElementAtOrDefault(1));
    }
}
