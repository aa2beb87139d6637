namespace Holm.Game;

/// <summary>A line of an item's tips: an attribute and its value. It hides while it has nothing to say.</summary>
[Template("UITipsAttrsItem")]
public sealed partial class UITipsAttrsItem : UIWindowWidget
{
    private ActorAttrDataType m_dataType;
    private ActorAttrAddType m_addType;
    private float m_totalValue;
    private float m_baseValue;

    public void SetDataAddType(ActorAttrDataType dataType, ActorAttrAddType addType) => (m_dataType, m_addType) = (dataType, addType);

    public void SetTotalValue(float value) => m_totalValue = value;

    public void SetBaseValue(float value) => m_baseValue = value;

    /// <summary>Shows the base value, and behind it what the total has more.</summary>
    public void Refresh()
    {
        var info = AttrHelper.GetAttrDisplayInfo(m_dataType, m_baseValue, m_addType, AttrHelper.OneDecimal);
        Show(info != null);
        if (info == null)
            return;
        var more = AttrHelper.GetAttrValString(m_dataType, m_totalValue - m_baseValue, m_addType, AttrHelper.OneDecimal);
        m_textType.text = info.attrName;
        m_textValue.text = info.strVal + " " + (m_totalValue > m_baseValue ? "+" + more : "");
    }

    /// <param name="extraStr">Stands in place of the attribute's name.</param>
    public void Refresh(ResAttrImpactData? data, float addRate = 1, bool isShowChange = false, string extraStr = "")
    {
        var info = data is { DataType: not 0, Value: not 0 }
            ? AttrHelper.GetAttrDisplayInfo((ActorAttrDataType)data.DataType, data.Value * addRate, (ActorAttrAddType)data.AddType)
            : null;
        Show(info != null);
        if (info == null)
            return;
        m_textType.text = extraStr != "" ? extraStr : info.attrName;
        m_textValue.text = isShowChange ? "+" + info.strVal : info.strVal;
    }
}
