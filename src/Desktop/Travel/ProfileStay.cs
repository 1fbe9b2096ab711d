/*
 * Plays one start out of a scripted story in which two saves of one player meet, and judges which
 * of them goes on. Run takes the row of Way for the step, prepares the machine's folder, enters
 * the place and calls the row's action. The starts talk to each other through two files: Leave
 * writes the notes with the state that should be found next, and GoOnAlone writes the purse of a
 * save that went its own way. Keep, Choose and their callers read these as expectations, so the
 * rows only make sense in order.
 */
using System.CommandLine;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// One start of the game of a player with two machines: what he makes alone goes along to a host, a code that nobody has opens nothing, and of two saves he
/// says himself which goes on. He has a profile, or has copied his data folder; then a friend begins with another copy.
/// </summary>
internal sealed class ProfileStay(ParseResult asked)
{
    public const string Profile = "profile", Copied = "copied";

    private const string First = "first machine", Second = "second machine", Copy = "a copy of its folder", Friends = "a friend's copy";
    private const double LongestWay = 30;
    /// <summary>
    /// The amounts tell the saves apart: 6,000 gold marks a visit that was noted, half of it one
    /// that went on alone.
    /// </summary>
    private const int Level = 60, LevelOfSecond = 21, Earned = 6_000, ManyChanges = 5_000;

    /// <summary>
    /// The order carries the meaning. GoOnAlone and GoOnUnheard leave the notes untouched, so at
    /// the next KeepOwn the purse file holds this machine's save and the notes the other one's.
    /// </summary>
    private static readonly Stay[] WayOfProfile =
    [
        new("first machine", TravelPlace.Home, "he makes a profile", stay => stay.MakeProfile()),
        new("second machine", TravelPlace.FirstHost, "he types its code before it is known there", stay => stay.TypeUnknown(stay.Notes[0])),
        new("first machine", TravelPlace.FirstHost, "he comes for the first time", stay => stay.Keep()),
        new("second machine", TravelPlace.FirstHost, "he mistypes the code, mends it, and goes on with the profile's save", stay => stay.TakeOver()),
        new("first machine", TravelPlace.FirstHost, "he comes back", stay => stay.Keep()),
        new("second machine", TravelPlace.FirstHost, "he goes on there", stay => stay.Keep()),
        new("first machine", TravelPlace.FirstHost, "he goes on as the line dies", stay => stay.GoOnUnheard()),
        new("second machine", TravelPlace.FirstHost, "he goes on there too", stay => stay.Keep()),
        new("first machine", TravelPlace.FirstHost, "what the line has swallowed is no other save's, and he wants it", stay => stay.KeepOwn()),
        new("second machine", TravelPlace.FirstHost, "he comes back", stay => stay.Keep()),
        new("first machine", TravelPlace.Home, "he goes on alone too", stay => stay.GoOnAlone()),
        new("first machine", TravelPlace.FirstHost, "both saves have gone on, and he wants this one", stay => stay.KeepOwn()),
        new("first machine", TravelPlace.FirstHost, "he wants the other one after all", stay => stay.BringBack()),
        new("second machine", TravelPlace.FirstHost, "he comes back", stay => stay.Keep()),
    ];

    private static readonly Stay[] WayOfCopy =
    [
        new(First, TravelPlace.Home, "he plays", stay => stay.Leave()),
        new(Copy, TravelPlace.Home, "he goes on there", stay => stay.GoOnAlone()),
        new(First, TravelPlace.FirstHost, "he comes for the first time", stay => stay.Keep()),
        new(Copy, TravelPlace.FirstHost, "it comes too, with more changes, and he wants the other save", stay => stay.TakeOther()),
        new(First, TravelPlace.FirstHost, "he goes on", stay => stay.Keep()),
        new(Copy, TravelPlace.FirstHost, "it follows", stay => stay.Keep()),
        new(Copy, TravelPlace.Home, "he goes on alone", stay => stay.GoOnAlone()),
        new(First, TravelPlace.FirstHost, "he comes back and goes on", stay => stay.Keep()),
        new(Copy, TravelPlace.FirstHost, "both saves have gone on, and he wants this one", stay => stay.KeepOwn()),
        new(Friends, TravelPlace.FirstHost, "it is no longer his", stay => stay.BeNew()),
        new(First, TravelPlace.FirstHost, "he comes back", stay => stay.Keep()),
    ];

