namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// Looks after what is the player's own in a battle. A merged piece or a super weapon goes only where he sends it: into a better one, or away for good, when
/// a question has named it. And what he packs gives the wall the same health each time that he packs it so.
/// </summary>
internal sealed class BagWatch
{
    // What the wall takes over from the bag comes a few frames later.
    private const float Delay = 0.3f;

    // In looks: so long a question counts after it was read.
    private const int Memory = 20;

    // Of what the last bag held, at its first look and at the last one.
    private List<Piece> m_first = [],
        m_last = [];
    private BattleMergeBagMgr? m_bag;
    private (ulong Battle, int Stage) m_place;

    // What questions have said, and at which look.
    private readonly Dictionary<string, int> m_said = [];
    private readonly List<Text> m_texts = [];
    private Wall? m_wall;
    private List<Piece> m_inUse = [];
    private float m_changedAt;
    private int m_looks,
        m_comparisons;

    // With what made it stronger before the bag opened, the player's skills, and the health that it had soon after; 0 for one that can't be measured.
    private sealed record Wall(BattleMergeBagMgr Bag, List<Piece> Shields, int Skills, int? Health);

    private record struct Piece(uint Uid, int Item, int Level)
    {
        public readonly int Worth => 1 << Level;

        public override readonly string ToString() => $"{BattleBagCfgMgr.Instance.GetBagItemCfg(Item)?.Name}, level {Level}";
    }

    /// <summary>How often the wall could be compared.</summary>
    public int Comparisons => m_comparisons;

    /// <summary>What has gone wrong since the last look; null when nothing has.</summary>
    /// <param name="isHelped">Somebody packs who presses no buttons, and so is asked nothing.</param>
    public string? Find(bool isHelped)
    {
        if (isHelped)
        {
            (m_bag, m_place, m_wall) = (null, default, null);
            return null;
        }
        m_looks++;
        foreach (var window in UISys.Mgr.GetAllWindowList())
            if (window is QuestionWindow { Visible: true } question)
                Listen(question);
        var battle = BattleSys.Instance;
        if (
            battle is not { CurBattleState: ClientBattleState.InBattle, DataMgr.LevelLogicType: not LevelLogicType.SampleLevelType }
            || BattleCoreSys.Instance is not { IsVisitMode: false } core
            || core.GetCurBattlePlayer() is not { } player
            || battle.LogicVisual.GetCurGamePlayStage() is not (BattleGamePlayStage.MergeBagStage or BattleGamePlayStage.FightStage)
        )
            return null;
        return FindLost(player) ?? FindOtherWall(player, core.GetBattleTime());
    }

    private void Listen(QuestionWindow question)
    {
        question.sceneObject.GetComponentsInChildren(m_texts);
        foreach (var text in m_texts)
            m_said[text.text] = m_looks;
    }

    private string? FindLost(BattlePlayer player)
    {
        var data = BattleSys.Instance.DataMgr;
        var (place, owned) = ((data.BattleGID, data.GetCurStage()), FindOwned(player));
        // A stage that is played again begins as it did.
        var before =
            player.m_mergeBagMgr == m_bag ? m_last
            : place == m_place ? m_first
            : place.BattleGID == m_place.Battle && !BattleSys.Instance.IsClientOnly ? m_last
            : [];
        if (player.m_mergeBagMgr != m_bag)
            (m_bag, m_place, m_first) = (player.m_mergeBagMgr, place, owned);
        m_last = owned;
        var lost = before
            .Where(piece => WorthOf(owned, piece.Item) < WorthOf(before, piece.Item))
            .Where(piece => !owned.Exists(other => other.Uid == piece.Uid && other.Level >= piece.Level))
            .ToList();
        if (lost.Count == 0 || owned.Exists(IsNewSuperWeapon) || MergesAtRandom(player) && Sum(owned) >= Sum(before))
            return null;
        return lost.Find(piece => !HasHeard(piece)) is { Level: > 0 } missing ? $"{missing} has gone without a word" : null;

        bool IsNewSuperWeapon(Piece piece) => IsSuperWeapon(piece.Item) && !before.Exists(other => other.Uid == piece.Uid);
    }

