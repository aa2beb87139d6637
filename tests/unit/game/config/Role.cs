using System.Reflection;

namespace Holm.Game.Tests.Config;

internal static class Role
{
    /// <summary>Has a player logged in, for tables and windows to ask. TableFiles logs him out.</summary>
    public static void LogIn(CSRoleBaseData role)
    {
        TestGame.Start();
        PlayerData.Current = new PlayerData();
        PlayerData.Current.UpdateRoleBaseData(role, isDirty: false);
    }
}

internal sealed record Stack(uint ItemID, uint CanOperateGemNum) : IGemStack;

/// <summary>Has a manager built anew, from the tables of this test, and again after it.</summary>
internal sealed class FreshSingleton<T> : IDisposable
    where T : class, new()
{
    public FreshSingleton() => Forget();

    public void Dispose() => Forget();

    private static void Forget() =>
        typeof(Singleton<T>).GetField("sInstance", BindingFlags.NonPublic | BindingFlags.Static)!.SetValue(null, null);
}
