/*
 * Fills attribute rows, singly or as a pair. The overload that takes an AttrDisplayInfo decides
 * whether the row shows, then passes its texts to the one that writes them. The pair creates its
 * two rows in BindMemberProperty, which must run before InitItem fills them.
 */
namespace Holm.Game;

/// <summary>A row with an attribute: picture, name and value.</summary>
[Template("CommonAttrItem")]
public sealed partial class CommonAttrItem : UIEventItem<CommonAttrItem>
{
    public void UpdateItem(string attrName, string val, string iconName = "", bool showAdd = false)
    {
        m_textAttrName.text = attrName;
        // The plus goes before the text as it is: "12" becomes "+12".
        m_textAttrVal.text = showAdd ? "+" + val : val;
        m_imgAttrIcon.sceneObject.SetActive(iconName != "");
        UICommonCfg.SetSprite(m_imgAttrIcon, iconName);
    }

    /// <summary>Nothing hides the row.</summary>
    public void UpdateItem(AttrDisplayInfo? info, bool showAdd = false)
    {
        // On null the old texts stay in the hidden row until the next info overwrites them.
        Show(info != null);
        if (info != null)
            UpdateItem(info.attrName, info.strVal, info.iconName, showAdd);
    }
}

/// <summary>An attribute before and after a change; only as it is where nothing changes.</summary>
[Template("CommonCompareAttrItem")]
public sealed partial class CommonCompareAttrItem : UIWindowWidget
{
    private CommonAttrItem m_attrLeft = null!,
        m_attrRight = null!;

    public void InitItem(AttrDisplayInfo? left, AttrDisplayInfo? right, bool isShowAdd = false)
    {
        m_attrLeft.UpdateItem(left, isShowAdd);
        m_attrRight.UpdateItem(right, isShowAdd);
        // Follows the right side alone, even when left is null.
        m_goToNext.SetActive(right != null);
    }

    protected override void BindMemberProperty() =>
        (m_attrLeft, m_attrRight) = (CreateWidget<CommonAttrItem>(m_itemAttrLeft)!, CreateWidget<CommonAttrItem>(m_itemAttrRight)!);
}
