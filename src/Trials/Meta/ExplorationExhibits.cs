/*
 * Opens one exploration popup by name and supplies made-up data where a server would answer. Show
 * turns the name into an action and stops there if none fits; otherwise it opens a room, lets Fill
 * send the state that the popups share, then runs the action. Popups that need a reply of their
 * own go through Answer or ShowFriends. The samples about people are built by walking Names, so
 * its length sets how many appear.
 */
using Simple;

namespace Exploration;

/// <summary>The popups of exploration by their names, with samples in the server's place; Popup_Exploration_Center-0 to -8 open a mission.</summary>
public sealed class ExplorationExhibits : IExhibitFamily
{
    private static readonly string[] Names = ["Mira", "Okko", "Tavi"];

    private static List<RewardInfo> Rewards => [new(ItemTypeEnum.Gold, 2400), new(ItemTypeEnum.Energy, 300), new(ItemTypeEnum.AircraftRandomCard, 4)];

    public bool Show(string name)
    {
        // The centre accepts further words after its name. The other patterns need a name without
        // a hyphen, so "Popup_Exploration_Shop-1" ends in null and Show returns false.
        Action<PopupRoom>? show = name.Split('-') switch
        {
            [nameof(Popup_Exploration_Center), .. var planet] => room => ShowMap(room.GetPopup<Popup_Exploration_Center>()!.ShowPopup2().Map, planet),
            [nameof(Popup_Exploration_SelectAircraft)] =>
                room => room.GetPopup<Popup_Exploration_SelectAircraft>()!.Set(Mission(0), 1, 7, inviteFriend: true).ShowPopup(),
            [nameof(Popup_Exploration_MyInvite)] => room => room.GetPopup<Popup_Exploration_MyInvite>()!.ShowPopup(),
            [nameof(Popup_Exploration_LevelInfo)] =>
                room => Answer<Popup_Exploration_LevelInfo>(room,
                    new SCExplorationLevelInfo { level = [6, 7], world = [8, 10], aircraft = [3, 3, 5], time = [37, 48] }),
            [nameof(Popup_Exploration_Shop)] =>
                room => Answer<Popup_Exploration_Shop>(room, new SCExplorationShop { daily = Offers(1), weekly = Offers(4), monthly = Offers(12) }),
            [nameof(Popup_Exploration_MyRequested)] => room => Answer<Popup_Exploration_MyRequested>(room,
                new SCExplorationMyRequested
                {
                    maxRequest = 5, request = [.. Names.Select((_, i) => new ExplorationRequested { player = Friend(i), status = i + 1, country = "fr" })]
                }),
            [nameof(Popup_Exploration_SendRequest)] => ShowFriends,
            _ => null,
        };
        if (show == null) return false;

        var room = PopupRoom.Open();
        Fill(room);
        show(room);
        return true;
    }

    private static void Fill(PopupRoom room)
    {
        new SCExploration { timeServer = TimeServer.totalSeconds * 1000 }.OnData();
        room.Object.AddChild().Add<UIExplorationCenterActivation>().OnInitialize(null);
        int[] ships = [1, 2, 3, 7, 9];
        foreach (var ship in ships) CacheGame.SetZizurShipIsUnlocked(ship, 1);
        Messenger.Send(new SCExplorationAircraftInfo { eai = [.. ships.Select(ship => new ExplorationAircraftInfo { id = ship })] });
        Messenger.Send(new SCExplorationLevel { level = 6 });
        Messenger.Send(new SCExplorationEnergy { energy = 2, maxEnergy = 5 });
        Messenger.Send(new SCExplorationFriendPoint { totalPoint = 140, todayPoint = 20, todayMaxPoint = 50, oneHelpPoint = 10 });
        // The invitations name missions 0, 2 and 4. The ships are 0, 0 and 3, because i / 2 is a
        // whole-number division made before the product.
        Messenger.Send(new SCExplorationMyInvitation
        {
            maxInvitation = 10,
            invitation =
                [.. Names.Select((_, i) => new ExplorationInvitation
                {
                    player = Friend(i), idMission = 2 * i, starRequire = i + 1, aircraft = i / 2 * 3, starAircraft = 4,
                    clanName = i == 0 ? "Night Owls" : null
                })],
        });
        new SCExplorationMission { mission = [.. Enumerable.Range(0, 9).Select(Mission)] }.OnData();
    }

    /// <summary>
    /// The remainder is taken before the shift, so mission 3 has level 4 and a totalTime of 1800
    /// &lt;&lt; 3 = 14400. Missions 2 and 4 are EXPLORING, with 4210 remaining for 2 and 0 for 4; 6
    /// is at END. The lists starRequire, aircraft and star must keep equal lengths: two entries for
    /// mission 0, one for the others.
    /// </summary>
    private static ExplorationMission Mission(int id) => new()
    {
        id = id, level = id % 5 + 1, totalTime = 1800 << id % 5, remain = id == 2 ? 4210 : 0, reward = Rewards, lucky = id == 4 ? Rewards : [],
        status = id switch { 2 or 4 => ExplorationMission.EXPLORING, 6 => ExplorationMission.END, _ => ExplorationMission.START },
        starRequire = id == 0 ? [1, 1] : [id], aircraft = id == 0 ? [1, 0] : [id == 2 ? 2 : 0], star = id == 0 ? [2, 0] : [3],
    };

    /// <summary>
    /// The number indexes Names, so it must be from 0 to 2.
    /// </summary>
    private static ShortPlayerInfo Friend(int number) => new() { name = Names[number], code = $"{100231 + number}" };

    /// <summary>
    /// Amounts and prices both scale: Offers(4) asks 40 points for 9600 gold, 80 for 1200 energy
    /// and 120 for 16 cards.
    /// </summary>
    private static List<ExplorationFriendPack> Offers(int times) =>
        [.. Rewards.Select((reward, i) => new ExplorationFriendPack
        {
            id = i, reward = new(reward.rs, reward.ra * times), friendPoint = 10 * times * (i + 1), time = i, maxTime = 2
        })];

    /// <summary>
    /// With no planet given the map simply stays open. The click waits 0.3 seconds after that, and
    /// an id that the map lacks does nothing.
    /// </summary>
    private static void ShowMap(UIExploration_MissionManager map, string[] planet)
    {
        if (planet is [var text] && int.TryParse(text, out var id)) Tweens.Later(0.3f, () => map.mObjects.GetValueOrDefault(id)?.onClick?.Invoke());
    }

    private static void ShowFriends(PopupRoom room)
    {
        room.GetPopup<Popup_Exploration_SendRequest>()!.mission = Mission(0);
        Answer<Popup_Exploration_SendRequest>(room,
            new SCExplorationGetHelp { info =
                [.. Names.Select((_, i) => new ExplorationGetHelpInfo { player = Friend(i), status = i % 2, country = "jp" })] });
    }

    /// <summary>
    /// The popup is shown first and the answer handled 0.1 seconds later, in the order in which a
    /// server's reply would come.
    /// </summary>
    private static void Answer<T>(PopupRoom room, SCMessage answer) where T : BasePopup<T>
    {
        room.GetPopup<T>()!.ShowPopup();
        Tweens.Later(0.1f, answer.OnData);
    }
}
