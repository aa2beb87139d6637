namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// For developers: a stage of the first chapter, fought by itself without a server. A tour opens it with "scene BattleStage", or "scene BattleStage5"
/// for the fifth stage, once the program has started.
/// </summary>
public sealed class BattleStageScene : Behaviour
{
    private const uint FirstLevel = 100101;
    private const int Stages = 10;

    private uint m_level;

    public static void Register()
    {
        if (!DeveloperMode.IsOn)
            return;
        Scenes.Register("BattleStage", () => Open(0));
        for (uint i = 0; i < Stages; i++)
        {
            var stage = i;
            Scenes.Register($"BattleStage{stage + 1}", () => Open(stage));
        }
    }

    protected override void Start()
    {
        GameEvent.AddListener<bool>(IBattleLogicEvent_Event.OnLevelStageChg, OnStage);
        GameEvent.AddListener<RandomBuildNormalData>(IBattleUI_Event.ShowRandomSkillUI, OnOffer);
        BattleSys.Instance.StartLocalLevel(LevelCfgMgr.Instance.GetLevelBaseCfg(m_level)!, new FullBag());
    }

    protected override void OnDestroy()
    {
        GameEvent.RemoveListener(IBattleLogicEvent_Event.OnLevelStageChg, OnStage);
        GameEvent.RemoveListener(IBattleUI_Event.ShowRandomSkillUI, OnOffer);
    }

    private static void Open(uint stage) =>
        new SceneObject(nameof(BattleStageScene)).AddComponent<BattleStageScene>().m_level = FirstLevel + stage;

    /// <summary>Nobody is here to pack the bag: the fight begins.</summary>
    private static void OnStage(bool isFirst)
    {
        if (BattleSys.Instance.LogicVisual.GetCurGamePlayStage() == BattleGamePlayStage.MergeBagStage)
            GameTimerMgr.Instance.CreateOnceTimer(nameof(BattleStageScene), 0.1f, BattleCoreSys.Instance.EndBagStage);
    }

    /// <summary>Nor to choose among new skills: the first is taken.</summary>
    private static void OnOffer(RandomBuildNormalData offer)
    {
        BattleCoreSys.Instance.SelectRandomSkill(offer.GID, 0);
        BattleSys.Instance.PauseGame(false);
        UISys.Mgr.CloseWindow<BattleLvUpRandomSkillUI>();
    }

    /// <summary>A player with some weapons, strong enough to see the whole stage.</summary>
    private sealed class FullBag : LocalBattleParamHandle
    {
        // Crossbow, bomb, frost shard, saw, axe, acid and glove; boomerang, rocket, coil and glove in every second stage.
        private static readonly (int item, int level, int cell)[][] s_bags =
        [
            [(103, 2, 7), (116, 2, 9), (108, 2, 13), (109, 2, 21)],
            [(101, 3, 7), (102, 2, 19), (106, 2, 20), (104, 2, 8), (112, 2, 14), (105, 2, 10), (109, 2, 21)],
        ];

        private const int Health = 9000;

        protected override void SetUp(BattleDataMgr data, StartLevelParam param, BattlePlayerCreateParam player)
        {
            SetStrength(player, Health, 140);
            foreach (var (item, merge, cell) in s_bags[data.LevelBaseCfg!.Stage % s_bags.Length])
            {
                player.PickWeaponData.Add(new BattlePickWeaponData { weaponId = (uint)item, Lv = 1 });
                player.GridItemDatas.Add(
                    new BattleGridItemData
                    {
                        ItemId = item,
                        MergeLevel = merge,
                        Pos = cell,
                    }
                );
            }
            foreach (var cell in (ReadOnlySpan<int>)[7, 8, 9, 10, 13, 14, 15, 16, 19, 20, 21, 22])
                player.UnlockGridDataList.Add(new MergeBagUnlockGirdData { GridIdx = cell });
        }
    }
}
