using System.Runtime.CompilerServices;

namespace Quorvel.Game.Tests;

public class ContentFilesTests
{
    /// <summary>Guards every template, scene and popup under content/: file and line of whatever is wrong.</summary>
    [Fact]
    public void Every_content_file_loads()
    {
        World.Reset();
        // The game's texts take part in the check.
        RuntimeHelpers.RunModuleConstructor(typeof(LocalizationManager).Module.ModuleHandle);
        var mistakes = TemplateCheck.All();
        Assert.True(mistakes.Count == 0, string.Join("\n", mistakes));
    }
}