    private TravelPlace _place = null!;
    /// <summary>
    /// Purse of a folder copied in this very start; it stays empty when the folder was already
    /// there. BeNew relies on its row being the first for the friend's folder.
    /// </summary>
    private string _copied = "";

    private Stay[] Way => WayOf(asked.Said(TravelCommand.Traveller));

    public static int StartsOf(string traveller) => WayOf(traveller).Length;

    /// <summary>The code of his profile, and what he had when he last played with it.</summary>
    private string[] Notes => File.ReadAllLines(NotesFile);

    /// <summary>
    /// Three lines, in Leave's order: the profile's code, the purse, the player's code.
    /// </summary>
    private string NotesFile => Path.Combine(asked.Said(OwnProcess.Folder), "notes.txt");

    /// <summary>What he had when he went on alone.</summary>
    private string PurseFile => Path.Combine(asked.Said(OwnProcess.Folder), "purse.txt");

    /// <summary>
    /// Purses are compared as text, also across starts, so this format and that of Describe have to
    /// stay alike.
    /// </summary>
    private static string Purse => $"{CacheGame.GetTotalCoin():N0} gold, {CacheGame.GetTotalGem():N0} gems";

    private static string Describe((string File, SaveGlance Glance) kept) => $"{kept.Glance.Gold:N0} gold, {kept.Glance.Gems:N0} gems";

    /// <summary>
    /// Any traveller other than Copied goes the profile's way.
    /// </summary>
    private static Stay[] WayOf(string traveller) => traveller == Copied ? WayOfCopy : WayOfProfile;

    private static string Standing => SocialManager.IsLoggedIn ? "logged in" : "not logged in";

    public int Run()
    {
        Log.On = asked.GetValue(WindowOptions.Log);
        var step = asked.GetValue(TravelCommand.Step);
        var (machine, title, what, act) = Way[step];
        Console.WriteLine($"{step + 1}. {machine}, {title}: {what}");
        var save = FolderOf(machine);
        var folder = asked.Said(OwnProcess.Folder);
        // At home the server's store lies in the machine's own folder; a host has one folder that
        // all machines share.
        _place = new TravelPlace(title, 0, title == TravelPlace.Home ? save : Directory.CreateDirectory(Path.Combine(folder, title)).FullName,
            hasNamesake: false);
        Outside.HasWindow = true;
        QuorvelThreadUtils.StayInline();
        _place.Enter(save, TravelCommand.Morning.AddMinutes(step * 10), machine == "first machine" ? Level : LevelOfSecond);
        act(this);
        World.Quit();
        return 0;
    }

