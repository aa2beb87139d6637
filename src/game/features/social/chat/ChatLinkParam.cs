namespace Holm.Game;

public enum LinkType
{
    Goods = 1,
    BagWeaponSkill = 2,
}

/// <summary>A link in a message: "[type|words|1|2|3|4]". Anybody can type one, so one that makes no sense shows nothing and does nothing.</summary>
public sealed class ChatLinkParam : IZavLinkParam
{
    private const int Fields = 6;

    private LinkType m_linkType;
    private string m_desc = "";
    private long m_param1,
        m_param2,
        m_param3,
        m_param4;

    public object? m_exData { get; private set; }

    /// <summary>Null unless it has the six fields of a link.</summary>
    public static string[]? Split(string code) =>
        code.Split(['[', '|', ']'], StringSplitOptions.RemoveEmptyEntries) is { Length: Fields } fields ? fields : null;

    public void InitParam(string strFormat, object? parmValue)
    {
        m_exData = parmValue;
        if (
            Split(strFormat) is { } fields
            && byte.TryParse(fields[0], out var type)
            && long.TryParse(fields[2], out m_param1)
            && long.TryParse(fields[3], out m_param2)
            && long.TryParse(fields[4], out m_param3)
            && long.TryParse(fields[5], out m_param4)
        )
            (m_linkType, m_desc) = ((LinkType)type, fields[1]);
    }

    public string GetText() =>
        m_linkType switch
        {
            LinkType.Goods when m_param2 is > 1 and <= (long)ColorQuality.COLOR_RED + 1 => UICommonCfg.GetQualityColorDesc(
                $"[{m_desc}]",
                (ColorQuality)m_param2
            ),
            LinkType.Goods => $"[{m_desc}]",
            LinkType.BagWeaponSkill => m_desc,
            _ => "",
        };

    public void LinkOnClick()
    {
        if (m_linkType == LinkType.Goods)
            LinkItemDetialReq(unchecked((ulong)(m_param3 << 32 | m_param4)), unchecked((uint)m_param1));
        else if (m_linkType == LinkType.BagWeaponSkill && SkillConfigMgr.Instance.GetBuildConfig(unchecked((uint)m_param1)) is { } build)
            GameEvent.Get<IBagWeaponUI>().ShowBuildTip(build, unchecked((int)m_param2));
    }

    /// <summary>The player is told when the item is gone; no window shows one that is there.</summary>
    public void LinkItemDetialReq(ulong roleId, uint itemId) =>
        Net.Ask<CSItemDetailRes>(new CSItemDetailReq { RoleID = roleId, ItemGID = itemId });
}

public sealed class ChatLinkParamCreator : IZavLinkParamCreator
{
    public IZavLinkParam CreateParam() => new ChatLinkParam();
}
