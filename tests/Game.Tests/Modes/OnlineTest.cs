using System.Text.Json;
using Quorvel.Game.Tests.Flow;
using Names = Quorvel.Game.Net.Events;

namespace Quorvel.Game.Tests.Modes;

/// <summary>A player at home, against a server that may say anything.</summary>
public abstract class OnlineTest : HomeTest
{
    protected const string Me = "4711";

    protected FakeServer Server { get; private set; } = null!;

    protected void Say(SCMessage message) => Server.Say(message.GetEvent(), JsonSerializer.Serialize(message, message.GetType(), Wire.Options));

    protected int Asked(string eventName) => Server.Heard.Count(said => said.Event == eventName);

    protected void Online()
    {
        StartAtHome(40);
        (CachePvp.Code, CachePvp.Token, CachePvp.Name) = (Me, "first", "Ann");
        Server = FakeServer.Start();
        LogIn();
        CachePvp.SetGold(1000, Why_SourceSink.Pvp, Where_SourceSink.StartGame);
        World.Run(2);
        HomeWays.CloseAll();
        World.Run(1);
    }

    protected void LogIn() => Server.Say(Names.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");

    protected static T Open<T>() where T : PopupBase
    {
        var popup = PopupRegistry.Current!.GetPopup<T>()!;
        popup.ShowPopup();
        World.Run(1);
        return popup;
    }
}
