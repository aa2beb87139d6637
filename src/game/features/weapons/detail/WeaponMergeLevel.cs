namespace Holm.Game;

/// <summary>A weapon at one merge level, and what that multiplies it by.</summary>
[Template("WeaponMergeLevel")]
public sealed partial class WeaponMergeLevel : UIWindowWidget
{
    public void Init(BattleBagItemMergeCfg row)
    {
        WeaponLooks.SetFrame(m_imgFrame, (int)ColorQuality.COLOR_BAI + row.mergeLv);
        UICommonCfg.SetSprite(m_imgIcon, row.UIIcon);
        m_textLevel.text = $"{row.mergeLv}";
        m_textFactor.text = $"×{row.ShowAttrData[0].ShowTypeParam:0.#}";
    }
}
