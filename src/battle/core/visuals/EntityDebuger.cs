namespace Holm.Battle;

/// <summary>What a debug view shows of an entity; filled by the host.</summary>
public sealed class EntityDebuger
{
    public List<EntityCmptDebugInfo> m_cmptInfo = [];

    public EntityCmptDebugInfo? FindDebugCmpt(string name) => m_cmptInfo.Find(info => info.m_name == name);
}

public sealed class EntityCmptDebugInfo
{
    public string m_name = "";
    public List<EntityCmptDebugKeyInfo> m_info = [];
}

public sealed class EntityCmptDebugKeyInfo
{
    public string m_name = "";
    public string val = "";
}
