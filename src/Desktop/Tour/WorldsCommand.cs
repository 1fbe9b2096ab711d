/*
 * Photographs one level and one ruler's fight for each chosen world, then lays the pictures out on
 * two sheets. Run picks the worlds and hands Shoot a gallery exhibit with a span of seconds; Shoot
 * steps the game and keeps the picture with the most things drawn. The window has to be open
 * before the first shot, and the sheets are drawn last because they use the files that Shoot
 * names.
 */
using System.CommandLine;
using Quorvel.Game.Bosses;

namespace Quorvel.Desktop;

/// <summary>The liveliest moment of each world and of each ruler's fight, on a sheet each.</summary>
public sealed class WorldsCommand : ICommand
{
    private const int LevelToShow = 3, StepsBetweenLooks = 20, Columns = 9;

    private static readonly Option<int> Only = CommandLine.Number<int>("--only", "A single world, by its number").Between(1, GameContext.TOTAL_WORLD);

    public Command Words => new("worlds", "Takes a picture of the liveliest moment of each world and of each ruler's fight") { ContactSheets.Folder, Only };

    public int Run(ParseResult asked)
    {
        var shots = asked.GetValue(ContactSheets.Folder)!;
        PlayCommand.ShowOnlyFaults();
        Directory.CreateDirectory(shots);
        using var window = GameWindow.Open(new WindowOptions { Shots = shots });
        Fonts.Current = new SkiaFont();
        int[] worlds = asked.Has(Only) ? [asked.GetValue(Only)] : [.. Enumerable.Range(1, GameContext.TOTAL_WORLD)];
        var (levels, rulers) = (new List<(string, string)>(), new List<(string, string)>());
        foreach (var world in worlds)
        {
            var name = $"{world}. {LocalizationManager.GetTranslation($"name_world_{world}")}";
            // Worlds count from 1, so world 1 shows level 3 and world 2 shows level LevelsInWorld
            // + 3.
            var level = GameContext.LevelsInWorld * (world - 1) + LevelToShow;
            levels.Add((name, Shoot(window, $"Level{level}-turn-bare", 5, 20, Path.Combine(shots, $"world-{world:00}.png"))));

            // A beginner's ship leaves the fight to the gallery's clock.
            PlayCommand.FieldSquad(1);
            rulers.Add((name, Shoot(window, $"Phases{WorldRecipe.Of(world).Boss}", 6, 40, Path.Combine(shots, $"ruler-{world:00}.png"))));
            Console.WriteLine(name);
        }
        ContactSheets.Draw(levels, Columns, Path.Combine(shots, "worlds.png"));
        ContactSheets.Draw(rulers, Columns, Path.Combine(shots, "rulers.png"));
        return 0;
    }

    /// <summary>The moment with the most to see between these seconds; answers the file.</summary>
    private static string Shoot(GameWindow window, string exhibit, float from, float to, string file)
    {
        // Seeded anew for each exhibit, so the draws of chance do not depend on which worlds came
        // before, or on --only.
        Rng.Play.Seed(1);
        if (!GalleryRoom.Enter(exhibit)) throw new ArgumentException($"The gallery knows no {exhibit}");
        var (begin, most) = (Time.Now, 0);
        while (Time.Now < begin + to)
        {
            for (var i = 0; i < StepsBetweenLooks; i++) World.Step();
            // Only a count above the best so far saves, over the same file; of two equal moments
            // the earlier stays. With counts 40, 55, 55, 50 the second look is kept.
            if (Time.Now < begin + from || DrawList.ThingCount <= most || !EnemyCollisionBase.enemyCollisionBases.Exists(IsWorthSeeing)) continue;
            most = DrawList.ThingCount;
            window.SavePicture(file);
        }
        return file;
    }

    /// <summary>
    /// A beaten boss alone does not make a moment worth a picture; any other enemy side does.
    /// </summary>
    private static bool IsWorthSeeing(EnemyCollisionBase side) => side.baseEnemy is not BossAction { IsBeaten: true };
}
