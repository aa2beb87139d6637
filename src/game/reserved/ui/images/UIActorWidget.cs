/*
 * Holds one callback for the model's creation; a new one replaces it, null clears it.
 */
namespace Holm.Game;

public sealed partial class UIActorWidget
{
    public void SetModelCreateCallBack(Action? callback) => modelCreateCallBack = callback;
}
