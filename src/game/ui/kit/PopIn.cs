namespace Holm.Game;

public static class PopIn
{
    public const float Seconds = 0.3f;

    /// <summary>A bubble springs up from nothing, also while the battle is paused.</summary>
    public static void Play(Transform bubble)
    {
        Tween.Cancel(bubble.sceneObject);
        bubble.localScale = Vector3.zero;
        Tween.Scale(bubble.sceneObject, Vector3.one, Seconds).SetEase(Ease.OutBack).SetIgnoreTimeScale();
    }
}
