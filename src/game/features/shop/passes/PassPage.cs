namespace Holm.Game;

/// <summary>A step of a pass: its level or target, the number that it shows, and its rewards on the free, the star and the super line.</summary>
public sealed record PassRow(uint Target, long Number, CSBootyAwardList[] Lines);

/// <summary>What the pages of both kinds of pass have in common.</summary>
[Template("PassPage")]
public abstract partial class PassPage : ChildPageBase
{
    private UIRecycleListWidget<OrderRewardItem> m_list = null!;
    private List<PassRow> m_rows = [];
    private uint m_starGoods;
    private uint m_superGoods;
    private int m_jumpRoad;

    /// <summary>The level, or the target, that the player has reached.</summary>
    public abstract uint Reached { get; }

    protected static TiLiZhanLingDataMgr Passes => TiLiZhanLingDataMgr.Instance;

    public abstract ActivityType GetActiveType();

    public abstract bool Owns(ZhanLingType line);

    public abstract bool IsTaken(PassRow row, ZhanLingType line);

    public abstract void Claim(PassRow row, ZhanLingType line);

    protected abstract void ClaimAll();

    protected abstract void Refresh();

    protected override void RegisterEvent() => AddUIEvent(IWelfareUI_Event.UpdateTiLiZhanLingData, Refresh);

    protected override void OnCreate()
    {
        m_list = CreateWidget<UIRecycleListWidget<OrderRewardItem>>(m_scrollList.sceneObject)!;
        m_list.Init(0, m_itemPass, (row, i) => row.InitData(this, m_rows[i], i == 0, i == m_rows.Count - 1));
        Refresh();
    }

    protected void ShowHead(string passName, string words, long number, int jumpRoad, string jumpText)
    {
        m_textHeadline.text = passName;
        m_textWords.text = words;
        m_textLv.text = $"{number}";
        m_jumpRoad = jumpRoad;
        m_btnJump.sceneObject.SetActive(jumpRoad > 0);
        m_textBtnJump.text = jumpText;
    }

    protected void ShowPrices(uint starGoods, uint superGoods)
    {
        m_starGoods = starGoods;
        m_superGoods = superGoods;
        ShowPrice(m_btnBuyStar, G.R(Texts.Shop.StarLine), ZhanLingType.ZHANLING_TYPE_STAR, starGoods);
        ShowPrice(m_btnBuyBest, G.R(Texts.Shop.SuperLine), ZhanLingType.ZHANLING_TYPE_SUPER, superGoods);
    }

    /// <summary>Scrolls to the last one that is reached.</summary>
    protected void ShowRows(IEnumerable<PassRow> rows)
    {
        m_rows = [.. rows];
        m_list.SetItemCount(m_rows.Count);
        m_list.LoopRectView.MoveToIndex(Math.Max(m_rows.FindLastIndex(row => row.Target <= Reached), 0));
    }

    private void ShowPrice(CostButton button, string caption, ZhanLingType line, uint goodsId)
    {
        if (Owns(line))
        {
            button.SetUnavailable(G.R(ShopText.Bought));
            return;
        }
        button.SetCaption(caption);
        button.SetGoods(goodsId);
    }

    private void OnClickOneKeyGetBtn() => ClaimAll();

    private void OnClickBuyStarBtn() => Offers.Buy(m_starGoods);

    private void OnClickBuyBestBtn() => Offers.Buy(m_superGoods);

    private void OnClickJumpBtn() => UIJumpMgr.Instance.JumpUI((uint)m_jumpRoad);
}

[Template("PassPage/m_itemPass")]
public sealed partial class OrderRewardItem : UILoopItemWidget
{
    private static readonly Color s_reached = Color.Parse("#FFA01E");
    private static readonly Color s_ahead = Color.Parse("#C9A365");

    private OrderSingleItem[] m_cells = [];

    public void InitData(PassPage pass, PassRow row, bool isFirst, bool isLast)
    {
        var isReached = pass.Reached >= row.Target;
        sceneObject.name = $"step{row.Number}";
        m_textLv.text = $"{row.Number}";
        m_imgMask.sceneObject.SetActive(!isReached);
        m_imgLineTop.sceneObject.SetActive(!isFirst);
        m_imgLineDown.sceneObject.SetActive(!isLast);
        m_imgLineTop.color = m_imgLineDown.color = isReached ? s_reached : s_ahead;
        UICommonCfg.SetSprite(
            m_imgNumBg,
            UICommonCfg.GetItemCircleQualityImgName(isReached ? ColorQuality.COLOR_CHEN : ColorQuality.COLOR_BAI)
        );

        foreach (var (i, cell) in m_cells.Index())
        {
            var line = ZhanLingType.ZHANLING_TYPE_NORMAL + i;
            var isTaken = pass.IsTaken(row, line);
            var isDue = isReached && !isTaken;
            cell.InitData(row.Lines[i], isDue && pass.Owns(line) ? () => pass.Claim(row, line) : null);
            cell.SetGetState(isDue, isTaken, pass.Owns(line));
        }
    }

