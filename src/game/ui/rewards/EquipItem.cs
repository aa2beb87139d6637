namespace Holm.Game;

/// <summary>What the number on an item's cell says.</summary>
public enum EquipItemShowType
{
    /// <summary>Nothing.</summary>
    Normal,
    ShowLv,
    ShowNum,

    /// <summary>The count, unless it is 0.</summary>
    ShowGemNum,
}

/// <summary>The cell in which every item is shown: frame, picture, a number and a lock. What a click does is up to its owner.</summary>
[Template("EquipItem")]
public sealed partial class EquipItem : UIEventItem<EquipItem>
{
    public ItemInfo? m_curInfo { get; set; }

    /// <summary>Nothing hides the cell. Like every filling, it hides the number.</summary>
    public void RefreshData(ItemInfo? data)
    {
        m_curInfo = data;
        RefreshData(data?.ConfigData);
    }

    /// <summary>Fills it from the row of the item that it holds.</summary>
    public void RefreshData(ItemConfigData? cfgData)
    {
        Show(cfgData != null && m_curInfo != null);
        if (cfgData != null && m_curInfo != null)
            Fill(cfgData.IconName, (ColorQuality)(ItemInfo.IsEquip(m_curInfo) ? m_curInfo.EquipQuality : cfgData.Quality));
    }

    public void RefreshData(BootyBaseShowData cfgData, uint level = 0, int[]? runParam = null)
    {
        m_curInfo = ItemInfo.Of(cfgData, runParam);
        Fill(cfgData.Icon, cfgData.Quality);
    }

    public void ShowType(EquipItemShowType showType, bool isShowLock = true)
    {
        if (m_curInfo == null)
            return;
        var number = showType == EquipItemShowType.ShowLv ? m_curInfo.Level : m_curInfo.ItemNum;
        if (showType != EquipItemShowType.Normal)
            SetTextNumString(showType == EquipItemShowType.ShowLv ? G.R(TextDefine.ID_LABEL_COMM_LV_EN, number) : $"{number}");
        SetTextNumState(showType == EquipItemShowType.ShowNum || showType != EquipItemShowType.Normal && number != 0);
        SetLockState(isShowLock);
    }

    public void SetLockState(bool isShowLock) =>
        m_goLock.SetActive(
            isShowLock && (ItemInfo.IsGem(m_curInfo) ? m_curInfo.GemIsLock : ItemInfo.IsEquip(m_curInfo) && m_curInfo.EquipLockState)
        );

    public void SetTextNumState(bool state) => m_textNum.SetActive(state);

    public void SetTextNumString(string numString) => m_textNum.text = numString;

    public void SetFontSize(uint size) => m_textNum.fontSize = (int)size;

    private void Fill(string icon, ColorQuality quality)
    {
        UICommonCfg.SetSprite(m_imgQuality, UICommonCfg.GetItemQualityImgName(quality));
        UICommonCfg.SetSprite(m_imgIcon, icon);
        m_imgIcon.sceneObject.SetActive(icon != "");
        ShowType(EquipItemShowType.Normal);
    }
}
