/*
 * Lists the pets as cards and shows the chosen one with its skill, cost and buttons. UpdateAll
 * runs at creation and when pet or bag data changes; it redraws the cards and ends in Turn, which
 * goes through OnClickBagPet to ShowPet, the same path as a click on a card or an arrow. The
 * choice is held twice, as m_curShowPet and as its index m_curSelectIndex, and OnClickBagPet sets
 * both. The unlock button only sends a request; the page changes when the data event arrives.
 */
namespace Holm.Game;

/// <summary>The roster, and one pet of it on the lawn.</summary>
[Template("PetManagePage")]
public sealed partial class PetManagePage : ChildPageBase
{
    private List<PetItem> m_petItemList = [];
    private UIActorWidget m_actor = null!;
    private PetSkillItem m_skill = null!;
    private StepCostItem m_cost = null!;
    private PetData? m_curShowPet;
    private int m_curSelectIndex;

    private static PetDataMgr Pets => PetDataMgr.Instance;

    /// <summary>The pet that was shown stays, wherever it stands now.</summary>
    public void UpdateAll()
    {
        var pets = Pets.GetAllPetDataList();
        // The loop below takes one cell for each pet by index, so the list is fitted to the count
        // first.
        AdjustIconNum(ref m_petItemList!, pets.Count, m_tfRows);
        foreach (var (index, pet) in pets.Index())
        {
            var (cell, id) = (m_petItemList[index], pet.PetId);
            // The order may have changed, so the index is looked up anew by pet ID. A pet that is
            // gone leaves the old index, which Turn clamps.
            if (id == m_curShowPet?.PetId)
                m_curSelectIndex = index;
            cell.UpdateItem(pet);
            cell.SortId = index;
            cell.BindClickEvent(OnClickBagPet);
            // The dot's test keeps only the ID and asks PetDataMgr anew each time it runs.
            cell.ShowRed(() => Pets.CheckCanActive(id) || Pets.CheckCanFight(id) || CanGrow(id));
        }
        Turn(0);
    }

    public void OnClickBagPet(PetItem item)
    {
        m_curShowPet = item.PetData;
        // Set before ShowPet, which reads the index to hide the arrows.
        m_curSelectIndex = item.SortId;
        foreach (var cell in m_petItemList)
            cell.SetSelectState(cell == item);
        ShowPet(item.PetData);
    }

    protected override void BindMemberProperty()
    {
        m_actor = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_skill = CreateWidget<PetSkillItem>(m_itemSkill)!;
        m_cost = CreateWidget<StepCostItem>(m_itemCost)!;
    }

    protected override void RegisterEvent()
    {
        var update = Once(UpdateAll);
        AddUIEvent(IPetUI_Event.UpdatePetData, update);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, update);
    }

    protected override void OnCreate() => UpdateAll();

    private static bool CanGrow(uint id) => Pets.CheckCanUpLv(id) || Pets.CheckCanUpStar(id);

    private void ShowPet(PetData pet)
    {
        if (pet.GetBaseConfig is not { } kind)
            return;
        m_textName.text = pet.PetName;
        PetWords.WriteQuality(m_textQuality, pet);
        m_actor.ShowPet(pet);
        m_skill.UpdateItem(pet);
        m_textSkill.text = kind.EffectNameDesc;
        m_textAbout.text = kind.EffectDesc;
        // With 4 cards, index 0 hides the left arrow and index 3 the right one.
        m_btnLeft.sceneObject.SetActive(m_curSelectIndex > 0);
        m_btnRight.sceneObject.SetActive(m_curSelectIndex < m_petItemList.Count - 1);

        m_goLockedTitle.SetActive(!pet.IsActive);
        m_goLocked.SetActive(!pet.IsActive);
        m_goOwnedTitle.SetActive(pet.IsActive);
        m_goOwned.SetActive(pet.IsActive);
        m_cost.InitData(kind.ActiveItemID, kind.ActiveItemCnt);
        ShowDot(m_goUnlockRed, () => Pets.CheckCanActive(pet.PetId));
        ShowDot(m_goDevelopRed, () => CanGrow(pet.PetId));
        ShowDot(m_goFightRed, () => Pets.CheckCanFight(pet.PetId));
    }

    private void Turn(int way)
    {
        // The check keeps Math.Clamp from a maximum of -1, at which it throws. With 3 cards and
        // index 4 left from a longer list, Turn(0) selects index 2.
        if (m_petItemList.Count > 0)
            OnClickBagPet(m_petItemList[Math.Clamp(m_curSelectIndex + way, 0, m_petItemList.Count - 1)]);
    }

    private void OnClickLeftBtn() => Turn(-1);

    private void OnClickRightBtn() => Turn(1);

    private void OnClickUnlockBtn()
    {
        if (m_curShowPet is { } pet)
            PetNetMgr.Instance.PetActiveReq(pet.PetId);
    }

    private void OnClickDevelopBtn()
    {
        if (m_curShowPet is { } pet)
            UISys.Mgr.ShowWindowAsync<PetDevelopUI>(window => window.InitUi(pet.PetId));
    }

    private void OnClickFightBtn() => UISys.Mgr.ShowFullWindowAsync<PetFightUI>();

    private void OnClickSkillBtn() => UISys.Mgr.ShowWindowAsync<PetSkillDesUi>(window => window.Init(m_curShowPet));
}
