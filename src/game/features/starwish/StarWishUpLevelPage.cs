/*
 * Draws the star's level beside what follows it, in one of three states: no further level, a
 * breakthrough first, or an ordinary level. OnRefreshView finds the state by comparing the stage
 * of the level's row, the star's own stage and the next row, then hands over to ShowBreakthrough
 * or ShowLevelUp. It runs when the page is shown and on changes of star, bag or gold. The click
 * handlers look up their rows afresh and take only the player level check from the last drawing.
 */
namespace Holm.Game;

/// <summary>The wishing star's next level, or the breakthrough that lies before it.</summary>
[Template("StarWishUpLevelPage")]
public sealed partial class StarWishUpLevelPage : ChildPageBase
{
    private List<WishStarAttrItem>? m_attrItems;
    private StarWishCostItem m_goodsCost = null!,
        m_goldCost = null!;
    private bool m_isGetPlayLevel;

    private static StarWishDataMgr Star => StarWishDataMgr.Instance;
    private static StarWishConfigMgr Tables => StarWishConfigMgr.Instance;
    private static StarWishLevelConfig? Current => Tables.GetStarWishUpLevelConfig(Star.Level);
    private static StarWishBreakConfig? Sign => Tables.GetStarWishBreakConfig(Star.Stage);

    public override void OnPageShowed(int oldShowType, int newShowType) => OnRefreshView();

    public void OnRefreshView()
    {
        m_textFight.text = $"{Star.Fight}";
        m_textName.text = Sign?.StageName ?? "";
        if (Current is not { } now)
            return;
        UICommonCfg.SetSprite(m_imgSign, $"wish-sign-{Star.Stage}");

        var next = Tables.GetNextStarWishUpLevelConfig(Star.Level);
        // A breakthrough raises the star's stage but not its level, so the stage runs ahead of the
        // level's row until the next level is reached. Say this row has stage 1 and the next has
        // stage 2: a star at stage 1 must break through, and the same star at stage 2 has done so
        // and may level up.
        var isAlreadyBreak = now.Stage < Star.Stage;
        var mustBreak = now.Stage < next?.Stage && !isAlreadyBreak;
        // False too when there is no player or no next level, as a comparison with null is never
        // true.
        m_isGetPlayLevel = PlayerData.Current?.Level >= next?.MinPlayerLevel;
        m_goMax.SetActive(next == null);
        m_goNext.SetActive(next != null);
        m_goCosts.SetActive(next != null);
        m_btnUpLevel.sceneObject.SetActive(next != null && !mustBreak);
        m_btnBreak.sceneObject.SetActive(mustBreak);
        m_textNeed.SetActive(next != null && !mustBreak && !m_isGetPlayLevel);
        ShowDot(m_goUpLevelRed, Star.CheckUpLevelRed);
        ShowDot(m_goBreakRed, Star.CheckUpLevelRed);

        var zero = G.R(Texts.StarWish.LevelZero);
        // After a breakthrough the level's row still names the old stage, so the star's own stage
        // is written with the text for level zero.
        m_textLevel.text = isAlreadyBreak ? Step((uint)Star.Stage, zero) : Step(now.Stage, now.LevelName);
        if (next == null)
            ShowAttrs(Sum(now, Sign), null);
        else if (mustBreak)
            ShowBreakthrough(now, Step(next.Stage, zero));
        else
            ShowLevelUp(now, next);
    }

    protected override void BindMemberProperty()
    {
        m_goodsCost = CreateWidget<StarWishCostItem>(m_itemGoods)!;
        m_goldCost = CreateWidget<StarWishCostItem>(m_itemGold)!;
    }

    protected override void RegisterEvent()
    {
        var refresh = Once(OnRefreshView);
        AddUIEvent(IStarWishUI_Event.StarWishDataChange, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
        // The event brings two values that the drawing doesn't need; the wrapper drops them to
        // reach the same delegate as the other events.
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerGoldChange, (_, _) => refresh());
        AddUIEvent(IStarWishUI_Event.OnStarWishUpLevelScusse, () => Shine(CommonEffectID.Effect_citywall_shengji_01));
        AddUIEvent(IStarWishUI_Event.OnStarWishBreakScusse, () => Shine(CommonEffectID.StarWishUpGrade));
    }

    protected override void OnHidden() => DestroyEffect();

    private static string Step(uint stage, string level) => G.R(Texts.StarWish.StageAndLevel, stage, level);

