namespace Holm.Game;

using Holm.Battle;

/// <summary>A new level: one of some builds can be chosen, or others asked for. The battle waits, but not for teams: there a countdown chooses.</summary>
[Template("BattleLvUpRandomSkillUI")]
public sealed partial class BattleLvUpRandomSkillUI : UIWindow
{
    private const int AutoSeconds = 2;

    private List<BattleLvUpRandomSkillUIItem>? m_skillItem;
    private GameTimer? m_autoCbTimer;
    private uint m_curRdSkillDataGID;
    private int m_secondsLeft;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    public override bool IsFixedUI() => true;

    public override bool IsCanClear() => false;

    public void RefreshUI(RandomBuildNormalData param)
    {
        m_curRdSkillDataGID = param.GID;
        m_textLevel.text = G.R(Texts.Battle.LevelUp, BattleCoreSys.Instance.GetCurBattlePlayer()?.Level ?? 1);
        BattleLvUpRandomSkillUIItem.ShowOffer(this, ref m_skillItem, param, m_rectItemGrid, Choose);
        RefreshReRandom(param.BuildIDs.Count);
        StartCountdown();
    }

    protected override void RegisterEvent() => AddUIEvent<AdType>(IADLogic_Event.AdWatchNotify, OnAdWatched);

    protected override void OnCreate() => GameEvent.Get<IBattleUI>().OnRandomSkillUIShow();

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_autoCbTimer);
        BattleSys.Instance.PauseGame(false);
        GameEvent.Get<IBattleUI>().OnRandomSkillUIClose();
    }

    /// <summary>Free ones first, then those for an advert.</summary>
    private void RefreshReRandom(int offered)
    {
        var isFree = BattleAdverts.IsLeft(ResDef.BattleParamFuncIdDef.NormalRandomSkillCnt, out var left, out var total);
        m_textRemainCnt.text = G.R(TextDefine.LabelId20360141, left, total);
        m_btnReRand.sceneObject.SetActive(isFree);
        var isForAdvert =
            BattleAdverts.IsLeft(ResDef.BattleParamFuncIdDef.ADRandomSkillCnt, out left, out total)
            && BattleAdverts.CanShow(AdType.AD_TYPE_REFRESH_BATTLE_SKILL);
        m_textRemainAdCnt.text = G.R(TextDefine.LabelId20360141, left, total);
        m_btnReRandAd.sceneObject.SetActive(!isFree && isForAdvert);
        m_btnReRandAdGetAll.sceneObject.SetActive(
            BattleAdverts.IsLeft(ResDef.BattleParamFuncIdDef.ADGetAllSkillCnt, out _, out _)
                && BattleAdverts.CanShow(AdType.AD_TYPE_GET_ALL_BATTLE_SKILL)
        );
        m_textRemainAdGetAllCnt.text = G.R(Texts.Battle.TakeAll, offered);
    }

    private void OnClickReRandBtn()
    {
        if (BattleSys.Instance.IsClientOnly)
            ReRandom(ReRandSkillType.NORMAL_TYPE);
        else
            BattleNetMgr.Instance.BattleFreqLimitReq(
                (int)ResDef.BattleParamFuncIdDef.NormalRandomSkillCnt,
                () => ReRandom(ReRandSkillType.NORMAL_TYPE)
            );
    }

    private void OnClickReRandAdBtn() => BattleAdverts.Show(AdType.AD_TYPE_REFRESH_BATTLE_SKILL);

    private void OnClickReRandAdGetAllBtn() => BattleAdverts.Show(AdType.AD_TYPE_GET_ALL_BATTLE_SKILL);

    private void OnAdWatched(AdType type)
    {
        if (type == AdType.AD_TYPE_REFRESH_BATTLE_SKILL)
            ReRandom(ReRandSkillType.AD_TYPE);
        if (type != AdType.AD_TYPE_GET_ALL_BATTLE_SKILL)
            return;
        BattleCoreSys.Instance.LearnAllRandomSkill(m_curRdSkillDataGID);
        Close();
    }

    /// <summary>The simulation draws again, and this window gets the new offer. For that the battle has to go on.</summary>
    private void ReRandom(ReRandSkillType type)
    {
        if (IsDestroyed)
            return;
        GameEvent.Get<IBattleUI>().OnRandomSkillUIReRand();
        BattleCoreSys.Instance.ReRandSkill(type, m_curRdSkillDataGID);
        BattleSys.Instance.PauseGame(false);
    }

    private void Choose(BattleLvUpRandomSkillUIItem item)
    {
        item.Choose();
        Close();
    }

    private void StartCountdown()
    {
        GameTimerMgr.Instance.DestroyTimer(m_autoCbTimer);
        var isTeam =
            BattleCoreSys.Instance.GetCurBattleLevelLogicType() == BattleLevelLogicType.TeamworkType
            && BattleCoreSys.Instance.IsMultiPlayerBattle();
        var isAuto = AutoCombatDataMgr.Instance.IsRunning(AutoCombatFuncType.AutoChooseGpSkill);
        m_goAutoSelect.SetActive(isTeam || isAuto);
        if (!isTeam && !isAuto)
            return;
        m_secondsLeft = isAuto ? AutoSeconds : ParamConfigMgr.Instance.GetIntParam((int)ResDef.FuncIdDef.TeamBattleAutoSelectSkill);
        m_textAutoTime.text = m_secondsLeft.ToString();
        m_autoCbTimer = GameTimerMgr.Instance.CreateUnscaleLoopTimer(
            "AutoSelectSkillTimer",
            1,
            () =>
            {
                m_textAutoTime.text = (--m_secondsLeft).ToString();
                if (
                    m_secondsLeft <= 0
                    && (m_skillItem?.FindLast(static item => item.IsSkill) ?? m_skillItem?.FirstOrDefault()) is { } chosen
                )
                    Choose(chosen);
            }
        );
    }
}

