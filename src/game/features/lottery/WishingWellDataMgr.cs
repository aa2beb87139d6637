namespace Holm.Game;

/// <summary>The wishing well has its places among the modules, and nothing to keep or to say.</summary>
public sealed class WishingWellDataMgr : DataCenterModule<WishingWellDataMgr>;

/// <inheritdoc cref="WishingWellDataMgr"/>
public sealed class WishingWellNetMgr : DataCenterModule<WishingWellNetMgr>;
