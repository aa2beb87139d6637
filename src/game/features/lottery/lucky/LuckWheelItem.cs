/*
 * Shows the lucky wheel with its cells and moves the pointer to the prize that was hit.
 * InitLuckWheel creates the cells from the configuration and must come before the other calls.
 * TurnTableSucc looks up the target and either sets the pointer at once or starts a
 * RouletteUIHelper, whose callbacks tick the pointer on, blink the cell and finish in ShowAwards.
 * IsTurning stays true from the start of the run until the rewards are shown.
 */
namespace Holm.Game;

/// <summary>Six prizes around a pointer.</summary>
[Template("LuckWheelItem")]
public sealed partial class LuckWheelItem : UIWindowWidget
{
    private const int Cells = 6,
        CellAngle = 360 / Cells;
    private const float RewardDelay = 0.5f;

    private readonly List<LuckWheelChildItem> m_tabelRewardItems = [];
    private RouletteUIHelper? m_rouletteUIHelper;
    private CSBootyAwardList m_awards = new();

    public bool IsTurning { get; private set; }

    /// <summary>The cell at which the pointer stands.</summary>
    public int PointedCell { get; private set; }
    public BootyBaseShowData? GrandPrize => m_tabelRewardItems.FindLast(static cell => cell.IsSSR)?.ShowData;

    /// <summary>
    /// To be called once, since it adds to m_tabelRewardItems without clearing it. Cells beyond the
    /// sixth are ignored, and the place in the configuration decides the place on the wheel.
    /// </summary>
    public void InitLuckWheel()
    {
        foreach (var (i, cfg) in LuckWheelDataMgr.Instance.EastHanBaseCfgs.Take(Cells).Index())
        {
            var cell = CreateWidgetByTemplate<LuckWheelChildItem>(m_itemCell, m_tfItemNode.GetChild(i))!;
            cell.SetCfg(cfg);
            m_tabelRewardItems.Add(cell);
        }
    }

    public void UpdateLuckWheel() => m_tabelRewardItems.ForEach(static cell => cell.UpdateSSRCfg());

    /// <summary>Of several cells that were hit, the pointer goes to the first on the wheel.</summary>
    public void TurnTableSucc(CSTurnTableLotteryRes res, bool isSkipAnim)
    {
        // Kept first, because ShowAwards reads it on all paths, even half a second after the
        // pointer has stopped.
        m_awards = res.BootyAwardList;
        // This is a place on the wheel, not a GridID. With cells 11 to 16 and hits on 15 and 13,
        // the target is 2, the place of cell 13. It is -1 when no shown cell was hit, and then the
        // rewards appear without a move.
        var target = m_tabelRewardItems.FindIndex(cell => res.HitGridList.Take((int)res.HitGridCnt).Contains(cell.CellID));
        m_tabelRewardItems.ForEach(static cell => cell.SetSelect(false));
        if (isSkipAnim || target < 0)
        {
            if (target >= 0)
                MovePointer(target, 0);
            ShowAwards();
            return;
        }

        IsTurning = true;
        // Ends the helper of the spin before, so that its callbacks can't move the pointer during
        // the new one.
        m_rouletteUIHelper?.Destroy();
        m_rouletteUIHelper = RouletteUIHelperFactory.Create(
            Cells,
            PointedCell,
            target,
            onMoveAfter: Tick,
            onCompletedBefore: LightUp,
            onCompleted: OnStopped
        );
        m_rouletteUIHelper.Start();
    }

    /// <summary>Shows at once what the pointer is still on its way to.</summary>
    public void EndTurn()
    {
        if (IsTurning)
            ShowAwards();
    }

    protected override void OnDestroy() => m_rouletteUIHelper?.Destroy();

