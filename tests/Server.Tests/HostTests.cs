using Microsoft.AspNetCore.Builder;

namespace Quorvel.Server.Tests;

/// <summary>Games that come over the network.</summary>
public sealed class HostTests : IAsyncLifetime
{
    private const string Key = "_secretOfTheTest";

    private readonly GameServer _server = new(PlayerStore.InMemory());
    private WebApplication _host = null!;
    private Uri _address = null!;

    public async Task InitializeAsync()
    {
        _host = Program.Build(new HostSettings { Folder = "", ClientKey = Key, Port = 0 }, _server);
        await _host.StartAsync();
        _address = NetSettings.AddressOf(_host.Urls.Single() + "/quorvel/")!;
    }

    public async Task DisposeAsync()
    {
        await _host.DisposeAsync();
        _server.Dispose();
    }

    [Fact]
    public void The_game_plays_on_a_server_elsewhere()
    {
        NetSettings.ClientKey = Key;
        using var game = new Installation();
        game.Start(new SocketLink(_address));
        Assert.True(CachePvp.Code.Length > 2);
    }
}
