/*
 * Starts local battles with a prepared player and has helpers that bring such a battle into a
 * wanted state. Register ties each name of s_stages to a scene that makes this behaviour and gives
 * it the name. Start looks the name up and starts the level with a Beginner, which sets up a basic
 * player and then lets the stage's equip change it. At the end ShowEnd fills a report from the
 * battle's own data and sends it out for the result window. The static helpers work on the current
 * battle and need one to be running.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// For developers: a chapter played by hand and without a server, from the first bag on. A tour opens it with "scene MergeStage" once the program has
/// started, or with another name of the table below for a later stage, for pets and comics, or for a mode.
/// </summary>
public sealed class MergeStageScene : Behaviour
{
    private const uint FirstLevel = 100101;

    /// <summary>
    /// equip runs after Beginner has set its defaults, so it can add to them or override them; null
    /// leaves them as they are. FirstLevel + 4 is level 100105.
    /// </summary>
    private static readonly Dictionary<string, (uint level, Action<StartLevelParam, BattlePlayerCreateParam>? equip)> s_stages = new()
    {
        ["MergeStage"] = (FirstLevel, null),
        ["MergeStage5"] = (FirstLevel + 4, PackLateBag),
        ["MergeStage10"] = (FirstLevel + 9, PackLateBag),
        ["MergeStageCells"] = (100202, BringBombAndDrum),
        ["MergeStagePets"] = (100202, BringPetsAndComics),
        ["MergeStageHurt"] = (100202, BringShieldsAndScars),
        ["MergeStageTrial"] = (300101, static (start, _) => start.TrialData.m_effectIDList.AddRange([3, 7, 2])),
        ["MergeStageTower"] = (400102, PackLateBag),
        ["MergeStageWorldBoss"] = (600101, static (_, player) => player.m_baseAttrData.Atk = 1_000_000),
        ["MergeStageStars"] = (700101, null),
        ["MergeStageBosses"] = (700601, null),
        ["MergeStageTreasures"] = (800101, static (_, player) => BringPet(player, 1, 1)),
    };

    /// <summary>
    /// Set in Register right after AddComponent. Start must not run before that, since it looks the
    /// stage up by this name.
    /// </summary>
    private string m_stage = "";

    /// <summary>
    /// The lookup can give null, as the test in ShowEnd shows, so the helpers that use this may be
    /// called only while the player exists.
    /// </summary>
    private static BattlePlayer Player => BattleSys.Instance.GetSelfBattlePlayer()!;
    private static BattleMergeBagMgr Bag => Player.m_mergeBagMgr;

    public static void Register()
    {
        // Without developer mode none of the stage names is registered.
        if (!DeveloperMode.IsOn)
            return;
        foreach (var name in s_stages.Keys)
            Scenes.Register(name, () => new SceneObject(nameof(MergeStageScene)).AddComponent<MergeStageScene>().m_stage = name);
    }

    /// <summary>Throws away what is offered.</summary>
    public static void ClearRow()
    {
        // Walks a copy, so that deleting a piece cannot disturb the loop.
        foreach (var piece in Bag.m_mergeBagData.AllOutBagItemDatas.ToList())
            Bag.DeleteItem(piece);
    }

    /// <summary>Lays a piece beside the bag, past the commands: no server would accept this battle.</summary>
    public static void Offer(int item, int level, bool isForAdvert)
    {
        // The -1 stands where a cell would, which lays the piece beside the bag. The event comes
        // after it, so that its listeners find the piece there.
        Bag.CreateBagItemToBag(item, -1, level, isForAdvert);
        GameEvent.Get<IBattleLogicEvent>().OnBagItemChg();
    }

    public static void FillMana() => Player.Mana = Player.MaxMana;

    public static void FinishTask(int task) => GameEvent.Get<IBattleLogicEvent>().OnBattleTaskFinish((uint)task);

    /// <summary>Their types; with a move, the cell that it goes to: "13 10:6".</summary>
    public static string LastCommands(int count)
    {
        // A fresh record, filled from the first player's inputs only to be read here.
        var record = new InputFrameSaveData().PlayerData[0];
        BattleCoreSys.Instance.CurrentBattle!.InputSet.m_allPlayerSet[0].ToSerializeData(record);
        // Only the first FrameCount entries count, so Take comes before TakeLast: with FrameCount
        // 10 and count 3, the entries 7, 8 and 9 are told.
        return string.Join(' ', record.FrameData.Take(record.FrameCount).TakeLast(count).Select(static entry => Tell(entry.CmdData)));

        // MoveBagItem is read only for a move. In "13 10:6" the second command is a move to cell
        // 6.
        static string Tell(BattleFrameCmd command) =>
            command.Type == (byte)FrameCmdType.FRAME_CMD_MOVE_BAG_ITEM
                ? $"{command.Type}:{command.Data.MoveBagItem!.TargetGridIdx}"
                : $"{command.Type}";
    }

    /// <summary>The wall falls in the very moment in which a new level offers skills.</summary>
    public static void FallWithNewLevel()
    {
        // The offer has to come before the fall, so that the result finds a choice under way;
        // ShowResult of BattleUIController is what closes it.
        Player.TriggerRandomSkillEvent(false);
        Player.Context.logic.SetPlayerHP(Player, 0);
    }

    /// <summary>As an elite's crate does now and then.</summary>
    public static void DropPiece(int item) =>
        GameEvent
            .Get<IBattleUI>()
            .ShowDropBagItem(
                new WeaponComposeData { WeaponItemId = item, WeaponItemLv = 1 },
                UISys.ConvertToUISpace(new Vector3(1, 0, 6)),
                UISys.ConvertToUISpace(Vector3.zero)
            );

    protected override void Start()
    {
        FrameTimesPanel.Instance.sceneObject.SetActive(false);
        BattleAdverts.AreFree = true;
        // Added before the level starts, so that its end is heard; OnDestroy removes it.
        GameEvent.AddListener<CSNotifyFinChapter>(IBattleUI_Event.ShowBattleResultUI, ShowEnd);
        var (level, equip) = s_stages[m_stage];
        BattleSys.Instance.StartLocalLevel(LevelCfgMgr.Instance.GetLevelBaseCfg(level)!, new Beginner(equip));
    }

    /// <summary>
    /// The cast names the delegate type for the method group. ShowEnd is static, so this new
    /// delegate equals the one that Start has added.
    /// </summary>
    protected override void OnDestroy() =>
        GameEvent.RemoveListener(IBattleUI_Event.ShowBattleResultUI, (Action<CSNotifyFinChapter>)ShowEnd);

    /// <summary>There is no server that would say what the stage has brought.</summary>
    private static void ShowEnd(CSNotifyFinChapter told)
    {
        // A report that names its chapter is complete. The one built below goes out as the same
        // event, so without this test ShowEnd would answer itself again and again. A missing level
        // or player leaves nothing to report.
        if (
            told.Chapter.ChapterID != 0
            || BattleSys.Instance.DataMgr.LevelBaseCfg is not { } level
            || BattleSys.Instance.GetSelfBattlePlayer() is not { } player
        )
            return;
        // PlayerCount 1 leads the controller past the team's window to the one for the chapter's
        // type. The chapter counts as finished unless the player has died.
        var end = new CSNotifyFinChapter
        {
            Stage = level.Stage,
            PlayerCount = 1,
            IsFinChapter = (byte)(player.IsDied() ? 0 : 1),
        };
        end.Chapter.ChapterID = level.ChapterID;
        var mine = end.PlayerStatDataList[0];
        mine.PlayerShowData.RoleID = player.PlayerID;
        // The report has a fixed number of rows, and damage beyond it is left out.
        // WeaponDamageDataCnt is the next free row during the loop and the number of filled rows
        // after it.
        foreach (var damage in player.m_damageDataList.Take(mine.StatData.WeaponDamageDataList.Length))
        {
            var row = mine.StatData.WeaponDamageDataList[mine.StatData.WeaponDamageDataCnt++];
            row.ItemID = damage.ItemID;
            row.SkillID = damage.SkillID;
            row.Damage = (long)damage.Damage;
        }
        // Filled in the same way: AwardItemCnt of the list counts the rewards, while AwardItemCnt
        // of an item is its amount.
        foreach (var reward in BattleRewards.Collect(level.ChapterID, level.Stage).Take(end.BootyAwardList.AwardItem.Length))
        {
            var item = end.BootyAwardList.AwardItem[end.BootyAwardList.AwardItemCnt++];
            item.AwardItemID = (int)reward.ItemId;
            item.AwardItemCnt = (int)reward.Num;
            item.AwardItemType = (int)reward.type;
        }
        GameEvent.Get<IBattleUI>().ShowBattleResultUI(end);
    }

    /// <summary>
    /// The order is item, merge level, cell: (103, 2, 13) lays item 103 of level 2 in cell 13.
    /// </summary>
    private static void Pack(BattlePlayerCreateParam player, params (int item, int level, int cell)[] pieces)
    {
        foreach (var (item, level, cell) in pieces)
            player.GridItemDatas.Add(
                new BattleGridItemData
                {
                    ItemId = item,
                    MergeLevel = level,
                    Pos = cell,
                }
            );
    }

    // Two bombs to merge, a boomerang, a crossbow, and a saw.
    private static void PackLateBag(StartLevelParam start, BattlePlayerCreateParam player) =>
        Pack(player, (102, 1, 7), (102, 1, 10), (103, 2, 13), (101, 2, 9), (104, 1, 21));

    private static void BringBombAndDrum(StartLevelParam start, BattlePlayerCreateParam player)
    {
        Pack(player, (102, 1, 7));
        // Weapon 115 joins the picked weapons, but no piece of it is laid in the bag.
        player.PickWeaponData.Add(new BattlePickWeaponData { weaponId = 115, Lv = 1 });
    }

    // Two saws for the pets, and a boomerang and a saw that make a super weapon.
    private static void BringPetsAndComics(StartLevelParam start, BattlePlayerCreateParam player)
    {
        Pack(player, (104, 1, 7), (104, 1, 9), (103, 3, 13), (104, 3, 21), (102, 1, 16));
        // The slot comes first, then the pet: pet 2 goes into slot 1, and pet 1 into slot 2.
        BringPet(player, 1, 2);
        BringPet(player, 2, 1);
        player.BattleSuperWeaponEntryList.Add(new BattleSuperWeaponEntry { SuperWeaponId = 201, Star = 1 });
        player.ManHuaSkillEntryList.Add(new ManHuaSkillEntry { Pos = 2, SkillID = 55010 });
        player.ManHuaSkillEntryList.Add(new ManHuaSkillEntry { Pos = 1, SkillID = 55030 });
        player.IsOpenBattleTask = 1;
    }

    // A wall that has suffered, and three weapons that make it stronger.
    private static void BringShieldsAndScars(StartLevelParam start, BattlePlayerCreateParam player)
    {
        const int Cactus = 117;
        Pack(player, (Cactus, 1, 7), (Cactus, 2, 9), (Cactus, 3, 13), (102, 1, 16));
        BringPet(player, 1, 2);
        BringPet(player, 2, 1);
        player.PickWeaponData.Add(new BattlePickWeaponData { weaponId = Cactus, Lv = 1 });
        // Halves what is there already, so the strength must have been set before; SetUp keeps
        // that order.
        player.hp /= 2;
    }

    private static void BringPet(BattlePlayerCreateParam player, byte slot, uint pet)
    {
        // Each pet gets two records that must agree in slot and pet: this one has its star, the
        // next its energy.
        player.PetDatas.Add(
            new BattlePetData
            {
                SlotID = slot,
                PetID = pet,
                Star = 1,
            }
        );
        player.PetBagDatas.Add(
            new BattlePetRunData
            {
                SlotID = slot,
                PetID = pet,
                Energy = 60,
            }
        );
    }

    /// <summary>A player with the first weapons and some gold.</summary>
    private sealed class Beginner(Action<StartLevelParam, BattlePlayerCreateParam>? equip) : LocalBattleParamHandle
    {
        private const int Health = 2000,
            Gold = 146,
            Exp = 12;

        /// <summary>
        /// How often each use is allowed in a battle; SetUp hands these on as limits.
        /// </summary>
        private static readonly (ResDef.BattleParamFuncIdDef use, int most)[] s_uses =
        [
            (ResDef.BattleParamFuncIdDef.NormalRandomSkillCnt, 2),
            (ResDef.BattleParamFuncIdDef.ADRandomSkillCnt, 2),
            (ResDef.BattleParamFuncIdDef.ADGetAllSkillCnt, 1),
            (ResDef.BattleParamFuncIdDef.ADUnlockBagItem, 2),
            (ResDef.BattleParamFuncIdDef.ADGetBattleCurrency, 2),
            (ResDef.BattleParamFuncIdDef.ADRandomBagItem, 3),
        ];

        private static readonly uint[] s_weapons = [101, 102, 103, 104, 106, 108];

        protected override void SetUp(BattleDataMgr data, StartLevelParam param, BattlePlayerCreateParam player)
        {
            SetStrength(player, Health, 60);
            player.Gold = Gold;
            // The level's configuration must be known by now, since the player's level is taken
            // from its stage number.
            player.Level = data.LevelBaseCfg!.Stage;
            player.Exp = Exp;
            foreach (var weapon in s_weapons)
                player.PickWeaponData.Add(new BattlePickWeaponData { weaponId = weapon, Lv = 1 });
            // Comes after the defaults, so that a stage has the last word on them: the world boss
            // stage raises Atk to 1,000,000, which SetStrength could undo if it ran later.
            equip?.Invoke(param, player);
            foreach (var (use, most) in s_uses)
                param.AddFreqLimitCfg(new BattleFreqLimitCfg { key = (int)use, maxValue = most });
        }
    }
}
