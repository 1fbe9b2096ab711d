namespace Quorvel.Game.Modes;

/// <summary>Prizes that wait for the server's word. Each is asked for once, and granted when the word comes, whether or not its screen is still there.</summary>
public sealed class CompetitionClaims
{
    private static readonly PerRun<CompetitionClaims?> Current = new(() => null);

    private readonly string _line = Handshake.Session;

    /// <summary>What was asked on a line that has broken is never answered.</summary>
    public static CompetitionClaims Now => Current.Value is { } known && known._line == Handshake.Session ? known : Current.Value = new CompetitionClaims();

    public Claim Season { get; } = new(Where_SourceSink.SeasonReward);
    public Claim Bets { get; } = new(Where_SourceSink.PvpCompetitonGuess);

    public sealed class Claim(Where_SourceSink where)
    {
        private List<RewardInfo>? _waiting;

        public void Ask(List<RewardInfo>? rewards, CSMessage request)
        {
            if (_waiting != null) return;
            _waiting = [.. rewards ?? []];
            request.Send(false);
        }

        internal void Forget() => _waiting = null;

        /// <summary>False when nothing was to be paid.</summary>
        internal bool Grant()
        {
            var rewards = _waiting;
            _waiting = null;
            if (rewards is not { Count: > 0 }) return false;
            DuelClaims.Grant([.. rewards.Select(reward => reward.CreateRewardClaim()).OfType<object>()], Why_SourceSink.PvpCompetiton, where);
            return true;
        }
    }
}
