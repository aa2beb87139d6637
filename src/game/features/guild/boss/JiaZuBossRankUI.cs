/*
 * Ranks the guild's members by their boss progress when the window is created; it listens to no
 * updates. The first three get a step with their model, the rest a recycled list, and the player's
 * own row is drawn apart with the same item as the list. Members without progress are left out, so
 * a place in the ranked list is also the rank.
 */
namespace Holm.Game;

/// <summary>The members by the bars that they took off this week.</summary>
[Template("JiaZuBossRankUI")]
public sealed partial class JiaZuBossRankUI : UIWindow
{
    /// <summary>
    /// Must equal the number of steps filled in OnCreate, or members would be skipped or shown
    /// twice.
    /// </summary>
    private const int OnPodium = 3;

    public override bool IsFullScreen => true;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        var ranked = JiaZuDataMgr
            .Instance.GetMemberList(JiaZuMemberSortType.BossProcess, JiaZuMemberSequenceType.Positive)
            .FindAll(static member => member.BossProgress > 0);
        // Zip ends with the shorter side, so with two ranked members the third step gets no
        // widget.
        foreach (var (step, member) in new[] { m_itemFirst, m_itemSecond, m_itemThird }.Zip(ranked))
            CreateWidget<JZOneTwoThreeRankItem>(step)!.Init(member);

        var own = JiaZuDataMgr.Instance.GetCSGangMemberEntryByRoleID(PlayerData.Current?.roleid ?? 0);
        // FindIndex gives -1 for a player who is not ranked, and adding 1 turns that into rank 0,
        // which is none.
        CreateWidgetByTemplate<JiaZuBossRankItem>(m_itemRank, m_tfSelfItem)!.Init(own, ranked.FindIndex(member => member == own) + 1);

        // While the list is short, an empty row waits for the next one.
        List<LeagueMemberEntry?> rows = [.. ranked.Skip(OnPodium)];
        if (ranked.Count < JiaZuBossDataMgr.Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_RANK_NUM_MAX))
            rows.Add(null);
        // The list goes on after the podium, so its first row has rank 3 + 0 + 1 = 4.
        CreateWidget<UIRecycleListWidget<JiaZuBossRankItem>>(m_scrollList.sceneObject)!
            .Init(rows.Count, m_itemRank, (row, i) => row.Init(rows[i], OnPodium + i + 1));
    }

    private void OnClickCloseBtn() => Close();
}

[Template("JiaZuBossRankUI/m_itemRank")]
public sealed partial class JiaZuBossRankItem : UILoopItemWidget
{
    /// <summary>
    /// Made for the first member this row shows and then kept, as the row is reused for others.
    /// </summary>
    private PlayerHeadItem? m_playerHeadItem;

    /// <summary>Rank 0 is none.</summary>
    public void Init(LeagueMemberEntry? entry, int rank)
    {
        m_rank.Set(rank, entry.IsSelf());
        UICommonCfg.SetSprite(sceneObject.GetComponent<Image>(), entry.IsSelf() ? "row-self" : "row");
        m_textName.text = entry?.RoleBaseData.RoleName ?? G.R(Texts.Guild.NobodyYet);
        m_textFact.text = entry == null ? "" : G.R(Texts.Guild.BarsThisWeek);
        m_textMidValue.text = $"{entry?.BossProgress}";
        // Set before the early return, so a reused row that becomes empty hides the head of its
        // last member.
        m_tfHead.sceneObject.SetActive(entry != null);
        if (entry == null)
            return;
        m_playerHeadItem ??= CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
        m_playerHeadItem.SetValue(entry.RoleBaseData);
        m_playerHeadItem.BinkAction(entry.ShowDetails);
    }
}

[Template("JiaZuBossRankUI/m_itemFirst")]
public sealed partial class JZOneTwoThreeRankItem : UIEventItem<JZOneTwoThreeRankItem>
{
    public void Init(LeagueMemberEntry entry)
    {
        var role = entry.RoleBaseData;
        (m_textName.text, m_textMidValue.text) = (role.RoleName, $"{entry.BossProgress}");
        CreateWidgetByType<UIActorWidget>(m_tfModel)!.UpdatePlayerModel((RoleBodyType)role.Sex, role.ClothID, role.GunID);
        BindClickEvent(_ => entry.ShowDetails());
    }
}
