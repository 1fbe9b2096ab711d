namespace Quorvel.Game.Flow;

/// <summary>Marks the rules of a play mode, or of the levels of the event of that name.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class RulesOfAttribute(GameContext.ModeGamePlay mode, string typeEvent = nameof(TypeEvent.All)) : Attribute
{
    public GameContext.ModeGamePlay Mode { get; } = mode;

    public TypeEvent Event { get; } = typeEvent;
}
