using Quorvel.Game.Sdk;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>One player with a profile plays on two machines in turn.</summary>
public sealed class TwoMachinesTests : IDisposable
{
    private const string Profile = "0123456789abcdef0123456789abcdef";

    private readonly GameServer _server = new(PlayerStore.InMemory());
    private readonly Installation _first = new(), _second = new();

    public TwoMachinesTests()
    {
        _second.Inherit("");
        SocialManager.FBSetUserID(Profile);
        Start(_first);
        new CSFacebookConnect(DataSyncType.ClientToServer).Send(false);
        Installation.WaitUntil(() => CachePvp.FacebookId.Length > 0);
        Change(1000, times: 20);
    }

    public void Dispose()
    {
        _first.Dispose();
        _second.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void What_was_done_last_on_one_is_there_on_the_other(int changes)
    {
        _first.Quit();
        for (var turn = 0; turn < 4; turn++)
        {
            var machine = turn % 2 == 0 ? _second : _first;
            Start(machine);
            Assert.Equal(1000 + turn, CacheGame.GetTotalCoin());
            Change(1001 + turn, changes);
            machine.Quit();
        }
    }

    [Fact]
    public void A_prize_that_one_fetched_and_never_told_of_comes_to_the_other()
    {
        var player = PublicView.IdOf(CachePvp.Code)!.Value;
        _ = _server.Do(() => _server.Get<MailBox>().Send(player, new QuorvelMail { message = "Prize", items = [new(QuorvelMail.ITEM_GEM, 50)] }));
        SCMail.Ask();
        Installation.WaitUntil(() => HasPrize());
        _first.Quit();

        Start(_second);
        Assert.False(HasPrize());
        SCMail.Ask();
        Installation.WaitUntil(() => HasPrize());

        static bool HasPrize() => DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail.message == "Prize");
    }

    private void Start(Installation machine)
    {
        machine.Start(new BreakingLink(_server));
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.sequence == CachePvp.sequence);
        SocialManager.FBSetUserID(Profile);
    }

    private static void Change(int gold, int times)
    {
        CacheGame.SetTotalCoinRuvoQB(gold);
        for (var i = 0; i < times; i++) PvpUtil.SendUpdatePlayer("Test", "");
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.sequence == CachePvp.sequence);
    }
}
