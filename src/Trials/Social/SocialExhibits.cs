/*
 * Shows profile, friend, follow and mail screens, filled with sample players. Show picks an action
 * by name and runs it; the popups come up first, and their data follows after 0.4 real seconds
 * through Open or Profile. Stranger builds the one detailed player that the profile screens and
 * one of the mails use.
 */
namespace Quorvel.Game.Social;

/// <summary>The social screens with made-up players in them.</summary>
public sealed class SocialExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        Action? show = name switch
        {
            "Profile" => () => Profile(),
            "ProfileStatistics" => () => Profile().ActiveStatic(),
            "ProfileOnTop" => OnTop,
            "Frames" => () => Open<PopupSocial_AvatarFrame>(popup => popup.Object.GetAll<Toggle>(alsoInactive: true).Last().Click()),
            "Friends" => () => Open<PopupFriendsRequest>(_ => new SCMyFriends { total = 9, players = SamplePlayers.Take(9) }.OnData()),
            "FriendRequests" => () => Open<PopupFriendsRequest>(Requests),
            "Follows" => () => Open<PopupFollow>(_ => new SCMyFollow { players = SamplePlayers.Take(9) }.OnData()),
            "Mails" => () => Open<PopupMailBox>(_ => Mails().Announce()),
            "Feedback" => () => Open<PopupMailBox>(popup => popup.ShowSendMail()),
            _ => null,
        };
        show?.Invoke();
        return show != null;
    }

    /// <summary>
    /// The popup is shown empty and filled later, so fill runs after Show has already returned
    /// true.
    /// </summary>
    private static void Open<T>(Action<T> fill) where T : BasePopup<T>
    {
        var room = PopupRoom.Open();
        var popup = room.GetPopup<T>()!.ShowPopup2();
        room.Delay(0.4f, () => fill(popup), Clock.Real);
    }

    private static Player Stranger()
    {
        var player = SamplePlayers.Take(1)[0];
        // The three arrays run in step: where some holds 0, the level is 0 and the rank 3. The
        // same arrays serve ships, wingmen and wings, so writing to one through the profile would
        // change all three.
        int[] some = [1, 1, 1, 0, 0, 1, 0, 1, 1, 0, 0, 1], ranks = [7, 5, 3, 3, 3, 14, 3, 6, 4, 3, 3, 9],
            levels = [80, 52, 30, 0, 0, 120, 0, 61, 44, 0, 0, 95];
        var squad = new SquadData
        {
            AircraftType = 6, LeftDroneType = 1, RightDroneType = 2, WingType = 3, PilotIndex = 0, engineIndexes = [1, 1, 0, 0, 0, 0]
        };
        player.profile = new()
        {
            listAirCraft = some, listWingman = some, listWing = some, listRankPlane = ranks, listRankWingman = ranks, listRankWing = ranks,
            listLevelPlane = levels, listLevelWingmanNew = levels, listLevelWing = levels, selectedShip = 6,
            squads = [squad, squad with { AircraftType = 2 }, new()],
            listEnginesType1 = ["1_5_4_1"], listEnginesType2 = ["4_2_1_2"], chosenEngines = squad.engineIndexes, highestWaveEndless = 64,
            highestWaveBossAssault = 85,
        };
        return player;
    }

    /// <summary>
    /// Returns the popup before the two replies arrive, so ProfileStatistics switches the tab first
    /// and the data comes in afterwards. Both replies must carry the code of the player being
    /// shown.
    /// </summary>
    private static PopupShowProfile Profile()
    {
        var (room, player) = (PopupRoom.Open(), Stranger());
        var popup = room.GetPopup<PopupShowProfile>()!;
        popup.ShowProfile(player, showClanButton: true, showPopup: true, isReplace: false);
        room.Delay(0.4f, () =>
        {
            new SCPlayerInfo { player = player, pilotData = new() { listPilot = [new PilotData { index = 0, id = 3, lv1 = 24, lv2 = 24 }] } }.OnData();
            new SCFriendshipStatus { friendshipStatus = new() { code = player.code } }.OnData();
        }, Clock.Real);
        return popup;
    }

    private static void OnTop()
    {
        // Spawned before the message is sent, so that there is something to receive it.
        Templates.Spawn(nameof(PopupShowProfileOnTop));
        Messages.Send(PopupShowProfileOnTop.Asked, Stranger());
    }

    private static void Requests(PopupFriendsRequest popup)
    {
        // The requests are cached before the tab opens, so the tab finds them there. The player
        // found is the seventh sample, who is not among the four asking; both replies are about
        // him.
        CachePvp.requestFriends = SamplePlayers.Take(4);
        popup.bAddFriendTab();
        new SCPlayerInfo { player = SamplePlayers.Take(7)[6] }.OnData();
        new SCFriendshipStatus { friendshipStatus = new() { code = SamplePlayers.Take(7)[6].code } }.OnData();
    }

    private static DataJsonMail Mails()
    {
        CachePvp.NeedReloadMailBox = true;
        // The order matters, because the mails below pick their extras by index: 0 and 1 carry
        // items, 1 is already claimed, and 2 brings a player.
        int[] actions = [QuorvelMail.ACTION_CLAIM, QuorvelMail.ACTION_CLAIMED, QuorvelMail.ACTION_CLAN_WAR, QuorvelMail.ACTION_GO_URL,
            QuorvelMail.ACTION_NOTHING];
        return new DataJsonMail
        {
            listQuorvelMail = [.. actions.Select((action, i) => new QuorvelMail
            {
                id = $"{i}", action = action, hasClaimed = i == 1 ? 1 : 0, eventTime = TimeServer.totalSeconds * 1000, player = i == 2 ? Stranger() : null,
                message = "The season is over, and you flew it well. Here is what you have earned; the next one begins on Monday.",
                items = i < 2 ? [new(QuorvelMail.ITEM_GOLD, 100), new((int)ItemTypeEnum.Avatar, 14, "7"), new((int)ItemTypeEnum.Frame, 5, "-1")] : [],
            })],
        };
    }
}
