/*
 * Draws a monster's card and the tip that tells of it. SetCfg places the model and the reward, and
 * SetBlackMask, SetUnLockState and SetName then set what depends on progress. In a grid,
 * TuJianMonsterReelItem does this in OnRefreshData from the role's codex entry; in the tip,
 * TuJianTipsUI does it from the values it was opened with. SetCfg must come before the others,
 * since the ground colour and the refresh read Cfg.
 */
namespace Holm.Game;

/// <summary>A monster on its card; a silhouette until it is collected.</summary>
[Template("TuJianMonsterItem")]
public partial class TuJianMonsterItem : UIEventItem<TuJianMonsterItem>
{
    private const int EffectOrder = 5;

    private UIActorWidget m_actor = null!;
    /// <summary>
    /// The model's place in the template, read once; the offsets from the config are added to it.
    /// </summary>
    private Vector2 m_modelHome;
    /// <summary>
    /// The model loaded last, so that refreshing the same card doesn't load it again.
    /// </summary>
    private uint m_modelId;

    public MonsterTuJianConfig? Cfg { get; private set; }

    /// <summary>Whether its reward waits.</summary>
    public bool IsCanUnlock { get; private set; }
    public bool IsBlackMask { get; private set; }

    /// <param name="isOpenClip">Whether it stands in a scroll view, which is to cut its effects too.</param>
    public void SetCfg(MonsterTuJianConfig? cfg, bool isOpenClip)
    {
        // Stored before the null check, so an emptied card also stops OnRefreshData from drawing
        // the former monster.
        Cfg = cfg;
        if (cfg == null)
            return;
        SetRewardValue(CodexLook.IconOf(cfg.CurrencyType), cfg.CurrencyCnt);
        var monster = MonsterConfigMgr.Instance.GetMonsterCfg((uint)cfg.RelationMonsterID);
        // A codex row may name a monster that has no config. The model is then hidden, while the
        // reward set above remains; a later valid row shows it again.
        ActorModelSetActive(monster != null);
        if (monster == null)
            return;
        m_actor.SetClipEffectState(isOpenClip);
        // Counted from the home position, not from the present one, or the offsets would add up as
        // a card is reused. Home (0, 10) with offset (5, -3) always gives (5, 7).
        m_tfModel.anchoredPosition = m_modelHome + new Vector2(cfg.ModelOffsetX, cfg.ModelOffsetY);
        UpdateActorModel((uint)monster.ModelID, cfg.ModelScale, EffectOrder);
    }

    public void UpdateActorModel(uint modelId, float scale, int order)
    {
        // Loads only when the ID differs, but order and scale are set each time, because two rows
        // can share a model and differ in scale.
        if (modelId != m_modelId)
            m_actor.UpdateModel(UIActorModelType.Monster, modelId);
        m_modelId = modelId;
        UpdateActorModelOrder(order);
        UpdateActorModelScale(scale);
    }

    public void ActorModelSetActive(bool isShown) => m_tfModel.sceneObject.SetActive(isShown);

    public void UpdateActorModelOrder(int order) => m_actor.SetSortingOrder(order);

    /// <summary>
    /// Only width and height are scaled; depth stays at 1.
    /// </summary>
    public void UpdateActorModelScale(float scale) => m_tfModel.localScale = new Vector3(scale, scale, 1);

    /// <summary>
    /// Public way in for whoever owns the card; what happens is up to the subclass, and the base
    /// does nothing.
    /// </summary>
    public void RefreshData() => OnRefreshData();

    public void SetBlackMask(bool isBlack)
    {
        IsBlackMask = isBlack;
        m_actor.SetColor(CodexLook.Tint(isBlack));
        // The first arm catches every masked card, so the colour doesn't give away a boss or an
        // elite. A missing Cfg or another monster type ends in COLOR_LAN.
        var ground = (TuJianMonsterType?)Cfg?.MonsterType switch
        {
            _ when isBlack => ColorQuality.COLOR_BAI,
            TuJianMonsterType.Boss => ColorQuality.COLOR_RED,
            TuJianMonsterType.Elite => ColorQuality.COLOR_ZI,
            _ => ColorQuality.COLOR_LAN,
        };
        UICommonCfg.SetStage(m_imgGround, ground);
    }

