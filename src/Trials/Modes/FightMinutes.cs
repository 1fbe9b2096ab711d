using System.Globalization;

namespace Quorvel.Game.Modes;

/// <summary>How full the screen is in the fights of a flight, by minutes. The clock stands still between them, and until the first enemy is in view.</summary>
public sealed class FightMinutes : ILevelListener
{
    private const double Length = 60;

    private List<Minute> _minutes = [];
    private bool _isOn;

    public static string Heading => "| mode | minutes | with a boss | in view | thin | nobody in view | hulls |\n|---|---|---|---|---|---|---|";

    /// <summary>Whatever was measured before is forgotten. A flight that was broken off may still go on measuring, for itself.</summary>
    public void Begin()
    {
        _minutes = [];
        _isOn = true;
    }

    /// <summary>A row with the mean of the flight, and the minutes after it. None for a flight without a fight.</summary>
    public string? End(string mode)
    {
        _isOn = false;
        if (_minutes.Count == 0) return null;
        var all = new Minute();
        foreach (var one in _minutes) all.Add(one);
        return FormattableString.Invariant($"| {mode} | {all.Seconds / Length:0.0} | {all.WithBoss * 100:0} % | {Tell(one => one.InView, "0.0")} ")
            + FormattableString.Invariant($"| {Tell(one => one.Thin * 100, "0")} % | {Tell(one => one.Nobody * 100, "0")} % | {all.Hulls:0.0} |");

        string Tell(Func<Minute, double> figure, string format)
        {
            return Write(all) + (_minutes.Count < 2 ? "" : $" ({string.Join(" / ", _minutes.Select(Write))})");

            string Write(Minute one) => one.WithBoss < 1 ? figure(one).ToString(format, CultureInfo.InvariantCulture) : "–";
        }
    }

    public void OnLevelStart(LevelNotice level)
    {
        if (_isOn) MainScene.Instance!.Object.Add(new Watch { Minutes = _minutes });
    }

    [MadeByCode]
    private sealed class Watch : Behaviour
    {
        public required List<Minute> Minutes { get; init; }

        private float _hulls;
        private bool _hasBegun;

        protected override void OnUpdate()
        {
            if (_hasBegun) Minutes[^1].Hulls += Math.Max(0, BattleState.HullsLost - _hulls);
            _hulls = BattleState.HullsLost;
            if (Time.Delta == 0 || MainScene.Instance is not { Result: null } || LevelManager.Instance is not { } level) return;
            var inView = LevelRun.CountInView(level);
            if (!(_hasBegun |= inView > 0)) return;
            if (Minutes is [] or [.., { Seconds: >= Length }]) Minutes.Add(new Minute());
            Minutes[^1].Look(level, inView);
        }
    }

    private sealed class Minute
    {
        /// <summary>With no more enemies and fewer bullets the screen is thin.</summary>
        private const int FewEnemies = 2, SomeBullets = 8;

        private double _secondsWithBoss, _enemies, _thin, _nobody;

        public double Seconds { get; private set; }

        public float Hulls { get; set; }

        public double WithBoss => _secondsWithBoss / Seconds;

        public double InView => _enemies / (Seconds - _secondsWithBoss);

        public double Thin => _thin / (Seconds - _secondsWithBoss);

        public double Nobody => _nobody / (Seconds - _secondsWithBoss);

        /// <summary>A boss is meant to be alone, so the rest is told of the time without one.</summary>
        public void Look(LevelManager level, int inView)
        {
            var seconds = Time.Delta;
            Seconds += seconds;
            if (level.AliveEnemy.Exists(static one => one is IBoss))
            {
                _secondsWithBoss += seconds;
                return;
            }

            _enemies += inView * seconds;
            if (inView == 0) _nobody += seconds;
            if (inView <= FewEnemies && Contacts.CountOf(BattleLayers.EnemyBullet) + Contacts.CountOf(BattleLayers.ShootableBullet) < SomeBullets)
                _thin += seconds;
        }

        public void Add(Minute other)
        {
            Seconds += other.Seconds;
            Hulls += other.Hulls;
            _secondsWithBoss += other._secondsWithBoss;
            _enemies += other._enemies;
            _thin += other._thin;
            _nobody += other._nobody;
        }
    }
}
