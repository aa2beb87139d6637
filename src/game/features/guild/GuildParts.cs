using System.Text;

namespace Holm.Game;

/// <summary>A guild's flag with its emblem.</summary>
[Template("JiaZuFlagTotemItem")]
public sealed partial class JiaZuFlagTotemItem : UIWindowWidget
{
    /// <summary>0 stands for the own guild's.</summary>
    public void Init(int flagId = 0, int totemId = 0)
    {
        UICommonCfg.SetSprite(m_imgFlag, JiaZuDataMgr.Instance.GetJiaZuFlagOrTotemIcon(LeagueFlagType.LEAGUE_FLAG, flagId));
        UICommonCfg.SetSprite(m_imgTotem, JiaZuDataMgr.Instance.GetJiaZuFlagOrTotemIcon(LeagueFlagType.LEAGUE_TOTEM, totemId));
    }
}

/// <summary>A box on one of the guild's bars.</summary>
[Template("GuildBox")]
public partial class GuildBox : UIEventItem<GuildBox>
{
    /// <summary>It stands at a part of the bar's length, from 0 to 1.</summary>
    protected void Draw(float at, string icon, uint threshold, bool isDue, bool isTaken)
    {
        transform.anchorMin = transform.anchorMax = new Vector2(at, 0.5f);
        UICommonCfg.SetSprite(m_imgIcon, icon);
        UISpriteHelper.Instance.SetGray(m_imgIcon, isTaken);
        m_textCount.text = $"{threshold}";
        m_goHasGet.SetActive(isTaken);
        m_goRays.SetActive(isDue);
        m_goRedPoint.SetActive(isDue);
    }
}

/// <summary>What lies in a box.</summary>
[Template("JiaZuBuildBoxTips")]
public sealed partial class JiaZuBuildBoxTips : UIEventItem<JiaZuBuildBoxTips>
{
    private List<RewardItem>? m_items;

    public void RefreshTips(CSLeagueBuildProgressCfgEntry cfg, GuildBox boxItem)
    {
        Show(true);
        this.ShowRewards(ref m_items, cfg.BootyAwardList, m_tfRewardNode);
        PointAt(boxItem);
    }

    public void RefreshTips(uint bootyId, GuildBox boxItem)
    {
        Show(true);
        this.ShowBooty(ref m_items, (int)bootyId, m_tfRewardNode);
        PointAt(boxItem);
    }

    private void PointAt(GuildBox box) => Bubble.PlaceAbove(m_rectPanel, m_rectTail, box.transform, 0);

    private void OnClickClosePanelBtn() => Show(false);
}

/// <summary>What several of the guild's windows do alike.</summary>
internal static class GuildLooks
{
    /// <summary>The most that the wire holds.</summary>
    public const int NameBytes = 63,
        NoticeBytes = 255;

    /// <summary>How many boxes a value has passed, with the part of the way to the next one.</summary>
    public static float BoxesPassed(float value, IEnumerable<float> thresholds)
    {
        var (passed, before) = (0f, 0f);
        foreach (var threshold in thresholds)
        {
            if (before < value)
                passed += Math.Min((value - before) / (Math.Max(threshold, 1) - before), 1);
            before = Math.Max(threshold, 1);
        }
        return passed;
    }

    public static string Tinted(object words, string color) => $"<color=#{color}>{words}</color>";

    public static string Clock(int seconds) => TimeUtil.GetFormatTime(Math.Max(seconds, 0), FormatTimeType.HourMinSecType, " : ");

    public static string Difficulty(int difficulty) => G.R(Texts.Guild.Difficulty) + TextConfigMgr.Instance.NumberToChinese(difficulty);

    /// <summary>Says so when a text is too long to be sent.</summary>
    public static bool Fits(string text, int mostBytes)
    {
        var fits = Encoding.UTF8.GetByteCount(text) <= mostBytes;
        if (!fits)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_SETTING_SIGN_TOO_LONG);
        return fits;
    }

    /// <summary>On a host that checks words, a text that it objects to turns into stars.</summary>
    public static void CheckWords(this InputField input) => MiniGameNested.Instance.Guard(input, onAnyHost: true);

    public static void ShowExp(this ProgressBar bar)
    {
        if (JiaZuDataMgr.Instance.GetExpProgress() is var (now, goal))
            bar.Set((float)now / goal, G.R(Texts.Guild.ExpOfLevel, now, goal));
        else
            bar.Set(0f, "-/-");
    }

    /// <summary>The wait until the player may join or found a guild again; nothing when he may.</summary>
    public static void ShowJoinWait(this Countdown text)
    {
        var wait = (long)JiaZuDataMgr.Instance.GetJoinCD();
        text.sceneObject.SetActive(wait > 0);
        text.RunFor(
            wait,
            () => text.sceneObject.SetActive(false),
            static left =>
                G.R(TextDefine.ID_LABEL_JIAZU_APPLY_TIME_TEXT, TimeUtil.GetFormatTime(left, FormatTimeType.ChineseHourMinSecType, " : "))
        );
    }

    public static void ShowMembers(this Text text, LeagueShowData guild)
    {
        if (JiaZuCfgMgr.Instance.GetJiaZuGradeConfigByLv(guild.Level) is { } grade)
            text.text = G.R(TextDefine.ID_LABEL_JIAZU_ROLE_NUM_TEXT, guild.MemberCnt, grade.PlayerNumLimit);
    }

    public static bool IsSelf(this LeagueMemberEntry? member) => member != null && member.RoleBaseData.RoleID == PlayerData.Current?.roleid;

    /// <summary>Opens the details of another member.</summary>
    public static void ShowDetails(this LeagueMemberEntry? member)
    {
        if (member is { RoleBaseData: var role } && PlayerData.Current != null && !member.IsSelf())
            GameEvent.Get<IChatUI>().ShowPlayerDetail(role.RoleID, role.WorldID, role.Uin, role.RoleName);
    }

    /// <summary>
    /// Asks before something that can't be undone, for as long as the player could do it. The orange button is the one that he most likely wants.
    /// </summary>
    public static void Ask(TextDefine title, string question, TextDefine yes, Action action, Func<bool> lasts, bool isYesLikely = true)
    {
        var dialog = Questions.Of(G.R(title), question, action, G.R(yes)).While(lasts);
        if (!isYesLikely)
            Array.Reverse(dialog.BtnColor);
        dialog.Show();
    }
}