    /// <summary>Shows or hides the badge with the reward.</summary>
    public void SetUnLockState(bool isWaiting)
    {
        // Kept beside the badge, so that whoever handles a click can tell whether to claim or to
        // open the tip.
        IsCanUnlock = isWaiting;
        m_goReward.SetActive(isWaiting);
    }

    public void SetName(string monsterName) => m_textName.text = monsterName;

    public void SetRewardValue(string icon, int count)
    {
        UICommonCfg.SetSprite(m_imgReward, icon);
        m_textReward.text = $"+{count}";
    }

    protected virtual void OnRefreshData() { }

    protected override void BindMemberProperty()
    {
        // Runs before any setter can be used, as they need m_actor. The home position must be read
        // here, before SetCfg moves the model for the first time.
        m_actor = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_modelHome = m_tfModel.anchoredPosition;
    }
}

/// <summary>A monster's card in a grid, which follows its entry.</summary>
public sealed class TuJianMonsterReelItem : TuJianMonsterItem
{
    protected override void OnRefreshData()
    {
        if (Cfg == null)
            return;
        // Null for a monster the server hasn't reported; the lines below then give a silhouette
        // without a badge.
        var entry = TuJianDataMgr.Instance.GetTuJianData(Cfg.ID, (int)TuJianType.TUJIAN_TYPE_MONSTER);
        m_go.name = $"monster {Cfg.ID}";
        // The mask lifts when the reward is taken, not when the monster is met. A complete entry
        // with its reward waiting is thus a silhouette with a badge.
        SetBlackMask(entry?.IsRecv() != true);
        SetUnLockState(entry?.GetRedPoint() == true);
        // Unmasked means the entry exists and its reward is taken, which is why entry can be used
        // without a null check. The name needs the time of completion too.
        SetName(!IsBlackMask && entry!.IsComplete() ? Cfg.NameID : CodexLook.Unknown);
    }
}

/// <summary>The larger card on which the tip shows a boss.</summary>
public sealed class TuJianBossItem : TuJianMonsterItem;

/// <summary>Tells of a monster, or of the reward for meeting it.</summary>
[Template("TuJianTipsUI")]
public sealed partial class TuJianTipsUI : UIWindow
{
    /// <summary>
    /// Both cards are created once in OnCreate, and Init shows one of them.
    /// </summary>
    private TuJianMonsterItem m_monster = null!,
        m_boss = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(int id, bool isBlackMask)
    {
        if (TuJianConfigMgr.Instance.GetMonsterCfg((uint)id) is not { } row)
        {
            Close();
            return;
        }
        var card = row.MonsterType == (int)TuJianMonsterType.Boss ? m_boss : m_monster;
        // Both are set every time, so opening the tip for another monster also hides the card used
        // before.
        m_boss.Show(card == m_boss);
        m_monster.Show(card == m_monster);
        card.SetCfg(row, false);
        card.SetBlackMask(isBlackMask);
        // The tip only informs, so the badge stays hidden even if the reward waits.
        card.SetUnLockState(false);
        card.SetName(isBlackMask ? CodexLook.Unknown : row.NameID);
        m_textDesc.text = isBlackMask ? CodexLook.Hint(row.CurrencyType, row.CurrencyCnt) : row.DescID;
    }

    protected override void OnCreate()
    {
        m_monster = CreateWidget<TuJianMonsterItem>(m_itemMonster)!;
        m_boss = CreateWidget<TuJianBossItem>(m_itemBoss)!;
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);
    }

    private void OnClickCloseBtn() => Close();
}