    /// <summary>
    /// Copies the first machine's folder the first time a copy is needed and answers the folder as
    /// it is from then on. The copy thus holds what the first machine had at that step, and later
    /// starts keep their own progress.
    /// </summary>
    private string FolderOf(string machine)
    {
        var (folder, original) = (Path.Combine(asked.Said(OwnProcess.Folder), machine), Path.Combine(asked.Said(OwnProcess.Folder), First));
        if (Directory.Exists(folder) || machine is not (Copy or Friends)) return Directory.CreateDirectory(folder).FullName;
        foreach (var file in Directory.GetFiles(original, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(original, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        // Opened here, ahead of Enter, because the purse and the question of whose save it is are
        // read from the copied preferences.
        Prefs.Open(folder);
        _copied = Purse;
        TravelReport.Judge("whose save it is", DeviceIdentity.IsInNewPlace ? "he is asked" : "nobody asks", "he is asked");
        // The answer decides the rest of the story: the friend becomes another player, while the
        // owner's copy goes on as the same one and can clash with the first machine.
        if (machine == Friends) DeviceIdentity.BecomeAnother();
        else DeviceIdentity.StayOneself();
        return folder;
    }

    private void MakeProfile()
    {
        OpenDialog();
        Press(nameof(LoginDialog.MakeProfile));
        Press(nameof(LoginDialog.Close));
        _place.Settle();
        TravelReport.Judge("profile", Standing, "logged in");
        Leave();
    }

    /// <summary>Nobody here has it, and it must not become this machine's. More has changed in this save, though not for the better.</summary>
    private void TypeUnknown(string code)
    {
        CachePvp.sequence += ManyChanges;
        PvpUtil.SendUpdatePlayer("travel", "");
        Type(code);
        TravelReport.Judge("a code that nobody has", Standing, "not logged in");
        TravelReport.Judge("the field for it", ServiceWindow.Asking is LoginDialog ? "still there" : "gone", "still there");
    }

    private void Keep()
    {
        // Expects exactly what the last Leave noted, on whichever machine that was. Then it leaves
        // a new mark for the next start.
        TravelReport.Judge("purse", Purse, Notes[1]);
        // Compares references, which works because WayOf hands out the static arrays themselves.
        if (Way == WayOfProfile) TravelReport.Judge("profile", Standing, "logged in");
        Leave();
    }

    /// <summary>And closes the game: what it has left must not come back for that.</summary>
    private void TakeOther() => Choose(choice => choice.There, Notes[1], File.ReadAllText(PurseFile));

    /// <summary>He has what was in the save, and nobody else's goes on with him.</summary>
    private void BeNew()
    {
        TravelReport.Judge("purse", Purse, _copied);
        TravelReport.Judge("player", CachePvp.Code == Notes[2] ? "the other one" : "a new one", "a new one");
        Earn();
    }

    private void TakeOver()
    {
        var code = Notes[0];
        OpenDialog();
        // Read before the code is typed, since this is the save that he gives up and that must
        // afterwards lie among the kept ones.
        var before = Purse;
        // Changes the last character so that it surely differs: a code ending in 7 ends in 0, one
        // ending in 0 ends in 1.
        Type(code[..^1] + (code[^1] == '0' ? '1' : '0'));
        TravelReport.Judge("a mistyped code", Standing, "not logged in");
        Type(code);
        // Does not leave afterwards, so the notes stand and the first machine must find its own
        // purse unchanged.
        Choose(choice => choice.There, Notes[1], before);
    }

    private void KeepOwn()
    {
        Choose(choice => choice.Here, File.ReadAllText(PurseFile), Notes[1]);
        Leave();
    }

    /// <summary>
    /// Presses one card of the question and checks both outcomes: the purse that goes on and the
    /// one put aside. Without a question it reports that and still judges the purses, so one
    /// failure does not hide the others.
    /// </summary>
    private void Choose(Func<SaveChoice, SaveCard> card, string chosen, string left)
    {
        var choice = ServiceWindow.Asking as SaveChoice;
        TravelReport.Judge("whose save goes on", choice != null ? "he is asked" : "nobody asks", "he is asked");
        if (choice != null) card(choice).Choose();
        // The new save takes time to load. If it never comes, the wait ends after 30 seconds and
        // the next line reports the purse that is there.
        _place.Hand.WaitUntil(() => Purse == chosen, LongestWay);
        TravelReport.Judge("purse", Purse, chosen);
        TravelReport.Judge("the save he left", KeptSaves.All.Select(Describe).FirstOrDefault("gone"), left);
        _place.Hand.WaitForStage();
        _place.Settle();
    }

    /// <summary>What he left lies in the settings.</summary>
    private void BringBack()
    {
        // Both are read before the swap, because it exchanges them: with A in play and B kept, he
        // must end with B in play and A kept.
        var (left, kept) = (Purse, KeptSaves.All.Select(Describe).FirstOrDefault("gone"));
        new Career(_place.Hand).PressUntil(() => Career.RestsAtHome, "Home never came free");
        HomeWays.Show(nameof(PopupSetting));
        Press(nameof(PopupSetting.OnClickBtnSaves));
        _place.Hand.WaitUntil(() => ServiceWindow.Asking is EarlierSaves, LongestWay);
        Press(nameof(SaveCard.Choose));
        _place.Hand.WaitUntil(() => Purse == kept, LongestWay);
        TravelReport.Judge("purse", Purse, kept);
        TravelReport.Judge("the save he left", KeptSaves.All.Select(Describe).FirstOrDefault("gone"), left);
        _place.Hand.WaitForStage();
        _place.Settle();
        Leave();
    }

    private void GoOnAlone()
    {
        // Raises the count of changes far above the other save's. For the copy this shows that a
        // higher count does not settle the matter without asking him.
        CachePvp.sequence += ManyChanges;
        Earn(Earned / 2);
        File.WriteAllText(PurseFile, Purse);
    }

    private void GoOnUnheard()
    {
        // Stays so until the game ends: the gold is in this save and in the purse file, but the
        // host hears nothing of it.
        _place.Line.LosesWhatIsSent = true;
        GoOnAlone();
    }

    /// <summary>
    /// Adds the gold, sends the player and waits for the line to settle, so that a server which
    /// hears it has it before the start ends.
    /// </summary>
    private void Earn(int gold = Earned)
    {
        Game.Save.Purse.Gold.Add(gold, Why_SourceSink.Test, Where_SourceSink.Test);
        PvpUtil.SendUpdatePlayer("travel", "");
        _place.Settle();
    }

    private void Leave()
    {
        // Earns before noting, so each visit leaves a purse of its own. From 10,000 gold he leaves
        // 16,000, and a later start that finds 10,000 has an outdated save.
        Earn();
        DeviceIdentity.StayOneself();
        File.WriteAllLines(NotesFile, [SocialManager.FBGetUserID(), Purse, CachePvp.Code]);
    }

    private void OpenDialog()
    {
        // A refused code leaves the dialog open, so the next code is typed into the same one.
        if (ServiceWindow.Asking is LoginDialog) return;
        // A lesson may hold him.
        new Career(_place.Hand).PressUntil(() => Career.RestsAtHome, "Home never came free");
        HomeWays.Show(nameof(PopupSocial));
        Press(nameof(PopupSocial.OnClickBtnLikeFB));
        _place.Hand.WaitUntil(() => ServiceWindow.Asking is LoginDialog, LongestWay);
    }

    private void Type(string code)
    {
        OpenDialog();
        // Replaces the clipboard before the button is pressed, since the dialog fetches the code
        // through this service.
        Outside.Services.Paste = () => code;
        Press(nameof(LoginDialog.Paste));
        Press(nameof(LoginDialog.UseTyped));
        _place.Settle();
    }

    private void Press(string button)
    {
        // The condition itself presses: it looks for the control at each try and is met once Use
        // succeeds. A service window may be used while the popup stage is waiting; without one the
        // stage has to be free first.
        if (!_place.Hand.WaitUntil(() => (ServiceWindow.Asking != null || !PopupStageManager.isWaiting)
            && new Glance().Controls.Find(control => control.Calls(button)) is { } found && _place.Hand.Use(found), LongestWay))
            throw new TimeoutException($"There is no {button} at {new Glance().Screen}");
    }

    /// <summary>
    /// One row of the story: whose machine, which server, the line printed for it, and what he does
    /// there.
    /// </summary>
    private sealed record Stay(string Machine, string Place, string What, Action<ProfileStay> Act);
}
