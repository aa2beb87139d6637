namespace Holm.Game;

using Holm.Battle;

/// <summary>A new level: one of some builds can be chosen, or others asked for. The battle waits, but not for teams: there a countdown chooses.</summary>
[Template("BattleLvUpRandomSkillUI")]
public sealed partial class BattleLvUpRandomSkillUI : BattleChoiceWindow
{
    private const int AutoSeconds = 2;

    private GameTimer? m_autoCbTimer;
    private int m_secondsLeft;

    /// <summary>How many come after this one: of several levels at once each has its offer, and so has each that a floor of the tower begins with.</summary>
    private static int LaterOffers =>
        BattleCoreSys.Instance.GetCurBattlePlayer() is { } player
            ? Math.Max(
                player.GetCacheSkillData().Count(static offer => offer.RandomSkillEventType == (byte)RandomSkillEventType.Normal) - 1,
                0
            )
            : 0;

    public void RefreshUI(RandomBuildNormalData param)
    {
        var later = LaterOffers;
        m_textLevel.text = G.R(Texts.Battle.LevelUp, (BattleCoreSys.Instance.GetCurBattlePlayer()?.Level ?? 1) - later);
        m_textChoose.text = later > 0 ? G.R(Texts.Battle.ChooseSkillOfMany, later) : G.R(Texts.Battle.ChooseSkill);
        ShowOffer(param, m_rectItemGrid);
        RefreshReRandom(param.BuildIDs.Count);
        StartCountdown();
    }

    protected override void RegisterEvent() => AddUIEvent<AdType>(IADLogic_Event.AdWatchNotify, OnAdWatched);

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_autoCbTimer);
        base.OnDestroy();
    }

    /// <summary>Free ones first, then those for an advert.</summary>
    private void RefreshReRandom(int offered)
    {
        var isFree = BattleAdverts.IsLeft(ResDef.BattleParamFuncIdDef.NormalRandomSkillCnt, out var left, out var total);
        m_textRemainCnt.text = G.R(Texts.Battle.RefreshesLeft, left, total);
        m_btnReRand.sceneObject.SetActive(isFree);
        m_textNote.SetActive(!isFree);
        var isForAdvert =
            BattleAdverts.IsLeft(ResDef.BattleParamFuncIdDef.ADRandomSkillCnt, out left, out total)
            && BattleAdverts.CanShow(AdType.AD_TYPE_REFRESH_BATTLE_SKILL);
        m_textRemainAdCnt.text = G.R(Texts.Battle.RefreshesLeft, left, total);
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
        BattleCoreSys.Instance.LearnAllRandomSkill(OfferGID);
        Close();
    }

    /// <summary>The simulation draws again, and this window gets the new offer. For that the battle has to go on.</summary>
    private void ReRandom(ReRandSkillType type)
    {
        if (IsDestroyed)
            return;
        GameEvent.Get<IBattleUI>().OnRandomSkillUIReRand();
        BattleCoreSys.Instance.ReRandSkill(type, OfferGID);
        BattleSys.Instance.PauseGame(false);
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
        m_secondsLeft = isAuto ? AutoSeconds : Params.Int(ResDef.FuncIdDef.TeamBattleAutoSelectSkill);
        m_textAutoTime.text = m_secondsLeft.ToString();
        m_autoCbTimer = GameTimerMgr.Instance.CreateUnscaleLoopTimer(
            "AutoSelectSkillTimer",
            1,
            () =>
            {
                m_textAutoTime.text = (--m_secondsLeft).ToString();
                if (m_secondsLeft <= 0 && FindBest() is { } chosen)
                    Choose(chosen);
            }
        );
    }

    /// <summary>What the countdown chooses: nothing that would be idle, if there is something else.</summary>
    private BattleLvUpRandomSkillUIItem? FindBest()
    {
        var useful = Cards.FindAll(static item => !item.IsIdle);
        if (useful.Count == 0)
            useful = Cards;
        return useful.FindLast(static item => item.IsSkill) ?? useful.FirstOrDefault();
    }
}

/// <summary>A blessing before the guild's boss: one of some builds. Several come one after the other.</summary>
[Template("BattleRandomZhuFuUI")]
public sealed partial class BattleRandomZhuFuUI : BattleChoiceWindow
{
    public void RefreshUI(RandomBuildNormalData param)
    {
        var blessings = JiaZuBossDataMgr.Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_RANDOM_SKILL_LEARN_CNT);
        var left = BattleCoreSys.Instance.GetCurBattlePlayer()?.GetCacheSkillData().Count ?? blessings;
        m_textChoose.text = G.R(Texts.Battle.ChooseBlessing, Math.Max(blessings - left + 1, 1), blessings);
        ShowOffer(param, m_rectItemGrid);
    }
}

