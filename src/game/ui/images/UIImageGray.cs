[assembly: TemplateElement("UIImageGray", typeof(Holm.Game.UIImageGray))]

namespace Holm.Game;

/// <summary>Takes the colour out of the picture on its object.</summary>
public sealed class UIImageGray : Behaviour
{
    public bool Gray
    {
        get;
        set
        {
            field = value;
            ApplyChange();
        }
    }

    protected override void OnEnable() => ApplyChange();

    private void ApplyChange() => UISpriteHelper.Instance.SetGray(GetComponent<Image>(), Gray);
}
