/*
 * Draws two kinds of lightning that share no state. The chain redraws on a short repeating timer:
 * each tick hands neighbouring targets to a Lightning, which rebuilds its strands between their
 * present places with fresh random offsets, hence the flicker. The weapon runs an endless
 * coroutine instead: it looks for objects in a rectangle, lights one Bolt for each, waits, puts
 * the bolts out and waits again.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A chain of jagged bolts from each target to the next. Only a picture: it hurts nobody.</summary>
public sealed partial class SimpleLightning : Behaviour
{
    /// <summary>One for each link.</summary>
    public List<Lightning> lightnings = [];
    public List<SceneObject> Targets = [];

    private const float SecondsPerShape = 0.02f;

    /// <summary>
    /// True while the last tick found no targets, so an empty spell warns once and not at every
    /// tick. A tick with targets arms the warning again.
    /// </summary>
    private bool _complained;

    protected override void OnEnable()
    {
        ActiveChainLightning();
        _ = Repeat(SecondsPerShape, ActiveChainLightning);
    }

    protected override void OnDisable() => StopAll();

    public void ActiveChainLightning()
    {
        if (Targets.Count == 0 && !_complained) Log.Warn("Không có mục tiêu để giật");
        _complained = Targets.Count == 0;
        // Link i joins target i to target i + 1, so 4 targets make 3 links; with 2 bolts in the
        // list, the third link is not drawn.
        for (var i = 0; i < Targets.Count - 1 && i < lightnings.Count; i++)
        {
            lightnings[i].Activate();
            lightnings[i].DrawLightning(Targets[i], Targets[i + 1]);
        }
    }

    /// <summary>One bolt, of several strands that each stray their own way.</summary>
    [SettingsGroup]
    public sealed class Lightning
    {
        public LineDrawer[] lineRenderer = [];
        public float segmentLength = 0.5f;
        public float rangeNoise;
        public SceneObject? hitFx;

        public void Activate() => Show(true);

        public void Deactive() => Show(false);

        public void DrawLightning(SceneObject? source, SceneObject? target)
        {
            // With either end gone, the strands keep the shape they had.
            if (!source.Alive() || !target.Alive()) return;
            var (from, to) = (source.Position, target.Position);
            // A distance of 2 in segments of 0.5 gives 4 parts. A length of zero or less gives 0
            // parts, which leaves a straight line.
            var count = segmentLength > 0 ? (int)MathF.Ceiling(Vector2.Distance(from, to) / segmentLength) : 0;
            foreach (var strand in lineRenderer)
            {
                strand.IsLocal = false;
                strand.Clear();
                strand.Points.Add(from);
                // Only inner points stray, so both ends stay on their targets. With 4 parts they
                // lie near 1/4 and 2/4 of the way, and the last stretch is the longest.
                for (var i = 1; i < count - 1; i++) strand.Points.Add(Maths.Lerp(from, to, (float)i / count) + new Vector2(Stray(), Stray()));
                strand.Points.Add(to);
            }
            if (hitFx != null) hitFx.Position = to;
        }

        private float Stray() => Rng.Looks.Range(-rangeNoise, rangeNoise);

        private void Show(bool shown)
        {
            foreach (var strand in lineRenderer) strand.Enabled = shown;
            hitFx.Show(shown);
        }
    }
}

/// <summary>Strikes, again and again, at up to three things in a rectangle. Only a picture.</summary>
public sealed class LightningWeapon : Behaviour
{
    public float showTime = 0.5f;
    public float hideTime = 3;
    public Bolt[] Bolts = [];
    public SceneObject topLeft = null!;
    public SceneObject bottomRight = null!;

    private const int MostTargets = 3;

    private readonly List<Shape> _found = new(32);

    public List<SceneObject> listEnemy { get; } = new(MostTargets);

    protected override void OnStart() => Delay(5, Shoot);

    public void Shoot()
    {
        // Ends the running cycle first, or two loops would switch the same bolts on and off.
        StopAll();
        _ = Run(CoShowHide());
    }

    public void UpdateListEnemy()
    {
        // Corners at (-2, 3) and (4, -1) give the centre (1, 1) and the extent (6, 4). Abs keeps
        // the extent positive whichever corner is which.
        Contacts.Box((topLeft.Position + bottomRight.Position) / 2, Vector2.Abs(topLeft.Position - bottomRight.Position), _found);
        listEnemy.Clear();
        // Takes the first three in the order the search gave them, not the nearest.
        for (var i = 0; i < _found.Count && i < MostTargets; i++) listEnemy.Add(_found[i].Object);
    }

    private IEnumerator CoShowHide()
    {
        while (true)
        {
            UpdateListEnemy();
            for (var i = 0; i < listEnemy.Count && i < Bolts.Length; i++)
            {
                Bolts[i].Object.Active = true;
                Bolts[i].Strike(null, listEnemy[i]);
            }
            yield return Wait.RealSeconds(showTime);
            foreach (var bolt in Bolts) bolt.Object.Active = false;
            yield return Wait.RealSeconds(hideTime);
        }
    }
}
