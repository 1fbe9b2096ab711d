/*
 * Lists the kept saves as cards, each with a way to go on with it or delete it. Open fills the
 * window from KeptSaves.All, and Delete fills it again with what is left or closes it when nothing
 * is.
 */
namespace Quorvel.Game.Sdk;

/// <summary>The saves that have given way to others, each with the way back, until the player deletes it.</summary>
public sealed class EarlierSaves : ServiceWindow
{
    private const int MostInView = 5;
    private const float HeightWithout = 264;

    public Picture Frame = null!;
    public ScrollView View = null!;
    public Grid Cards = null!;

    public static void Open() => Show<EarlierSaves>().Fill(KeptSaves.All);

    public void Fill(IReadOnlyList<(string File, SaveGlance Glance)> kept)
    {
        // The view grows with the cards up to five: 3 saves take three cells, 8 take five and the
        // rest are scrolled to.
        var height = Cards.Cell.Y * Math.Min(kept.Count, MostInView);
        (Frame.Size, View.Size) = (Frame.Size with { Y = HeightWithout + height }, View.Size with { Y = height });
        while (Cards.Object.Children.Count > 0) Cards.Object.Children[0].DestroyNow();
        foreach (var (file, glance) in kept)
            Templates.Spawn(nameof(SaveCard), Cards.Object).Need<SaveCard>()
                .Show(glance, DateText.Of(glance.Played), () => GoOnWith(file), () => Delete(file));
        Cards.Arrange();
        View.ResetPosition();
    }

    private void GoOnWith(string file)
    {
        Close();
        // The home screen is reloaded only if the switch succeeded.
        if (KeptSaves.GoOnWith(file)) ScreenReload.Home();
    }

    private void Delete(string file)
    {
        KeptSaves.Delete(file);
        if (KeptSaves.All is { Count: > 0 } left) Fill(left);
        else Close();
    }
}
