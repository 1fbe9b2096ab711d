namespace Quorvel.Engine;

/// <summary>Something the program does instead of playing: "play Level1" runs the class PlayCommand. Needs no window.</summary>
public interface ICommand
{
    /// <summary>Gets the words after the command's name; answers the program's exit code.</summary>
    int Run(string[] arguments);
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
