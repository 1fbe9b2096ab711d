/*
 * Plays as a newcomer while a recorder attached to the scene listens, and writes WAV files into
 * one folder. Without --levels he flies up to the boss's level, and Play saves three scenes: home
 * and map, the lost fight, the won one. With it, HearLevels saves and measures one file a level
 * instead. Forget marks where a recording begins and Save where it ends, so their order around the
 * flights decides what is heard.
 */
using System.Collections;
using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>
/// Writes what a newcomer hears at home and on the map, in a level that its boss wins, and when he comes back and wins it; or his first levels, and measures
/// them.
/// </summary>
public sealed class ListenCommand : DailyVisits, ICommand
{
    private const int LevelOfBoss = 7;
    private const double SecondsAtHome = 30, SecondsOnMap = 20, SecondsAtResult = 20;
    private const float SecondsWithBoss = 12;

    private static readonly Argument<string> Folder = CommandLine.Name("folder", "Where the sounds are written (heard)");
    /// <summary>
    /// Starts at 2 because HearLevels writes no file for level 1.
    /// </summary>
    private static readonly Option<int> UpTo = CommandLine.Number<int>("--levels", "Writes and measures his levels up to that one instead")
        .Between(2, GameContext.TOTAL_LEVEL);

    private SoundRecorder _recorder = null!;
    private string _folder = "";

    public Command Words => Taking(new("listen", "Writes what a newcomer hears into sound files") { Folder, UpTo });

    protected override bool FliesLikeAPerson => true;

    protected override DateTime FirstMorning(ParseResult asked) => new(2026, 4, 27, 9, 0, 0, DateTimeKind.Utc);

    protected override bool Play(ParseResult asked)
    {
        _folder = Directory.CreateDirectory(asked.GetValue(Folder) ?? "heard").FullName;
        _recorder = new SceneObject("recorder").Add<SoundRecorder>();
        if (asked.Has(UpTo)) return HearLevels(asked.GetValue(UpTo));
        // Asks for the highest open level each time, so a lost level is flown again until level 7
        // is open.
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
        // Started before the flight, because Fly returns when the flight is over and the fall has
        // to happen during it.
        var fall = _recorder.Run(FallToBoss());
        var lost = Player.Fly(LevelOfBoss);
        Save("lost");
        // Were it still waiting for the boss's music, it would strike the ship in the second
        // flight, which has to be won.
        fall.Stop();
        GoHome();
        _recorder.Forget();
        var won = Player.Fly(LevelOfBoss);
        Save("won");
        // Both ends count: winning the first fight fails the run just as losing the second does.
        return (won.End, lost.End) == (LevelState.Victory, LevelState.Defeat);
    }

    /// <summary>From the second on: the game has begun in the first, before anybody could listen.</summary>
    private bool HearLevels(int last)
    {
        _recorder.Hears = () => Career.IsInLevel;
        // A lost level comes round again under the same file name, such as level02.
        while (CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) is var next && next <= last)
        {
            _recorder.Forget();
            _ = Player.Fly(next);
            Player.Spend();
            if (next == 1) continue;
            var heard = _recorder.Measure();
            Console.Write(FormattableString.Invariant(
                $"{heard.Loudness:0.0} LUFS, effects {heard.EffectsAboveMusic:0.0} dB over the music, which stands out for {heard.MusicStandsOut:0%}: "));
            Save($"level{next:00}");
        }
        return true;
    }

    /// <summary>
    /// Waits frame by frame for the boss's music, then 12 seconds more, so that the recording holds
    /// some of the fight before the ship is hit.
    /// </summary>
    private static IEnumerator FallToBoss()
    {
        while (Engine.Sound.Music != "BossBG") yield return null;
        yield return Wait.Seconds(SecondsWithBoss);
        AllPlayerManager.Ship?.TakeDamage(-1);
    }

    private void GoHome() => Player.PressUntil(() => Career.RestsAtHome, "Home never came free");

    private void Save(string name) => Console.WriteLine($"{name}.wav: {_recorder.Save(Path.Combine(_folder, name + ".wav"))}");
}
