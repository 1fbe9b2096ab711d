using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Fades over to where it is above the ship, charges, and strikes straight down.</summary>
public sealed class EnemyAngelEgg : EnemyAction2017
{
    public Particles fx_charge = null!, fx_trail = null!, fx_fade = null!;
    public EdgeShape colliderBlade = null!;

    /// <summary>Where the beam will stand, and the beam.</summary>
    public LineDrawer lineWarning = null!, beam = null!;

    private const float Length = 8, Radius = 0.5f, RestingLength = 0.6f, RestingRadius = 0.1f, MostAside = 1, SecondsToDie = 0.7f, SecondsToOpen = 0.1f;

    private readonly List<Routine> _attacks = [];
    private float _width;

    protected override void OnWake()
    {
        base.OnWake();
        _width = beam.StartWidth;
    }

    public override void Restart()
    {
        _attacks.Clear();
        ShowBody(true);
        PutAway();
        beam.SetWidth(0);
        base.Restart();
    }

    // Harmless at once; what is seen of the beam takes a moment to close.
    protected override void OnUpdate()
    {
        base.OnUpdate();
        beam.SetWidth(MathF.Min(_width, beam.StartWidth + (colliderBlade.Enabled ? 1 : -1) * _width / SecondsToOpen * Time.Delta));
        beam.Enabled = beam.StartWidth > 0;
    }

    /// <summary>Its beam is short. One that is still on its way strikes from there. Two from both sides meet above the ship, one over the other.</summary>
    public void ComeLower()
    {
        if (!M_SplineMove.Moving && isDoTranformComplete) BaseMoveStraight(4, Ease.OutQuad, new Vector2(0, Object.Position.X < 0 ? -3.7f : -2.5f));
    }

    [EnemyAction] public void ShotLaser(float timeCharge, int numberAtk) => _attacks.Add(Run(Attack(timeCharge, numberAtk)));

    [EnemyAction]
    public void ForceDie()
    {
        fx_fade.Play();
        PerformDie(fromServer: false);
    }

    public void PerformDie(bool fromServer)
    {
        fxDie = true;
        foreach (var attack in _attacks) attack.Stop();
        PutAway();
        ShowBody(false);
        _ = Delay(SecondsToDie, () => Die(fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player));
    }

    public void EnemyDisappear() => Fade(isShown: false);

    public void EnemyAppear()
    {
        Object.Position = Object.Position with { X = Aiming.Ship.X };
        Fade(isShown: true);
    }

    private IEnumerator Attack(float timeCharge, int number)
    {
        // The way into its formation has turned it, and its beam with it.
        Hold(true);
        if (Object.Rotation != 0) yield return Object.TurnShortest(0, 0.2f);
        StepOut();
        for (var i = 0; i < number && State == EnemyState.Started; i++)
        {
            if (MathF.Abs(Object.Position.X - Aiming.Ship.X) > MostAside)
            {
                EnemyDisappear();
                yield return Wait.Seconds(1);
                EnemyAppear();
            }

            fx_charge.Shine(true);
            lineWarning.Enabled = true;
            Announce(timeCharge);
            yield return Wait.Seconds(timeCharge);
            Fire();
            yield return Wait.Seconds(1);
            PutAway();
        }

        ReturnToPath();
    }

    private void Fire()
    {
        fx_charge.Shine(false);
        fx_trail.Shine(true);
        SoundManager.SoundLaser();
        ShapeBlade(Length, Radius, isOn: true);
        _ = fx_trail.Object.MoveTo(fx_trail.Object.Position with { Y = -Length }, 0.3f);
    }

    private void PutAway()
    {
        Tweens.KillAll(fx_trail.Object);
        fx_trail.Object.LocalPosition = Vector2.Zero;
        fx_trail.Shine(false);
        fx_charge.Shine(false);
        ShapeBlade(RestingLength, RestingRadius, isOn: false);
    }

    private void ShapeBlade(float length, float radius, bool isOn)
    {
        (colliderBlade.Points, colliderBlade.Radius) = ([Vector2.Zero, new(0, -length)], radius);
        (colliderBlade.Enabled, lineWarning.Enabled) = (isOn, false);
    }

    private void Fade(bool isShown)
    {
        fx_fade.Play();
        ShowBody(isShown);
        SoundManager.SoundTeleport();
    }
}

/// <summary>The egg bursts at once, and is counted when its beam is put away.</summary>
public sealed class EnemyAngelCollision : SilentCollision
{
    protected override bool IsSpared => base.IsSpared || !enemyObj.isTakeDamage;

    protected override void Kill(bool fromServer)
    {
        Aiming.Pop(Object.Position);
        ((EnemyAngelEgg)enemyObj).PerformDie(fromServer);
    }
}
