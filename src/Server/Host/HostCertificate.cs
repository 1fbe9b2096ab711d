using System.Globalization;
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Quorvel.Server;

/// <summary>The host's certificate, as its file has it now: one that is renewed there counts for the lines that come after it.</summary>
public sealed class HostCertificate
{
    private const long LookEvery = 5000;
    private const int DaysOfWarning = 14;

    private readonly Lock _lock = new();
    private readonly string _path;
    private readonly string? _password;
    private byte[] _file;
    private X509Certificate2 _own;
    private SslStreamCertificateContext _context;
    private long _lookedAt = Environment.TickCount64;

    /// <summary>Throws a <see cref="StartFault"/> that says what is wrong with the file.</summary>
    public HostCertificate(string path, string? password)
    {
        (_path, _password) = (path, password);
        (_file, _own, _context) = Load();
    }

    /// <summary>For the next line.</summary>
    public SslServerAuthenticationOptions Options => new() { ServerCertificateContext = Current };

    private SslStreamCertificateContext Current
    {
        get
        {
            lock (_lock)
            {
                if (Environment.TickCount64 - _lookedAt >= LookEvery) LookAgain();
                return _context;
            }
        }
    }

    /// <summary>To be called at the start and every day.</summary>
    public void WarnOfItsEnd()
    {
        lock (_lock)
        {
            if (!LookAgain()) TellOfItsEnd();
        }
    }

    private void TellOfItsEnd()
    {
        var end = _own.NotAfter.ToUniversalTime();
        // Other machines go by their own clocks, whatever date the host plays.
        var now = TimeProvider.System.GetUtcNow();
        if (end <= now) Log.Error($"The certificate in {_path} has run out on {DayOf(_own)}: games on other machines turn away until the file is replaced");
        else if ((end - now).TotalDays <= DaysOfWarning)
            Log.Warn($"The certificate in {_path} runs out on {DayOf(_own)}. Replace the file until then; a new start is not needed");
    }

    private static string DayOf(X509Certificate2 certificate) =>
        certificate.NotAfter.ToUniversalTime().ToString("d MMMM yyyy, HH:mm 'UTC'", CultureInfo.InvariantCulture);

    /// <summary>True when there is another one, of whose end it has told.</summary>
    private bool LookAgain()
    {
        _lookedAt = Environment.TickCount64;
        try
        {
            if (File.ReadAllBytes(_path).AsSpan().SequenceEqual(_file)) return false;
            (_file, _own, _context) = Load();
            Log.Info($"The certificate in {_path} was replaced. It holds until {DayOf(_own)}");
            // Whoever renews it may have put the old one there again.
            TellOfItsEnd();
            return true;
        }
        catch (Exception e) when (e is StartFault or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The host goes on with its last certificate: {e.Message}");
            return false;
        }
    }

    private (byte[] File, X509Certificate2 Own, SslStreamCertificateContext Context) Load()
    {
        try
        {
            var file = File.ReadAllBytes(_path);
            var all = X509CertificateLoader.LoadPkcs12Collection(file, _password);
            var own = all.FirstOrDefault(one => one.HasPrivateKey)
                ?? throw new StartFault($"{_path} has no private key in it: make it with \"openssl pkcs12 -export\", as the guide says");
            // Those above it are told to games too, as few know them.
            all.Remove(own);
            return (file, own, SslStreamCertificateContext.Create(own, all, offline: true));
        }
        catch (CryptographicException) when (IsPem())
        {
            throw new StartFault($"{_path} is a PEM file, and the host wants a PFX file: make it with \"openssl pkcs12 -export\", as the guide says");
        }
        catch (CryptographicException e) when (e.HResult == unchecked((int)0x80070056))
        {
            throw new StartFault($"QUORVEL_CERTIFICATE_PASSWORD does not open {_path}");
        }
        catch (CryptographicException e) { throw new StartFault($"{_path} is no PFX file that can be read: {e.Message}"); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new StartFault($"The certificate cannot be read: {e.Message}"); }
    }

    private bool IsPem() => File.ReadAllText(_path).Contains("-----BEGIN", StringComparison.Ordinal);
}
