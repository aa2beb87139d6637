/*
 * Hands ChargeMgr an answer that arrived well but carries an error code, and reads the server's
 * text from the tip on the screen.
 */
using Holm.Game.Tests.UI;

namespace Holm.Game.Tests.Shop;

public sealed class OrderTests : IDisposable
{
    private readonly UIStage m_stage = new();

    public void Dispose() => m_stage.Dispose();

    [Fact]
    public void Why_an_order_failed_is_said_in_the_servers_words()
    {
        new ChargeMgr().OnCreateOrder(CSMsgResult.NoError, """{ "ret": 1476400035, "info": "Is the disk full?" }""");
        m_stage.Wait(0.1f);
        Assert.Equal("Is the disk full?", UIStage.Read("m_textTip"));
    }
}
