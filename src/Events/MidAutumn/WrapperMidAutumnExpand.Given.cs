using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Popup_EventMidAutumn_2022
{
    /// <summary>Begins the sale from what is saved, or on its fourth day, as if the server had told of it.</summary>
    public static void Init()
    {
        var key = $"{nameof(LogInSale)}{login_event_type.module_of_mid_autumn}";
        var record = StoredJson.Read<ObscuredLogInSale>(key, AntiCheat.GetString(key)) ?? new LogInSale
        {
            code = CachePvp.Code, id = SampleId, remainTime = SampleSeconds, dayStart = TimeServer.ToDay - SampleDay,
            packTime = [.. Enumerable.Range(0, 7).Select(_ => new int[5])], idEngine = new int[6],
        };
        new SCEventLogInSale2022 { client = record, type = (int)login_event_type.module_of_mid_autumn, timeServer = TimeServer.totalSeconds * 1000 }.OnData();
    }
}
