/*
 * Answers questions about the current role without making callers check for one: with no role,
 * checks fail, counts are 0 and chapter lookups give 1. The enough-checks differ in what they do
 * on a shortage, from a tip to the shop to a question that can send the request itself. The last
 * two methods don't concern the role but hang effects on models, the second through the first.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>What windows ask about the logged-in role, with an answer for the time when there is none.</summary>
public static class ActorHelper
{
    public const float GroundHeight = 0.01f;
    public const string DisplayRootName = "DisplayRoot",
        ModelRootName = "ModelRoot",
        SkelModelName = "SkelModel";

    private const byte BossType = 3;

    private static PlayerData? Player => PlayerData.Current;

    /// <summary>
    /// A null config compares as false.
    /// </summary>
    public static bool IsBossMonsterActor(ResDef.MonsterCfg? cfg) => cfg?.Type == BossType;

    public static bool IsSelfRoleId(ulong roleId) => Player?.roleid == roleId;

    public static PlayerFashionData? GetPlayerFashionData() => Player?.FashionData;

    public static uint GetItemCountByItemId(uint itemId) => Player?.GetItemCountByItemId(itemId) ?? 0;

    /// <summary>Whether the bag holds enough of an item; a tip names it if not.</summary>
    public static bool CheckItemEnough(uint CostItemID, uint needNum, bool showTip = true)
    {
        // No role means false without a tip, so a caller can't tell this from a shortage.
        if (Player is not { } player)
            return false;
        if (player.GetItemCountByItemId(CostItemID) >= needNum)
            return true;
        if (!showTip)
            return false;
        // The tip needs the item's name; without a config the failure is logged and the player
        // sees nothing.
        if (ItemConfigDataMgr.Instance.GetItemConfig(CostItemID) is { } item)
            UIManager.ShowTipMsg(G.R(Texts.Shop.NotEnough, item.ItemName));
        else
            DLogger.Error("get  ItemConfig failed, ItemID: {0}", CostItemID);
        return false;
    }

    /// <summary>Whether the bag holds enough of an item; the shop offers it if not.</summary>
    public static bool CheckItemEnoughByQuickBuy(uint CostItemID, uint needNum, bool showTip = true)
    {
        if (Player is not { } player)
            return false;
        var isEnough = player.GetItemCountByItemId(CostItemID) >= needNum;
        // With showTip false this is a plain check that opens nothing.
        if (!isEnough && showTip)
            GameEvent.Get<IShopUI>().ShowShopBuyGoodsUIById((int)CostItemID, (int)needNum);
        return isEnough;
    }

    /// <summary>Whether the bag holds enough of an item. If not, the player is asked whether the request shall pay for the rest.</summary>
    public static bool CompletionItem(
        uint itemId,
        uint needNum,
        CurrencyType currencyType,
        uint itemPrice,
        Action? reqFunc,
        string skipTags
    )
    {
        // True means that the caller may go on by itself. False covers everything else, even when
        // the question was put, so the caller must stop then and leave the request to reqFunc.
        if (Player is not { } player)
            return false;
        // Widened to long, because owning 5 of 3 must give -2; in uint it would wrap to a huge
        // shortage.
        var missing = (long)needNum - player.GetItemCountByItemId(itemId);
        if (missing < 1)
            return true;
        var tables = ItemConfigMgr.Instance;
        if (tables.GetGoodsConfig((int)itemId) is not { } goods || tables.GetCurrencyTypeCfg(currencyType) is not { } currency)
            return false;

        var name = goods.NameText;
        // Needing 10, owning 4 at a price of 20 asks about 6 for 120. The product is a long too,
        // as missing is.
        Questions.AskSkippable(
            G.R(Texts.Common.Note),
            G.R(Texts.Shop.AskBuyMissing, name, itemPrice * missing, currency.CurrencyText, missing, name, needNum),
            skipTags,
            isTicked: false,
            () => reqFunc?.Invoke()
        );
        return false;
    }

    /// <summary>
    /// The callback receives the full needNum, not the missing part.
    /// </summary>
    public static bool CompletionItem(
        uint itemId,
        uint needNum,
        CurrencyType currencyType,
        uint itemPrice,
        Action<uint> reqFunc,
        string skipTags
    ) => CompletionItem(itemId, needNum, currencyType, itemPrice, () => reqFunc(needNum), skipTags);

    /// <inheritdoc cref="PlayerData.CheckCurrencyEnough"/>
    public static bool CheckCurrencyEnough(CurrencyType currencyType, uint need, bool showTip = true, Action? OnBuySuccessRes = null) =>
        Player?.CheckCurrencyEnough(currencyType, need, showTip, OnBuySuccessRes) ?? false;

    /// <summary>
    /// Falls back to chapter 1 without a role.
    /// </summary>
    public static int GetCurUnlockChapterID(LevelDifficultType difficult, ChapterType chapterType, int challengeID = 0) =>
        Player?.GetCurUnlockChapterID(difficult, chapterType, challengeID) ?? 1;

    /// <summary>
    /// Takes the chapter first, while the method of PlayerData that it calls takes the difficulty
    /// first.
    /// </summary>
    public static int GetMaxPassStage(int chapterId, LevelDifficultType difficult) => Player?.GetMaxPassStage(difficult, chapterId) ?? 1;

    /// <inheritdoc cref="PlayerData.GetMaxPassChapterID"/>
    public static int GetMaxPassChapterID(LevelDifficultType difficult, ChapterType chapterType) =>
        Player?.GetMaxPassChapterID(difficult, chapterType) ?? 1;

    /// <summary>Whether all waves of a chapter are won.</summary>
    public static bool ChapterIsFin(int chapterId)
    {
        if (LevelCfgMgr.Instance.GetChapterCfg(chapterId) is not { } chapter)
            return false;
        var difficult = (LevelDifficultType)chapter.Difficult;
        var furthest = GetMaxPassChapterID(difficult, (ChapterType)chapter.ChapterType);
        // Relies on IDs that rise with progress within one difficulty and type. If the furthest is
        // 5, chapter 4 is finished, 6 isn't, and 5 is when its passed stages reach StageCount.
        return chapterId == furthest ? GetMaxPassStage(chapterId, difficult) >= chapter.StageCount : chapterId < furthest;
    }

    /// <summary>Hangs an effect on a point of a model.</summary>
    public static UIEffectGo? CreateEffect(
        Transform dummyPointTf,
        Vector3 localPosition,
        string effPath,
        float effScale,
        int layer,
        int SortingLayer
    )
    {
        var effect = UIEffectHelper.Instance.CreateUIEffectGo(effPath, dummyPointTf);
        if (effect == null)
            return null;
        // Scale, position and rotation are set after the effect has its parent, so they are
        // relative to the dummy point.
        effect.localScale = Vector3.one * effScale;
        effect.localPosition = localPosition;
        effect.localRotation = Quaternion.identity;
        effect.SetLayer(layer);
        effect.AddUIEffectSortingLayer(SortingLayer);
        return effect;
    }

    /// <summary>Hangs the effects of a costume on a model; null when it has none.</summary>
    public static List<UIEffectGo>? CreateFashionKindEffectByEffID(
        SceneObject goParent,
        uint effectID,
        int layer,
        GoDummyPoint? goDummyPoint = null
    )
    {
        // The rows asked for depend on whether a battle is running, so the same costume may differ
        // between the two.
        if (ModelConfigMgr.Instance.GetFashionKindEffectCfg(effectID, BattleSys.Instance.IsInBattle()) is not { Count: > 0 } rows)
            return null;
        // A caller that already has the model's points can pass them in and spare this lookup.
        if (goDummyPoint == null)
        {
            goDummyPoint = new GoDummyPoint();
            goDummyPoint.Refresh(goParent.transform);
        }
        List<UIEffectGo> effects = [];
        foreach (var row in rows)
        {
            var point = goDummyPoint.GetDummyPoint(AvatarDefine.GetDummyPointByName(row.Dummy));
            // A dummy point that the model lacks falls back to its root, so the effect is still
            // shown.
            var parent = point != null ? point : goParent.transform;
            var effect = CreateEffect(parent, Vector3.zero, row.Path, row.Scale, layer, (int)row.EffectSortLayer);
            // Effects that couldn't be created are left out, so the list can be shorter than the
            // rows, or even empty.
            if (effect != null)
                effects.Add(effect);
        }
        return effects;
    }
}
