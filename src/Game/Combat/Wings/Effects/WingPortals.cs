/*
 * Opens portals from a pool on two separate timers: one runs while the skill is on, the other
 * while the passive is. Both choose a place, bring it back onto the screen and call Open, which
 * takes a closed portal, moves it and starts it. The portal then times itself, firing after a
 * delay and deactivating its object, which is what makes it free for reuse. Wing6Bullet dresses
 * each bullet once it can tell which wing fired it.
 */
namespace Quorvel.Game.Combat;

/// <summary>Opens portals that bullets pour out of: a stream of them where the skill was used, and at high ranks some beside the ship, unasked.</summary>
public sealed class WingPortals : WingEffect
{
    public SceneObject portalOfWingPrefabs = null!;

    /// <summary>How far below the ship they open, and how far apart the unasked ones stand.</summary>
    public float deltaY = 1.3f, deltaX = 0.75f;
    /// <summary>
    /// The number made in advance, not a limit: GetPortalWingOfTheVoid adds to the pool when all
    /// are open.
    /// </summary>
    public int numberPortalPool = 5;
    public float timeBetweenPortal = 0.5f;
    public float timeOpenPortalSSS = 2;

    /// <summary>How far the skill's portals stray.</summary>
    public float valueMinX = -2.5f, valueMaxX = 2.5f, valueMinY = -0.3f, valueMaxY = 2.2f;

    private const float Right = View.Width / 2, Top = View.Height / 2, Inset = 0.5f;

    private readonly List<Wing6PortalOfTheVoid> _listPortalOfWing = [];
    /// <summary>
    /// Where the ship was when the skill began. The skill's portals open around this place even if
    /// the ship has moved on.
    /// </summary>
    private Vector2 _startPositonPortal;
    private float _sinceSkillPortal, _sincePassivePortal;

    /// <summary>How many open unasked each time.</summary>
    public int Portal { get; set; }

    private Vector2 ShipPlace => Wing.Squad.AcObject.Object.Position;

    protected override void OnUpdate()
    {
        if (IsOn) StartOpenPortalWingLoop();
        // Called whether or not the skill is on, since the passive has its own condition.
        StartOpenPortalRankSSSLoop();
    }

    public void ActivePortalWingLoop()
    {
        var x = _startPositonPortal.X + Rng.Play.Range(valueMinX, valueMaxX);
        // A place past the left edge is drawn again within valueMaxX of that edge; Min stops it
        // from passing the right edge on a narrow screen.
        if (x < -Right) x = MathF.Min(-Right + Rng.Play.Range(0, valueMaxX), Right);
        if (x > Right) x = Math.Clamp(Right - Rng.Play.Range(valueMinX, 0), Inset - Right, Right - Inset);
        // With the default values the portal opens between 1.6 below the starting place and 0.9
        // above it.
        Open(new Vector2(x, OnScreen(_startPositonPortal.Y - deltaY + Rng.Play.Range(valueMinY, valueMaxY))));
    }

    public void ActivePortal()
    {
        var ship = ShipPlace;
        for (var i = 0; i < Portal; i++)
        {
            // Centres the row on the ship: three portals stand at -0.75, 0 and 0.75, two at -0.375
            // and 0.375. The 2f matters, as whole-number division would shift even rows to one
            // side.
            var x = ship.X + (i - (Portal - 1) / 2f) * deltaX;
            // A portal that falls off the screen on the ship's outer side gets a random place
            // between that edge and the ship.
            if (x < -Right && x < ship.X) x = Rng.Play.Range(-Right, ship.X);
            else if (x > Right && x > ship.X) x = Rng.Play.Range(ship.X, Right);
            Open(new Vector2(x, OnScreen(ship.Y - deltaY)));
        }
    }

    /// <summary>One that is closed; another is made when all are open.</summary>
    public Wing6PortalOfTheVoid GetPortalWingOfTheVoid()
    {
        foreach (var portal in _listPortalOfWing)
            if (!portal.Object.Active) return portal;
        return InitPortal();
    }

    protected internal override void Join(Wing wing)
    {
        // Goes before the loop because InitPortal reads Wing.
        base.Join(wing);
        for (var i = 0; i < numberPortalPool; i++) _ = InitPortal();
    }

    protected internal override bool Take(RankBonus bonus)
    {
        // Bonuses add up, and the fraction is dropped: an amount of 1.9 opens one more portal.
        // Other kinds are refused with false.
        if (bonus.Kind == RankBonusKind.Portals) Portal += (int)bonus.Amount;
        return bonus.Kind == RankBonusKind.Portals;
    }

    protected internal override void PutAway()
    {
        base.PutAway();
        // Closes the unasked portals as well as the skill's own.
        foreach (var portal in _listPortalOfWing) portal.OrNull()?.FinishShootBullet();
    }

