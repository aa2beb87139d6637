namespace Holm.Game;

/// <summary>One reward: picture, quality, number, and a window with more about it when clicked.</summary>
[Template("RewardItem")]
public partial class RewardItem : UIEventItem<RewardItem>
{
    private UIEffectGo? m_effectQuality;
    private CommonEffectID m_effectId;

    /// <summary>The place in the list of its owner; -1 until told.</summary>
    public int Index { get; set; } = -1;

    /// <summary>Lights around precious things; none for the others.</summary>
    public static CommonEffectID GetQualityEffectId(ColorQuality quality) =>
        quality is >= ColorQuality.COLOR_ZI and < ColorQuality.COLOR_MAX
            ? CommonEffectID.Effect_PinZhiKuang_Zi + (quality - ColorQuality.COLOR_ZI)
            : CommonEffectID.EffectNone;

    public void InitItem(BootyBaseShowData? showData, bool bindClickEvent = true, bool showQualityBoxEffect = false)
    {
        if (showData == null)
            return;
        UICommonCfg.SetSprite(m_go.GetComponent<Image>(), showData.QualityIconName);
        UICommonCfg.SetSprite(m_imgIcon, showData.Icon);
        SetNumStr(showData.Num > 0 ? TextConfigMgr.Instance.Numdispose(showData.Num, "{0:0.00}") : "");
        m_textName.SetActive(false);
        ShowGemPlace(ItemConfigDataMgr.Instance.GetItemConfig(showData.ItemId)?.GemBaseConfig);
        ShowQualityBoxEffect(showQualityBoxEffect ? showData.Quality : ColorQuality.COLOR_NONE);
        if (!bindClickEvent)
            return;
        // The window that opens is heard already.
        IsClickSound = false;
        BindClickEvent(_ => BootyHelper.CommonClickFunc(showData));
    }

    public void InitItem(CSBootyAwardItem data, bool bindClickEvent = true, bool showQualityBoxEffect = false) =>
        InitItem(BootyHelper.GetBaseShowData(data), bindClickEvent, showQualityBoxEffect);

    public void InitItem(BootyConfig cfg, bool bindClickEvent = true, bool showQualityBoxEffect = false) =>
        InitItem(BootyHelper.GetBaseShowData(cfg), bindClickEvent, showQualityBoxEffect);

    public void InitItem(uint itemId, int num, BootyItemType bootyType, bool bindClickEvent = true, bool showQualityBoxEffect = false) =>
        InitItem(BootyHelper.GetBaseShowData(itemId, num, bootyType), bindClickEvent, showQualityBoxEffect);

    public void SetNumStr(string text)
    {
        m_textNum.text = text;
        ActiveNum(text != "");
    }

    public void ActiveNum(bool isShow) => m_textNum.SetActive(isShow);

    public void SetFontSize(int size) => m_textNum.fontSize = size;

    /// <summary>Writes the name below.</summary>
    public void SetName(string itemName)
    {
        m_textName.text = itemName;
        m_textName.SetActive(true);
    }

    public void ShowQualityBoxEffect(ColorQuality quality)
    {
        var id = GetQualityEffectId(quality);
        if (id == m_effectId && m_effectQuality != null)
            return;
        DestroyUIEffect(m_effectQuality);
        m_effectId = id;
        m_effectQuality = id == CommonEffectID.EffectNone ? null : CreateUIEffect(id, m_tfEffect);
    }

    /// <summary>Which piece of gear a gem fits into.</summary>
    private void ShowGemPlace(GemBaseConfig? gem)
    {
        m_imgGemType.sceneObject.SetActive(gem != null);
        if (gem != null)
            UICommonCfg.SetSprite(m_imgGemType, ItemConfigMgr.Instance.GetEquipTypeConfig(gem.BindPart)?.TypeIcon);
    }
}
