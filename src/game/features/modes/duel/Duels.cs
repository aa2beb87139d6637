/*
 * Leads the player from a rival's button to a duel, and holds the texts, icons and figure that the
 * duel windows share. Challenge checks the packed plan and its cost, then the fights left today,
 * and then sends a sweep request or goes on to VirtualFightStartBattleCheck, which opens the
 * face-off window or offers to skip the battle. OfferFight shows the price of one more fight and
 * sends the purchase once the player agrees. Duels keeps no state of its own and reads
 * VirtualFightDataMgr afresh at each step, while DuelFigure remembers whom it has dressed.
 */
using static ResDef.VirtualFightFuncID;

namespace Holm.Game;

/// <summary>The road from a rival's button to the fight, and what the duel's windows show alike.</summary>
internal static class Duels
{
    public static VirtualFightDataMgr Data => VirtualFightDataMgr.Instance;

    public static void ShowIncome(Image icon, Text words, int rank)
    {
        UICommonCfg.SetSprite(icon, UICommonCfg.GetCurrencyIconName((CurrencyType)VirtualFightCfgMgr.Instance.GetRankCurrencyType(rank)));
        words.text = G.R(Texts.Duel.AnHour, VirtualFightCfgMgr.Instance.GetRankCurrencyCnt(rank));
    }

    /// <summary>In the skin that the player's weapon wears.</summary>
    public static string IconOf(int weaponId, int mergeLv) =>
        BagWeaponDataMgr.Current?.GetBagWeaponData(weaponId)?.WearingFashionInfo?.FashionCfgData is { } skin
            ? UICommonCfg.GetWeaponFashionIconName(skin.FashionIcon, mergeLv)
            : BagItemLooks.GetIcon(weaponId, mergeLv);

    /// <summary>
    /// A rank above the number of mirrors goes through GetRankStr, which gives the text for the
    /// unranked; the last mirror's own rank still counts as a place.
    /// </summary>
    public static string PlaceText(int rank) =>
        rank > VirtualFightDataMgr.Param(VIRTUAL_FIGHT_INIT_ROBOT_CNT) ? Data.GetRankStr(rank, false) : G.R(Texts.Modes.TrialPlace, rank);

    public static string ActionOn(VirFightPlayerInfoData rival) => G.R(Data.IsSwept(rival) ? Texts.Modes.Sweep : Texts.Modes.Fight);

    public static void Challenge(VirFightPlayerInfoData rival)
    {
        // The plan comes before the count of fights, so nobody is offered a purchase while his bag
        // is empty or too dear to use.
        if (!Data.CheckPlanHasWeapon() || !Data.CheckPlanWeaponCost())
        {
            UIManager.ShowTipMsg(Data.CheckPlanHasWeapon() ? TextDefine.ID_LABEL_VIRTUAL_FIGHT_DONT_FIGHT_COIN_TIP : Texts.Duel.PackFirst);
            UISys.Mgr.ShowFullWindowAsync<VirtualFightWeaponPlanUI>();
        }
        else if (Data.GetTodayCanFightCnt() < 1)
            OfferFight(rival);
        else if (Data.IsSwept(rival))
            ChallengeNetMgr.SaoDangReq(ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT);
        else
            VirtualFightStartBattleCheck(rival);
    }

    /// <summary>A much weaker rival needn't be fought.</summary>
    public static void VirtualFightStartBattleCheck(VirFightPlayerInfoData rival)
    {
        // The product is taken in 64 bits, so a large fight value cannot overflow it.
        if (PlayerData.Current?.FightVal < (long)rival.FightVal * VirtualFightDataMgr.Param(VIRTUAL_FIGHT_SKIP_BATTLE_FIGHT_PERCENT))
        {
            FaceOff();
            return;
        }
        // The question's own action skips the battle; the button at index 0 is then given the way
        // into the fight.
        var dialog = Questions.Of(G.R(TextDefine.ID_LABEL_COMM_TIP), G.R(Texts.Duel.AskSkip), Skip, G.R(Texts.Duel.Skip));
        (dialog.BtnName[0], dialog.BtnAction[0]) = (G.R(Texts.Duel.EnterFight), FaceOff);
        // Somebody else may stand there by now.
        dialog.While(() => Data.GetMatchDataList().Exists(other => (other.RoleId, other.Rank) == (rival.RoleId, rival.Rank))).Show();

        // The last argument is 1 for a skipped battle; the face-off window sends the same request
        // with 0.
        void Skip() => VirtualFightNetMgr.Instance.VirtualFightStartBattleReq(rival.RoleId, rival.Rank, 1);

        void FaceOff() => UISys.Mgr.ShowFullWindowAsync<VirtualFightBattleStartUI>(window => window.Init(true, rival));
    }

