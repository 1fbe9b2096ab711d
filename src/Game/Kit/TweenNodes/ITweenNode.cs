namespace Quorvel.Game.Kit;

/// <summary>A part of a scripted animation.</summary>
public interface ITweenNode
{
    /// <summary>A new sequence that plays it once.</summary>
    TweenSequence IE();
}
