/*
 * Carries the pieces that lie outside the bag past the player on a belt, next to a countdown.
 * InitData gives each piece a place and starts belt and timer; until then Take does nothing.
 * OnUpdate moves the belt, and ShowSlots hands the few slot widgets on to the places that come
 * into sight. The uids in the places decide what a slot shows, while pieces out of sight are
 * parked in the bag. Stop ends the movement and the countdown, when time is up, the fight begins
 * or the player chooses to go.
 */
namespace Holm.Game;

using Holm.Battle;
using WorldBossFuncID = ResDef.WorldBossFuncID;

/// <summary>What one place of the belt carries.</summary>
public sealed class BattleMBConveyItemData(int index)
{
    public int Index => index;
    public List<uint> Uids { get; } = [];
}

/// <summary>
/// Against the world boss the pieces come by on a belt while the time to pack runs out. Only the places in sight have widgets; the pieces of
/// the others wait in the bag's pool.
/// </summary>
[Template("BattleMBConveyWidget")]
public sealed partial class BattleMBConveyWidget : UIWindowWidget
{
    public const float SlotWidth = 220;

    /// <summary>
    /// The belt moves by m_speed for every 0.02 seconds, so a speed of 1 makes 50 units a second.
    /// </summary>
    private const float Step = 0.02f,
        ViewWidth = 760;
    /// <summary>
    /// A view of 760 can touch five places of 220: scrolled by 219, it reaches to 979, which is
    /// inside the fifth.
    /// </summary>
    private const int SlotsInSight = 5;

    private readonly List<BattleMBConveyItemData> m_mbConveyItemData = [];
    private List<WorldBossBagItem> m_slots = [];
    private GameTimer? m_gameTimer;
    /// <summary>
    /// The position is zero at the start and falls as the belt runs left; at -450 the first place
    /// in sight is 2.
    /// </summary>
    private float m_speed,
        m_posX;
    private int m_mergreTimeTip;
    private bool m_isRunning,
        m_hasWarned;

    private BattleMergeBagUIWidget Bag => (BattleMergeBagUIWidget)Parent!;
    private int FirstInSight => (int)(-m_posX / SlotWidth);

    /// <summary>Only the first pieces fill the belt.</summary>
    public void InitData(List<BattleBagItemData> itemDatas)
    {
        // A filled belt is not filled again, and without a piece outside the bag it doesn't start.
        if (m_mbConveyItemData.Count > 0 || !itemDatas.Exists(static data => data.GridIdx < 0))
            return;
        // The count before adding is the new place's position in the list, so Index and list
        // position agree.
        foreach (var data in itemDatas.Where(static data => data.GridIdx < 0))
            m_mbConveyItemData.Add(new BattleMBConveyItemData(m_mbConveyItemData.Count) { Uids = { data.uid } });
        AdjustIconNum(ref m_slots!, SlotsInSight, m_rectContent, m_itemWeapon);
        ShowSlots();
        m_isRunning = true;
        m_gameTimer = GameTimerMgr.Instance.CreateLoopTimer("BattleMBConveyWidgetLeftTIme", 1, UpdateTime);
        UpdateTime();
    }

    /// <summary>The place that carries the piece; -1 when none does.</summary>
    public int GetWorldBossBagItemIndex(uint uid) => m_mbConveyItemData.FindIndex(place => place.Uids.Contains(uid));

    /// <summary>A piece without a place goes back to where it was taken from while that is in sight, and else to the next one that comes.</summary>
    public void Take(BattleMergeBagUIItem item, int cameFrom)
    {
        if (m_mbConveyItemData.Count == 0)
            return;
        var index = GetWorldBossBagItemIndex(item.Data.uid);
        if (index < 0)
        {
            // The first place is left out, as it is already sliding away: with 2 as the first,
            // only 3 to 6 count.
            var isInSight = cameFrom > FirstInSight && cameFrom < FirstInSight + SlotsInSight;
            // Otherwise the last place whose middle is inside the view, or the last of the belt.
            // At position 0 that is 2, with its middle at 550; the middle of 3 is at 770.
            index = isInSight ? cameFrom : Math.Min((int)((ViewWidth - m_posX) / SlotWidth - 0.5f), m_mbConveyItemData.Count - 1);
            m_mbConveyItemData[index].Uids.Add(item.Data.uid);
        }
        // A parked piece is fetched by its uid when its place comes into sight.
        if (m_slots.Find(slot => slot.Index == index) is { } shown)
            shown.BindBagUIItem(item);
        else
            Bag.Park(item);
    }

    public void ShowFightBtn(bool isShown) => m_btnFight.sceneObject.SetActive(isShown);

    public void RefreshFightBtn(bool isBagFilled) => m_btnFight.IsPromising = isBagFilled;

    /// <summary>
    /// Both lists have to forget the piece: a uid left in a place would bring it back when a slot
    /// next takes that place.
    /// </summary>
    public void RemoveBindBagItem(BattleMergeBagUIItem item)
    {
        foreach (var place in m_mbConveyItemData)
            place.Uids.Remove(item.Data.uid);
        foreach (var slot in m_slots)
            slot.RemoveBindBagItem(item);
    }

