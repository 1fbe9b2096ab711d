namespace Quorvel.Game.Flow;

/// <summary>Reads a screen's buttons by their colours, as a player does before he reads their words.</summary>
public static class ButtonColours
{
    internal const string Grey = "grey";

    private const string Gold = "gold", Green = "green", Red = "red";

    /// <summary>A picture that covers so much of its button is its ground.</summary>
    private const float ShareOfGround = 0.8f;

    private static readonly string[] Films = ["sign_video", HangarInfoBar.VideoSprite];

    /// <summary>What stands on a button of each job.</summary>
    private static readonly (string Job, string Colour, string[] Terms)[] Jobs =
    [
        ("Claims", Green, ["claim", "receive_all", "label_claim_all_tiers", "title_claim_all", "msg_touch_to_claim"]),
        ("Flies", Gold, ["play", "start", "fight"]),
        ("Buys", Gold, ["store_take"]),
        ("Confirms", Gold, ["confirm"]),
        ("Refuses", Red, ["cancel", "no", "later", "exit", "clan_leave"]),
    ];

    public static IEnumerable<string> FaultsOf(Glance glance)
    {
        foreach (var shown in glance.Front)
            if (shown is { Widget: Button { Usable: true } button, Alpha: > 0.3f } && ColourOf(button) is { } colour and not Grey && JobOf(button) is { } job
                && job.Colour != colour && !IsEngineChoice(button))
                yield return $"{job.Job}, but is {colour} and not {job.Colour}: \"{WordsOn(button)}\" at {ScreenControl.PathOf(button.Object)}";
    }

    /// <summary>What hands something over and goes away, so that whatever lies below comes under the finger.</summary>
    internal static bool HandsOver(Button button) => JobOf(button) is ("Claims" or "Confirms", _);

    /// <summary>A price, a clip, a flight, or something that cannot be taken back.</summary>
    internal static bool AsksForSomething(Button button) =>
        JobOf(button) is ("Costs something" or "Buys" or "Flies" or "Shows a video", _) || ColourOf(button) == Red;

    /// <summary>An engine is confirmed in blue, whatever other screens do.</summary>
    private static bool IsEngineChoice(Button button) =>
        ScreenControl.PathOf(button.Object).StartsWith(nameof(Meta.PopupSelectEngine), StringComparison.Ordinal);

    internal static string? ColourOf(Button button) =>
        button.Object.GetAll<Picture>().Where(picture => picture.InPlay && picture.Sprite.Length > 0 && picture.Size.X >= button.Size.X * ShareOfGround)
            .Select(ButtonLook.ColourOf).LastOrDefault(colour => colour != null);

    private static (string Job, string Colour)? JobOf(Button button)
    {
        var shown = button.Object.GetAll<Widget>().Where(widget => widget.InPlay).ToArray();
        if (shown.OfType<Picture>().Any(IsFilm)) return ("Shows a video", Green);
        if (PriceTag.On(button).Length > 0 || shown.OfType<Label>().Any(IsPrice)) return ("Costs something", Gold);
        var words = WordsOn(button);
        var jobs = Array.FindAll(Jobs,
            job => job.Terms.Any(term => words.Equals(LocalizationManager.GetTranslation(term), StringComparison.OrdinalIgnoreCase)));
        // In Turkish one word claims and buys.
        return jobs is [var job] ? (job.Job, job.Colour) : null;
    }

    private static string WordsOn(Button button) =>
        string.Join(' ', button.Object.GetAll<Label>().Where(label => label.InPlay && label.Text.Length > 0).Select(label => label.Text)).Trim();

    private static bool IsPrice(Label label) =>
        label.Text.StartsWith(HouseCredit.Sign, StringComparison.Ordinal) || label.Object.Parent?.Name == "price" && label.Text.Any(char.IsAsciiDigit);

    private static bool IsFilm(Picture picture) => picture.Sprite.Length > 0 && Films.Any(film => picture.Info.IsSameDrawing(Sprites.Find(film)));
}
