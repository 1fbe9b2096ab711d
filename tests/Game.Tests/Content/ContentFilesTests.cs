namespace Quorvel.Game.Tests;

public class ContentFilesTests
{
    /// <summary>Guards every template, scene and popup under content/: file and line of whatever is wrong.</summary>
    [Fact]
    public void Every_content_file_loads()
    {
        World.Reset();
        Assert.Equal("", string.Join("\n", TemplateCheck.All()));
    }
}
