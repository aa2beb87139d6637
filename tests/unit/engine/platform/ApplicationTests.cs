/*
 * Checks that OpenAddress answers false to a file address, a bare path, an option and a mail
 * address.
 */
namespace Holm.Engine.Tests;

public sealed class ApplicationTests : EngineTest
{
    [Theory]
    [InlineData("file:///bin/sh")]
    [InlineData("/bin/sh")]
    [InlineData("--help")]
    [InlineData("mailto:a@b.c")]
    public void Only_web_pages_are_opened(string address) => Assert.False(Application.OpenAddress(address));
}