    protected override void BindMemberProperty()
    {
        m_speed = Param(WorldBossFuncID.WORLD_BOSS_FUNC_SPEED) ?? 1;
        m_mergreTimeTip = (int)(Param(WorldBossFuncID.WORLD_BOSS_FUNC_MERGE_TIME_TIP) ?? 5);
    }

    protected override void RegisterEvent() =>
        AddUIEvent<bool>(
            IBattleLogicEvent_Event.OnLevelStageChg,
            _ =>
            {
                if (m_isRunning && BattleSys.Instance.LogicVisual.IsFightStage())
                    Stop();
            }
        );

    protected override void OnUpdate()
    {
        if (!m_isRunning)
            return;
        // Read before the belt moves, so that a jump back to the start also counts as a change and
        // fills the slots anew.
        var first = FirstInSight;
        // Starts over once the belt's end reaches the view's edge: ten places, 2200 long, do so at
        // -1440. Three places or fewer always fit, so they are set back before each step.
        if (m_mbConveyItemData.Count * SlotWidth + m_posX <= ViewWidth)
            m_posX = 0;
        m_posX -= m_speed * Time.deltaTime / Step;
        m_rectContent.anchoredPosition = new Vector2(m_posX, 0);
        if (FirstInSight != first)
            ShowSlots();
    }

    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_gameTimer);

    private static float? Param(WorldBossFuncID id) => WorldBossConfigMgr.Instance.GetWorldBossParamConfig(id)?.FuncParam;

    private void ShowSlots()
    {
        // Index modulo five picks the slot, so a step by one place changes one slot: when the
        // first goes from 1 to 2, the slot of 1 takes 6. Past the belt's end the data is null and
        // the slot becomes empty.
        for (var index = FirstInSight; index < FirstInSight + SlotsInSight; index++)
            if (m_slots[index % SlotsInSight] is var slot && slot.Index != index)
                slot.UpdateItem(m_mbConveyItemData.ElementAtOrDefault(index), Bag, index);
    }

    private void UpdateTime()
    {
        var left = BattleCoreSys.Instance.GetLastMergeTime();
        m_textLeftTime.text = G.R(Texts.BattleBag.TimeLeft, Math.Max(left, 0));
        if (left > m_mergreTimeTip)
            return;
        // The first time within the limit opens the tip, and later ticks only refresh its number.
        if (m_hasWarned)
            GameEvent.Get<IBattleLogicEvent>().OnRefreshWorldBossMergeTime(left);
        else
            GameEvent.Get<IBattleUI>().ShowBattleTipsUI((int)BattleTipsType.WorldBossMergeTime);
        m_hasWarned = true;
        if (left < 1)
            Stop();
    }

    private void Stop()
    {
        m_isRunning = false;
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        GameEvent.Get<IBattleUI>().CloseBattleTipsUI();
    }

    private void OnClickFightBtn()
    {
        // The belt and the clock run on until the bag calls back.
        if (Bag.IsReadyToGo())
            Bag.AskAboutOwnOnes(() =>
            {
                Stop();
                BattleCoreSys.Instance.EndBagStage();
            });
    }
}

/// <summary>A place of the belt that is in sight. Its pieces share its width.</summary>
[Template("BattleMBConveyWidget/m_itemWeapon")]
public sealed partial class WorldBossBagItem : UIWindowWidget
{
    private readonly List<BattleMergeBagUIItem> m_items = [];

    /// <summary>
    /// No place has -1, so ShowSlots fills every slot the first time.
    /// </summary>
    public int Index { get; private set; } = -1;

    public void UpdateItem(BattleMBConveyItemData? data, BattleMergeBagUIWidget bag, int index)
    {
        Index = index;
        m_transform.anchoredPosition = new Vector2((index + 0.5f) * BattleMBConveyWidget.SlotWidth, 0);
        // The old pieces go back to the bag before the list is emptied, or they would stay in this
        // slot's node.
        m_items.ForEach(bag.Park);
        m_items.Clear();
        foreach (var uid in data?.Uids ?? [])
        {
            // A piece that is no longer OutBag, such as one being dragged, is passed over though
            // its uid is still listed.
            if (bag.GetBagItem(uid) is not { ItemState: BagItemState.OutBag } item)
                continue;
            // Moved here before it is bound, so that it doesn't slide in from where it was parked.
            item.transform.position = m_tfWeaponNode.position;
            BindBagUIItem(item);
        }
    }

    public void BindBagUIItem(BattleMergeBagUIItem item)
    {
        item.transform.SetParent(m_tfWeaponNode);
        item.transform.localScale = item.RowScale;
        m_items.Add(item);
        m_items.Sort(BattleMergeBagUISortItemPos.SortCompare);
        // The pieces lie inside the scaled node, so the width is divided by its scale. At scale 1,
        // two pieces lie at -55 and 55.
        var width = BattleMBConveyWidget.SlotWidth / m_tfWeaponNode.localScale.x;
        for (var i = 0; i < m_items.Count; i++)
        {
            BattleMergeBagUISortItemPos.Slide(m_items[i], width / m_items.Count * (i + 0.5f) - width / 2);
            m_items[i].Tilt();
        }
    }

    public void RemoveBindBagItem(BattleMergeBagUIItem item) => m_items.Remove(item);
}
