namespace Holm.Server;

/// <summary>One file for each role, named after its account.</summary>
internal sealed class RoleStore(string folder)
{
    private readonly Dictionary<uint, Role?> m_roles = [];

    /// <summary>Null when the account has no role yet.</summary>
    public Role? Find(uint uin) => m_roles.TryGetValue(uin, out var role) ? role : m_roles[uin] = JsonFiles.Read<Role>(PathOf(uin));

    public bool IsNameTaken(string name) =>
        Directory.Exists(folder)
        && Directory.EnumerateFiles(folder, "*.json").Any(file => Find(uint.Parse(Path.GetFileNameWithoutExtension(file)))?.Name == name);

    public void Save(Role role)
    {
        JsonFiles.Write(PathOf(role.Uin), role);
        m_roles[role.Uin] = role;
    }

    private string PathOf(uint uin) => Path.Combine(folder, $"{uin}.json");
}
