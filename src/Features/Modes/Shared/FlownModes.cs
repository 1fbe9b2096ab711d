using System.Reflection;

namespace Quorvel.Game.Modes;

/// <summary>Marks a flight of <see cref="ModeFlights"/>, by the name that the command line knows.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FlightAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Remembers the modes in which a level was really fought, and so which ones nobody flies.</summary>
public sealed class FlownModes : ILevelListener
{
    private readonly HashSet<(GameContext.ModeGamePlay Mode, TypeEvent Event)> _flown = [];

    /// <summary>Rules that stand for every event are met in any of them.</summary>
    public IEnumerable<string> Missing => Classes.Marked<RulesOfAttribute>().SelectMany(type => type.GetCustomAttributes<RulesOfAttribute>())
        .Where(rules => !_flown.Any(level => level.Mode == rules.Mode && (rules.Event == TypeEvent.All || level.Event == rules.Event)))
        .Select(rules => rules.Event == TypeEvent.All ? $"{rules.Mode}" : $"{rules.Event}");

    public void OnLevelEnd(LevelNotice level)
    {
        if (level.Loot.Score > 0 || LevelManager.Instance?.EnemyKilled.Count > 0) _ = _flown.Add((level.Mode, level.Event));
    }
}
