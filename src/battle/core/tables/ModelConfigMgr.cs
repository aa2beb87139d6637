/*
 * Finds models by id in a table read at the first lookup.
 */
namespace Holm.Battle;

public sealed class ModelConfigMgr : FSingleton<ModelConfigMgr>
{
    private readonly ResDictionary<uint, ModelConfig> m_dictModelConfig = new(row => row.ModelID);

    /// <summary>
    /// Id 0 means no model and returns before the table is loaded or searched.
    /// </summary>
    public ModelConfig? GetModelConfig(uint modelID) => modelID == 0 ? null : m_dictModelConfig.Find(modelID);
}
