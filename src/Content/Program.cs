namespace Quorvel.Content;

/// <summary>Turns the sources in content/ into what the game loads.</summary>
public static class Program
{
    public static int Main() => 0;
}
