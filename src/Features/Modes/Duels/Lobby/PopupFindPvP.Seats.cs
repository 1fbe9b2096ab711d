/*
 * Draws the search for a match: a seat per player, the seconds that have passed, and a line of
 * text with moving dots. BeginShow frees the seats, starts the clock, the animation and the dots,
 * and must run before a match is taken up, as it would wipe the seats filled by then. Later LoadUI
 * fills the opponent's seat of a duel, and ShowSeats fills the seats of two against two in the
 * order of its list. A seat's Ready object holds whether it is taken, and HasOpponent reads that
 * back to choose the text.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>One player's place on the search screen: dots while it is free, a face and a mark once it is taken.</summary>
public sealed class SearchSeat : Behaviour
{
    [PictureName] public string Found = "avt_player_in_2", NotFound = "avt_player_wait_2";

    public Picture Frame = null!;
    public UIAvatar Face = null!;
    public Label PlayerName = null!, Dots = null!;
    public SceneObject Ready = null!;

    /// <summary>None frees it.</summary>
    public void Show(Player? player)
    {
        // Must come before the next line turns Ready on: it is the old state that tells a new
        // arrival, which pops from 1.3 to 1, from a mere refresh of a taken seat.
        if (player != null && !Ready.Active) Frame.Object.ScaleTo(1, 0.3f).From(new Vector2(1.3f)).Ease(Ease.OutBack).Real();
        (Ready.Active, Face.Object.Active, Dots.Object.Active) = (player != null, player != null, player == null);
        (Frame.Sprite, PlayerName.PlainText) = player == null ? (NotFound, "") : (Found, PlayerSigns.NameOf(player));
        Face.Show(player?.currentAvatar, player?.code);
    }
}

// What the search looks like.
public sealed partial class PopupFindPvP
{
    private const float SecondsADot = 0.7f;

    public Label lTime = null!, lLabel = null!, lToolTip = null!;
    public SearchSeat avtPlayer = null!, avtOpponent = null!;

    /// <summary>The player, the teammate, then the other two.</summary>
    public SearchSeat[] seats2v2 = [];

    private double timeOpenPopup;

    /// <summary>Friends have found each other before.</summary>
    private bool HasOpponent => !IsTeams && avtOpponent.Ready.Active;

    protected override void OnUpdate() => lTime.Number = (long)(Time.RealNow - timeOpenPopup);

    /// <summary>None leaves the seat as it is.</summary>
    public void LoadUI(Player? opponent)
    {
        // Also kept in CachePvp, where StartLoadingGameScene looks when the server's list names no
        // other player.
        if (opponent != null) SetReadyOpponent1v1(CachePvp.Opponent = opponent);
    }

    public void OnRefreshAvatar(Message message) => (IsTeams ? seats2v2[0] : avtPlayer).Show(CachePvp.MyShortInfo);

    private void LoadUI2v2() => ShowSeats([CachePvp.MyShortInfo]);

    private void SetReadyOpponent1v1(Player opponent) => avtOpponent.Show(opponent);

    private void SetAnynomousOpponent1v1() => avtOpponent.Show(null);

    private void SetReady2v2(int slot, Player player) => seats2v2[slot].Show(player);

    private void SetAnynomous2v2(int slot) => seats2v2[slot].Show(null);

    private void BeginShow()
    {
        (timeOpenPopup, lToolTip.Text) = (Time.RealNow, LoadingSceneTooltip.GetToolTip());
        searchAnimation.Play("Open");
        Delay(searchAnimation.LengthOf("Open"), () => searchAnimation.Play("Running", loops: true), Clock.Real);
        avtPlayer.Show(CachePvp.MyShortInfo);
        SetAnynomousOpponent1v1();
        LoadUI2v2();
        Run(ShowDots());
    }

    private void ShowSeats(List<Player> players)
    {
        // Seats past the end of the list are freed, so one player and four seats fill slot 0 and
        // empty 1 to 3. Players past the last seat are not shown.
        for (var slot = 0; slot < seats2v2.Length; slot++)
        {
            if (slot < players.Count) SetReady2v2(slot, players[slot]);
            else SetAnynomous2v2(slot);
        }
    }

    private IEnumerator ShowDots()
    {
        // Runs without end, with one, two, three and again one dot. The text is chosen anew on
        // each pass, so a found opponent or a started load shows within 0.7 seconds.
        for (var step = 0; ; step = (step + 1) % 3)
        {
            var dots = new string('.', step + 1);
            var searching = HasOpponent || IsTeams ? ScriptLocalization.msg_wait_for_players : ScriptLocalization.msg_pvp_finding_opponents;
            lLabel.Text = (loadingscene ? ScriptLocalization.loading : searching) + dots;
            foreach (var seat in seats2v2.Append(avtOpponent)) seat.Dots.Text = dots;
            yield return Wait.RealSeconds(SecondsADot);
        }
    }
}
