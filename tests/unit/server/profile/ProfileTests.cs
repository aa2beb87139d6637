/*
 * Checks what a player owns, wears and uploads by sending requests to a private test server and
 * reading replies, refusals, battle data and files on disk. Growth is measured by opening a stage
 * before and after a change and comparing the player data the server sends with it, so these tests
 * must leave each battle before starting the next. The photo and feedback tests go through the web
 * addresses instead and look into the server's folder. The helpers at the end hold the arithmetic
 * that ties items, types and slots to a fashion's number.
 */
using System.Net;
using System.Text.Json;

namespace Holm.Server.Tests;

public sealed class ProfileTests : IDisposable
{
    private const TextDefine NotOwned = TextDefine.ID_LABEL_SETTING_HERO_UNACTIVE;

    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void What_is_grown_reaches_the_battle_and_its_replay()
    {
        var client = m_server.Enter("Mara", "setlevel 23", "passchapter 1002", "additem 1011 2", "addmoney 3 100");
        // The baseline has to be taken before anything is upgraded, as the later sums start from
        // it.
        var plain = Fight(client);

        client.Ask<CSCityWallUpLvRes>(new CSCityWallUpLvReq());
        Assert.Equal(plain.AttrData.MaxHp + 30, Fight(client).AttrData.MaxHp);

        // A costume, a gun, a bag, a wall and a weapon's skin; the skills of costume and bag go into slots.
        foreach (var fashion in (int[])[1002, 2002, 3002, 4002, 5001])
        {
            Activate(client, fashion);
            client.Ask<CSWearFashionRes>(new CSWearFashionReq { FashionID = fashion });
        }
        // The numbers give the type: 1002 goes in as type 1 and 3002 as type 3.
        client.Ask<CSEquipFashionBuildRes>(Slot(1, 1002));
        client.Ask<CSEquipFashionBuildRes>(Slot(2, 3002));
        client.Ask<CSUnlockHeadFrameRes>(new CSUnlockHeadFrameReq { HeadFrameID = 2 });
        var grown = Fight(client);
        Assert.Equal((1002u, 2002u, 3002u, 4002u), (grown.FashionID, grown.GunData.GunFashionID, grown.BagFashionID, grown.WallFashionID));
        // The list is cut at its count because it may hold more places than are filled.
        Assert.Equal([52121u, 52321u, 52511u], grown.BuildList.Take(grown.BuildCnt));
        // 2001 is listed although only 2002 was activated here, and sorting keeps the check free
        // of the order sent.
        Assert.Equal([2001u, 2002u], grown.GunData.FashionList.Take((int)grown.GunData.FashionCnt).Select(gun => gun.FashionID).Order());
        Assert.Equal((1, 5001), (grown.WeaponFashionCount, grown.WeaponFashionList[0].WeaponFashionID));
        // The first 30 is the wall's level from above; the other 100 came with the fashions and
        // the head frame.
        Assert.Equal(plain.AttrData.MaxHp + 30 + 20 + 60 + 20, grown.AttrData.MaxHp);
        Assert.Equal(plain.AttrData.GunDamageAddRatio, grown.AttrData.GunDamageAddRatio);

        // Without a FashionID the request empties the slot, so 52121 must be gone from the next
        // battle.
        client.Ask<CSEquipFashionBuildRes>(new CSEquipFashionBuildReq { SlotID = 1, FashionType = 1 });
        // With 4002 taken off the wall falls back to 4001, yet MaxHp stays: the bonus comes from
        // owning a fashion, not from wearing it.
        client.Ask<CSUnWearFashionRes>(new CSUnWearFashionReq { FashionID = 4002 });
        var undone = Fight(client);
        Assert.DoesNotContain(52121u, undone.BuildList.Take(undone.BuildCnt));
        Assert.Equal((4001u, grown.AttrData.MaxHp), (undone.WallFashionID, undone.AttrData.MaxHp));
    }

