namespace Quorvel.Desktop.Tests;

/// <summary>What a button leads to, costs and changes.</summary>
public sealed class PressesTests
{
    [Fact]
    public void Buttons_leave_what_is_written_down() => WrittenLines.Compare("presses", "tests/Presses");
}
