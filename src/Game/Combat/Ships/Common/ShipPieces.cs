namespace Quorvel.Game.Combat;

/// <summary>What the ships' blades, beams and drones all do.</summary>
internal static class ShipPieces
{
    public const float Right = View.Width / 2, Top = View.Height / 2;

    private const float SecondsToClose = 0.12f;

    public static void FireWhile(this BrxShotCtrl? gun, bool fires)
    {
        if (gun == null) return;

        if (fires) gun.StartIfIdle();
        else if (gun.shooting) gun.CeaseFire();
    }

    /// <summary>Shows the beam or flame that this part makes dangerous.</summary>
    public static void Open(this Behaviour danger)
    {
        if (danger.Enabled && danger.Object.Active) return;

        Tweens.KillAll(danger.Object);
        (danger.Enabled, danger.Object.LocalScale) = (true, Vector2.One);
        danger.Object.Light();
    }

    /// <summary>Harmless at once; what is seen of it takes a moment to close.</summary>
    public static void Close(this Behaviour danger, float seconds = SecondsToClose)
    {
        if (!danger.Enabled || !danger.Object.Active) return;

        danger.Enabled = false;
        danger.Get<Particles>()?.Stop();
        // Left to the tween, which ends also when the ship leaves the fight meanwhile. Whoever opens it again kills that.
        danger.Object.GetOrAdd<Closing>().Begin(seconds);
    }

    /// <summary>The enemy that was touched; none for shots and walls.</summary>
    public static EnemyCollisionBase? Enemy(this Contact contact) => EnemyAt(contact.Object);

    /// <summary>False for an enemy that nothing can hurt; walls and shots don't count.</summary>
    public static bool Burn(this RayHit hit, BulletDataBase record)
    {
        if (EnemyAt(hit.Object) is not { } enemy) return hit.Object.Layer != BattleLayers.Enemy;

        enemy.LaserOnOnLaserHitTriggeredEnemy(record, hit.Point);
        return true;
    }

    /// <summary>A plain shot vanishes, a hardy one counts a hit.</summary>
    public static void WipeShot(this Contact contact)
    {
        if (!HelperHits.WipeBullet(contact)) _ = HelperHits.WearDown(contact);
    }

    /// <summary>Somewhere between two heights, well away from the sides.</summary>
    public static Vector2 PlaceBetween(float lowest, float highest) => new(Rng.Play.Range(2 - Right, Right - 2), Rng.Play.Range(lowest, highest));

    /// <summary>What would leave the squad's range slides along its edge: a skill used high up or at the side is not lost.</summary>
    public static void KeepInRange(this SceneObject thing)
    {
        var corner = new Vector2(Right - 0.6f, Top - 1.8f);
        thing.Position = Vector2.Clamp(thing.Position, -corner, corner);
    }

    /// <summary>The picture of a rank; those above the list share its last.</summary>
    public static string OfRank(this string[] pictures, Rank rank) => pictures[Math.Clamp(rank - Rank.C, 0, pictures.Length - 1)];

    private static EnemyCollisionBase? EnemyAt(SceneObject thing) => thing.Layer == BattleLayers.Enemy ? EnemyCollisionManager.Of(thing) : null;

    /// <summary>Its tween ends in a method of its own, which needs no new action each time.</summary>
    [MadeByCode]
    private sealed class Closing : Behaviour
    {
        public void Begin(float seconds) => _ = Object.ScaleTo(new Vector2(0, 1), seconds).WhenDone(Hide);

        private void Hide() => Object.Show(false);
    }
}
