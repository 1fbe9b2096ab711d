/*
 * Plays levels 1 to 8 against one store and 9 to 10 against another, then packs the files that
 * Heirloom names into the ZIP. Both stretches use one work folder and one set of dice, so the
 * second goes on from the save the first left there, and their order matters. Each stretch is a
 * full start and end of the game in this same process.
 */
using System.CommandLine;
using System.IO.Compression;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>"heirloom tests/Saves/1.1.zip": a newcomer flies some levels at home and some on a host, and leaves his save to later versions' tests.</summary>
public sealed class HeirloomCommand : ICommand
{
    private const int LevelsAtHome = 8, LevelsInAll = 10;

    private static readonly Argument<string> Target = new("file") { Description = "The new ZIP file" };

    public Command Words => new("heirloom", "Flies at home and on a host, and leaves the save to the tests of later versions") { Target, PlayOptions.Seed };

    public int Run(ParseResult asked)
    {
        var target = Path.GetFullPath(asked.GetValue(Target)!);
        // Checked before any flight, since ZipArchiveMode.Create would throw on an existing file
        // after all the play was done.
        if (File.Exists(target))
        {
            Console.Error.WriteLine($"{target} is there already, and such a save is never made anew.");
            return CommandLine.Misspelt;
        }
        Log.Least = LogKind.Warning;
        Fonts.Current = new SkiaFont();
        DeviceIdentity.Elsewhere = Heirloom.Place;
        using var folder = new WorkFolder("heirloom");
        var dice = SamePlay.Begin(asked);
        Play(folder.FullName, Heirloom.Home, dice, 1, LevelsAtHome);
        Play(folder.FullName, Heirloom.Host, dice, LevelsAtHome + 1, LevelsInAll);
        using var zip = ZipFile.Open(target, ZipArchiveMode.Create);
        foreach (var file in Heirloom.Files) _ = zip.CreateEntryFromFile(Path.Combine(folder.FullName, file), file, CompressionLevel.SmallestSize);
        return 0;
    }

    /// <summary>One start of the game.</summary>
    private static void Play(string folder, string store, Rng dice, int first, int last)
    {
        // The second stretch finds the statics of the first still in memory, so they are reset
        // before the save is opened.
        World.Reset();
        Simple.Center.Instance.Clear();
        Prefs.Open(folder);
        DeviceIdentity.StayOneself();
        var career = new Career();
        career.Begin(() =>
        {
            Program.StartGame();
            NetManager.BuiltIn = () =>
                new DirectLink(() => new GameServer(PlayerStore.Open(Path.Combine(folder, store)), dice) { IsPersonal = store == Heirloom.Home }, inStep: true);
        });
        for (var level = first; level <= last; level++)
        {
            Console.WriteLine(career.Fly(level));
            career.Spend();
        }
        // The second stretch overwrites this, so the file ends with the standing after level 10.
        File.WriteAllText(Path.Combine(folder, Heirloom.Standing), Heirloom.Now);
        Console.WriteLine($"{store}: {Heirloom.Now}");
        NetManager.Instance.Stop();
        World.Quit();
    }
}
