/*
 * Writes an error with colour tags to a captured Console.Error and expects the bare words; the
 * error stream and Log.On are static, hence restored in finally.
 */
namespace Quorvel.Engine.Tests;

public class LogTests
{
    [Fact]
    public void A_terminal_sees_no_marks_of_colour()
    {
        var (usual, wasOn, shown) = (Console.Error, Log.On, new StringWriter());
        Console.SetError(shown);
        Log.On = true;
        try { Log.Error("<color=#FF0000>The folder</color> is read-only"); }
        finally
        {
            Console.SetError(usual);
            Log.On = wasOn;
        }
        Assert.Equal("Error: The folder is read-only", shown.ToString().Trim());
    }
}
