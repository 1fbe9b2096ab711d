namespace Quorvel.Desktop;

/// <summary>A line for each thing that a traveller looks at.</summary>
internal static class TravelReport
{
    public const string Fault = "FAULT", Fine = "     ", Nothing = "nothing";

    /// <summary>Without a word of what it must be, anything but nothing will do.</summary>
    public static void Judge(string what, string found, string? due)
    {
        var isRight = due == null ? found != Nothing : found == due;
        Console.WriteLine($"{(isRight ? Fine : Fault)} {what,-26} {found}{(isRight ? "" : $"; it must be {due ?? "something"}")}");
    }
}
