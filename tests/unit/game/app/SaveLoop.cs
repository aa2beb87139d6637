namespace Holm.Game.Tests.App;

/// <summary>
/// A process that saves without end, so that a test can kill it. It first says what it found, "broken" or the last number saved,
/// and then each number as soon as it is saved.
/// </summary>
internal static class SaveLoop
{
    public const string Password = "open sesame 4711";

    private static void Main(string[] args)
    {
        if (args is [Battle.StageRun.Name])
        {
            Battle.StageRun.Run();
            return;
        }
        DJson.RegistImp(new JsonImp());
        var settings = ClientSaveData.Instance.GetSaveData<SystemSaveData>();
        var account = ClientSaveData.Instance.GetSaveData<QuickAuthSaveData>();
        var isWhole = settings.settingParams.Distinct().Count() == 1 && account.m_pwd == Password;
        var isNew = account.m_pwd == null;
        var number = isNew ? 0 : settings.settingParams[0];
        Console.WriteLine(isWhole || isNew ? number.ToString() : "broken");

        account.m_pwd = Password;
        while (true)
        {
            Array.Fill(settings.settingParams, ++number);
            settings.Save();
            account.Save();
            Console.WriteLine(number);
        }
    }
}
