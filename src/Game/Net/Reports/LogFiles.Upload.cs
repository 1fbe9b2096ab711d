/*
 * Sends the kept log lines to the server, one CSLogBug for each, and deletes a file after its last
 * line. Upload first renames the numbered files, so that Write can go on under the old names, then
 * reads the renamed ones on another thread.
 */
using System.Globalization;
using System.Text.Json;

namespace Quorvel.Game.Net;

internal sealed partial class LogFiles
{
    /// <summary>Sends all lines slowly, beside the game. A file goes once its last line is out; what is written meanwhile is not touched.</summary>
    public Task Upload()
    {
        if (Folder is not { } folder || !Directory.Exists(folder)) return Task.CompletedTask;
        foreach (var number in Enumerable.Range(1, files).Where(number => File.Exists(PathOf(number))))
            Try(() => File.Move(PathOf(number), Path.Combine(folder, $"{prefix}{number}.{Guid.NewGuid():N}.sending")));
        // Takes every renamed file of this prefix, so those left by an upload that broke off go
        // too.
        return Task.Run(() => SendLogInOtherThread(Directory.GetFiles(folder, prefix + "*.sending")));
    }

    private static async Task SendLogInOtherThread(string[] paths)
    {
        foreach (var path in paths)
        {
            foreach (var line in await File.ReadAllLinesAsync(path).ConfigureAwait(false))
            {
                // Ends the whole run; the file stays, and the next upload starts again at its
                // first line.
                if (!NetManager.Instance.IsOnline) return;
                if (Parse(line) is not { } message) continue;
                new CSLogBug
                {
                    content = message.content, why = message.why, version = message.version, date = message.date.ToString(CultureInfo.InvariantCulture)
                }.Send(false);
                await Task.Delay(PauseBetweenLines).ConfigureAwait(false);
            }
            Try(() => File.Delete(path));
        }
    }

    /// <summary>
    /// Null for a line that is not valid JSON, which is then skipped.
    /// </summary>
    private static LogMessage? Parse(string line)
    {
        try { return JsonSerializer.Deserialize<LogMessage>(line, Wire.Options); }
        catch (JsonException) { return null; }
    }
}