    protected override void BindMemberProperty() =>
        m_cells = [.. new[] { m_itemFree, m_itemStar, m_itemBest }.Select(node => CreateWidget<OrderSingleItem>(node)!)];
}

/// <summary>A pass whose levels are reached with a score, in rounds.</summary>
public abstract class TiLiZhanLingUIBase : PassPage
{
    public override uint Reached => Data?.Level ?? 0;

    private CSNotifyZhanLingData? Data => Passes.GetZhanLingData(GetActiveType());

    public override bool Owns(ZhanLingType line) =>
        line == ZhanLingType.ZHANLING_TYPE_NORMAL || (line == ZhanLingType.ZHANLING_TYPE_STAR ? Data?.BuyStar : Data?.BuySuper) == 1;

    public override bool IsTaken(PassRow row, ZhanLingType line) => Passes.CheckIsGetAward(GetActiveType(), row.Target, line);

    public override void Claim(PassRow row, ZhanLingType line) =>
        TiLiZhanLingNetMgr.Instance.GetZhanLingRewardReq(GetActiveType(), false, row.Target, line);

    protected override void ClaimAll() =>
        TiLiZhanLingNetMgr.Instance.GetZhanLingRewardReq(GetActiveType(), true, Reached, ZhanLingType.ZHANLING_TYPE_NORMAL);

    protected override void Refresh()
    {
        if (
            Data is not { } data
            || Passes.GetBaseData(GetActiveType()) is not { } pass
            || Passes.GetLevelCfg(GetActiveType()) is not { } levels
        )
            return;
        ShowHead(pass.Name, pass.Desc, data.Level, pass.JumpRoad, pass.JumpText);
        m_textTime.CountTo(data.CurrRoundEndTime);
        if (data.Level < levels.Count)
            m_progress.Set(data.Score, levels[Math.Max((int)data.Level - 1, 0)].UpNeedScore);
        else
            m_progress.Set(1f, G.R(Texts.Shop.Max));
        ShowPrices(pass.StarGoodsID, pass.SuperGoodsID);
        ShowRows(levels.Select(row => new PassRow(row.Level, row.Level, [row.NormalBootyList, row.StarBootyList, row.SuperBootyList])));
    }
}

/// <summary>A pass whose rewards wait at targets. One page shows all its stages, one at a time.</summary>
public abstract class TargetZhanLingUIBase : PassPage
{
    private uint m_stage = 1;

    public override uint Reached => Passes.GetCurTarget(GetActiveType());

    private CSTargetZhanLingStageEntry? Data => Passes.GetTargetDataActivityType(GetActiveType(), m_stage);

    public override bool Owns(ZhanLingType line) =>
        line == ZhanLingType.ZHANLING_TYPE_NORMAL || (line == ZhanLingType.ZHANLING_TYPE_STAR ? Data?.StarBuyTime : Data?.SuperBuyTime) > 0;

    public override bool IsTaken(PassRow row, ZhanLingType line) =>
        Passes.CheckIsTargetGetAward(GetActiveType(), m_stage, row.Target, line);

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
        m_textTime.Stop(G.R(ShopText.TimeLeft, G.R(Texts.Shop.ForGood)));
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
        if (type != (int)GetActiveType())
            return;
        m_stage = stage;
        Refresh();
    }
}

public sealed class TiLiZhanLingUI : TiLiZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_TILI_ZHAN_LING;
}

public sealed class ZhanLingDevelopUI : TiLiZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_WEAPON_RESEARCH_ZHAN_LING;
}

public sealed class ZhanLingGemUI : TiLiZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_GEM_ZHAN_LING;
}

public sealed class ZhanLingLevelUI : TargetZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_LEVEL_ZHAN_LING;
}

public sealed class ZhanLingChapterUI : TargetZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_CHAPTER_ZHAN_LING;

    protected override long NumberOf(uint target) =>
        target == 0 ? 0 : LevelCfgMgr.Instance.GetChapterCfg((int)target)?.ChapterNum ?? (long)target;
}
