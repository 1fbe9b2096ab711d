using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.Data.Sqlite;

namespace Quorvel.Server;

/// <summary>Why a host does not start, in one line for whoever runs it.</summary>
public sealed class StartFault(string why) : Exception(why)
{
    /// <summary>None for what is no mistake of theirs.</summary>
    internal static string? Explain(Exception fault, HostSettings? settings) => fault switch
    {
        StartFault => fault.Message,
        IOException { InnerException: AddressInUseException } =>
            $"Port {settings?.Port} is taken, perhaps by another host. QUORVEL_PORT names another one",
        SocketException or IOException { InnerException: SocketException } => $"Port {settings?.Port} cannot be used: {fault.Message}",
        SqliteException => $"The players in {settings?.Folder} cannot be opened: {fault.Message}",
        IOException or UnauthorizedAccessException => fault.Message,
        System.Reflection.TargetInvocationException { InnerException: { } cause } => Explain(cause, settings),
        _ => null,
    };
}
