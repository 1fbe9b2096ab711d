/*
 * Feeds one shared pose number, the bank, from movement between frames: sideways speed for planes,
 * rotation per distance flown for enemies. The bank lives in Poses, so each update reads it,
 * pushes it or eases it back, and writes it clamped. OnEnable takes the present place as the
 * starting point, so a move made while disabled does not count as speed.
 */
namespace Quorvel.Game.Kit;

/// <summary>Tells a plane's poses how far it banks, from -1 to 1, by its sideways speed.</summary>
public class PlaneState : Behaviour
{
    /// <summary>The number that poses ask for.</summary>
    public const string Bank = "PlaneState";

    private const float Reversal = 5;

    public float inclinationPerSpeed = 0.008f;

    private Poses _poses = null!;
    private float _oldPosX;

    /// <summary>Off leaves all planes as they lie.</summary>
    public static bool ActivePlaneState { get; set; } = true;

    protected virtual bool IsOn => ActivePlaneState;

    protected virtual float LeastWay => 0.001f;

    protected virtual float Return => 15;

    protected override void OnEnable() => (_poses, _oldPosX) = (Object.Need<Poses>(), Object.Position.X);

    protected override void OnUpdate()
    {
        if (Time.Delta == 0) return;
        var (way, bank) = (Object.Position.X - _oldPosX, _poses.Number(Bank));
        _oldPosX = Object.Position.X;
        // The old position is already renewed here, so switching the effect on again does not see
        // the way flown meanwhile as one leap.
        if (!IsOn) return;
        var push = way / Time.Delta * inclinationPerSpeed * (way * bank < 0 ? Reversal : 1);
        _poses.SetNumber(Bank, Math.Clamp(MathF.Abs(way) > LeastWay ? bank + push : Fu.GoTo0(bank, inclinationPerSpeed * Return), -1, 1));
    }
}

/// <summary>The same for an enemy, by how tight a curve it flies.</summary>
public sealed class EnemyPlaneState : Behaviour
{
    private const float LeastTurn = 0.1f, Reversal = 3;

    public float inclinationPerDelta = 0.05f;

    private Poses _poses = null!;
    private Vector2 _oldPos;
    private float _oldRot;

    protected override void OnEnable() => (_poses, _oldPos, _oldRot) = (Object.Need<Poses>(), Object.Position, Object.Rotation);

    protected override void OnUpdate()
    {
        var (deltaPos, deltaRot) = (Vector2.Distance(_oldPos, Object.Position), Angles.Difference(Object.Rotation, _oldRot));
        (_oldPos, _oldRot) = (Object.Position, Object.Rotation);
        // Avoids dividing by zero; a turn on the spot is dropped, since the old rotation has been
        // replaced.
        if (deltaPos == 0) return;
        var bank = _poses.Number(PlaneState.Bank);
        // A turn of 1 over a distance of 0.5 adds 0.1 at the default factor, or 0.3 against the
        // present bank.
        if (MathF.Abs(deltaRot) > LeastTurn) bank += deltaRot / deltaPos * inclinationPerDelta * (bank * deltaRot < 0 ? Reversal : 1);
        else bank = Fu.GoTo0(bank, inclinationPerDelta * 0.5f / deltaPos);
        _poses.SetNumber(PlaneState.Bank, Math.Clamp(bank, -1, 1));
    }
}