/// <summary>A build on its card, and how much of its weapon lies in the bag.</summary>
[Template("BattleLvUpRandomSkillUIItem")]
public sealed partial class BattleLvUpRandomSkillUIItem : UIEventItem<BattleLvUpRandomSkillUIItem>
{
    private const int GivesSkill = 1,
        GivesGameplaySkill = 2;
    private const float PopTime = 0.22f,
        PopDelay = 0.06f,
        FadeTime = 0.1f,
        PopScale = 0.7f;

    private ResDef.BuildConfig? m_curBuildCfg;

    /// <summary>The weapon that it is for lies neither in the bag nor with a pet.</summary>
    public bool IsIdle { get; private set; }

    public bool IsSkill =>
        m_curBuildCfg != null
        && BuildConfigMgr.Instance.GetAffixSkillEffectGourpCfgs(m_curBuildCfg.AffixEffectGroupID)?.FirstOrDefault()?.AffixEffectType
            == GivesSkill;

    /// <summary>Pops up after the cards before it. Until then it isn't drawn, so that the letters of each card come in a frame of their own.</summary>
    public void Deal(int index)
    {
        Tween.Cancel(m_go);
        m_transform.localScale = Vector3.one * PopScale;
        DEngineUtil.AddBehaviour<CanvasGroup>(m_go).alpha = 0;
        Tween.Scale(m_go, Vector3.one, PopTime).SetEase(Ease.OutBack).SetDelay(index * PopDelay).SetIgnoreTimeScale();
        Tween.Alpha(m_go, 1, FadeTime).SetDelay(index * PopDelay).SetIgnoreTimeScale();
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
        var weaponIcon = BagItemLooks.GetLearner(build);
        UICommonCfg.SetSprite(m_imgIccn, weaponIcon != "" ? weaponIcon : build.Icon);
        m_imgSign.sceneObject.SetActive(weaponIcon != "");
        UICommonCfg.SetSprite(m_imgSign, build.Icon);
        var piece = FindPiece(build);
        m_goBagNumInfo.SetActive(piece != 0);
        IsIdle = false;
        if (piece == 0)
            return;
        var count = CountPieces(build, piece);
        IsIdle = count == 0;
        UICommonCfg.SetSprite(m_imgQa, UICommonCfg.GetItemQualityImgName(BagItemLooks.GetQuality(piece)));
        m_imgQa.sceneObject.SetActive(count > 0);
        UICommonCfg.SetSprite(m_imgWeapon, BagItemLooks.GetIcon(piece, 1));
        m_textBagNum.text = count > 0 ? G.R(Texts.Battle.InBag, count) : G.R(Texts.Battle.NotInBag);
    }

    /// <summary>A weapon in a pet's paws learns as well. Only it has no neighbours there.</summary>
    private static int CountPieces(ResDef.BuildConfig build, int piece)
    {
        if (BattleCoreSys.Instance.GetCurBattlePlayer() is not { } player)
            return 0;
        var count = player.GetMergeBagData().GetInBagItemCnt(piece);
        return FindHelper(build) != 0
            ? count
            : count + player.GetPetBagDatas().Sum(pet => pet.PetBagWeaponList.Count(weapon => weapon.ItemID == piece));
    }

    /// <summary>Without which the build does nothing: a weapon of the line-up, or something else that helps its neighbours, such as a battery. 0 for none.</summary>
    private static int FindPiece(ResDef.BuildConfig build) => build.RelevanceID != 0 ? (int)build.RelevanceID : FindHelper(build);

    /// <summary>The piece whose neighbours the build helps, or 0.</summary>
    private static int FindHelper(ResDef.BuildConfig build)
    {
        var effect = BuildConfigMgr.Instance.GetAffixSkillEffectGourpCfgs(build.AffixEffectGroupID)?.FirstOrDefault();
        return
            effect?.AffixEffectType == GivesGameplaySkill
            && GamePlaySkillCfgMgr.Instance.GetGamePlaySkillCfg(effect.AffixEffectLinkID) is { } skill
            && skill.FuncType == (int)GamePlaySkillFuncType.GPSF_AddAffixToGridTarget
            ? skill.FuncParam[0].AsInt
            : 0;
    }
}
