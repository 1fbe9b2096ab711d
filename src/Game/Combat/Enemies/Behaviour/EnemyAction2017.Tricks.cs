using System.Collections;

namespace Quorvel.Game.Combat;

// The pieces that the tricks of special enemies are made of.
public partial class EnemyAction2017
{
    private const float SpeedBack = 6;

    private readonly HashSet<string> _begun = [];

    /// <summary>It is seen, alive, and has not been told to leave.</summary>
    public bool MayAttack => enemyInScreen && State == EnemyState.Started && !fxDie;

    private Poses? Poses => field ??= Object.GetInChildren<Poses>(alsoInactive: true);

    public void Pose(string trigger) => Poses?.Trigger(trigger);

    public void Pose(string flag, bool isOn) => Poses?.SetFlag(flag, isOn);

    /// <summary>The pose before an attack, with a swelling that lasts until it comes.</summary>
    public void Announce(float seconds, string trigger = "isAttack1")
    {
        Pose(trigger);
        Body?.WindUp(seconds);
    }

    /// <summary>True once a life for each name.</summary>
    public bool FirstTime(string name) => _begun.Add(name);

    /// <summary>Attacks every so many seconds from now on; a round in which it may not is left out.</summary>
    public Routine? Every(float seconds, Action attack) => Object.ActiveInTree ? Run(Rounds(MathF.Max(seconds, Time.StepSeconds), attack)) : null;

    /// <summary>An attack now and then one every round. Asked again in the same life, nothing happens.</summary>
    public void LoopOnce(string name, float seconds, Action attack)
    {
        if (!InPlay || !FirstTime(name)) return;
        attack();
        _ = Every(seconds, attack);
    }

    /// <summary>The same, but whoever asks again gets one attack more.</summary>
    public void AttackAndLoop(float seconds, Action attack)
    {
        attack();
        if (FirstTime(nameof(AttackAndLoop))) _ = Every(seconds, attack);
    }

    /// <summary>A gun that is missing or switched off stays silent.</summary>
    public void FireGun(int number)
    {
        if (number >= gunCtrlList.Count || !gunCtrlList[number].InPlay) return;
        gunCtrlList[number].StartIfIdle();
        Body?.Recoil();
        SoundManager.SoundBullet("Bullet");
    }

    public void FireGuns()
    {
        for (var i = 0; i < gunCtrlList.Count; i++) FireGun(i);
    }

    public void StopGuns()
    {
        foreach (var gun in gunCtrlList) gun.CeaseFire();
    }

    /// <summary>Its picture and its hit area together.</summary>
    public void ShowBody(bool isShown)
    {
        Body?.Object.Active = isShown;
        ChangeColliderStatus(isShown);
        if (!isShown) enemyHpBarIns?.HideBar();
    }

    /// <summary>A trick moves it from now on; its path and its formation wait until <see cref="ReturnToPath"/>.</summary>
    public void StepOut()
    {
        _now.WayBack?.Stop();
        if (_now.Away != null) return;
        _now.Home = (Object.LocalPosition, Object.LocalRotation);
        _now.Away = Run(StayAway());
    }

    /// <summary>A trick moves it for the rest of its life.</summary>
    public void LeavePath()
    {
        _now.HasLeft = true;
        M_SplineMove.StopMove();
        LeaveCarrier();
        StepOut();
    }

    /// <summary>To its loop path; without one, back to where it stepped out.</summary>
    public void ReturnToPath()
    {
        _now.WayBack?.Stop();
        _now.WayBack = Run(GoBack());
    }

    protected override bool IsSeenLeaving()
    {
        if (base.IsSeenLeaving()) return true;
        foreach (var piece in Object.Each<BurstsAlong>())
        {
            if (!View.Holds(piece.Object.Position, 0.5f)) continue;

            // The dead zone would end it before.
            ChangeColliderStatus(false);
            return true;
        }

        return false;
    }

    // A formation may hand it a new move at any time, and a timed pause of its path may run out.
    private IEnumerator StayAway()
    {
        while (true)
        {
            Hold(true);
            yield return null;
        }
    }

    private IEnumerator GoBack()
    {
        if (newPath_Loop == null && _now.Away != null)
        {
            Object.LocalRotation = _now.Home.Turn;
            while (Object.LocalPosition != _now.Home.Place && State == EnemyState.Started)
            {
                Object.LocalPosition = Fu.MoveTowards(Object.LocalPosition, _now.Home.Place, SpeedBack * Time.Delta);
                yield return null;
            }
        }

        _now.Away?.Stop();
        _now.Away = null;
        Hold(false);
        if (newPath_Loop != null && State == EnemyState.Started) SetNextPath();
    }

    private IEnumerator Rounds(float seconds, Action attack)
    {
        while (true)
        {
            yield return Wait.Seconds(seconds);
            if (MayAttack) attack();
        }
    }
}
