namespace Quorvel.Game.Flow;

/// <summary>What is flown, or will be once PLAY is pressed. The page that offers it makes it; everybody else only reads it.</summary>
public sealed record Flight(GameContext.ModeGamePlay Mode)
{
    /// <summary>The level that is flown or, before that, the one that the page on top offers.</summary>
    public static Flight Current { get; private set; } = new(GameContext.ModeGamePlay.Campaign);

    /// <summary>The campaign's level. Other modes keep it, so that the map opens there again.</summary>
    public int Level { get; init; }

    /// <summary>The campaign's difficulty, as the save names it; kept like its level.</summary>
    public string Road { get; init; } = GameContext.DIFFICULT_NOMAL;

    public GameContext.LevelCampaignMode Campaign { get; init; }

    /// <summary>What the campaign's level asks of the player.</summary>
    public GameContext.LevelCampaignType Kind { get; init; }

    /// <summary>How hard the levels of events and side modes are.</summary>
    public DifficultModeEnum Difficulty { get; init; } = DifficultModeEnum.Normal;

    /// <summary>Whose level it is, where the mode is that of events.</summary>
    public TypeEvent Event { get; init; } = TypeEvent.Summer;

    /// <summary>Of the climb tower.</summary>
    public ClimbTowerRoomType Room { get; init; }

    /// <summary>That room from PLAY until it is paid, else the first kind.</summary>
    public ClimbTowerRoomType RoomPlayed { get; init; }

    /// <summary>Who flies the trials: ships, drones or wings. Other modes keep it and its difficulty, so that the trials' pages open there again.</summary>
    public Type_Mode_Extra TrialKind { get; init; }

    /// <summary>Of the trials, 1 to 5.</summary>
    public int TrialDifficulty { get; init; } = 1;

    /// <summary>Of the boss assault, 1 to 5.</summary>
    public int AssaultDifficulty { get; init; } = 1;

    /// <summary>What a trial flight tries.</summary>
    public GameContext.TypeOpenPopupFromTry Tried { get; init; }

    /// <summary>Where the drone on trial flies.</summary>
    public GameContext.TypeTryWingman TriedSide { get; init; }

    public static void Choose(Flight flight) => Current = flight;

    /// <summary>For a page that comes back with the flight it has kept. The trial that was chosen above it stays.</summary>
    public static void ChooseAgain(Flight kept) => Choose(kept with { TrialKind = Current.TrialKind, TrialDifficulty = Current.TrialDifficulty });

    /// <summary>Nothing is flown; the map stands where it stood.</summary>
    public static Flight AtHome => Current with { Mode = GameContext.ModeGamePlay.None };

    /// <summary>The very level of the campaign that was offered last.</summary>
    public static Flight LastOnMap => Current with { Mode = GameContext.ModeGamePlay.Campaign };

    /// <summary>Another way to play, from a plain level of the campaign.</summary>
    public static Flight In(GameContext.ModeGamePlay mode) => Current with { Mode = mode, Campaign = default, Kind = default };

    /// <summary>A plain level of the campaign: the one at which the map stands, or another.</summary>
    public static Flight OnMap(int? level = null) => In(GameContext.ModeGamePlay.Campaign) with { Level = level ?? Current.Level };

    /// <summary>Something that the player does not own is tried.</summary>
    public static Flight OnTrial(GameContext.TypeOpenPopupFromTry tried, bool isRightDrone = false) => In(GameContext.ModeGamePlay.TryPlane) with
    {
        Tried = tried, TriedSide = isRightDrone ? GameContext.TypeTryWingman.Right : GameContext.TypeTryWingman.Left,
    };

    public static Flight In(TypeEvent live) => In(GameContext.ModeGamePlay.Events) with { Event = live };
}
