namespace Holm.Game;

/// <summary>How monsters, costumes and weapon skins are drawn.</summary>
public sealed class ModelConfigMgr : Singleton<ModelConfigMgr>
{
    private readonly ResDictionary<uint, ModelConfig> m_dictModelConfig = new(row => row.ModelID);
    private readonly ResDictionary<ulong, PlayerModelPairConfig> m_dictPlayerModelPair = new(row =>
        ResBinUtil.Make64Key(row.BodyType, row.ClothId)
    );
    private readonly ResDictionary<uint, WeaponClothModelConfig> m_dictWeaponModelConfig = new(row => row.ModelID);
    private readonly ResDictionaryList<uint, FashionKindEffectConfig> m_dictFashionKindEffectCfg = new(row => row.ID);

    public ModelConfig? GetModelConfig(uint modelID)
    {
        var model = m_dictModelConfig.Find(modelID);
        if (model == null && modelID != 0)
            DLogger.Error("get model config failed, id {0}", modelID);
        return model;
    }

    /// <summary>The model of a piece of clothing, by default for the male figure; 0 when there is none.</summary>
    public uint GetFashionModelId(RoleBodyType bodyType, uint clothId)
    {
        if (bodyType == RoleBodyType.ROLE_BODY_NONE)
            bodyType = RoleBodyType.ROLE_BODY_MALE;
        return m_dictPlayerModelPair.Get(ResBinUtil.Make64Key((uint)bodyType, clothId))?.ModelID ?? 0;
    }

    /// <summary>A costume as that figure wears it; any other model stays as it is.</summary>
    public uint GetModelFor(RoleBodyType bodyType, uint modelId)
    {
        var costume = m_dictPlayerModelPair.Data.Values.FirstOrDefault(row => row.ModelID == modelId);
        return costume != null && GetFashionModelId(bodyType, costume.ClothId) is > 0 and var worn ? worn : modelId;
    }

    public WeaponClothModelConfig? GetWeaponModelConfig(uint modelID) => m_dictWeaponModelConfig.Find(modelID);

    public List<FashionKindEffectConfig>? GetFashionKindEffectCfg(uint id, bool isInBattle) =>
        m_dictFashionKindEffectCfg.Find(id)?.FindAll(row => row.IsUI == (isInBattle ? 0 : 1));
}
