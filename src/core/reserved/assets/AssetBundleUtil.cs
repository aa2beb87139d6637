/*
 * The process-wide UseAssetBundle switch alone decides for resources, scenes and shaders; path and
 * scene name have no influence.
 */
namespace Holm.Core;

public static partial class AssetBundleUtil
{
    public static bool IsLoadResourceFromAssetBundle(string resPath) => GameCoreConfig.UseAssetBundle;

    public static bool IsLoadSceneFromAssetBundle(string sceneName) => GameCoreConfig.UseAssetBundle;

    public static bool IsLoadShaderFromAssetBundle() => GameCoreConfig.UseAssetBundle;
}
