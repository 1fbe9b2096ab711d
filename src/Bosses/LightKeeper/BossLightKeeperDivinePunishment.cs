using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Three zones around the middle of the screen: a disc, a ring and the outside. One at a time is announced, and then kills.</summary>
public sealed class BossLightKeeperDivinePunishment : Behaviour, IWeapon, IDanger
{
    /// <summary>The disc ends at the first, the ring at the second; the outside begins at the third.</summary>
    public float[] radiusValues = [];
    public float timeActiveCircle = 0.5f;
    public Particles[] circleParticle = [];
    public BossLightKeeperDivinePunishmentElement[] bossLightKeeperDivinePunishmentElements = [];

    private int[] _announced = [], _open = [];
    private int temp;

    /// <summary>From a zone's announcement to its blow.</summary>
    public float timeDelay { get; private set; } = 2.5f;

    /// <summary>The zone that was announced last.</summary>
    public int index { get; private set; }

    public bool isOpenCircle => _open.AsSpan().ContainsAnyExcept(0);

    protected override void OnWake()
    {
        (_announced, _open) = (new int[radiusValues.Length], new int[radiusValues.Length]);
        Dangers.Join(this);
    }

    protected override void OnDisable() => CeaseFire();

    protected override void OnUpdate()
    {
        if (!isOpenCircle || BattleTargets.Player is not { } player) return;
        var distance = Vector2.Distance(player.Position, Object.Position);
        for (var zone = 0; zone < _open.Length; zone++)
            if (_open[zone] > 0 && Holds(zone, distance)) PlayerDie();
    }

    public void SetTime(float timeLife, float delay)
    {
        timeDelay = delay;
        foreach (var element in bossLightKeeperDivinePunishmentElements) element.SetTime(timeLife, delay);
    }

    /// <summary>So many zones, never the same twice in a row.</summary>
    public IEnumerator PhaseCharge_Step1(int cycles)
    {
        for (var cycle = 0; cycle < cycles; cycle++)
        {
            Announce(temp = (temp + Rng.Play.Range(1, radiusValues.Length)) % radiusValues.Length);
            yield return Wait.Seconds(timeDelay + 0.5f);
        }
    }

    /// <summary>Every zone once, from the inside out.</summary>
    public IEnumerator PhaseCharge_Step1_EndOverride()
    {
        SetTime(timeDelay, timeDelay);
        yield return Wait.Seconds(1.5f);
        for (var zone = 0; zone < radiusValues.Length; zone++)
        {
            Announce(zone);
            yield return Wait.Seconds(timeDelay + timeActiveCircle);
        }
    }

    public void PlayerDie() => BossParts.HurtShip(BattleTargets.Player, null, 1000);

    public void CeaseFire()
    {
        StopAll();
        Array.Clear(_announced);
        Array.Clear(_open);
        foreach (var effect in circleParticle)
        {
            effect.Stop();
            effect.Clear();
        }
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        const int sides = 16;
        const float depthOfOutside = 10;
        for (var zone = 0; zone < _announced.Length; zone++)
        {
            if (_announced[zone] == 0) continue;
            if (zone == 0) zones.Add(DangerZone.Circle(Object.Position, radiusValues[0]));
            var (inner, outer) = zone < 2 ? (radiusValues[0], radiusValues[1]) : (radiusValues[2], radiusValues[2] + depthOfOutside);
            for (var side = 0; zone > 0 && side < sides; side++) zones.Add(new DangerZone(Corner(side), Corner(side + 1), (outer - inner) / 2));

            Vector2 Corner(int number) => Object.Position + Angles.Direction(number * 360f / sides) * (inner + outer) / 2;
        }
    }

    private bool Holds(int zone, float distance) => zone switch
    {
        0 => distance < radiusValues[0],
        1 => distance > radiusValues[0] && distance < radiusValues[1],
        _ => distance > radiusValues[2],
    };

    private void Announce(int zone)
    {
        circleParticle[index = zone].Play();
        SoundManager.Play("BossCharge");
        _ = Run(PhaseCharge_Step2(zone));
    }

    // Each blow keeps its own zone: the next may be announced while it still burns.
    private IEnumerator PhaseCharge_Step2(int zone)
    {
        _announced[zone]++;
        yield return Wait.Seconds(timeDelay);
        _open[zone]++;
        SoundManager.Play("BossSlam");
        yield return PhaseCharge_Step3(zone);
    }

    private IEnumerator PhaseCharge_Step3(int zone)
    {
        yield return Wait.Seconds(timeActiveCircle);
        _open[zone]--;
        _announced[zone]--;
    }
}

/// <summary>The look of a zone, timed by its owner: some effects last as long as the warning, others wait for the blow.</summary>
public sealed class BossLightKeeperDivinePunishmentElement : Behaviour
{
    public Particles? particleTimeLife1, particleTimeLife2, particleTimeLife3, particleTimeLife4;
    public Particles? particleTimeDelay1, particleTimeDelay2, particleTimeDelay3, particleTimeDelay4;
    public Particles[] listParticleSystemTimeDelay = [];

    public void SetTime(float timeLife, float timeDelay)
    {
        foreach (var effect in (ReadOnlySpan<Particles?>)[particleTimeLife1, particleTimeLife2, particleTimeLife3, particleTimeLife4]) effect?.Life = timeLife;
        foreach (var effect in (ReadOnlySpan<Particles?>)[particleTimeDelay1, particleTimeDelay2, particleTimeDelay3, particleTimeDelay4])
            effect?.StartsAfter = timeDelay;
        foreach (var effect in listParticleSystemTimeDelay) effect.StartsAfter = timeDelay;
    }
}
