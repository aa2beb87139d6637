namespace Holm.Server.Tests;

/// <summary>What the windows promise, the next battle delivers: the same seconds of a stage, before and after one step of growth.</summary>
public sealed class GrowthTests
{
    private const uint Gun = 301,
        Crossbow = 101,
        Bomb = 102,
        FrostShard = 106,
        Rocket = 116,
        Tornado = 201;
    private const int Chapter = 1010;

    // Critical hits and early deaths move a factor by a tenth and more, so the battle's chance is ours and not the server's next draw.
    private const int Seed = 1;

    private static readonly Dictionary<string, Action<TestClient>> s_steps = new()
    {
        ["crossbow to level 9"] = client => client.Gm($"setweapon {Crossbow} 9 1"),
        ["crossbow to star 2"] = client => client.Gm($"setweapon {Crossbow} 1 2"),
        ["ice weapon at home to level 30"] = client => client.Gm($"setweapon {FrostShard} 30 1"),
        ["spark in the rocket"] = client =>
        {
            client.Gm("additem 61616 1");
            client.Ask<CSWeaponInlayRes>(
                new CSWeaponInlayReq
                {
                    WeaponID = Rocket,
                    ElementGID = 61616,
                    HoleID = 1,
                }
            );
        },
        ["tornado's next star"] = client => client.Ask<CSSuperWeaponUpStarRes>(new CSSuperWeaponUpStarReq { SuperWeaponID = (int)Tornado }),
        ["gun from level 5 to 30"] = client => RaiseGun(client, 25),
        ["gun's first modification"] = client => client.Ask<CSGunActiveBuildRes>(new CSGunActiveBuildReq()),
        ["ruby in the hat"] = client =>
        {
            client.Gm("additem 41017 1");
            client.Ask<CSGemInlayRes>(
                new CSGemInlayReq
                {
                    ItemID = 41017,
                    Page = 1,
                    Part = 1,
                    OrderID = 1,
                }
            );
        },
    };

    [Theory]
    [InlineData("crossbow to level 9", Crossbow, 1.72, 0.04)] // 7 % a level, and whole points of damage
    [InlineData("crossbow to level 9", Bomb, 1)]
    [InlineData("crossbow to star 2", Crossbow, 1.12)]
    [InlineData("ice weapon at home to level 30", Crossbow, 1.13)] // 10 % for its group
    [InlineData("ice weapon at home to level 30", Bomb, 1.03)] // and some attack for all
    [InlineData("spark in the rocket", Rocket, 1.18)]
    [InlineData("spark in the rocket", Crossbow, 1)]
    [InlineData("tornado's next star", Tornado, 1.2, 0.1)] // a few hits more or less, since the dead take none
    [InlineData("gun from level 5 to 30", Gun, 6.24, 0.3)] // some of it by critical hits
    [InlineData("gun's first modification", Gun, 1.1)]
    [InlineData("ruby in the hat", Crossbow, 1.18)]
    public void A_step_of_growth_multiplies_a_weapons_damage(string step, uint weapon, double factor, double leeway = 0.025)
    {
        using var server = new TestServer();
        var client = Enter(server);
        client.Ask<CSFightPlanEnterRes>(new CSFightPlanEnterReq { BagWeaponCnt = 5, BagWeaponList = [101, 102, 103, 104, 116] });
        RaiseGun(client, 4);

        var stage = BattleTests.Start(client, Chapter);
        stage.RandSeed = Seed;
        stage.LevelID += 19; // the last wave: damage beyond a death wouldn't count
        var before = Damage(stage, weapon);
        client.Ask<CSLevelFinStageRes>(new CSLevelFinStageReq());
        s_steps[step](client);
        stage.PlayerData[0] = BattleTests.Start(client, Chapter).PlayerData[0];

        Assert.InRange(Damage(stage, weapon) / before, factor - leeway, factor + leeway);
    }

    [Fact]
    public void A_super_weapon_learns_its_trick_with_the_third_star()
    {
        using var server = new TestServer();
        var client = Enter(server);
        var stars = new List<int>();
        for (var star = 0; star <= 4; star++)
        {
            var fighter = BattleTests.Start(client, Chapter).PlayerData[0].PlayerBattleData.PlayerBaseData;
            if (fighter.BuildList.Take(fighter.BuildCnt).Contains(100 * Tornado + 1))
                stars.Add(star);
            client.Ask<CSLevelFinStageRes>(new CSLevelFinStageReq());
            s_steps["tornado's next star"](client);
        }
        Assert.Equal([3, 4], stars);
    }

    /// <summary>Someone with all that the steps take, and a tornado.</summary>
    private static TestClient Enter(TestServer server)
    {
        var client = server.Enter(
            "Mara",
            "setlevel 40",
            $"passchapter {Chapter - 1}",
            "addmoney 2 9000000",
            "additem 32201 400",
            "additem 32301 5000",
            "setweapon 103 8 1",
            "setweapon 104 8 1",
            $"setweapon {Rocket} 8 1"
        );
        client.Ask<CSSuperWeaponActiveRes>(new CSSuperWeaponActiveReq { SuperWeaponID = (int)Tornado });
        return client;
    }

    private static void RaiseGun(TestClient client, int levels)
    {
        for (var i = 0; i < levels; i++)
            client.Ask<CSGunSkillUpLevelRes>(new CSGunSkillUpLevelReq());
    }

    /// <summary>With nothing but that weapon in the bag.</summary>
    private static double Damage(CSLevelNotifyEnterStage stage, uint weapon)
    {
        var run = stage.PlayerData[0].PlayerBattleData.PlayerRunData;
        if (weapon != Gun)
            run.GridItemList[run.GridItemCnt++] = new()
            {
                ItemId = (int)weapon,
                MergeLevel = 1,
                Pos = 14,
            };
        var played = new StagePlayer { IsLazy = true, MostFrames = 30 * 14 }
            .Play(stage)
            .PlayerRunCheckData.PlayerRunData[0];
        return played.WeaponDamageDataList.Where(dealt => dealt.ItemID == weapon).Sum(dealt => (double)dealt.Damage);
    }
}
