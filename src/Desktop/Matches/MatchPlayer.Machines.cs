using Quorvel.Game.Meta;

namespace Quorvel.Desktop;

// A player who types his profile's code on a second machine, plays on there, and comes back to the first.
internal sealed partial class MatchPlayer
{
    /// <summary>The code of his profile, and what he had when he left a machine.</summary>
    public const string Luggage = "luggage";

    private const float LongestMove = 90;
    private const int MovesOfStay = 40;

    private static string Holdings => $"{CachePvp.Code}: {CacheGame.GetTotalCoin()} gold, {CacheGame.GetTotalGem()} gems";

    /// <summary>What he had at the machine before has to be here too.</summary>
    public int Stay()
    {
        _ = EnterHost();
        var file = Path.Combine(Path.GetDirectoryName(asked.Said(OwnProcess.Folder))!, Luggage);
        var luggage = File.Exists(file) ? File.ReadAllLines(file) : [];
        if (!SocialManager.IsLoggedIn) LogIn(luggage.FirstOrDefault());
        if (luggage is [_, var before] && !_hand.WaitUntil(() => Holdings == before, LongestMove)) _faults.Add($"{before} there, but here {Holdings}");
        _hand.WaitForStage();
        OpenChests();
        if (!_hand.WaitUntil(() => CachePvp.sCUpdatePlayer?.sequence == CachePvp.sequence, LongestMove)) _faults.Add("The host has not heard of all");
        File.WriteAllLines(file, [SocialManager.FBGetUserID(), Holdings]);
        foreach (var fault in _faults) Console.WriteLine($"FAULT {fault}");
        Console.WriteLine($"He leaves with {Holdings}");
        // The second machine's game is ended by the next one, with a word why.
        if (asked.GetValue(MatchCommand.Seat) == 1) Press(nameof(PopupNotice.OnOK));
        else World.Quit();
        return _faults.Count;
    }

    /// <summary>With a new profile, or with the one whose code he has.</summary>
    private void LogIn(string? code)
    {
        Outside.HasWindow = true;
        _hand.WaitForStage();
        HomeWays.CloseAll();
        HomeWays.Show(nameof(PopupSocial));
        Press(nameof(PopupSocial.OnClickBtnLikeFB));
        Await("the question for a profile", () => ServiceWindow.Asking is LoginDialog);
        Outside.Services.Paste = () => code ?? "";
        string[] buttons = code == null
            ? [nameof(LoginDialog.MakeProfile), nameof(LoginDialog.Close)] : [nameof(LoginDialog.Paste), nameof(LoginDialog.UseTyped)];
        foreach (var button in buttons)
            Await(button, () => new Glance().Controls.Find(control => control.Calls(button)) is { } found && _hand.Use(found));
        // Both machines have a player by now: he goes on with the one that he brings.
        if (code != null)
        {
            Await("the choice between two saves", () => ServiceWindow.Asking is SaveChoice);
            ((SaveChoice)ServiceWindow.Asking!).There.Choose();
        }
        Await("the link", () => CachePvp.FacebookId.Length > 0);
        Outside.HasWindow = false;
    }

    /// <summary>Every chest is a change that the other machine has to hear of.</summary>
    private void OpenChests()
    {
        using var watch = new TourWatch(_hand);
        new Tour(_hand, watch, seed: 1)
        {
            Entrance = () => HomeWays.Show(nameof(PopupLuckyBox2024)), IsTimeUp = () => watch.Findings.Moves >= MovesOfStay,
        }.Walk();
        _hand.GoHome();
    }
}
