/*
 * Shows the tournament's popups, by name, on an invented run. Show only picks an action; the
 * action calls Room, which fills CachePvp before it opens the popup room, so that the popups find
 * their data. Lobby and Ranks set further state of their own before they show anything.
 */
namespace Quorvel.Game.Modes;

/// <summary>The tournament's screens with a made-up run, by their names; "TournamentLane-bonus" (free, premium).</summary>
public sealed class TournamentExhibits : IExhibitFamily
{
    /// <summary>
    /// True when the name is known. An unknown one changes nothing, because the made-up data is
    /// written only when the chosen action runs.
    /// </summary>
    public bool Show(string name)
    {
        Action? show = name switch
        {
            nameof(PopupTournament) => Lobby,
            nameof(PopupTournamentInfo) => Open<PopupTournamentInfo>,
            nameof(PopupTournamentReward) => () => Room().GetPopup<PopupTournamentReward>()!.ShowPopup2().SetDataReward(),
            nameof(PopupBonusReward) or "TournamentLane-bonus" => () => Room().GetPopup<PopupBonusReward>()!.ShowPopup2().SetData(bonus: true),
            "TournamentLane-free" => () => Room().GetPopup<PopupBonusReward>()!.ShowPopup2().SetData(bonus: false),
            "TournamentLane-premium" => () => Room().GetPopup<PopupBonusReward>()!.ShowPopup2().SetDataInapp(),
            nameof(PopupBuyTicket) => Open<PopupBuyTicket>,
            nameof(PopupRankReward) => Ranks,
            nameof(PopupSelectAircraftTournament) => Open<PopupSelectAircraftTournament>,
            nameof(PopupSelectWingTournament) => Open<PopupSelectWingTournament>,
            nameof(PopupSelectWingmanTournament) => () => Room().GetPopup<PopupSelectWingmanTournament>()!.ShowPopup2().SetData(isRight: true),
            _ => null,
        };
        show?.Invoke();
        return show != null;
    }

    /// <summary>
    /// For popups that need no call after they are shown; those that want data set are written out
    /// in Show.
    /// </summary>
    private static void Open<T>() where T : PopupBase => Room().GetPopup<T>()!.ShowPopup();

    private static PopupRoom Room()
    {
        Item gold = new() { key = 1, value = 5000 }, gems = new() { key = 2, value = 50 }, box = new() { key = 34, value = 1 };
        // Another account forgets what this one has heard.
        (CachePvp.Code, CachePvp.PlayerLevel) = ("100042", DuelLadder.At(1237));
        // Replaced at each call, so every exhibit starts alike. The three wins show each state:
        // both rewards taken, only the free one taken, and none. In the list below, place 0 gives
        // gold and a box, while place 5, for 9 wins, gives gems and has no bonus.
        CachePvp.megaTournamentInfo = new()
        {
            info = new()
            {
                ticket = 3, maxTicket = 5, win = 4, lose = 2, unlocked = true, unlockBonusGem = 300, refillRemain = 4210, endTimeRemain = 190_000,
                rewards = [new() { win = 1, rewarded = true, bonusRewarded = true }, new() { win = 2, rewarded = true }, new() { win = 3 }],
            },
            ticketSales = [new() { ticket = 1, gem = 20 }, new() { ticket = 5, gem = 90 }],
            configRewards =
                [.. ((int[])[1, 2, 3, 5, 7, 9, 12, 15, 18, 22]).Select((win, place) => new MegaTournamentReward
                {
                    win = win, free = place % 3 == 0 ? gold : gems, bonus = place == 5 ? null : place % 2 == 0 ? box : gold, inApp10USD = gems
                })],
        };
        return PopupRoom.Open();
    }

    private static void Lobby()
    {
        var room = Room();
        CacheGame.SetSquadDataTournament(0, new SquadData { AircraftType = 6, LeftDroneType = 2, RightDroneType = 4, WingType = 1 });
        // Whoever opens it again asks again.
        room.GetPopup<PopupTournament>()!.WhenClosed(_ => AnswerAfter(2)).ShowPopup();
        // The first answer comes shortly after opening, so the lobby is also seen waiting for it;
        // closing it brings another after 2 seconds.
        AnswerAfter(0.3f);

        // Sends the made-up info as if it had arrived, on the real clock, so the delay does not
        // hang on the game's own time.
        void AnswerAfter(float seconds) =>
            room.Delay(seconds, () => Messages.Send(SCMegaTournamentInfo.News, CachePvp.megaTournamentInfo!), Clock.Real);
    }

    private static void Ranks()
    {
        var room = Room();
        ItemTypeEnum[] kinds = [ItemTypeEnum.Gold, ItemTypeEnum.Gem, ItemTypeEnum.AircraftGeneralCard, ItemTypeEnum.DroneGeneralCard,
            ItemTypeEnum.WingGeneralCard];
        // The five kinds take turns over 195 places, 39 times each. Places 0, 5, 10 and so on give
        // 4000 gold, the others 12 of their kind. It is set before the popup that shows it.
        CachePvp.SCPvPSeasonReward =
            new() { rewardInfos = [.. Enumerable.Range(0, 195).Select(place => new RewardInfo(kinds[place % 5], place % 5 == 0 ? 4000 : 12))] };
        room.GetPopup<PopupRankReward>()!.ShowPopup();
    }
}