    /// <param name="rival">Whom the bought fight is for at once, if anybody.</param>
    public static void OfferFight(VirFightPlayerInfoData? rival)
    {
        var left = Data.GetToDayCanBuyCnt();
        if (left < 1)
        {
            UIManager.ShowTipMsg(rival == null ? Texts.Duel.NoPurchases : Texts.Duel.NoFights);
            return;
        }
        // The ladder's steps count from 1, so after two purchases today the third step is the
        // price. Rules cannot be null here, because GetToDayCanBuyCnt gives 0 without them.
        // Without a price row no question is shown.
        if (
            LadderPriceCfgMgr.Instance.GetLadderPriceCfg((int)VirtualFightDataMgr.Rules!.PriceID, Data.ToadyBuyChangeCnt + 1)
            is not { } price
        )
            return;
        var currency = (CurrencyType)price.CurrencyType;
        Modes.Ask(
            G.R(Texts.Modes.ExtraAttempts, left),
            Buy,
            $"{price.CurrencyNum}",
            UICommonCfg.GetCurrencyIconName(currency),
            G.R(Texts.Modes.LeftToday, left)
        );

        void Buy()
        {
            if (!ActorHelper.CheckCurrencyEnough(currency, (uint)price.CurrencyNum))
                return;
            // Asked again at the moment of purchase, since the match data may have changed while
            // the question was open. A sweep announces role 0 with the rival's rank, and a
            // purchase for nobody announces 0 and 0.
            var isSweep = rival != null && Data.IsSwept(rival);
            GameEvent.Get<IChallenge>().OnBuyChangeCntCanEnterBattle(isSweep ? 0 : rival?.RoleId ?? 0, rival?.Rank ?? 0);
            ChallengeNetMgr.Instance.ChallengeActBuyCountReq(ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT, isSweep);
        }
    }
}

/// <summary>A duelist on the stand of his place: a player with his bag, or a mirror.</summary>
[Template("DuelFigure")]
public sealed partial class DuelFigure : UIWindowWidget
{
    private UIActorWidget? m_actorModel,
        m_robotModel;
    /// <summary>
    /// Whom the model shows now. It starts at 0, which is below the first player id, so the first
    /// real player is always dressed; a mirror in between leaves it as it is.
    /// </summary>
    private ulong m_roleId;

    public void Init(VirFightPlayerInfoData who)
    {
        UICommonCfg.SetSprite(m_imgStand, VirtualFightCfgMgr.Instance.GetMapIcon(who.Rank));
        m_rank.sceneObject.SetActive(who.Rank <= 3);
        m_rank.Set(who.Rank);
        m_imgMirror.sceneObject.SetActive(who.IsRobot);
        m_goModels.SetActive(!who.IsRobot);
        if (who.IsRobot)
            UICommonCfg.SetSprite(m_imgMirror, who.NpcIconStr);
        else if (who.RoleId != m_roleId)
            Dress(who.ShowData);
    }

    /// <summary>
    /// Builds the two model widgets on first use and reuses them for later players. A sex of 0 is
    /// raised to 1 before it becomes a body type.
    /// </summary>
    private void Dress(CSRoleBaseShowData looks)
    {
        m_roleId = looks.RoleID;
        (m_actorModel ??= CreateWidgetByType<UIActorWidget>(m_tfPlayer)!).UpdatePlayerModel(
            (RoleBodyType)Math.Max(1, (int)looks.Sex),
            looks.ClothID,
            looks.GunID
        );
        // A bag id of 0 means that none is worn, so the default bag is shown.
        var bag = looks.BagID != 0 ? looks.BagID : PlayerFashionData.GetDefaultFashionId(FashionType.BagFashionType);
        if (FashionConfigMgr.Instance.GetFashionConfig(bag) is { } row)
            (m_robotModel ??= CreateWidgetByType<UIActorWidget>(m_tfBag)!).UpdateModel(UIActorModelType.None, row.ModelID);
    }
}
