namespace Quorvel.Game.Save;

/// <summary>A pilot to work on, without touching the one in the roster.</summary>
public sealed class ObscuredPilotData
{
    public int index, id, star, lv1, lv2;
    public long exp1, exp2;
    public float flHour;
    public string uniqueID = "";

    public static implicit operator ObscuredPilotData(PilotData record) => Twin.Of<ObscuredPilotData>(record);

    public static implicit operator PilotData(ObscuredPilotData copy) => Twin.Of<PilotData>(copy);
}

/// <summary>The roster while it is put together for the server.</summary>
public sealed class ObscuredClientPilotData
{
    public ObscuredPilotData[] listPilot = [];
    public int expPilot;

    public static implicit operator ClientPilotData(ObscuredClientPilotData copy) => Twin.Of<ClientPilotData>(copy);
}
