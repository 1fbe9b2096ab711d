namespace Quorvel.Game.Flow;

/// <summary>Covers a feature until the campaign has passed a level.</summary>
public sealed class UnlockByLevel : Behaviour
{
    public Label? lUnlock;
    public int level;

    private string Text => ScriptLocalization.msg_unlock_by_level.Replace("%{level_number}", $"{level}");

    /// <summary>It does not follow later progress by itself.</summary>
    public void At(int level)
    {
        this.level = level;
        lUnlock?.Text = Text;
        Object.Active = CacheGame.GetMaxLevel3Difficult() <= level;
    }

    public void OnClickButton() => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", Text);

    protected override void OnWake() => lUnlock?.Text = Text;
}
