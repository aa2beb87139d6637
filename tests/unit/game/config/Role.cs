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
