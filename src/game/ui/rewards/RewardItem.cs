namespace Holm.Game;

/// <summary>One reward: picture, quality, number, and a window with more about it when clicked.</summary>
[Template("RewardItem")]
public partial class RewardItem : UIEventItem<RewardItem>
{
    private EquipItem m_equipItem = null!;
    private UIEffectGo? m_effectQuality;
    private CommonEffectID m_effectId;

    /// <summary>The place in the list of its owner; -1 until told.</summary>
    public int Index { get; set; } = -1;

    /// <summary>Lights around precious things; none for the others.</summary>
    public static CommonEffectID GetQualityEffectId(ColorQuality quality) =>
        quality is >= ColorQuality.COLOR_ZI and < ColorQuality.COLOR_MAX
            ? CommonEffectID.Effect_PinZhiKuang_Zi + (quality - ColorQuality.COLOR_ZI)
            : CommonEffectID.EffectNone;

    public void InitItem(
        BootyBaseShowData? showData,
        bool bindClickEvent = true,
        bool showQualityBoxEffect = false,
        bool showEquipBoxEffect = false
    )
    {
        if (showData == null)
            return;
        m_equipItem.RefreshData(showData);
        SetNumStr(showData.Num > 0 ? TextConfigMgr.Instance.Numdispose(showData.Num, "{0:0.00}") : "");
        m_textName.SetActive(false);
        ShowGemPlace(ItemConfigDataMgr.Instance.GetItemConfig(showData.ItemId)?.GemBaseConfig);
        ShowQualityBoxEffect(showQualityBoxEffect ? showData.Quality : ColorQuality.COLOR_NONE);
        if (bindClickEvent)
            BindTips(_ => BootyHelper.CommonClickFunc(showData));
    }

    public void InitItem(CSBootyAwardItem? data, bool bindClickEvent = true, bool showQualityBoxEffect = false)
    {
        if (data != null)
            InitItem(BootyHelper.GetBaseShowData(data), bindClickEvent, showQualityBoxEffect);
    }

    /// <param name="showNum">Writes the count out in full, however large it is.</param>
    public void InitItem(BootyConfig? cfg, bool bindClickEvent = true, bool showQualityBoxEffect = false, bool showNum = false)
    {
        if (cfg == null)
            return;
        InitItem(BootyHelper.GetBaseShowData(cfg), bindClickEvent, showQualityBoxEffect);
        if (showNum)
            SetNumStr($"{cfg.ItemCnt}");
    }

    public void InitItem(ItemInfo info, BootyItemType bootyType, bool bindClickEvent = true, bool showQualityBoxEffect = false)
    {
        var shown = BootyHelper.GetBaseShowData(info.ItemID, (int)info.ItemNum, bootyType);
        if (ItemInfo.IsEquip(info))
            shown.Quality = (ColorQuality)info.EquipQuality;
        InitItem(shown, false, showQualityBoxEffect);
        if (bindClickEvent)
            BindTips(_ => BootyHelper.CommonClickFunc(info, bootyType));
    }

    public void InitItem(uint itemId, int num, BootyItemType bootyType, bool bindClickEvent = true, bool showQualityBoxEffect = false) =>
        InitItem(BootyHelper.GetBaseShowData(itemId, num, bootyType), bindClickEvent, showQualityBoxEffect);

    /// <summary>With its number, even if that is 1.</summary>
    public void ShowCounted(CSBootyAwardItem award, bool explainsItself = true, bool shine = false)
    {
        InitItem(award, explainsItself, shine);
        ActiveNum(true);
    }

    public void SetNumStr(string text)
    {
        m_equipItem.SetTextNumString(text);
        ActiveNum(text != "");
    }

    public void ActiveNum(bool isShow) => m_equipItem.SetTextNumState(isShow);

    public void SetFontSize(int size) => m_equipItem.SetFontSize((uint)size);

    /// <summary>Writes the name below.</summary>
    public void SetName(string itemName)
    {
        m_textName.text = itemName;
        m_textName.SetActive(true);
    }

    /// <summary>The same in the colour of its quality, over dark ground.</summary>
    public void SetName(BootyBaseShowData award) =>
        SetName(UICommonCfg.GetColorDesc(UICommonCfg.GetHeroBoxHeroNameColorByQuality(award.Quality), award.ItemName));

    public void ShowQualityBoxEffect(ColorQuality quality)
    {
        var id = GetQualityEffectId(quality);
        if (id == m_effectId && m_effectQuality != null)
            return;
        DestroyEffectUpQuality();
        m_effectId = id;
        m_effectQuality = id == CommonEffectID.EffectNone ? null : CreateUIEffect(id, m_tfEffect);
    }

    public void DestroyEffectUpQuality()
    {
        DestroyUIEffect(m_effectQuality);
        m_effectQuality = null;
    }

    protected override void BindMemberProperty() => m_equipItem = CreateWidget<EquipItem>(m_itemIcon)!;

    private void BindTips(Action<RewardItem> open)
    {
        // The window that opens is heard already.
        IsClickSound = false;
        BindClickEvent(open);
    }

    /// <summary>Which piece of gear a gem fits into.</summary>
    private void ShowGemPlace(GemBaseConfig? gem)
    {
        m_imgGemType.sceneObject.SetActive(gem != null);
        if (gem != null)
            UICommonCfg.SetSprite(m_imgGemType, ItemConfigMgr.Instance.GetEquipTypeConfig(gem.BindPart)?.TypeIcon);
    }
}

/// <summary>A reward that is picked: a button of its own over the cell, and a mark for the chosen one.</summary>
public sealed class RewardItemEx : RewardItem
{
    private Action<RewardItemEx>? m_clickAction;
    private Transform? m_tfExtraBtn;
    private UIButton? m_btnSelf;

    /// <summary>For its owner to switch on; null where the template has none.</summary>
    public SceneObject? m_goSelect { get; private set; }

    /// <summary>The button appears only on a cell that opens no tips.</summary>
    public void SetCallBack(Action<RewardItemEx>? cb)
    {
        m_clickAction = cb;
        if (MainClickAction != null || m_tfExtraBtn == null || m_btnSelf != null)
            return;
        m_tfExtraBtn.sceneObject.SetActive(true);
        m_btnSelf = DEngineUtil.AddBehaviour<UIButton>(m_tfExtraBtn.sceneObject);
        m_btnSelf.onClick.AddListener(() => m_clickAction?.Invoke(this));
    }

    protected override void BindMemberProperty()
    {
        base.BindMemberProperty();
        m_tfExtraBtn = FindChild("ExtraBtn");
        if (m_tfExtraBtn != null)
            m_tfExtraBtn.sceneObject.SetActive(false);
        if (FindChild("goSelect") is { } mark)
            m_goSelect = mark.sceneObject;
    }
}
