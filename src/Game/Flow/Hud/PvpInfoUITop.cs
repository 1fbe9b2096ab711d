namespace Quorvel.Game.Flow;

/// <summary>One player of a match at the top of the screen; the match fills it.</summary>
public sealed class PvpInfoUITop : Behaviour
{
    private const string Alive = "QuadIconPvP", Lost = "QuadIconX";

    public UIAvatar uiAvatar = null!;
    public Label lName = null!;
    public Picture flag = null!, sVipIcon = null!;
    public Picture[] aircrafs = [];

    /// <summary>Crosses out a player who has left.</summary>
    public SceneObject quit = null!;

    public void ShowPlayer(Player player)
    {
        uiAvatar.Show(player.currentAvatar, player.code);
        lName.PlainText = PlayerSigns.NameOf(player);
        PlayerSigns.ShowFlag(flag, player.country);
        var vip = CachePvp.GetVipFromVipPoint(player.vip);
        Log.Info($"player.vip : {vip}");
        PlayerSigns.ShowVip(sVipIcon, vip);
    }

    /// <summary>A squad without a ship has no place.</summary>
    public void ShowSquads(int count)
    {
        for (var i = 0; i < aircrafs.Length; i++) aircrafs[i].Object.Active = i < Math.Max(1, count);
    }

    public void SetSquadCount(int count)
    {
        for (var i = 0; i < aircrafs.Length; i++)
        {
            if (i >= count && aircrafs[i].Sprite != Lost) aircrafs[i].Object.ScaleTo(1, 1).From(new Vector2(3)).Real();
            aircrafs[i].Sprite = i < count ? Alive : Lost;
        }
    }
}
