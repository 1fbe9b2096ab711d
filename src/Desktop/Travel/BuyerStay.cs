/*
 * Buys each of LinePurchase.All and notes what it paid and how its page looks after a new login.
 * The start at step 0 keeps its line and writes the findings to purchases.json; a later step loses
 * what is sent from the payment on, reads that file and compares. The holding start therefore has
 * to run first, in the same process folder. Each start has a save of its own, so the two buyers
 * share nothing but the notes.
 */
using System.CommandLine;
using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>
/// One start of the game of a player who buys something of each kind and claims what belongs to it: first on a line that holds, then as a new player on one
/// that dies with the purchase. After the next login both must have been paid the same, and find the same page.
/// </summary>
internal sealed class BuyerStay(ParseResult asked)
{
    public const int Starts = 2;

    private const int Level = 60, PlacesTold = 3;
    private const string Same = "as on a line that holds";

    private readonly bool _isDying = asked.GetValue(TravelCommand.Step) > 0;
    private TravelPlace _place = null!;
    private Career _career = null!;

    private string NotesFile => Path.Combine(asked.Said(OwnProcess.Folder), "purchases.json");

    public int Run()
    {
        Log.On = asked.GetValue(WindowOptions.Log);
        var save = Directory.CreateDirectory(Path.Combine(asked.Said(OwnProcess.Folder), _isDying ? "dying" : "holding")).FullName;
        _place = new TravelPlace(TravelPlace.Home, 0, save, hasNamesake: false);
        // With chance left in, the two starts could win different prizes and would not be
        // comparable.
        LinePurchase.TakeChanceOut(Path.Combine(save, "rules"));
        ((HouseStore)Outside.Services.Store).IsFree = true;
        _place.Enter(save, TravelCommand.Morning, Level);
        Console.WriteLine(_isDying ? "2. on a line that dies" : "1. on a line that holds");
        _career = new Career(_place.Hand);
        _ = _career.TakeGifts();
        LinePurchase.Prepare(_place);
        var found = LinePurchase.All.ToDictionary(one => one.Name, Try);
        if (_isDying) Compare(found);
        else File.WriteAllText(NotesFile, JsonSerializer.Serialize(found));
        World.Quit();
        return 0;
    }

    /// <summary>
    /// Holdings are taken before the order and compared after the restart, so what the new login
    /// hands over late counts as paid.
    /// </summary>
    private Found Try(LinePurchase purchase)
    {
        LinePurchase.GoHome(_place);
        var before = TravelStay.Holdings();
        purchase.Order(_place, _career);
        // The order still goes through; payment and claim are what gets lost. The line is mended
        // before Restart, so that the login is heard.
        _place.Line.LosesWhatIsSent = _isDying;
        purchase.Pay(_place, _career);
        purchase.Claim?.Invoke();
        _place.Settle();
        _place.Line.LosesWhatIsSent = false;
        _place.Restart();
        LinePurchase.GoHome(_place);
        var paid = TravelStay.Difference(before);
        purchase.Show(_place);
        return new(paid, new PageLook(_place.Hand, PopupStack.Peek()!).Steady);
    }

    private void Compare(Dictionary<string, Found> found)
    {
        var due = JsonSerializer.Deserialize<Dictionary<string, Found>>(File.ReadAllText(NotesFile))!;
        foreach (var (name, (paid, page)) in found)
        {
            var held = due[name];
            TravelReport.Judge($"{name} pays", paid, held.Paid == TravelReport.Nothing ? null : held.Paid);
            // Collects places whose look differs and places that one side lacks. If the notes hold
            // a=1, b=2 and this page a=1, c=3, then b is told as Nothing and c as 3.
            var others = held.Page.Keys.Intersect(page.Keys).Where(place => held.Page[place] != page[place])
                .Concat(held.Page.Keys.Except(page.Keys)).Concat(page.Keys.Except(held.Page.Keys))
                .Select(place => $"{place}: {page.GetValueOrDefault(place, TravelReport.Nothing)}").ToArray();
            TravelReport.Judge($"{name}, its page", others.Length == 0 ? Same : string.Join("; ", others.Take(PlacesTold)), Same);
        }
    }

    private sealed record Found(string Paid, Dictionary<string, string> Page);
}
