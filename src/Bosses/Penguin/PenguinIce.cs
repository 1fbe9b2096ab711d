using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Two walls of icicles that narrow the field while the Penguin slides.</summary>
public sealed class BossPenguinBorderThorn : Behaviour
{
    public SceneObject leftOne = null!, rightOne = null!;

    /// <summary>They come faster than a ship at the edge can leave it.</summary>
    private const float SecondsHarmless = 1;

    public void ShowThorn()
    {
        StopAll();
        SetHarm(false);
        Slide(3);
        this.After(SecondsHarmless, static thorns => thorns.SetHarm(true));
    }

    public void HideThorn()
    {
        StopAll();
        Slide(8);
    }

    private void SetHarm(bool hurts) => leftOne.Need<Shape>().Enabled = rightOne.Need<Shape>().Enabled = hurts;

    private void Slide(float x)
    {
        Tweens.KillAll(leftOne);
        Tweens.KillAll(rightOne);
        _ = leftOne.MoveLocalTo(new Vector2(-x, 0), 0.5f);
        _ = rightOne.MoveLocalTo(new Vector2(x, 0), 0.5f);
    }
}

/// <summary>The track of a slide. The ship steers sluggishly on it.</summary>
public sealed class BossPenguinIceArea : Behaviour
{
    public float timeScaleSensitive = 0.5f, timeDuration = 6;
    public Particles fx_core = null!, fx_ice = null!;

    private bool _holdsShip;

    public bool isShooting => InPlay;

    public Shape ColliderArea => field ??= Object.Need<Shape>();

    protected override void OnDisable() => LetGo();

    protected override void OnTriggerStay(Contact contact)
    {
        if (contact.Tag != BattleTags.Ship || PlayerController.Instance is not { } steering) return;

        // Reading gives what the player chose, so a change of the setting counts at once.
        (_holdsShip, steering.SpeedSensitive) = (true, timeScaleSensitive * steering.SpeedSensitive);
    }

    protected override void OnTriggerExit(Contact contact)
    {
        if (contact.Tag == BattleTags.Ship) LetGo();
    }

    public void StartIceArea()
    {
        (Object.Active, ColliderArea.Enabled, fx_core.Life) = (true, true, timeDuration);
        fx_ice.Play();
        this.After(timeDuration, static ice => ice.Object.Active = false);
    }

    private void LetGo()
    {
        if (_holdsShip && PlayerController.Instance is { } steering) steering.SpeedSensitive = steering.SpeedSensitive;
        _holdsShip = false;
    }
}

/// <summary>A zone around the middle of the screen that is shown, and then kills: 0 the disc, 1 the ring, 2 the outside.</summary>
public sealed class BossPenguinIceCircle : Behaviour, IDanger
{
    /// <summary>The disc ends at the first, the ring at the second; the outside begins at the third.</summary>
    public float[] radius = [];

    public Particles[] fx_circle = [];
    public BossLightKeeperDivinePunishmentElement[] elements = [];
    public float timeDelay = 1, timeActive = 1;

    [SoundName]
    public string soundExplode = "";

    private bool _isShown;

    public int index { get; private set; }

    public bool isOpenCircle { get; private set; }

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnUpdate()
    {
        if (isOpenCircle && BossAim.Ship is { } ship && Holds(Vector2.Distance(ship, Object.Position))) PlayerDie();
    }

    public void SetTime(float timeLife, float delay)
    {
        (timeActive, timeDelay) = (timeLife, delay);
        foreach (var element in elements) element.SetTime(timeLife, delay);
    }

    public IEnumerator StartChargeCircle(int indexF)
    {
        (index, _isShown) = (indexF, true);
        fx_circle[Math.Min(indexF, fx_circle.Length - 1)].Play();
        yield return Wait.Seconds(timeDelay);
        SoundManager.SoundBossAction(soundExplode);
        isOpenCircle = true;
        yield return Wait.Seconds(timeActive);
        (isOpenCircle, _isShown) = (false, false);
    }

    public void Close()
    {
        (isOpenCircle, _isShown) = (false, false);
        foreach (var effect in fx_circle)
        {
            effect.Stop();
            effect.Clear();
        }
    }

    public static void PlayerDie() => KillZone.Strike();

    public void MarkDanger(List<DangerZone> zones)
    {
        if (!_isShown) return;

        if (index == 0) zones.Add(DangerZone.Circle(Object.Position, radius[0]) with { Kills = true });
        else if (index == 1) zones.AddRing(Object.Position, radius[0], radius[1]);
        else zones.AddOutside(Object.Position, radius[2]);
    }

    private bool Holds(float distance) =>
        index switch { 0 => distance < radius[0], 1 => distance > radius[0] && distance < radius[1], _ => distance > radius[2] };
}
