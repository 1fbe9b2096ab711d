namespace Quorvel.Game.Save;

/// <summary>The three squads of the player, three more for the tournament, and with which each set begins.</summary>
public static partial class CacheGame
{
    private const int SquadCount = 3;
    private const string SquadKey = "Squad_Equiped_";
    private const string TournamentSquadKey = "Squad_Equiped_Tournament";

    /// <summary>Without a ship the squad is empty.</summary>
    public static SquadData GetSquadData(int index) => ReadSquad(SquadKey + index) ?? new SquadData();

    public static void SetSquadData(int index, SquadData data)
    {
        AntiCheat.SetString(SquadKey + index, StoredJson.Write(data));
        Messages.Send(MessageID.ON_CHANGE_SQUAD_DATA, (index, data));
    }

    /// <summary>Stores a damaged squad as it is read; false if it is sound.</summary>
    public static bool MendSquad(int index)
    {
        var (key, squad) = (SquadKey + index, GetSquadData(index));
        if (string.IsNullOrEmpty(AntiCheat.GetString(key)) || StoredJson.Write(StoredSquad(key)) == StoredJson.Write(squad)) return false;
        SetSquadData(index, squad);
        return true;
    }

    public static SquadData GetSquadDataTournament(int index) => ReadSquad(TournamentSquadKey + index) ?? new SquadData();

    /// <summary>Told before it is stored.</summary>
    public static void SetSquadDataTournament(int index, SquadData data)
    {
        Messages.Send(MessageID.ON_CHANGE_SQUAD_DATA_TOURNAMENT, (index, data));
        AntiCheat.SetString(TournamentSquadKey + index, StoredJson.Write(data));
    }

    /// <summary>The squad as the hangar shows it: ships that a mode has entered are not saved with it.</summary>
    public static SquadData LoadSquadData(int squadIndex, HangarPage.OpenFrom openType)
    {
        var rules = ModeRules.InHangar(openType);
        if (rules.HasOwnSquads) return GetSquadDataTournament(squadIndex);
        var squad = GetSquadData(squadIndex);
        squad.AircraftType = rules.EnteredShip(squadIndex) ?? squad.AircraftType;
        return squad;
    }

    /// <summary>The chosen one when it has a ship, else the first that has. A trial of drones needs no ship of one's own.</summary>
    public static int GetStartSquad()
    {
        if (AllPlayerManager.Instance?.playerCampaign is { isTestingMode: true }) return 0;
        var chosen = AntiCheat.GetInt("Start_Squad");
        return ModeRules.Now.FliesWithoutShip ? chosen : FirstReady(chosen, GetSquadData);
    }

    public static void SetStartQuad(int index)
    {
        AntiCheat.SetInt("Start_Squad", index);
        Messages.Send(MessageID.ON_CHANGE_SQUAD_PREPARE_LEVEL, index);
    }

    /// <summary>The one that the lobby shows; it may have no ship yet.</summary>
    public static int GetChosenQuadTournament() => AntiCheat.GetInt("Start_Squad_Tournament");

    public static int GetStartQuadTournament() => FirstReady(GetChosenQuadTournament(), GetSquadDataTournament);

    public static void SetStartQuadTournament(int index) => AntiCheat.SetInt("Start_Squad_Tournament", index);

    private static int FirstReady(int chosen, Func<int, SquadData> read)
    {
        if (read(chosen).AircraftType != 0) return chosen;
        for (var i = 0; i < SquadCount; i++)
            if (read(i).AircraftType != 0) return i;
        return chosen;
    }

    /// <summary>A member that the game does not know leaves an empty place.</summary>
    private static SquadData? ReadSquad(string key) => StoredSquad(key) is not { } squad ? null : squad with
    {
        AircraftType = Known<AircraftTypeEnum>(squad.AircraftType), WingType = Known<WingTypeEnum>(squad.WingType),
        LeftDroneType = Known<WingmanTypeEnum>(squad.LeftDroneType), RightDroneType = Known<WingmanTypeEnum>(squad.RightDroneType),
    };

    private static SquadData? StoredSquad(string key)
    {
        var squad = StoredJson.Read<SquadData>(key, AntiCheat.GetString(key));
        if (squad != null) squad.engineIndexes ??= new int[6];
        return squad;
    }

    private static int Known<T>(int type) where T : struct, Enum => Enum.IsDefined(typeof(T), type) ? type : 0;
}
