namespace Quorvel.Game.Ui;

/// <summary>A row about one player. Standing alone, a tap on it asks for the player's profile.</summary>
public class PlayerRow : RecordRow
{
    /// <summary>Sent with the <see cref="Player"/> whose profile is wanted.</summary>
    public static readonly News<Player> ProfileAsked = new("M_OnProfileAsked");

    /// <summary>What the server knows of a player; the status is the recipient.</summary>
    public static readonly News<Player?> ProfileTold = new("PlayerInfo");

    public InfiniteItemGeneralInfo generalInfo = null!;

    public Player? player { get; private set; }

    public virtual void SetData(Player shown)
    {
        player = shown;
        generalInfo.SetInfo(shown);
    }

    public override void OnClick()
    {
        if (listPopulator != null) base.OnClick();
        else if (player != null && !PopupStageManager.isWaiting)
        {
            SoundManager.PlayClickButton();
            Messages.Send(ProfileAsked, player);
        }
    }
}
