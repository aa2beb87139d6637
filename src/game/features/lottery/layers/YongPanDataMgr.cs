namespace Holm.Game;

/// <summary>What an award of the layer wheel means, the better ones later.</summary>
public enum YongPanRewardType
{
    Commond,
    Promoted,
    BigReward,
}

/// <summary>The layer wheel: its cells, where the player stands, and what his last draw brought.</summary>
public sealed class YongPanDataMgr : DataCenterModule<YongPanDataMgr>
{
    private GameTimer? m_FreeTimer;
    private int finalRewardOrder;
    private uint curlayer = 1;

    public CSNotifyPeakActCfg YongPanCfg { get; private set; } = new();
    public CSNotifyPeakActRoundsCfg YongPanRoundsAwardCfg { get; private set; } = new();
    public CSNotifyPeakActData? YongPanData { get; private set; }
    public CSBootyAwardList AwardList { get; private set; } = new();

    /// <summary>The best that the last draw brought.</summary>
    public YongPanRewardType BestReward { get; private set; }

    /// <summary>A draw is answered, and its spin hasn't begun.</summary>
    public bool IsFindingAward { get; set; }
    public bool IsTurning { get; set; }

    /// <summary>The layer on which the next spin runs.</summary>
    public uint LastLayer { get; set; }

    /// <summary>The chosen grand prize; null while the server has stored no choice.</summary>
    public CSPeakActOptionalBootyCfgEntry? CurSelect =>
        GetMaxBootyCfgEntry() is { } top && YongPanData is { OptionalBootyCnt: > 0 } data
            ? OptionsOf(top).Find(option => option.BootyID == data.OptionalBootyList[0].BootyID) ?? top.OptionalBootyCfgList[0]
            : null;

    /// <summary>All layers' cells, in the server's order.</summary>
    public IEnumerable<CSPeakRewardCfgEntry> Cells => YongPanCfg.CfgList.Take((int)YongPanCfg.CfgCnt);
    public IEnumerable<CSPeakSuperAwardCfgEntry> RoundsAwards => YongPanRoundsAwardCfg.CfgList.Take(YongPanRoundsAwardCfg.CfgCnt);

    private uint Floor => YongPanData?.FloorCnt ?? 1;

    public static List<CSPeakActOptionalBootyCfgEntry> OptionsOf(CSPeakRewardCfgEntry cell) =>
        [.. cell.OptionalBootyCfgList.Take(cell.OptionalBootyCfgCnt)];

    /// <summary>What a cell pays now.</summary>
    public CSBootyAwardItem? ItemOf(CSPeakRewardCfgEntry cell) =>
        ((cell == GetMaxBootyCfgEntry() ? CurSelect : null) ?? OptionsOf(cell).FirstOrDefault())?.BootyAwardList.First();

    public List<CSPeakRewardCfgEntry> GetOneLayerCfg(uint layerIdx) => [.. Cells.Where(cell => cell.DangWei == layerIdx)];

    /// <summary>Where on a layer the last draw stopped; -1 if not there.</summary>
    public int GetAwardTargetID(uint layer) =>
        AwardList.AwardItemCnt == 0 || finalRewardOrder == 0
            ? -1
            : GetOneLayerCfg(layer).FindIndex(cell => cell.AwardNO == finalRewardOrder);

    public CSPeakRewardCfgEntry? GetMaxBootyCfgEntry() => Cells.MaxBy(static cell => cell.DangWei);

    public bool IsHideDiySelectBtn() => CurSelect == null || GetMaxBootyCfgEntry() is not { IsOptional: not 0, OptionalBootyCfgCnt: not 1 };

    /// <summary>The cells that lead on, one for each layer.</summary>
    public List<CSPeakRewardCfgEntry> GetRewardCfgEntryByAllItem() => [.. Cells.Where(static cell => cell.IsEnterNext == 1)];

    public ILookup<uint, CSPeakRewardCfgEntry> GetAllDangWeiEntry() =>
        Cells.Where(static cell => cell.AwardNO != 0).ToLookup(static cell => cell.DangWei);

    public bool CheckRoundsAwardIsTaken(int round) =>
        round > 0 && YongPanData is { } data && data.RoundAwardList.Take(data.RoundAwardCnt).Contains(round);

    public bool IsRoundsAwardCanGet(int round) => round > 0 && YongPanData?.Rounds >= round;

    public bool CheckHaveCanGetRoundsAward() =>
        RoundsAwards.Any(box => IsRoundsAwardCanGet(box.Rounds) && !CheckRoundsAwardIsTaken(box.Rounds));

    public void RecordCurLayer() => curlayer = Floor;

    public void UpdateCfg(CSNotifyPeakActCfg push) => YongPanCfg = ProtoUtil.Clone(push);

    public void UpdateRoundsCfg(CSNotifyPeakActRoundsCfg push) => YongPanRoundsAwardCfg = ProtoUtil.Clone(push);

    public void UpdateData(CSNotifyPeakActData push)
    {
        StopFreeTimer();
        YongPanData = ProtoUtil.Clone(push);
        var freeAt = TimeUtil.GetServerSeconds() + push.FreeResetTime;
        if (push.FreeResetTime > 0)
            m_FreeTimer = GameTimerMgr.Instance.CreateLoopTimer("YongPanFreeTimer", 1, () => CountDownTo(freeAt));
        GameEvent.Get<IWelfareUI>().UpdateYongPanData();
    }

    public void UpdateBootyAward(CSPeakActDrawRes res) =>
        (AwardList, finalRewardOrder) = (ProtoUtil.Clone(res.BootyAwardList), res.AwardNO);

    /// <summary>Follows the draw up the layers by its awards. The state that it led to has come before the reply.</summary>
    public void RecordPromotedReward(CSPeakActDrawRes res)
    {
        var steps = GetRewardCfgEntryByAllItem();
        BestReward = YongPanRewardType.Commond;
        foreach (var award in res.BootyAwardList.AwardItem.Take(res.BootyAwardList.AwardItemCnt))
        {
            if (steps.ElementAtOrDefault((int)curlayer - 1) is not { } step || ItemOf(step)?.AwardItemID != award.AwardItemID)
                continue;
            if (curlayer >= Floor)
                (BestReward, curlayer) = (YongPanRewardType.BigReward, 0);
            else if (BestReward == YongPanRewardType.Commond)
                BestReward = YongPanRewardType.Promoted;
            curlayer++;
        }
        RecordCurLayer();
    }

    public override void OnRoleLogout()
    {
        StopFreeTimer();
        YongPanData = null;
        IsTurning = IsFindingAward = false;
        GameEvent.Get<IWelfareUI>().UpdateYongPanData();
    }

    private void CountDownTo(long freeAt)
    {
        YongPanData!.FreeResetTime = (uint)Math.Max(freeAt - TimeUtil.GetServerSeconds(), 0);
        if (YongPanData.FreeResetTime > 0)
            return;
        StopFreeTimer();
        GameEvent.Get<IWelfareUI>().UpdateYongPanData();
    }

    private void StopFreeTimer()
    {
        GameTimerMgr.Instance.DestroyTimer(m_FreeTimer);
        m_FreeTimer = null;
    }
}
