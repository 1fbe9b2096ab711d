using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>What a player has bought and taken on one server, when he comes to another, or to the same after its store came back from a backup.</summary>
public sealed class BelongingsTests : IDisposable
{
    private const int Lane = 1;

    private readonly Meeting _meeting = new();
    private readonly GameServer _other = new(PlayerStore.InMemory());
    private readonly Installation _game = new();
    private GameServer _here = null!;

    private static long Player => long.Parse(CachePvp.Code, System.Globalization.CultureInfo.InvariantCulture);

    private static int Gold => CacheGame.GetTotalCoin() + CacheGame.GetTotalGem();

    public void Dispose()
    {
        _game.Dispose();
        _other.Dispose();
        _meeting.Dispose();
        Simple.Center.Instance.Clear();
    }

    [Theory]
    [InlineData(Belongings.Slayer, false)]
    [InlineData(Belongings.Slayer, true)]
    [InlineData(Belongings.Festival, false)]
    [InlineData(Belongings.Festival, true)]
    [InlineData(Belongings.Tower, false)]
    [InlineData(Belongings.Tower, true)]
    [InlineData(Belongings.Tournament, false)]
    [InlineData(Belongings.Tournament, true)]
    [InlineData(Belongings.Membership, false)]
    [InlineData(Belongings.Membership, true)]
    public async Task Is_neither_sold_nor_paid_again(string kind, bool isRestored)
    {
        await Visit(_meeting.Server);
        _game.Quit();
        var backup = _meeting.StorePath + ".backup";
        await _meeting.Restart(meanwhile: () => File.Copy(_meeting.StorePath, backup));
        await Visit(_meeting.Server);
        Assert.False(IsOpen(kind));
        Buy(kind);
        Settle();
        var before = Gold;
        Claim(kind);
        Settle();
        Assert.NotEqual(before, Gold);

        _game.Quit();
        if (isRestored) await _meeting.Restart(meanwhile: () => File.Copy(backup, _meeting.StorePath, overwrite: true));
        await Visit(isRestored ? _meeting.Server : _other);
        Assert.True(IsOpen(kind));
        before = Gold;
        Claim(kind);
        Settle();
        Assert.Equal(before, Gold);
    }

    [Fact]
    public async Task A_month_has_one_free_surprise()
    {
        await Visit(_meeting.Server);
        Prefs.Together(SurprisePeriod.Monthly.Take);
        IAPPackManager.Instance.listSupriseMonthly = [];
        await Visit(_other);
        Installation.WaitUntil(() => IAPPackManager.Instance.listSupriseMonthly.Count > 0);
        Assert.Equal((1, 0), (WexoCacheGame.GetFreeSurprise(SurprisePeriod.Monthly.Flag), IAPPackManager.Instance.listSupriseMonthly[0].buyNum));
    }

    private static bool IsOpen(string kind) => kind switch
    {
        Belongings.Membership => RoyaltyCache.Runs(Membership.Fire),
        Belongings.Tournament => CachePvp.megaTournamentInfo!.info!.unlockInApp,
        _ => PackOf(kind).buyNum == 0,
    };

    private static ItemShop PackOf(string kind) => kind switch
    {
        Belongings.Slayer => IAPPackManager.Instance.packSupportGold[Lane],
        Belongings.Festival => Simple.Center.Instance.Get<WrapperUpgrade>()!.itemShops[0][Lane],
        _ => WrapperClimbTower.Running!.itemShopAchievement[0][Lane],
    };

    /// <summary>As the store's pages do it.</summary>
    private static void Buy(string kind) => Prefs.Together(() =>
    {
        var (key, item) = ("", "");
        if (kind == Belongings.Membership) RoyaltyCache.Begin("royalty_7_day_sub");
        else if (kind == Belongings.Tournament) (item, _) = (PopupTournamentReward.productID, Owe());
        else Belongings.Buy(key = PackOf(kind).key);
        CachePvp.LogIAPToServer(new CSInApp { transactionID = "bought", key = key, inapp_item = item });

        static bool Owe()
        {
            TournamentDeals.OwePremium();
            return true;
        }
    });

    private void Claim(string kind)
    {
        switch (kind)
        {
            case Belongings.Slayer: BossSlayerTracks.Ask(nameof(ItemTypeEnum.Gold), Lane, 0); break;
            case Belongings.Festival: new CSUpdateUpgradeQuestState { indexPack = Lane }.Ask(); break;
            case Belongings.Tower: new CSClaimRewardAchievementClimb { indexPack = Lane }.Ask(); break;
            case Belongings.Membership: RoyaltyClaim.Fire.Ask([new(ItemTypeEnum.Gold, 10)]); break;
            default:
                TournamentDeals.SendOwedPremium();
                Settle();
                TournamentDeals.Claim(1, isBonus: false, isPremium: true);
                break;
        }
    }

    private void Settle()
    {
        for (var round = 0; round < 3; round++)
        {
            World.Run(0.25);
            _here.Tick().Wait();
        }
        World.Step();
    }

    private async Task Visit(GameServer server)
    {
        _here = server;
        await server.Do(() => server.Get<EventCalendar>().Opened = ["upgrade", "climb_tower"]);
        _game.Quit();
        Simple.Center.Instance.Clear();
        _game.Start(new BreakingLink(server), () => { });
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer != null);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        CacheGame.SetZizurShipIsUnlocked(24, 1);
        CacheGame.SetZizurShipLevelRuvoQB(24, 10);
        PvpUtil.SendUpdatePlayer("level", "test");
        Installation.WaitUntil(() => WrapperClimbTower.Running != null);
        WrapperClimbTower.Running!.client.maxFloor[0] = 3;
        WrapperClimbTower.Running.SendNow();
        await server.Do(() => server.Get<MegaTournament>().OnEnd(Player, new PlayerResult { result = PlayerResult.WIN }));
        new CSMegaTournamentInfo().Send(false);
        Settle();
    }
}
