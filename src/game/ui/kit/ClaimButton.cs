[assembly: TemplateElement("Claim", typeof(Holm.Game.ClaimButton))]

namespace Holm.Game;

/// <summary>Where a goal stands, in the order in which a list shows them.</summary>
public enum ClaimState
{
    Claim,
    Go,
    Locked,
    Done,
}

/// <summary>The one button of a goal. A locked one still takes taps, to say why; one that is done is only a tick.</summary>
public sealed class ClaimButton : UIButton
{
    public Text Caption { get; set; } = null!;
    public SceneObject DoneMark { get; set; } = null!;
    public SceneObject RedDot { get; set; } = null!;
    public ClaimState State { get; private set; }

    public static ClaimState StateOf(bool isClaimed, bool isReached, bool canGo = false)
    {
        if (isClaimed)
            return ClaimState.Done;
        if (isReached)
            return ClaimState.Claim;
        return canGo ? ClaimState.Go : ClaimState.Locked;
    }

    public void SetState(ClaimState state, string? caption = null)
    {
        State = state;
        var isDone = state == ClaimState.Done;
        interactable = !isDone;
        DoneMark.SetActive(isDone);
        RedDot.SetActive(state == ClaimState.Claim);
        Caption.sceneObject.SetActive(!isDone);
        Caption.text = caption ?? G.R(state == ClaimState.Go ? Texts.Common.Go : Texts.Kit.Claim);

        UICommonCfg.SetAlpha(targetImage, !isDone);
        UICommonCfg.SetSprite(
            targetImage,
            state switch
            {
                ClaimState.Claim => "btn-primary",
                ClaimState.Go => "btn-secondary",
                _ => DisabledLook,
            }
        );
    }
}
