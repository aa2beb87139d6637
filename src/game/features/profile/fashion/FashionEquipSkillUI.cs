/*
 * Lets the player put skills of owned fashions into the slots of one kind. Init fixes the kind,
 * and RefreshUI picks a slot, draws the slots and lists the candidates for the chosen one. The
 * rows ask this window for that slot and send their requests through FashionNetMgr; the answer
 * shows when UpdateFashionData triggers another RefreshUI. Selection lives in m_currSelectSlotID
 * alone, so changing it calls for a refresh.
 */
namespace Holm.Game;

/// <summary>The skill slots of costumes, bag skins or wall skins. A visit clears the kind's red dots.</summary>
[Template("FashionEquipSkillUI")]
public sealed partial class FashionEquipSkillUI : UIWindow
{
    /// <summary>
    /// Marks that no slot is chosen yet; the answer of GetFashionSlotID is compared with it too.
    /// </summary>
    private const int NoSlot = -1;

    /// <summary>
    /// The kinds this window can show. Init turns others away before m_fashionType is set, and the
    /// help button relies on that when it looks up the rule. A new kind needs a row here and a case
    /// in ShowModel.
    /// </summary>
    private static readonly Dictionary<FashionType, (TextDefine Title, TextDefine Rule, TextDefine Empty, string Scene)> s_kinds = new()
    {
        [FashionType.ClothFashionType] = (Texts.Fashion.ClothSkills, Texts.Fashion.ClothSkillRule, Texts.Fashion.NoClothSkill, "wardrobe"),
        [FashionType.BagFashionType] = (Texts.Fashion.BagSkills, Texts.Fashion.BagSkillRule, Texts.Fashion.NoBagSkill, "luggage-hall"),
        [FashionType.WallFashionType] = (Texts.Fashion.WallSkills, Texts.Fashion.WallSkillRule, Texts.Fashion.NoWallSkill, "building-site"),
    };

    private FashionType m_fashionType;
    private int m_currSelectSlotID = NoSlot;
    private List<SkillSlotItem>? m_slotItems;
    private List<CanUseSkillItem>? m_skillItems;
    private UIActorWidget? m_figure;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(FashionType type)
    {
        if (!s_kinds.TryGetValue(type, out var kind) || ActorHelper.GetPlayerFashionData() is not { } fashions)
            return;
        m_fashionType = type;
        // Forgets the choice made for another kind, so that RefreshUI picks a slot anew.
        m_currSelectSlotID = NoSlot;
        m_textTitle.text = G.R(kind.Title);
        m_textEmpty.text = G.R(kind.Empty);
        UICommonCfg.SetSprite(m_imgScene, kind.Scene);
        RefreshUI();
        ShowModel(fashions);
        NoteSeen(fashions);
    }

    public int GetSelectSlot() => m_currSelectSlotID;

    public void RefreshUI()
    {
        if (ActorHelper.GetPlayerFashionData() is not { } fashions)
            return;
        var slots = FashionConfigMgr.Instance.GetFashionSlotConfigList(m_fashionType);
        // Picks a slot while none is chosen: the one GetFashionSlotID proposes, or the first in
        // the list if it has none. On later refreshes the player's own choice stays.
        if (m_currSelectSlotID == NoSlot && slots.Count > 0)
            m_currSelectSlotID = fashions.GetFashionSlotID(m_fashionType) is var free and not NoSlot ? free : slots[0].SlotID;
        AdjustIconNum(ref m_slotItems, slots.Count, m_tfSlots, m_itemSlot);
        foreach (var (item, slot) in m_slotItems.Zip(slots))
        {
            // SetValue comes before SetSelect, which compares against the slot stored there. The
            // slot bound to the click comes back as EventParam1 in OnClickSlot.
            item.SetValue(slot, m_fashionType);
            item.SetSelect(m_currSelectSlotID);
            item.BindClickEvent(OnClickSlot, slot);
        }

        // True sorts above false, so equipped fashions come first; the sort is stable and keeps
        // the order among the rest.
        var candidates = fashions
            .GetSlotCandidates(m_currSelectSlotID, m_fashionType)
            .OrderByDescending(info => fashions.CheckBuildIDIEquip(info.FashionID, m_fashionType))
            .ToList();
        m_goEmpty.SetActive(candidates.Count == 0);
        // The hint at more skills needs a list that isn't empty, since an empty one has its own
        // notice, and a listed fashion not yet owned.
        m_goMore.SetActive(
            candidates.Count > 0 && fashions.GetFashions(m_fashionType).Exists(static info => !info.IsActive && info.IsListed)
        );
        this.Fill(ref m_skillItems, candidates, m_tfRows, (item, info) => item.SetValue(info, this, m_fashionType), m_itemSkill);
    }

