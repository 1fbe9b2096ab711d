/*
 * Fills one row for a mission and shows Claim, Go or the done mark according to its state. Show
 * comes first, since it clears both actions and sets the buttons that LeadsTo reads; WhenClaimed
 * and LeadsTo then add what a tap does. Taps reach these actions through Act, which drops them
 * while the popup stage is waiting.
 */
namespace Quorvel.Game.Ui;

/// <summary>A mission: what to do, how far it is, what it brings, and the one button that fits.</summary>
public sealed class MissionRow : Behaviour
{
    public Picture Back = null!;
    public UIItemAdapter Reward = null!;
    public Label Title = null!;
    public ProgressBar Bar = null!;
    public Label Progress = null!;
    public Button Claim = null!, Go = null!;
    public SceneObject Done = null!;

    private Action? _claim, _go;

    protected override void OnWake()
    {
        Claim.Clicked.Add(() => Act(_claim));
        Go.Clicked.Add(() => Act(_go));
    }

    public MissionRow Show(string title, long done, long goal, object reward, bool isClaimed)
    {
        var isReady = !isClaimed && done >= goal;
        (_claim, _go) = (null, null);
        Title.Text = title;
        Reward.Create(reward);
        // With a goal of 5, a count of 7 reads 5 / 5, and a claimed mission reads full even at 2.
        // A negative goal on an unclaimed one makes Math.Clamp throw.
        done = isClaimed ? goal : Math.Clamp(done, 0, goal);
        (Bar.Value, Bar.FillSprite) = (goal > 0 ? (float)done / goal : 1, done == goal ? "bar_fill_green" : "bar_fill_blue");
        Progress.Text = $"{GameContext.FormatNumber(done)} / {GameContext.FormatNumber(goal)}";
        Back.Sprite = isReady ? "panel_row_gold" : "panel_row";
        (Claim.Object.Active, Claim.Usable, Go.Object.Active, Done.Active) = (!isClaimed, isReady, false, isClaimed);
        return this;
    }

    public MissionRow WhenClaimed(Action claim)
    {
        _claim = claim;
        return this;
    }

    /// <summary>While it is not done, its button leads to where it can be.</summary>
    public MissionRow LeadsTo(Action go)
    {
        _go = go;
        // Go replaces Claim only where Claim is shown but not usable, so a ready or claimed
        // mission keeps its look.
        if (Claim.Object.Active && !Claim.Usable) (Claim.Object.Active, Go.Object.Active) = (false, true);
        return this;
    }

    private static void Act(Action? action)
    {
        if (!PopupStageManager.isWaiting) action?.Invoke();
    }
}
