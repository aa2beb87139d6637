/*
 * Checks over real loopback sockets that a client can reach a relay by host name, and that a
 * UdpSocket passes on datagrams of its server while dropping those of others. Both tests run on a
 * thread of their own with a TestDriver. Nothing arrives by itself: each test polls Update inside
 * a spin wait that gives up after five seconds.
 */
using System.Net;
using System.Net.Sockets;
using Holm.Server;

namespace Holm.Battle.Tests;

public class UdpSocketTests
{
    /// <summary>On many machines this name leads to an address of IPv6 first, where this relay doesn't listen.</summary>
    [Fact]
    public void A_client_logs_into_a_running_relay()
    {
        var driver = new TestDriver { Time = 100 };
        OwnThread.Run(
            driver,
            () =>
            {
                // Port 0 lets the system pick a free port, so the client must ask relay.Port for
                // the real one.
                using var relay = new RelayHost(System.Net.IPAddress.Loopback, 0);
                Assert.True(relay.OpenRoom(1, 2, [3], isSlow: false));
                var client = new BattleClient();
                Assert.True(client.Connect(0.03, new RelayFrameDataSet(30), "localhost", relay.Port, 1, 2, 3, 2, 15));

                Assert.True(
                    SpinWait.SpinUntil(
                        () =>
                        {
                            // The test moves the driver's time by hand, 0.01 for each poll.
                            driver.Time += 0.01;
                            client.Update();
                            return client.IsConnected;
                        },
                        5000
                    )
                );
                client.Destroy();
            }
        );
    }

    [Fact]
    public void Only_the_servers_datagrams_arrive() =>
        OwnThread.Run(
            new TestDriver(),
            () =>
            {
                using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
                using var stranger = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
                var received = new List<byte>();
                var socket = new UdpSocket();
                socket.SetHandleRead((data, length, _) => received.AddRange(data[..length]));
                // The callback sends one byte, from which the server learns the socket's own
                // address.
                Assert.True(socket.Create("127.0.0.1", 0, ((IPEndPoint)server.Client.LocalEndPoint!).Port, () => socket.SendTo([1], 0, 1)));
                IPEndPoint? address = null;
                server.Receive(ref address);

                // The stranger goes first on purpose: if its 7 got through, it would end the wait
                // and break the comparison below. The empty datagram must neither add bytes nor
                // keep the next one from arriving.
                stranger.Send([7], address);
                server.Send([], address);
                server.Send([8, 9], address);
                Assert.True(
                    SpinWait.SpinUntil(
                        () =>
                        {
                            socket.Update();
                            return received.Count > 0;
                        },
                        5000
                    )
                );
                Assert.Equal([8, 9], received);
                socket.Close();
            }
        );
}
