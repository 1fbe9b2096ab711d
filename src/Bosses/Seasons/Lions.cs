namespace Quorvel.Game.Bosses;

/// <summary>A boss of the Lunar New Year.</summary>
public interface ILion
{
    /// <summary>Its health has first fallen low.</summary>
    void DropItemLowHp();
}

/// <summary>What both lions do: count for a mission, and leave when the time is up.</summary>
internal static class Lions
{
    private const int SecondsToBeat = 180, FirstLevelWithItem = 3;
    private const float SpeedOfLeaving = 5;
    private static readonly Vector2 Exit = new(15, 0);

    public static bool LevelHasItem => LevelOfEvent() >= FirstLevelWithItem;

    public static void BeginDance(this BossAction lion, Action goOutMap)
    {
        LevelCounters.Tell(1, "fight_dancing_lion");
        _ = BossTimeLimit.Begin(lion, SecondsToBeat, goOutMap);
    }

    /// <summary>A second later the level is lost.</summary>
    public static void DanceOff(this BossAction lion)
    {
        lion.M_SplineMove.StopMove();
        Tweens.KillAll(lion.Object);
        _ = lion.Object.MoveTo(Exit, Vector2.Distance(lion.Object.Position, Exit) / SpeedOfLeaving).Ease(Ease.Linear);
        _ = lion.Object.Need<BossTimeLimit>().Delay(1, () => LevelManager.Instance?.EndLevel(isVictory: false));
    }

    /// <summary>0 outside the event's levels.</summary>
    private static int LevelOfEvent()
    {
        const string prefix = "LunarLevel";
        if (IEventLevels.Of(TypeEvent.Lunar) is { } running) return running.levelPlay;
        var scene = GameContext.GetSceneNameActive();
        return scene.StartsWith(prefix, StringComparison.Ordinal) && int.TryParse(scene.AsSpan(prefix.Length), out var number) ? number : 0;
    }
}

/// <summary>A lion's hit side: once a life, low health sheds an item.</summary>
public abstract class LionCollision : TierCollision
{
    private const float LowHealth = 0.3f;

    private bool isDrop;

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        isDrop = false;
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (RefusesHit()) return;
        if (TestsBeforeDamage) DropIfLow();
        base.TakeDamage(damage, fromServer);
        if (!TestsBeforeDamage) DropIfLow();
    }

    private void DropIfLow()
    {
        if (isDrop || (float)bossActionBase.currentHP / bossActionBase.maxHP > LowHealth) return;
        isDrop = true;
        ((ILion)bossActionBase).DropItemLowHp();
    }
}