/// <summary>The blessing of a guild boss: one of some builds.</summary>
[Template("BattleRandomZhuFuUI")]
public sealed partial class BattleRandomZhuFuUI : UIWindow
{
    private List<BattleLvUpRandomSkillUIItem>? m_skillItem;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    public override bool IsFixedUI() => true;

    public override bool IsCanClear() => false;

    public void RefreshUI(RandomBuildNormalData param) =>
        BattleLvUpRandomSkillUIItem.ShowOffer(
            this,
            ref m_skillItem,
            param,
            m_rectItemGrid,
            item =>
            {
                item.Choose();
                Close();
            }
        );

    protected override void OnCreate() => GameEvent.Get<IBattleUI>().OnRandomSkillUIShow();

    protected override void OnDestroy()
    {
        BattleSys.Instance.PauseGame(false);
        GameEvent.Get<IBattleUI>().OnRandomSkillUIClose();
    }
}

/// <summary>A build on its card, and how much of its weapon lies in the bag.</summary>
[Template("BattleLvUpRandomSkillUIItem")]
public sealed partial class BattleLvUpRandomSkillUIItem : UIEventItem<BattleLvUpRandomSkillUIItem>
{
    private const int GivesSkill = 1;
    private const float PopTime = 0.22f,
        PopDelay = 0.06f,
        PopScale = 0.7f;

    private ResDef.BuildConfig? m_curBuildCfg;
    private uint m_offer;
    private int m_index;

    public ResDef.BuildConfig? GetCurItemCfg() => m_curBuildCfg;

    public bool IsSkill =>
        m_curBuildCfg != null
        && BuildConfigMgr.Instance.GetAffixSkillEffectGourpCfgs(m_curBuildCfg.AffixEffectGroupID)?.FirstOrDefault()?.AffixEffectType
            == GivesSkill;

    /// <summary>Deals the cards of an offer.</summary>
    public static void ShowOffer(
        UIWindowBase owner,
        ref List<BattleLvUpRandomSkillUIItem>? items,
        RandomBuildNormalData param,
        Transform parent,
        Action<BattleLvUpRandomSkillUIItem> choose
    )
    {
        owner.AdjustIconNum(ref items, param.BuildIDs.Count, parent);
        for (var i = 0; i < items.Count; i++)
        {
            (items[i].m_offer, items[i].m_index) = (param.GID, i);
            items[i].Init(param.BuildIDs[i]);
            items[i].BindClickEvent(choose);
            items[i].transform.localScale = Vector3.one * PopScale;
            Tween.Cancel(items[i].sceneObject);
            Tween.Scale(items[i].sceneObject, Vector3.one, PopTime).SetEase(Ease.OutBack).SetDelay(i * PopDelay).SetIgnoreTimeScale();
        }
    }

    public void Choose()
    {
        BattleCoreSys.Instance.SelectRandomSkill(m_offer, m_index);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBattleSelectSkillClick);
    }

    public void Init(uint buildId)
    {
        m_curBuildCfg = SkillConfigMgr.Instance.GetBuildConfig(buildId);
        if (m_curBuildCfg is not { } build)
        {
            DLogger.EditorFatal("找不到词条组配置表");
            return;
        }
        (m_textSkillName.text, m_textDesc.text) = (build.Name, build.Desc);
        UICommonCfg.SetSprite(m_imgBkg, UICommonCfg.GetSkillQualityBg((uint)build.Quaintly));
        UICommonCfg.SetSprite(m_imgIccn, build.Icon);
        m_goBagNumInfo.SetActive(build.RelevanceID != 0);
        if (build.RelevanceID == 0)
            return;
        var weapon = (int)build.RelevanceID;
        var count = BattleCoreSys.Instance.GetCurBattlePlayer()?.GetMergeBagData().GetInBagItemCnt(weapon) ?? 0;
        UICommonCfg.SetSprite(m_imgQa, UICommonCfg.GetItemQualityImgName(BagItemLooks.GetQuality(weapon)));
        m_imgQa.sceneObject.SetActive(count > 0);
        UICommonCfg.SetSprite(m_imgWeapon, BagItemLooks.GetIcon(weapon, 1));
        m_textBagNum.text = count > 0 ? G.R(Texts.Battle.InBag, count) : G.R(TextDefine.LabelId20430017);
    }
}
