/*
 * The window works on a copy of the line-up, a list of pet ids in which the first is in slot 1.
 * InitFightPet fills it from the placed pets, and a click on a cell changes it. After each click
 * UpdateFightModel redraws the slots and UpdateFightBag the marks on the cells. Closing compares
 * the list with the one from the start and sends it only if they differ; PetDataMgr's own line-up
 * isn't touched here.
 */
namespace Holm.Game;

/// <summary>Chooses the pets that come along into battle. The choice is sent when the window is closed, if it has changed.</summary>
[Template("PetFightUI")]
public sealed partial class PetFightUI : UIWindow
{
    private const int CellsInView = 8;

    /// <summary>
    /// The first list is the player's choice as it stands, the second the line-up the window was
    /// opened with. Order matters in both.
    /// </summary>
    private readonly List<uint> m_curFightList = [],
        m_enterPageFightList = [];
    private List<FightPetItem> m_fightPetList = [];
    private List<VacantPetItem>? m_vacantCells;
    private FightPetModelItem[] m_fightPetModelItem = [];
    /// <summary>
    /// All slots there are, while m_unLockCnt counts only those open at the player's level.
    /// </summary>
    private int m_maxFightCnt;
    private uint m_unLockCnt;

    // What got lost on the way to the server stays before the player; the second time he may leave it.
    private bool m_wasLost;

    public override bool IsFullScreen => true;

    public override void OnBackKey() => OnClickCloseBtn();

    /// <summary>
    /// Adds to both lists without clearing them, so it is to run once for a window; OnCreate does
    /// that.
    /// </summary>
    public void InitFightPet()
    {
        m_unLockCnt = PetDataMgr.Instance.GetUnlockPetSlot();
        var pets = PetDataMgr.Instance.GetActivePetDataList();
        // The pets come sorted with the placed ones first, by slot, so the ids land in slot order.
        m_enterPageFightList.AddRange(pets.Where(static pet => pet.PetFightSlot != PetFightSlotType.None).Select(static pet => pet.PetId));
        m_curFightList.AddRange(m_enterPageFightList);
        AdjustIconNum(ref m_fightPetList!, pets.Count, m_tfRows, m_itemPet);
        foreach (var (cell, pet) in m_fightPetList.Zip(pets))
        {
            cell.UpdateItem(pet);
            cell.BindClickEvent(OnClickItem);
        }
        // Three pets leave 5 vacant cells, ten leave none. Without any pet there are none either,
        // and the empty notice is shown instead.
        AdjustIconNum(ref m_vacantCells, pets.Count == 0 ? 0 : Math.Max(0, CellsInView - pets.Count), m_tfRows, m_itemVacant);
        m_goEmpty.SetActive(pets.Count == 0);
    }

    public void UpdateFightModel()
    {
        // A slot beyond the end of the list gets id 0, which finds no pet and so shows as vacant.
        foreach (var (index, view) in m_fightPetModelItem.Index())
            view.UpdateItem(m_curFightList.ElementAtOrDefault(index));
    }

    public void UpdateFightBag()
    {
        // The place in the list plus 1 is the slot. A pet that isn't in the list gives -1 + 1 = 0,
        // which is no slot.
        foreach (var cell in m_fightPetList)
            cell.SetSelectType(m_curFightList.IndexOf(cell.PetData.PetId) + 1, m_curFightList.Count >= m_unLockCnt);
    }

    /// <summary>Takes a pet out, or puts it into the next free slot; into the last one when none is free.</summary>
    public void OnClickItem(FightPetItem cell)
    {
        var id = cell.PetData.PetId;
        // Taking out a pet moves the later ones up: from 7, 9 without 7, pet 9 goes to slot 1.
        if (cell.PetFightSlot != PetFightSlotType.None)
            m_curFightList.Remove(id);
        else if (m_curFightList.Count >= m_maxFightCnt)
            m_curFightList[m_maxFightCnt - 1] = id;
        else if (PetConfigMgr.Instance.GetPetSlotCfg((byte)(m_curFightList.Count + 1)) is not { } slot)
            return;
        else if (PlayerData.Current?.Level < slot.UnLockLevel)
            UIManager.ShowTipMsg(Texts.Pets.PlaceOpensAtLevel, slot.UnLockLevel);
        else
            m_curFightList.Add(id);
        UpdateFightModel();
        // Also sets the slot of each cell, which the next click reads to choose between adding and
        // removing.
        UpdateFightBag();
    }

    public void OnClickCloseBtn()
    {
        if (m_curFightList.Count > m_maxFightCnt)
        {
            UIManager.ShowTipMsg(Texts.Pets.MostAtOnce, m_maxFightCnt);
            return;
        }
        // The same pets in another order are a change too, since the order gives the slots.
        if (m_curFightList.SequenceEqual(m_enterPageFightList))
            Close();
        else
            PetNetMgr.Instance.PetFightReq(
                [.. Enumerable.Range(0, m_maxFightCnt).Select(m_curFightList.ElementAtOrDefault)],
                Close,
                m_wasLost ? Close : () => m_wasLost = true
            );
    }

    protected override void BindMemberProperty()
    {
        m_maxFightCnt = PetConfigMgr.Instance.GetMaxSlotCnt();
        // The order here must follow the slots, because UpdateFightModel matches views and chosen
        // pets by index.
        m_fightPetModelItem = [CreateView(m_itemMain, PetFightSlotType.MainSlot), CreateView(m_itemRight, PetFightSlotType.RightSlot)];
    }

