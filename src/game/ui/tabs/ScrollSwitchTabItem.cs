namespace Holm.Game;

/// <summary>What a tab of swiped pages looks like.</summary>
public sealed class ScrollSwitchTabItemStyle
{
    public string TabName = "";
    public string OnSelectImgName = "";

    /// <summary>Empty for the same as when it is selected.</summary>
    public string OnNoSelectImgName = "";
    public bool IsSetGrayImgOnNoSelect;
    public bool ShowSelectTabNameOnSelect = true;
    public bool ShowNoSelectTabNameOnNoSelect;

    /// <summary>A tap jumps to its page, past those in between.</summary>
    public bool IsImmediately;
}

/// <summary>A tab of swiped pages.</summary>
[Template("ScrollSwitchTabItem")]
public partial class ScrollSwitchTabItem : UIEventItem<ScrollSwitchTabItem>
{
    protected bool m_isSelect;
    protected ScrollSwitchTabItemStyle m_style = new();

    public bool IsSelect => m_isSelect;

    public bool IsImmediately() => m_style.IsImmediately;

    public void UpdateTab(ScrollSwitchTabItemStyle style, bool isChangeSize = true)
    {
        m_style = style;
        if (style.OnSelectImgName != "")
            UICommonCfg.SetSprite(m_imgSelectBg, style.OnSelectImgName, true);
        if ((style.OnNoSelectImgName != "" ? style.OnNoSelectImgName : style.OnSelectImgName) is not "" and var unselected)
        {
            UICommonCfg.SetSprite(m_imgNoSelectBg, unselected, true);
            UISpriteHelper.Instance.SetGray(m_imgNoSelectBg.sceneObject, style.IsSetGrayImgOnNoSelect);
        }
        SwitchTabItem.SetCaption(m_textSelect, style.TabName, isChangeSize);
        SwitchTabItem.SetCaption(m_textNoSelect, style.TabName, isChangeSize);
    }

    public virtual void SetState(bool select)
    {
        m_isSelect = select;
        m_goSelectNode.SetActive(select);
        m_textSelect.SetActive(select && m_style.ShowSelectTabNameOnSelect);
        m_goNoSelectNode.SetActive(!select);
        m_textNoSelect.SetActive(!select && m_style.ShowNoSelectTabNameOnNoSelect);
    }

    public void SetRedNote(Func<bool> show) => ShowDot(m_goRedNote, show);

    /// <summary>Gives the place for the red dot the common one, unless the template has drawn its own.</summary>
    public void CreateDefaultRedNote()
    {
        if (SwitchTabItem.IsBare(m_goRedNote))
            CreateUIEffect(CommonEffectID.EffectRedPoint, m_goRedNote.transform);
        m_goRedNote.SetActive(false);
    }

    protected override void BindMemberProperty() => CreateDefaultRedNote();
}
