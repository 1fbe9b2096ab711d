using System.Globalization;

namespace Quorvel.Game.Bosses;

/// <summary>How one life of a boss went.</summary>
public sealed record BossReport(string Boss, int Life, bool IsWon, double Seconds, int Hits, int Phases, IReadOnlyList<string> Faults)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Boss,-20} life {Life} {(IsWon ? "won" : "no end"),-6} {Seconds,4:0} s {Hits,3} hits {Phases,2} phases"
        + $"{string.Concat(Faults.Select(fault => "  FAULT: " + fault))}");
}

/// <summary>The pilot flies one life of a boss through all its phases, in a ship that is mended at once, and all that a boss must not do is noted.</summary>
/// <param name="hides">He leaves every other set piece undone: its clock runs out, and whoever has one for the whole fight gets away.</param>
public sealed class BossTrial(bool hides = false)
{
    private const int Lives = 2;
    private const int LevelOfShip = 14;
    private const float LongestFight = 600, LongestStandstill = 90, LongestSilence = 20, SecondsToJudgePhase = 10;

    /// <summary>Its health is held for so long in each phase, or a strong ship would leave no time to hear it.</summary>
    private const float ShortestPhase = 25;

    /// <summary>It is kept above this share of its health until its last phase, which a clock may bring.</summary>
    private const float Reserve = 0.03f;

    /// <summary>No shot flies longer.</summary>
    private const float SecondsOfShot = 15;

    /// <summary>One that stays for longer would pile up in a long fight.</summary>
    private const float LongestStayOfShot = 35;

    /// <summary>A fire may burn out a little before its picture is drawn, and after it.</summary>
    private const float LongestUnseen = 1;

    private const int FramesBetweenLooks = 6;
    private const float LongestLimb = 4;

    /// <summary>By then all that is set up as a life begins has found its place.</summary>
    private const float SecondsToLook = 0.06f;

    /// <summary>Out of a boss's way, and where no gun of a ship reaches it.</summary>
    private static readonly Vector2 Corner = new(4, -6);

    private readonly List<DangerZone> _zones = [];
    private readonly FaultList _faults = new();
    private readonly HashSet<int> _phases = [];
    private readonly double _began = Time.Now;
    private BossAction _boss = null!;
    private (int Number, double Since, bool WasHeard) _phase = (0, Time.Now, false);
    private (long Health, double Since) _progress = (long.MaxValue, Time.Now);
    private double _lastHeard = Time.Now;

    /// <summary>Since when it could have fired, in this phase.</summary>
    private double _freeSince = Time.Now;
    private double _lastHelped = double.MinValue;
    private long _healthOfPhase;
    private (int Number, bool IsOn) _setPiece;

    /// <summary>The steps in which its great burst came: some have two at once.</summary>
    private readonly HashSet<long> _bursts = [];

    /// <summary>When each shot was last fired.</summary>
    private readonly Dictionary<SceneObject, double> _fired = [];

    /// <summary>Since when each part that hurts could not be seen.</summary>
    private readonly Dictionary<Shape, double> _unseen = [];

    private bool GotAway => hides && _boss.IsLeaving && !View.Holds(_boss.Object.Position);

    /// <summary>Writes a line for each life; answers how many had a fault.</summary>
    public static int FlyAll(IEnumerable<string> kinds, TextWriter lines, bool inAssault = false, int seed = 1, bool hides = false)
    {
        var faulty = 0;
        PlayCommand.GrowShips(LevelOfShip);
        foreach (var report in kinds.ToList().SelectMany(kind => Fly(kind, null, inAssault, seed, hides)))
        {
            lines.WriteLine(report);
            if (report.Faults.Count > 0) faulty++;
        }
        return faulty;
    }

    /// <summary>Two lives of the same object. A change of the test's own may spoil the boss as each begins.</summary>
    public static IEnumerable<BossReport> Fly(string kind, Action<BossAction>? change = null, bool inAssault = false, int seed = 1, bool hides = false)
    {
        Rng.Play.Seed((ulong)seed);
        var level = BossStage.Open(withPilot: true);
        World.Run(1);
        HashSet<string> shownAtFirst = [];
        for (var life = 1; life <= Lives; life++) yield return new BossTrial(hides).Follow(level, kind, life, change, inAssault, shownAtFirst);
    }

    /// <summary>The pictures and effects that are to be seen on it, each by its own and its parent's name.</summary>
    private static IEnumerable<string> ShownOn(SceneObject boss)
    {
        foreach (var part in boss.Each<Drawable>())
            // A bar shows itself at every hit.
            if (part is Sprite { IsHidden: false } or Particles { IsAlive: true } && part.Object.GetInParent<EnemyHPbar>() == null)
                yield return $"{part.Object.Parent?.Name}/{part.Object.Name}";
    }

