using System.Net;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Quorvel.Server;

/// <summary>Hosts the game server for several players: games meet here over WebSockets.</summary>
public static class Program
{
    private const int MostPlayers = 5000;

    public static async Task Main()
    {
        var settings = HostSettings.Read();
        using var server = new GameServer(PlayerStore.Open(Path.Combine(settings.Folder, "server.db"))) { Configurations = settings.ReadConfigurations() };
        await using var host = Build(settings, server);
        await host.StartAsync().ConfigureAwait(false);
        Log.Info($"Listening on port {settings.Port}, {(settings.Certificate == null ? "for games on this machine" : "encrypted")}. Players are kept in {settings.Folder}");
        await host.WaitForShutdownAsync().ConfigureAwait(false);
    }

    public static WebApplication Build(HostSettings settings, GameServer server)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
        {
            kestrel.Limits.MaxConcurrentUpgradedConnections = MostPlayers;
            if (settings.Certificate == null) kestrel.Listen(IPAddress.Loopback, settings.Port);
            else kestrel.ListenAnyIP(settings.Port, at => at.UseHttps(X509CertificateLoader.LoadPkcs12FromFile(settings.Certificate, settings.CertificatePassword)));
        });
        var host = builder.Build();
        host.UseWebSockets();
        ContentRoutes.Map(host, settings.Folder);
        host.Map("/quorvel/", async (HttpContext context) =>
        {
            if (Door.Check(context.Request, settings.ClientKey) is var refusal and not 0)
            {
                context.Response.StatusCode = refusal;
                return;
            }
            using var socket = await context.WebSockets.AcceptWebSocketAsync().ConfigureAwait(false);
            await new SocketLine(server, socket).Run().ConfigureAwait(false);
        });
        WebRoutes.Map(host, settings.Folder);
        return host;
    }
}
