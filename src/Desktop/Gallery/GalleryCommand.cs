using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>Shows one thing of the game by its name, in a window or as a picture.</summary>
public sealed class GalleryCommand : ICommand
{
    private static readonly Argument<string> Name = CommandLine.Name("name", "An exhibit, a template or a picture; without it a list of all");

    public Command Words
    {
        get
        {
            var words = new Command("gallery", "Shows one thing by its name: a screen, a level, a ship, an enemy, an effect") { Name };
            foreach (var option in WindowOptions.All) words.Add(option);
            return words;
        }
    }

    public int Run(ParseResult asked) => Program.Open(WindowOptions.Of(asked), asked.GetValue(Name) ?? "");
}
