/*
 * Puts the Thanksgiving event into a made-up running state and opens one of its popups. Show
 * splits the name into popup and tab, Start sends a sample server message through OnData, and then
 * the popup opens, so the data is there before anything draws it. The two popups that need
 * arguments are built here, while those in Popups go to ChristmasExhibits.Open with their whole
 * name. An unknown name returns false before any state changes.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>
/// Thanksgiving in the middle of its run. A popup's name, with a tab after a dash where it has some: PopupThanksgiving2023-farm. PopupRecieveEgg-3 breaks that
/// egg.
/// </summary>
public sealed class FeastExhibits : IExhibitFamily
{
    private static readonly string[] Popups =
    [
        nameof(PopupThanksgiving2023), nameof(PopupBasketThanksgiving), nameof(Popup_Thanksgiving_BattlePass), nameof(Popup_Thanksgiving_SkipShop),
        nameof(Popup_Thanksgiving_TicketShop),
    ];

    public bool Show(string name)
    {
        // A name with two dashes doesn't fit the two-part pattern, so it stays whole and matches
        // no popup.
        var (popup, part) = name.Split('-') is [var first, var second] ? (first, second) : (name, "");
        if (popup is nameof(PopupThanksgivingOpenCard) or nameof(PopupRecieveEgg))
        {
            Start();
            // The first character after the dash is the egg: '3' - '0' gives 3. Without a part it
            // is egg 2.
            if (popup == nameof(PopupRecieveEgg)) PopupRoom.Open().GetPopup<PopupRecieveEgg>()!.InitEgg(part.Length > 0 ? part[0] - '0' : 2).ShowPopup();
            else PopupRoom.Open().GetPopup<PopupThanksgivingOpenCard>()!.SetData(3, PopupThanksgivingOpenCard.CardsForSale, 1).ShowPopup();
            return true;
        }

        if (!Popups.Contains(popup)) return false;
        Start();
        return ChristmasExhibits.Open(name);
    }

    /// <summary>
    /// The server time is in milliseconds, but the nests' end times are in seconds, as moments and
    /// not as durations.
    /// </summary>
    private static void Start() => new SCThanksgiving2023
    {
        timeServer = TimeServer.totalSeconds * 1000,
        client = new()
        {
            forceUpdate = true, remainTimeEnd = ChristmasExhibits.SecondsLeft, day = (int)TimeServer.ToDay, bullets = 24, chickens = 6, chickenThighs = 640,
            maxLvBossFight = 2, ticketSkipBossFight = 15,
            ticketBossFight = [3, 1, 2, 0, 0], eggArr = [2, 1, 1, 0, 0, 1], progressMission = [2, 240, 1, 4, 800, 3], stageMission = [1, 1, 0, 2, 0, 2],
            progressCollection = [1, 1, 0, 1, 1, 1, 0, 1, 1, .. new int[36]],
            battlePass = new() { scoreCurrent = 640 },
            nestArr =
            [
                new(NestInfo.Hatched, 0, 1), new(NestInfo.HatchingForTickets, TimeServer.totalSeconds + 9000, 3),
                new(NestInfo.HatchingForVideo, TimeServer.totalSeconds + 400, 0),
                new(NestInfo.Idle, 0, NestInfo.NoEgg), new(NestInfo.Idle, 0, NestInfo.NoEgg),
            ],
        },
    }.OnData();
}
