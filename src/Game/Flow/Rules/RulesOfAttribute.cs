namespace Quorvel.Game.Flow;

/// <summary>Marks the rules of a play mode, or of one event's levels.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class RulesOfAttribute(GameContext.ModeGamePlay mode, TypeEvent typeEvent = TypeEvent.All) : Attribute
{
    public GameContext.ModeGamePlay Mode { get; } = mode;

    public TypeEvent Event { get; } = typeEvent;
}
