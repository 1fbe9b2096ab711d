using System.Collections;

namespace Quorvel.Desktop;

/// <summary>
/// "listen FOLDER [--seed N]": writes what a newcomer hears at home and on the map, in a level that its boss wins, and when he comes back and wins it.
/// </summary>
public sealed class ListenCommand : DailyVisits, ICommand
{
    private const int LevelOfBoss = 7;
    private const double SecondsAtHome = 30, SecondsOnMap = 20, SecondsAtResult = 20;
    private const float SecondsWithBoss = 12;

    private SoundRecorder _recorder = null!;
    private string _folder = "";

    protected override bool FliesLikeAPerson => true;

    protected override DateTime FirstMorning(Options options) => new(2026, 4, 27, 9, 0, 0, DateTimeKind.Utc);

    protected override bool Play(Options options)
    {
        _folder = Directory.CreateDirectory(options.Words.LastOrDefault() ?? "heard").FullName;
        _recorder = new SceneObject("recorder").Add<SoundRecorder>();
        while (CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) is var next and < LevelOfBoss)
        {
            _ = Player.Fly(next);
            Player.Spend();
        }

        GoHome();
        _recorder.Forget();
        World.Run(SecondsAtHome);
        Player.PressUntil(() => PopupStageManager.isTop(typeof(PopupSelectLevelHome)), "The map never opened", nameof(PopupHome.OnClickBtnCampaign));
        World.Run(SecondsOnMap);
        GoHome();
        World.Run(SecondsAtHome);
        Save("home");

        Player.SecondsAtResult = SecondsAtResult;
        var fall = _recorder.Run(FallToBoss());
        var lost = Player.Fly(LevelOfBoss);
        Save("lost");
        fall.Stop();
        GoHome();
        _recorder.Forget();
        var won = Player.Fly(LevelOfBoss);
        Save("won");
        return (won.End, lost.End) == (LevelState.Victory, LevelState.Defeat);
    }

    private static IEnumerator FallToBoss()
    {
        while (Engine.Sound.Music != "BossBG") yield return null;
        yield return Wait.Seconds(SecondsWithBoss);
        AllPlayerManager.Ship?.TakeDamage(-1);
    }

    private void GoHome() => Player.PressUntil(() => Career.RestsAtHome, "Home never came free");

    private void Save(string name) => Console.WriteLine($"{name}.wav: {_recorder.Save(Path.Combine(_folder, name + ".wav"))}");
}
