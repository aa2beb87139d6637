using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Holm.Server;

/// <summary>Ends a request: all that it did is undone, and the reply names the text that tells the player why.</summary>
internal class Refusal(TextDefine why, params object[] args) : Exception($"refused: {why}")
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

/// <summary>A request that can't be answered yet: long work comes first, beside the game thread. Then it is answered anew, with what <see cref="World.Beside"/> knows by then.</summary>
/// <param name="length">Shorter work is done before longer.</param>
internal sealed class Delay(object topic, long length, Func<object?> work) : Refusal(Texts.Replies.Failed)
{
    public object Topic => topic;
    public long Length => length;
    public Func<object?> Work => work;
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
    public const TextDefine Failed = Texts.Replies.Failed;
    public const TextDefine NotOpen = Texts.Replies.NotOpen;
    public const TextDefine Over = Texts.Replies.Over;
    public const TextDefine Owned = Texts.Replies.Owned;
    public const TextDefine Claimed = Texts.Replies.Claimed;
    public const TextDefine NothingToClaim = Texts.Replies.NothingToClaim;
    public const TextDefine DailyLimit = Texts.Replies.DailyLimit;
    public const TextDefine WeeklyLimit = Texts.Replies.WeeklyLimit;
    public const TextDefine NotEnough = Texts.Replies.NotEnough;
    public const TextDefine SoldOut = Texts.Replies.SoldOut;
    public const TextDefine Gone = Texts.Replies.Gone;
    public const TextDefine BagFull = Texts.Replies.BagFull;
    public const TextDefine NoSuchPlayer = Texts.Replies.NoSuchPlayer;
    public const TextDefine Blocked = Texts.Replies.Blocked;
    public const TextDefine NameTaken = Texts.Replies.NameTaken;
    public const TextDefine BadName = Texts.Replies.BadName;
    public const TextDefine NoGuild = Texts.Replies.NoGuild;
    public const TextDefine NoRight = Texts.Replies.NoRight;
    public const TextDefine GuildFull = Texts.Replies.GuildFull;
    public const TextDefine GuildGone = Texts.Replies.GuildGone;
    public const TextDefine Outdated = Texts.Replies.Outdated;
    public const TextDefine BattleRefused = Texts.Replies.BattleRefused;
    public const TextDefine NoWeapon = Texts.Replies.NoWeapon;
    public const TextDefine LoginExpired = Texts.Replies.LoginExpired;
    public const TextDefine OtherVersion = Texts.Replies.OtherVersion;
    public const TextDefine AtTheTop = Texts.Server.AtTheTop;
}
