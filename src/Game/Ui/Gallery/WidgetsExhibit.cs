namespace Quorvel.Game.Ui;

/// <summary>Every shared piece in its states: "gallery Widgets"; with "--language Russian" in another language.</summary>
public sealed class WidgetsExhibit : IExhibit
{
    public void Show() => Templates.Spawn("WidgetsShow", Canvas.Create().Object);
}
