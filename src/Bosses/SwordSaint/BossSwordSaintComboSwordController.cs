/*
 * Times a single stab that a third hand and the boss's lower right hand make together. ComboSword
 * starts both poses, then a chain of steps reaches with element1, thrusts elementBlade at the goal
 * and draws both back to the places noted in OnWake. CeaseFire ends the chain and also opens each
 * use, so a stab starts from rest. The goal doubles as the sign that MarkDanger has a zone to
 * report.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The third hand: it reaches halfway to the ship and thrusts its long blade the rest.</summary>
public class BossSwordSaintComboSwordController : Behaviour, IWeapon, IDanger
{
    public SceneObject element1 = null!, elementBlade = null!, blade = null!;
    public BossSwordSaintAnimController animBossController = null!;
    public Poses animHand = null!;
    public Shape Edge = null!;

    private Vector2 origiPositionElement1, origiPositionElementBlade;
    private Vector2? _goal;
    private Tween? _move;
    private bool isLockPlayer;

    protected override void OnWake()
    {
        (origiPositionElement1, origiPositionElementBlade) = (element1.LocalPosition, elementBlade.LocalPosition);
        Dangers.Join(this);
    }

    protected override void OnUpdate()
    {
        // The blade turns to the ship only during the thrust; in every other frame it is set
        // upright again.
        if (!isLockPlayer) elementBlade.Rotation = 0;
        else if (BossAim.Ship is { } ship) HelperWexo.LookAtToPosition(ship, elementBlade, 4);
    }

    public void ComboSword()
    {
        CeaseFire();
        animBossController.StabbSword();
        animHand.Trigger("isStabbSword");
        _ = Run(ComboSword_Step1());
    }

    public void CeaseFire()
    {
        StopAll();
        // The running move has to end before the places are restored, or it would go on shifting
        // the hand.
        _move?.Kill();
        (element1.LocalPosition, elementBlade.LocalPosition) = (origiPositionElement1, origiPositionElementBlade);
        blade.Rotation = 0;
        Edge.Enabled = false;
        isLockPlayer = false;
        _goal = null;
        animHand.Play("Boss15_hand3_Idle");
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (_goal is { } goal) zones.Add(new DangerZone(elementBlade.Position, goal, 0.6f));
    }

    private IEnumerator ComboSword_Step1()
    {
        yield return Wait.Seconds(1.25f);
        // The goal is taken once, so a ship that moves on is not followed. With no ship it is this
        // object's own place.
        var goal = BossAim.Ship ?? Object.Position;
        (_goal, blade.Rotation, Edge.Enabled) = (goal, 180, true);
        // Halfway: a goal of (2, -4) and an own place of (0, 2) give (1, -1).
        yield return _move = element1.MoveTo((goal + Object.Position) / 2, 0.5f).Ease(Ease.InBack);
        isLockPlayer = true;
        SoundManager.SoundBossHadesBlade();
        yield return _move = elementBlade.MoveTo(goal, 0.25f);
        yield return ComboSword_Step2();
    }

    private IEnumerator ComboSword_Step2()
    {
        isLockPlayer = false;
        yield return _move = element1.MoveLocalTo(origiPositionElement1, 0.25f);
        yield return _move = elementBlade.MoveLocalTo(origiPositionElementBlade, 0.25f);
        ComboSword_Step3();
    }

    private void ComboSword_Step3() => CeaseFire();
}
