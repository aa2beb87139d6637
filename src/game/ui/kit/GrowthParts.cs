namespace Holm.Game;

/// <summary>An attribute as it is, and perhaps after the next step.</summary>
[Template("AttrStepLine")]
public partial class AttrStepLine : UIWindowWidget
{
    /// <summary>"5%" or "+12", without the noise of a float; empty for an attribute that no table knows.</summary>
    public static string ValueOf(int attribute, float value) =>
        AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(attribute) switch
        {
            null => "",
            { IsShowPercent: 1 } => string.Create(CultureInfo.InvariantCulture, $"{(decimal)value * 100:0.##}%"),
            _ => string.Create(CultureInfo.InvariantCulture, $"+{(decimal)value:0.##}"),
        };

    public static string NameOf(int attribute) => AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(attribute)?.AttrShowName ?? "";

    protected void Write(string what, string now, string? next = null)
    {
        if (next == now)
            next = null;
        m_textName.text = what;
        m_goStep.SetActive(next != null);
        m_textValue.SetActive(next == null);
        m_textValue.text = m_textNow.text = now;
        m_textNext.text = next ?? "";
    }

    protected void Write(int attribute, float now, float? next = null) =>
        Write(NameOf(attribute), ValueOf(attribute, now), next is { } value ? ValueOf(attribute, value) : null);

    protected void WriteUnknown() => Write("???", "0");
}

/// <summary>Something that a step costs, with how much of it the role has. An id of 0 hides it; a tap explains it.</summary>
[Template("StepCostItem")]
public partial class StepCostItem : UIWindowWidget
{
    private RewardItem m_icon = null!;

    public void InitData(CurrencyType type, uint costNum) =>
        Write(type == 0 ? null : BootyHelper.GetCurrencyBaseShowData(type), Owned.Count(type), costNum);

    public void InitData(uint itemId, uint costNum) =>
        Write(itemId == 0 ? null : BootyHelper.GetBaseShowData(itemId, 0), Owned.Count(itemId), costNum);

    protected override void BindMemberProperty() => m_icon = CreateWidget<RewardItem>(m_itemIcon)!;

    private void Write(BootyBaseShowData? thing, uint owned, uint cost)
    {
        Show(thing != null);
        m_icon.InitItem(thing);
        m_textName.text = thing?.ItemName ?? "";
        m_textCount.text = Owned.Against(owned, cost);
    }
}
