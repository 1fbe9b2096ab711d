using System.Globalization;
using System.Text.Json;
using Quorvel.Game.Save;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>A player or a computer pilot as all others see them. Only what is named here gets out.</summary>
public sealed class PublicView : Feature
{
    /// <summary>For lists: a new record each time. None when nobody has that number.</summary>
    public Player? Of(long player)
    {
        var pilots = Server.Get<ComputerPilots>();
        if (ComputerPilots.IsOne(player))
        {
            var pilot = pilots.Find(player)?.Record(Server.Now);
            pilot?.playerClan = Server.Get<Clans>().SummaryOf(player);
            return pilot;
        }
        if (Account.Find(Store, player) is not { Record: var own } account) return null;
        return new Player
        {
            code = account.Code, name = pilots.WithoutMark(own.name), country = own.country, currentAvatar = own.currentAvatar,
            currentFrame = own.currentFrame,
            vip = own.vip, win = own.win, lose = own.lose, endlessValue = own.endlessValue, levelValue = own.levelValue, levelValueData = own.levelValueData,
            playerLevel = own.playerLevel ?? new(), megaPlayerLevel = own.megaPlayerLevel ?? new(), pvp2vs2PlayerLevel = own.pvp2vs2PlayerLevel,
            pvP2vs2SeasonData = own.pvP2vs2SeasonData, playerClan = Server.Get<Clans>().SummaryOf(player),
            friendshipStats = own.friendshipStats, version = own.version,
            createDate = account.Created, lastUpdate = own.lastUpdate, lastDisconnectedDate = own.lastDisconnectedDate, offline = !Server.Online.Has(player),
        };
    }

    /// <summary>As much as a row of an event's board shows.</summary>
    public ShortPlayerInfo? ShortOf(long player) =>
        Of(player) is { } view ? new() { code = view.code, name = view.name, avatar = view.currentAvatar, frameId = view.currentFrame } : null;

    /// <summary>A code as somebody typed it.</summary>
    public Player? Of(string? code) => IdOf(code) is { } player ? Of(player) : null;

    /// <summary>For a profile or a duel: with the hangar, the squads and the pilots. It reads the whole state, so not for lists.</summary>
    public Player? WithHangar(long player)
    {
        if (Of(player) is not { } view) return null;
        if (view.isComputer)
        {
            (view.profile, view.Pilot) = (Server.Get<ComputerPilots>().Find(player)!.Hangar(), new ClientPilotData());
            return view;
        }
        var state = ReadState(player);
        (view.profile, view.Pilot) = (Shown(state?.profile ?? new()), state?.pilotClientData ?? new ClientPilotData());
        return view;
    }

    public static long? IdOf(string? code) => long.TryParse(code, NumberStyles.None, CultureInfo.InvariantCulture, out var player) ? player : null;

    public override void OnClosed(Session session, long player)
    {
        if (Account.Find(Store, player) is not { } account) return;
        account.Record.lastDisconnectedDate = Server.Milliseconds;
        account.Save(Store);
    }

    // One player's nonsense must not end the line of another who looks at it.
    private ClientData? ReadState(long player)
    {
        try { return Account.Find(Store, player)!.ReadState(Store) is { } state ? JsonSerializer.Deserialize<ClientData>(state, Wire.Options) : null; }
        catch (JsonException) { return null; }
    }

    private static PlayerDataUtil.PlayerProfileData Shown(PlayerDataUtil.PlayerProfileData own) => new()
    {
        currentLevel3Mode = own.currentLevel3Mode, highestWaveBossAssault = own.highestWaveBossAssault, highestWaveEndless = own.highestWaveEndless,
        listAirCraft = own.listAirCraft, listLevelPlane = own.listLevelPlane, listRankPlane = own.listRankPlane,
        listWingman = own.listWingman, listLevelWingmanNew = own.listLevelWingmanNew, listRankWingman = own.listRankWingman,
        listWing = own.listWing, listLevelWing = own.listLevelWing, listRankWing = own.listRankWing,
        selectedShip = own.selectedShip, selectedShipTournament = own.selectedShipTournament, selectedLeftWingman = own.selectedLeftWingman,
        selectedRightWingman = own.selectedRightWingman, selectedWing = own.selectedWing, selectedPilot = own.selectedPilot,
        squads = own.squads, startSquad = own.startSquad, chosenEngines = own.chosenEngines,
        listEnginesType1 = own.listEnginesType1, listEnginesType2 = own.listEnginesType2, listEnginesType3 = own.listEnginesType3,
        listEnginesType4 = own.listEnginesType4, listEnginesType5 = own.listEnginesType5, listEnginesType6 = own.listEnginesType6,
    };
}
