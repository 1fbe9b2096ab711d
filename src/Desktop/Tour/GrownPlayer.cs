using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>Somebody at level 60 with plenty, a name and a clan of his own, who has just come home and taken his gifts.</summary>
internal static class GrownPlayer
{
    private const double SecondsToSettle = 3;

    /// <summary>His save has to be open. The line is told at once: who steps the game keeps it alive, unless the server's dice are given.</summary>
    public static void ComeHome(PlayerHand hand, TourWatch watch, Action<DirectLink> linked, Rng? dice = null)
    {
        watch.ShowStandIns();
        Program.StartGame(linked, dice);
        if (!hand.WaitUntil(() => Career.IsAtHome && NetManager.Instance.IsOnline, 60)) throw new TimeoutException("The game never came home");
        _ = new Career(hand).TakeGifts();
        ClanFounding.Ask(new CSClanCreate("Night Owls", 0, ClanInfo.Closed, 0));
        hand.Wait(SecondsToSettle);
    }

    public static void Grow()
    {
        new TourSave(60, HasPlenty: true).Grow();
        CachePvp.Name = "Ada";
        Rng.Play.Seed(1);
    }
}
