using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Vivevu.Tests.Assets;

/// <summary>A small real web server that hands out files, or misbehaves as told.</summary>
internal sealed class FileServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public FileServer()
    {
        listener.Start();
        _ = Task.Run(Serve);
    }

    public string Address => $"http://{listener.LocalEndpoint}";

    /// <summary>Files by their path. Those that aren't here answer 404.</summary>
    public ConcurrentDictionary<string, byte[]> Files { get; } = new();

    public ConcurrentQueue<string> Requests { get; } = new();

    /// <summary>The header lines of all requests.</summary>
    public ConcurrentQueue<string> Headers { get; } = new();

    public ConcurrentQueue<string> Bodies { get; } = new();

    /// <summary>Breaks the connection in the middle of a file so many times.</summary>
    public int Cuts { get; set; }

    /// <summary>Takes requests and never answers them.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Holds all answers back until it is set.</summary>
    public ManualResetEventSlim Gate { get; } = new(true);

    public void Dispose() => listener.Stop();

    private async Task Serve()
    {
        try
        {
            while (true)
            {
                var client = await listener.AcceptTcpClientAsync();
                _ = Task.Run(() => Answer(client));
            }
        }
        catch (SocketException)
        {
            // The listener was stopped.
        }
        catch (ObjectDisposedException)
        {
        }
    }

    private void Answer(TcpClient client)
    {
        var stream = client.GetStream();
        var reader = new StreamReader(stream, Encoding.ASCII);
        var path = reader.ReadLine()!.Split(' ')[1];

        var bodyLength = 0;

        while (reader.ReadLine() is { Length: > 0 } header)
        {
            Headers.Enqueue(header);

            if (header.Split(": ") is ["Content-Length", var length])
                bodyLength = int.Parse(length);
        }

        // Closing with a body unread would reset the connection.
        if (bodyLength > 0)
        {
            var body = new char[bodyLength];
            reader.ReadBlock(body);
            Bodies.Enqueue(new string(body));
        }

        Requests.Enqueue(path);

        if (IsSilent)
            return;

        Gate.Wait();
        var isThere = Files.TryGetValue(path, out var file);
        file ??= "nothing here"u8.ToArray();
        var status = isThere ? "200 OK" : "404 Not Found";
        stream.Write(
            Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {file.Length}\r\nX-Request-Id: 7\r\nConnection: close\r\n\r\n"));
        stream.Write(Cuts-- > 0 ? file.AsSpan(0, file.Length / 2) : file);
        client.Close();
    }
}
