/*
 * Fires volleys from arrows that slide along the screen's edges. The controller hides its arrows
 * when enabled, then sets the data of each one needed and activates it. Activation is what starts
 * an arrow: its OnEnable opens it and runs StartAction, which starts the volleys beside it,
 * follows the ship for a time, closes and deactivates the arrow again. Hence the data has to be
 * set before the arrow is activated.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// Decides the axis of movement: Top follows the ship's X, the other two its Y.
/// </summary>
public enum TypeArrow { Top, Left, Right }

/// <summary>Lets arrows of light appear at the screen's edges, one after the other.</summary>
public sealed class BossArtemisBlindingLightArrowController : Behaviour
{
    public BossArtemisBlindingLightArrowElement[] bossArtemisBlindingLightArrowElements = [];
    public float timeBetween = 0.6f;

    protected override void OnEnable()
    {
        foreach (var arrow in bossArtemisBlindingLightArrowElements) arrow.Object.Active = false;
    }

    /// <summary>
    /// With the default 0.6 seconds between them, three arrows appear at 0, 0.6 and 1.2, each
    /// running on its own from then on.
    /// </summary>
    public IEnumerator StartAction(int numberArrow, int numberBullet, float timeActive, float timeShoot)
    {
        foreach (var arrow in bossArtemisBlindingLightArrowElements.UpTo(numberArrow))
        {
            arrow.SetData(numberBullet, timeActive, timeShoot);
            arrow.Object.Active = true;
            yield return Wait.Seconds(timeBetween);
        }
    }
}

/// <summary>Opens out of a line, follows the ship along its edge, fires across the screen and closes again.</summary>
public sealed partial class BossArtemisBlindingLightArrowElement : Behaviour
{
    public TypeArrow typeArrow;
    public float speed = 2;
    public BrxShotCtrl? gun;
    public BossArtemisArrowAnim bossArtemisArrowAnim = null!;
    public TweenScale tweenScale = null!;

    private float timeActive, timeShoot;
    private bool isFollowPlayer;

    /// <summary>
    /// The scale of a closed arrow, flat in one direction: (1, 0) at the top and (0, 1) at the
    /// sides.
    /// </summary>
    private Vector2 Closed => typeArrow == TypeArrow.Top ? Vector2.UnitX : Vector2.UnitY;

    protected override void OnEnable()
    {
        isFollowPlayer = false;
        tweenScale.Play(Closed, Vector2.One);
        _ = Run(StartAction());
    }

    /// <summary>
    /// Runs at the ordinary closing as well, which passes without an explosion because bossFx is
    /// not set then.
    /// </summary>
    protected override void OnDisable()
    {
        // It falls with its boss.
        if (BossField.OwnerOf(Object) is { bossFx: true }) Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
    }

    protected override void OnUpdate()
    {
        if (!isFollowPlayer || BossAim.Ship is not { } ship) return;
        var place = Object.Position;
        // Only the coordinate along the edge is aimed at; the other is copied from the arrow's own
        // place, so it cannot leave its edge.
        Object.Position = BossAim.Approach(place, typeArrow == TypeArrow.Top ? place with { X = ship.X } : place with { Y = ship.Y }, speed * Time.Delta);
    }

    public void SetData(int numberBullet, float timeActive, float timeShoot)
    {
        (this.timeActive, this.timeShoot) = (timeActive, timeShoot);
        // Sets the bullets of the first shot in the gun's list only. Without a gun or a shot
        // nothing is set.
        gun?.m_shotList.FirstOrDefault()?.m_shotObj?.m_bulletNum = numberBullet;
    }

    /// <summary>
    /// Lasts 0.25 seconds for opening, timeActive for following and 0.5 for closing: 3.75 in all
    /// for a timeActive of 3.
    /// </summary>
    public IEnumerator StartAction()
    {
        yield return Wait.Seconds(0.25f);
        _ = Run(ShootLoop());
        isFollowPlayer = true;
        yield return Wait.Seconds(timeActive);
        isFollowPlayer = false;
        tweenScale.Play(Vector2.One, Closed);
        yield return Wait.Seconds(0.5f);
        Object.Active = false;
    }

    public IEnumerator ShootLoop()
    {
        // The fraction is dropped: 5 seconds at a timeShoot of 2 give 2 volleys. A timeShoot of 0
        // or less gives none and avoids the division. Each volley takes timeShoot plus 0.65
        // seconds for its poses.
        for (var volleys = timeShoot > 0 ? (int)(timeActive / timeShoot) : 0; volleys > 0; volleys--)
        {
            yield return Wait.Seconds(timeShoot);
            bossArtemisArrowAnim.ChangeAnim_Attack1();
            yield return Wait.Seconds(0.5f);
            bossArtemisArrowAnim.ChangeAnim_Attack3();
            yield return Wait.Seconds(0.15f);
            ShootGun();
        }
    }

    public void ShootGun()
    {
        if (InPlay) gun?.StartIfIdle();
    }
}
