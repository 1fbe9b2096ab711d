using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Lightning that hops over the enemies on screen, the nearest first, and loses strength with each hop.</summary>
public abstract partial class LightningChain : Behaviour
{
    /// <summary>Seconds between two hops.</summary>
    public float timeBetween = 0.05f;

    internal const int PlainHops = 4;
    private const float SecondsToStrike = 0.05f;

    private readonly List<Target> _listEnemies = new(64);
    private readonly BulletDataBase _damage = new(), _hit = new();
    private readonly Wait _pause = Wait.Seconds(0, BattleClock.Player);
    private int _asked;

    protected abstract SceneObject Origin { get; }

    /// <summary>The share of its strength that a hop passes on.</summary>
    protected abstract double Falloff { get; }

    protected int TargetCount => _listEnemies.Count;

    protected override void OnEnable()
    {
        _asked = 0;
        _ = Run(CoShowHide());
    }

    /// <summary>One chain; if the last one still runs, it follows that.</summary>
    public void ActiveLightning(BulletDataBase damage, int countLight)
    {
        _damage.CopyFrom(damage);
        _asked = countLight;
    }

    protected abstract int HopsFor(int countLight);

    protected abstract void ShowBolts(int hop);

    protected abstract void Hit(int hop);

    protected virtual void AfterPause(int hop)
    {
    }

    /// <summary>Past the last target it comes round to the first. None when that enemy is gone.</summary>
    protected SceneObject? TargetAt(int number) => _listEnemies[number % _listEnemies.Count].Thing.Object;

    /// <summary>A bolt whose source has just died starts where that was.</summary>
    protected void Join(Bolt bolt, SceneObject? from, int toTarget, int fromTarget)
    {
        if (TargetAt(toTarget) is not { } to) return;
        bolt.Object.Active = false;
        bolt.Object.Position = from?.Position ?? _listEnemies[fromTarget % _listEnemies.Count].LastPlace;
        bolt.Object.Active = true;
        bolt.Strike(from, to);
    }

    protected void Pool_LightningBoltFX(SceneObject effect, int target)
    {
        if (EffectList.Instance?.EnemyTriggerBulletLightingBolt != null && TargetAt(target) is { } enemy)
            _ = BattlePools.ExplosionPool.Spawn(effect, default, 0, enemy);
    }

    protected void DamageEnemy(int number, int hop)
    {
        var index = number % _listEnemies.Count;
        var target = _listEnemies[index];
        if (target.Thing.Object is not { } enemy) return;
        _listEnemies[index] = target with { LastPlace = enemy.Position };
        if (enemy.Tag == BattleTags.Hazard || _damage.powerTotal == 0) return;
        _hit.CopyFrom(_damage);
        target.Side.TakeDamage(_hit.SetPowerTotal((long)(_damage.powerTotal * Math.Pow(Falloff, hop))));
    }

    // One routine for all its chains, so that none of them makes garbage.
    private IEnumerator CoShowHide()
    {
        while (true)
        {
            while (_asked == 0) yield return null;
            UpdateListEnemy();
            var hops = TargetCount == 0 ? 0 : HopsFor(_asked);
            _asked = 0;
            for (var hop = 0; hop < hops; hop++)
            {
                ShowBolts(hop);
                yield return _pause.Again(SecondsToStrike);
                Hit(hop);
                yield return _pause.Again(timeBetween);
                AfterPause(hop);
            }
        }
    }

    private void UpdateListEnemy()
    {
        _listEnemies.Clear();
        var origin = Origin.Position;
        foreach (var side in EnemyCollisionBase.enemyCollisionBases)
        {
            var place = side.Object.Position;
            if (!side.IsOpen || side.IsUnbreakable || !View.Holds(place)) continue;
            var at = _listEnemies.Count;
            while (at > 0 && Vector2.DistanceSquared(_listEnemies[at - 1].LastPlace, origin) > Vector2.DistanceSquared(place, origin)) at--;
            _listEnemies.Insert(at, new Target(side, new Held(side.Object), place));
        }
    }

    private readonly record struct Target(EnemyCollisionBase Side, Held Thing, Vector2 LastPlace);
}

/// <summary>The Zipzap's one chain.</summary>
public sealed class Wingman11LightningBoltController : LightningChain
{
    public Bolt[] lightningBoltTemplateScripts = [];
    public SceneObject startPoint = null!;
    public Particles fxBeforeShoot = null!;
    public SceneObject fx_explore = null!;

    protected override SceneObject Origin => startPoint;

    protected override double Falloff => 0.6;

    protected override int HopsFor(int countLight) => Math.Min(Math.Min(countLight, TargetCount), lightningBoltTemplateScripts.Length);

    protected override void ShowBolts(int hop)
    {
        if (hop == 0) fxBeforeShoot.Play();
        Join(lightningBoltTemplateScripts[hop], hop == 0 ? startPoint : TargetAt(hop - 1), hop, hop - 1);
    }

    protected override void Hit(int hop)
    {
        Pool_LightningBoltFX(fx_explore, hop);
        if (hop == 0) DamageEnemy(0, 0);
    }

    // Only the first enemy is hurt at once; the others shine before they are.
    protected override void AfterPause(int hop)
    {
        if (hop > 0) DamageEnemy(hop, hop);
    }
}

/// <summary>The Zipling's two chains: the right one runs a target ahead of the left.</summary>
public sealed class Wingman5Tier2LightningBoltController : LightningChain
{
    public Bolt[] lightningBoltTemplateScripts1 = [], lightningBoltTemplateScripts2 = [];
    public SceneObject startPointLeft = null!, startPointRight = null!;
    public Particles fxBeforeShootLeft = null!, fxBeforeShootRight = null!;
    public SceneObject fx_exploreLeft = null!, fx_exploreRight = null!;

    protected override SceneObject Origin => startPointLeft;

    protected override double Falloff => 0.5;

    protected override int HopsFor(int countLight) => TargetCount == 1 ? 1 : Math.Max(1, Math.Min(countLight, lightningBoltTemplateScripts1.Length) - 1);

    protected override void ShowBolts(int hop)
    {
        if (hop == 0)
        {
            fxBeforeShootLeft.Play();
            fxBeforeShootRight.Play();
        }
        Join(lightningBoltTemplateScripts1[hop], hop == 0 ? startPointLeft : TargetAt(hop - 1), hop, hop - 1);
        Join(lightningBoltTemplateScripts2[hop], hop == 0 ? startPointRight : TargetAt(hop), hop + 1, hop);
    }

    protected override void Hit(int hop)
    {
        for (var target = hop; target < hop + Math.Min(2, TargetCount); target++)
        {
            Pool_LightningBoltFX(fx_exploreLeft, target);
            Pool_LightningBoltFX(fx_exploreRight, target);
            DamageEnemy(target, hop);
        }
    }
}

/// <summary>Lets a bolt fade and go out.</summary>
public sealed class Wingman11LightningBoltElement : Behaviour
{
    public float timeActiveLightning = 0.3f;

    private Bolt _bolt = null!;
    private float _left;

    protected override void OnWake() => _bolt = Object.Need<Bolt>();

    protected override void OnEnable() => (_left, _bolt.Tint) = (timeActiveLightning, _bolt.Tint.WithAlpha(1));

    // Or it would flash again when its squad comes back.
    protected override void OnDisable() => Object.Active = false;

    protected override void OnUpdate()
    {
        _left -= BattleClock.Player.Delta;
        _bolt.Tint = _bolt.Tint.WithAlpha(Math.Clamp(2 * _left / timeActiveLightning, 0, 1));
        if (_left <= 0) Object.Active = false;
    }
}
