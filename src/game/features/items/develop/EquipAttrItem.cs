namespace Holm.Game;

/// <summary>What a row says of an attribute that is about to change, and how.</summary>
/// <param name="changeVal">The next value or the change, as the caller likes; its sign picks sign, arrow and colour.</param>
/// <param name="change">Whether the arrow is shown.</param>
public sealed record EquipProTipItemParam(
    string proName,
    float val,
    float changeVal,
    bool change = false,
    bool isPercent = false,
    bool isShowAdd = true,
    bool isShowChangeVal = true,
    float arrowAngle = 0,
    bool changeArrowAngle = false,
    bool autoSetArrowIcon = false,
    bool autoChangeColor = false,
    bool isIntType = true,
    bool isShowBracket = false
)
{
    private bool IsSigned { get; init; }

    public string CurrentText => (IsSigned && val > 0 ? "+" : "") + Write(val);

    public string ChangeText
    {
        get
        {
            var sign = changeVal > 0 ? "+" : "-";
            var text = (isShowAdd ? sign : "") + Write(Math.Abs(changeVal));
            return isShowBracket ? $"({text})" : text;
        }
    }

    /// <summary>An attribute now and after the next step, if there is one; null for one that no table knows.</summary>
    public static EquipProTipItemParam? OfStep(int attrId, float now, float? next, bool isShowAdd, bool isRatio = false)
    {
        if (AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(attrId) is not { } row)
            return null;
        // Less damage taken is a gain with a minus before it.
        var step = new EquipProTipItemParam(
            row.AttrShowName,
            now,
            next ?? 0,
            false,
            isRatio || row.IsShowPercent == 1,
            isShowAdd || next < 0
        );
        // What rounding hides is no step.
        var changes = next != null && step.Write(next.Value) != step.Write(now);
        return step with { change = changes, isShowChangeVal = changes, IsSigned = isShowAdd };
    }

    // Percentages keep a decimal: a step of an extra attribute is less than one.
    private string Write(float value) =>
        isPercent ? (ZavMath.NormalizeFloat(value) * 100).ToString("0.#", CultureInfo.InvariantCulture) + "%"
        : isIntType ? ZavMath.NormalizeFloat(value).ToString("0", CultureInfo.InvariantCulture)
        : value.ToString(CultureInfo.InvariantCulture);
}

/// <summary>An attribute before and after an upgrade.</summary>
[Template("EquipAttrItem")]
public sealed partial class EquipAttrItem : UIWindowWidget
{
    private const string GainArrow = "arrow",
        LossArrow = "actions/cancel";
    private const float BeforeArrow = -168,
        AtEnd = -20;

    /// <summary>Nothing hides the row.</summary>
    /// <param name="isShowDi">Whether it has a ground of its own.</param>
    public void RefreshAttr(EquipProTipItemParam? param, bool isShowDi = false)
    {
        Show(param != null);
        if (param == null)
            return;
        m_goDi.SetActive(isShowDi);
        m_textAttrName.text = param.proName;
        m_textCurAttr.text = param.CurrentText;
        ((RectTransform)m_textCurAttr.transform).anchoredPosition = new Vector2(param.isShowChangeVal ? BeforeArrow : AtEnd, 0);
        m_textNextAttr.text = param.ChangeText;
        m_textNextAttr.SetActive(param.isShowChangeVal);
        m_imgUp.sceneObject.SetActive(param.change);

        if (param.autoSetArrowIcon)
            UICommonCfg.SetSprite(m_imgUp, param.changeVal > 0 ? GainArrow : LossArrow);
        if (param.changeArrowAngle)
            m_imgUp.transform.localRotation = Quaternion.Euler(0, 0, param.arrowAngle);
        if (param.autoChangeColor)
            m_textNextAttr.color = param.changeVal > 0 ? Color.white : new Color(1, 0, 0, 1);
    }
}
