using System.Collections;

namespace Holm.Game;

public static partial class UIReleaseTextureHelper
{
    /// <summary>A routine for the caller to run.</summary>
    public static IEnumerator SetInsideBattleImg(SpriteRenderer? renderer, string texName, bool hideWhenLoadingWebGl) =>
        ReleaseSpriteLoader.Instance.LoadInsideBattleTextureForWebGL(renderer, texName, hideWhenLoadingWebGl);
}
