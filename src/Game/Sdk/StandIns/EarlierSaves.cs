namespace Quorvel.Game.Sdk;

/// <summary>The saves that have given way to others, each with the way back.</summary>
public sealed class EarlierSaves : ServiceWindow
{
    private const float HeightOfCard = 148, HeightWithout = 264;

    public Picture Frame = null!;

    /// <summary>As many as are kept.</summary>
    public SaveCard[] Cards = [];

    public static void Open() => Show<EarlierSaves>().Fill(KeptSaves.All);

    public void Fill(IReadOnlyList<(string File, SaveGlance Glance)> kept)
    {
        Frame.Size = Frame.Size with { Y = HeightWithout + HeightOfCard * Math.Min(kept.Count, Cards.Length) };
        foreach (var (place, card) in Cards.Index())
        {
            card.Object.Active = place < kept.Count;
            if (place < kept.Count) card.Show(kept[place].Glance, DateText.Of(kept[place].Glance.Played), () => GoOnWith(kept[place].File));
        }
    }

    private void GoOnWith(string file)
    {
        Close();
        if (KeptSaves.GoOnWith(file)) ScreenReload.Home();
    }
}
