/*
 * Shows a duel before it starts and the list of those that are over. The start window fills in
 * both sides, asks for the rival's guards if they aren't loaded, and counts down; the countdown
 * and the button end in the same handler, which sends the battle request and closes the window.
 * The record window turns each stored entry round to the player's point of view, whether he
 * attacked or defended. Both read their lists from VirtualFightDataMgr and keep just the widgets.
 */
namespace Holm.Game;

/// <summary>The rival's guards above the player's weapons, for three seconds before the duel.</summary>
[Template("VirtualFightBattleStartUI")]
public sealed partial class VirtualFightBattleStartUI : UIWindow
{
    private const int Seconds = 3;

    private VirFightPlayerInfoData m_enemyData = null!;
    private List<VirtualFightMonsterItem>? m_guards;
    private List<VirFightBattleStarWeaponItem>? m_weapons;

    public override bool IsFullScreen => true;

    public void Init(bool needReqData, VirFightPlayerInfoData enemyInfoData)
    {
        m_enemyData = enemyInfoData;
        // Turns false as soon as a battle runs.
        Lasts = static () => !BattleSys.Instance.IsRunningBattle;
        CreateWidget<DuelFigure>(m_itemFigure)!.Init(enemyInfoData);
        (m_textEnemyName.text, m_textEnemyFight.text) = (enemyInfoData.RoleName, Amounts.Short(enemyInfoData.FightVal));
        CreateWidgetByType<PlayerHeadItem>(m_tfHead)!.SetSelfValue();
        (m_textName.text, m_textFight.text) = (PlayerData.Current!.roleName, Amounts.Short(PlayerData.Current.FightVal));
        // A missing plan counts as an empty list.
        this.Fill(
            ref m_weapons,
            Duels.Data.GetCurPlanWeaponList() ?? [],
            m_gridWeapons.transform,
            static (item, weapon) => item.Init(weapon),
            m_itemWeapon
        );
        // Needs the filled list above, since more weapons get smaller cells: 8 are drawn at 88, 12
        // at 75 and 20 at 60.
        m_gridWeapons.cellSize =
            Vector2.one
            * m_weapons.Count switch
            {
                < 9 => 88,
                < 13 => 75,
                < 16 => 70,
                < 25 => 60,
                <= 32 => 48,
                _ => 88,
            };

        m_textTime.RunFor(Seconds, OnClickStartBtn, static left => G.R(Texts.Duel.BeginsIn, left));
        // The answer comes back through UpdateLineUpData, which draws the guards; until then the
        // slots aren't filled. With false, the guards of the last query are drawn at once.
        if (needReqData)
            VirtualFightNetMgr.Instance.QueryDefenseListReq(enemyInfoData.RoleId, enemyInfoData, false);
        else
            ShowGuards();
    }

    protected override void RegisterEvent() =>
        AddUIEvent<VirFightPlayerInfoData, bool>(IChallenge_Event.UpdateLineUpData, (_, _) => ShowGuards());

    /// <summary>
    /// Reads whatever rival was queried last, so the query has to be for this window's rival.
    /// </summary>
    private void ShowGuards() =>
        this.Fill(ref m_guards, Duels.Data.GetVirFightUnitDataListByQuery(), m_tfSlots, static (item, slot) => item.Init(slot, false));

    private void OnClickStartBtn()
    {
        // Stopped first, so that the countdown can't send the request again after a click.
        m_textTime.Stop();
        // The 0 asks for a battle that is really fought, where the skip in Duels sends 1.
        VirtualFightNetMgr.Instance.VirtualFightStartBattleReq(m_enemyData.RoleId, m_enemyData.Rank, 0);
        Close();
    }
}

[Template("VirtualFightBattleStartUI/m_itemWeapon")]
public sealed partial class VirFightBattleStarWeaponItem : UIWindowWidget
{
    public void Init(VirtualFightPlanWeaponData weapon)
    {
        UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName(BagItemLooks.GetQuality(weapon.ItemID)));
        UICommonCfg.SetSprite(m_imgIcon, BattleBagCfgMgr.Instance.GetBattleBagItemMergeCfg(weapon.ItemID, weapon.MergeLevel)?.UIIcon);
        m_textLevel.text = $"{weapon.MergeLevel}";
    }
}

/// <summary>The last duels, the latest first: those that the player began and those against his guards.</summary>
[Template("VirtualFightChallengeRecordUI")]
public sealed partial class VirtualFightChallengeRecordUI : ModeDialog
{
    private List<VirtualFightChallengeRecordUIItem>? m_items;

    protected override void OnCreate()
    {
        // Records are stored with the oldest first; Reverse yields a new sequence and leaves the
        // stored list as it is.
        this.Fill(ref m_items, Duels.Data.BattleRecords.Reverse().ToList(), m_tfRows, static (item, duel) => item.Init(duel), m_itemRecord);
        m_goEmpty.SetActive(m_items.Count == 0);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("VirtualFightChallengeRecordUI/m_itemRecord")]
public sealed partial class VirtualFightChallengeRecordUIItem : UIWindowWidget
{
    public void Init(CSVirtualFightBattleRecordEntry entry)
    {
        var isAttack = ActorHelper.IsSelfRoleId(entry.AtkPlayerData.RoleID);
        // The rank of 0 stands for no place; this row uses the other's name, looks and fight
        // value, not his rank.
        var other = new VirFightPlayerInfoData(isAttack ? entry.DefPlayerData : entry.AtkPlayerData, 0);
        m_textName.text = other.RoleName;
        if (other.ShowData.IsBuyYueKa != 0)
            UICommonCfg.SetRoleNameTXZColor(m_textName, true);
        m_textFact.text = G.R(isAttack ? Texts.Duel.Attacked : Texts.Duel.Defended, Amounts.Short(other.FightVal));
        ShowHead(other);

        // Win tells how the attacker fared, so a defender has won when it is 0.
        var isWon = entry.Win != 0 == isAttack;
        m_textResult.text = G.R(isWon ? Texts.Duel.Won : Texts.Duel.Lost);
        m_textResult.color = Color.Parse(isWon ? "23893A" : "ED4D4D");
        // Places change hands if the attacker won. With DefRank 120 and AtkRank 100 the difference
        // is 20: the attacker reads that he rose by 20, and the defender reads -20. The long keeps
        // a negative difference negative, and anything below 1 is shown as no change.
        var places = entry.Win != 0 ? (long)entry.DefRank - entry.AtkRank : 0;
        m_textChange.text =
            places < 1 ? G.R(Texts.Duel.NoChange)
            : isAttack ? G.R(Texts.Duel.UpBy, places)
            : $"{-places}";
        m_imgArrow.sceneObject.SetActive(places >= 1);
        UICommonCfg.SetSprite(m_imgArrow, isAttack ? "arrow-up" : "arrow-down");
    }

    private void ShowHead(VirFightPlayerInfoData other)
    {
        // The mirror's button and the player's head exclude each other; a mirror returns before a
        // head is created.
        m_btnMirror.sceneObject.SetActive(other.IsRobot);
        if (other.IsRobot)
        {
            UICommonCfg.SetSprite(m_imgMirror, other.NpcIconStr);
            return;
        }
        var head = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
        head.SetValue(other.ShowData);
        head.SetSex((RoleBodyType)other.ShowData.Sex);
        head.BinkAction(() => PlayerRows.ShowDetails(other.ShowData));
    }

    private void OnClickMirrorBtn() => UIManager.ShowTipMsg(Texts.Duel.OnlyAMirror);
}
