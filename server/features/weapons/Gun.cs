/*
 * Raises the gun's level and its modification, each one step at a time and for a price, and keeps
 * both in the player's saved state. The level is bounded only by its table, while a modification
 * also waits for the gun level on its row. Both numbers go into the battle data as they are, and
 * Tell pushes them to the client on entry and after a change.
 */
namespace Holm.Server;

/// <summary>The gun's levels and modifications. The battle works out what they bring, so they are no part of the player's strength.</summary>
internal sealed class Gun : Feature
{
    public override void Route(Routes routes)
    {
        routes.On<CSGunSkillUpLevelReq, CSGunSkillUpLevelRes>(RaiseLevel);
        routes.On<CSGunActiveBuildReq, CSGunActiveBuildRes>(Modify);
    }

    /// <summary>
    /// Reports the starting level, since RaiseLevel reports only the levels after it.
    /// </summary>
    public override void OnCreate(Player player) => player.Reached(BehaviorType.BEHAVIOR_GUN_LEVEL, player.State<State>().Level);

    public override void OnEnter(Player player) => Tell(player);

    public override void MakeUp(Player player, Standing standing)
    {
        var gun = player.State<State>();
        gun.Level = (uint)Math.Clamp(standing.WeaponLevel, 1, Tables.All<GunSkillConfig>().Count);
        // Counts the modifications that the level allows, which gives the highest one as long as
        // their ids run from 1 and their levels don't fall. With needed levels 1, 5 and 10, a gun
        // of level 7 gets modification 2.
        gun.Effect = (uint)Tables.All<GunBuildConfig>().Count(row => row.MinLevel <= gun.Level);
    }

    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter)
    {
        fighter.GunData.GunSkillLevel = player.State<State>().Level;
        fighter.GunData.GunEffectID = player.State<State>().Effect;
    }

    private static void Tell(Player player) =>
        player.Push(new CSNotifyGunData { Level = player.State<State>().Level, EffectID = player.State<State>().Effect });

    private void RaiseLevel(Player player, CSGunSkillUpLevelReq request, CSGunSkillUpLevelRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_GUN);
        var gun = player.State<State>();
        var next = Tables.Find<GunSkillConfig>(gun.Level + 1) ?? throw new Refusal(Why.AtTheTop);

        player.Wallet.TakeGoods(next.CostItemID, next.CostItemCnt);
        player.Wallet.Take((CurrencyType)next.CostCurrencyID, next.CostCurrencyNum);
        // The level is raised before it is passed on, so the deed is reported with the new level,
        // and only after both payments.
        player.Reached(BehaviorType.BEHAVIOR_GUN_LEVEL, ++gun.Level);
        player.Later(Tell);
    }

    private void Modify(Player player, CSGunActiveBuildReq request, CSGunActiveBuildRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_GUN);
        var gun = player.State<State>();
        // Effect is 0 until the first modification, so that one is looked up as row 1.
        var next = Tables.Find<GunBuildConfig>(gun.Effect + 1) ?? throw new Refusal(Why.AtTheTop);
        Refuse.If(gun.Level < next.MinLevel, Texts.Weapons.NeedsGunLevel, next.MinLevel);

        player.Wallet.TakeGoods(next.CostItemID, next.CostItemCnt);
        player.Wallet.Take((CurrencyType)next.CostCurrencyID, next.CostCurrencyNum);
        gun.Effect++;
        player.Later(Tell);
    }

    [Saved("Gun.State")]
    private sealed class State
    {
        public uint Level = 1;
        public uint Effect;
    }
}
