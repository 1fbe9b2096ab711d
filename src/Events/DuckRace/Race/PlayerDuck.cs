/*
 * Keeps the duck's hearts and its set of states, and turns race messages and contacts into calls
 * on PlayerDuckMove and PlayerDuckInteraction. The states act as locks: OnStart and OnChangeLane
 * hold off lane changes until a move reports its arrival, and Immortal holds off damage. Losing
 * the last heart leaves Death as the state and sends PrepareOver, after which Revival or Restart
 * clears the set.
 */
using System.Collections;

namespace DuckRace;

public enum PlayerDuckState { OnStart = 0, Immortal = 1, OnChangeLane = 2, Death = 3 }

/// <summary>Can be hurt by an obstacle.</summary>
public interface IHealth
{
    int Health { get; set; }

    void TakeDamage(DamageRace damage, Action? afterHit);
}

/// <summary>Picks items up.</summary>
public interface IGetBuff
{
    void OnGetBuff();
}

/// <summary>Has a use for hearts.</summary>
public interface IRestoreHealth
{
    void ActiveSkillHeart(float scoreBonus);
}

/// <summary>The player's duck: its hearts, and what it does at each moment of a race.</summary>
public sealed class PlayerDuck : Behaviour, IHealth, IGetBuff, IRestoreHealth
{
    public const int MAX_HEART = 3, START_HEART = 1;

    private const float SecondsSafeAfterHit = 1;

    private readonly HashSet<PlayerDuckState> lsStatePlayer = [];
    private PlayerDuckMove playerMove = null!;
    private PlayerDuckInteraction playerInteraction = null!;
    private Routine coImmortal;
    private int health;

    public int Health
    {
        get => health;
        set
        {
            // Clamped to 0 to 3, so a hit of 2 on one heart gives 0. The scene's hearts are
            // redrawn with the same value.
            Race.Health = health = Math.Clamp(value, 0, MAX_HEART);
            if (health > 0) return;

            BeOnly(PlayerDuckState.Death);
            Messages.Send(RaceNews.PrepareOver);
        }
    }

    private static MainSceneDuckRace Race => MainSceneDuckRace.Race;

    protected override void OnWake() => (playerMove, playerInteraction) = (Object.Need<PlayerDuckMove>(), Object.Need<PlayerDuckInteraction>());

    protected override void OnEnable()
    {
        playerMove.GoToStartScreen();
        Listen(RaceNews.Star, _ => ActiveImmortal(ConstDuckRace.Get(ConstDuckRace.TIME_ITEM_STAR)));
        Listen(RaceNews.Revival, _ => OnRevival());
        Listen(RaceNews.Start, _ => OnRaceStart());
        Listen(RaceNews.Booster, _ => OnBooster());
        Listen(RaceNews.ChangeLane, _ => OnChangeLane());
        Listen(RaceNews.Restart, _ => OnRestart());
    }

    public void TakeDamage(DamageRace damage, Action? afterHit)
    {
        // Contacts during the safe time cost nothing, so overlapping obstacles take hearts only
        // once.
        if (lsStatePlayer.Contains(PlayerDuckState.Immortal)) return;

        playerInteraction.OnHit();
        Health -= damage.damage;
        TextDamageHolder.ShowTextDamage(TextDamageType.Heart, -damage.damage, Object.Position);
        ActiveImmortal(SecondsSafeAfterHit);
        afterHit?.Invoke();
    }

    public void OnGetBuff() => playerInteraction.OnBuff();

    public void ActiveSkillHeart(float scoreBonus)
    {
        // Read before Health changes: going from 2 to 3 must still show a heart, not points.
        var isFull = health >= MAX_HEART;
        if (isFull) Race.Score += scoreBonus;
        else Health++;
        TextDamageHolder.ShowTextDamage(isFull ? TextDamageType.Score : TextDamageType.Heart, isFull ? (int)scoreBonus : 1, Object.Position);
    }

    private void OnBooster()
    {
        Health = START_HEART;
        // Drops what the last race left behind and locks lane changes until EnterLane has
        // finished.
        BeOnly(PlayerDuckState.OnStart);
        playerMove.GoToStartLine();
        playerInteraction.DoFxMove(true);
        playerInteraction.OnBoosterSpeed();
    }

    private void OnRaceStart()
    {
        playerInteraction.DoFxMove(true);
        playerMove.EnterLane(() => lsStatePlayer.Remove(PlayerDuckState.OnStart));
    }

    private void OnChangeLane()
    {
        // Add stands last because it also takes the lock. It returns false while a change is under
        // way, which drops further taps.
        if (lsStatePlayer.Contains(PlayerDuckState.OnStart) || Race.gameState != GameState.Playing || !lsStatePlayer.Add(PlayerDuckState.OnChangeLane)) return;

        playerMove.ChangeLane(() => lsStatePlayer.Remove(PlayerDuckState.OnChangeLane));
        // Side already names the new lane here, because ChangeLane sets it before the move begins.
        playerInteraction.Lean(playerMove.Side);
    }

    private void OnRevival()
    {
        Calm();
        // A race that ended by time keeps its hearts; only a duck without any gets one back.
        if (health < 1) Health++;
    }

    private void OnRestart()
    {
        Calm();
        playerMove.GoToStartScreen();
    }

    private void Calm()
    {
        coImmortal.Stop();
        lsStatePlayer.Clear();
        playerInteraction.DoShield(false);
        playerInteraction.DoFxMove(false);
    }

    private void BeOnly(PlayerDuckState state)
    {
        lsStatePlayer.Clear();
        lsStatePlayer.Add(state);
    }

    private void ActiveImmortal(float seconds)
    {
        // Without this stop, the end of an earlier safe time would remove the shield and state of
        // the new one. The new time replaces the rest of the old and is not added to it.
        coImmortal.Stop();
        coImmortal = Run(BeImmortal(seconds));
    }

    private IEnumerator BeImmortal(float seconds)
    {
        playerInteraction.DoShield(true);
        lsStatePlayer.Add(PlayerDuckState.Immortal);
        // Counts real seconds, so the protection also runs down while the game is paused.
        yield return Wait.RealSeconds(seconds);
        lsStatePlayer.Remove(PlayerDuckState.Immortal);
        playerInteraction.DoShield(false);
    }
}
