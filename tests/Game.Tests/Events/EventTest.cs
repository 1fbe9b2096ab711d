using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests;

/// <summary>At home and online on 5 March 2027, with a server that says what the test tells it.</summary>
public abstract class EventTest : HomeTest
{
    private DateTime _now = new(2027, 3, 5, 12, 0, 0, DateTimeKind.Utc);

    protected EventTest()
    {
        Center.Instance.Clear();
        WallClock.Set(() => _now);
        TimeServer.totalSeconds = Seconds;
    }

    protected FakeServer Server { get; private set; } = null!;

    protected static int Gems => CacheGame.GetTotalGem();

    private long Seconds => (long)(_now - DateTime.UnixEpoch).TotalSeconds;

    public override void Dispose()
    {
        base.Dispose();
        Center.Instance.Clear();
        EventCenter.dict.Clear();
        (TimeServer.totalSeconds, SCEvent7Day.sc) = (0, null);
        GC.SuppressFinalize(this);
    }

    protected static T Open<T>() where T : BasePopup<T>
    {
        HomeWays.CloseAll();
        HomeWays.Show(typeof(T).Name);
        World.Run(0.6);
        Assert.True(PopupStageManager.isTop(typeof(T)));
        return HomeUIManager.Instance!.GetPopup<T>()!;
    }

    protected static T Page<T>(Behaviour popup, string tab) where T : class
    {
        var page = popup.Object.Find(tab + "Page")!;
        popup.Object.Need<TabSelector>().Open(page.Need<ITab>());
        World.Run(0.5);
        return page.GetAll<T>().First();
    }

    /// <summary>Closes the rewards that lie over a popup.</summary>
    protected static void BackTo<T>()
    {
        World.Run(0.6);
        for (var page = 0; page < 5 && !PopupStageManager.isTop(typeof(T)); page++) PressBack();
        Assert.True(PopupStageManager.isTop(typeof(T)));
    }

    /// <summary>Says yes to the store's question, after the event's popup has been switched off beneath it.</summary>
    protected static void PayWithout(Behaviour popup)
    {
        World.Run(1);
        popup.Object.Active = false;
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(1);
    }

    protected void Start(int level = 30, bool withGifts = false)
    {
        StartAtHome(level, withGifts: withGifts);
        (CachePvp.Code, CachePvp.Token, PopupHighlightContent.showed) = ("4711", "first", true);
        Server = FakeServer.Start();
        Say(Net.Events.VALIDATE_TOKEN, new { token = "next", player = new { code = "4711" }, sequence = 0 });
        TimeServer.Excute(Seconds);
    }

    protected void PassDays(int days)
    {
        _now = _now.AddDays(days);
        TimeServer.totalSeconds = Seconds;
    }

    protected void Say(string eventName, object members)
    {
        var message = JsonSerializer.SerializeToNode(members, Wire.Options)!;
        message["timeServer"] = Seconds * 1000;
        Server.Say(eventName, message.ToJsonString());
    }

    /// <summary>A row of the server's calendar, as a new player is sent it.</summary>
    protected void PushRow(string name, params (string Name, int Value)[] changes) => PushRow(name, _ => { }, changes);

    protected void PushRow(string name, Action<JsonObject> change, params (string Name, int Value)[] changes)
    {
        var (row, (push, record)) = (EventRows.Read(name), EventRows.First(name, changes));
        var (member, type) = ($"{row["force"]}".Split('.')[0], (int?)row["constants"]?["type"] ?? 0);
        if (record.ContainsKey("reward")) record["remainTime"] = 864_000;
        change(record);
        var message = new Dictionary<string, object> { ["status"] = 0, ["eventId"] = 1, ["type"] = type, [member] = record };
        if (row["definition"] is { } definition) message[$"{row["definitionMember"] ?? "server"}"] = definition;
        Say(push, message);
        World.Run(0.1);
    }

    protected List<JsonElement> Sent(string eventName)
    {
        World.Step();
        return [.. Server.Heard.Where(message => message.Event == eventName).Select(message => message.Body)];
    }
}
