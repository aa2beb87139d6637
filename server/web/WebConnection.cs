/*
 * Answers a single HTTP request per connection. Read waits until the head and any announced body
 * have arrived, hands the path and parsed query to WebServices, writes the reply and ends the
 * sending side.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Text;

namespace Holm.Server;

/// <summary>One web request and its answer. What a request means stands in its address; a body is passed over.</summary>
internal sealed class WebConnection(Socket socket, WebServices services) : Connection(socket, 64 << 10)
{
    protected override int Read(byte[] received, int length)
    {
        // Bytes may arrive in pieces; without the blank line that closes the head, nothing is
        // handled yet and 0 is returned.
        var end = received.AsSpan(0, length).IndexOf("\r\n\r\n"u8);
        if (end < 0)
            return 0;
        var head = Encoding.ASCII.GetString(received, 0, end).Split("\r\n");
        var bodyLength = head.Skip(1)
            .Select(static line => line.Split(':', 2))
            .FirstOrDefault(static parts => parts[0].Equals("Content-Length", StringComparison.OrdinalIgnoreCase));
        // The body is unused but must have arrived in full. With the head ending at 100 and a
        // length of 20, at least 124 bytes are needed, 4 of them for the blank line.
        if (bodyLength != null && length < end + 4 + int.Parse(bodyLength[1], CultureInfo.InvariantCulture))
            return 0;
        var target = head[0].Split(' ')[1].Split('?', 2);
        var answer = services.Answer(target[0], ParseQuery(target.ElementAtOrDefault(1) ?? ""));
        // Encoded before the header is written, because Content-Length counts bytes, not
        // characters: "é" is 1 character but 2 bytes.
        var body = Encoding.UTF8.GetBytes(answer ?? "");
        var status = answer == null ? "404 Not Found" : "200 OK";
        Socket.Send(
            Encoding.ASCII.GetBytes(
                $"HTTP/1.1 {status}\r\nContent-Type: application/json; charset=utf-8\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"
            )
        );
        Socket.Send(body);
        Socket.Shutdown(SocketShutdown.Send);
        return -1;
    }

    private static Dictionary<string, string> ParseQuery(string query)
    {
        var values = new Dictionary<string, string>();
        foreach (var part in query.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var pair = part.Split('=', 2);
            // A plus becomes a space before unescaping, so that an escaped "%2B" still comes out
            // as a plus. If a name is repeated, its last value wins.
            values[Uri.UnescapeDataString(pair[0])] = Uri.UnescapeDataString((pair.ElementAtOrDefault(1) ?? "").Replace('+', ' '));
        }
        return values;
    }
}