    protected override void RegisterEvent() => AddUIEvent(IFashionUI_Event.UpdateFashionData, RefreshUI);

    /// <summary>
    /// Called from Init and not from RefreshUI, so changing skills doesn't rebuild the figure. A
    /// wall is a picture and returns before a model is made. With no bag skin worn, the model ID is
    /// 0.
    /// </summary>
    private void ShowModel(PlayerFashionData fashions)
    {
        m_figure?.Destroy();
        var worn = fashions.GetFashionInfoByID(fashions.GetWearingFashionIdByFashionType(m_fashionType))?.FashionCfgData;
        m_imgWall.sceneObject.SetActive(m_fashionType == FashionType.WallFashionType && worn != null);
        if (m_fashionType == FashionType.WallFashionType)
        {
            UICommonCfg.SetSprite(m_imgWall, worn?.GetCityWallFashionIcon(true));
            return;
        }
        m_figure = CreateWidgetByType<UIActorWidget>(m_tfFigure)!;
        if (m_fashionType == FashionType.ClothFashionType)
            m_figure.UpdateMainPlayerModel();
        else
            m_figure.UpdateModel(UIActorModelType.None, worn?.FashionConfig?.ModelID ?? 0);
    }

    private void NoteSeen(PlayerFashionData fashions)
    {
        fashions.SetCanEquipSkillRedPointParam(m_fashionType, false);
        var seen = ClientSaveData.Instance.GetSaveData<FashionSaveData>();
        // The IDs not yet saved: with 1 and 2 saved and 2 and 3 found, just 3 is added. ToList
        // fixes the result before AddRange changes the list it was compared with; evaluated
        // afterwards, the query would find nothing new and the save would be skipped.
        var unseen = fashions.GetFashions(m_fashionType, true).Select(static info => info.FashionID).Except(seen.FasshionIDs).ToList();
        seen.FasshionIDs.AddRange(unseen);
        if (unseen.Count > 0)
            seen.SaveSoon();
        // Comes last, once the flag and the seen list are up to date.
        RedDots.MarkAllDue();
    }

    private void OnClickSlot(SkillSlotItem item)
    {
        var slot = (FashionSlotConfig)item.EventParam1!;
        // A locked slot answers with the level it needs, and the selection stays where it was.
        if (!item.GetUnlockState())
        {
            UIManager.ShowTipMsg(Texts.Fashion.SlotLocked, slot.UnlockParam);
            return;
        }
        m_currSelectSlotID = slot.SlotID;
        RefreshUI();
    }

    private void OnClickHelpBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(s_kinds[m_fashionType].Rule));

    private void OnClickCloseBtn() => Close();
}

[Template("FashionEquipSkillUI/m_itemSlot")]
public sealed partial class SkillSlotItem : UIEventItem<SkillSlotItem>
{
    private FashionSlotConfig? m_slotConfig;
    private SkillItem? m_skillItem;