    [Fact]
    public void So_do_pets_comics_and_the_wishing_star()
    {
        var client = m_server.Enter(
            "Mara",
            "passchapter 1007",
            "setlevel 60",
            "addmoney 2 500000",
            "additem 33101 10",
            "additem 1041 999",
            "additem 1043 5"
        );
        var before = Fight(client);

        client.Ask<CSPetActiveRes>(new CSPetActiveReq { PetID = 1 });
        // The request counts two places with the second empty, while the battle data below counts
        // the one pet that is there.
        client.Ask<CSPetBattleRes>(new CSPetBattleReq { PetCnt = 2, PetList = [1, 0, 0] });
        var pets = Stronger().BattlePetData;
        Assert.Equal((1, 1u), (pets.PetCnt, pets.PetList[0].PetID));

        client.Ask<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = 1 });
        client.Ask<CSSetManhuaBattleRes>(new CSSetManhuaBattleReq { ManhuaID = 1, Pos = 2 });
        var reader = Stronger();
        // Empty places may be null or have skill 0; exactly one must be filled, and it keeps the
        // position that was asked for.
        Assert.Equal(2, Assert.Single(reader.ManHuaSkillList, skill => skill?.SkillID > 0).Pos);
        Assert.True(reader.AttrData.MaxMana > 0);

        // Five levels of the star come before the option is raised; that single raise then shows
        // as level 2 in the first entry.
        for (var level = 1; level < 6; level++)
            client.Ask<CSStarWishLevelRes>(new CSStarWishLevelReq());
        client.Ask<CSStarWishOptionUpRes>(new CSStarWishOptionUpReq { OptionType = 1 });
        Assert.Equal(2, Stronger().WishPoolOptionLvList[0].OptionLv);

        // Moves the baseline on with each call, so every step has to add something over the one
        // before and not just over the start. A gain in either attack or health is enough.
        CSBattlePlayerBaseData Stronger()
        {
            var now = Fight(client);
            Assert.True(now.AttrData.Atk > before.AttrData.Atk || now.AttrData.MaxHp > before.AttrData.MaxHp);
            return before = now;
        }
    }

    [Fact]
    public void A_frame_bubble_or_title_that_is_used_from_the_bag_is_unlocked_once()
    {
        var client = m_server.Enter("Mara", "setlevel 30", "passchapter 1004", "additem 50004 1", "additem 50104 1", "additem 50202 1");
        foreach (var item in (uint[])[50004, 50104, 50202])
        {
            // The first use spends the only one, so the second lacks the item. With a new one in
            // the bag the refusal has to be for owning the thing already.
            var use = new CSItemUseReq { ItemID = item, ItemNum = 1 };
            client.Ask<CSItemUseRes>(use);
            Assert.Equal(Why.NotEnough, client.Refusal<CSItemUseRes>(use));
            client.Gm($"additem {item} 1");
            Assert.Equal(Why.Owned, client.Refusal<CSItemUseRes>(use));
        }
        // Setting each one shows that the use unlocked it: item 50004 gave frame 4, 50104 bubble 4
        // and 50202 title 2.
        client.Ask<CSSetHeadFrameRes>(new CSSetHeadFrameReq { HeadFrameID = 4 });
        client.Ask<CSSetChatFrameRes>(new CSSetChatFrameReq { ChatFrameID = 4 });
        client.Ask<CSTitleWearRes>(new CSTitleWearReq { TitleID = 2 });
    }

    [Fact]
    public void Goods_that_name_a_picture_unlock_it_once()
    {
        // The game has no such goods, so this server gets one.
        var client = m_server.Enter("Mara", "setlevel 30", "passchapter 1004", "additem 50105 2");
        // Turns goods 50105 into one that unlocks picture 1004. The assignment on the last line is
        // also the value the lambda returns.
        m_server.Server.Visit(static world =>
        {
            var use = world.Tables.Row<GoodsConfig>(50105).Func;
            use.FuncValue = (int)GoodsFuncType.GOODS_FUNCTYPE_HEAD;
            return use.ArrFuncParam[0] = 1004;
        });
        // Both requests are sent twice: wearing fails before the unlock and works after it. Two of
        // the goods were handed out, so the second use can't fail for want of one.
        var (wear, unlock) = (new CSSetHeadReq { HeadID = 1004, Sex = client.Base.Sex }, new CSItemUseReq { ItemID = 50105, ItemNum = 1 });
        Assert.Equal(NotOwned, client.Refusal<CSSetHeadRes>(wear));

        client.Ask<CSItemUseRes>(unlock);
        client.Ask<CSSetHeadRes>(wear);
        Assert.Equal(Why.Owned, client.Refusal<CSItemUseRes>(unlock));
    }

    [Fact]
    public void A_name_that_is_taken_or_cannot_be_seen_is_refused_and_uses_up_no_change()
    {
        m_server.Enter("Ivo");
        var client = m_server.Enter("Mara");
        // In turn: nothing, a space, zero-width spaces, a blank Hangul filler, a mark that turns
        // the writing direction so the rest reads backwards, and markup.
        foreach (var unseen in new[] { "", " ", "\u200b\u200b", "\u3164", "\u202eavI", "<b>" })
            Assert.Equal(Why.BadName, client.Refusal<CSChangeRoleNameRes>(new CSChangeRoleNameReq { RoleName = unseen }));
        // Differs from the other player's name only in its capital, which doesn't make it free.
        Assert.Equal(Why.NameTaken, client.Refusal<CSChangeRoleNameRes>(new CSChangeRoleNameReq { RoleName = "ivo" }));
        client.Ask<CSChangeRoleNameRes>(new CSChangeRoleNameReq { RoleName = "Berta" });
        // Seven refusals and one success leave the count at 1.
        Assert.Equal(1, client.Last<CSSettingData>().ChangeNameCnt);
    }

    [Fact]
    public void Nothing_is_worn_or_put_to_work_that_the_player_has_no_right_to()
    {
        var client = m_server.Enter("Mara", "setlevel 20", "passchapter 1002");
        // Owning 1002 and having it in slot 1 is what the refusals for a second activation and a
        // second slot start from.
        Activate(client, 1002);
        // The item that activates 1002, added again after the first was spent. Taking it apart is
        // refused below though it is in the bag.
        client.Gm("additem 35002 1");
        client.Ask<CSEquipFashionBuildRes>(Slot(1, 1002));

        Assert.Equal(Why.Owned, client.Refusal<CSActiveFashionRes>(new CSActiveFashionReq { FashionID = 1002 }));
        Assert.Equal(NotOwned, client.Refusal<CSWearFashionRes>(new CSWearFashionReq { FashionID = 1003 }));
        Assert.Equal(Why.AtTheTop, client.Refusal<CSUpFashionStarRes>(new CSUpFashionStarReq { FashionID = 1001 }));
        Assert.Equal(Why.Failed, client.Refusal<CSEquipFashionBuildRes>(Slot(2, 1002)));
        Assert.Equal(Why.Failed, client.Refusal<CSEquipFashionBuildRes>(Slot(1, 3001)));
        // At level 20 the third slot is still closed, and the refusal names the level instead of
        // the fashion.
        Assert.Equal(Texts.Items.FromLevel, client.Refusal<CSEquipFashionBuildRes>(Slot(3, 1002)));
        Assert.Equal(Texts.Items.CantUse, client.Refusal<CSItemDecomposeRes>(new CSItemDecomposeReq { ItemGID = 35002, StackCnt = 1 }));
        Assert.Equal(NotOwned, client.Refusal<CSSetHeadRes>(new CSSetHeadReq { HeadID = 1004, Sex = client.Base.Sex }));
        Assert.Equal(NotOwned, client.Refusal<CSSetHeadFrameRes>(new CSSetHeadFrameReq { HeadFrameID = 7 }));
        Assert.Equal(NotOwned, client.Refusal<CSTitleWearRes>(new CSTitleWearReq { TitleID = 9 }));
        Assert.Equal(
            TextDefine.ID_LABEL_HEAD_UNLOCK_TIP_FASHION,
            client.Refusal<CSUnlockHeadRes>(new CSUnlockHeadReq { HeadID = 1103, Sex = 1 })
        );
        // Begins like a photo's address, but its two dots lead back out of the folder to another
        // file.
        Assert.Equal(
            TextDefine.ID_LABEL_HEAD_CHECK_FAIL,
            client.Refusal<CSUploadPhotoRes>(new CSUploadPhotoReq { URL = "/photos/../holm.db" })
        );
    }

    [Fact]
    public void Only_accounts_send_photos_and_words_and_only_so_many()
    {
        var (ann, ben) = (m_server.Enter("Ann"), m_server.Enter("Ben"));
        // Ann's number with Ben's key: both are real, but they don't belong together.
        Assert.Equal(HttpStatusCode.Forbidden, m_server.Send("/upload", $"?uin={ann.Uin}&loginkey={ben.LoginKey}", 1000).Status);
        Assert.Equal(HttpStatusCode.Forbidden, m_server.Send("/feedback", $"?uin={ann.Uin}&Content=Hello", 0).Status);
        // A refused upload must not even create the folder.
        Assert.False(Directory.Exists(Path.Combine(m_server.Folder, "photos")));

        var (anns, bens) = ($"?uin={ann.Uin}&loginkey={ann.LoginKey}", $"?uin={ben.Uin}&loginkey={ben.LoginKey}");
        Assert.Contains("/photos/", m_server.Send("/upload", anns, 600_000).Text);
        // Ten messages pass and the eleventh is put off. The count is kept for each account, so
        // Ben can still write afterwards.
        for (var i = 0; i < 10; i++)
            Assert.Contains("\"ret\":0", m_server.Send("/feedback", $"{anns}&Content=Hello", 0).Text);
        Assert.Contains("tomorrow", m_server.Send("/feedback", $"{anns}&Content=Hello", 0).Text);
        // Each of these characters takes three bytes in UTF-8, so 1000 of them are 3000 bytes
        // before any escaping.
        Assert.Equal(HttpStatusCode.OK, m_server.Send("/feedback", $"{bens}&Content={new string('城', 1000)}", 0).Status);

        // Eleven mebibytes, 11,534,336 bytes, stand in for a long-filled file. Ben has sent only
        // one message, so his refusal comes from the file's size and not from his daily count.
        File.WriteAllBytes(Path.Combine(m_server.Folder, "feedback.jsonl"), new byte[11 << 20]);
        Assert.Contains("letterbox is full", m_server.Send("/feedback", $"{bens}&Content=Hello", 0).Text);
    }

    /// <summary>As on a full disk, where it would take the last room from the saved game.</summary>
    [Fact]
    public void Of_a_photo_that_cant_be_kept_nothing_stays()
    {
        var ann = m_server.Enter("Ann");
        var answer = JsonDocument.Parse(m_server.Send("/upload", $"?{ann.WebKey}", 1000).Text).RootElement;
        var photo = m_server.Folder + answer.GetProperty("data").GetProperty("file").GetString();
        // A folder under the photo's own name makes the next write of the same photo fail. This
        // relies on two uploads of 1000 bytes getting the same address.
        File.Delete(photo);
        Directory.CreateDirectory(photo);

        Assert.DoesNotContain("/photos/", m_server.Send("/upload", $"?{ann.WebKey}", 1000).Text);
        // GetFiles passes over folders, so the one made above doesn't count, but a half-written
        // file would.
        Assert.Empty(Directory.GetFiles(Path.Combine(m_server.Folder, "photos")));
        Assert.Single(m_server.Errors);
        m_server.Errors.Clear();
    }

    /// <summary>There is room for four.</summary>
    [Fact]
    public void When_photos_need_room_those_nobody_chose_go_first_and_then_whoever_has_most_loses_his_oldest()
    {
        // The limit is set before the restart so that the server comes up with it. Four photos of
        // about 500,000 bytes fit into two megabytes, a fifth doesn't.
        m_server.Limits = new ServerLimits { PhotoMegabytes = 2 };
        m_server.Restart();
        var (ann, ben, size) = (m_server.Enter("Ann", "setlevel 60"), m_server.Enter("Ben", "setlevel 60"), 500_000);
        // Ann's one and Ben's three fill the room, and all four are chosen.
        var anns = Choose(ann, Send(ann));
        var bens = Enumerable.Range(0, 3).Select(_ => Choose(ben, Send(ben))).ToList();
        // The picture Ben wears is his oldest, which is spared when room is needed.
        ben.Ask<CSSetHeadRes>(new CSSetHeadReq { GID = ben.Last<CSGetHeadInfoRes>().PhotoList[0].GID });

        // Every earlier photo is chosen, so Ben, who has the most, loses one. His oldest is in
        // use, so the second goes.
        var first = Send(ann);
        ben.Listen();
        Assert.Equal([bens[0], bens[2]], ben.Last<CSGetHeadInfoRes>().PhotoList.Take(2).Select(photo => photo.URL));
        // Now Ann's previous upload is one that nobody chose, so it goes and no chosen photo is
        // lost.
        var second = Send(ann);
        // The candidates stand in the order they were sent, and those whose file still exists must
        // be exactly these four.
        Assert.Equal([anns, bens[0], bens[2], second], bens.Prepend(anns).Append(first).Append(second).Where(HasPhoto));

        // Each is another photo.
        string Send(TestClient client) =>
            JsonDocument
                .Parse(m_server.Send("/upload", $"?{client.WebKey}", size++).Text)
                .RootElement.GetProperty("data")
                .GetProperty("file")
                .GetString()!;
        // An upload alone only stores the file; this request is what makes it chosen.
        string Choose(TestClient client, string address)
        {
            client.Ask<CSUploadPhotoRes>(new CSUploadPhotoReq { URL = address });
            return address;
        }
        // The address starts with a slash, so it is appended as text; Path.Combine would take it
        // as a root and drop the folder.
        bool HasPhoto(string address) => File.Exists(m_server.Folder + address);
    }

    private static void Activate(TestClient client, int fashion)
    {
        // The item's number is the fashion's plus 34000, so 1002 needs item 35002 and 5001 needs
        // 39001.
        client.Gm($"additem {34000 + fashion} 1");
        client.Ask<CSActiveFashionRes>(new CSActiveFashionReq { FashionID = fashion });
    }

    private static CSEquipFashionBuildReq Slot(int slot, int fashion) =>
        new()
        {
            SlotID = slot,
            FashionType = fashion / 1000,
            FashionID = fashion,
        };

    /// <summary>Plays a first stage, has the server accept it, and gives up.</summary>
    private CSBattlePlayerBaseData Fight(TestClient client)
    {
        client.Ask<CSStartChapterRes>(new CSStartChapterReq { Chapter = { ChapterID = 1001, Difficult = 1 } });
        // Kept before the battle goes on, because the data returned at the end is that of the
        // first stage as it was entered.
        var stage = client.Last<CSLevelNotifyEnterStage>();
        client.Ask<CSLevelFinStageRes>(m_server.Report(new StagePlayer().Play(stage)));
        client.Ask<CSLevelOpenNextStageRes>(new CSLevelOpenNextStageReq());
        // An empty report ends the battle in the second stage, which leaves the client free to
        // start the chapter again on the next call.
        client.Ask<CSLevelFinStageRes>(new CSLevelFinStageReq());
        return stage.PlayerData[0].PlayerBattleData.PlayerBaseData;
    }
}
