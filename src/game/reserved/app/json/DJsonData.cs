/*
 * Reads floats by key or index through the generic getters, whose rules for missing entries apply.
 */
namespace Holm.Game;

public sealed partial class DJsonData
{
    public float GetFloatDataByKey(string key) => GetDataByKey<float>(key);

    public float GetFloatDataByIndex(int i) => GetDataByIndex<float>(i);
}
