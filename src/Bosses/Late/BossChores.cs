namespace Quorvel.Game.Bosses;

/// <summary>What the late bosses and those of the seasons all do, whatever base they stand on.</summary>
public static class BossChores
{
    /// <summary>A hidden copy that stays where it is put, hurts as the boss's row says, and ends with this life.</summary>
    public static SceneObject Make(this BossAction boss, SceneObject template, Vector2 place = default) =>
        boss.Object.GetOrAdd<FieldKeeper>().Make(boss, template, place);

    public static T Make<T>(this BossAction boss, T template, Vector2 place = default) where T : Behaviour => boss.Make(template.Object, place).Need<T>();

    /// <summary>The same, in play at once.</summary>
    public static T PutOut<T>(this BossAction boss, T template, Vector2 place = default) where T : Behaviour
    {
        var made = boss.Make(template, place);
        made.Object.Active = true;
        return made;
    }

    /// <summary>Its health is cut into equal steps, and has reached the next one.</summary>
    public static bool IsNextTierDue(this BossAction boss, int tiersLeft, int tiers) =>
        tiersLeft > 1 && (tiersLeft - 1) * (float)boss.maxHP / tiers >= boss.currentHP;

    /// <summary>The last of the falling percents that its health has reached; -1 above all of them.</summary>
    public static int StepOf(this BossAction boss, int[] healthPercent)
    {
        var step = healthPercent.Length - 1;
        while (step >= 0 && (float)boss.maxHP * healthPercent[step] / 100 < boss.currentHP) step--;
        return step;
    }

    /// <summary>Now, and again every so many seconds. Each call adds a loop.</summary>
    public static void NowAndEvery(this Behaviour host, float seconds, Action step)
    {
        _ = host.Repeat(MathF.Max(seconds, Time.StepSeconds), step);
        step();
    }

    public static void ShowAt(this SceneObject thing, Vector2 place) => (thing.Position, thing.Active) = (place, true);

    public static void Warn(Vector2 place) => _ = Fu.SpawnExplosion(EffectList.Instance?.WarningHazzard, place);

    /// <summary>Throws stones up from a place; they rain down again.</summary>
    public static void ThrowStones(int count, Vector2 from, long damage)
    {
        for (var i = 0; i < count; i++)
        {
            var (across, up, strength) = (Rng.Play.Range(-0.25f, 0.25f), Rng.Play.Range(0.1f, 1f), Rng.Play.Range(7, 12));
            MeteorPool.Throw(from, new Vector2(across, up) * strength, damage);
        }
    }

    [MadeByCode]
    private sealed class FieldKeeper : Behaviour, IBossPart
    {
        private BossField? _field;

        protected override void OnDestroy() => OnBossRestart();

        public void OnBossRestart()
        {
            _field?.Object.OrNull()?.Destroy();
            _field = null;
        }

        public SceneObject Make(BossAction boss, SceneObject template, Vector2 place) => (_field ??= BossField.Open(boss)).Make(template, place);
    }
}

/// <summary>A blow that shows for a moment and hides itself again.</summary>
public sealed class BriefHazard : Behaviour
{
    public float Seconds = 0.5f;

    protected override void OnEnable() => this.After(Seconds, hazard => hazard.Object.Active = false);
}

/// <summary>Tells of a flame that points down, for as long as the shape beside it is on.</summary>
public sealed class FlameDanger : Behaviour, IDanger
{
    public float Length = 8, Width = 1.2f;

    protected override void OnWake() => Dangers.Join(this);

    public void MarkDanger(List<DangerZone> zones)
    {
        if (Object.Need<Shape>().Enabled) zones.Add(DangerZone.Beam(Object.Position, -Object.Up, Width, Length) with { Kills = true });
    }
}