    private static bool IsShot(SceneObject thing) => thing.Layer is BattleLayers.EnemyBullet or BattleLayers.ShootableBullet;

    private BossReport Follow(LevelManager level, string kind, int life, Action<BossAction>? change, bool inAssault, HashSet<string> shownAtFirst)
    {
        var hits = BattleState.HitsTaken;
        var bullets = Pools.Named("BulletPool");
        Log.Written += _faults.NoteError;
        bullets.Spawned += NoteShot;
        BattlePools.ExplosionPool.Spawned += NoteBurst;
        _boss = inAssault ? BossStage.BringToAssault(kind) : BossStage.Bring(kind, ShortestPhase);
        change?.Invoke(_boss);
        _ = level.Delay(SecondsToLook, () => Look(life, shownAtFirst));
        _healthOfPhase = _boss.currentHP;
        var kills = level.EnemyKilled.GetValueOrDefault(_boss.ID);
        while (_boss.State != EnemyState.InPool && !GotAway && !Hangs()) Step();
        var (isWon, seconds) = (_boss.State == EnemyState.InPool, Time.Now - _began);
        if (!isWon) _boss.Die(EnemyKilledBy.TimeOut);
        else CheckEnd(level, kills);
        Log.Written -= _faults.NoteError;
        bullets.Spawned -= NoteShot;
        BattlePools.ExplosionPool.Spawned -= NoteBurst;
        return new BossReport(kind, life, isWon, seconds, BattleState.HitsTaken - hits, _phases.Count, _faults.All);
    }

    private void Look(int life, HashSet<string> shownAtFirst)
    {
        if (life == 1) shownAtFirst.UnionWith(ShownOn(_boss.Object));
        else if (ShownOn(_boss.Object).Except(shownAtFirst).FirstOrDefault() is { } left) _faults.Add($"still shows {left} from its last life");
    }

    private void Step()
    {
        if (Time.Now - _phase.Since < ShortestPhase) _boss.currentHP = Math.Max(_boss.currentHP, _healthOfPhase);
        if (_boss.CanBeKilled && _boss.phaseBoss < _boss.PhaseCount - 1) _boss.currentHP = Math.Max(_boss.currentHP, (long)(_boss.maxHP * Reserve));
        // A ship that was killed outright must not end the trial.
        if (AllPlayerManager.Ship is not { InPlay: true, IsShown: true } && Time.Frame % 15 == 0) BossStage.Wear(_boss, 0.005f);
        CarryToGoals();
        if (hides) Hide();
        World.Step();
        if (LevelManager.Instance?.AliveEnemy.Exists(enemy => enemy != _boss) == true) _lastHelped = Time.Now;
        if (_boss.bossFx || _boss.State == EnemyState.InPool) return;
        if (Time.Frame % 60 == 0) CheckShots();
        if (Time.Frame % FramesBetweenLooks == 0) CheckAreas();
        if (_boss.MustHoldFire) _freeSince = Time.Now;
        if (_boss.phaseBoss != _phase.Number) EndPhase();
        _phases.Add(_boss.phaseBoss);
        Dangers.Gather(_zones);
        if (_zones.Count > 0 || LevelManager.Instance?.AliveEnemy.Count > 1) Hear();
        // A strong ship stuns a fortress or fells a hydra's heads again and again, and then they have to hold their fire.
        else if (_boss.MustHoldFire) _lastHeard += Time.Delta;
        if (Time.Now - _lastHeard > LongestSilence) _faults.Add($"falls silent in phase {_phase.Number}");
    }

    private void Hide()
    {
        var isOn = _boss.isOverride || PanelBossHealbar.Instance is { } bars && (bars.lTimeBossOverrideNew.Object.Active || bars.lTimerBossEvent.Object.Active);
        if (isOn != _setPiece.IsOn) _setPiece = (_setPiece.Number + (isOn ? 1 : 0), isOn);
        if (!isOn || _setPiece.Number % 2 == 0) return;
        AllPlayerManager.Ship?.Object.Position = Corner;
        _progress.Since = Time.Now;
    }

    private void CheckShots()
    {
        foreach (var (shot, firedAt) in _fired)
            // The ship's own fire may keep a hydra's ring up for as long as it likes.
            if (Time.Now - firedAt > LongestStayOfShot && shot.ActiveInTree && shot.Get<BossHydraDiamondCircleUltimate>() == null)
                _faults.Add($"never takes back its {shot.Name}");
    }

