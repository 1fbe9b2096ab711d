namespace DuckRace;

public enum ModeDifficult { Easy = 0, Medium = 1, Hard = 2 }

/// <summary>A player's duck race, as it is saved and sent.</summary>
public sealed class DuckRaceClient : CEvent
{
    public int turnRemain, timeShopDuckAds, timeShopDuckGem;

    /// <summary>The best of the season and of the day, by difficulty.</summary>
    public int[] score = [], scoreDay = [];

    /// <summary>Stars, oxygen and hearts held.</summary>
    public int[] numberItem = [];

    /// <summary>1 for each milestone claimed today.</summary>
    public int[] stageRwEasy = [], stageRwNormal = [], stageRwHard = [];

    public int[] stageMission = [], progressMission = [];

    public override OCEvent ToOCEvent() => Twin.Of<ObscuredDuckRaceClient>(this);
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredDuckRaceClient : OCEvent
{
    public int turnRemain, timeShopDuckAds, timeShopDuckGem;
    public int[] score = [], scoreDay = [], numberItem = [], stageRwEasy = [], stageRwNormal = [], stageRwHard = [], stageMission = [], progressMission = [];

    public override CEvent ToCEvent() => Twin.Of<DuckRaceClient>(this);
}

public sealed class SCDuckRaceHome : SCEvent<DuckRaceClient, WrapperDuckRace>
{
    public override string GetEvent() => Events.DUCK_RACE_EVENT;
}

public sealed class CSUpdateDuckRace : CSEvent<DuckRaceClient>
{
    public override string GetEvent() => Events.DUCK_RACE_EVENT_UPDATE;
}
