namespace Quorvel.Game.Ui;

/// <summary>For bars that are a picture of changing width.</summary>
public static class Bars
{
    public static void SetWidth(this Picture bar, int width) => (bar.Size, bar.Alpha) = (bar.Size with { X = width }, width > 0 ? 1 : 0);
}
