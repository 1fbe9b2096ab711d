/*
 * Plays the sample event in a real game client against a server, through a loss of the save and
 * through a save that was overtaken elsewhere. Start replaces both the wrapper and the link, so
 * what was sent is counted on the newest link.
 */
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Simple;

namespace Quorvel.Server.Tests;

public class SampleEventTests
{
    [Fact]
    public async Task An_event_without_server_code_runs_and_a_wiped_record_comes_back()
    {
        using var meeting = new Meeting();
        using var game = new Installation();
        meeting.Server.Get<EventCalendar>().Opened = ["sample"];
        BreakingLink link = null!;
        try
        {
            var sample = Start();
            Assert.Equal((true, 60 * 3600), (sample.Available, sample.remainTimeEnd));
            World.Run(0.5);
            link.Sent.Clear();
            // Three times 40 make 120, yet they bring one notice and one message.
            for (var i = 0; i < 3; i++) Center.Instance.GetOrCreate<Quest>()!.Add("kill_a_enemies", 40, Why_SourceSink.Event, Where_SourceSink.Event);
            Assert.Equal(1, sample.Notices);
            World.Run(0.5);
            await meeting.Server.Tick();
            Assert.Single(link.Sent, "sample_event_update");
            game.Quit();

            game.LoseSave();
            sample = Start();
            Assert.Equal([120, 0, 0], sample.Client.progressMission);

            // Another machine has gone on meanwhile: this one takes over the save, and the event with it.
            (sample.client.progressMission![0], sample.client.sequence) = (0, sample.client.sequence - 3);
            // The sequence falls from 50 to 40, so the second save is older than the first and the
            // server's has to win.
            foreach (var number in (int[])[50, 40])
            {
                CachePvp.sequence = number;
                PvpUtil.SendUpdatePlayer("Test", "");
            }
            Installation.WaitUntil(() => sample.client.progressMission![0] == 120);
        }
        finally { Center.Instance.Remove<WrapperSample>(); }

        WrapperSample Start()
        {
            // The old wrapper goes first, or the wait below would end at once with it.
            Center.Instance.Remove<WrapperSample>();
            game.Start(link = new BreakingLink(meeting.Server));
            Installation.WaitUntil(() => Center.Instance.Get<WrapperSample>() != null);
            return Center.Instance.Get<WrapperSample>()!;
        }
    }
}
