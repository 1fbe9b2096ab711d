/*
 * Runs the fourth world's ruler from scripted actions, whose timed routines start her weapons or
 * the clips of her figure. A circle or shotgun strike only stores a pattern and plays a clip; the
 * clip's blows then fire the side guns, which read the pattern back from here. A rush takes her
 * out at the bottom and in again at the top, and while it lasts _rushes holds back the other
 * routines.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The fourth world's ruler: a jointed spider who fires with the blows of her figure, breeds, and rushes through the field.</summary>
public sealed class BossW4ActionNew : ScriptedBoss, IDanger
{
    public BossW4SpiderWebWeapon bossW4SpiderWebWeapon = null!;
    public BossW4SpawnSpiderBaby bossW4SpawnSpiderBaby = null!;
    public BossW4MainWeaponLeftRight bossW4MainWeaponLeft = null!, bossW4MainWeaponRight = null!;
    public BossW4ChangeAnim bossW4ChangeAnim = null!;
    public BrxShotCtrl gun1Skill3 = null!, gun2Skill3 = null!;
    public Particles? effectSpray1, effectSpray2;

    /// <summary>Shows the lane of her rush.</summary>
    public SceneObject RushWarning = null!;

    /// <summary>She is back on a path; her template times the next rush from here.</summary>
    public EventCalls RushEnded = new();

    private const float SecondsToFinish = 0.6f, BeyondEdge = 1.8f, HalfLane = 1.5f;

    /// <summary>
    /// Stays set after a strike, because the side guns read it later. If a new pattern is chosen
    /// before a blow lands, that blow fires the new one.
    /// </summary>
    private Pattern _chosen;
    private bool _rushes;

    private enum Pattern { None, Circle, Shotgun, Spray }

    public bool checkGunCircle => _chosen == Pattern.Circle;

    public bool checkShotgun => _chosen == Pattern.Shotgun;

    public bool checkGunSpray => _chosen == Pattern.Spray;

    protected override HitLook Look => HitLook.Figure;

    protected override void OnWake()
    {
        base.OnWake();
        Dangers.Join(this);
    }

    [EnemyAction]
    public void StartCrawl()
    {
        bossW4ChangeAnim.PlayAnimMove();
        _ = Object.MoveTo(Object.Position with { Y = 3 }, 4.5f).Ease(Ease.Linear);
    }

    [EnemyAction] public void ShootSpiderWeb(int timeDelay) => Once(Every(timeDelay, bossW4SpiderWebWeapon.ShootMainWeaponStep1, IsOnField));

    [EnemyAction] public void GunCircle(int timeDelay2Shoot) => Once(Every(timeDelay2Shoot, () => Strike(Pattern.Circle), IsOnField));

    [EnemyAction] public void Shotgun(int timeDelay2Shoot) => Once(Every(timeDelay2Shoot, () => Strike(Pattern.Shotgun), IsOnField));

    [EnemyAction] public void GunSpray(int timeDelay2Shoot) => Once(Every(timeDelay2Shoot, Spray, IsOnField));

    [EnemyAction] public void Skill3(int timeDelay) => Once(Skill3Loop(timeDelay));

    [EnemyAction] public void SpawnBabyEnemy(int timeDelaySpawn) => Again(Every(timeDelaySpawn, bossW4SpawnSpiderBaby.ShootMainWeaponStep1, IsOnField));

    [EnemyAction]
    public void RushToPlayer()
    {
        // A call during a rush is dropped: two rushes would both move her, and the first to end
        // would clear the flag under the other.
        if (!_rushes) Again(Rush());
    }

    public void FinishGunSpray()
    {
        bossW4ChangeAnim.PlayAnimAttack5End();
        // The sprays stay visible for the first 0.6 seconds of the end clip.
        this.After(SecondsToFinish, boss => boss.EndSpray());
    }

    /// <summary>
    /// Looks at the flag when the delay is over, not when it starts, so a rush begun in between
    /// keeps control of her movement.
    /// </summary>
    public void FinishSkill3() => this.After(SecondsToFinish, boss =>
    {
        if (!boss._rushes) boss.SetNextPath();
    });

    public override void OnSecondForm()
    {
        base.OnSecondForm();
        // Recounts the web's threads for the new form, four in place of two.
        bossW4SpiderWebWeapon.SetNumBullet();
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        // The lane follows her straight down, 1.5 to each side of her. It is marked only until she
        // has left at the bottom, not for her return.
        if (RushWarning.Active) zones.Add(DangerZone.Beam(Object.Position, -Vector2.UnitY, HalfLane * 2));
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        // A rush cut short would leave _rushes set; her routines would then stay silent and new
        // rushes would be refused.
        Calm();
    }

    protected override void OnDeathBegins()
    {
        Calm();
        bossW4ChangeAnim.PlayAnimDie();
    }

    // Nothing fires from beyond the screen, or from on top of the ship.
    private bool IsOnField() => !_rushes;

    private void Calm()
    {
        (_rushes, RushWarning.Active) = (false, false);
        EndSpray();
    }

    private void Strike(Pattern pattern)
    {
        _chosen = pattern;
        bossW4ChangeAnim.PlayAnimAttack1();
    }

    private void Spray()
    {
        // Fires nothing yet: when the start clip ends, the figure begins its loop and shoots both
        // side guns 0.2 seconds later.
        _chosen = Pattern.Spray;
        bossW4ChangeAnim.PlayAnimAttack5Start();
        effectSpray1.ShowAndPlay();
        effectSpray2.ShowAndPlay();
    }

    private void EndSpray()
    {
        effectSpray1.StopAndHide();
        effectSpray2.StopAndHide();
    }

    // Its beat counts from the first arrival in the middle.
    private IEnumerator Skill3Loop(int seconds)
    {
        // Only this first glide is waited for. With 5 seconds she arrives at 1, and later glides
        // begin at 6 and 11, since their own second does not lengthen the beat. During a rush the
        // glide is skipped and the wait starts at once.
        if (IsOnField()) yield return StrikeFromMiddle();
        for (var wait = Wait.Seconds(seconds); ;)
        {
            yield return wait;
            if (IsOnField()) _ = StrikeFromMiddle();
        }
    }

    private Tween StrikeFromMiddle() => Glide(Object.Position with { X = 0 }, 1).Ease(Ease.Linear).WhenDone(bossW4ChangeAnim.PlayAnimAttack3);

    private IEnumerator Rush()
    {
        // Without a running main scene the edges come from the view's height, centred on zero.
        var (top, bottom) = MainScene.Instance is { } session
            ? (session.posAnchorTop.Position.Y, session.posAnchorBottom.Position.Y) : (View.Height / 2, -View.Height / 2);
        (_rushes, RushWarning.Active) = (true, true);
        bossW4ChangeAnim.PlayAnimAttack4();
        SoundManager.Play("Dangerous");
        // A glide to where she already is holds her still for 0.933 seconds, while the warning
        // shows.
        yield return Glide(Object.Position, 0.933f);
        yield return Glide(Object.Position with { Y = bottom - BeyondEdge }, 1.9f).Ease(Ease.Linear);
        (Object.Position, RushWarning.Active) = (new Vector2(0, top + BeyondEdge), false);
        yield return Glide(new Vector2(0, 4), 1).Ease(Ease.Linear);
        // Cleared before the listeners are called, so one that asks for the next rush at once is
        // not turned away.
        _rushes = false;
        SetNextPath();
        bossW4ChangeAnim.PlayAnimIdle();
        RushEnded.Invoke();
    }
}

/// <summary>
/// Her rush carries her 1.8 beyond the lower edge, so the dead zone must not count as her death.
/// </summary>
public sealed class BossW4CollisionNew() : ScriptedCollision(AtThird, diesInDeadZone: false);