    /// <summary>
    /// Adds up the attributes of a level and of a stage in a new collector, so the sums for now and
    /// next don't mix. A missing stage row adds nothing.
    /// </summary>
    private static List<ActorAttrImpactData> Sum(StarWishLevelConfig level, StarWishBreakConfig? sign)
    {
        var sum = new ActorAttrImpactMgr();
        foreach (var attr in level.AttrList.Concat(sign?.AttrList ?? []))
            sum.AddAttrImpact(attr);
        return sum.listEffect;
    }

    private void ShowLevelUp(StarWishLevelConfig now, StarWishLevelConfig next)
    {
        m_textNextLevel.text = Step(next.Stage, next.LevelName);
        // An ordinary level leaves the stage as it is, so both sums take the same stage row and
        // differ by the level rows alone.
        ShowAttrs(Sum(now, Sign), Sum(next, Sign));
        // The costs stand in the row of the current level, but the player level that is asked for
        // stands in the next one.
        m_goodsCost.InitData(now.CostItemID, now.CostItemCnt);
        m_goldCost.InitData((CurrencyType)now.CostMoneyType, now.CostMoneyCnt);
        m_textNeed.text = G.R(Texts.StarWish.NeedsLevel, next.MinPlayerLevel);
        UICommonCfg.SetBtnGrayFormat(m_btnUpLevel.sceneObject, !m_isGetPlayLevel, CommonButtonColor.ORANGE);
    }

    private void ShowBreakthrough(StarWishLevelConfig now, string next)
    {
        m_textNextLevel.text = next;
        // Here the level row is the same on both sides and only the stage row changes. When the
        // following stage has no row, the list is empty and no attribute lines are drawn.
        ShowAttrs(Sum(now, Sign), Tables.GetStarWishBreakConfig(Star.Stage + 1) is { } sign ? Sum(now, sign) : []);
        m_goodsCost.InitData(Sign?.CostItemID ?? 0, Sign?.CostItemCnt ?? 0);
        m_goldCost.Show(false);
    }

    private void ShowAttrs(List<ActorAttrImpactData> now, List<ActorAttrImpactData>? next)
    {
        // The next list decides the number of lines, so an attribute that comes with the step gets
        // one too. With two attributes now and three next there are three lines, and the third
        // finds no current value and starts from 0.
        AdjustIconNum(ref m_attrItems, (next ?? now).Count, m_tfAttrs, m_itemAttr);
        foreach (var (line, attr) in m_attrItems.Zip(next ?? now))
            if (next == null)
                line.SetMaxValue(attr);
            else
                line.SetUpLevelValue(now.Find(own => own.CanMerge(attr.m_dataType, attr.m_addType)), attr);
    }

    private void Shine(CommonEffectID effect)
    {
        DestroyEffect();
        CreateUIEffect(effect, m_tfEffect);
        // A tween still running from an earlier success would go on writing the scale, so it ends
        // before the star jumps to 1.2 and settles back to 1.
        Tween.Cancel(m_tfStar.sceneObject);
        m_tfStar.localScale = Vector3.one * 1.2f;
        Tween.Scale(m_tfStar.sceneObject, Vector3.one, 0.3f).SetEase(Ease.OutBack).SetIgnoreTimeScale();
    }

    private void OnClickUpLevelBtn()
    {
        // Player level, row and items come first; the money is checked last and has a message of
        // its own.
        if (!m_isGetPlayLevel || Current is not { } row || !ActorHelper.CheckItemEnoughByQuickBuy(row.CostItemID, row.CostItemCnt))
            return;
        if (Owned.Has((CurrencyType)row.CostMoneyType, row.CostMoneyCnt))
            StarWishNetMgr.Instance.SendStarWishUpLevelReq();
        else
            UIManager.ShowTipMsg(Texts.StarWish.NeedsGold);
    }

    private void OnClickBreakBtn()
    {
        if (Sign is { } row && ActorHelper.CheckItemEnoughByQuickBuy(row.CostItemID, row.CostItemCnt))
            StarWishNetMgr.Instance.SendStarWishBreakthroughReq();
    }

    private void OnClickHelpBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.StarWish.StardustWords));
}

/// <summary>An attribute that the wishing star gives.</summary>
public sealed class WishStarAttrItem : AttrStepLine
{
    public void SetMaxValue(ActorAttrImpactData? data)
    {
        if (data == null)
            WriteUnknown();
        else
            Write((int)data.m_dataType, data.m_value);
    }

    /// <param name="now">Null for one that comes with the step.</param>
    public void SetUpLevelValue(ActorAttrImpactData? now, ActorAttrImpactData next) =>
        Write((int)next.m_dataType, now?.m_value ?? 0, next.m_value != now?.m_value ? next.m_value : null);
}

/// <summary>
/// Adds nothing to its base. The grade window and the level page both create their cost widgets
/// from it.
/// </summary>
public sealed class StarWishCostItem : StepCostItem;
