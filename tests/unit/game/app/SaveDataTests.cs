/*
 * Tests saved data from the outside and from within. One test starts SaveLoop as a separate
 * process again and again, kills it amid its saving, and lets the next run report what it could
 * load from the same folder. The others check the exact JSON of single records, how missing values
 * load, and which records are shared between roles and servers. JsonImp must be registered before
 * records are read or written, which the constructor does.
 */
using System.Diagnostics;
using System.Text;

namespace Holm.Game.Tests.App;

public sealed class SaveDataTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("holm-saves").FullName;

    public SaveDataTests() => DJson.RegistImp(new JsonImp());

    public void Dispose() => Directory.Delete(m_folder, true);

    [Fact]
    public void The_last_complete_save_loads_after_each_of_50_kills_and_the_password_is_nowhere_readable()
    {
        var saved = 0;
        for (var kill = 0; kill < 50; kill++)
        {
            // Runs this test assembly as a program, whose entry point is SaveLoop.Main; the
            // environment variable points each run at the same folder.
            using var process = Process.Start(
                new ProcessStartInfo("dotnet", [typeof(SaveLoop).Assembly.Location])
                {
                    RedirectStandardOutput = true,
                    Environment = { ["HOLM_DATA"] = m_folder },
                }
            )!;
            // One more than the last number read is allowed, since a kill can fall between a
            // finished save and the line that announces it. The word "broken" makes the parse
            // throw and so fails the test.
            Assert.InRange(int.Parse(process.StandardOutput.ReadLine()!), saved, saved + 1);
            // Reads one to five numbers depending on the round, so that the kill comes after a
            // varying count of saves.
            for (var i = 0; i <= kill % 5; i++)
                saved = int.Parse(process.StandardOutput.ReadLine()!);
            // Somewhere in the next save.
            Thread.SpinWait(kill * 2000);
            process.Kill();
            // Numbers printed before the kill may still wait in the pipe, and they count as saved.
            while (process.StandardOutput.ReadLine() is { Length: > 0 } line)
                saved = int.Parse(line);
            process.WaitForExit();
        }
        // Latin1 maps each byte to one character, so even binary files can be searched as text.
        var onDisk = string.Concat(
            Directory
                .GetFiles(m_folder, "*", SearchOption.AllDirectories)
                .Select(file => Encoding.Latin1.GetString(File.ReadAllBytes(file)))
        );
        Assert.DoesNotContain(SaveLoop.Password, onDisk);
        // Twenty Base64 characters stand for the first 15 bytes; the rest is cut off because it
        // would depend on what follows the password.
        Assert.DoesNotContain(Convert.ToBase64String(Encoding.UTF8.GetBytes(SaveLoop.Password))[..20], onDisk);
    }

    /// <summary>
    /// Pairs each record with its exact stored text. A -1 in the draw card dictionary is written as
    /// the unsigned 4294967295, and the subscribe times become one string of key_value pairs.
    /// </summary>
    public static TheoryData<BaseClientData, string> Texts =>
        new()
        {
            { new SystemSaveData(), """{"settingParams":"1,1,1,50,50,0,0,0,0,0,0,0,0,0"}""" },
            {
                new LoginSaveData { m_uin = uint.MaxValue },
                """{"uin":4294967295,"last_login_svr":-1,"last_login_time":0,"switch_login_svr":-1}"""
            },
            {
                new DrawCardSaveData { DrawCard_SelectablePoolDic = { [7] = -1 } },
                """{"DrawCard_Decompose":0,"7":4294967295}"""
            },
            {
                new MiniGameSaveData { LastSubscribeTimeDic = { [1] = 100, [2] = 200 } },
                """{"HaveFirstSubscribe":0,"LastSubscribeTimeStr":"1_100,2_200"}"""
            },
            {
                new FashionSaveData { FasshionIDs = [3, 5] },
                """{"FasshionIDs":"3,5"}"""
            },
            {
                new NewActivityRedSaveData { m_recordDic = { ["shop"] = 2 } },
                """{"shop":2}"""
            },
        };

    [Theory]
    [MemberData(nameof(Texts))]
    public void Records_keep_their_stored_form_and_come_back_from_it(BaseClientData record, string text)
    {
        Assert.Equal(text, Write(record));
        var read = (BaseClientData)Activator.CreateInstance(record.GetType())!;
        read.Deserialize(DJson.Deserialize(text)!);
        // Writing the copy again reveals a field that was written but not read back.
        Assert.Equal(text, Write(read));
    }

    [Fact]
    public void What_a_stored_record_lacks_loads_as_zero()
    {
        var actor = new ActorSaveData();
        actor.Deserialize(DJson.Deserialize("""{"WeaponDevelopUpEndTime":9}""")!);
        // The stored key WeaponDevelopUpEndTime fills the field WeaponDevelopUpBoxId, so the two
        // names must not be matched up.
        Assert.Equal((9, 0), (actor.WeaponDevelopUpBoxId, actor.LastRelaySpeedUp));
        var system = new SystemSaveData();
        system.LoadIntArray("7,7");
        // The twelve missing entries become 0, not the defaults such as 50 that a new record has.
        Assert.Equal([7, 7, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0], system.settingParams);
    }

    [Fact]
    public void Each_role_has_its_own_record_and_the_device_one_for_all()
    {
        var saves = new ClientSaveData();
        var (actor, system) = (saves.GetSaveData<ActorSaveData>(), saves.GetSaveData<SystemSaveData>());
        saves.RoleId = 12;
        var home = saves.GetSaveData<ActorSaveData>();
        Environment.SetEnvironmentVariable("HOLM_SERVER", "friend:7780");
        var away = saves.GetSaveData<ActorSaveData>();
        // The variable belongs to the whole process, so it is cleared as soon as the record is
        // fetched.
        Environment.SetEnvironmentVariable("HOLM_SERVER", null);
        // Role and server both select the actor record: no role yet, role 12, and role 12 on
        // another server give three objects.
        Assert.Equal(3, new[] { actor, home, away }.Distinct().Count());
        Assert.Same(system, saves.GetSaveData<SystemSaveData>());
    }

    private static string? Write(BaseClientData record)
    {
        var json = new DJsonData();
        record.Serialize(json);
        return DJson.Serialize(json);
    }
}
