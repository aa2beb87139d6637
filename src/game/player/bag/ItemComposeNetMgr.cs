namespace Holm.Game;

/// <summary>Holds the place of merging among the modules; its one request is <see cref="EquipNetMgr.ItemComboundReq"/>.</summary>
public sealed class ItemComposeNetMgr : DataCenterModule<ItemComposeNetMgr>;
