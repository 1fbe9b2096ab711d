namespace Quorvel.Game.Modes;

/// <summary>A request that may lead to a match: it says how strong the player is, and proposes the waves.</summary>
public abstract class MatchRequest : CSMessage
{
    public const int ACCEPT = 0, DENIED = 1;

    public int spaceship, waveCacheIndex, power, tier;
    public string waveCacheData;

    /// <param name="kind">Of the match.</param>
    /// <param name="waves">The kind whose waves it proposes.</param>
    /// <param name="tellsState">The server pairs and checks the bet by what it knows of the player, so that goes up first.</param>
    protected MatchRequest(int kind, int waves, bool tellsState)
    {
        TellShip(kind);
        if (tellsState && kind == MatchKind.Teams) ConnectManager.Instance.HandShake();
        if (tellsState) PvpUtil.SendUpdatePlayer("", "");
        spaceship = kind == MatchKind.Tournament && tellsState ? CacheGame.GetZizurShipTournament() : CacheGame.GetZizurShipUserSelected();
        (waveCacheIndex, waveCacheData) = (PvPDataHelper.Instance.GetMyWaveCacheIndex(waves), PvPDataHelper.Instance.GetMyDataString(waves));

        // Another lobby's mode may still be chosen.
        var mode = kind == MatchKind.Tournament ? GameContext.ModeGamePlay.Tournament : GameContext.ModeGamePlay.pvp;
        (power, tier) = CacheGame.GetPowerOfSquad(ModeRules.Of(mode));
    }

    // Others are told of the ship that begins, wherever it was chosen.
    private static void TellShip(int kind)
    {
        if (DuelScreens.SquadOf(kind).AircraftType is not (> 0 and var ship)) return;
        if (kind == MatchKind.Tournament) CacheGame.SetZizurShipTournament(ship);
        else CacheGame.SetZizurShipUserSelected(ship);
    }
}
