namespace Holm.Game;

/// <summary>A player's look in the profile and the chat: avatars, frames, chat bubbles and titles.</summary>
public sealed class HeadConfigMgr : Singleton<HeadConfigMgr>
{
    /// <summary>By head and body type.</summary>
    public ResDictionary<ulong, HeadConfig> DicHeadCfg { get; } = new(row => ResBinUtil.Make64Key((uint)row.HeadID, row.Sex));
    public ResDictionary<int, HeadFrameConfig> DicHeadFrameCfg { get; } = new(row => row.HeadFrameID);
    public ResDictionary<int, ChatFrameConfig> DicChatFrameCfg { get; } = new(row => row.ChatFrameID);
    public ResDictionary<uint, TitleConfig> DicTitleFrameCfg { get; } = new(row => row.TitleID);

    public HeadConfig? GetHeadCfg(ulong key) => DicHeadCfg.Get(key);

    /// <summary>Ids below 1 mean no frame.</summary>
    public HeadFrameConfig? GetHeadFrameCfg(int id) => id < 1 ? null : DicHeadFrameCfg.Get(id);

    public ChatFrameConfig? GetChatFrameCfg(int id) => DicChatFrameCfg.Get(id);

    /// <summary>The first bubble that everybody has, the player himself or not.</summary>
    public ChatFrameConfig? GetChatSelfDefaultFrameCfg(bool getSelfDefault) =>
        DicChatFrameCfg.Data.Values.FirstOrDefault(row => row.ActiveType == 0);

    public TitleConfig? GetTitleFrameCfg(uint id) => DicTitleFrameCfg.Get(id);
}