    private void Tick(int cell, float seconds)
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundZhuanPan);
        MovePointer(cell, seconds);
    }

    private void MovePointer(int cell, float seconds)
    {
        // Must be worked out before PointedCell changes. Stepping from cell 5 to cell 0 starts at
        // -1, not 5: that is 420 degrees, the same direction as the 60 degrees of cell 5, so the
        // pointer goes one cell on and doesn't swing back round the wheel.
        var from = cell == PointedCell ? cell : cell - 1;
        PointedCell = cell;
        // A tween still on its way would go on setting the angle against the new one.
        Tween.Cancel(m_tfPoint.sceneObject);
        Point(seconds > 0 ? from : cell);
        if (seconds > 0)
            Tween.Value(m_tfPoint.sceneObject, from, cell, seconds, Point);

        void Point(float at) => m_tfPoint.localEulerAngles = new Vector3(0, 0, 360 - at * CellAngle);
    }

    // The cell blinks once the pointer has arrived, and stays lit.
    private void LightUp(int cell, int blink) => m_tabelRewardItems[cell].SetSelect(blink != 2);

    /// <summary>
    /// IsTurning stays true during this delay, so a window closed meanwhile still shows the rewards
    /// through EndTurn.
    /// </summary>
    private void OnStopped(int cell) => Tween.Call(sceneObject, RewardDelay, ShowAwards);

    private void ShowAwards()
    {
        IsTurning = false;
        BootyHelper.ShowRewards(m_awards);
    }
}

/// <summary>A cell of the lucky wheel. That of the grand prize opens the choice, if there is one.</summary>
[Template("LuckWheelItem/m_itemCell")]
public sealed partial class LuckWheelChildItem : UIEventItem<LuckWheelChildItem>
{
    private CSTurnTableGridConfig m_cfg = null!;

    public BootyBaseShowData? ShowData { get; private set; }
    public uint CellID => m_cfg.GridID;
    public bool IsSSR => m_cfg.IsFinalReward == 1;

    /// <summary>
    /// A pool ID of 0 means that the cell has no pool and shows its own BootyList.
    /// </summary>
    private bool HasPool => IsSSR && m_cfg.AwardPoolID != 0;

    /// <summary>
    /// A single prize leaves nothing to choose.
    /// </summary>
    public bool IsCanChangeSSR() => HasPool && LuckWheelDataMgr.Instance.GrandPrizes.Count > 1;

    public void SetCfg(CSTurnTableGridConfig cfg)
    {
        m_cfg = cfg;
        sceneObject.name = $"cell{cfg.GridID}";
        m_goSSR.SetActive(IsSSR);
        BindClickEvent(_ => OnClickItem());

        var award = (HasPool ? LuckWheelDataMgr.Instance.GrandPrizes.FirstOrDefault() : cfg.BootyList)?.First();
        if (HasPool && award == null && !IsCanChangeSSR())
            UIManager.ShowTipMsg(Texts.Lottery.BadWheel);
        // Shows the first prize for now. If the pool has several, UpdateSSRCfg replaces it with
        // the chosen one, or with the plus sign while none is chosen; with one prize it stays.
        SetShowData(award);
        UpdateSSRCfg();
    }

    public void UpdateSSRCfg()
    {
        if (IsCanChangeSSR())
            SetShowData(LuckWheelDataMgr.Instance.ChosenPrize);
    }

    public void SetSelect(bool isSelect) => m_goSelectEffect.SetActive(isSelect);

    /// <summary>
    /// Null stands for an open choice: the plus icon, no quality colour and an empty count.
    /// </summary>
    private void SetShowData(CSBootyAwardItem? award)
    {
        ShowData = award == null ? null : BootyHelper.GetBaseShowData(award);
        UICommonCfg.SetSprite(m_imgIcon, ShowData?.Icon ?? "btn-plus");
        UICommonCfg.SetSprite(m_imgQuality, UICommonCfg.GetItemQualityImgName(ShowData?.Quality ?? ColorQuality.COLOR_NONE));
        m_textCount.text = $"{ShowData?.Num}";
        m_goSelectSSR.SetActive(ShowData == null || IsCanChangeSSR());
    }

    private void OnClickItem()
    {
        // Asked first, as a cell that can be changed may already show a chosen prize, and a click
        // must still open the choice. A cell with neither does nothing.
        if (IsCanChangeSSR())
            UISys.Mgr.ShowWindowAsync<LuckWheelSSRSelectUI>();
        else if (ShowData != null)
            BootyHelper.CommonClickFunc(ShowData);
    }
}
