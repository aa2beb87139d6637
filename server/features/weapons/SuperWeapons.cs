namespace Holm.Server;

/// <summary>Super weapons: activated with blueprints once their recipe's weapons are strong enough, then raised in stars.</summary>
internal sealed class SuperWeapons : Feature
{
    public override void Route(Routes routes)
    {
        routes.On<CSSuperWeaponActiveReq, CSSuperWeaponActiveRes>(
            (player, request, reply) => Activate(player, reply.SuperWeaponID = request.SuperWeaponID)
        );
        routes.On<CSSuperWeaponUpStarReq, CSSuperWeaponUpStarRes>(RaiseStar);
        Use<ItemUse>().On(GoodsFuncType.GOODS_FUNCTYPE_SUPER_WEAPON, UseBlueprints, takesGoods: false);
    }

    // Even an empty list: the client celebrates only what comes after the first one.
    public override void OnEnter(Player player) => Tell(player);

    public override void AddStrength(Player player, Strength strength)
    {
        foreach (var (id, star) in player.State<State>().Stars)
            strength.Add(Tables.Row<SuperWeaponStarConfig>(id, star).RoleAttrImpactData);
    }

    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter)
    {
        var stars = player.State<State>().Stars;
        var data = fighter.SuperWeaponData;
        data.WeaponCnt = data.WeaponList.Fill(
            stars.Select(own => new CSBattleSuperWeaponEntry { SuperWeaponId = (uint)own.Key, Star = (uint)own.Value })
        );
        foreach (var trick in Tables.All<SuperWeaponSkillUnlockCfg>())
            if (stars.TryGetValue((int)trick.SuperWeaponID, out var star) && star >= trick.UnlockStar)
                fighter.BuildList[fighter.BuildCnt++] = (uint)trick.BuildID;
    }

    /// <summary>So many blueprints as it takes to wake the weapon and give it all stars.</summary>
    public override long? MostUseful(Player player, GoodsConfig goods)
    {
        if (goods.Func.FuncValue != (int)GoodsFuncType.GOODS_FUNCTYPE_SUPER_WEAPON)
            return null;
        var row = Tables.Row<SuperWeaponBaseConfig>(goods.Func.ArrFuncParam[0]);
        var isAwake = player.State<State>().Stars.TryGetValue((int)row.SuperWeaponID, out var star);
        var steps = Tables.All<SuperWeaponStarConfig>().Where(step => step.SuperWeaponID == row.SuperWeaponID && step.Star >= star);
        return (isAwake ? 0 : row.CostItemCnt) + steps.Sum(static step => step.CostItemCnt);
    }

    private static void Tell(Player player)
    {
        var message = new CSNotifySuperWeaponData();
        message.SuperWeaponCnt = (uint)
            message.SuperWeaponList.Fill(
                player.State<State>().Stars.Select(own => new CSSuperWeaponEntry { SuperWeaponID = own.Key, Star = own.Value })
            );
        player.Push(message);
    }

    private void Activate(Player player, int id)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_SUPER_WEAPON);
        var (row, recipe) = (Tables.Row<SuperWeaponBaseConfig>(id), Tables.Row<SuperWeaponMergeConfig>(id));
        Refuse.Unless(player.State<State>().Stars.TryAdd(id, 0), Why.Owned);
        Refuse.Unless(
            recipe.IsNeedPre == 0
                || recipe.MergeItem.All(part => part.ID == 0 || player.State<Armoury>().Find(part.ID)?.Level >= part.CultivateLevel),
            Texts.Weapons.RecipeTooWeak
        );

        player.Wallet.TakeGoods(row.CostItemID, row.CostItemCnt);
        player.Wallet.Take((CurrencyType)row.CostCurrencyType, row.CostCurrencyCnt);
        player.Later(Tell);
    }

    private void RaiseStar(Player player, CSSuperWeaponUpStarReq request, CSSuperWeaponUpStarRes reply)
    {
        var (stars, id) = (player.State<State>().Stars, request.SuperWeaponID);
        Refuse.Unless(stars.TryGetValue(id, out var star), TextDefine.ID_LABEL_BAG_WEAPON_NOT_ACTIVE_TIP);
        Refuse.If(Tables.Find<SuperWeaponStarConfig>(id, star + 1) == null, Why.AtTheTop);

        var row = Tables.Row<SuperWeaponStarConfig>(id, star);
        player.Wallet.TakeGoods(row.CostItemID, row.CostItemCnt);
        player.Wallet.Take((CurrencyType)row.CostCurrencyType, row.CostCurrencyCnt);
        stars[id]++;
        player.Later(Tell);
    }

    private IEnumerable<Gift> UseBlueprints(Player player, GoodsConfig goods, int count)
    {
        Activate(player, goods.Func.ArrFuncParam[0]);
        return [];
    }

    [Saved("SuperWeapons.State")]
    private sealed class State
    {
        /// <summary>Of the active ones, from 0.</summary>
        public SortedDictionary<int, int> Stars = [];
    }
}