    /// <summary>What burns has its fire on it, or beside it at the same place.</summary>
    private void CheckAreas()
    {
        foreach (var area in _boss.Object.Each<Shape>())
        {
            if (area is not { Enabled: true, InPlay: true } || area.Object.Layer != BattleLayers.EnemyBullet || !IsLong(area) || IsSeen(area.Object))
                _unseen.Remove(area);
            else if (!_unseen.TryAdd(area, Time.Now) && Time.Now - _unseen[area] > LongestUnseen) _faults.Add($"hurts unseen with its {area.Object.Name}");
        }
    }

    /// <summary>What is shorter is a part of its body, and drawn with it.</summary>
    private static bool IsLong(Shape area) => area switch
    {
        BoxShape box => box.Size.Length() > LongestLimb,
        PolygonShape polygon => Array.Exists(polygon.Points, static point => point.Length() > LongestLimb),
        _ => false,
    };

    private bool IsSeen(SceneObject area)
    {
        if (area.Parent is not { } holder || ShowsAnything(holder == _boss.Object ? area : holder)) return true;
        foreach (var beside in holder.Children)
            if (beside.LocalPosition == area.LocalPosition && ShowsAnything(beside)) return true;
        return false;
    }

    private static bool ShowsAnything(SceneObject thing)
    {
        foreach (var part in thing.Each<Drawable>())
            if (part.InPlay && part is not Particles { IsAlive: false } and not Sprite { IsHidden: true }) return true;
        return false;
    }

    /// <summary>The boss is on trial, not the pilot's aim: what shots would have to push arrives by itself.</summary>
    private static void CarryToGoals()
    {
        foreach (var thing in BattlePools.ExplosionPool.Holder.Children)
            if (IJuggled.Of(thing)?.Goal is { } goal) thing.Position = goal;
    }

    private bool Hangs()
    {
        if (_boss.currentHP != _progress.Health) _progress = (_boss.currentHP, Time.Now);
        var hangs = Time.Now - _progress.Since > LongestStandstill || Time.Now - _began > LongestFight;
        if (hangs) _faults.Add($"hangs in phase {_phase.Number}");
        return hangs;
    }

    private void EndPhase()
    {
        if (!_phase.WasHeard && Time.Now - _freeSince > SecondsToJudgePhase) _faults.Add($"stays silent in phase {_phase.Number}");
        (_phase, _healthOfPhase, _freeSince) = ((_boss.phaseBoss, Time.Now, false), _boss.currentHP, Time.Now);
    }

    private void CheckEnd(LevelManager level, int killsBefore)
    {
        EndPhase();
        if (_phases.Count < _boss.PhaseCount) _faults.Add($"shows only {_phases.Count} of {_boss.PhaseCount} phases");
        // What it has called in belongs to the level, and so do the shots of those, and of a boss that was only sent away.
        var hadHelpers = Time.Now - _lastHelped < SecondsOfShot;
        FreeWave.StopAll();
        World.Run(hadHelpers || !_boss.bossFx ? SecondsOfShot : 2);
        var kills = level.EnemyKilled.GetValueOrDefault(_boss.ID) - killsBefore;
        if (kills > 1 || _bursts.Count > 1) _faults.Add("dies twice");
        if (kills == 0 && !_boss.IsLeaving) _faults.Add("leaves without a kill");
        if (!hides && _boss is { IsLeaving: true, IsBeaten: false }) _faults.Add("gets away unbeaten");
        Dangers.Gather(_zones);
        var left = _zones.Count + Contacts.CountOf(BattleLayers.EnemyBullet) + Contacts.CountOf(BattleLayers.ShootableBullet)
            + Contacts.CountOf(BattleLayers.Enemy);
        if (left > 0) _faults.Add($"leaves {left} harmful things");
    }

    private void Hear() => (_lastHeard, _phase.WasHeard) = (Time.Now, true);

    private void NoteShot(SceneObject shot)
    {
        if (!IsShot(shot)) return;
        _fired[shot] = Time.Now;
        Hear();
        if (_boss is { bossFx: true, State: not EnemyState.InPool } && LevelManager.Instance?.AliveEnemy.Count == 1) _faults.Add("fires after the fatal hit");
    }

    private void NoteBurst(SceneObject effect)
    {
        if (_boss is { bossFx: true } && effect.Name == EffectList.Instance?.BossDie?.Name) _bursts.Add(Time.Frame);
    }
}
