namespace MidAutumn2023;

/// <summary>A player's Mid-Autumn. Where there are four of a thing, they go from plain to golden.</summary>
public sealed class MidAutumnClient : CEvent
{
    public bool isDoneTutorial;
    public int fires;

    /// <summary>Fires that trials and the boss assault gave today.</summary>
    public int[]? limitFire;

    public int timeExchangeAircraft;

    /// <summary>All fire ever burnt.</summary>
    public int lanternLeaderBoard;

    /// <summary>Spins since one of the three best prizes, since the second, and since the first.</summary>
    public int[] timeSpin = null!;

    public int moonPieces;

    /// <summary>Wheat, sunflowers, red beans.</summary>
    public int[] basicMaterials = null!;

    public int[] uniqueMaterials = null!, moonCakes = null!, moonCakesState = null!;

    /// <summary>The server's seconds.</summary>
    public long[] timeDoneCakes = null!;

    public int[] stageMission = null!, progressMission = null!;

    /// <summary>Taken today.</summary>
    public int[] packTime = null!, packMaterialTime = null!;

    public override OCEvent ToOCEvent() => Twin.Of<ObscuredMidAutumnClient>(this);
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredMidAutumnClient : OCEvent
{
    public bool isDoneTutorial;
    public int fires;
    public int[]? limitFire;
    public int timeExchangeAircraft, lanternLeaderBoard;
    public int[] timeSpin = null!;
    public int moonPieces;
    public int[] basicMaterials = null!, uniqueMaterials = null!, moonCakes = null!, moonCakesState = null!;
    public long[] timeDoneCakes = null!;
    public int[] stageMission = null!, progressMission = null!, packTime = null!, packMaterialTime = null!;

    public override CEvent ToCEvent() => Twin.Of<MidAutumnClient>(this);
}

public sealed class SCMidAutumnHome : SCEvent<MidAutumnClient, WrapperMidAutumn2023>
{
    public override string GetEvent() => Quorvel.Game.Net.Events.MID_AUTUMN_EVENT;
}

public sealed class CSUpdateMidAutumn : CSEvent<MidAutumnClient>
{
    public override string GetEvent() => Quorvel.Game.Net.Events.MID_AUTUMN_EVENT_UPDATE;
}
