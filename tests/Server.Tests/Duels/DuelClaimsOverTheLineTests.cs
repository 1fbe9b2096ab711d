using System.Text.Json;
using Quorvel.Game.Events;
using Quorvel.Game.Modes;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>What duels have won, and a line that breaks between the server's yes and its arrival.</summary>
public sealed class DuelClaimsOverTheLineTests : IDisposable
{
    private readonly GameServer _server = new(PlayerStore.InMemory());
    private readonly Installation _game = new();

    public void Dispose()
    {
        _game.Dispose();
        _server.Dispose();
    }

    [Fact]
    public async Task A_chest_and_the_prizes_of_both_seasons_are_paid_once_by_the_next_start()
    {
        var line = new BreakingLink(_server);
        _game.Start(line);
        await _server.Do(() => Earn(long.Parse(CachePvp.Code)));
        var (gold, gems) = (CachePvp.GetGold(), CachePvp.GetGem());

        line.LosesWhatIsTold = true;
        DuelClaims.AskForChest(0);
        DuelClaims.DuelSeason.Ask(new CSPvPSessionRewardedClaim());
        DuelClaims.TeamSeason.Ask(new CSCoopPvPSeasonRewardedClaim());
        Installation.WaitUntil(() => Answers(line) == 3);
        line.Break();
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
        Assert.Equal((gold, gems), (CachePvp.GetGold(), CachePvp.GetGem()));
        _game.Quit();

        foreach (var answers in new[] { 3, 0 })
        {
            line = new BreakingLink(_server);
            _game.Start(line);
            Installation.WaitUntil(() => line.Heard.Contains(Events.PVP_REWARD_INFO) && Answers(line) == answers);
            var isAnswered = false;
            TimeServer.Get(() => isAnswered = true);
            Installation.WaitUntil(() => isAnswered);
            Assert.Equal((answers, gems + 12), (Answers(line), CachePvp.GetGem()));
            Assert.InRange(CachePvp.GetGold(), gold + 1000, gold + 3000);
            Assert.Equal([0], CachePvp.PlayerLevel.claimReward);
            _game.Quit();
        }
    }

    [Fact]
    public async Task Prizes_of_the_tournament_and_the_competition_are_paid_by_the_next_login_without_a_look_at_either()
    {
        var line = new BreakingLink(_server);
        _game.Start(line);
        var player = long.Parse(CachePvp.Code);
        await _server.Do(() =>
        {
            var entry = new TournamentEntry { Run = Period.Weekly.RunAt(_server.Now), Milestones = [new() { win = 3 }] };
            _server.Players.Run("INSERT INTO tournament VALUES ($0, $1)", player, JsonSerializer.Serialize(entry, Wire.Options));
            _server.Players.Run("INSERT INTO competition_prize (player, season, place, told) VALUES ($0, 1, 64, 1)", player);
        });
        var gems = CachePvp.GetGem();
        line.LosesWhatIsTold = true;
        TournamentDeals.Claim(3, isBonus: false, isPremium: false);
        CompetitionClaims.AskForSeason(1);
        Installation.WaitUntil(() => line.Heard.Contains(Events.MEGA_TOURNAMENT_CLAIM) && line.Heard.Contains(Events.PVP_COMPETITION_UPDATE_REWARD));
        line.Break();
        _game.Quit();
        Assert.Equal(gems, CachePvp.GetGem());

        _game.Start(new BreakingLink(_server));
        Installation.WaitUntil(() => OpenRequests.Count == 0);
        Assert.Equal(gems + 110, CachePvp.GetGem());
    }

    [Fact]
    public void Scores_that_decide_a_match_or_a_prize_and_came_without_a_line_are_told_on_the_next_one()
    {
        var line = new BreakingLink(_server);
        _game.Start(line);
        line.Break();
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
        foreach (var mode in (ModeRules[])[new CompetitionRules(), new EndlessRules()]) mode.TellScore();
        new WrapperUpgrade().UpdateMissionScore(0, 7);
        Assert.True(OpenRequests.Count >= 3);

        line.Open(NetManager.Instance);
        Installation.WaitUntil(() => OpenRequests.Count == 0);
        Assert.Equal(3,
            line.Sent.Count(name => name is Events.PVP_COMPETITION_UPDATE_SCORE or Events.ENDLESS_UPDATE or Events.UPGRADE_EVENT_UPDATE_LEADERBOARD));
    }

    private void Earn(long player)
    {
        var account = Account.Find(_server.Players, player)!;
        account.Record.playerLevel = new PlayerLevel { trophy = 7 };
        account.Save(_server.Players);
        foreach (var (kind, gems) in new[] { (MatchKind.Duel, 5), (MatchKind.Teams, 7) })
            _server.Players.Run("INSERT INTO debt (player, kind, run, prize) VALUES ($0, $1, 60, $2)", player, $"duel {kind}",
                JsonSerializer.Serialize<RewardInfo[]>([new(ItemTypeEnum.Gem, gems)], Wire.Options));
    }

    private static int Answers(BreakingLink line) =>
        line.Heard.Count(name => name is Events.PVP_CLAIM_DAILY_REWARD or Events.PVP_SESSION_REWARDED_CLAIM or Events.COOP_PVP_SEASON_REWARD_CLAIM);
}
