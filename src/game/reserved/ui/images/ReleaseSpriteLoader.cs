/*
 * Loads a battle texture and puts it on the renderer, but only in mini games; otherwise, or with a
 * null renderer, the routine ends without yielding.
 */
using System.Collections;

namespace Holm.Game;

public sealed partial class ReleaseSpriteLoader
{
    public IEnumerator LoadInsideBattleTextureForWebGL(SpriteRenderer? renderer, string texName, bool hideWhenLoading)
    {
        if (renderer != null && MiniGameLib.IsMiniGame())
            yield return Load(renderer, texName, hideWhenLoading, BattlePixelsPerUnit, sprite => renderer.sprite = sprite);
    }
}
