namespace Holm.Game;

using Holm.Battle;

/// <summary>The end of a chapter: victory or defeat, what was won, and what each weapon has done. Closing it leaves the battle.</summary>
[Template("BattleResultUI")]
public sealed partial class BattleResultUI : UIWindow
{
    private const int MirrorDuelJump = 118;
    private const float RewardDelayWon = 0.8f,
        RewardDelayLost = 0.6f,
        StarTime = 0.3f,
        StarDelay = 0.15f,
        DamageRowHeight = 84;

    private CSNotifyFinChapter? m_finData;
    private ChapterConfig? m_chapterCfg;
    private Battle? m_currInBattle;
    private List<RewardItem>? m_items;
    private List<BattleResultDamageItem>? m_damageItems;
    private List<BattleResultGrowUpItem>? m_growUpItems;
    private GameTimer? m_delayTimer;
    private uint m_soundGID;
    private int m_jumpId;
    private bool m_isWatchAd,
        m_isFadeInBgm;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    public override bool IsFixedUI() => true;

    private ChapterType ChapterType => (ChapterType?)m_chapterCfg?.ChapterType ?? ChapterType.CHAPTER_TYPE_NORMAL;

    public void InitFrame(CSNotifyFinChapter? finData)
    {
        if (finData == null)
            return;
        ProtoUtil.Copy(finData, ref m_finData);
        m_chapterCfg = LevelCfgMgr.Instance.GetChapterCfg(finData.Chapter.ChapterID);
        if (m_chapterCfg == null)
            return;
        m_currInBattle = BattleCoreSys.Instance.CurrentBattle;
        ShowOutcome(finData, finData.IsFinChapter != 0);
        ShowRewards(finData);
        ShowDamage(finData);
        RefreshAdBtn();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<uint>(
            ICommUI_Event.AudioPlayEnd,
            gid =>
            {
                if (gid == m_soundGID)
                    FadeInMusic();
            }
        );
        AddUIEvent<AdType>(
            IADLogic_Event.AdWatchNotify,
            type =>
            {
                if (type != AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE)
                    return;
                m_isWatchAd = true;
                RefreshAdBtn();
            }
        );
        AddUIEvent<int>(
            IBattleUI_Event.CloseBattleResultUI,
            jumpId =>
            {
                m_jumpId = jumpId;
                Close();
            }
        );
    }

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_delayTimer);
        FadeInMusic();
        if (m_finData == null)
            return;
        if (m_jumpId == 0 && ChapterType == ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT)
            m_jumpId = MirrorDuelJump;
        // A battle that has begun meanwhile goes on.
        if (BattleCoreSys.Instance.CurrentBattle is { } battle && battle == m_currInBattle)
            BattleSys.Instance.LeaveBattle(true, true, null, m_jumpId);
    }

    private void OnClickOrangeLBtn() => BattleAdverts.Show(AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE);

    private void OnClickGreenLBtn() => Close();

    private void ShowOutcome(CSNotifyFinChapter finData, bool isWon)
    {
        m_textResult.text = G.R(isWon ? Texts.Battle.Victory : Texts.Battle.Defeat);
        m_imgBanner.color = isWon ? Color.white : Color.Parse("9AA6C8");
        m_goRays.SetActive(isWon);
        m_goStars.SetActive(isWon);
        if (isWon)
            PopStars();
        m_textChapter.text =
            ChapterType == ChapterType.CHAPTER_TYPE_TOWER
                ? G.R(TextDefine.LabelId20200022, finData.Stage)
                : $"{m_chapterCfg!.ChapterNum}. {m_chapterCfg.Name}";
        m_textWave.text = G.R(Texts.Battle.WaveReached, finData.Stage, m_chapterCfg!.StageCount);
        if (ChapterType == ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT && finData.VirtualFightData is { } duel)
            m_textWave.text = isWon ? $"{duel.DefRank} > {duel.AtkRank}" : duel.AtkRank.ToString();
        ShowGrowUp(isWon || ChapterType == ChapterType.CHAPTER_TYPE_TOWER ? [] : m_chapterCfg.GrowUpWay);

        AudioSys.GameMgr.FadeOutBgm(0);
        m_soundGID = AudioSys.GameMgr.PlayUISoundEffect(
            isWon ? SysEffectSoundID.SysSoundFuBenChengGong : SysEffectSoundID.SysSoundFuBenShiBai
        );
        m_tfRewardContent.sceneObject.SetActive(false);
        m_delayTimer = GameTimerMgr.Instance.CreateOnceTimer(
            nameof(BattleResultUI),
            isWon ? RewardDelayWon : RewardDelayLost,
            () => m_tfRewardContent.sceneObject.SetActive(true)
        );
    }

    private void PopStars()
    {
        for (var i = 0; i < m_goStars.transform.childCount; i++)
        {
            var star = m_goStars.transform.GetChild(i).sceneObject;
            var size = star.transform.localScale;
            star.transform.localScale = Vector3.zero;
            Tween.Scale(star, size, StarTime).SetEase(Ease.OutBack).SetDelay((i + 1) * StarDelay).SetIgnoreTimeScale();
        }
    }

    private void ShowRewards(CSNotifyFinChapter finData)
    {
        var rewards = BootyHelper.GetBaseShowDataList(finData.BootyAwardList).OrderByDescending(static reward => reward.Quality).ToList();
        m_goRewardNode.SetActive(rewards.Count > 0);
        AdjustIconNum(ref m_items, rewards.Count, m_tfRewardContent);
        for (var i = 0; i < rewards.Count; i++)
            m_items[i].InitItem(rewards[i], true, true);
    }

    private void ShowDamage(CSNotifyFinChapter finData)
    {
        var mine = finData
            .PlayerStatDataList.Take(finData.PlayerCount)
            .FirstOrDefault(static player => player.PlayerShowData.RoleID == BattleSys.Instance.RoleID)
            ?.StatData;
        // Rows with a skill are parts of those without.
        var rows =
            mine == null
                ? []
                : mine
                    .WeaponDamageDataList.Take(mine.WeaponDamageDataCnt)
                    .Where(static row => row.SkillID == 0 && row.ItemID != 0)
                    .OrderByDescending(static row => row.Damage)
                    .ToList();
        AdjustIconNum(ref m_damageItems, rows.Count, m_tfContent);
        for (var i = 0; i < rows.Count; i++)
            m_damageItems[i].Init(rows[i].ItemID, rows[i].Damage, rows[0].Damage);
        m_goDamageNode.SetActive(rows.Count > 0);
        // The rest can be scrolled to.
        var seen = Math.Min(rows.Count, m_goGrowUpNode.activeSelf ? 2 : 4);
        m_rectDamageList.sizeDelta = new Vector2(m_rectDamageList.sizeDelta.x, seen * DamageRowHeight);
    }

    private void ShowGrowUp(byte[] ways)
    {
        var open = ways.Select(static way => LevelCfgMgr.Instance.GetGrowUpWayConfig(way)).OfType<GrowUpWayConfig>().ToList();
        m_goGrowUpNode.SetActive(open.Count > 0);
        AdjustIconNum(ref m_growUpItems, open.Count, m_tfGrowUpNode);
        for (var i = 0; i < open.Count; i++)
            m_growUpItems[i].Init(open[i]);
    }

    private void RefreshAdBtn() =>
        m_btnOrangeL.sceneObject.SetActive(
            m_chapterCfg != null
                && ChapterType == ChapterType.CHAPTER_TYPE_NORMAL
                && !m_isWatchAd
                && BattleAdverts.CanShow(AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE)
        );

    private void FadeInMusic()
    {
        if (m_isFadeInBgm || m_soundGID == 0)
            return;
        m_isFadeInBgm = true;
        AudioSys.GameMgr.FadeInBgm(1.5f);
    }
}

