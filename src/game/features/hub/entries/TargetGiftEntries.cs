/*
 * Turns the valid target gifts into one button per group. The hidden holder stays in the panel's
 * list; its CheckFuncOpen makes buttons for new groups and has all of them check themselves. A
 * button is kept once made, and shows only while its group has an entry. The panel doesn't know
 * these buttons, so LineUpGifts keeps them beside the holder.
 */
namespace Holm.Game;

/// <summary>Holds the place of the gifts that are offered for a while: it never shows itself, but puts a button for each group beside it.</summary>
public sealed class MainLvPageTargetGiftBtnMgr() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_TARGET_GIFT_LEVEL)
{
    private readonly Dictionary<byte, MainLvPageTargetGiftBtn> m_groupToBtnDict = [];

    /// <summary>Puts the gifts' buttons right behind the holder.</summary>
    public void LineUpGifts()
    {
        foreach (var button in m_groupToBtnDict.Values)
        {
            // Going to the end first matters: taking a button away from before the holder lowers
            // the holder's index, which the next line reads. As each button lands directly behind
            // the holder, the last of the loop ends up first.
            button.transform.SetAsLastSibling();
            button.transform.SetSiblingIndex(m_transform.GetSiblingIndex() + 1);
        }
    }

    public override void CheckFuncOpen()
    {
        Show(false);
        var groups = TargetGiftDataMgr
            .Instance.GetAllValidTargetGiftType()
            .Select(static type => ShopConfigMgr.Instance.GetTargetGiftShowLogicConfig((int)type))
            .Where(static row => row is { IsDisplayedInMain: not 0 })
            .Select(static row => (byte)row!.GroupID)
            .ToHashSet();
        foreach (var group in groups.Where(group => !m_groupToBtnDict.ContainsKey(group)))
        {
            m_groupToBtnDict[group] = new MainLvPageTargetGiftBtn(group);
            // Made under the holder's parent, because children of the inactive holder would be
            // hidden with it.
            m_groupToBtnDict[group].Create(Parent!, m_transform.parent!, SideSize, true);
        }
        foreach (var button in m_groupToBtnDict.Values)
            button.CheckFuncOpen();
        LineUpGifts();
    }

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.TargetGiftDataChange);

    protected override void OnClick() => DLogger.Warning("MainLvPageTargetGiftBtnMgr should not be clicked");
}

/// <summary>The gift of a group that runs out first.</summary>
public sealed class MainLvPageTargetGiftBtn(byte groupId) : MainLevelPageBtnBase(FuncType.FUNC_TYPE_TARGET_GIFT_CHAPTER)
{
    private CSTargetGiftEntry? Entry => TargetGiftDataMgr.Instance.GetLastestValidTargetGiftUIEntry(groupId);

    protected override bool HasClickSound => true;

    public override void CheckFuncOpen()
    {
        base.CheckFuncOpen();
        var gift = Entry;
        // Without a positive delay there is no countdown. Reached at 1000 with a delay of 600, a
        // gift has 200 seconds left at server time 1400.
        var left = gift is { DelayTime: > 0 } ? (int)(gift.ReachTime + gift.DelayTime - TimeUtil.GetServerSeconds()) : 0;
        if (left > 0)
            InitTime(left);
        else
            ResetTimer();
        InitIcon(gift?.EntranceIcon);
        InitName(gift?.EntranceName);
    }

    protected override bool IsShown() => Entry != null;

    protected override bool IsRed() => TargetGiftDataMgr.Instance.CheckTargetGiftRedPoint(groupId);

    protected override void RegisterEvent() => CheckOn(IWelfareUI_Event.OnCloseTargetGiftUI);

    /// <summary>
    /// Looks up the group's entry again: the button moves on to another valid gift or, if there is
    /// none, hides.
    /// </summary>
    protected override void EndTimeShow() => CheckFuncOpen();

    protected override void OnClick() => GameEvent.Get<IWelfareUI>().ShowTargetGiftUI(0, groupId, false);
}
