using System.CommandLine;

namespace Quorvel.Engine;

/// <summary>Something the program does instead of playing: "play Level1" runs the class PlayCommand. Needs no window.</summary>
public interface ICommand
{
    /// <summary>Its name, what it does, and all that may stand behind it: --help tells of each, and nothing else is taken.</summary>
    Command Words { get; }

    /// <summary>Answers the program's exit code.</summary>
    int Run(ParseResult asked);
}

/// <summary>Opens the game's first scene. The program looks for the one class that does it.</summary>
public interface IGameStart
{
    void Open();
}

/// <summary>A picture for the gallery that takes more than a template: "gallery Buttons" shows the class ButtonsExhibit.</summary>
public interface IExhibit
{
    void Show();
}

/// <summary>Shows many things of one kind by their own names, such as every level.</summary>
public interface IExhibitFamily
{
    /// <summary>False for a name it does not know.</summary>
    bool Show(string name);
}