    /// <summary>
    /// The slot is stored first because GetUnlockState reads it. A locked slot shows its opening
    /// level, an open one its skill's name or the text for a free slot.
    /// </summary>
    public void SetValue(FashionSlotConfig slot, FashionType type)
    {
        m_slotConfig = slot;
        m_textSlot.text = $"{slot.SlotID}";
        UICommonCfg.SetSprite(m_imgMark, GetUnlockState() ? "btn-plus" : "actions/lock");
        var star = GetUnlockState()
            ? ActorHelper.GetPlayerFashionData()?.GetSlotFashion(slot.SlotID, type)?.FashionCfgData.FashionUpStarConfig
            : null;
        m_textHolds.text = GetUnlockState()
            ? star?.EffectNameDesc ?? G.R(Texts.Fashion.FreeSlot)
            : G.R(Texts.Fashion.SlotOpensAt, slot.UnlockParam);
        m_tfSkill.sceneObject.SetActive(star != null);
        if (star != null)
            (m_skillItem ??= CreateWidgetByType<SkillItem>(m_tfSkill)!).InitItem(star, false);
    }

    public void SetSelect(int slotID) => m_goSelect.SetActive(m_slotConfig?.SlotID == slotID);

    /// <summary>
    /// A level equal to UnlockParam is enough. If the player or the slot is missing, the comparison
    /// with null is false and the slot counts as locked.
    /// </summary>
    public bool GetUnlockState() => PlayerData.Current?.Level >= m_slotConfig?.UnlockParam;
}

[Template("FashionEquipSkillUI/m_itemSkill")]
public sealed partial class CanUseSkillItem : UIWindowWidget
{
    private FashionInfo m_fashionInfo = null!;
    private FashionEquipSkillUI m_ownerUI = null!;
    private SkillItem? m_skillItem;

    /// <summary>
    /// Both fields are set before the early return, as the button handlers use them unchecked. A
    /// fashion without a star row hides its line.
    /// </summary>
    public void SetValue(FashionInfo info, FashionEquipSkillUI ownerUI, FashionType type)
    {
        (m_fashionInfo, m_ownerUI) = (info, ownerUI);
        var star = info.FashionCfgData.FashionUpStarConfig;
        Show(star != null);
        if (star == null)
            return;
        (m_skillItem ??= CreateWidgetByType<SkillItem>(m_tfSkill)!).InitItem(star, false);
        m_textName.text = star.EffectNameDesc;
        m_textDesc.text = star.EffectDesc;

        var fashions = ActorHelper.GetPlayerFashionData();
        // This looks at the chosen slot: if something sits in it, the button says replace instead
        // of put in.
        var isSlotTaken = fashions?.GetSlotFashion(ownerUI.GetSelectSlot(), type) != null;
        m_textEquip.text = G.R(isSlotTaken ? Texts.Weapons.Replace : Texts.Fashion.PutIn);
        // This looks for the slot that holds this very fashion. Its presence brings up the number
        // and the take-off button, its absence the equip button.
        var slot = fashions?.GetFashionSlotEntryByFashionID(info.FashionID, type);
        m_textSlot.text = $"{slot?.SlotID}";
        m_goSlot.SetActive(slot != null);
        m_goEquipped.SetActive(slot != null);
        m_btnTakeOff.sceneObject.SetActive(slot != null);
        m_btnEquip.sceneObject.SetActive(slot == null);
    }

    private void Fill(uint fashion)
    {
        // Any slot below 1, NoSlot included, gives a tip and sends nothing.
        if (m_ownerUI.GetSelectSlot() < 1)
            UIManager.ShowTipMsg(Texts.Fashion.ChooseSlot);
        else
            FashionNetMgr.Instance.EquipFashionBuildReq(m_ownerUI.GetSelectSlot(), (int)m_fashionInfo.FashionType, (int)fashion);
    }

    private void OnClickEquipBtn() => Fill(m_fashionInfo.FashionID);

    private void OnClickTakeOffBtn() => Fill(0);
}
