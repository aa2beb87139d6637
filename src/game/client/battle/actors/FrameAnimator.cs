namespace Holm.Game;

public sealed class FrameAnimator : ActorAnimator;
