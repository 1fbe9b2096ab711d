/*
 * Lists two parts of the save under Anniversary4th.SaveKey: the season's login days and special
 * prize, and the thank-you gift's received flag. Within names the cache member that holds each
 * part.
 */
namespace Quorvel.Game.Events;

/// <summary>What of the anniversary goes with the player to every server.</summary>
public sealed class AnniversaryParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("anniversary_season", typeof(Anniversary4thClient), Anniversary4th.SaveKey, nameof(Anniversary4thClient.loginDayRewarded),
            nameof(Anniversary4thClient.isReceivedSpecial))
        {
            Within = nameof(DataEventAnniversay4thCache.Anniversary4ThClient),
        },
        new("anniversary_thanks", typeof(AnniversaryGift), Anniversary4th.SaveKey, nameof(AnniversaryGift.isReceived))
        {
            Within = nameof(DataEventAnniversay4thCache.Anniversary4ThGrateful),
        },
    ];
}
