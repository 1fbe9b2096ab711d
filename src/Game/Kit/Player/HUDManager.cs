/*
 * Keeps the labels in step with the ship and the level through events instead of polling. OnStart
 * subscribes to whichever sides of the ship exist and then draws once, as the events report only
 * later assignments. The handlers ignore the change they are given and read the totals again.
 */
using Player = Tarnwell.QuickAccess.Player;

namespace Quorvel.Game.Kit;

/// <summary>The numbers over the kit's sample levels, and two buttons to try things with.</summary>
public class HUDManager : Behaviour
{
    public Label scoreText = null!, liveText = null!, bulletLevelText = null!, starText = null!, endGameNotification = null!;

    protected override void OnStart()
    {
        FollowLevel();
        if (Player.State is { } state) state.onAddStar += _ => ShowShip();
        if (Player.Health is { } health) health.onCurrentHPChange += _ => ShowShip();
        if (Player.Attack is { } attack) attack.onBulletLevelChange += _ => ShowShip();
        ShowShip();
    }

    public void ChangeColor(Picture image) => image.Tint = new Colour(Rng.Looks.Range(0f, 1f), Rng.Looks.Range(0f, 1f), Rng.Looks.Range(0f, 1f));

    public void ChangeMoveMode(Label label)
    {
        // The assignment inside the text both flips the mode, 0 to 1 or 1 to 0, and yields the new
        // name to show.
        if (Player.Move is { } move) label.Text = $"{move.moveMode = (MoveMode)(1 - (int)move.moveMode)}";
    }

    protected virtual void FollowLevel()
    {
        // Without a level manager the score and the ending are simply not followed.
        if (LevelManager.Instance is not { } level) return;
        level.OnScoreChange += _ => scoreText.Text = $"Score: {level.Score}";
        level.OnGameStateChange += () =>
        {
            if (level.State is not (LevelState.Victory or LevelState.Defeat)) return;
            Log.Info($"{level.State}");
            (endGameNotification.Object.Active, endGameNotification.Text) = (true, $"{level.State}");
        };
    }

    /// <summary>
    /// A missing side gives null, which prints as nothing after its caption.
    /// </summary>
    private void ShowShip() =>
        (starText.Text, liveText.Text, bulletLevelText.Text) = ($"Star: {Player.State?.Star}", $"Live: {Player.Health?.CurrentHP}",
            $"Bullet: {Player.Attack?.BulletLevel}");
}
