/*
 * Hires pilots into the save and plays the server's part in recruitment, for tests that need a
 * known crew.
 */
namespace Quorvel.Game.Tests.Meta;

/// <summary>Puts pilots into the save.</summary>
internal static class Crew
{
    /// <summary>
    /// The star is set before the list is written, so that it is saved too. The seat comes last,
    /// since it is given by the index the pilot has in that list.
    /// </summary>
    public static PilotData Hire(int id, int? star = null, int seat = -1)
    {
        var pilot = QuibCacheGame.AddPilotNewById(id)!;
        pilot.star = star ?? pilot.star;
        QuibCacheGame.AddPilotToList(pilot);
        QuibCacheGame.SetStringListPilot();
        if (seat >= 0) PilotDeals.ToggleSeat(pilot.index, seat);
        return pilot;
    }

    /// <summary>The server's word on recruitment, with pilots 3, 6 and 2 featured.</summary>
    public static void SayWeek(this FakeServer server, string client = "", bool isNewWeek = false) => server.Say(Net.Events.PILOT_RECRUIT,
        """{"status":0,"timeServer":1800000000000,"client":{""" + client
        + """ "id":1,"code":4711},"server":{"pilotAdvance":[3,6,2],"timeNextFree":900,"isNewWeek":""" + (isNewWeek ? "true}}" : "false}}"));

    /// <summary>
    /// In the order in which they were heard. A message of this event without an action makes it
    /// throw.
    /// </summary>
    public static string[] Actions(this FakeServer server, string eventName) =>
        [.. server.Heard.Where(message => message.Event == eventName).Select(message => message.Body.GetProperty("action").GetString()!)];
}
