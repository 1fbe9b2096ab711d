/*
 * Pays gems for watching clips and lets the game spend them. OfferRow plays a clip and calls Earn,
 * which raises the static Balance and marks the clip as done for the day; Spend and AskBalance
 * work on that same Balance, and OfferWallWindow shows it. The game calls RequestContent before
 * ShowContent and follows the progress through Happened.
 */
namespace Quorvel.Game.Sdk;

/// <summary>
/// Stands in for an offer wall: each of our own clips pays a little, once a day. Its balance lies in the save, so that spending and granting are one write.
/// </summary>
public sealed class HouseOfferWall : IOfferWall
{
    public const int GemsAnOffer = 2;

    private const string BalanceKey = "HouseOfferWall";

    public event Action<OfferWallEvent>? Happened;

    public event Action<string, int>? BalanceAnswered;

    public bool IsConnected { get; private set; }

    public bool IsContentReady { get; private set; }

    /// <summary>
    /// Static, so that rows and window reach it without holding the service.
    /// </summary>
    public static int Balance { get => Prefs.GetSecureInt(BalanceKey); private set => Prefs.SetSecureInt(BalanceKey, value); }

    private static string Today => QuorvelTimeUtils.DateToString(CachePvp.dateTime);

    public void Connect(string key)
    {
        IsConnected = true;
        Happened?.Invoke(OfferWallEvent.Connected);
    }

    /// <summary>There is only one player here.</summary>
    public void SetUserId(string id) { }

    public void RequestContent(string placement)
    {
        // Only house ads that are switched off make this fail; with another ad service the wall
        // counts as ready.
        IsContentReady = Outside.Services.Ads is not HouseAds { IsOn: false };
        Happened?.Invoke(IsContentReady ? OfferWallEvent.RequestSucceeded : OfferWallEvent.RequestFailed);
        if (IsContentReady) Happened?.Invoke(OfferWallEvent.ContentReady);
    }

    public void ShowContent(string placement)
    {
        // Showing uses the content up: it takes another RequestContent to be ready again.
        IsContentReady = false;
        Happened?.Invoke(OfferWallEvent.ContentShown);
        if (Outside.HasWindow) ServiceWindow.Show<OfferWallWindow>().Closed += Dismiss;
        else World.Post(Dismiss);
    }

    public void AskBalance() => World.Post(() => BalanceAnswered?.Invoke("Gems", Balance));

    public bool Spend(int amount)
    {
        // All or nothing: a refused amount changes no balance and raises no event.
        if (amount > Balance) return false;
        Balance -= amount;
        Happened?.Invoke(OfferWallEvent.Spent);
        return true;
    }

    public static bool IsOpen(string clip) => Prefs.GetSecureText(BalanceKey + clip) != Today;

    public static void Earn(string clip) => Prefs.Together(() =>
    {
        // Asked before the day is written, since the mark closes the clip. A second call on the
        // same day adds nothing.
        if (IsOpen(clip)) Balance += GemsAnOffer;
        Prefs.SetSecureText(BalanceKey + clip, Today);
    });

    private void Dismiss() => Happened?.Invoke(OfferWallEvent.ContentDismissed);
}

/// <summary>The list of offers.</summary>
public sealed class OfferWallWindow : ServiceWindow
{
    public Label Earned = null!;

    protected override void OnUpdate() => Earned.Number = HouseOfferWall.Balance;
}

/// <summary>One clip on the wall.</summary>
public sealed class OfferRow : Behaviour
{
    [TemplateName] public string Clip = "";
    public Button Watch = null!;
    public Label Caption = null!, Gems = null!;

    protected override void OnEnable()
    {
        // A row left open overnight becomes usable again without being reopened.
        Listen(SecondTicker.NewDay, _ => ShowState());
        ShowState();
    }

    public void Play() => AdOverlay.Play(ClipTopic.Of(Clip), HouseAds.VideoSeconds, canLeave: true, pays: true, isWatched =>
    {
        if (isWatched) HouseOfferWall.Earn(Clip);
        // The row may be gone when the clip ends; the gems are granted all the same.
        if (this.Alive()) ShowState();
    });

    private void ShowState()
    {
        Watch.Usable = HouseOfferWall.IsOpen(Clip);
        Caption.Term = Watch.Usable ? "house_offer_watch" : "house_offer_done";
        Gems.Text = $"+{HouseOfferWall.GemsAnOffer}";
    }
}
