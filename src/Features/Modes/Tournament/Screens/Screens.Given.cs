namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupSelectAircraftTournament
{
    public ElementSelectAircraftTournament? selectedAircraftTournament => Selected;
}

public sealed partial class PopupSelectWingTournament
{
    public ElementSelectWingTournament? selectedWingTournament => Selected;
}

public sealed partial class PopupSelectWingmanTournament
{
    public ElementSelectWingmanTournament? selectedWingmanTournament => Selected;
}

public sealed partial class ElementSelectWingmanTournament
{
    public WingmanTypeEnum WingmanType => (WingmanTypeEnum)Type;
}

public sealed partial class PopupTournament
{
    public GameContext.TypeOpenSceneFromTry TriedFrom => GameContext.TypeOpenSceneFromTry.Tournament;
}

public sealed partial class ElementSelectAircraftTournament
{
    public AircraftTypeEnum AircraftType => (AircraftTypeEnum)Type;
}

public sealed partial class ElementSelectWingTournament
{
    public WingTypeEnum WingType => (WingTypeEnum)Type;
}
