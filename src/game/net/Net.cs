namespace Holm.Game;

/// <summary>Commands that a server may send, and whose bodies have no message to be read into.</summary>
public enum UnreadCmd
{
    TeamRecommendAwardData = 9056,
    ExclusiveWeaponData = 9066,
    HeroRecruitActCfg = 10200,
    HeroRecruitActData = 10201,
}

/// <summary>How features talk to the game server. A handler copies what it keeps: the next such message is read into the same object.</summary>
public static class Net
{
    /// <summary>Listens to every message of a class, for good: what comes unasked, and replies too.</summary>
    public static void On<T>(Action<T> handle)
        where T : IMessage =>
        GameClient.Instance.RegCmdHandle(
            CommandOf<T>.Id,
            (result, msg) =>
            {
                if (!ZavUtil.CheckHaveError(result, msg, typeof(T)))
                    handle(msg!.Body.Get<T>());
            }
        );

    /// <summary>Listens to a command for its errors alone.</summary>
    public static void OnUnread(UnreadCmd command) =>
        GameClient.Instance.RegCmdHandle((int)command, static (result, msg) => ZavUtil.CheckHaveError(result, msg, typeof(UnreadCmd)));

    /// <summary>A request was sent, and whether the server has granted it is unknown. Names its reply.</summary>
    public static event Action<Type>? AnswerLost;

    /// <summary>Sends a request. The player is told of a refusal, a time-out or a broken line, and then <paramref name="failed"/> runs.</summary>
    /// <param name="wait">Whether the screen is blocked until the reply is there.</param>
    /// <returns>False when it wasn't sent.</returns>
    public static bool Ask<TReply>(IMessage request, Action<TReply>? done = null, bool wait = true, Action? failed = null)
        where TReply : IMessage
    {
        var ended = false;
        var sent = GameClient.Instance.SendCSMsg(ProtoUtil.BuildCSMsg(request), CommandOf<TReply>.Id, OnEnd, wait);
        if (!sent && !ended)
            failed?.Invoke();
        return sent;

        void OnEnd(CSMsgResult result, CSPkg? msg)
        {
            ended = true;
            if (result != CSMsgResult.NoError)
                AnswerLost?.Invoke(typeof(TReply));
            if (ZavUtil.CheckHaveError(result, msg, typeof(TReply)) || msg!.Body.Get<TReply>() is IReply reply && IsRefused(reply.Result))
                failed?.Invoke();
            else
                done?.Invoke(msg.Body.Get<TReply>());
        }
    }

    /// <summary>Sends a message that has no reply, or whose reply is heard by <see cref="On"/>.</summary>
    public static bool Send(IMessage request) => GameClient.Instance.SendCSMsg(ProtoUtil.BuildCSMsg(request));

    /// <summary>Tells the player why the server refused, if it did.</summary>
    public static bool IsRefused(ProtoResult result)
    {
        if (result.Ret != 0)
            UIManager.ShowTipMsg(result);
        return result.Ret != 0;
    }
}
