/*
 * InitUi gets the pet's id, shares it with the pages and shows the level page. Each page looks the
 * pet up when it is shown, keeps the object and redraws it when pet, bag or gold changes. The
 * window itself listens to the pet event only to play an effect when the level rises. PetStage
 * draws the head that belongs to a page.
 */
namespace Holm.Game;

/// <summary>
/// UpLv and UpStar are cast to int as the keys of pages and tabs, so 0 and 1 must stay the same in
/// binding, switching and red dots.
/// </summary>
public enum PetDevelopShowType
{
    UpLv,
    UpStar,
    Max,
}

/// <summary>Raises one pet: its level on one page, its star on the other.</summary>
[Template("PetDevelopUI")]
public sealed partial class PetDevelopUI : UIWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;
    private UIActorWidget m_actor = null!;
    private uint m_petId;
    /// <summary>
    /// The level up to which the effect has been played or wasn't needed.
    /// </summary>
    private uint m_seenLevel;

    private static PetDataMgr Pets => PetDataMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void InitUi(uint petId)
    {
        m_petId = petId;
        m_seenLevel = Pets.GetPetData(petId)?.PetLevel ?? 0;
        m_textTitle.text = Pets.GetPetData(petId)?.PetName ?? "";
        // Has to come before the switch: the page reads the shared id as soon as it is shown.
        m_switchPageMgr.SetShareParam(0, petId);
        m_switchPageMgr.SwichPage((int)PetDevelopShowType.UpLv);
        m_actor.ShowPet(Pets.GetPetData(petId));
        m_switchPageMgr.SetTabRedNode((int)PetDevelopShowType.UpLv, () => Pets.CheckCanUpLv(petId));
        m_switchPageMgr.SetTabRedNode((int)PetDevelopShowType.UpStar, () => Pets.CheckCanUpStar(petId));
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IPetUI_Event.UpdatePetData, OnPetChanged);
        AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());
    }

    protected override void OnCreate()
    {
        m_actor = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        // While the pet function is closed, no page is bound and no tab is made.
        if (!FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_PET, false))
            return;
        m_switchPageMgr.BindChildPage<PetUpLvPage>((int)PetDevelopShowType.UpLv, Texts.Items.LevelUp);
        m_switchPageMgr.BindChildPage<PetUpStarPage>((int)PetDevelopShowType.UpStar, Texts.Pets.StarUp);
        // No page is shown yet, because the pet is known only when InitUi runs.
        m_switchPageMgr.CreatTab<FootTab>((int)PetDevelopShowType.UpLv, needSwitch: false);
    }

    private void OnPetChanged()
    {
        // The event doesn't say what changed. With level 4 seen, a push that leaves it at 4 plays
        // nothing; one that brings 5 plays the effect once and remembers 5.
        if (Pets.GetPetData(m_petId) is not { } pet || pet.PetLevel <= m_seenLevel)
            return;
        m_seenLevel = pet.PetLevel;
        // The last effect is removed first, so that quick level-ups don't pile up.
        DestroyEffect();
        CreateUIEffect(CommonEffectID.Effect_BagWeapon_Level, m_tfEffect);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A page of <see cref="PetDevelopUI"/>. It reads its pet whenever it is shown, and follows it from then on.</summary>
public abstract class PetDevelopPage : ChildPageBase
{
    private List<EquipAttrItem>? m_attrItems;

    protected PetData? m_petData { get; private set; }

    public override void OnPageShowed(int oldShowType, int newShowType) => Init();

    public virtual void Init()
    {
        // If the shared value isn't a uint, id 0 is looked up. A pet that isn't found is logged,
        // and RefreshUI then draws nothing.
        m_petData = PetDataMgr.Instance.GetPetData(ShareData1 as uint? ?? 0);
        if (m_petData == null)
            DLogger.Fatal("can not find Pet id{0}", ShareData1);
        RefreshUI();
    }

    /// <summary>
    /// Draws the held pet without a new look-up. That works because PetDataMgr updates the same
    /// object on each push.
    /// </summary>
    public void RefreshUI()
    {
        if (m_petData != null)
            Refresh(m_petData);
    }

    protected abstract void Refresh(PetData pet);

    protected override void RegisterEvent()
    {
        // One wrapper serves the three events, since a single upgrade can change pet, gold and bag
        // together.
        var refresh = Once(RefreshUI);
        AddUIEvent(IPetUI_Event.UpdatePetData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerGoldChange, (_, _) => refresh());
    }

    protected void ShowAttrs(List<EquipProTipItemParam> steps, Transform parent)
    {
        this.Fill(ref m_attrItems, steps, parent, (line, step) => line.RefreshAttr(step, true));
    }
}

/// <summary>The head of both pages: the pet's quality behind its figure, and beside it its name, the step ahead and its skills.</summary>
[Template("PetStage")]
public sealed partial class PetStage : UIWindowWidget
{
    /// <summary>
    /// Both texts are for the caller to write; Init only decides whether the second is seen.
    /// </summary>
    public Text Now => m_textNow;
    public Text Next => m_textNext;

    public void Init(PetData pet, bool hasNext)
    {
        UICommonCfg.SetQualityFrameBg(m_imgStage, (ColorQuality)pet.PetQuality);
        UICommonCfg.SetQualityFrameHuaWen(m_imgPattern, (ColorQuality)pet.PetQuality);
        PetWords.WriteName(m_textName, pet);
        m_textSkills.text = PetWords.FirstSkills(pet);
        m_goArrow.SetActive(hasNext);
        m_textNext.SetActive(hasNext);
    }
}
