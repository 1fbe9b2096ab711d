namespace Quorvel.Game.Core;

/// <summary>
/// For developers: rewrites the campaign's progress, the tutorial's and the squads' in the save. Home has a button for it while the save is in
/// <see cref="TestMode"/>.
/// </summary>
public sealed class ButtonTest : BasePopup<ButtonTest>
{
    public TextInput inputLevelTutMax = null!, inputStageTut = null!, inputLevelUnlock = null!, inputUnlockSquad2 = null!, inputUnlockSquad3 = null!;

    public void OnClickUnlockLevel()
    {
        if (Read(inputLevelUnlock) is not ({ } level and >= 1 and <= GameContext.TOTAL_LEVEL))
        {
            Refuse();
            return;
        }
        Store(() =>
        {
            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, level);
            for (var passed = 1; passed <= level; passed++)
                CacheGame.SetNumStarLevel(passed, 1, 1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal);
        });
    }

    public void OnclickTut()
    {
        if ((Read(inputStageTut), Read(inputLevelTutMax), Read(inputUnlockSquad2),
            Read(inputUnlockSquad3)) is not ({ } stage, { } level, { } squad2, { } squad3))
        {
            Refuse();
            return;
        }
        Store(() =>
        {
            AnticheatCache.SetStatusLevelTutorial([level, stage]);
            AnticheatCache.SetStepCacheTutorial(stage);
            AnticheatCache.SetUnlockSquad2(squad2);
            AnticheatCache.SetUnlockSquad3(squad3);
        });
        Log.Error($"maxLevel : {CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL)}");
        Log.Error($"statusLevel  : {string.Join(',', AnticheatCache.GetStatusLevelTutorial())}");
        Log.Error($"unlockSquad2 {AnticheatCache.GetUnlockSquad2()}");
        Log.Error($"unlockSquad3 {AnticheatCache.GetUnlockSquad3()}");
    }

    protected override void OnEnable()
    {
        foreach (var input in (TextInput[])[inputLevelTutMax, inputStageTut, inputLevelUnlock, inputUnlockSquad2, inputUnlockSquad3])
        {
            input.Text = "";
            input.Leave();
        }
    }

    private static int? Read(TextInput input) => int.TryParse(input.Text, out var number) ? number : null;

    private static void Refuse() => Notifier.Tell("A number is missing or out of range", clickSuccess: false);

    private static void Store(Action changes)
    {
        Prefs.Together(changes);
        PvpUtil.SendUpdatePlayer("", "");
        Notifier.Tell("Stored", clickSuccess: true);
    }
}
