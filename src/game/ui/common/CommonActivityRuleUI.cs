namespace Holm.Game;

public enum CommonActivityRuleTabType
{
    PROPERTY = 1,
    TEXT = 2,
    PROPERTY_QUALITY = 3,
}

/// <summary>A tab of the rules of an event: words, or what can be won with how likely that is, perhaps in the colours of qualities.</summary>
public sealed record CARTabData(CommonActivityRuleTabType Type, string TabName)
{
    public string Content { get; init; } = "";
    public IReadOnlyList<(string name, string rate, ColorQuality quality)> Rows { get; init; } = [];

    public static CARTabData CreateText(string content, string tabName = "") =>
        new(CommonActivityRuleTabType.TEXT, tabName) { Content = content };

    public static CARTabData CreateProperty(IEnumerable<string> types, IEnumerable<string> rates, string tabName = "") =>
        new(CommonActivityRuleTabType.PROPERTY, tabName)
        {
            Rows = [.. types.Zip(rates, static (name, rate) => (name, rate, ColorQuality.COLOR_NONE))],
        };

    public static CARTabData CreateQuality(IEnumerable<(string name, string rate, ColorQuality quality)> rows, string tabName = "") =>
        new(CommonActivityRuleTabType.PROPERTY_QUALITY, tabName) { Rows = [.. rows] };
}

public sealed record CommonActivityRuleData(string Title, IReadOnlyList<CARTabData> TabDatas)
{
    public static CommonActivityRuleData Create(string title, IReadOnlyList<CARTabData> tabDatas) => new(title, tabDatas);
}

/// <summary>The rules of an event and the chances in it, on a tab each.</summary>
[Template("CommonActivityRuleUI")]
public sealed partial class CommonActivityRuleUI : UIWindow
{
    // The frame around a tab's content, the row of tabs, and the limits of the window.
    private const float FrameHeight = 176,
        TabsHeight = 72,
        LeastHeight = 360,
        OneTabHeight = 679,
        MostHeight = 940;

    private List<SwitchTabItem>? m_tabs;
    private List<CARPropertyItem>? m_proItems;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>Closes without anything to show.</summary>
    public void Init(CommonActivityRuleData? data)
    {
        if (data is not { TabDatas.Count: > 0 })
        {
            Close();
            return;
        }
        m_textTitle.text = data.Title;
        AdjustIconNum(ref m_tabs, data.TabDatas.Count, m_tfTabNode);
        m_tfTabNode.sceneObject.SetActive(data.TabDatas.Count > 1);
        for (var i = 0; i < m_tabs.Count; i++)
        {
            m_tabs[i].UpdateTabName(data.TabDatas[i].TabName);
            m_tabs[i].BindClickEvent(OnClickTab, data.TabDatas[i]);
        }
        // The upper edge, and with it the tabs, stay where the highest tab has them.
        m_rectBg.anchoredPosition = new Vector2(0, data.TabDatas.Max(ShowTab) / 2);
        OnClickTab(m_tabs[0]);
    }

    private void OnClickTab(SwitchTabItem chosen)
    {
        foreach (var tab in m_tabs!)
            tab.IsSelect = tab == chosen;
        ShowTab((CARTabData)chosen.EventParam1!);
    }

    /// <summary>Makes the window as high as the tab needs, and tells how high that is.</summary>
    private float ShowTab(CARTabData data)
    {
        var isText = data.Type == CommonActivityRuleTabType.TEXT;
        m_textRuleContent.text = data.Content;
        m_scrollText.sceneObject.SetActive(isText);
        m_scrollProperty.sceneObject.SetActive(!isText);
        AdjustIconNum(ref m_proItems, data.Rows.Count, m_tfContent);
        for (var i = 0; i < m_proItems.Count; i++)
            m_proItems[i].SetValue(data.Rows[i].name, data.Rows[i].rate, data.Rows[i].quality);

        LayoutRebuilder.ForceRebuildLayoutImmediate(m_rectBg);
        var hasTabs = m_tabs!.Count > 1;
        var needed = (isText ? m_textRuleContent.Height : m_tfContent.rect.height) + FrameHeight + (hasTabs ? TabsHeight : 0);
        m_rectBg.SetSizeWithCurrentAnchors(1, Math.Clamp(needed, LeastHeight, hasTabs ? MostHeight : OneTabHeight));
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_rectBg);
        m_scrollProperty.verticalNormalizedPosition = m_scrollText.verticalNormalizedPosition = 1;
        return m_rectBg.rect.height;
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>What can be won, and how likely that is.</summary>
[Template("CARPropertyItem")]
public sealed partial class CARPropertyItem : UIEventItem<CARPropertyItem>
{
    public void SetValue(string type, string rate, ColorQuality quality = ColorQuality.COLOR_NONE)
    {
        (m_textPropertType.text, m_textPro.text) = (type, rate);
        UICommonCfg.SetTextQualityColor(m_textPropertType, quality);
        UICommonCfg.SetTextQualityColor(m_textPro, quality);
    }
}
