namespace Holm.Game;

/// <summary>Without a host it is no mini game, and nothing calls back.</summary>
public sealed partial class MiniGameLib : BaseClsTemplate<IMiniGameLib>
{
    /// <summary>What the link said through which the game was started.</summary>
    public static Dictionary<string, string>? QueryDic { get; private set; }
    public static Dictionary<string, object?>? DyShowQuery { get; set; }

    public static bool IsIosPlatform() => GetPlatform() == "ios";

    public static bool IsAndroidPlatform() => GetPlatform() == "android";

    public static bool IsPcPlatform() => GetPlatform() is "windows" or "mac";

    /// <summary>The host takes payments in a coin of its own.</summary>
    public static bool IsDouZuanPay() => IsDyGame() && IsIosPlatform();

    /// <summary>To the host's clipboard, or else the machine's.</summary>
    public static void Copy(string text)
    {
        if (IsMiniGame())
            SetClipboardData(text, null, null);
        else
            Application.clipboard = text;
    }
}

public enum DyStarkSideBarSceneEnum
{
    SideBar,
}

/// <summary>Who has invited the player.</summary>
public static class MiniGameShareInfo
{
    public static string m_inviter_svrid = "",
        m_inviter_roleid = "",
        m_invite_time = "",
        m_inviter_chapterId = "";
    public static int m_inviter_type;

    /// <summary>What has no value stays as it is.</summary>
    public static void Read(Func<string, string?> valueOf)
    {
        m_inviter_svrid = valueOf("inviter_svrid") ?? m_inviter_svrid;
        m_inviter_roleid = valueOf("inviter_roleid") ?? m_inviter_roleid;
        m_inviter_chapterId = valueOf("inviter_chapterId") ?? m_inviter_chapterId;
        m_invite_time = valueOf("invite_time") ?? m_invite_time;
        if (int.TryParse(valueOf("inviter_type"), CultureInfo.InvariantCulture, out var type))
            m_inviter_type = type;
    }

    public static void AddTo(HttpRequestUrl url) =>
        url.AddParam("inviter_svrid", m_inviter_svrid)
            .AddParam("inviter_roleid", m_inviter_roleid)
            .AddParam("inviter_type", $"{m_inviter_type}")
            .AddParam("inviter_chapterId", m_inviter_chapterId)
            .AddParam("invite_time", m_invite_time);
}

public static class MiniGameAuthDefine
{
    /// <summary>The player came through an advert.</summary>
    public static bool IsFromAd { get; set; }
}