/// <summary>What a weapon has done, beside the best one.</summary>
[Template("BattleResultDamageItem")]
public sealed partial class BattleResultDamageItem : UIWindowWidget
{
    public void Init(int itemID, long damage, long most)
    {
        var item = BattleBagCfgMgr.Instance.GetBagItemCfg(itemID);
        // Bullets fight for the gun.
        var gun =
            (BattleBagItemType?)item?.ItemType == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET
                ? FashionConfigMgr.Instance.GetFashionConfig(FashionType.GunFashionType, (uint)item.LinkID)
                : null;
        UICommonCfg.SetSprite(m_imgBgFrame, UICommonCfg.GetItemQualityImgName(BagItemLooks.GetQuality(itemID)));
        UICommonCfg.SetSprite(m_imgWeaponIcon, gun?.IconMale ?? BagItemLooks.GetIcon(itemID, 1));
        m_textWeaponName.text = gun?.Name ?? item?.Name ?? "";
        m_textDamage.text = TextConfigMgr.LetterDispose((ulong)Math.Max(damage, 0));
        m_sliderDamage.value = most > 0 ? (float)damage / most : 0;
    }
}

/// <summary>A way to become stronger after a defeat.</summary>
[Template("BattleResultGrowUpItem")]
public sealed partial class BattleResultGrowUpItem : UIEventItem<BattleResultGrowUpItem>
{
    public void Init(GrowUpWayConfig way)
    {
        UICommonCfg.SetSprite(m_imgIcon, way.Icon);
        m_textName.text = way.Name;
        BindClickEvent(_ => GameEvent.Get<IBattleUI>().CloseBattleResultUI((int)way.JumpId));
    }
}
