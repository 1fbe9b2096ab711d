namespace Quorvel.Server.Tests;

public sealed class StoreIdentityTests : IDisposable
{
    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    [Fact]
    public async Task A_server_is_the_same_after_a_restart_and_from_a_backup_and_no_other_is()
    {
        var id = await IdTold(_meeting.Server);
        Assert.Matches("^[0-9a-f]{32}$", id);
        await _meeting.Server.Get<StoreCopies>().Take();
        await _meeting.Restart();
        Assert.Equal(id, await IdTold(_meeting.Server));

        await _meeting.Restart(meanwhile: () => File.Copy(StoreCopies.CopyOf(_meeting.StorePath), _meeting.StorePath, overwrite: true));
        Assert.Equal(id, await IdTold(_meeting.Server));

        using var other = new GameServer(PlayerStore.InMemory());
        Assert.NotEqual(id, await IdTold(other));
    }

    [Fact]
    public async Task One_that_a_rescue_has_not_found_is_made_anew_and_kept()
    {
        await _meeting.Server.Do(() => _meeting.Server.Players.Run("DELETE FROM identity"));
        var id = await IdTold(_meeting.Server);
        await _meeting.Restart();
        Assert.Equal((32, id), (id.Length, await IdTold(_meeting.Server)));
    }

    /// <summary>What the first word of a new line says.</summary>
    private static async Task<string> IdTold(GameServer server)
    {
        var told = new TaskCompletionSource<string>();
        var line = new Session((_, body) => told.TrySetResult(((SCSessionInfo)Wire.Read(typeof(SCSessionInfo), body)!).serverId ?? ""), _ => { });
        await server.Welcome(line);
        return await told.Task.WaitAsync(TimeSpan.FromSeconds(20));
    }
}
