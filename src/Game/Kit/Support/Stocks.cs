using System.Globalization;

namespace Quorvel.Game.Kit;

/// <summary>
/// How many copies every boss, enemy, ship, drone and wing has out of the pools at once, as measured by the command "stocks".
/// They are made while the doors are closed, so that the fight makes none.
/// </summary>
public static partial class Stocks
{
    public const string FileName = "stocks.txt";

    /// <summary>What any ship needs, for all that it may pick up.</summary>
    public const string AnyShip = "AnyShip";

    /// <summary>A stream of many never has all of them in play, and few of them fire at once.</summary>
    private const int MostOfEnemy = 16, MostShooting = 4;

    private static readonly Lazy<Dictionary<string, Need[]>> Needs = new(() => Read(Assets.Load<string>(FileName) ?? ""));

    /// <summary>Off while they are measured.</summary>
    public static bool AreLaid { get; set; } = true;

    /// <summary>A template of which so many are needed in a pool.</summary>
    public readonly record struct Need(string Pool, string Template, int Count);

    /// <summary>Makes ahead what this one needs, as far as the pools have not got it.</summary>
    /// <param name="user">Its template.</param>
    /// <param name="fighters">How many of it fight side by side.</param>
    public static void Lay(string user, int fighters = 1)
    {
        if (!AreLaid || !Needs.Value.TryGetValue(user, out var needs)) return;
        foreach (var (pool, template, count) in needs)
            if (Templates.Has(template)) Pools.Named(pool).Prepare(Templates.Get(template), count * fighters);
    }

    /// <summary>The enemies that a wave brings at most, and what they need.</summary>
    public static void LayFor(SceneObject level)
    {
        if (!AreLaid) return;
        var most = new Dictionary<SceneObject, int>();
        foreach (var wave in level.GetAll<TurnManager>(alsoInactive: true).Where(turn => turn.SettingsTarget != null).GroupBy(turn => turn.Object.Parent))
            foreach (var kind in wave.GroupBy(turn => turn.SettingsTarget!.Object))
                most[kind.Key] = Math.Max(most.GetValueOrDefault(kind.Key), kind.Sum(turn => turn.GetTotalEnemy()));
        foreach (var (enemy, count) in most)
        {
            BattlePools.EnemyPool.Prepare(enemy, Math.Min(count, MostOfEnemy));
            Lay(enemy.Name, Math.Min(count, MostShooting));
        }
    }

    /// <summary>A line for each: "BossW31 BulletPool/OrbRed 7 ExplosionPool/Fx_Boss_Die 1".</summary>
    public static Dictionary<string, Need[]> Read(string text)
    {
        var read = new Dictionary<string, Need[]>();
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var words = line.Split(' ');
            var needs = new Need[words.Length / 2];
            for (var i = 0; i < needs.Length; i++)
            {
                var place = words[2 * i + 1].Split('/');
                needs[i] = new Need(place[0], place[1], int.Parse(words[2 * i + 2], CultureInfo.InvariantCulture));
            }
            read[words[0]] = needs;
        }
        return read;
    }
}