    /// <summary>
    /// What made the wall stronger when the bag opened may go everywhere and come back, and the wall is as it was. Only new ones heal it, be they like
    /// one that was thrown away, and new skills.
    /// </summary>
    private string? FindOtherWall(BattlePlayer player, float time)
    {
        if (BattleSys.Instance.LogicVisual.IsFightStage() || !BattleSys.Instance.IsSingleMode)
        {
            m_wall = null;
            return null;
        }
        var (pets, skills) = (player.GetPetBagDatas(), player.GetSelectedBuildIdList().Count);
        var inUse = Shields(player, pets, static item => item.GridIdx >= 0);
        var isNew = m_wall?.Bag != player.m_mergeBagMgr;
        if (isNew || !inUse.SequenceEqual(m_inUse))
            (m_inUse, m_changedAt) = (inUse, time);
        // What a pet has raised since then is new.
        if (isNew)
            m_wall = new Wall(
                player.m_mergeBagMgr,
                Shields(player, player.m_createParam.PetBagDatas, static item => item.GridIdx >= 0),
                skills,
                null
            );
        if (time < m_changedAt + Delay || skills != m_wall!.Skills)
            return null;
        // A wall that is whole may have room for more, and one that something new was packed for is no measure.
        var (_, old, _, hurt) = m_wall;
        if (hurt == null)
        {
            var own = Shields(player, pets, static item => item.GridIdx >= 0 || item.Claim == BagItemClaim.Own);
            m_wall = m_wall with { Health = player.m_hp < player.m_maxHp && own.SequenceEqual(old) ? player.m_hp : 0 };
        }
        if (hurt is null or 0)
            return null;
        if (Shields(player, pets, static _ => true).Except(old).Any())
            return null;
        if (old.Count > 0)
            m_comparisons++;
        var health = Math.Min(hurt.Value, player.m_maxHp);
        return player.m_hp == health ? null : $"the wall has {player.m_hp} health in place of {health}, and nothing new is packed";
    }

    /// <summary>The pieces that give the wall health: those of the bag that are meant, and those with the pets.</summary>
    private static List<Piece> Shields(BattlePlayer player, List<BattlePetRunData> pets, Predicate<BattleBagItemData> isMeant) =>
        [
            .. player
                .GetMergeBagData()
                .AllItemDatas.FindAll(isMeant)
                .Select(static item => new Piece(item.uid, item.ItemID, item.MergeLv))
                .Concat(
                    pets.SelectMany(static pet => pet.PetBagWeaponList)
                        .Select(static item => new Piece(item.Uid, item.ItemID, item.Mergelevel))
                )
                .Where(static piece => MergeBagHPMgr.GivesHp(piece.Item, piece.Level))
                .OrderBy(static piece => piece.Uid),
        ];

    /// <summary>All that is precious, in the bag, beside it and with the pets. What was merely offered isn't the player's.</summary>
    private static List<Piece> FindOwned(BattlePlayer player) =>
        [
            .. player
                .GetMergeBagData()
                .AllItemDatas.Where(static item => item.IsPrecious && (item.GridIdx >= 0 || item.Claim == BagItemClaim.Own))
                .Select(static item => new Piece(item.uid, item.ItemID, item.MergeLv)),
            .. player
                .GetPetBagDatas()
                .SelectMany(static pet => pet.PetBagWeaponList)
                .Where(static weapon => weapon.Mergelevel > 1 || IsSuperWeapon(weapon.ItemID))
                .Select(static weapon => new Piece(weapon.Uid, weapon.ItemID, weapon.Mergelevel)),
        ];

    private static bool IsSuperWeapon(int item) =>
        BattleBagCfgMgr.Instance.GetBagItemCfg(item)?.ItemType == (int)BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON;

    private static bool MergesAtRandom(BattlePlayer player) => player.Context.logic.LogicType == BattleLevelLogicType.StarChallengeType;

    private static int Sum(List<Piece> pieces) => pieces.Sum(static piece => piece.Worth);

    private static int WorthOf(List<Piece> pieces, int item) => Sum(pieces.FindAll(piece => piece.Item == item));

    private bool HasHeard(Piece piece)
    {
        var name = BattleBagCfgMgr.Instance.GetBagItemCfg(piece.Item)?.Name ?? "";
        return m_said.Any(said => said.Value > m_looks - Memory && (said.Key.Contains(name) || said.Key == G.R(Texts.Battle.AskReset)));
    }
}
