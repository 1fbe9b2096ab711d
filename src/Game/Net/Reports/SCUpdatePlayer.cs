/*
 * Handles the server's word on the player's state, the counterpart of PvpUtil.SendUpdatePlayer. A
 * successful one that brings a player may first replace the local save, and then refreshes the
 * values in CachePvp. Only after that do the screens hear of it through UpdatePlayerInfo.
 */
namespace Quorvel.Game.Net;

/// <summary>The server has the state, or holds a newer one against it.</summary>
public sealed class SCUpdatePlayer : SCMessage
{
    public Player? player;
    public bool forceUpdate;
    public int sequence;
    public bool showLog;
    public ClientData? clientData;

    public override string GetEvent() => Events.UPDATE_PLAYER;

    public override void OnData()
    {
        // Take has early returns; as a method of its own it still leads on to AskNow after a
        // failed or empty answer.
        Take();
        Login.AskNow();
    }

    private void Take()
    {
        CachePvp.timeFromServer = localTimeString ?? "";
        if (status != SUCCESS)
        {
            if (NetManager.LogsMessages) Notifier.Tell($"SCUpdatePlayer ----- status : {status} - {message}", clickSuccess: false);
            return;
        }
        if (player == null) return;
        QuorvelSkypeLogger.isShowLog = showLog;
        if (forceUpdate) Log.Info("========== Reload Home in force update");
        if (forceUpdate && ServerCopy.TakeOver(player, clientData, CachePvp.Token, sequence, forceClear: false)) ServerCopy.ShowHome(null);
        // Only an answer to the last state sent counts: with ToldState at 8, one that carries 7
        // leaves HeardEdition as it was.
        if (!forceUpdate && sequence == CachePvp.ToldState) CachePvp.HeardEdition = Belongings.Edition;
        Merge(player);
        CachePvp.sCUpdatePlayer = this;
        CSFirstPlayerKillBossCampaign.TellUntold();
        Messages.Send(nameof(EventName.ChangeProperties.UpdatePlayerInfo));
    }

    /// <summary>What others decide: duels, ranks, clan and friends.</summary>
    private static void Merge(Player player)
    {
        CachePvp.Medal = player.medal;
        CachePvp.Win = player.win;
        CachePvp.Lose = player.lose;
        CachePvp.Country = player.country ?? "";
        // A code of two characters or fewer is passed over, and the present one stays.
        if (player.code is { Length: > 2 } code) CachePvp.Code = code;
        CachePvp.SetStandings(player);
        if (CachePvp.OldMyInfo is not { } old) return;
        (old.playerLevel, old.pvp2vs2PlayerLevel, old.pvP2vs2SeasonData) = (CachePvp.PlayerLevel, CachePvp.PlayerLevel2vs2, CachePvp.PvP2vs2SeasonData);
    }
}
