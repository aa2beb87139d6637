namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// For developers: a chapter played by hand and without a server, from the first bag on. A tour opens it with "scene MergeStage" once the program has
/// started, or with "scene MergeStage5" or "scene MergeStage10" for a later stage with some weapons in the bag.
/// </summary>
public sealed class MergeStageScene : Behaviour
{
    private const uint FirstLevel = 100101;

    private static readonly uint[] s_laterStages = [5, 10];

    private uint m_level;

    public static void Register()
    {
        if (!DeveloperMode.IsOn)
            return;
        Scenes.Register("MergeStage", static () => Open(FirstLevel));
        foreach (var stage in s_laterStages)
            Scenes.Register($"MergeStage{stage}", () => Open(FirstLevel + stage - 1));
    }

    protected override void Start()
    {
        FrameTimesPanel.Instance.sceneObject.SetActive(false);
        BattleAdverts.AreFree = true;
        GameEvent.AddListener<CSNotifyFinChapter>(IBattleUI_Event.ShowBattleResultUI, ShowEnd);
        BattleSys.Instance.StartLocalLevel(LevelCfgMgr.Instance.GetLevelBaseCfg(m_level)!, new Beginner());
    }

    protected override void OnDestroy() =>
        GameEvent.RemoveListener(IBattleUI_Event.ShowBattleResultUI, (Action<CSNotifyFinChapter>)ShowEnd);

    /// <summary>There is no server that would say what the stage has brought.</summary>
    private static void ShowEnd(CSNotifyFinChapter told)
    {
        if (
            told.Chapter.ChapterID != 0
            || BattleSys.Instance.DataMgr.LevelBaseCfg is not { } level
            || BattleSys.Instance.GetSelfBattlePlayer() is not { } player
        )
            return;
        var end = new CSNotifyFinChapter
        {
            Stage = level.Stage,
            PlayerCount = 1,
            IsFinChapter = (byte)(player.IsDied() ? 0 : 1),
        };
        end.Chapter.ChapterID = level.ChapterID;
        var mine = end.PlayerStatDataList[0];
        mine.PlayerShowData.RoleID = player.PlayerID;
        foreach (var damage in player.m_damageDataList.Take(mine.StatData.WeaponDamageDataList.Length))
        {
            var row = mine.StatData.WeaponDamageDataList[mine.StatData.WeaponDamageDataCnt++];
            (row.ItemID, row.SkillID, row.Damage) = (damage.ItemID, damage.SkillID, (long)damage.Damage);
        }
        foreach (var reward in BattleRewards.Collect(level.ChapterID, level.Stage).Take(end.BootyAwardList.AwardItem.Length))
        {
            var item = end.BootyAwardList.AwardItem[end.BootyAwardList.AwardItemCnt++];
            (item.AwardItemID, item.AwardItemCnt, item.AwardItemType) = ((int)reward.ItemId, (int)reward.Num, (int)reward.type);
        }
        GameEvent.Get<IBattleUI>().ShowBattleResultUI(end);
    }

    private static void Open(uint level) => new SceneObject(nameof(MergeStageScene)).AddComponent<MergeStageScene>().m_level = level;

    /// <summary>A player with the first weapons and some gold.</summary>
    private sealed class Beginner : IBattleParamHandle
    {
        private const int Health = 2000,
            Gold = 146,
            Exp = 12;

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

        // Two bombs to merge, a boomerang, a crossbow, and a saw.
        private static readonly (int item, int level, int cell)[] s_lateBag =
        [
            (102, 1, 7),
            (102, 1, 10),
            (103, 2, 13),
            (101, 2, 9),
            (104, 1, 21),
        ];

        public int GetPlayerCnt() => 1;

        public CSMiniRoleBaseShowData? GetMiniRoleBaseShowData(int idx) => null;

        public BattleParam GenBattleParam() => new(7);

        public StartLevelParam GenStartLevelParam(BattleDataMgr data)
        {
            var level = data.LevelBaseCfg!;
            var player = new BattlePlayerCreateParam
            {
                roleId = BattleSys.Instance.RoleID,
                bodyType = 1,
                playerLevel = 10,
                hp = Health,
                Gold = Gold,
                Level = level.Stage,
                Exp = Exp,
            };
            (player.m_baseAttrData.MaxHp, player.m_baseAttrData.Atk, player.m_baseAttrData.MaxMana) = (Health, 60, 100);
            foreach (var weapon in s_weapons)
                player.PickWeaponData.Add(new BattlePickWeaponData { weaponId = weapon, Lv = 1 });
            if (level.Stage > 1)
                foreach (var (item, merge, cell) in s_lateBag)
                    player.GridItemDatas.Add(
                        new BattleGridItemData
                        {
                            ItemId = item,
                            MergeLevel = merge,
                            Pos = cell,
                        }
                    );
            var param = new StartLevelParam
            {
                m_levelLogicType = level.LogicType,
                m_levelID = level.LevelID,
                m_mapID = level.MapID,
                m_startStage = level.Stage,
            };
            param.AddPlayerCreateParam(player);
            foreach (var (use, most) in s_uses)
                param.AddFreqLimitCfg(new BattleFreqLimitCfg { key = (int)use, maxValue = most });
            return param;
        }
    }
}
