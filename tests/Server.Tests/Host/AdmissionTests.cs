using System.Globalization;
using System.Net;

namespace Quorvel.Server.Tests;

/// <summary>Who gets in when somebody holds as many connections as he can.</summary>
public sealed class AdmissionTests : IDisposable
{
    public AdmissionTests() => Log.On = false;

    public void Dispose() => Log.On = true;

    [Fact]
    public void Two_thousand_silent_connections_keep_no_newcomer_out()
    {
        var (admission, closed) = (new Admission(new HostLimits()), 0);
        for (var i = 0; i < 2000; i++) admission.Admit(new IPAddress([10, 0, 0, (byte)(i % 63)]), () => closed++);
        var newcomers = Enumerable.Range(0, 53).Select(i => admission.Admit(new IPAddress([10, 1, 0, (byte)i]), () => Assert.Fail("a newcomer made way")))
            .ToList();
        Assert.Equal((53, 53), (newcomers.Count(pass => pass != null), closed));

        // All is given back, also by those who made way.
        newcomers.ForEach(pass => pass!.LogIn());
        Assert.NotNull(admission.Admit(new IPAddress([10, 2, 0, 1]), () => { }));
        Assert.Equal(53, closed);
    }

    [Fact]
    public void What_a_broken_line_held_is_given_back()
    {
        var admission = new Admission(new HostLimits { HeldBytes = 100 });
        var other = admission.Admit(new IPAddress([10, 0, 0, 2]), () => { })!;
        for (var line = 0; line < 3; line++)
        {
            var pass = admission.Admit(new IPAddress([10, 0, 0, 1]), () => { })!;
            Assert.True(pass.Hold(60));
            Assert.False(other.Hold(60));
            pass.Dispose();
            // Nobody would give that back.
            Assert.False(pass.Hold(10));
        }
    }

    [Fact]
    public void A_full_host_has_one_place_for_each_who_leaves()
    {
        var (admission, last) = (new Admission(new HostLimits { Lines = 2 }), 0);
        var first = Enter()!;
        Assert.Equal([true, false], [Enter() != null, Enter() != null]);
        // A line that has made way ends itself as well.
        first.Dispose();
        first.Dispose();
        Assert.Equal([true, false], [Enter() != null, Enter() != null]);

        Admission.Pass? Enter()
        {
            var pass = admission.Admit(new IPAddress([10, 0, 0, (byte)++last]), () => { });
            pass?.LogIn();
            return pass;
        }
    }

    [Fact]
    public void Two_households_of_one_network_have_twice_as_much_as_one()
    {
        var admission = new Admission(new HostLimits { HeldBytesPerAddress = 100, NewAccountsPerAddress = 1 });
        foreach (var takesAll in (Func<Admission.Pass, bool>[])[pass => pass.Hold(100), pass => pass.MayRegister()])
            Assert.Equal([true, true, false],
                new[] { "a1", "a2", "a3" }.Select(home => takesAll(admission.Admit(IPAddress.Parse($"2001:db8:1:{home}::1"), () => { })!)));
    }

