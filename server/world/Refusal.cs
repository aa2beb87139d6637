using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Holm.Server;

/// <summary>Ends a request: all that it did is undone, and the reply names the text that tells the player why.</summary>
internal sealed class Refusal(TextDefine why, params object[] args) : Exception($"refused: {why}")
{
    private const int MostParamBytes = 64;

    public TextDefine Why => why;
    public object[] Args => args;

    public void Fill(ProtoResult result)
    {
        result.Ret = (int)why;
        result.ParamCnt = (byte)
            result.Params.Fill(args.Select(arg => Convert.ToString(arg, CultureInfo.InvariantCulture)!.Fit(MostParamBytes)));
    }
}

internal static class Refuse
{
    public static void Unless([DoesNotReturnIf(false)] bool isAllowed, TextDefine why = Why.Failed, params object[] args)
    {
        if (!isAllowed)
            throw new Refusal(why, args);
    }

    public static void If([DoesNotReturnIf(true)] bool isWrong, TextDefine why = Why.Failed, params object[] args) =>
        Unless(!isWrong, why, args);
}

/// <summary>The usual reasons (content/texts/replies.csv). Any other text can be one too.</summary>
internal static class Why
{
    public const TextDefine Failed = (TextDefine)1001;
    public const TextDefine NotOpen = (TextDefine)1002;
    public const TextDefine Over = (TextDefine)1003;
    public const TextDefine Owned = (TextDefine)1004;
    public const TextDefine Claimed = (TextDefine)1005;
    public const TextDefine NothingToClaim = (TextDefine)1006;
    public const TextDefine DailyLimit = (TextDefine)1007;
    public const TextDefine WeeklyLimit = (TextDefine)1008;
    public const TextDefine NotEnough = (TextDefine)1009;
    public const TextDefine LevelTooLow = (TextDefine)1010;
    public const TextDefine SoldOut = (TextDefine)1011;
    public const TextDefine Gone = (TextDefine)1012;
    public const TextDefine BagFull = (TextDefine)1013;
    public const TextDefine NoSuchPlayer = (TextDefine)1014;
    public const TextDefine Offline = (TextDefine)1015;
    public const TextDefine Blocked = (TextDefine)1016;
    public const TextDefine NameTaken = (TextDefine)1017;
    public const TextDefine BadName = (TextDefine)1018;
    public const TextDefine Muted = (TextDefine)1020;
    public const TextDefine NoGuild = (TextDefine)1021;
    public const TextDefine NoRight = (TextDefine)1022;
    public const TextDefine GuildFull = (TextDefine)1023;
    public const TextDefine GuildGone = (TextDefine)1024;
    public const TextDefine Outdated = (TextDefine)1025;
    public const TextDefine BattleRefused = (TextDefine)1026;
    public const TextDefine NoWeapon = (TextDefine)1027;
    public const TextDefine Maintenance = (TextDefine)1029;
    public const TextDefine Locked = (TextDefine)1030;
    public const TextDefine LoginExpired = (TextDefine)1031;
    public const TextDefine NewVersion = (TextDefine)1032;
    public const TextDefine AtTheTop = Texts.Server.AtTheTop;
}
