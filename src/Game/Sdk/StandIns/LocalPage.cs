namespace Quorvel.Game.Sdk;

/// <summary>Stands in for every page that a link leads to. Opening it counts as leaving the game, closing it as coming back.</summary>
public sealed class LocalPage : ServiceWindow
{
    public Label Address = null!;

    public static void Open(string link)
    {
        World.TellPaused(true);
        if (!Outside.HasWindow)
        {
            World.Post(Return);
            return;
        }
        var page = Show<LocalPage>();
        page.Address.PlainText = link;
        page.Closed += Return;
    }

    private static void Return() => World.TellPaused(false);
}
