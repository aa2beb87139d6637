/*
 * Fills the pass page for passes with stages, reading one stage at a time from
 * TiLiZhanLingDataMgr. The tab window announces the chosen stage by event, OnStageChosen stores it
 * in m_stage, and Refresh redraws from it. The two subclasses name the pass; the chapter one also
 * turns targets into chapter numbers for display.
 */
namespace Holm.Game;

/// <summary>A pass whose rewards wait at targets. One page shows all its stages, one at a time.</summary>
public abstract class TargetZhanLingUIBase : PassPage
{
    private uint m_stage = 1;

    public override uint Reached => Passes.GetCurTarget(GetActiveType());

    private CSTargetZhanLingStageEntry? Data => Passes.GetTargetDataActivityType(GetActiveType(), m_stage);

    /// <summary>
    /// Before any stage data has come, Data is null, the comparison with 0 is false, and the free
    /// line alone is owned.
    /// </summary>
    public override bool Owns(ZhanLingType line) =>
        line == ZhanLingType.ZHANLING_TYPE_NORMAL || (line == ZhanLingType.ZHANLING_TYPE_STAR ? Data?.StarBuyTime : Data?.SuperBuyTime) > 0;

    public override bool IsTaken(PassRow row, ZhanLingType line) =>
        Passes.CheckIsTargetGetAward(GetActiveType(), m_stage, row.Target, line);

    /// <summary>
    /// Row and line are ignored: the request names a stage and nothing finer, so a click on one
    /// reward asks for the whole stage.
    /// </summary>
    public override void Claim(PassRow row, ZhanLingType line) => ClaimAll();

    protected virtual long NumberOf(uint target) => target;

    protected override void ClaimAll() => TiLiZhanLingNetMgr.Instance.GetTargetZhanLingRewardReq(GetActiveType(), m_stage);

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent<int, uint>(IWelfareUI_Event.ChangeTargetZhanLingStage, OnStageChosen);
    }

    protected override void Refresh()
    {
        m_textTime.Stop(G.R(Texts.Common.TimeLeft, G.R(Texts.Shop.ForGood)));
        m_progress.sceneObject.SetActive(false);
        if (Passes.GetTargetBaseData(GetActiveType(), m_stage) is not { } stage)
            return;
        ShowHead(stage.Name, stage.Desc, NumberOf(Reached), stage.JumpRoad, stage.JumpText);
        ShowPrices(stage.StarGoodsID, stage.SuperGoodsID);
        var rows = Passes.GetTargetLevelCfg(GetActiveType(), m_stage) ?? [];
        ShowRows(
            rows.Select(row => new PassRow(
                row.TargetParam,
                NumberOf(row.TargetParam),
                [row.NormalBootyList, row.StarBootyList, row.SuperBootyList]
            ))
        );
    }

    private void OnStageChosen(int type, uint stage)
    {
        // The event reaches the level page and the chapter page alike, so each drops a stage meant
        // for the other pass.
        if (type != (int)GetActiveType())
            return;
        m_stage = stage;
        Refresh();
    }
}

public sealed class ZhanLingLevelUI : TargetZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_LEVEL_ZHAN_LING;
}

public sealed class ZhanLingChapterUI : TargetZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_CHAPTER_ZHAN_LING;

    /// <summary>
    /// Changes the shown number alone; PassRow.Target keeps the raw value that is compared with
    /// Reached. A chapter without config shows the raw value, and 0 skips the lookup.
    /// </summary>
    protected override long NumberOf(uint target) =>
        target == 0 ? 0 : LevelCfgMgr.Instance.GetChapterCfg((int)target)?.ChapterNum ?? (long)target;
}
