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
    private readonly Dictionary<string, int> m_walls = [];
    private string m_packed = "";
    private float m_packedAt;
    private int m_looks;

    private record struct Piece(uint Uid, int Item, int Level)
    {
        public readonly int Worth => 1 << Level;

        public override readonly string ToString() => $"{BattleBagCfgMgr.Instance.GetBagItemCfg(Item)?.Name}, level {Level}";
    }

    /// <summary>What has gone wrong since the last look; null when nothing has.</summary>
    /// <param name="isHelped">Somebody packs who presses no buttons, and so is asked nothing.</param>
    public string? Find(bool isHelped)
    {
        if (isHelped)
        {
            (m_bag, m_place, m_packed) = (null, default, "");
            m_walls.Clear();
            return null;
        }
        m_looks++;
        foreach (var window in UISys.Mgr.GetAllWindowList())
            if (window is QuestionWindow { Visible: true } question)
                Listen(question);
        var battle = BattleSys.Instance;
        if (
            battle is not { CurBattleState: ClientBattleState.InBattle, IsClientOnly: false }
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
            : place.BattleGID == m_place.Battle ? m_last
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

    private string? FindOtherWall(BattlePlayer player, float time)
    {
        if (BattleSys.Instance.LogicVisual.IsFightStage() || !BattleSys.Instance.IsSingleMode)
        {
            m_packed = "";
            return null;
        }
        var packed = $"{m_place} {string.Join(' ', InUse(player).Order())}";
        if (packed != m_packed)
            (m_packed, m_packedAt) = (packed, time);
        if (time < m_packedAt + Delay || m_walls.TryAdd(packed, player.m_hp) || m_walls[packed] == player.m_hp)
            return null;
        return $"the wall has {player.m_hp} health, and had {m_walls[packed]} with the same pieces";
    }

    private static IEnumerable<(uint, int)> InUse(BattlePlayer player) =>
        player
            .GetMergeBagData()
            .AllInBagItemDatas.Select(static item => (item.uid, item.MergeLv))
            .Concat(
                player.GetPetBagDatas().SelectMany(static pet => pet.PetBagWeaponList).Select(static item => (item.Uid, item.Mergelevel))
            );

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
