namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

/// <summary>One kind of team mail as an entry of a list.</summary>
public sealed class ItemContentTeamMail : Behaviour
{
    public const string ACTIVE = "UI5_Team_Content_BG", DEACTIVE = "UI5_Team_9s_trophy_progress_b";

    private static readonly string[] Titles = ["title_encourage", "title_warning", "title_threat", "title_team_mission", "title_post_war_boost",
        "title_war_notify"];

    public Label lStatus = null!;
    public Picture sprite = null!;

    public int id { get; private set; }

    public void ClickButton() => Messages.Send(PopupTeamMail.Tapped, id);

    public void SetData(int index)
    {
        (id, sprite.Sprite) = (index, index == 0 ? ACTIVE : DEACTIVE);
        if (Titles.ElementAtOrDefault(index) is { } title) lStatus.Term = title;
    }
}
