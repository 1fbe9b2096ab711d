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