    protected override void Begin() => OpenPortalWing();

    /// <summary>
    /// The first portal opens at once, and the timer starts from zero, so the second follows a full
    /// timeBetweenPortal later.
    /// </summary>
    private void OpenPortalWing()
    {
        (_startPositonPortal, _sinceSkillPortal) = (ShipPlace, 0);
        ActivePortalWingLoop();
    }

    private void StartOpenPortalWingLoop()
    {
        if ((_sinceSkillPortal += Time.Delta) < timeBetweenPortal) return;
        // Subtracts the interval instead of clearing the timer, so the excess of a late frame
        // counts towards the next portal: 0.52 leaves 0.02.
        _sinceSkillPortal -= timeBetweenPortal;
        ActivePortalWingLoop();
    }

    private void StartOpenPortalRankSSSLoop()
    {
        // Time without the passive isn't saved up: once it is on, the full wait runs before the
        // first row.
        _sincePassivePortal = IsPassiveOn ? _sincePassivePortal + Time.Delta : 0;
        if (_sincePassivePortal < timeOpenPortalSSS) return;
        _sincePassivePortal -= timeOpenPortalSSS;
        ActivePortal();
    }

    private Wing6PortalOfTheVoid InitPortal()
    {
        var portal = portalOfWingPrefabs.Copy(Wing.LevelHolder).Need<Wing6PortalOfTheVoid>();
        portal.Object.Active = false;
        portal.SetData(Wing);
        _listPortalOfWing.Add(portal);
        return portal;
    }

    private void Open(Vector2 place)
    {
        var portal = GetPortalWingOfTheVoid();
        portal.Object.Position = place;
        portal.ShootBullet();
    }

    private float OnScreen(float y)
    {
        // Below the screen, a random height just above the bottom edge is taken; above it, a fixed
        // one deltaY under the top.
        if (y < -Top) y = -Top + Rng.Play.Range(0, valueMaxY);
        return y > Top ? Top - deltaY : y;
    }
}

/// <summary>One portal: it opens, fires for a moment and closes.</summary>
public sealed class Wing6PortalOfTheVoid : Behaviour
{
    public BrxShotCtrl[] shotCtrls = [];
    public float timeDelayShoot = 0.3f;
    public float timeActiveFx = 1.2f;

    private (float Age, bool Fires) _life;

    protected override void OnUpdate()
    {
        _life.Age += Time.Delta;
        // With the defaults the guns start at 0.3 seconds and the portal closes at 1.5. The end is
        // tested first, so a frame that leaps past both moments closes the portal without firing.
        if (_life.Age >= timeDelayShoot + timeActiveFx) FinishShootBullet();
        else if (_life.Age >= timeDelayShoot && !_life.Fires)
        {
            _life.Fires = true;
            foreach (var gun in shotCtrls) gun.StartIfIdle();
        }
    }

    public void SetData(Wing owner) => owner.Outfit(Object);

    /// <summary>
    /// Clears the age and the fired mark left from the last opening; without that a reused portal
    /// would close on its next update.
    /// </summary>
    public void ShootBullet() => (_life, Object.Active) = (default, true);

    public void StopShootBullet()
    {
        foreach (var gun in shotCtrls) gun.StopShotRoutine();
    }

    public void FinishShootBullet()
    {
        StopShootBullet();
        Object.Active = false;
    }
}

/// <summary>A portal's bullet, which looks as grand as the wing's rank.</summary>
public sealed class Wing6Bullet : Behaviour
{
    /// <summary>A picture and a colour of its trail for each of the wing's looks.</summary>
    public string[] listSprite = [];
    public Colour[] listFxBullet = [];
    public Sprite spriteBullet = null!;
    public Trail fxUse = null!;

    private BulletPlayerValue _value = null!;
    private bool _isDressed;

    protected override void OnWake() => _value = Object.Need<BulletPlayerValue>();

    /// <summary>
    /// A bullet that is switched on again may belong to another wing, so it is dressed anew.
    /// </summary>
    protected override void OnEnable() => _isDressed = false;

    // It learns whose it is only after it has appeared.
    protected override void OnLateUpdate()
    {
        // Tries again each frame until the owner is a PlayerInit with a wing; a bullet of any
        // other owner keeps its look.
        if (_isDressed || _value.PlayerInitIns is not PlayerInit { wing: { } wing }) return;
        // Both lists need an entry for each index that this can return.
        var index = HangarValue.GetWingRankIndex(wing.Rank);
        (_isDressed, spriteBullet.Name, fxUse.Tint) = (true, listSprite[index], listFxBullet[index]);
    }
}
