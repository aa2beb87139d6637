namespace Holm.Game;

/// <summary>What upgrades, gear and gems give the player.</summary>
public sealed class ActorAttrDataMgr : DataCenterModule<ActorAttrDataMgr>
{
    public IndependentAttrDataMgr UpgradeAttr { get; } = new();
    public IndependentAttrDataMgr EquipAttr { get; } = new();
    public IndependentAttrDataMgr GemAttr { get; } = new();

    /// <summary>From the gems on the page that is worn.</summary>
    public void UpdateGemAttr(IEnumerable<uint> inlaidGems)
    {
        GemAttr.ClearAttrImpact();
        foreach (var id in inlaidGems)
        {
            if (ItemConfigMgr.Instance.GetGemBaseConfig((int)id) is not { } gem)
                continue;
            GemAttr.AddAttrImpact(gem.Attr, -1);
            GemAttr.AddAttrImpact(gem.AttrLibraryID);
        }
        GemAttr.RefreshAttr();
    }
}