    protected override void OnCreate()
    {
        CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency)!.SetShowType(CurrencyType.CURRENCY_GOLD);
        InitFightPet();
        // Needs the list that InitFightPet has just filled. The cells don't need UpdateFightBag
        // yet, as each took its mark from its pet's saved slot.
        UpdateFightModel();
    }

    private FightPetModelItem CreateView(SceneObject node, PetFightSlotType slot)
    {
        var view = CreateWidget<FightPetModelItem>(node)!;
        view.FightSlotType = slot;
        // The pet is read at the click, not now, so the window describes the one that stands in
        // the slot by then.
        view.BindPetSkillClick(() => UISys.Mgr.ShowWindowAsync<PetSkillDesUi>(window => window.Init(view.CurShowPet)));
        return view;
    }

    private void OnClickHelpBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Pets.LineUpWords));
}

/// <summary>Room for a pet that is still to be found.</summary>
[Template("PetFightUI/m_itemVacant")]
public sealed partial class VacantPetItem : UIWindowWidget;

/// <summary>An owned pet, marked with the slot that it is given.</summary>
[Template("PetFightUI/m_itemPet")]
public sealed partial class FightPetItem : UIEventItem<FightPetItem>
{
    private PetItem m_card = null!;

    public PetData PetData => m_card.PetData;
    public PetFightSlotType PetFightSlot { get; private set; }

    public void UpdateItem(PetData pet)
    {
        m_card.UpdateFightItem(pet);
        // At first the mark comes from the slot the server knows; after a click UpdateFightBag
        // sets it from the player's choice.
        SetSelectType((int)pet.PetFightSlot, !PetDataMgr.Instance.CheckCanFight(pet.PetId));
    }

    /// <param name="isMax">Whether all open slots are taken.</param>
    public void SetSelectType(int fightSlotType, bool isMax)
    {
        PetFightSlot = (PetFightSlotType)fightSlotType;
        m_goChosen.SetActive(fightSlotType != 0);
        m_textSlot.text = FightPetModelItem.NameOf(PetFightSlot);
        m_card.SetSelectState(fightSlotType != 0);
        // The red dot calls on a pet without a slot while there is room. It holds the values of
        // this call, so SetSelectType must run again for every cell when the choice changes.
        m_card.ShowRed(() => fightSlotType == 0 && !isMax);
    }

    protected override void BindMemberProperty() => m_card = CreateWidget<PetItem>(m_itemCard)!;
}

/// <summary>A slot of the line-up: its pet, an invitation, or the level that opens it.</summary>
[Template("FightPetModelItem")]
public sealed partial class FightPetModelItem : UIEventItem<FightPetModelItem>
{
    private UIActorWidget m_actor = null!;
    private PetSkillItem m_skill = null!;
    private Action? m_onSkill;

    public PetFightSlotType FightSlotType { get; set; }
    public PetData? CurShowPet { get; private set; }

    private PetSlotConfig? Slot => PetConfigMgr.Instance.GetPetSlotCfg((byte)FightSlotType);
    /// <summary>
    /// Without a player or a config row the comparison is false, so the slot counts as open.
    /// </summary>
    private bool IsLocked => PlayerData.Current?.Level < Slot?.UnLockLevel;

    /// <summary>
    /// Any value but MainSlot, None included, gets the second place's name.
    /// </summary>
    public static string NameOf(PetFightSlotType slot) =>
        G.R(slot == PetFightSlotType.MainSlot ? Texts.Pets.FirstPlace : Texts.Pets.SecondPlace);

    public void BindPetSkillClick(Action onSkill) => m_onSkill = onSkill;

    public void UpdateItem(uint petId)
    {
        // FightSlotType has to be set before this, as the config row is found by it; CreateView
        // does so.
        if (Slot is not { } slot)
            return;
        m_textType.text = NameOf(FightSlotType);
        m_goLock.SetActive(IsLocked);
        m_textSlot.text = IsLocked ? G.R(Texts.Pets.SlotOpensAt, slot.UnLockLevel) : G.R(Texts.Pets.TapToPlace);

        var pet = PetDataMgr.Instance.GetPetData(petId);
        m_goPet.SetActive(pet != null);
        m_goVacant.SetActive(pet == null);
        // Name, skill and figure are set only when another pet comes in, so a redraw after a click
        // doesn't load the same model again. When the slot falls vacant they stay as they were,
        // under the hidden node.
        if (pet != CurShowPet && pet?.GetBaseConfig is { } kind)
        {
            m_textName.text = kind.EffectNameDesc;
            m_skill.UpdateItem(pet);
            UpdateModel(kind.ModelID);
        }
        // Set last, because the test above compares with the pet shown before.
        CurShowPet = pet;
    }

    public void UpdateModel(uint modelId) => m_actor.UpdateModel(UIActorModelType.Pet, modelId);

    protected override void BindMemberProperty()
    {
        m_actor = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_skill = CreateWidget<PetSkillItem>(m_itemSkill)!;
        // Only a locked slot answers a click here. Slot can't be null then, since IsLocked is true
        // only with a config row.
        BindClickEvent(_ =>
        {
            if (IsLocked)
                UIManager.ShowTipMsg(Texts.Pets.OpensAtLevel, Slot!.UnLockLevel);
        });
    }

    /// <summary>
    /// Does nothing until BindPetSkillClick has given an action.
    /// </summary>
    private void OnClickSkillBtn() => m_onSkill?.Invoke();
}
