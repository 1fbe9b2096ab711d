using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Spear;

/// <summary>A spear that falls along its tilt, or stabs in from the side and draws back.</summary>
public sealed class SpearClone : Behaviour
{
    /// <summary>Stabs and returns in a second.</summary>
    public float speedStab = 5, speedReturn = 3;

    public float speedMove = 9;
    public Particles fx_head = null!;
    public Particles? fx_fade;

    /// <summary>Shows how far a stab will come.</summary>
    public LineDrawer Reach = null!;

    /// <summary>From its middle to its point.</summary>
    public float Tip = 1.3f;

    private Vector2 _home;
    private bool _isFalling;

    protected override void OnEnable()
    {
        (_isFalling, Reach.Enabled) = (false, false);
        fx_head.Play();
    }

    protected override void OnDisable() => Tweens.KillAll(Object);

    protected override void OnUpdate()
    {
        if (_isFalling) Object.Position -= Object.Up * (speedMove * Time.Delta);
    }

    public SpearClone StandAt(Vector2 place, float rotation, Vector2 scale)
    {
        _home = place;
        Object.Position = place;
        Object.Rotation = rotation;
        Object.LocalScale = scale;
        return this;
    }

    public void Move() => _isFalling = true;

    public void ShowReach(float desPos)
    {
        Object.Position = _home;
        Reach.Show(_home, _home with { X = desPos } - Object.Up * (Tip * Object.LocalScale.Y));
    }

    public void StabAndReturn(float desPos)
    {
        fx_head.Stop();
        _ = Object.MoveTo(_home with { X = desPos }, 1 / speedStab);
        this.After(0.5f, static spear => spear.Object.MoveTo(spear._home, 1 / spear.speedReturn));
    }
}

/// <summary>Leaves its boss, flies along its own axis, and sticks in the border.</summary>
public abstract class ThrownSpear : Behaviour
{
    public Particles fx_disappear = null!;
    public Sprite spr = null!;

    private const string Border = "Boder";

    private TemplateRunner _boss = null!;
    private bool _isShot;

    protected abstract Vector2 Velocity { get; }

    protected bool IsOut { get; private set; }

    protected override void OnWake() => _boss = Object.GetInParent<TemplateRunner>()!;

    protected override void OnUpdate()
    {
        if (_isShot) Object.Position += Angles.Turn(Velocity, Object.Rotation) * Time.Delta;
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == Border) _isShot = false;
    }

    public void SetColliderBox(bool state) => Object.Need<BoxShape>().Enabled = state;

    public void SetActiveObj(bool state) => spr.IsHidden = !state;

    protected void Leave(float scale)
    {
        _boss.Detach(Object);
        (Object.LocalScale, _isShot, IsOut) = (new Vector2(scale), true, true);
        SetColliderBox(true);
        SetActiveObj(true);
    }

    /// <summary>Its sparks stay where it was: they fly in the world.</summary>
    protected void Return()
    {
        if (IsOut) fx_disappear.Emit(fx_disappear.Burst);
        (_isShot, IsOut) = (false, false);
        SetColliderBox(false);
        SetActiveObj(false);
        _boss.Attach(Object);
    }
}

/// <summary>A spear that is thrown, sheds two pieces, and returns to its owl.</summary>
public sealed class SpearController : ThrownSpear
{
    public Vector2 velocity = new(0, -1);
    public float speed = 9, timeToSplit = 0.3f, timeOnScreen = 2.5f;
    public SpearPieceController spearPiece1 = null!, spearPiece2 = null!;

    private float _timeScale = 1;

    public Vector2 Flight => velocity * (speed * _timeScale);

    protected override Vector2 Velocity => Flight;

    public IEnumerator StartShot(float timeScale)
    {
        Recall();
        _timeScale = timeScale;
        Shot();
        yield return Wait.Seconds(timeToSplit / timeScale);
        SplitToThreePart();
        yield return Wait.Seconds(timeOnScreen / timeScale);
        RestorePosition();
    }

    public void Shot()
    {
        Leave(1);
        Object.Rotation = 0;
    }

    public void SplitToThreePart()
    {
        spearPiece1.Move();
        spearPiece2.Move();
    }

    public void RestorePosition() => Recall();

    /// <summary>Home at once with its pieces, wherever they are.</summary>
    public void Recall()
    {
        Return();
        spearPiece1.UpdatePosition();
        spearPiece2.UpdatePosition();
        _timeScale = 1;
    }
}

/// <summary>A piece of a thrown spear, as fast as the spear.</summary>
public sealed class SpearPieceController : ThrownSpear
{
    public SpearController spear = null!;

    protected override Vector2 Velocity => spear.Flight;

    public void Move() => Leave(0.7f);

    public void UpdatePosition() => Return();
}
