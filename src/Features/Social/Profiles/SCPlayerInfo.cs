namespace Quorvel.Game.Social;

/// <summary>Another player's whole record; none when there is no such player.</summary>
public sealed class SCPlayerInfo : SCMessage
{
    /// <summary>Sent with the record; the sender is this answer, and the recipient its status.</summary>
    public static readonly News<Player?> Heard = PlayerRow.ProfileTold;

    public Player? player;
    public ClientPilotData? pilotData;

    public override string GetEvent() => Net.Events.PLAYER_INFO;

    public override void OnData()
    {
        player?.Pilot = pilotData;
        if (player != null || PopupStageManager.Current?.IsAssignableTo(typeof(IFindsPlayers)) == true)
            Messages.Send(Heard, player, this, recipient: status);
        else if (PopupStageManager.isTop(typeof(PopupFriendsRequest))) Notifier.Tell(ScriptLocalization.msg_player_not_exist, false, 1.5f);
        else Notifier.Tell(ScriptLocalization.msg_account_deleted, true);
    }
}

/// <summary>Opens the profile for any row that is tapped, in whatever scene has popups.</summary>
public sealed class ProfileOpener : MorvaneGame.Tools.PersistentSingleton<ProfileOpener>
{
    protected override void OnEnable() => Listen(PlayerRow.ProfileAsked, message =>
        PopupRegistry.Current?.GetPopup<PopupShowProfile>()?.ShowProfile(message.Data, showClanButton: true, showPopup: true, isReplace: false));
}
