/*
 * Creates entries on demand and keeps them in the order of the constructor's list.
 * CheckAllFuncOpen runs when a panel is created and again when activities or functions change: it
 * makes entries that have become open and lets existing ones decide whether they show. The sealed
 * classes only supply the list and, where it isn't fixed by EntryColumn, the size and whether
 * names show.
 */
namespace Holm.Game;

/// <summary>A panel of entries, in the order in which they are given. Each is made when it first opens, and hides itself from then on.</summary>
public abstract class MainCommonUIBase(float size, bool showNames, params MainLevelPageBtnBase[] buttons) : UIWindowWidget
{
    /// <summary>Where the entries stand.</summary>
    protected virtual Transform Holder => m_transform;

    /// <summary>An entry has come or gone, or its red dot has.</summary>
    public virtual void OnEntryChanged(MainLevelPageBtnBase entry) { }

    public void CheckAllFuncOpen()
    {
        foreach (var button in buttons)
        {
            // An existing entry is asked even if its feature has closed, because only its own
            // check can hide it.
            if (button.IsCreated)
                button.CheckFuncOpen();
            else if (button.IsOpen)
                button.Create(this, Holder, size, showNames);
        }
        // Entries are made at different times, so they are sorted afterwards. With A and C
        // present, a new B is appended as A, C, B; moving each to the end in turn gives A, B, C.
        foreach (var button in buttons.Where(static button => button.IsCreated))
        {
            // The gift buttons are not in the list. Their holder pulls them behind itself right
            // after it has moved, and the entries that follow then land behind them.
            button.transform.SetAsLastSibling();
            (button as MainLvPageTargetGiftBtnMgr)?.LineUpGifts();
        }
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, CheckAllFuncOpen);
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => CheckAllFuncOpen());
    }

    protected override void OnCreate() => CheckAllFuncOpen();
}

public sealed class MainCommonTopRightUI()
    : MainCommonUIBase(
        68,
        false,
        new MainLvPageMissionBtn(),
        new MainLvRankUIBtn(),
        new MainLvPageFriendBtn(),
        new MainLvMailBtn(),
        new MainLvPageTuJianBtn()
    );

public sealed class MainCommonMiddleLeftUI()
    : EntryColumn(
        new MainLvFirstChargeBtn(),
        new MainLvXFCFBtn(),
        new MainLvSevenDayHappyBtn(),
        new MainLvPageSevenDayLoginBtn(),
        new MainLvFestivalBtn(),
        new MainLvPageWheelBtn(),
        new MainLvDuShiMiZangBtn(),
        new MainLvPageYongPanBtn(),
        new MainLvPageChaoZhiLiBaoBtn(),
        new MainLvPageTargetGiftBtnMgr(),
        new MainLvPageCaiYuanGunGunBtn(),
        new MainLvZhanLingBtn()
    );

public sealed class MainCommonMiddleRightUI()
    : EntryColumn(
        new MainLvMonthlyCardBtn(),
        new MainDailySpecialsBtn(),
        new MainLvPageBuJiBtn(),
        new MainLvPageUpPoolBtn(),
        new MainLvPageQuestionaireBtn()
    );

public sealed class MainCommonLowerLeftUI() : MainCommonUIBase(108, true, new MainLvTourBtn());

public sealed class MainCommonLowerRightUI() : MainCommonUIBase(108, true, new MainLvWeaponCenterBtn());
