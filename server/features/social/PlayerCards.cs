namespace Holm.Server;

/// <summary>For a feature that has a share in the card that others see of a player.</summary>
internal interface ICardFiller
{
    void FillCard(Player player, CSPublicRoleData card);
}

internal static class Faces
{
    /// <summary>Changes with all that lists of people show of them.</summary>
    public static int Look(this IEnumerable<Player> people)
    {
        var look = new HashCode();
        foreach (var player in people)
            look.Add(player.IsMadeUp ? player.SeemsOnline.GetHashCode() : LookOf(player.MiniLooks()));
        return look.ToHashCode();
    }

    private static int LookOf(CSMiniRoleBaseShowData player) =>
        HashCode.Combine(
            (player.Online, player.RoleName, player.Level, player.FightVal, player.Stma),
            (player.Sex, player.Head, player.HeadURL, player.HeadFrame),
            (player.ClothID, player.GunID, player.TitleID)
        );
}

/// <summary>What anybody may know of a player: his card, and an item that he has linked.</summary>
internal sealed class PlayerCards : Feature
{
    public override void Route(Routes routes)
    {
        routes.On<CSRoleDetailReq, CSRoleDetailRes>((_, request, reply) => reply.RoleData = CardOf(Players.Get(request.RoleID)));
        routes.On<CSItemDetailReq, CSItemDetailRes>(ShowItem);
    }

    public CSPublicRoleData CardOf(Player player)
    {
        var role = new CSRoleData();
        player.Fill(role, RolePart.Base | RolePart.Progress);

        // What he has in his purse, or has taken out of it, is his own affair.
        role.BaseData.Diamond = 0;
        role.BaseData.Gold = 0;
        role.BaseData.TotalRmb = 0;

        // A made-up player has his floor on the board only.
        foreach (
            var tower in role
                .LevelData.UnlockList.Take(role.LevelData.UnlockCount)
                .Where(open => open.ChapterType == (int)ChapterType.CHAPTER_TYPE_TOWER)
        )
            tower.MaxStage = (int)Use<Boards>().Ranking(CSRankIDCommonList.RANKID_TOWER).Find(score => score.RoleId == player.Id).Value;
        var card = new CSPublicRoleData
        {
            BaseData = role.BaseData,
            LevelData = role.LevelData,
            EquipData = Use<Gear>().DataOf(player),
            FashionData = Use<Fashions>().Describe(player),
            BagWeaponCnt = player.State<Armoury>().Owned().Count(),
            FightBagWeaponData = Use<BagWeapons>().PlanOf(player),
        };
        foreach (var filler in World.Features.OfType<ICardFiller>())
            filler.FillCard(player, card);
        return card;
    }

    private void ShowItem(Player player, CSItemDetailReq request, CSItemDetailRes reply)
    {
        var owner = Players.Get(request.RoleID);
        var wardrobe = owner.State<Wardrobe>();
        var piece = wardrobe.Spare.Values.Concat(wardrobe.Worn.Values).FirstOrDefault(piece => piece.Gid == request.ItemGID);
        reply.ItemDetail = piece?.ToData() ?? Use<Bag>().DataOf(owner, request.ItemGID);
        Refuse.If(reply.ItemDetail.StackCnt == 0, Why.Gone);
    }
}
