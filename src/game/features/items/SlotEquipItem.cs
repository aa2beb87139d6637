/*
 * Draws one gear slot and answers taps on it. BindMemberProperty makes the inner piece and sets
 * the default click; after that RefreshData stores the item, position and owner and redraws the
 * piece, dot and gems from them. The stored fields are read again later, by the dot's condition
 * and by the tap that opens the tips. The owner of the slot can supply its own dot rule and click
 * action. EquipStoneItem draws the single gem marks that RefreshStone fills.
 */
namespace Holm.Game;

/// <summary>A slot of gear: the piece with its level and grade, or a pale picture of what belongs there; below it perhaps its gems.</summary>
[Template("SlotEquipItem")]
public sealed partial class SlotEquipItem : UIEventItem<SlotEquipItem>
{
    private EquipItem m_equipItem = null!;
    private List<EquipStoneItem>? m_equipStoneList;
    private Func<SlotEquipItem, bool>? m_refreshRedPointFunc;
    private Action? m_clickAction;
    private ItemInfo? m_info;
    private PlayerDataBase? m_playerDataBase;
    /// <summary>
    /// True only if gems were asked for and there is an item; the tips receive it too.
    /// </summary>
    private bool m_isShowStone;

    public EquipPosDefine PosType { get; set; }

    /// <summary>Its place in the list of its owner.</summary>
    public int SlotIndex { get; set; }

    public ItemInfo? GetItemInfo() => m_info;

    /// <summary>Where its owner puts the ring around the chosen slot.</summary>
    public RectTransform GetSelectTransform() => m_tfSelect;

    /// <summary>
    /// Judged by the equipment row, not by the item alone: an item without such a row counts as
    /// empty although GetItemInfo still returns it.
    /// </summary>
    public bool IsEmptySlot() => m_info?.ConfigData?.EquipCfg == null;

    /// <summary>In place of opening the piece's tips.</summary>
    public void SetClickAction(Action? action) => m_clickAction = action;

    public void BindRedPointFunc(Func<SlotEquipItem, bool>? func) => m_refreshRedPointFunc = func;

    public void SetSlotEquipType(EquipPosDefine pos)
    {
        PosType = pos;
        // EquipNone has no picture to load, so the former one stays while PosType does change.
        if (pos != EquipPosDefine.EquipNone)
            UICommonCfg.SetSprite(m_imgEmptyEquip, ItemConfigMgr.Instance.GetEquipTypeSlotIcon((int)pos));
    }

    /// <summary>
    /// Pass the position on every call that shows gems: leaving it out puts PosType back to
    /// EquipNone, even after SetSlotEquipType, and RefreshStone finds the gems by PosType.
    /// </summary>
    public void RefreshData(
        ItemInfo? data,
        EquipPosDefine equipPosDefine = EquipPosDefine.EquipNone,
        bool isShowStone = false,
        PlayerDataBase? playerDataBase = null
    )
    {
        SetSlotEquipType(equipPosDefine);
        m_info = data;
        m_playerDataBase = playerDataBase;
        m_isShowStone = isShowStone && data != null;

        // IsEmptySlot reads m_info, so the new item must be stored before this.
        var piece = IsEmptySlot() ? null : data;
        m_goEmptyInfo.SetActive(piece == null);
        m_goPinJie.SetActive(piece != null);
        m_textPinJie.text = G.R(Texts.Items.ShortGrade, piece?.EquipPinJie);
        m_equipItem.RefreshData(piece);
        m_equipItem.ShowType(EquipItemShowType.ShowLv);
        RefreshRedPoint();
        m_tfStonePos.sceneObject.SetActive(m_isShowStone);
        if (m_isShowStone)
            RefreshStone(playerDataBase);
    }

    public void RefreshRedPoint() => SetRedPointStatus(() => m_info != null && m_refreshRedPointFunc?.Invoke(this) == true);

    public void SetRedPointStatus(Func<bool> status) => ShowDot(m_goRedPoint, status);

    /// <param name="playerData">Null for the logged-in role.</param>
    public void RefreshStone(PlayerDataBase? playerData)
    {
        // Without a role or a gem list, the marks drawn before stay untouched.
        if ((playerData ?? PlayerData.Current)?.EquipData.GetGemsInUse((int)PosType) is not { } gems)
            return;
        // A null entry is a hole without a gem. Its mark is still initialised, since a reused one
        // could otherwise keep an earlier gem's picture.
        this.Fill(
            ref m_equipStoneList,
            gems,
            m_tfStonePos,
            (mark, gem) => mark.Init(gem == null ? "" : UICommonCfg.GetGemIconByQuality((ColorQuality)gem.Quality)),
            m_itemStone
        );
    }

    protected override void BindMemberProperty()
    {
        m_equipItem = CreateWidget<EquipItem>(m_itemIcon)!;
        // Replaces any action set earlier, so SetClickAction counts only after this has run.
        // Setting null there silences the tap and does not bring this default back.
        m_clickAction = ShowRoleEquipTipsUI;
        // The general click sound is off because ShowRoleEquipTipsUI plays it itself, and only for
        // an empty slot.
        IsClickSound = false;
        BindClickEvent(_ => m_clickAction?.Invoke());
    }

    private void ShowRoleEquipTipsUI()
    {
        if (IsEmptySlot())
            AudioSys.Instance.ClickButtonSound();
        else
            EquipTipsUI.Open(TipsUIScene.Equipped, m_info!, m_isShowStone, m_playerDataBase);
    }
}

/// <summary>The mark of one hole below a slot.</summary>
[Template("SlotEquipItem/m_itemStone")]
public sealed partial class EquipStoneItem : UIWindowWidget
{
    public void Init(string stoneIcon)
    {
        m_imgStone.sceneObject.SetActive(stoneIcon != "");
        UICommonCfg.SetSprite(m_imgStone, stoneIcon);
    }
}
