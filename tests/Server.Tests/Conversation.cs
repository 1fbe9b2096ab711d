using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Quorvel.Server.Tests;

/// <summary>A program of tests/Server.Tests/conversation: the other end of the line, as others speak it.</summary>
public sealed class Conversation : IDisposable
{
    private readonly Process _program;

    public Conversation(string script, params string[] arguments) =>
        _program =
            Process.Start(new ProcessStartInfo("node", [Path.Combine(Folder(), script), .. arguments])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true
            })!;

    public int ExitCode
    {
        get
        {
            _program.WaitForExit();
            return _program.ExitCode;
        }
    }

    public string ReadLine() => _program.StandardOutput.ReadLine() ?? "(ended)";

    public int ReadNumber() => int.Parse(ReadLine(), CultureInfo.InvariantCulture);

    public void Dispose()
    {
        if (!_program.HasExited) _program.Kill();
        _program.Dispose();
    }

    internal static string Folder([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "conversation");
}

/// <summary>Needs Node.js and "npm ci" in the conversation folder; .ci/run sees to both.</summary>
public sealed class ConversationFactAttribute : FactAttribute
{
    public ConversationFactAttribute()
    {
        if (!Directory.Exists(Path.Combine(Conversation.Folder(), "node_modules"))) Skip = "Run \"npm ci\" in tests/Server.Tests/conversation first";
    }
}
