namespace Holm.Game;

/// <summary>A request that can be sent any number of times under one number, by which the server knows it again. Only its first reply counts.</summary>
public sealed class KeptRequest
{
    private readonly CSPkg m_waitReqPkg;
    private readonly int m_replyCmd;
    private readonly Action<CSPkgBody> m_onReply;
    private bool m_isListening;

    /// <summary>Sends it for the first time.</summary>
    public KeptRequest(CSPkg request, int replyCmd, Action<CSPkgBody> onReply)
    {
        CSPkg? copy = null;
        m_waitReqPkg = ProtoUtil.Copy(request, ref copy) ?? throw new InvalidDataException("the request can't be packed");
        m_replyCmd = replyCmd;
        m_onReply = onReply;
        Send();
    }

    /// <summary>False once it is answered or forgotten.</summary>
    public bool IsOpen { get; private set; } = true;

    /// <summary>The dispatcher gives up on a reply after a while; from then on the handler goes along again.</summary>
    public void Send()
    {
        if (m_isListening)
            GameClient.Instance.SendCSMsg(m_waitReqPkg);
        else
            m_isListening = GameClient.Instance.SendCSMsg(m_waitReqPkg, m_replyCmd, OnEnd, true);
    }

    /// <summary>No answer matters any more, and nobody is kept waiting for it.</summary>
    public void Forget()
    {
        if (IsOpen && m_isListening)
            GameEvent.Get<ICommUI>().FinWaitUI(m_waitReqPkg.Head.Echo);
        IsOpen = false;
    }

    /// <summary>The reply has settled nothing: the request is sent again until another one comes.</summary>
    public void Reopen() => IsOpen = true;

    private void OnEnd(CSMsgResult result, CSPkg? reply)
    {
        m_isListening = false;
        if (!IsOpen || ZavUtil.CheckHaveError(result, reply, typeof(CSPkg)))
            return;
        IsOpen = false;
        m_onReply(reply!.Body);
    }
}
