using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Where a column laser charges: in its place, or sliding after the ship.</summary>
public enum TypeLaser { TypeA = 0, TypeB = 1 }

/// <summary>Burns one upright line over the whole height of the screen, and is spent.</summary>
public class ColumnLaserTrick : EnemyTrick, IWeapon
{
    public TypeLaser typeLaser;

    /// <summary>The beam's effect stands as far below the middle as the enemy above it.</summary>
    public bool isLookPosition;

    /// <summary>The share of the way to the ship that it slides in a second.</summary>
    public float speed = 2;
    public float timeShootLaser = 2;

    /// <summary>How far the beam's tip drops in a step.</summary>
    public float speedPointLine = 2;
    public Particles fx_Charge = null!, fx_Laser = null!;
    public LineDrawer[] lineRenderers = [];
    public LineDrawer lineWarning = null!;
    public EdgeShape edgeCollider2D = null!;
    [SoundName] public string audioClipShow = "";

    private const float SecondsOfCharge = 1.75f, SecondsOfFollowing = 1.25f, Top = 10, Bottom = -10.2f, HeightOfCharge = -2;

    protected override void OnEnable() => CeaseFire();

    public void StartActiveLaser(float timeLoop) => _ = Run(Shoot());

    /// <summary>The same, once a life.</summary>
    public void StartLaserLoop(float timeLoop)
    {
        if (Enemy.FirstTime(nameof(StartLaserLoop))) StartActiveLaser(timeLoop);
    }

    public void CeaseFire()
    {
        StopAll();
        fx_Charge.Shine(false);
        lineWarning.Clear();
        PutOut();
    }

    private IEnumerator Shoot()
    {
        Enemy.StepOut();
        Object.Rotation = 0;
        yield return Charge();
        fx_Laser.Shine(true);
        if (audioClipShow.Length > 0) SoundManager.SoundGeneral(audioClipShow);
        ShakeCamera.Instance?.DoShakeCamera(new Vector2(0.2f), 1.5f);
        edgeCollider2D.Points = [new(0, -Aiming.Corner.Y - Object.Position.Y), new(0, Aiming.Corner.Y - Object.Position.Y)];
        // The beam is as hard to meet as the enemy itself.
        edgeCollider2D.Object.Need<EnemyDamage>().Damage = Enemy.damageCrash;
        edgeCollider2D.Enabled = true;
        for (var (left, tip) = (timeShootLaser, Top); left > 0; left -= Time.Delta)
        {
            tip = MathF.Max(Bottom, tip - speedPointLine);
            foreach (var line in lineRenderers) line.Span(Object.Position with { Y = Top }, Object.Position with { Y = tip });
            if (isLookPosition) fx_Laser.Object.Position = Object.Position * new Vector2(1, -1);
            yield return null;
        }

        PutOut();
        yield return Wait.Seconds(0.5f);
        Enemy.Pool_EffectDie();
        Enemy.Die(EnemyKilledBy.Player);
    }

    private IEnumerator Charge()
    {
        fx_Charge.Object.Position = Object.Position with { Y = HeightOfCharge };
        fx_Charge.Shine(true);
        Enemy.Announce(SecondsOfCharge);
        Sound.Play("LaserCharge");
        for (var passed = 0f; passed < SecondsOfCharge; passed += Time.Delta)
        {
            if (typeLaser == TypeLaser.TypeB && passed < SecondsOfFollowing)
                Object.Position = Maths.Lerp(Object.Position, Object.Position with { X = Aiming.Ship.X }, MathF.Min(1, speed * Time.Delta));
            lineWarning.Span(Object.Position with { Y = Top }, Object.Position with { Y = Bottom });
            yield return null;
        }

        lineWarning.Clear();
        fx_Charge.Shine(false);
    }

    private void PutOut()
    {
        fx_Laser.Shine(false);
        edgeCollider2D.Enabled = false;
        foreach (var line in lineRenderers) line.Clear();
    }
}

public sealed class EnemyLaser : ColumnLaserTrick;

public sealed partial class EnemyLaserNewTool : NewTool<ColumnLaserTrick>
{
    [EnemyAction] public void StartLaserLoop(float timeLoop) => Trick.StartLaserLoop(timeLoop);
}
