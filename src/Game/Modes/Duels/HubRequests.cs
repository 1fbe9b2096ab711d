namespace Quorvel.Game.Modes
{
    /// <summary>Asks whether this version of the game may duel.</summary>
    public sealed class CSCanPlayPVP : CSMessage
    {
        public int version = 15;

        public override string GetEvent() => Net.Events.CAN_PLAY_PVP;
    }

    /// <summary>When the season of two against two runs.</summary>
    public sealed partial class PvP2vs2TournamentInfo
    {
        public const int END = 0, START = 1;

        public int state;
        public long startTimeRemain, endTimeRemain;
    }

    public sealed class SCCoopPvPTournamentInfo : SCMessage
    {
        public PvP2vs2TournamentInfo? info;

        public override string GetEvent() => Net.Events.COOP_PVP_TOURNAMENT_INFO;

        public override void OnData() => Messages.Send(nameof(EventName.PVP.CoopPvPTournamentInfo), this, CachePvp.coopPvPTournamentInfo = this);
    }

    public sealed partial class OnlineManagerYarrokm
    {
        public static Mp.Pvp.ExtraPopup currentExtraPopup { get; set; }
    }
}

namespace Quorvel.Game.Net
{
    public static partial class CachePvp
    {
        public static SCCoopPvPTournamentInfo? coopPvPTournamentInfo { get; set; }
    }
}

namespace Mp.Pvp
{
    /// <summary>Which lobby of the online modes is open.</summary>
    public enum ExtraPopup { home = 0, pvp = 1, _2v2 = 2, tournament = 3 }
}
