using System.Net;
using System.Net.Sockets;

namespace Vivevu.Play;

/// <summary>
/// Keeps the system from giving a free port to another program while its server is off. Only Linux lets a server listen on a port
/// that is held like this; elsewhere the port is just remembered.
/// </summary>
public sealed class PortReservation : IDisposable
{
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

    public PortReservation()
    {
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        Port = ((IPEndPoint)socket.LocalEndPoint!).Port;

        if (!OperatingSystem.IsLinux())
            socket.Dispose();
    }

    public int Port { get; }

    public void Dispose() => socket.Dispose();
}
