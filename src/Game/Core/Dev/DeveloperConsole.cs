using System.Text.RegularExpressions;

namespace Quorvel.Game.Core;

/// <summary>For a developer's game: a button at the edge of every screen that lays the latest lines of the log over it.</summary>
public sealed partial class DeveloperConsole : Behaviour
{
    private const int MostRows = 48;
    private const int RowsOfOneLine = 4;
    private const int LettersInRow = 72;

    public Label Rows = null!;
    public SceneObject Sheet = null!;

    private readonly LimitQueue<string> _rows = new(MostRows);
    private volatile bool _hasNews;

    /// <summary>Switches the whole log on. The console stays until the game ends; a second call changes nothing.</summary>
    public static DeveloperConsole Start()
    {
        (Log.On, Log.Least) = (true, LogKind.Info);
        return Scenes.Find<DeveloperConsole>() ?? Templates.Spawn(nameof(DeveloperConsole)).Need<DeveloperConsole>();
    }

    protected override void OnWake()
    {
        Object.KeepAcrossScenes();
        Log.Written += Note;
    }

    protected override void OnUpdate()
    {
        if (!_hasNews || !Sheet.Active) return;
        _hasNews = false;
        Rows.PlainText = string.Join('\n', _rows.ToListInstance());
    }

    protected override void OnDestroy() => Log.Written -= Note;

    public void Toggle() => Sheet.Active = !Sheet.Active;

    // Lines also come from other threads.
    private void Note(LogKind kind, string text)
    {
        var line = (kind == LogKind.Info ? "" : $"{kind}: ") + ColourMarks().Replace(text, "").Trim();
        foreach (var row in line.Split('\n').SelectMany(part => part.Chunk(LettersInRow)).Take(RowsOfOneLine)) _rows.Enqueue(new string(row));
        _hasNews = true;
    }

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColourMarks();
}
