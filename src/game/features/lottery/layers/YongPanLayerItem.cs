/*
 * Draws the tower of layers and plays the spin of a draw on the layer where it began. YongPanTower
 * builds four YongPanLayerItem widgets and numbers them from 1, as YongPanDataMgr does.
 * RefreshLayer must run before a draw, since it writes LastLayer, by which StartTurn picks the
 * layer. That layer runs its light to the target cell, and DoAfterEndTurn then shows the rewards
 * and raises YongPanEndTurn. The state of the spin lies in the flags IsFindingAward and IsTurning
 * of YongPanDataMgr.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>The four layers, one on top of the other.</summary>
[Template("YongPanTower")]
public sealed partial class YongPanTower : UIWindowWidget
{
    private YongPanLayerItem[] m_layerItemList = [];

    private static YongPanDataMgr Data => YongPanDataMgr.Instance;

    public void Refresh()
    {
        foreach (var (i, layer) in m_layerItemList.Index())
            layer.Refresh(m_layerItemList.Length, i + 1);
    }

    /// <summary>Moves the highlight to where the player stands; the next spin runs there.</summary>
    public void RefreshLayer()
    {
        Data.LastLayer = Data.YongPanData?.FloorCnt ?? 1;
        foreach (var (i, layer) in m_layerItemList.Index())
            layer.RefreshLayerSelView(i + 1 == Data.LastLayer);
    }

    /// <summary>
    /// Layer 1 is item 0. A LastLayer of 0, or one above the number of layers, finds no item, and
    /// no spin starts.
    /// </summary>
    public void StartTurn(bool isSkipAnim) => m_layerItemList.ElementAtOrDefault((int)Data.LastLayer - 1)?.StartTurn(isSkipAnim);

    protected override void BindMemberProperty() =>
        m_layerItemList = [
            .. ((SceneObject[])[m_itemLayer1, m_itemLayer2, m_itemLayer3, m_itemLayer4]).Select(slot =>
                CreateWidget<YongPanLayerItem>(slot)!
            ),
        ];
}

/// <summary>One layer: its cells, and the spin of a draw that began on it.</summary>
[Template("YongPanLayerItem")]
public sealed partial class YongPanLayerItem : UIWindowWidget
{
    private const int Starts = 10,
        Rattles = 8;

    private readonly RunningLight m_light = new(fastLaps: 1, fastWait: 0.02f, slowdown: 0.01f);
    private List<WheelCell>? m_awardItems;
    private GameRoutine? m_AudioCoroutine;

    private static YongPanDataMgr Data => YongPanDataMgr.Instance;

    public void Refresh(int maxLayer, int layer)
    {
        var cells = Data.GetOneLayerCfg((uint)layer);
        // Sizes the list first: m_awardItems is null until then, and the loop below indexes it by
        // cell.
        AdjustIconNum(ref m_awardItems, cells.Count, m_rectAwardParent);
        // With four layers, a cell with IsEnterNext 1 is marked as leading on when it is on layer
        // 2, but not on layer 4, which has no layer above it.
        foreach (var (i, cell) in cells.Index())
            m_awardItems[i].SetValue(Data.ItemOf(cell), layer == maxLayer, cell.IsEnterNext == 1 && layer != maxLayer);
    }

    public void RefreshLayerSelView(bool isCurrent) => m_goSelPanel.SetActive(isCurrent);

    /// <summary>
    /// Needs an earlier Refresh, which fills m_awardItems. IsFindingAward is used up here, so a
    /// second call for the same draw does nothing.
    /// </summary>
    public void StartTurn(bool isSkipAnim)
    {
        if (!Data.IsFindingAward)
            return;
        (Data.IsTurning, Data.IsFindingAward) = (true, false);
        var target = Data.GetAwardTargetID(Data.LastLayer);
        if (isSkipAnim || target < 0)
        {
            if (!isSkipAnim)
                UIManager.ShowTipMsg(Texts.Lottery.NoShow);
            DoAfterEndTurn();
            return;
        }
        RoutineMgr.Instance.StopRoutine(m_AudioCoroutine);
        m_AudioCoroutine = StartRoutine("StarLotteryAudio", Rattle());
        m_light.Start(
            m_awardItems!.Count,
            DEngineUtil.RandomRangeInt(0, Starts),
            target,
            step => m_awardItems[step.index].Flash(),
            DoAfterEndTurn
        );
    }

    protected override void OnUpdate() => m_light.Update();

    private static IEnumerator Rattle()
    {
        var playing = 0u;
        for (var i = 0; i < Rattles; i++)
        {
            // The first pass has no earlier sound to stop. The last sound isn't cut off by this
            // routine.
            if (i > 0)
                AudioSys.GameMgr.StopAudioClip(playing);
            playing = AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundYongPanChouJiang);
            yield return new WaitForSeconds(RunningLight.PulseWait);
        }
    }

    private static void DoAfterEndTurn()
    {
        // Cleared before the event goes out, so that listeners asking IsTurning find the wheel at
        // rest.
        Data.IsTurning = false;
        if (Data.BestReward == YongPanRewardType.BigReward)
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundYongPanBigPrize);
        else if (Data.BestReward == YongPanRewardType.Promoted)
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundYongPanAdvancedPrize);
        BootyHelper.ShowRewards(Data.AwardList);
        GameEvent.Get<IWelfareUI>().YongPanEndTurn();
    }
}
