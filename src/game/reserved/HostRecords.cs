namespace Holm.Game;

/// <summary>What the game's side of a host may start from.</summary>
public class BaseMiniGameImp
{
    public virtual string ClassName => nameof(BaseMiniGameImp);

    public virtual bool IsMiniGame() => true;

    public virtual void Log(string logStr) { }
}

/// <summary>How a call to the host has ended.</summary>
public class BaseCallbackResult
{
    public int errCode;
    public string errMsg = "";
}

public sealed class RequestGetGameClubDataParam
{
    public int type;
    public string subKey = "";
}

/// <summary>Asks the host what the player has done in the game's club.</summary>
public sealed class RequestGetGameClubDataOption
{
    public RequestGetGameClubDataParam[] typeArray = [];
    public Action<GetGameClubDataCallbackResult>? success;
    public Action<BaseCallbackResult>? fail;
    public Action<BaseCallbackResult>? complete;
}

/// <summary>Only the server can read it.</summary>
public sealed class GetGameClubDataCallbackResult : BaseCallbackResult
{
    public string cloudID = "";
    public string encryptedData = "";
    public string iv = "";
    public string signature = "";
}

/// <summary>A part of the screen, and the size that it is shared in.</summary>
public sealed class ShareCanvasToGameCenterParam
{
    public int x;
    public int y;
    public int width;
    public int height;
    public int destWidth;
    public int destHeight;
}
