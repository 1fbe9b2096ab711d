using System.IO.Pipelines;
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Connections;

namespace Quorvel.Server.Tests;

/// <summary>A host's certificate from its file to the games that meet it.</summary>
public sealed class CertificateTests : IDisposable
{
    private const string Password = "secret";

    private readonly Meeting _meeting = new();

    private string Pfx => Path.Combine(_meeting.Folder, "host.pfx");

    public void Dispose() => _meeting.Dispose();

    [Theory]
    [InlineData(-1, "has run out")]
    [InlineData(13, "runs out on")]
    [InlineData(20, null)]
    public void Whoever_runs_the_host_hears_of_its_end_until_the_file_is_replaced(int days, string? warning)
    {
        var first = Write(days);
        var certificate = new HostCertificate(Pfx, Password);
        Assert.Equal(first, Shown());
        certificate.WarnOfItsEnd();
        Assert.Equal(warning != null, _meeting.Logged.Any(line => line.Contains(warning ?? "", StringComparison.Ordinal)));

        // Half a file, as while it is copied.
        _meeting.Logged.Clear();
        File.WriteAllBytes(Pfx, File.ReadAllBytes(Pfx)[..500]);
        certificate.WarnOfItsEnd();
        Assert.Equal(first, Shown());
        Assert.Contains("goes on with its last certificate", _meeting.Logged.First());

        var second = Write(90);
        _meeting.Logged.Clear();
        certificate.WarnOfItsEnd();
        Assert.Equal(second, Shown());
        Assert.Empty(_meeting.Logged);

        // The old one by mistake.
        Write(-1);
        certificate.WarnOfItsEnd();
        Assert.Contains("has run out", Assert.Single(_meeting.Logged));

        string Shown() => certificate.Options.ServerCertificateContext!.TargetCertificate.Thumbprint;
    }

    [Fact]
    public async Task A_game_tells_a_certificate_that_is_not_valid_from_a_host_that_is_away_and_on_this_machine_needs_none()
    {
        Write(90);
        await using var host = Program.Build(
            new HostSettings { Folder = _meeting.Folder, ClientKey = NetSettings.ClientKey = "_keyOfTheTest", Port = 0, RelayPort = 0, Certificate = Pfx,
                CertificatePassword = Password }, _meeting.Server);
        await host.StartAsync();
        var port = new Uri(host.Urls.Single().Replace("[::]", "localhost", StringComparison.Ordinal)).Port;
        using (var game = new Installation())
        using (var encrypted = new SocketLink(NetSettings.AddressOf($"wss://localhost:{port}")!))
        {
            NetManager.Instance.Start(encrypted);
            Installation.WaitUntil(() =>
                NetManager.Instance.IsDistrusted && _meeting.Logged.Any(line => line.Contains("certificate", StringComparison.Ordinal)));
        }
        using var line = await NetLine.Join(NetSettings.AddressOf($"localhost:{port}")!, "Ann", level: 1);
    }

    [Theory]
    [InlineData("127.0.0.1", 'G', true)]
    [InlineData("::ffff:127.0.0.1", 'G', true)]
    [InlineData("127.0.0.1", 22, false)] // begins to encrypt
    [InlineData("192.168.1.7", 'G', false)] // its token would travel in the clear
    [InlineData("2001:db8::7", 'G', false)]
    public async Task Only_a_game_on_this_machine_may_speak_plainly(string from, int first, bool isPlain)
    {
        var said = new Pipe();
        await said.Writer.WriteAsync(new[] { (byte)first });
        var line = new DefaultConnectionContext { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(from), 4711), Transport = new Line(said) };
        Assert.Equal(isPlain, await OwnMachine.SpeaksPlainly(line, TimeSpan.FromSeconds(60)));
    }

    /// <returns>What it is known by.</returns>
    private string Write(int days)
    {
        using var key = ECDsa.Create();
        var end = TimeProvider.System.GetUtcNow().AddDays(days);
        using var made = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256).CreateSelfSigned(end.AddDays(-90), end);
        File.WriteAllBytes(Pfx, made.Export(X509ContentType.Pfx, Password));
        return made.Thumbprint;
    }

    private sealed class Line(Pipe said) : IDuplexPipe
    {
        public PipeReader Input => said.Reader;

        public PipeWriter Output => said.Writer;
    }
}
