namespace Quorvel.Game.Flow;

/// <summary>Gives the button beside it the names by which lessons point at it.</summary>
public sealed class TutorialButton : Behaviour
{
    public string[] Names = [];

    /// <summary>The back key presses it, too, when a lesson asks for it.</summary>
    public bool IsWayBack;

    protected override void OnEnable()
    {
        if (TutorialManager.Instance is not { } runner) return;

        foreach (var name in Names) runner.AddBtnToDictionary(name, Object.Need<Button>());
        Messages.Send(TutorialManager.ButtonsChanged, true);
    }
}
