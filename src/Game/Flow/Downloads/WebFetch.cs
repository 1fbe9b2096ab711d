/*
 * Downloads one file into memory on a worker task while the game polls it. The constructor starts
 * Fetch at once; Fetch counts the bytes in _received and sets Body on success or Error on a
 * failure it catches, before Finished turns true. The counters go through Interlocked because the
 * worker writes them while the game reads Progress.
 */
namespace Quorvel.Game.Flow;

/// <summary>One file on its way from a host. A routine can wait for it; it never throws.</summary>
public sealed class WebFetch : IAwaited
{
    private const int Largest = 32 << 20;

    /// <summary>
    /// IsTrusted sees only the address asked for, so redirects are not followed; such an answer
    /// fails in EnsureSuccessStatusCode and ends up in Error.
    /// </summary>
    private static readonly HttpClient Client = new(new SocketsHttpHandler { AllowAutoRedirect = false });
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(10);

    private readonly Task _work;
    private long _received, _length;

    public WebFetch(Uri address) => _work = Task.Run(() => Fetch(address));

    public bool Finished => _work.IsCompleted;

    public long Received => Interlocked.Read(ref _received);

    /// <summary>
    /// Without a Content-Length _length is 0, and progress stays at 0 until Body is there.
    /// </summary>
    public float Progress => Body != null ? 1 : Interlocked.Read(ref _length) is > 0 and var length ? Math.Min(1, Received / (float)length) : 0;

    /// <summary>None until it has come whole.</summary>
    public byte[]? Body { get; private set; }

    public string Error { get; private set; } = "";

    /// <summary>What is fetched decides what the game does: it comes encrypted, or from this machine.</summary>
    public static bool IsTrusted(Uri address) => address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback);

    private async Task Fetch(Uri address)
    {
        try
        {
            if (!IsTrusted(address)) throw new InvalidDataException("The address is not encrypted");

            using var patience = new CancellationTokenSource(LongestSilence);
            using var answer = await Client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, patience.Token).ConfigureAwait(false);
            Interlocked.Exchange(ref _length, answer.EnsureSuccessStatusCode().Content.Headers.ContentLength ?? 0);
            using var line = await answer.Content.ReadAsStreamAsync(patience.Token).ConfigureAwait(false);
            using var body = new MemoryStream();
            var buffer = new byte[64 * 1024];
            while (await line.ReadAsync(buffer, patience.Token).ConfigureAwait(false) is > 0 and var count)
            {
                // Counts what arrives, not what the header promises, and checks before writing:
                // 33,554,432 bytes pass, one more throws.
                if (Interlocked.Add(ref _received, count) > Largest) throw new InvalidDataException("The file is too large");

                body.Write(buffer, 0, count);
                // Each piece starts the ten seconds again, so a slow download may go on as long as
                // it does not fall silent.
                patience.CancelAfter(LongestSilence);
            }

            Body = body.ToArray();
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException or InvalidDataException)
        {
            Error = e.Message;
        }
    }
}
