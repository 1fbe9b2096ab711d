namespace Quorvel.Game.Net;

/// <summary>
/// What some open requests are about. After a login its state is asked for before them, since their answers are settled by it, and once more after them, since
/// these are as old as the questions.
/// </summary>
public interface IOpenMatter
{
    bool IsOpen { get; }

    CSMessage AskForState();
}
