using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>An orb that leaves its boss for the ship, and bounces about the screen a number of times.</summary>
public sealed class OrbBounchController : BouncingFlight
{
    public int numberReflect;

    private const float Margin = 0.5f;
    private const float SizeInFlight = 1.5f;

    public int countReflect { get; private set; }

    protected override Vector2 Corner => base.Corner - new Vector2(Margin);

    /// <summary>One that gains speed at each bounce stays where it stops; the others vanish.</summary>
    public void MoveToPlayer(bool isIncreaseSpeed)
    {
        StopAll();
        _ = Delay(0.8f, SoundManager.SoundBossHadesDagger);
        _ = Run(Fly(isIncreaseSpeed));
    }

    private IEnumerator Fly(bool gainsSpeed)
    {
        Object.SetParent(null);
        Object.SetLocalScale(SizeInFlight, SizeInFlight);
        SetOut(Object.Position + Object.WayToShip());
        for (countReflect = 0; countReflect < numberReflect;)
        {
            if (Bounce())
            {
                countReflect++;
                SoundManager.SoundBossHadesBlade();
            }

            FlyOn(countReflect == numberReflect ? 0 : moveSpeed + (gainsSpeed ? countReflect : 0));
            yield return null;
        }

        SoundManager.SoundGetItemBomb();
        if (!gainsSpeed) Object.Active = false;
    }
}

/// <summary>An orb that blows up: for a moment its hit area is the whole blast.</summary>
public sealed class OrbExplodingController : Behaviour
{
    public float radiusExplode = 2;
    public SceneObject? fx_Explode;
    public CircleShape circleCollider2D = null!;
    public Sprite spriteRenderer = null!;
    public SceneObject? hpBar;

    /// <summary>Leaves play after its blast, whole again for the next time.</summary>
    public bool isBoss37;
    [SoundName] public string soundExplore = "";

    private float _radius;

    protected override void OnWake() => _radius = circleCollider2D.Radius;

    protected override void OnEnable()
    {
        circleCollider2D.Radius = _radius;
        fx_Explode.Show(false);
    }

    public void Explode() => Run(Blast());

    /// <summary>Without its picture it neither hurts nor shines.</summary>
    public void Show(bool isWhole)
    {
        spriteRenderer.Enabled = circleCollider2D.Enabled = isWhole;
        Get<Glow>()?.Enabled = isWhole;
    }

    private IEnumerator Blast()
    {
        fx_Explode.Light();
        circleCollider2D.Radius = radiusExplode;
        SoundManager.SoundBossAction(soundExplore);
        yield return Wait.Seconds(0.05f);
        circleCollider2D.Radius = _radius;
        Show(false);
        hpBar.Show(false);
        yield return Wait.Seconds(isBoss37 ? 1 : 1.5f);
        fx_Explode.Show(false);
        if (!isBoss37) yield break;
        Object.Active = false;
        Show(true);
    }
}
