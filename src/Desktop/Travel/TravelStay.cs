/*
 * Plays one stay of the default journey: enter the place, compare what is found with what was
 * left, change things, and leave a trace for the next stay. The player's own things are compared
 * with notes.txt, which the previous stay wrote as its last reading; a place's things are compared
 * with values computed from the place and its visit. A first visit begins things and ends with
 * requests whose answers never arrive, and a later visit collects those answers. The order in Run
 * matters, because each reading is judged before the next step changes it.
 */
using System.CommandLine;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>One start of the game at one place: he looks at all that he has, and on his first visit begins something of everything.</summary>
internal sealed class TravelStay(ParseResult asked)
{
    /// <summary>
    /// Sets the clock of each start: step 0 plays at 08:00, step 5 at 08:50.
    /// </summary>
    private const double MinutesBetween = 10;
    private const int Level = 60, Earned = 1_000;

    private readonly int _step = asked.GetValue(TravelCommand.Step);
    private TravelPlace _place = null!;

    /// <summary>What was the player's own when he last left a place.</summary>
    private string Notes => Path.Combine(asked.Said(OwnProcess.Folder), "notes.txt");

    public int Run()
    {
        Log.On = asked.GetValue(WindowOptions.Log);
        var (title, save) = (TravelCommand.Way[_step], asked.Said(TravelCommand.Save));
        _place = new TravelPlace(title, TravelCommand.Way.Take(_step).Count(place => place == title),
            title == TravelPlace.Home ? save : Directory.CreateDirectory(Path.Combine(asked.Said(OwnProcess.Folder), title)).FullName,
            asked.GetValue(TravelCommand.Late));
        _place.Enter(save, TravelCommand.Morning.AddMinutes(_step * MinutesBetween), Level);
        var isFirst = _place.Visit == 0;
        Console.WriteLine($"{_step + 1}. {_place.Title}, {(isFirst ? "for the first time" : "again")}, as player {CachePvp.Code}");
        // Line n of the notes belongs to entry n of Own, so both sides rely on the list's order
        // and on readings of a single line.
        if (_step == 0) Begin(TravelThing.Own);
        else foreach (var (thing, left) in TravelThing.Own.Zip(File.ReadAllLines(Notes))) TravelReport.Judge(thing.Name, thing.Read(_place), left);
        foreach (var thing in TravelThing.OfPlace) TravelReport.Judge(thing.Name, thing.Read(_place), (isFirst ? thing.AtFirst : thing.Left)(_place));
        if (isFirst)
        {
            Begin(TravelThing.OfPlace);
            foreach (var thing in TravelThing.OfPlace) TravelReport.Judge($"{thing.Name} then", thing.Read(_place), thing.Left(_place));
        }
        else TakeWhatIsOwed();
        // Comes after the judging, so the next visit reads what outlived a restart of the server.
        // The gold earned afterwards makes the purse differ from stay to stay, so an old purse
        // would show.
        _place.Restart();
        Purse.Gold.Add(Earned, Why_SourceSink.Test, Where_SourceSink.Test);
        _place.Settle();
        if (isFirst) LeaveWithoutAnswers();
        File.WriteAllLines(Notes, TravelThing.Own.Select(thing => thing.Read(_place)));
        World.Quit();
        return 0;
    }

    private void Begin(IEnumerable<TravelThing> things)
    {
        foreach (var begin in things.Select(thing => thing.Begin).OfType<Action<TravelPlace>>())
        {
            begin(_place);
            _place.Settle();
        }
    }

    /// <summary>The line dies before the server has heard them, or when it has booked each and not answered yet.</summary>
    private void LeaveWithoutAnswers()
    {
        // Goes out while the line still works. Once a flag below is set it stays set until the
        // game quits.
        OwedAnswer.Prepare(_place);
        _place.Settle();
        var isUnheard = asked.GetValue(TravelCommand.Late);
        (_place.Line.LosesWhatIsSent, _place.Line.LosesAnswers) = (isUnheard, !isUnheard);
        foreach (var owed in OwedAnswer.All) owed.Ask();
        _place.Settle();
        foreach (var owed in OwedAnswer.All.Where(owed => !_place.Line.Lost.Contains(owed.Event))) TravelReport.Judge(owed.Name, "nobody was asked", "asked");
    }

    /// <summary>One answer after the other reaches him, and each pays. Then he claims the prize that lies in his mailbox. All of it comes once.</summary>
    private void TakeWhatIsOwed()
    {
        foreach (var owed in OwedAnswer.All)
        {
            var before = Holdings();
            _place.Line.LetGo(owed.Event);
            _place.Settle();
            // Only second visits pay: at home (step 2) everything, at host A (step 4) only what is
            // not IsOnce. On the third visit at home (step 5) nothing may come again.
            var isDue = _place.Visit == 1 && (!owed.IsOnce || _place.Title == TravelPlace.Home);
            TravelReport.Judge($"{owed.Name} pays", Difference(before), isDue ? null : TravelReport.Nothing);
        }
        var mail = DataJsonMail.Stored.listQuorvelMail.Find(mail => mail.message == TravelThing.PrizeFrom(_place));
        var held = Holdings();
        if (mail is { hasClaimed: 0 }) SCClaimMail.Ask(mail.id);
        _place.Settle();
        TravelReport.Judge("mail's prize pays", Difference(held), _place.Visit == 1 ? null : TravelReport.Nothing);
    }

    internal static Dictionary<string, int> Holdings() => new()
    {
        ["gold"] = CacheGame.GetTotalCoin(), ["gems"] = CacheGame.GetTotalGem(), ["cards"] = HangarShelf.Wings.CardsOf(7).Own,
    };

    /// <summary>
    /// Gems that go from 5 to 15 give "10 gems", a loss shows with a minus, and no change gives
    /// Nothing, which is the word Judge compares with.
    /// </summary>
    internal static string Difference(Dictionary<string, int> before) =>
        string.Join(", ", Holdings().Where(now => now.Value != before[now.Key]).Select(now => $"{now.Value - before[now.Key]} {now.Key}")
            .DefaultIfEmpty(TravelReport.Nothing));
}