    /// <summary>Networks that have taken nothing are forgotten then.</summary>
    [Fact]
    public void A_minute_later_a_network_still_has_what_it_has_taken()
    {
        var now = new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);
        WallClock.Set(() => now);
        try
        {
            var admission =
                new Admission(new HostLimits { StrangersPerAddress = 2, NewAccountsPerAddress = 3, SilenceThatMakesWay = TimeSpan.FromHours(1) });
            var (first, second) = (Admit()!, Admit()!);
            now = now.AddSeconds(61);
            Assert.Null(Admit());

            Assert.All(new int[3], _ => Assert.True(first.MayRegister()));
            first.Dispose();
            second.Dispose();
            now = now.AddSeconds(61);
            var third = Admit()!;
            Assert.Equal([true, false], [third.MayRegister(), third.MayRegister()]);

            Admission.Pass? Admit() => admission.Admit(new IPAddress([10, 0, 0, 1]), () => { });
        }
        finally { WallClock.Set(null); }
    }

    [Theory]
    [InlineData(1.5, 0, "10.0.0.2")] // has cost the others more time than it may
    [InlineData(0, 2, "10.0.0.2")] // has as many questions open as it may
    [InlineData(1.5, 0, "2001:db8:2::1")]
    public async Task Who_asks_much_waits_and_nobody_else_does(double seconds, int open, string other)
    {
        var admission = new Admission(new HostLimits { QuestionsAtOnce = 2, SecondsOfWork = 1, ShareOfWork = 0.01 });
        var (first, second) = (Admit("10.0.0.1"), Admit("10.0.0.1"));
        first.Spend(seconds);
        for (var i = 0; i < open; i++) await first.TakeTurn(default);
        using var patience = new CancellationTokenSource(50);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => second.TakeTurn(patience.Token).AsTask());
        Assert.True(Admit(other).TakeTurn(default).IsCompletedSuccessfully);

        Admission.Pass Admit(string address) => admission.Admit(IPAddress.Parse(address), () => { })!;
    }

    [Fact]
    public async Task Who_hangs_up_while_he_waits_keeps_no_turn_from_the_others()
    {
        var now = new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);
        WallClock.Set(() => now);
        try
        {
            var line = new Admission(new HostLimits { QuestionsAtOnce = 1, SecondsOfWork = 1 }).Admit(IPAddress.Parse("10.0.0.1"), () => { })!;
            line.Spend(2);
            using var patience = new CancellationTokenSource(50);
            await Assert.ThrowsAnyAsync<OperationCanceledException>(() => line.TakeTurn(patience.Token).AsTask());
            now = now.AddMinutes(1);
            Assert.True(line.TakeTurn(default).IsCompletedSuccessfully);
        }
        finally { WallClock.Set(null); }
    }

    [Fact]
    public void The_log_names_the_network_and_each_of_its_faults_once_a_minute()
    {
        var (told, now) = (new List<string>(), new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc));
        WallClock.Set(() => now);
        Log.Written += Note;
        try
        {
            var admission = new Admission(new HostLimits());
            // While somebody is there, the network is not forgotten.
            using var neighbour = admission.Admit(IPAddress.Parse("2001:db8:1:ffff::1"), () => { });
            // A line every half second, for 80 seconds.
            for (var i = 0; i < 160; i++, now = now.AddSeconds(0.5))
                using (var pass = admission.Admit(IPAddress.Parse($"2001:db8:1:{i:x}::1"), () => { }))
                {
                    pass!.Warn($"is refused: unknown event \"nonsense{i}\"");
                    pass.Warn("is refused: it does not log in");
                }
        }
        finally
        {
            Log.Written -= Note;
            WallClock.Set(null);
        }
        Assert.Equal(((int[])[0, 120]).SelectMany(i => (string[])[$"2001:db8:1::/48 is refused: unknown event \"nonsense{i}\"",
            "2001:db8:1::/48 is refused: it does not log in"]), told);

        void Note(LogKind kind, string text) => told.Add(text);
    }

    [Theory]
    [InlineData("2001:db8:1:{0:x2}00::1", 128)] // a /48
    [InlineData("2001:db8:1:a{0:x2}::1", 64)] // a /56
    [InlineData("2001:db8:1:a1::{0:x}", 32)] // a /64
    [InlineData("10.0.0.1", 32)]
    [InlineData("2001:db8:{0:x}::1", 250)] // as many customers
    public void Networks_of_the_newer_addresses_are_counted_together(string address, int most)
    {
        var admission = new Admission(new HostLimits());
        Assert.Equal(most, Enumerable.Range(0, 250)
            .Count(i => admission.Admit(IPAddress.Parse(string.Format(CultureInfo.InvariantCulture, address, i)), () => { }) != null));
    }
}
