/*
 * Takes the server's answer about a tied account into CachePvp. SCAppCenterConnect and
 * SCFacebookConnect both go through AccountLink.TakeOver, which stores identity and standings
 * before it sends LoggedFacebook, so that listeners find the new values.
 */
namespace Quorvel.Game.Net;

public sealed class SCAppCenterConnect : SCMessage
{
    public Player? player;
    public string? token;

    public override string GetEvent() => Events.GAMECENTER_CONNECT;

    public override void OnData() => AccountLink.TakeOver(this, player, token);
}

/// <summary>What both kinds of links bring.</summary>
internal static class AccountLink
{
    /// <summary>
    /// True means that player was not null and has been taken over; SCFacebookConnect relies on it
    /// before it reads player further.
    /// </summary>
    public static bool TakeOver(SCMessage answer, Player? player, string? token)
    {
        if (answer.status != SCMessage.SUCCESS || player == null)
        {
            if (NetManager.LogsMessages)
                Notifier.Tell($"{answer.GetType().Name} {(answer is SCAppCenterConnect ? "----" : "-----")} status : {answer.status} - {answer.message}",
                    clickSuccess: false);
            return false;
        }
        // An answer without a token keeps the one in use.
        if (!string.IsNullOrEmpty(token)) CachePvp.Token = token;
        if (player.code is { Length: > 2 } code) CachePvp.Code = code;
        (CachePvp.Name, CachePvp.GamecenterId) = (CachePvp.Output(player.name ?? ""), player.appCenterId ?? "");
        CachePvp.SetStandings(player);
        CSSCInitManager.Instance?.SendOnlineMode();
        Messages.Send(nameof(EventName.LoginFacebook.LoggedFacebook));
        SocialManager.SetFriendsFacebookToServer();
        return true;
    }
}
