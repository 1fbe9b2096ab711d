namespace Quorvel.Game.Kit;

/// <summary>A turn that sends some of its enemies out again and again; an endless level makes them more and quicker.</summary>
public interface ITurnCanIntegrateEndless
{
    int NumberOfEnemySelected { get; set; }

    float TimeToNextAction { get; set; }
}
