using System.CommandLine;
using System.Net;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Quorvel.Game.Data;

namespace Quorvel.Server;

/// <summary>Hosts the game server for several players: games meet here over WebSockets.</summary>
public static class Program
{
    // What a connection may send ahead of what is being read.
    private const int ReadAhead = 64 << 10;

    /// <returns>1 when it does not start.</returns>
    public static int Main(string[] arguments)
    {
        if (OperatingSystem.IsWindows()) Console.OutputEncoding = System.Text.Encoding.UTF8;
        var words = new RootCommand("Hosts Quorvel for several players, until it is stopped. Its settings stand in the environment: QUORVEL_PORT, "
            + "QUORVEL_SERVER_DATA (the folder of its players), QUORVEL_RELAY_PORT, QUORVEL_CLIENT_KEY, QUORVEL_CERTIFICATE and "
            + "QUORVEL_CERTIFICATE_PASSWORD.");
        words.SetAction(_ => Start().GetAwaiter().GetResult());
        return CommandLine.Run(words, arguments);
    }

    private static async Task<int> Start()
    {
        Log.Shape = new HostLog().Write;
        HostSettings? settings = null;
        try
        {
            GameDate.TakeFromSettings();
            settings = HostSettings.Read();
            await Run(settings).ConfigureAwait(false);
            return 0;
        }
        catch (Exception e) when (StartFault.Explain(e, settings) is { } why)
        {
            Log.Error(why);
            return 1;
        }
    }

    private static async Task Run(HostSettings settings)
    {
        using var folder = HostSettings.Hold(settings.Folder);
        using var server = new GameServer(PlayerStore.Open(Path.Combine(settings.Folder, "server.db")), new ServerContent(settings.Folder));
        await using var host = Build(settings, server);
        await host.StartAsync().ConfigureAwait(false);
        Log.Info(
            $"Listening on port {new Uri(host.Urls.First()).Port}, {(settings.Certificate == null ? "for games on this machine" : "encrypted")}. Players "
            + $"are kept in {settings.Folder}");
        await host.WaitForShutdownAsync().ConfigureAwait(false);
    }

    public static WebApplication Build(HostSettings settings, GameServer server)
    {
        server.RelayAt = new IPEndPoint(settings.Certificate == null ? IPAddress.Loopback : IPAddress.IPv6Any, settings.RelayPort);
        var certificate = settings.Certificate == null ? null : new HostCertificate(settings.Certificate, settings.CertificatePassword);
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseSockets(sockets => sockets.MaxReadBufferSize = ReadAhead).UseKestrelHttpsConfiguration()
            .ConfigureKestrel(kestrel => Listen(kestrel, settings, certificate));
        var host = builder.Build();
        if (certificate != null) WarnDaily(certificate, host);
        host.Use((context, next) =>
        {
            context.Features.Get<Admission.Pass>()?.Hear();
            return next(context);
        });
        host.UseWebSockets();
        ContentRoutes.Map(host, settings.Folder);
        host.Map("/quorvel/", async (HttpContext context) =>
        {
            var isStopping = host.Lifetime.ApplicationStopping.IsCancellationRequested;
            if ((isStopping ? StatusCodes.Status503ServiceUnavailable : Door.Check(context.Request, settings.ClientKey)) is var refusal and not 0)
            {
                context.Response.StatusCode = refusal;
                return;
            }
            var stream = await Door.Open(context).ConfigureAwait(false);
            // The line has pings of its own.
            using var socket = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true, KeepAliveInterval = TimeSpan.Zero });
            var query = context.Request.Query;
            await new SocketLine(server, socket, stream, context.Features.GetRequiredFeature<Admission.Pass>(), context.Connection.RemoteIpAddress!,
                SpriteNameConst.LanguageWithFlag(query[Words.HandshakeEntry]), query["session"], query["version"]!)
                .Run(host.Lifetime.ApplicationStopping).ConfigureAwait(false);
        });
        WebRoutes.Map(host, settings.Folder);
        return host;
    }

    private static void WarnDaily(HostCertificate certificate, WebApplication host)
    {
        certificate.WarnOfItsEnd();
        var day = TimeSpan.FromDays(1);
        var timer = new Timer(_ => certificate.WarnOfItsEnd(), null, day, day);
        host.Lifetime.ApplicationStopped.Register(timer.Dispose);
    }

    private static void Listen(KestrelServerOptions kestrel, HostSettings settings, HostCertificate? certificate)
    {
        var admission = new Admission(settings.Limits);
        kestrel.Limits.KeepAliveTimeout = kestrel.Limits.RequestHeadersTimeout = settings.Limits.TimeToLogIn;
        if (certificate == null) kestrel.Listen(IPAddress.Loopback, settings.Port, Guard);
        else
            kestrel.ListenAnyIP(settings.Port, at =>
            {
                Guard(at);
                ConnectionDelegate afterEncryption = null!;
                at.Use(next => async line =>
                {
                    var isPlain = await OwnMachine.SpeaksPlainly(line, settings.Limits.TimeToLogIn).ConfigureAwait(false);
                    await (isPlain ? afterEncryption : next)(line).ConfigureAwait(false);
                });
                at.UseHttps(new TlsHandshakeCallbackOptions { OnConnection = _ => ValueTask.FromResult(certificate.Options) });
                at.Use(next => afterEncryption = next);
            });

        // Before a single byte is read, and with one line a connection.
        void Guard(ListenOptions at)
        {
            at.Protocols = HttpProtocols.Http1;
            at.Use(next => async (ConnectionContext connection) =>
            {
                using var pass = admission.Admit(((IPEndPoint)connection.RemoteEndPoint!).Address, connection.Abort);
                if (pass == null) return;
                connection.Features.Set(pass);
                await next(connection).ConfigureAwait(false);
            });
        }
    }
}
