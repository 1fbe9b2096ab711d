/*
 * Strikes the enemies in play once every dmgPerSecond seconds, from StartShootThunder to
 * EndThunder. One routine plays the sound and another deals the damage; EndThunder stops both and
 * lowers isShootThunder, which the damage loop also watches. The damage record is filled at the
 * start from the ship's skill power and serves for the whole storm.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A storm over the whole screen that strikes every enemy in view, again and again.</summary>
public sealed class Aircraft19ThunderGodWrath : Behaviour
{
    /// <summary>Seconds between two strikes.</summary>
    public float dmgPerSecond = 0.25f;
    public SceneObject fx_activeSkill = null!;
    [SoundName] public string soundSkill = "";

    /// <summary>Come down from the sky on some of those who are struck.</summary>
    public Bolt[] Bolts = [];

    private const float SecondsToFade = 0.25f;

    private readonly List<EnemyCollisionBase> _struck = new(64);
    private readonly BulletDataBase _record = new();
    private Glow _light = null!;
    private float? _alpha;

    public bool isShootThunder { get; private set; }

    protected override void OnWake() => _light = fx_activeSkill.Need<Glow>();

    public void StartShootThunder(ShipModel ship)
    {
        // A partner's was made pale after it woke.
        _alpha ??= _light.Tint.A;
        EndThunder();
        // EndThunder has just begun a fade if the last storm was still to be seen. Left alive, it
        // would dim the new light and switch the effect off after a quarter of a second.
        Tweens.KillAll(_light);
        _light.Tint = _light.Tint.WithAlpha(_alpha.Value);
        _ = ship.MakeRecord(_record, ship.SkillPower);
        ship.SetFree(fx_activeSkill, Vector2.Zero);
        isShootThunder = fx_activeSkill.Active = true;
        // Cut to whole seconds: a skill of 4.8 seconds sounds 4 times.
        _ = Run(PlaySound((int)ship.SkillSeconds));
        _ = Run(ShotThunder());
    }

    public void EndThunder()
    {
        StopAll();
        isShootThunder = false;
        foreach (var bolt in Bolts) bolt.Object.Show(false);
        // The damage has stopped already; the effect stays active until its light has faded out.
        if (fx_activeSkill is { Destroyed: false, Active: true }) _ = _light.FadeTo(0, SecondsToFade).WhenDone(() => fx_activeSkill.Active = false);
    }

    private IEnumerator PlaySound(int times)
    {
        var second = Wait.Seconds(1);
        for (var i = 0; i < times; i++)
        {
            SoundManager.SoundAirCraftSkill(soundSkill);
            yield return second;
        }
    }

    private IEnumerator ShotThunder()
    {
        var rest = Wait.Seconds(dmgPerSecond);
        while (isShootThunder)
        {
            // Those that die of it leave the list while it is walked.
            _struck.Clear();
            _struck.AddRange(EnemyCollisionBase.enemyCollisionBases);
            ShowBolts();
            // The flag is read before each strike, so a storm that ends during one spares the rest
            // of the list.
            for (var i = 0; i < _struck.Count && isShootThunder; i++) Strike(_struck[i]);
            yield return rest;
        }
    }

    private void Strike(EnemyCollisionBase enemy)
    {
        // The copy may still hold an enemy that an earlier strike of this round has killed.
        if (!enemy.InPlay) return;

        enemy.Pool_EffectTriggerBullet(enemy.Object.Position);
        // One that isn't open shows the hit but takes no damage.
        if (enemy.IsOpen) enemy.TakeDamage(_record);
    }

    private void ShowBolts()
    {
        // Bolts take neighbours in the list from a random start, so no entry gets two: with 5
        // enemies, 3 bolts and a start of 4, they fall on entries 4, 0 and 1. With nobody there,
        // the bolts are hidden before the remainder by zero is reached.
        var first = Rng.Looks.Range(0, Math.Max(1, _struck.Count));
        for (var i = 0; i < Bolts.Length; i++)
        {
            var bolt = Bolts[i];
            bolt.Object.Active = i < _struck.Count;
            if (i >= _struck.Count) continue;

            var victim = _struck[(first + i) % _struck.Count].Object;
            bolt.Object.Position = new Vector2(victim.Position.X + Rng.Looks.Range(-1.5f, 1.5f), ShipPieces.Top + 1);
            bolt.Strike(null, victim);
        }
    }
}
