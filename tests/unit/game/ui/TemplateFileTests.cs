namespace Holm.Game.Tests.UI;

public sealed class TemplateFileTests
{
    [Fact]
    public void Every_template_can_be_built()
    {
        using var stage = new UIStage();
        Assert.NotEmpty(Templates.names);
        var errors = Templates.names.Select(name => Record.Exception(() => Templates.Create(name))?.Message).OfType<string>();
        Assert.Empty(errors);
    }
}
